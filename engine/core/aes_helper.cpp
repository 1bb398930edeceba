// The ciphers of config packs and short texts.
#include "engine/core/aes_helper.h"

#include "engine/core/base64.h"

#include <openssl/evp.h>

#include <algorithm>
#include <array>
#include <memory>

namespace orvane {

namespace {

// One direction of one cipher. The key is set up once, each message starts again from the vector.
class Transform {
public:
  Transform(std::string_view key, bool encrypt) : m_context(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free) {
    // The library expands the key into the context, so the padded temporary may die after this
    // call. Direction is fixed here too, which is why encrypting and decrypting need separate
    // objects.
    EVP_CipherInit_ex(m_context.get(), EVP_aes_256_cbc(), nullptr, Padded<32>(key).data(), m_vector.data(), encrypt);
  }

  std::optional<std::string> Run(std::string_view data) {
    constexpr size_t kBlock = 16, kPart = size_t{1} << 30; // the library counts in int
    // Padding adds 1 to 16 bytes when encrypting: 20 bytes become 32, 16 also become 32, and an
    // empty text becomes 16. One spare block covers each case.
    std::string result(data.size() + kBlock, '\0');
    auto* out = reinterpret_cast<unsigned char*>(result.data());
    const auto* in = reinterpret_cast<const unsigned char*>(data.data());
    int length = 0;
    // Null cipher and key keep those already set, and -1 keeps the direction. Only the vector is
    // put back, which also discards what an earlier message left behind when it failed halfway.
    if (!EVP_CipherInit_ex(m_context.get(), nullptr, nullptr, nullptr, m_vector.data(), -1)) return std::nullopt;
    for (size_t at = 0; at < data.size(); at += kPart) {
      const int part = static_cast<int>(std::min(kPart, data.size() - at));
      if (!EVP_CipherUpdate(m_context.get(), out, &length, in + at, part)) return std::nullopt;
      out += length;
    }
    // Encrypting writes the padded last block here. Decrypting checks the padding and fails when
    // it is malformed or when the input is empty or no multiple of 16 bytes.
    if (!EVP_CipherFinal_ex(m_context.get(), out, &length)) return std::nullopt;
    // The buffer was sized for the worst case; the distance from its start to the end of the last
    // write is the true length.
    result.resize(static_cast<size_t>(out + length - reinterpret_cast<unsigned char*>(result.data())));
    return result;
  }

private:
  // A shorter text leaves zeros at the end, a longer one is cut.
  template <size_t N> static std::array<unsigned char, N> Padded(std::string_view text) {
    std::array<unsigned char, N> bytes{};
    text.copy(reinterpret_cast<char*>(bytes.data()), N);
    return bytes;
  }

  std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> m_context;
  std::array<unsigned char, 16> m_vector = Padded<16>(AESHelper::GetVector());
};

// A thread's own, because a message under way lives in the transform.
Transform& GetEncryptor(bool bForFile) {
  // Both ciphers are set up on a thread's first call, whichever is asked for, and reused until the
  // thread ends.
  thread_local Transform Encryptor(AESHelper::GetKey(), true), EncryptorForFile(AESHelper::GetKeyForFile(), true);
  return bForFile ? EncryptorForFile : Encryptor;
}

Transform& GetDecryptor(bool bForFile) {
  thread_local Transform Decryptor(AESHelper::GetKey(), false), DecryptorForFile(AESHelper::GetKeyForFile(), false);
  return bForFile ? DecryptorForFile : Decryptor;
}

} // namespace

std::string_view AESHelper::GetKey() { return ORVANE_TEXT_KEY; }
std::string_view AESHelper::GetKeyForFile() { return ORVANE_FILE_KEY; }
std::string_view AESHelper::GetVector() { return ORVANE_KEY_VECTOR; }

std::string AESHelper::AESEncryptToBytes(std::string_view data, bool bCanChange) {
  // An empty result can only mean failure, since even an empty text encrypts to a full block of
  // padding.
  return GetEncryptor(bCanChange).Run(data).value_or("");
}

std::optional<std::string> AESHelper::AESDecrypToBytes(std::string_view data, bool bCanChange) {
  return GetDecryptor(bCanChange).Run(data);
}

std::string AESHelper::AESEncrypt(std::string_view text, bool bCanChange) {
  return EncodeBase64(AESEncryptToBytes(text, bCanChange));
}

std::optional<std::string> AESHelper::AESDecrypt(std::string_view text, bool bCanChange) {
  const std::optional<std::string> data = DecodeBase64(text);
  // Bad Base64 and a failed decryption both give nullopt, whereas an empty string is a valid
  // result: the decrypted form of an empty text.
  return data ? AESDecrypToBytes(*data, bCanChange) : std::nullopt;
}

std::string AESHelper::Encrypt(std::string_view text, unsigned char key) {
  std::string result(text);
  // Independent of the AES keys above. With key 1, 'A' (65) becomes '@' (64) and back; key 0
  // changes nothing.
  for (char& c : result) c = static_cast<char>(c ^ key);
  return result;
}

} // namespace orvane
