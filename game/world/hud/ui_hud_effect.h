// Numbers, words and pictures that rise over a creature's head and fade.
//
// A host stands on an object of its own below the windows' root; what it shows hangs below it. It keeps what it once
// made: a stream of numbers makes no new widgets after the first.
#pragma once
#include "platform/component.h"
#include "platform/math.h"
#include "platform/ui/label.h"

#include <cstdint>
#include <initializer_list>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace orvane {

class Atlas;
class CBiology;
class ClipPanel;

// A value over time: level at each of its keys, and smooth between them.
class HUDCurve {
public:
  struct Key {
    float time = 0, value = 0;
  };
  HUDCurve(std::initializer_list<Key> keys) : m_keys(keys) {}
  float At(float time) const; // beyond its ends that of the nearest key
  float End() const { return m_keys.empty() ? 0 : m_keys.back().time; }

private:
  std::vector<Key> m_keys;
};

// How something looks and moves: offsets in units of the screen, times in seconds.
struct UIHUDConfig {
  int32_t nSize = 24;       // of the type, or of a texture
  Color effect{0, 0, 0, 0}; // the outline of a text
  Ref<Atlas> spriteAltas;
  HUDCurve y_offsetCurve{{0, 0}, {3, 40}}, x_offsetCurve{{0, 0}, {3, 40}};
  HUDCurve alphaCurve{{1, 1}, {3, 0}};
  HUDCurve scaleCurve{{0, 0}, {0.25f, 1}}; // counts from its making, the others from when it has stayed
  float m_ScaleCrit = 1.5f;
  int32_t depth = -5; // before the names over heads, behind all windows
};
using HUDStyle = std::shared_ptr<const UIHUDConfig>;

class UIHUDEffect : public Component {
public:
  // Where it shows what it is given: over a creature, or where its object stands.
  void Follow(CBiology* creature);
  void StayHere() { m_bUsePlayerPos = false; }

  // `stayDuration`: how long it rests before it rises. A host that is switched off takes nothing.
  void AddText(std::string_view strText, Color c, float stayDuration, const HUDStyle& style);
  void AddTexture(std::string_view tex2D, float stayDuration, const HUDStyle& style);
  void AddSprite(std::string_view spriteName, float stayDuration, const HUDStyle& style);
  // A row of sprites, such as the digits of a number. It takes the place of the number before it.
  void AddSprite(const std::vector<std::string>& spritesName, float stayDuration, const HUDStyle& style,
                 bool bCritAttack);
  void DeleteAll(); // hides them
  void SetVisible(bool bVisible);

  Vector3 m_fOffsetFromTarget{0, 1.8f, 0}; // in the world

protected:
  void OnCreated() override { SetSteps(LateStep); }
  void OnLateFrame() override;
  void OnDisabled() override { DeleteAll(); }

private:
  struct Entry {
    Ref<ClipPanel> widgetPanel;
    HUDStyle style;
    bool isNumber = false;
    double time = 0; // when it was made
    float stay = 0, nDisplaySize = 1;
    float half = 0; // its width, which lies on both sides of its place
  };
  Entry& Add(const HUDStyle& style, float stay, float size);
  Entry& TakeNumber(const HUDStyle& style, float stay, float size);
  static bool Show(const Entry& entry); // false: it is over
  void FollowTarget();

  Unshared<std::vector<Entry>> m_LstEntry;
  Ref<CBiology> m_target;
  bool m_bUsePlayerPos = true, m_IsVisible = true;
};

} // namespace orvane
