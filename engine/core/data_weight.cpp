// The two halves of an element.
#include "engine/core/data_weight.h"

#include <algorithm>

namespace orvane::DataWeight {

using Part = int32_t Element::*;
// A new layer has to join its list here, or clearing, summing and scaling will pass over it.
static constexpr Part kAttack[] = {&Element::item_stAtt, &Element::exec_stAtt, &Element::status_stAtt,
                                   &Element::other_stAtt, &Element::auras_stAtt};
static constexpr Part kDefence[] = {&Element::item_stDef, &Element::exec_stDef, &Element::status_stDef,
                                    &Element::other_stDef, &Element::auras_stDef};

// Taking the array by reference to exactly five makes a list of another length fail to compile.
// The sum wraps on overflow.
static int32_t SumOf(const Element& element, const Part (&parts)[5]) {
  int32_t sum = 0;
  for (Part part : parts) sum = WrapAdd(sum, element.*part);
  return sum;
}

void Element::ClearAtt() {
  for (Part part : kAttack) this->*part = 0;
  final_Att = 0;
}

void Element::ClearDef() {
  for (Part part : kDefence) this->*part = 0;
  final_Def = 0;
}

// The stored value itself stops at 0: layers 5 and -8 store 0 here, while GetFinal_Att stores -3
// and returns 0.
void Element::UpdateFinal_Att() { final_Att = std::max(SumOf(*this, kAttack), 0); }
void Element::UpdateFinal_Def() { final_Def = std::max(SumOf(*this, kDefence), 0); }

// These keep a sum below 0 as it is; only their answer stops there.
int32_t Element::GetFinal_Att() { return std::max(final_Att = SumOf(*this, kAttack), 0); }
int32_t Element::GetFinal_Def() { return std::max(final_Def = SumOf(*this, kDefence), 0); }

Element operator*(Element element, float factor) {
  // Inside the braces the arrays decay to pointers and lose their length, hence the literal 5
  // below.
  for (const auto& parts : {kAttack, kDefence})
    for (int i = 0; i < 5; i++) element.*parts[i] = Scale(element.*parts[i], factor);
  // Called for the stored sums, not the answers: the finals are added up from the scaled layers
  // instead of being scaled themselves.
  element.GetFinal_Att();
  element.GetFinal_Def();
  return element;
}

} // namespace orvane::DataWeight
