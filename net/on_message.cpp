// Who handles which message.
#include "net/on_message.h"

#include "engine/core/debug_custom.h"
#include "platform/single_instance.h"

#include <unordered_map>

namespace orvane {

namespace {
// Keeps one table from message type to handler in a single shared instance. Features fill it
// through InstallHandler; HandOver looks the type up, runs the handler or else the base class's
// ProcessMsg, and then the follow-up for answers.
struct Handlers {
  std::unordered_map<int, std::function<void(MsgBase&)>> byType;
  std::function<void(int type)> answered;
};
} // namespace

void InstallHandler(int type, std::function<void(MsgBase&)> handler) {
  // emplace leaves an existing entry untouched, so the handler installed first stays in force.
  const bool first = SingleInstance<Handlers>().byType.emplace(type, std::move(handler)).second;
  if (!first) DebugCustom::LogError("Two features want to handle message " + std::to_string(type));
}

void OnAnswered(std::function<void(int type)> follow) { SingleInstance<Handlers>().answered = std::move(follow); }

void HandOver(int type, To group, MsgBase& msg) {
  if (group == To::Nobody) return;
  const Handlers& handlers = SingleInstance<Handlers>();
  const auto found = handlers.byType.find(type);
  if (found != handlers.byType.end())
    found->second(msg);
  else
    msg.MsgBase::ProcessMsg();
  // Comes last, so the follow-up runs after the message has taken effect, even when no handler was
  // found.
  if (IsAnswer(group) && handlers.answered) handlers.answered(type);
}

} // namespace orvane
