// Replies of the server that need no code of their own. A row says which record a reply brings, what its codes mean,
// and whom to tell:
//
//   using Buy = Msg_S_C_Ack_Tesk_RandomShop_Buy;
//   OnReply<Buy>({.code = &Buy::ustResult,
//                 .take = Take(&Buy::stLog, &HeroFeatures::m_sRandomShopLog),
//                 .refusals = {{2, 10, eEnumType_WZ_Home_RandomShop_Buy_Condition_Err1}},
//                 .otherwise = eEnumType_Fail});
#pragma once
#include "game/ui/code_texts.h"
#include "net/on_message.h"
#include "net/records/enter_world.h"

#include <algorithm>
#include <string>
#include <vector>

namespace orvane {

using HeroFeatures = SCharOtherDataClient_9;
HeroFeatures* FeaturesOfHero(); // null while there is no hero

constexpr int32_t kNotSilver = -1; // in place of a text: the player is told that he lacks silver
enum class Redraw { OnSuccess, Always, Never };

// The member that holds a reply's code, of any size.
template <class T> class CodeMember {
public:
  CodeMember() = default;
  template <class Code> CodeMember(Code T::*member) : m_read([member](const T& msg) { return int32_t(msg.*member); }) {}
  int32_t operator()(const T& msg) const { return m_read ? m_read(msg) : 0; }

private:
  std::function<int32_t(const T&)> m_read;
};

template <class T> struct ReplyRow {
  CodeMember<T> code = {};                    // none: the reply only brings something
  int32_t lastGood = 0;                       // codes up to this one are success
  std::function<void(const T&)> take = {};    // on success: into the hero's record
  std::function<void(const T&)> then = {};    // on success, after that
  std::function<void()> refused = {};         // on refusal
  std::function<void()> tell = {};            // whatever the code, before anything is said
  std::vector<CodeTexts> refusals = {};       // what other codes say
  std::function<std::string()> argument = {}; // for these texts
  int32_t otherwise = 0;                      // what all further codes say; 0 for nothing
  Redraw redraw = Redraw::OnSuccess;          // all windows that show what the server keeps
};

// Copies a member of the reply into the hero's record.
template <class T, class Record> auto Take(Record T::*from, Record HeroFeatures::*to) {
  return [=](const T& msg) {
    if (HeroFeatures* features = FeaturesOfHero()) features->*to = msg.*from;
  };
}

// Also for replies that have a function of their own.
void Say(const std::string& text); // nothing for an empty one
void SayNotSilver();
void SayRefusal(int32_t code, std::span<const CodeTexts> refusals, int32_t otherwise,
                const std::function<std::string()>& argument = {});
void RedrawAll(); // every shown window that shows what the server keeps, in the next frame

// What was chosen, for a list of fixed length; the places behind it are empty.
template <class T, int N> Array<T, N> Places(std::span<const T> chosen) {
  Array<T, N> places;
  std::copy_n(chosen.begin(), std::min<size_t>(chosen.size(), N), places.begin());
  return places;
}

template <class T> void OnReply(ReplyRow<T> row) {
  OnMessage<T>([row = std::move(row)](const T& msg) {
    const int32_t code = row.code(msg);
    const bool good = code >= 0 && code <= row.lastGood;
    if (good && row.take) row.take(msg);
    if (good && row.then) row.then(msg);
    if (!good && row.refused) row.refused();
    if (row.tell) row.tell();
    if (!good) SayRefusal(code, row.refusals, row.otherwise, row.argument);
    if (row.redraw == Redraw::Always || (good && row.redraw == Redraw::OnSuccess)) RedrawAll();
  });
}

} // namespace orvane
