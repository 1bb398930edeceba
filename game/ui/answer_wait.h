// A button whose press costs something takes the next press when the answer is there and shown: another one would pay
// again for what the player has not seen. So it is for all buttons and all requests of the list in paid_requests.cpp;
// windows need not mind it. The same goes for what takes such a button's place.
//
// Where a button goes on to mean something else, the rest of a double click is not meant for it, either:
//
//   AnswerWait::GetInstance().Rest(*button);
#pragma once
#include "platform/math.h"
#include "platform/ref.h"

#include <functional>
#include <span>
#include <vector>

namespace orvane {

class SceneObject;

// A request that costs something, and the messages that answer it; one of them is enough.
struct PaidRequest {
  int type;
  int answers[5];
};
std::span<const PaidRequest> PaidRequests();

class AnswerWait {
public:
  static AnswerWait& GetInstance();

  // Does what a press on the button does, unless the button waits. Answers whether it was done.
  bool Press(SceneObject& button, const std::function<void()>& act);
  void Rest(SceneObject& button);
  const SceneObject* Pressed() const; // whose press is being done; null if none is
  // For a question that a press leads to: what the player agrees to belongs to the button that asked.
  std::function<void(bool)> GoOn(std::function<void(bool)> answer) const;

  // Whether the answer to such a request is still to come, also when its button takes the next press already.
  bool IsAwaited(int type) const;

  void Asked(int type);    // a request was sent
  void Answered(int type); // a message has come
  void Shown();            // all that has come so far; at the end of each frame

private:
  struct Wait {
    Ref<SceneObject> button;
    Rect place; // of the button, also when it has gone
    const PaidRequest* request;
    double until;
    double placeUntil;  // what has taken the place of the button waits, too; 0 while it is there
    double answerUntil; // for IsAwaited
    bool isAnswered;
  };
  void ActFor(const Ref<SceneObject>& button, const std::function<void()>& act);
  bool Holds(const Wait& wait, const SceneObject& pressed) const;
  void Begin(SceneObject& button, const PaidRequest* request, double seconds);

  Ref<SceneObject> m_pressed; // whose press is being done
  std::vector<Wait> m_waits;
};

} // namespace orvane
