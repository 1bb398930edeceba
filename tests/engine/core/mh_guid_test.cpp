// Identifiers as texts and bytes.
#include "engine/core/mh_guid.h"

#include <gtest/gtest.h>

using namespace orvane;

TEST(MHGuid, TextsAndBytesComeBack) {
  // Hyphens are skipped wherever they stand, and reading ends after 32 hexadecimal digits, so TAIL
  // is not looked at.
  const MHGuid guid = *MHGuid::Parse("00112233-4455-6677-8899-aabbccddeeffTAIL");
  EXPECT_EQ(guid.ToString(), "0011223344556677-8899aabbccddeeff");
  EXPECT_EQ(guid.GetUidCode(), 0x44556677u);
  // The bytes don't follow the text: byte 0 is the last byte of the first half,
  // 0x0011223344556677.
  EXPECT_EQ(guid.ToByteArray()[0], 0x77);
  EXPECT_EQ(MHGuid(guid.ToByteArray()), guid);
  EXPECT_EQ(MHGuid::Parse("0011223344556677-8899AABBCCDDEEFF"), guid);
  EXPECT_NE(MHGuid::RandomGenerate(), MHGuid::RandomGenerate());
}

TEST(MHGuid, SaysWhatIsWrongWithAText) {
  const struct {
    std::string input;
    const char* error;
  } cases[] = {
      {std::string(31, '0'), "Invalid Guid format"},
      {std::string(29, '0') + "---", "Invalid Guid format. String too short"},
      {"0g" + std::string(30, '0'), "Invalid Guid format : g is not a hexadecimal character"},
      {"剑" + std::string(32, '0'), "Invalid Guid format : 剑 is not a hexadecimal character"},
  };
  for (const auto& c : cases) {
    std::string error;
    EXPECT_FALSE(MHGuid::Parse(c.input, &error));
    EXPECT_EQ(error, c.error);
  }
}
