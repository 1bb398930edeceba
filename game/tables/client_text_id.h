// The number of a client text, as content/csv/String_client.csv has it. Those that code asks for by name stand in
// text_ids/, one small header for each feature, so that a new one concerns few files.
#pragma once
#include <cstdint>

namespace orvane {

enum eString_client_EnumType : int32_t;
constexpr eString_client_EnumType eEnumType_None{0};

} // namespace orvane
