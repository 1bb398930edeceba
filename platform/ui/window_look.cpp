// Colours for the dark sheet.
#include "platform/ui/window_look.h"

#include "platform/single_instance.h"

#include <algorithm>
#include <cmath>
#include <span>

namespace orvane {

WindowLook& WindowLook::GetInstance() { return SingleInstance<WindowLook>(); }

const std::string& WindowLook::PictureFor(const std::string& name) const {
  if (!m_dark) return name;
  const auto found = m_pictures.find(name.substr(name.rfind('/') + 1));
  return found == m_pictures.end() ? name : found->second;
}

// What is white or black is drawn in its own colours, or without any.
Color WindowLook::Tint(const std::string& sprite, Color color) const {
  const bool none = color.r == color.g && color.g == color.b && (color.r == 0 || color.r == 1);
  if (!m_dark || none) return color;
  return m_surfaces.contains(sprite) ? DarkSurface(color) : LettersOnDark(color);
}

static float BrightnessOf(Color color) { return 0.3f * color.r + 0.59f * color.g + 0.11f * color.b; }

static Color Mix(Color from, Color to, float part) {
  return {std::lerp(from.r, to.r, part), std::lerp(from.g, to.g, part), std::lerp(from.b, to.b, part), from.a};
}

// 0 for greys and the browns of ink and paper, 1 for what is meant to have a colour.
static float Hue(Color color) {
  const auto [least, most] = std::minmax({color.r, color.g, color.b});
  return std::clamp((most - least - 0.2f) / 0.12f, 0.0f, 1.0f);
}

struct ToneStep {
  float light;
  Color color;
};

static Color Along(std::span<const ToneStep> steps, float light) {
  size_t i = 1;
  while (i + 1 < steps.size() && steps[i].light < light) i++;
  const ToneStep &from = steps[i - 1], &to = steps[i];
  return Mix(from.color, to.color, std::clamp((light - from.light) / (to.light - from.light), 0.0f, 1.0f));
}

Color WindowLook::LettersOnDark(Color color) {
  static constexpr ToneStep kSteps[] = {{0.18f, {0.96f, 0.91f, 0.79f}}, // names and sentences
                                        {0.34f, {0.81f, 0.73f, 0.57f}}, // notes
                                        {0.47f, {0.66f, 0.59f, 0.47f}}, // what is done
                                        {0.55f, {0.66f, 0.59f, 0.47f}}, {0.75f, {0.78f, 0.72f, 0.60f}},
                                        {1.00f, {1.00f, 0.97f, 0.89f}}};
  constexpr float kLightEnough = 0.62f;
  const float light = BrightnessOf(color), most = std::max({color.r, color.g, color.b, 0.01f});
  const float larger = std::max(1.0f, 0.88f / most);
  Color own = Mix({color.r * larger, color.g * larger, color.b * larger, color.a}, {0.9f, 0.86f, 0.78f}, 0.22f);
  const float shown = BrightnessOf(own);
  if (shown < kLightEnough) own = Mix(own, {1, 0.96f, 0.88f}, (kLightEnough - shown) / (0.96f - shown));
  Color grey = Along(kSteps, light);
  grey.a = color.a;
  return Mix(grey, own, Hue(color));
}

Color WindowLook::DarkSurface(Color color) {
  static constexpr ToneStep kSteps[] = {{0.15f, {0.04f, 0.05f, 0.08f}},  // bars of ink
                                        {0.26f, {0.38f, 0.30f, 0.20f}},  // buttons, in bronze
                                        {0.50f, {0.30f, 0.29f, 0.30f}},  // what cannot be pressed
                                        {0.80f, {0.20f, 0.22f, 0.30f}},  // rows
                                        {0.95f, {0.09f, 0.10f, 0.16f}}}; // the sheet
  constexpr float kDarkEnough = 0.36f;
  const float light = BrightnessOf(color), smaller = std::min(1.0f, kDarkEnough / std::max(light, 0.01f));
  Color grey = Along(kSteps, light);
  grey.a = color.a;
  return Mix(grey, {color.r * smaller, color.g * smaller, color.b * smaller, color.a}, Hue(color));
}

} // namespace orvane
