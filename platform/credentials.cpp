// The store's file: a mark, a nonce, the values under AES-256-GCM, and the tag that proves them.
#include "platform/credentials.h"

#include "platform/files.h"
#include "platform/log.h"
#include "platform/random.h"
#include "platform/single_instance.h"

#include <algorithm>
#include <cstring>
#include <memory>
#include <openssl/crypto.h>
#include <openssl/evp.h>
#include <utility>

namespace orvane {

static const char* const kKeyFiles[] = {"credentials.key", "credentials.key.copy"};
static const char* const kStoreFile = "credentials.bin";
static const char* const kFormerStore = "credentials.old"; // before the last change
static constexpr std::string_view kMark = "OVC1";
// The head is 4 bytes of mark and 12 of nonce, so the encrypted values start at byte 16 and an
// empty store takes 32 bytes with its tag.
static constexpr size_t kKeySize = 32, kNonceSize = 12, kTagSize = 16, kHead = kMark.size() + kNonceSize;
static constexpr size_t kSizeLimit = 1 << 20;

static void Wipe(std::string& secret) {
  // A plain overwrite just before the clearing could be optimized away; this one is not.
  OPENSSL_cleanse(secret.data(), secret.size());
  secret.clear();
}

static unsigned char* Bytes(std::string& text, size_t at = 0) {
  return reinterpret_cast<unsigned char*>(text.data() + at);
}

// Encrypts or decrypts `text` in place. Encrypting fills the tag, decrypting answers whether it fits.
static bool Crypt(bool encrypt, std::string& key, std::string& nonce, std::string& text, std::string& tag) {
  const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context(EVP_CIPHER_CTX_new(),
                                                                                EVP_CIPHER_CTX_free);
  EVP_CIPHER_CTX* cipher = context.get();
  int size = 0;
  if (!cipher || !EVP_CipherInit_ex(cipher, EVP_aes_256_gcm(), nullptr, Bytes(key), Bytes(nonce), encrypt))
    return false;
  // The tag must be set before the final call, which compares it and fails when the key, the nonce
  // or the text does not fit.
  if (!encrypt && !EVP_CIPHER_CTX_ctrl(cipher, EVP_CTRL_GCM_SET_TAG, kTagSize, tag.data())) return false;
  // GCM adds no padding: the output is as long as the input, so it can replace the text in place
  // and the final call adds no bytes.
  if (!EVP_CipherUpdate(cipher, Bytes(text), &size, Bytes(text), static_cast<int>(text.size()))) return false;
  if (!EVP_CipherFinal_ex(cipher, Bytes(text, text.size()), &size)) return false;
  return !encrypt || EVP_CIPHER_CTX_ctrl(cipher, EVP_CTRL_GCM_GET_TAG, kTagSize, tag.data());
}

// Texts one after the other, each behind its length.
static void Put(std::string& to, std::string_view text) {
  // Four bytes in the machine's own order, so "ab" takes six bytes in all.
  const uint32_t size = static_cast<uint32_t>(text.size());
  to.append(reinterpret_cast<const char*>(&size), sizeof size).append(text);
}

static bool Take(std::string_view& from, std::string& text) {
  uint32_t size = 0;
  if (from.size() < sizeof size) return false;
  std::memcpy(&size, from.data(), sizeof size);
  from.remove_prefix(sizeof size);
  // A length that runs past the end stops the reading instead of taking a shorter text.
  if (size > from.size()) return false;
  text = from.substr(0, size);
  from.remove_prefix(size);
  return true;
}

Credentials& Credentials::GetInstance() { return SingleInstance<Credentials>(); }

Credentials::Credentials() { Read(); }

Credentials::~Credentials() {
  // Saving comes first, as it needs the values and the key that are wiped next.
  Save();
  for (auto& [name, value] : m_values) Wipe(value);
  Wipe(m_key);
}

void Credentials::Read() {
  std::vector<std::string> keys;
  bool unreadable = false;
  for (const char* name : kKeyFiles) {
    auto key = PersistentFolder().Read(name, kSizeLimit);
    // Tells a key file that is there but cannot be read from one that does not exist. Only the
    // first may lock the store; without any key file a new installation can start.
    unreadable |= !key && PersistentFolder().Exists(name);
    if (key && key->size() == kKeySize)
      keys.push_back(std::move(*key));
    else if (key)
      PersistentFolder().SetAside(name);
  }
  m_locked = keys.empty() && unreadable;
  if (m_locked) return;
  // The newest store is tried first. If it exists but cannot be read, ReadStore locks the store:
  // the former values may still be served, but Write refuses.
  for (const char* name : {kStoreFile, kFormerStore})
    if (auto values = ReadStore(name, keys)) {
      m_values = std::move(*values);
      break;
    }
  // No store was opened, so the key at hand is kept rather than a new one made.
  if (m_key.empty() && !keys.empty()) m_key = keys.front();
  // Holds only when both files were read and have the key in use. With one copy lost the count is
  // 1, and if there are values the next Save writes both files again.
  m_keyIsSafe = std::ranges::count(keys, m_key) == std::ssize(kKeyFiles);
  m_unsaved = !m_keyIsSafe && !m_values.empty();
  for (std::string& key : keys) Wipe(key);
}

static std::optional<std::string> Decrypt(const std::string& file, std::string& key) {
  if (!file.starts_with(kMark) || file.size() < kHead + kTagSize) return {};
  std::string nonce = file.substr(kMark.size(), kNonceSize), tag = file.substr(file.size() - kTagSize);
  std::string text = file.substr(kHead, file.size() - kHead - kTagSize);
  if (Crypt(false, key, nonce, text, tag)) return text;
  // Decrypting fills the text before the tag is checked, so a failed attempt may leave readable
  // parts behind.
  Wipe(text);
  return {};
}

// With the key that opens it. None when it is missing, cannot be read, or is damaged.
std::optional<Credentials::Values> Credentials::ReadStore(const char* name, std::vector<std::string>& keys) {
  if (!PersistentFolder().Exists(name)) return {};
  const auto file = PersistentFolder().Read(name, kSizeLimit);
  m_locked |= !file;
  if (!file) return {};
  for (std::string& key : keys) {
    auto text = Decrypt(*file, key);
    if (!text) continue;
    // The key that fits becomes the one in use, so later writes stay with it even if the two key
    // files differ.
    m_key = key;
    Values values;
    std::string_view rest = *text;
    std::string known, value;
    while (Take(rest, known) && Take(rest, value)) values[known] = value;
    Wipe(value);
    Wipe(*text);
    return values;
  }
  // No key opens it. Moving it away also keeps the next Write from renaming a damaged store over
  // the good former one.
  PersistentFolder().SetAside(name);
  return {};
}

// The store is worth nothing without it.
bool Credentials::WriteKey() {
  if (m_keyIsSafe) return true;
  // A new key stays in memory even if writing it fails, so the next try writes the same one.
  if (m_key.empty()) {
    m_key.resize(kKeySize);
    CryptoRandomBytes(m_key.data(), kKeySize);
  }
  m_keyIsSafe = std::ranges::all_of(
      kKeyFiles, [&](const char* name) { return PersistentFolder().WriteDurable(name, m_key, FileAccess::OwnerOnly); });
  return m_keyIsSafe;
}

bool Credentials::Write() {
  // Cleared first, so that after a failure Set tries again even when the value is unchanged.
  m_saved = false;
  if (m_locked || !WriteKey()) return false; // what went wrong is in the log
  std::string nonce(kNonceSize, 0), tag(kTagSize, 0), text;
  // Each write needs a fresh nonce: GCM loses its protection when one is used twice with the same
  // key.
  CryptoRandomBytes(nonce.data(), nonce.size());
  for (const auto& [name, value] : m_values) {
    Put(text, name);
    Put(text, value);
  }
  const bool encrypted = Crypt(true, m_key, nonce, text, tag);
  const std::string file = std::string(kMark) + nonce + text + tag;
  if (!encrypted) return false;
  // Comes after the encryption, so a failure there leaves both files as they were. If the write
  // below fails, the last store is still there under its former name.
  if (PersistentFolder().Exists(kStoreFile)) PersistentFolder().RenameReplace(kStoreFile, kFormerStore);
  return m_saved = PersistentFolder().WriteDurable(kStoreFile, file, FileAccess::OwnerOnly);
}

std::optional<std::string> Credentials::Get(std::string_view name) const {
  const auto found = m_values.find(name);
  if (found == m_values.end()) return {};
  return found->second;
}

bool Credentials::Change(std::string_view name, std::string_view value) {
  const auto found = m_values.find(name);
  // An empty value means "forget": for an unknown name nothing changes, while a known one goes on
  // to be erased.
  if (found == m_values.end() ? value.empty() : found->second == value) return false;
  // Wiped before it is erased or replaced, since freeing a string does not clear its memory.
  if (found != m_values.end()) Wipe(found->second);
  if (value.empty())
    m_values.erase(found);
  else
    m_values.insert_or_assign(std::string(name), std::string(value));
  return true;
}

bool Credentials::Set(std::string_view name, std::string_view value) {
  return (!Change(name, value) && m_saved) || Write();
}

void Credentials::Remember(std::string_view name, std::string_view value) { m_unsaved |= Change(name, value); }

void Credentials::Save() {
  // The flag is cleared before the write, so a failing disk is not tried again in each frame, only
  // after the next change.
  if (std::exchange(m_unsaved, false)) Write();
}

} // namespace orvane
