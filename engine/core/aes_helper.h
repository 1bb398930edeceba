// The ciphers of config packs and short texts: AES-256 in CBC mode. Every call stands alone, so equal texts give equal
// cipher texts. The keys are settings of the build, see CMakeLists.txt.
#pragma once
#include <optional>
#include <string>
#include <string_view>

namespace orvane {

// bCanChange picks the file cipher, which packs and resource lists use; false picks the default cipher.
class AESHelper {
public:
  // A text and its cipher text in Base64. What is no Base64, or was made with another key, gives none.
  static std::string AESEncrypt(std::string_view text, bool bCanChange = true);
  static std::optional<std::string> AESDecrypt(std::string_view text, bool bCanChange = true);

  static std::string AESEncryptToBytes(std::string_view data, bool bCanChange = true);
  static std::optional<std::string> AESDecrypToBytes(std::string_view data, bool bCanChange = true);

  static std::string_view GetKey();
  static std::string_view GetKeyForFile();
  static std::string_view GetVector();

  // Every byte xor the key; the same call brings the text back.
  static std::string Encrypt(std::string_view text, unsigned char key);
};

} // namespace orvane
