// MD5 digests as text.
#include "engine/core/hash_helper.h"

#include <openssl/evp.h>

#include <cerrno>
#include <cstdio>
#include <memory>

namespace orvane {

namespace {

constexpr char kLower[] = "0123456789abcdef";
constexpr char kUpper[] = "0123456789ABCDEF";

class Md5 {
public:
  Md5() : m_context(EVP_MD_CTX_new(), EVP_MD_CTX_free) { EVP_DigestInit_ex(m_context.get(), EVP_md5(), nullptr); }
  void Add(const void* bytes, size_t size) { EVP_DigestUpdate(m_context.get(), bytes, size); }
  std::string Text(const char* digits, size_t first = 0, size_t count = 16) {
    unsigned char digest[EVP_MAX_MD_SIZE] = {};
    EVP_DigestFinal_ex(m_context.get(), digest, nullptr);
    std::string text;
    for (size_t i = first; i < first + count; i++) {
      text += digits[digest[i] >> 4];
      text += digits[digest[i] & 15];
    }
    return text;
  }

private:
  std::unique_ptr<EVP_MD_CTX, decltype(&EVP_MD_CTX_free)> m_context;
};

} // namespace

std::optional<std::string> HashHelper::ComputeMD5(const std::string& fileName) {
  std::unique_ptr<std::FILE, int (*)(std::FILE*)> file(std::fopen(fileName.c_str(), "rb"), std::fclose);
  if (!file) {
    if (errno == ENOENT || errno == ENOTDIR) return "";
    return std::nullopt;
  }
  Md5 md5;
  char buffer[16384];
  while (const size_t count = std::fread(buffer, 1, sizeof buffer, file.get())) md5.Add(buffer, count);
  if (std::ferror(file.get())) return std::nullopt;
  return md5.Text(kLower);
}

std::string HashHelper::GetMD5(std::string_view bytes) {
  if (bytes.empty()) return "";
  Md5 md5;
  md5.Add(bytes.data(), bytes.size());
  return md5.Text(kLower);
}

std::string HashHelper::GetMD5_16(std::string_view text) {
  Md5 md5;
  md5.Add(text.data(), text.size());
  return md5.Text(kUpper, 4, 8);
}

} // namespace orvane
