// Reads the catalogue and answers from it.
#include "engine/resources/res_infos_resource.h"

#include "engine/core/debug_custom.h"
#include "engine/core/stream_wrapper.h"
#include "engine/core/text.h"
#include "engine/resources/download_file_list.h"
#include "platform/single_instance.h"

#include <unordered_map>

namespace orvane {

namespace {
struct Catalogue {
  std::unordered_map<uint32_t, ResInfo::Ptr> m_mapAllResinfo;
  std::unordered_map<std::string, ResInfo::Ptr> m_mapAllResinfoByName;
  uint32_t m_MaxOrigResID = 0; // how many there were before the dependencies came

  void Add(const ResInfo::Ptr& info) {
    if (!m_mapAllResinfo.emplace(info->nResID, info).second)
      DebugCustom::LogError("same res id---" + std::to_string(info->nResID));
    if (!m_mapAllResinfoByName.emplace(info->strName, info).second)
      DebugCustom::LogError("same res name---" + info->strName);
  }
};
} // namespace

static const int32_t kSmallestRecord = 9 * 4; // four lengths, five numbers

static Catalogue& Known() { return SingleInstance<Catalogue>(); }

static const ResInfo::Ptr& Switched(const ResInfo::Ptr& info) {
  if (DownLoadFileList::Instance().HasFile(info->strName)) {
    info->m_bLoadFromLcoal = false;
    info->nCacheflags = 2;
  }
  return info;
}

ResInfo::Ptr ResInfosResource::GetResInfo(std::string_view name, bool ignoreMissing) {
  const auto found = Known().m_mapAllResinfoByName.find(ToLower(name));
  if (found != Known().m_mapAllResinfoByName.end()) return Switched(found->second);
  if (!ignoreMissing) DebugCustom::LogError("not found in res: " + std::string(name));
  return nullptr;
}

ResInfo::Ptr ResInfosResource::GetResInfo(uint32_t id, bool ignoreMissing) {
  const auto found = Known().m_mapAllResinfo.find(id);
  if (found != Known().m_mapAllResinfo.end()) return Switched(found->second);
  if (!ignoreMissing) DebugCustom::LogError("not found in res ID : " + std::to_string(id));
  return nullptr;
}

void ResInfosResource::AddDependResInfo(const ResInfo::Ptr& info) {
  Catalogue& known = Known();
  const auto same = known.m_mapAllResinfoByName.find(info->strName);
  if (same != known.m_mapAllResinfoByName.end()) {
    if (same->second->strUrl != info->strUrl)
      DebugCustom::LogError("存在同样的文件名，一定要修改文件名！！！！" + info->strUrl + " " + same->second->strUrl);
    return;
  }
  info->nResID = 2 * static_cast<uint32_t>(known.m_mapAllResinfoByName.size()) - known.m_MaxOrigResID + 3000;
  while (known.m_mapAllResinfo.contains(info->nResID)) info->nResID++;
  known.Add(info);
}

bool ResInfosResource::LoadResourceWhenDownloaded() {
  if (m_byte.empty()) return false;
  StreamWrapper stream{std::string_view(m_byte)};
  const int32_t count = stream.ReadCount(kSmallestRecord);
  std::vector<ResInfo::Ptr> infos;
  for (int32_t i = 0; i < count && !stream.Failed(); i++) {
    auto info = std::make_shared<ResInfo>();
    if (info->Load(stream))
      infos.push_back(std::move(info));
    else
      DebugCustom::LogError("catalogue: damaged record " + std::to_string(i));
  }
  if (stream.Failed()) return false; // not one entry of half a catalogue is taken

  for (const ResInfo::Ptr& info : infos) Known().Add(info);
  UnloadParesedResource();
  Known().m_MaxOrigResID = static_cast<uint32_t>(Known().m_mapAllResinfo.size());
  return !Known().m_mapAllResinfo.empty();
}

std::string ResInfosResource::Write(const std::vector<ResInfo>& infos) {
  std::string bytes;
  StreamWrapper stream(bytes);
  stream.WriteInt(static_cast<int32_t>(infos.size()));
  for (const ResInfo& info : infos) info.Write(stream);
  return bytes;
}

} // namespace orvane
