// What everything in a layout has that covers a part of the screen: alpha, and sides that can be tied to others.
#pragma once
#include "platform/component.h"
#include "platform/math.h"
#include "platform/scene_object.h"

namespace orvane {

// Layout fields: alpha; anchor (the object that all four sides are tied to), with the offsets anchorLowerLeft and
// anchorUpperRight; screenLeft, screenBottom, screenRight, screenTop (how far within the screen's own side this one is
// kept).
class UiRect : public Component {
public:
  enum Side { Left, Bottom, Right, Top };
  // One side's tie: `relative` is the place between the target's two sides (0 left or bottom, 1 right or top).
  struct Anchor {
    Ref<SceneObject> target; // none: the side stays where it is
    float relative = 0;
    float offset = 0;
    bool toScreen = false; // in place of a target
    bool Holds() const { return toScreen || target; }
  };

  float Alpha() const { return m_alpha; } // of this and, drawn, of everything below it
  void SetAlpha(float alpha) { m_alpha = alpha; }

  // Ties take effect at once and hold in every frame until their target is cleared or gone.
  void SetAnchor(Side side, SceneObject* target, float relative, float offset);
  void SetAnchors(SceneObject* target, float left, float bottom, float right, float top); // each side to the same one
  void ClearAnchors();                                                                    // freezes the rectangle
  void UpdateAnchors();

  virtual Rect Bounds() const = 0; // in the object's own space; x and y are the lower left corner

protected:
  virtual void SetBounds(Rect bounds) = 0; // moves and sizes the object so that it covers this part of its space
  void OnEnabled() override;
  void OnLateFrame() override;
  void ReadFields(const TemplateFields& fields) override;

private:
  bool Anchored() const;

  Anchor m_anchors[4];
  float m_alpha = 1;
  int64_t m_anchoredFrame = -1;
};

} // namespace orvane
