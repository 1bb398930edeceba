// A pet's name as it is written everywhere: in the colour of its quality, with its grade behind it.
#pragma once
#include <cstdint>
#include <string>

namespace orvane {

struct CAttributePet_wzPair;

std::string PetName(const CAttributePet_wzPair& kind, int32_t quality, int32_t grade);

} // namespace orvane
