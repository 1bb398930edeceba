// Writing a pet's name.
#include "game/features/pets/pet_name.h"

#include "game/tables/pet_tables.h"
#include "game/ui/ui_common.h"

namespace orvane {

std::string PetName(const CAttributePet_wzPair& kind, int32_t quality, int32_t grade) {
  const std::string behind = grade >= 1 ? "+" + std::to_string(grade) : "";
  return UICommon::QualityColorString(quality) + kind.m_strName + behind + "[-]";
}

} // namespace orvane
