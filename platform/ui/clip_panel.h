// A sheet that widgets are drawn on: one alpha, one place in the order, and, if it clips, a window on what lies below
// it.
#pragma once
#include "platform/ui/ui_rect.h"

namespace orvane {

// Layout fields: depth, clips, center, viewSize, offset, order ("automatic", "startat", "explicit"), queue.
class ClipPanel : public UiRect {
public:
  // Panels are drawn in the order of their queues, then of their depths. An automatic one takes the next queue from
  // 3000 on, in the order of depth.
  enum DrawOrder { Automatic, StartAt, Explicit };

  // One that was given no depth lies directly in front of the panel that it stands on.
  int Depth() const { return m_depth; }
  bool HasDepth() const { return m_hasDepth; }
  void SetDepth(int depth) { m_depth = depth, m_hasDepth = true; }
  DrawOrder GetDrawOrder() const { return m_order; }
  void SetDrawOrder(DrawOrder order, int startQueue);
  int StartQueue() const { return m_startQueue; }

  bool Clips() const { return m_clips; }
  void SetClips(bool clips) { m_clips = clips; }
  Vector2 ViewSize() const { return m_viewSize; }
  void SetViewSize(Vector2 size) { m_viewSize = size; }
  Vector2 ClipOffset() const { return m_clipOffset; } // added to the view's middle; scrolling moves it
  void SetClipOffset(Vector2 offset) { m_clipOffset = offset; }
  Rect Bounds() const override; // what can be seen, in the panel's own space

protected:
  void SetBounds(Rect bounds) override;
  void ReadFields(const TemplateFields& fields) override;

private:
  Vector2 m_center, m_viewSize{300, 300}, m_clipOffset;
  int32_t m_depth = 0, m_startQueue = 3000;
  DrawOrder m_order = Automatic;
  bool m_clips = false, m_hasDepth = false;
};

} // namespace orvane
