// Small behaviours that scenes put on their effects.
#pragma once
#include "platform/component.h"
#include "platform/math.h"

namespace orvane {

// Shows its object only a while after it first became active. Template field: delayTime.
class Delay : public Component {
public:
  float delayTime = 1; // seconds
  void DelayFunc();    // shows it

protected:
  void ReadFields(const TemplateFields& fields) override;
  void OnEnabled() override;

private:
  struct Past {
    bool begun = false;
  };
  Unshared<Past> m_past;
};

// Keeps its object turned to the camera. Template field: isLookAtCamera.
class MyBillBoard : public Component {
public:
  bool isLookAtCamera = false; // also up and down

protected:
  void ReadFields(const TemplateFields& fields) override;
  void OnCreated() override { SetSteps(LateStep); }
  void OnLateFrame() override;
};

// Moves the main texture of its object's materials: picture by picture over a sheet, or as one that scrolls. Template
// fields: those without m_.
class UVAnimCtrl : public Component {
public:
  bool loop = true, isOffset = false; // isOffset: scrolls
  float scrollSpeed = 5;              // pictures a second
  float countX = 4, countY = 4;       // pictures on the sheet
  float ox = 0, oy = 0;               // how far it scrolls in a frame

  void SetIsEnable(bool enable);
  void UpdateFrame();
  Vector2 Offset() const { return m_offset; }

  static constexpr char kPlace[] = "_MainTex_ST"; // colour of a material: scale, then offset

protected:
  void ReadFields(const TemplateFields& fields) override;
  void OnCreated() override;
  void OnFrame() override { UpdateFrame(); }

private:
  bool StepSheet();
  bool StepScroll();
  void Apply() const;

  Vector2 m_offset;
  float m_frame = 0;              // seconds in the present row
  float m_stepx = 0, m_stepy = 0; // picture and row
};

} // namespace orvane
