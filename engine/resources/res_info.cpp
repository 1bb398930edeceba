// Resource descriptors and the names of their types.
#include "engine/resources/res_info.h"

#include "engine/config/globle_config_ip.h"
#include "engine/core/aes_helper.h"
#include "engine/core/debug_custom.h"
#include "engine/core/number.h"
#include "engine/core/stream_wrapper.h"
#include "engine/core/string_helper.h"
#include "engine/core/text.h"

namespace orvane {

CachInfo::Builder CachInfo::m_build;

namespace {
struct TypeNames {
  ResType type;
  std::string_view enumerator, name;
};
} // namespace

static constexpr TypeNames kTypes[] = {
#define TYPE(number, enumerator, name) {enumerator, #enumerator, name},
    ORVANE_RES_TYPES(TYPE)
#undef TYPE
};

std::string ResTypeName(int32_t type) {
  for (const TypeNames& entry : kTypes)
    if (entry.type == type) return std::string(entry.enumerator);
  return std::to_string(type);
}

ResType ResInfo::String2Type(std::string_view name) {
  for (const TypeNames& entry : kTypes)
    if (!name.empty() && entry.name == name) return entry.type;
  DebugCustom::LogError(std::string(name) + " is not the right res type");
  return eRT_UnKnown;
}

std::string ResInfo::Type2String(int32_t type) {
  for (const TypeNames& entry : kTypes)
    if (entry.type == type && !entry.name.empty()) return std::string(entry.name);
  DebugCustom::LogError(ResTypeName(type) + " is not the right res type");
  return "未知";
}

const std::string& ResInfo::Path() const {
  return GlobleConfig_IP::m_bUseFakeURL && !strFakeUrl.empty() ? strFakeUrl : strUrl;
}

int32_t ResInfo::CaclVersion(int32_t iMainVersion, int32_t iPatchVersion) {
  return WrapAdd(WrapMul(iMainVersion, 1000), iPatchVersion);
}

static bool ReadEnciphered(StreamWrapper& stream, std::string& text) {
  std::string enciphered;
  stream.ReadString(enciphered);
  auto clear = enciphered.empty() ? std::string() : AESHelper::AESDecrypt(enciphered);
  if (clear) text = std::move(*clear);
  return clear.has_value();
}

bool ResInfo::Load(StreamWrapper& stream) {
  std::string type;
  bool good = ReadEnciphered(stream, type);
  good &= ReadEnciphered(stream, strUrl);
  good &= ReadEnciphered(stream, strName);
  stream.ReadInt(iVersion);
  stream.ReadInt(iSize);
  stream.ReadUInt(nResID);
  stream.ReadUInt(nCacheflags);
  stream.ReadUInt(nResExr);
  good &= ReadEnciphered(stream, strFakeUrl);
  if (!good || stream.Failed()) return false;

  iType = String2Type(type);
  strUrl = StringHelper::ConvFileName(strUrl);
  strName = ToLower(strName);
  strFakeUrl = StringHelper::ConvFileName(strFakeUrl);
  return true;
}

void ResInfo::Write(StreamWrapper& stream) const {
  stream.WriteString(AESHelper::AESEncrypt(Type2String(iType)));
  stream.WriteString(AESHelper::AESEncrypt(strUrl));
  stream.WriteString(AESHelper::AESEncrypt(strName));
  stream.WriteInt(iVersion);
  stream.WriteInt(iSize);
  stream.WriteUInt(nResID);
  stream.WriteUInt(nCacheflags);
  stream.WriteUInt(nResExr);
  stream.WriteString(AESHelper::AESEncrypt(strFakeUrl));
}

void ResInfo::BuildCacheInfo(SceneObject* persistParent, SceneObject* otherParent, const PrefabPoolSetting* setting) {
  if (m_CacheInfo)
    DebugCustom::LogError("already created cache info ");
  else if (CachInfo::m_build)
    m_CacheInfo = CachInfo::m_build(strName, persistParent, otherParent, setting);
}

} // namespace orvane
