// Packed archives: zip files of assets. An asset is found by its name without folder and ending, in any case, and
// keeps its own spelling: "ui_login" finds "ui_Login" in "layouts/ui_Login.object".
#pragma once
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

struct zip;

namespace orvane {

enum class AssetKind { Data, Text, Template, Texture, Sound, Mesh, Motions, Effect };
AssetKind AssetKindOf(std::string_view fileName);      // by its ending; Data when that says nothing
std::string_view AssetName(std::string_view fileName); // without folder and ending

struct Asset {
  std::string name; // as it was packed, without folder and ending
  AssetKind kind = AssetKind::Data;
  std::string data; // empty once its archive was closed together with its assets
};

class Archive {
public:
  using Ptr = std::shared_ptr<Archive>;
  // Opening one that is open gives the same one. None, and a line in the log, when it is no archive or would unpack
  // to more than any real one.
  static Ptr OpenFile(const std::string& path);
  static Ptr OpenBytes(const std::string& name, std::string bytes); // the name, an address maybe, tells open ones apart

  ~Archive() { Close(true); }
  Archive(const Archive&) = delete;
  Archive& operator=(const Archive&) = delete;

  const std::vector<std::string>& FileNames() const { return m_names; } // in the order they were packed
  bool Has(std::string_view name) const { return Find(name) >= 0; }
  // By the name of the asset, or by one of the file names. Unpacked on first use; none when there is no such asset, or
  // when its bytes are damaged.
  std::shared_ptr<const Asset> Load(std::string_view name);

  // Whether every entry can be unpacked. They stay unpacked, so this costs nothing for what is used afterwards.
  bool IsWhole();

  // Nothing can be taken out after this. What was taken out stays as it is, or is emptied wherever it is held.
  void Close(bool keepLoaded);

private:
  Archive(std::string key, std::string bytes) : m_key(std::move(key)), m_bytes(std::move(bytes)) {}
  static Ptr Open(const std::string& key, const char* path, std::string bytes);
  bool ReadNames();
  int Find(std::string_view name) const;

  std::string m_key;   // among the open ones
  std::string m_bytes; // of one that is read from memory
  zip* m_zip = nullptr;
  std::vector<std::string> m_names;
  std::map<std::string, int> m_byName; // lower case
  std::vector<std::shared_ptr<Asset>> m_loaded;
};

// Packs files, each a name and its bytes, in the given order. The same files always give the same archive; an empty
// answer when there are none, or when something is wrong with them.
std::string PackArchive(const std::vector<std::pair<std::string, std::string>>& files);

} // namespace orvane
