// Reading and writing packed archives.
#include "platform/archive.h"

#include "platform/log.h"

#include <algorithm>
#include <zip.h>

namespace orvane {

static constexpr uint64_t kUnpackedLimit = 512u << 20; // of a whole archive
static constexpr uint16_t kPackedDate = 1 << 5 | 1;    // 1 January 1980, as zip files write it

static std::string LowerCase(std::string_view text) {
  std::string lower(text);
  for (char& c : lower)
    if (c >= 'A' && c <= 'Z') c = static_cast<char>(c - 'A' + 'a');
  return lower;
}

std::string_view AssetName(std::string_view fileName) {
  fileName.remove_prefix(fileName.rfind('/') + 1); // none is npos, and npos + 1 is 0
  return fileName.substr(0, fileName.rfind('.'));
}

AssetKind AssetKindOf(std::string_view fileName) {
  static const std::map<std::string, AssetKind, std::less<>> kinds = {
      {"txt", AssetKind::Text},        {"bytes", AssetKind::Text},      {"csv", AssetKind::Text},
      {"xml", AssetKind::Text},        {"ini", AssetKind::Text},        {"lua", AssetKind::Text},
      {"png", AssetKind::Texture},     {"jpg", AssetKind::Texture},     {"wav", AssetKind::Sound},
      {"ogg", AssetKind::Sound},       {"object", AssetKind::Template}, {"mesh", AssetKind::Mesh},
      {"motions", AssetKind::Motions}, {"effect", AssetKind::Effect}};
  const auto found = kinds.find(LowerCase(fileName.substr(fileName.rfind('.') + 1)));
  return found == kinds.end() ? AssetKind::Data : found->second;
}

static std::map<std::string, std::weak_ptr<Archive>>& OpenArchives() {
  static std::map<std::string, std::weak_ptr<Archive>> open;
  return open;
}

Archive::Ptr Archive::OpenFile(const std::string& path) { return Open("file " + path, path.c_str(), {}); }

Archive::Ptr Archive::OpenBytes(const std::string& name, std::string bytes) {
  return Open("bytes " + name, nullptr, std::move(bytes));
}

Archive::Ptr Archive::Open(const std::string& key, const char* path, std::string bytes) {
  const auto open = OpenArchives().find(key);
  if (open != OpenArchives().end())
    if (Ptr same = open->second.lock()) return same;

  Ptr archive(new Archive(key, std::move(bytes)));
  zip_error_t error;
  zip_error_init(&error);
  zip_source_t* source = path ? zip_source_file_create(path, 0, -1, &error)
                              : zip_source_buffer_create(archive->m_bytes.data(), archive->m_bytes.size(), 0, &error);
  if (source && !(archive->m_zip = zip_open_from_source(source, ZIP_RDONLY, &error))) zip_source_free(source);
  if (!archive->m_zip) {
    WriteLog(LogLevel::Error, "cannot open archive, " + key + ": " + zip_error_strerror(&error));
    zip_error_fini(&error);
    return nullptr;
  }
  if (!archive->ReadNames()) return nullptr;
  OpenArchives()[key] = archive;
  return archive;
}

bool Archive::ReadNames() {
  uint64_t unpacked = 0;
  const zip_int64_t count = zip_get_num_entries(m_zip, 0);
  if (count < 1) WriteLog(LogLevel::Error, "archive without content, " + m_key); // an empty file reads as one
  for (zip_int64_t i = 0; i < count; i++) {
    zip_stat_t info;
    const bool known = zip_stat_index(m_zip, static_cast<zip_uint64_t>(i), 0, &info) == 0 &&
                       (info.valid & ZIP_STAT_NAME) && (info.valid & ZIP_STAT_SIZE);
    if (!known || info.size > kUnpackedLimit || (unpacked += info.size) > kUnpackedLimit) {
      WriteLog(LogLevel::Error, "archive refused, it would unpack to too much, " + m_key);
      return false;
    }
    const std::string_view name = info.name;
    m_names.emplace_back(name);
    if (name.ends_with('/')) continue; // a folder
    m_byName.emplace(LowerCase(name), static_cast<int>(i));
    m_byName.emplace(LowerCase(AssetName(name)), static_cast<int>(i));
  }
  m_loaded.resize(m_names.size());
  return count > 0;
}

int Archive::Find(std::string_view name) const {
  const auto found = m_zip ? m_byName.find(LowerCase(name)) : m_byName.end();
  return found == m_byName.end() ? -1 : found->second;
}

// Never reads more than the entry says, and sees a wrong checksum, which shows at the entry's end only.
static bool Unpack(zip* archive, int index, std::string& data) {
  zip_stat_t info;
  if (zip_stat_index(archive, static_cast<zip_uint64_t>(index), 0, &info) != 0) return false;
  zip_file_t* file = zip_fopen_index(archive, static_cast<zip_uint64_t>(index), 0);
  if (!file) return false;
  data.resize(info.size);
  zip_int64_t got = 0;
  size_t size = 0;
  while (size < data.size() && (got = zip_fread(file, data.data() + size, data.size() - size)) > 0)
    size += static_cast<size_t>(got);
  char beyond;
  const bool complete = size == data.size() && zip_fread(file, &beyond, 1) == 0;
  zip_fclose(file);
  return complete;
}

std::shared_ptr<const Asset> Archive::Load(std::string_view name) {
  const int index = Find(name);
  if (index < 0) return nullptr;
  std::shared_ptr<Asset>& asset = m_loaded[static_cast<size_t>(index)];
  if (asset) return asset;

  const std::string& fileName = m_names[static_cast<size_t>(index)];
  auto fresh = std::make_shared<Asset>();
  fresh->name = AssetName(fileName);
  fresh->kind = AssetKindOf(fileName);
  if (!Unpack(m_zip, index, fresh->data)) {
    WriteLog(LogLevel::Error, "damaged asset " + fileName + " in archive, " + m_key);
    return nullptr;
  }
  return asset = fresh;
}

bool Archive::IsWhole() {
  return std::ranges::all_of(m_names, [this](const std::string& name) { return name.ends_with('/') || Load(name); });
}

void Archive::Close(bool keepLoaded) {
  if (!m_zip) return;
  if (!keepLoaded)
    for (const auto& asset : m_loaded)
      if (asset) asset->data = std::string();
  m_loaded.clear();
  zip_discard(m_zip);
  m_zip = nullptr;
  OpenArchives().erase(m_key);
}

std::string PackArchive(const std::vector<std::pair<std::string, std::string>>& files) {
  zip_source_t* target = zip_source_buffer_create(nullptr, 0, 0, nullptr);
  if (!target) return {};
  zip_t* archive = zip_open_from_source(target, ZIP_CREATE | ZIP_TRUNCATE, nullptr);
  if (archive) zip_source_keep(target); // the archive lets go of it when it closes
  bool good = archive != nullptr;
  for (const auto& [name, data] : files) {
    zip_source_t* source = good ? zip_source_buffer(archive, data.data(), data.size(), 0) : nullptr;
    const zip_int64_t index = source ? zip_file_add(archive, name.c_str(), source, ZIP_FL_ENC_UTF_8) : -1;
    if (source && index < 0) zip_source_free(source);
    // A fixed date, so that only the content decides about the bytes.
    good = index >= 0 && zip_file_set_dostime(archive, static_cast<zip_uint64_t>(index), 0, kPackedDate, 0) == 0;
    constexpr zip_uint32_t kEffort = 4; // 9, the usual, saves one byte in a hundred and takes ten times as long
    good = good && zip_set_file_compression(archive, static_cast<zip_uint64_t>(index), ZIP_CM_DEFLATE, kEffort) == 0;
    if (!good) break;
  }
  if (!good || zip_close(archive) != 0) {
    WriteLog(LogLevel::Error, "cannot pack archive: " + std::string(archive ? zip_strerror(archive) : "no memory"));
    if (archive) zip_discard(archive);
    zip_source_free(target);
    return {};
  }

  std::string bytes;
  zip_stat_t info;
  if (!files.empty() && zip_source_open(target) == 0) {
    if (zip_source_stat(target, &info) == 0) bytes.resize(info.size);
    if (zip_source_read(target, bytes.data(), bytes.size()) != static_cast<zip_int64_t>(bytes.size())) bytes.clear();
    zip_source_close(target);
  }
  zip_source_free(target);
  return bytes;
}

} // namespace orvane
