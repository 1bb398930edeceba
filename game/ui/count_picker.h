// How many of something the player wants: he types it or presses the buttons beside it.
//
//   m_count.Bind(m_ui.Input_SelNum, m_ui.Button_DecMakeNum, m_ui.Button_AddMakeNum, m_ui.Button_MaxMakeNum);  // once
//   m_count.SetLimit([] { return 99; });
//   m_count.Pick(1);
#pragma once
#include "platform/ref.h"

#include <cstdint>
#include <functional>
#include <optional>

namespace orvane {

class SceneObject;
class TextInput;

// While he types, the field may hold less than can be had, or nothing: the next key may be what is missing. What is
// left of it when he turns to something else is a count again.
class CountPicker {
public:
  CountPicker() = default;
  CountPicker(const CountPicker&) = delete;

  void Bind(TextInput* input, SceneObject* less, SceneObject* more, SceneObject* most);
  void SetLimit(std::function<int32_t()> limit) { m_limit = std::move(limit); } // asked at each change
  void SetLeast(int32_t least) { m_least = least; } // as much as the limit: there is no choice
  void OnPick(std::function<void()> show) { m_show = std::move(show); }
  void CountUnreadableAs(int32_t count) { m_unreadable = count; } // otherwise the count before it comes back

  void Pick(int64_t count); // within the bounds; of these the limit holds
  int32_t Count() const { return m_count; }
  std::optional<int32_t> Typed() const; // what stands in the field now, if it is a number

private:
  void Read();

  Ref<TextInput> m_input;
  std::function<int32_t()> m_limit;
  std::function<void()> m_show;
  std::optional<int32_t> m_unreadable;
  int32_t m_count = 1, m_least = 1;
};

} // namespace orvane
