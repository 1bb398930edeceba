// What the device does itself, where no face does it.
#include "platform/device.h"

#include "platform/log.h"
#include "platform/random.h"
#include "platform/settings.h"
#include "platform/single_instance.h"

#include <algorithm>
#include <strings.h>

namespace orvane {

Device& Device::GetInstance() { return SingleInstance<Device>(); }

std::string Device::UniqueId() const {
  Settings& settings = Settings::GetInstance();
  std::string id = settings.GetText("DeviceUniqueID");
  if (!id.empty()) return id;
  uint8_t bytes[16];
  CryptoRandomBytes(bytes, sizeof bytes);
  for (const uint8_t byte : bytes) (id += "0123456789abcdef"[byte >> 4]) += "0123456789abcdef"[byte & 15];
  settings.SetText("DeviceUniqueID", id);
  settings.Save();
  return id;
}

void Device::SetClipboard(const std::string& text) {
  m_clipboard = text;
  if (m_writeClipboard) m_writeClipboard(text);
}

std::string Device::Clipboard() const { return m_readClipboard ? m_readClipboard() : m_clipboard; }

// Links come from the server and from content, and go to another program.
bool Device::OpenUrl(const std::string& url) {
  const bool isWeb = strncasecmp(url.c_str(), "http://", 7) == 0 || strncasecmp(url.c_str(), "https://", 8) == 0;
  const bool isPlain = std::all_of(url.begin(), url.end(), [](char c) { return static_cast<unsigned char>(c) > ' '; });
  if (!isWeb || !isPlain) {
    WriteLog(LogLevel::Warning, "this is no link to a web page, it is not opened");
    return false;
  }
  if (m_openUrl)
    m_openUrl(url);
  else
    WriteLog(LogLevel::Info, "open " + url);
  return true;
}

void Device::SetKeepAwake(bool awake) {
  if (m_keepAwake) m_keepAwake(awake);
}

} // namespace orvane
