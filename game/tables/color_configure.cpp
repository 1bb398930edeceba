// Reading the colours.
#include "game/tables/color_configure.h"

#include "engine/config/globle_config.h"
#include "engine/core/debug_custom.h"
#include "engine/core/text.h"
#include "engine/core/xml.h"
#include "platform/single_instance.h"

namespace orvane {

// Loads colours from XML into the one shared instance and hands them out by id, as a text mark or
// as a Color. LoadXML enters each id into both maps together, so an id known to one is known to
// the other. The getters never fail: an unknown id, or any id before loading, gets a default.
CColor_Configure& CColor_Configure::Instance() { return SingleInstance<CColor_Configure>(); }

// Red, green and blue from "alpha,red,green,blue". False when one is missing or outside 0 to 255.
static bool ReadChannels(std::string_view text, uint8_t (&channels)[3]) {
  const auto parts = Split(text, ',');
  // The alpha must be there and be a number, but its value is not used; parts after the fourth are
  // ignored.
  if (parts.size() < 4 || !ParseNumber<int32_t>(parts[0])) return false;
  for (size_t i = 0; i < 3; i++) {
    const auto channel = ParseNumber<uint8_t>(parts[i + 1]);
    if (!channel) return false;
    channels[i] = *channel;
  }
  return true;
}

void CColor_Configure::LoadXML(std::string_view text) {
  const auto root = XML::Read(text);
  if (!root) return DebugCustom::LogError("color.xml does not read");
  for (const XMLElement& child : root->Children) {
    if (child.Tag != "configure") continue;
    const std::string* idText = child.Attribute("id");
    const std::string* colorText = child.Attribute("color");
    const auto id = idText ? ParseNumber<int32_t>(*idText) : std::nullopt;
    // A broken entry ends the loading: colours before it stay, those after it are missing.
    if (!id || !colorText) return DebugCustom::LogError("color.xml has a colour without its number or value");
    // The first colour of an id wins. This is tested before the colour is read, so a repeated id
    // with a bad colour only warns.
    if (m_color_configure.Contains(*id)) {
      DebugCustom::LogWarning(FormatText("The Color Has Add!|ID={0}|", {*id}));
      continue;
    }
    uint8_t channels[3];
    if (!ReadChannels(*colorText, channels))
      return DebugCustom::LogError(FormatText("color.xml has no colour for {0}: {1}", {*id, *colorText}));
    std::string mark = GlobleConfig::Color_Prefix;
    // Two hex digits for each channel: 200 is 12 * 16 + 8 and gives "C8", while 16 gives "10".
    for (uint8_t channel : channels) mark.append({"0123456789ABCDEF"[channel / 16], "0123456789ABCDEF"[channel % 16]});
    m_colorstring_configure.Add(*id, mark + GlobleConfig::Color_Suffix);
    // Channels are scaled to 0 to 1, so 200 becomes about 0.78, and the colour is always opaque.
    m_color_configure.Add(*id, {channels[0] / 255.0f, channels[1] / 255.0f, channels[2] / 255.0f, 1});
  }
}

std::string CColor_Configure::getColorString(int32_t id) const {
  const std::string* mark = m_colorstring_configure.Find(id);
  return mark ? *mark : std::string(GlobleConfig::Color_Default);
}

Color CColor_Configure::getColorex(int32_t id) const {
  const Color* color = m_color_configure.Find(id);
  return color ? *color : m_sNormColor;
}

} // namespace orvane
