// Small things that layouts put on their widgets. Layout fields have the names of the members.
#pragma once
#include "game/slots/interface_sounds.h"
#include "platform/component.h"
#include "platform/math.h"
#include "platform/ui/handlers.h"
#include "platform/ui/label.h"
#include "platform/ui/progress_bar.h"

#include <functional>
#include <string>

namespace orvane {

// Lets the sprite on its object pulse.
class UIAlphaCtrl : public Component {
public:
  bool m_autoPlay = true;
  float m_speed = 1; // a second
  float m_minAlpha = 0.5f, m_maxAlpha = 0.7f;

protected:
  void OnCreated() override { SetSteps(FrameStep); }
  void OnFrame() override;
  void ReadFields(const TemplateFields& fields) override;

private:
  float m_curAlpha = 1;
  bool isBate = true; // it fades
};

// Keeps a layout whole on every screen, also when its size changes.
class UIFitScreen : public Component {
protected:
  void OnCreated() override { SetSteps(LateStep); }
  void OnLateFrame() override;

private:
  float m_scale = 0;
};

// Plays a piece of music over and over while it can be seen. Layout field: music, the name of the resource.
class UIMusic : public Component {
protected:
  void OnEnabled() override;
  void OnDisabled() override;
  void ReadFields(const TemplateFields& fields) override;

private:
  std::string m_music;
  uint32_t m_playing = kNoSound;
};

class UIAutoDestroy : public Component {
public:
  Ref<SceneObject> m_object; // its own when there is none
  void DestroyEffect();

protected:
  void ReadFields(const TemplateFields& fields) override;
};

class UIAutoDestroyByTime : public Component {
public:
  float m_autoDestroyTime = 4;

protected:
  void OnCreated() override { SetSteps(FrameStep); }
  void OnFrame() override;
  void ReadFields(const TemplateFields& fields) override;

private:
  float m_curTime = 0;
};

// A bar that runs down together with the seconds on it. Its owner says how much time is left.
class UISliderEffect : public Component {
public:
  Ref<ProgressBar> m_Slider;
  Ref<Label> m_progressLabel;

  void SetCoolTime(float fCoolTime);
  void UpdateCoolTime(float fCurCoolTime);
  float ShowCoolTime() const { return fShowCoolTime; }
  void SetSliderCoolTimeFinishedCallBack(std::function<void(SceneObject* bar)> callBack);

protected:
  void OnCreated() override { SetSteps(FrameStep); }
  void OnFrame() override;
  void ReadFields(const TemplateFields& fields) override;

private:
  void SetCoolTimeActive(bool bActive); // true: the time is over

  Handlers m_finished;
  float fShowCoolTime = 0, m_nCoolNowTime = 0; // the whole time, and what is left of it
};

// Writes the label's text character by character.
class UITypewriterEffect : public Component {
public:
  int32_t charsPerSecond = 10; // -1: all at once
  void RegisterTypewriterEnd(std::function<void()> end) { m_endEvent.Set(std::move(end)); }

protected:
  void OnCreated() override;
  void OnFrame() override;
  void ReadFields(const TemplateFields& fields) override;

private:
  Handlers m_endEvent;
  std::string mText;  // the whole
  size_t mOffset = 0; // in bytes
  double mNextChar = 0;
};

// Keeps the mask on a sprite in step with the sprite's atlas.
class UISpriteMask : public Component {
public:
  int32_t m_nAtlasPadding = 1;

protected:
  void OnCreated() override { SetSteps(FrameStep); }
  void OnFrame() override;
  void ReadFields(const TemplateFields& fields) override;

private:
  bool m_bInitMaterial = false;
  Vector3 m_last; // width rate, height rate, y offset
};

// Lets a widget follow its anchors for a short time, then freezes it.
class UIWidgeAnchorsShow : public Component {
public:
  void SetWidge(Widget* pWidge, bool bIsUpdate);
  void SetIsUpdate(bool bIsUpdate) { m_bIsUpdate = bIsUpdate; }

protected:
  void OnCreated() override { SetSteps(FrameStep); }
  void OnFrame() override;
  void ReadFields(const TemplateFields& fields) override;

private:
  Ref<Widget> m_pWidge;
  bool m_bIsUpdate = true;
  float m_fShowTime = 0.1f, m_fCurTime = 0;
};

// Fills a grid with copies of an object.
class ET_CreateGrid : public Component {
public:
  Ref<SceneObject> m_copy;
  int32_t m_columns = 5, m_rows = 5;
  Vector3 m_itemSize{14, 14, 1};
  Vector2 m_itemGap{2, 2};
  float m_itemZPos = 0;
  void CreateObject();

protected:
  void ReadFields(const TemplateFields& fields) override;
};

} // namespace orvane
