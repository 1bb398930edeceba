// Ciphers, digests and packed data, and what damaged data gives.
#include "engine/core/aes_helper.h"
#include "engine/core/base64.h"
#include "engine/core/hash_helper.h"
#include "engine/core/helper.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

using namespace orvane;
using namespace std::string_view_literals;

// Checks that the encoders, ciphers and packers undo each other, and that damaged input gives an
// empty optional instead of partial data. Known digests and cipher text from another tool tie the
// results to the standards, which a round trip alone would not show. The functions keep no state
// between calls here, so the tests do not depend on their order.
TEST(Base64, EveryLengthComesBack) {
  // Lengths 0 to 3 cover both forms of padding and none. The last case yields + and / and needs
  // the sv suffix, since a plain literal would end at its zero byte.
  const struct {
    std::string_view bytes, text;
  } cases[] = {{"", ""}, {"f", "Zg=="}, {"fo", "Zm8="}, {"foo", "Zm9v"}, {"\xFB\xFF\0"sv, "+/8A"}};
  for (const auto& c : cases) {
    EXPECT_EQ(EncodeBase64(c.bytes), c.text);
    EXPECT_EQ(DecodeBase64(c.text), c.bytes);
  }
  EXPECT_EQ(DecodeBase64(" Zm\r\n9v "), "foo");
  // Refused are padding that is short, superfluous or in the middle, and the - of the URL
  // alphabet.
  for (const char* bad : {"Zg", "Zg=", "Zg===", "Z", "Zm=v", "Zm9v=", "Zm-v", "===="})
    EXPECT_FALSE(DecodeBase64(bad)) << bad;
}

TEST(AESHelper, TextsComeBackWithTheSameKeyOnly) {
  for (bool file : {true, false})
    for (const std::string text : {"", "a", "0123456789abcdef", "武功秘籍"}) {
      const std::string secret = AESHelper::AESEncrypt(text, file);
      // Padding always adds at least one byte. Texts below 16 bytes fill one block, which is 24
      // characters in Base64, and the text of exactly 16 needs a second block: 32 bytes, 44
      // characters.
      EXPECT_EQ(secret.size(), text.size() < 16 ? 24u : 44u);
      EXPECT_EQ(AESHelper::AESDecrypt(secret, file), text);
      EXPECT_NE(AESHelper::AESDecrypt(secret, !file), text);
      EXPECT_EQ(AESHelper::AESEncrypt(text, file), secret);
    }
}

TEST(AESHelper, ReadsWhatOtherToolsEncrypt) {
  // The cipher text below fits one key only, so a build with another key skips the test instead of
  // failing it.
  if (AESHelper::GetKeyForFile() != "orvane0development0file0key00001") GTEST_SKIP() << "built with other keys";
  EXPECT_EQ(AESHelper::AESDecrypt("kWFmAvZEI7zwKSoL6O/kNw=="), "hello"); // openssl enc -aes-256-cbc
}

TEST(AESHelper, DamagedCipherTextGivesNothing) {
  std::string data = AESHelper::AESEncryptToBytes("some longer text than a block");
  // The 29 bytes are padded to 32. 31 bytes are not whole blocks, and 16 are a whole block that
  // does not end in valid padding.
  EXPECT_FALSE(AESHelper::AESDecrypToBytes(data.substr(0, 31)));
  EXPECT_FALSE(AESHelper::AESDecrypToBytes(data.substr(0, 16)));
  EXPECT_FALSE(AESHelper::AESDecrypToBytes(""));
  EXPECT_FALSE(AESHelper::AESDecrypt("no base64!"));
  EXPECT_EQ(AESHelper::AESDecrypToBytes(data), "some longer text than a block");
}

TEST(AESHelper, XorIsItsOwnInverse) {
  // The key is applied to each character: a is 0x61 and becomes 0x60, the backquote, while b and c
  // change places.
  EXPECT_EQ(AESHelper::Encrypt("abc", 1), "`cb");
  EXPECT_EQ(AESHelper::Encrypt(AESHelper::Encrypt("剑 abc", 200), 200), "剑 abc");
}

TEST(HashHelper, AFileHasTheDigestOfItsBytes) {
  EXPECT_EQ(HashHelper::GetMD5("abc"), "900150983cd24fb0d6963f7d28e17f72");
  // An empty text gives an empty string, not the digest of zero bytes.
  EXPECT_EQ(HashHelper::GetMD5(""), "");
  // The short form is the middle 16 of the 32 digits, in upper case.
  EXPECT_EQ(HashHelper::GetMD5_16("abc"), "3CD24FB0D6963F7D");

  const std::string folder = testing::TempDir(), path = folder + "/hash_helper_test";
  // The temporary stream is closed at the end of the statement, so the bytes are on disk before
  // the digest is taken.
  std::ofstream(path) << "abc";
  EXPECT_EQ(HashHelper::ComputeMD5(path), "900150983cd24fb0d6963f7d28e17f72");
  std::filesystem::remove(path);
  // A file that does not exist gives an empty digest, while a folder, which exists but cannot be
  // read as a file, gives no value.
  EXPECT_EQ(HashHelper::ComputeMD5(path), "");
  EXPECT_EQ(HashHelper::ComputeMD5(folder), std::nullopt);
}

TEST(Helper, UnpacksWholeGzipDataOnly) {
  std::string text;
  for (int i = 0; i < 5000; i++) text += std::to_string(i * 7919);
  const std::string packed = Helper::CompressData(text);
  EXPECT_LT(packed.size(), text.size());
  EXPECT_EQ(Helper::DecompressData(packed), text);
  // Gzip allows several members one after the other, and they unpack to their joined text.
  EXPECT_EQ(Helper::DecompressData(packed + Helper::CompressData("end")), text + "end");
  // The second argument is an upper limit on the unpacked size: the exact size passes, one byte
  // less is refused below.
  EXPECT_EQ(Helper::DecompressData(packed, text.size()), text);
  EXPECT_EQ(Helper::DecompressData(Helper::CompressData("")), "");

  EXPECT_FALSE(Helper::DecompressData(packed, text.size() - 1));
  EXPECT_FALSE(Helper::DecompressData(packed.substr(0, packed.size() - 1)));
  std::string damaged = packed;
  // Gzip ends with four bytes of CRC and four of length, so the sixth byte from the end belongs to
  // the CRC.
  damaged[damaged.size() - 6] ^= 1; // in the check sum
  EXPECT_FALSE(Helper::DecompressData(damaged));
  EXPECT_FALSE(Helper::DecompressData("not packed"));
  EXPECT_FALSE(Helper::DecompressData(""));
}

TEST(Helper, AFlagIsSetWhenAllItsBitsAre) {
  EXPECT_TRUE(Helper::HAS_FLAG(6, 2));
  // 6 has the bits 4 and 2, and 3 needs 2 and 1, so one shared bit is not enough.
  EXPECT_FALSE(Helper::HAS_FLAG(6, 3));
  EXPECT_TRUE(Helper::HAS_FLAG(0, 0));
  uint16_t status = 1;
  Helper::SET_FLAG(status, 512);
  EXPECT_EQ(status, 513);
}

TEST(Helper, TwoNumbersComeBackOutOfOneId) {
  uint16_t high, low;
  Helper::GEN_ID_PARSE(Helper::GEN_ID_UNION(65535, 2), high, low);
  // The first number takes the low 16 bits: 1 + 2 * 65536 = 65538. Parsing returns that first
  // number in its second argument, here the variable high.
  EXPECT_EQ(Helper::GEN_ID_UNION(1, 2), 65538u);
  EXPECT_EQ(high, 65535);
  EXPECT_EQ(low, 2);
}
