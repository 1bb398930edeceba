// Every kind of command: its fields, what it asks for, how it is undone.
#include "engine/world/scene_anim_cmd.h"

#include "platform/animation/motion_player.h"
#include "platform/drawing/camera.h"
#include "platform/object_template.h"
#include "platform/scene_object.h"

namespace orvane {

SceneAnimCmdLogic* SceneAnimCmdLogic::m_singleton = nullptr;

// Until m_singleton is set, commands talk to a plain SceneAnimCmdLogic made on the first call, so
// no caller has to test for null.
SceneAnimCmdLogic& SceneAnimCmdLogic::Get() {
  static SceneAnimCmdLogic nothing;
  return m_singleton ? *m_singleton : nothing;
}

// Asks again on each call instead of keeping the reference, so a command's Skip reaches the logic
// that is set then, even if Run spoke to another.
static SceneAnimCmdLogic& Game() { return SceneAnimCmdLogic::Get(); }

// An override has to call its base's version too, or these common fields are not read for that
// command.
void SceneAnimCmd::ReadFields(const TemplateFields& fields) {
  fields.Get("name", m_name);
  fields.Get("interval", m_intervalTime);
  fields.Get("index", m_index);
  fields.Get("link", m_isLink);
  fields.Get("showPlate", m_showplate);
}

namespace {

// Flies the main camera along the command's own motions.
class SceneAnimCmd_MoveCamera : public SceneAnimCmd {
public:
  SceneAnimCmd_MoveCamera() : SceneAnimCmd(SAC_MoveCamera) {}
  void Run() override {
    Camera* camera = Camera::Main();
    MotionPlayer* own = Object().GetComponent<MotionPlayer>();
    MotionPlayer::Clip* flight = own ? own->FindClip({}) : nullptr;
    // Leaves before the game gives up the camera, so a command without a flight does not leave it
    // unsteered.
    if (!camera || !flight) return;
    Game().SteerCamera(false);
    MotionPlayer* player = camera->Object().GetComponent<MotionPlayer>();
    // The player made here stays on the camera after the flight, and the next flight finds and
    // uses it again.
    if (!player) player = camera->Object().AddComponent<MotionPlayer>();
    player->Add(flight->name, flight->track.motion);
    // Skip of an earlier flight disables this same player, so it has to be enabled again before it
    // plays.
    player->SetEnabled(true);
    player->Play(flight->name);
    m_cameraAnimation = player;
  }
  void Skip() override {
    // Empty when Run left early. Steering then was never taken away, so there is nothing to give
    // back.
    if (!m_cameraAnimation) return;
    m_cameraAnimation->SetEnabled(false);
    Game().SteerCamera(true);
  }

private:
  Ref<MotionPlayer> m_cameraAnimation;
};

// What is about one creature, under the number by which the scene knows it.
class CreatureCmd : public SceneAnimCmd {
protected:
  using SceneAnimCmd::SceneAnimCmd;
  void ReadFields(const TemplateFields& fields) override {
    SceneAnimCmd::ReadFields(fields);
    int32_t id = 0;
    // The field is read as a signed number and then converted, so -1 would become 4294967295.
    // Without the field the number stays 0.
    if (fields.Get("creature", id)) m_strCretureID = static_cast<uint32_t>(id);
  }
  uint32_t m_strCretureID = 0;
};

// Two numbers are at work here: m_strCretureID is the one by which the other commands and Skip
// reach the creature, while m_strBaseID goes to the name plate and into the creation.
class SceneAnimCmd_CreateCreature : public CreatureCmd {
public:
  SceneAnimCmd_CreateCreature() : CreatureCmd(SAC_CreateCreature) {}
  void Run() override {
    const uint32_t baseId = static_cast<uint32_t>(m_strBaseID);
    // The plate is asked for by the base number and before the creature is created.
    if (m_showplate) Game().ShowNamePlate(baseId);
    Game().CreateCreature(m_strCretureID, baseId, m_type, m_vDisplayPos, Quaternion::FromEuler(m_turn),
                          static_cast<uint32_t>(m_uSpeed), m_bHide);
  }
  void Skip() override { Game().DestoryCreature(m_strCretureID); }

protected:
  void ReadFields(const TemplateFields& fields) override {
    CreatureCmd::ReadFields(fields);
    fields.Get("base", m_strBaseID);
    fields.Get("type", m_type);
    fields.Get("position", m_vDisplayPos);
    fields.Get("rotation", m_turn);
    fields.Get("speed", m_uSpeed);
    fields.Get("hide", m_bHide);
  }

private:
  // Base and speed are kept signed and become unsigned only in Run, where a negative value would
  // wrap to a very large one.
  int32_t m_strBaseID = 0, m_type = 0, m_uSpeed = 600;
  Vector3 m_vDisplayPos, m_turn;
  bool m_bHide = false;
};

// The player gets a creature number like the others, so the commands for moving, animating and
// destroying work on it too. Its position is a Vector2, not the Vector3 of
// SceneAnimCmd_CreateCreature.
class SceneAnimCmd_CreatePlayer : public CreatureCmd {
public:
  SceneAnimCmd_CreatePlayer() : CreatureCmd(SAC_CreateCPlayer) {}
  void Run() override {
    Game().CreatePlayerSelf(m_strCretureID, m_vDisplayPos, Quaternion::FromEuler(m_turn), m_bHide);
  }
  void Skip() override { Game().DestoryCreature(m_strCretureID); }

protected:
  void ReadFields(const TemplateFields& fields) override {
    CreatureCmd::ReadFields(fields);
    fields.Get("position", m_vDisplayPos);
    fields.Get("rotation", m_turn);
    fields.Get("hide", m_bHide);
  }

private:
  Vector2 m_vDisplayPos;
  Vector3 m_turn;
  bool m_bHide = false;
};

// Makes the same call as Skip of the creating commands. When both happen, the logic is asked twice
// to destroy the same number. There is no Skip here that would bring the creature back.
class SceneAnimCmd_DestoryCreature : public CreatureCmd {
public:
  SceneAnimCmd_DestoryCreature() : CreatureCmd(SAC_DestoryCreature) {}
  void Run() override { Game().DestoryCreature(m_strCretureID); }
};

class SceneAnimCmd_PlayAnimation : public CreatureCmd {
public:
  SceneAnimCmd_PlayAnimation() : CreatureCmd(SAC_PlayAnimation) {}
  void Run() override { Game().PlayAnimation(m_strCretureID, m_strAnimationName, m_nPlayCnt, m_nEffectID); }
  // Only the creature is passed on, not the animation, so the logic cannot tell which of two such
  // commands on one creature is being undone.
  void Skip() override { Game().StopAnimation(m_strCretureID); }

protected:
  void ReadFields(const TemplateFields& fields) override {
    CreatureCmd::ReadFields(fields);
    fields.Get("animation", m_strAnimationName);
    fields.Get("count", m_nPlayCnt);
    fields.Get("effect", m_nEffectID);
  }

private:
  std::string m_strAnimationName;
  int32_t m_nPlayCnt = 1, m_nEffectID = -1;
};

class SceneAnimCmd_CreateBindEffect : public CreatureCmd {
public:
  SceneAnimCmd_CreateBindEffect() : CreatureCmd(SAC_CreateBindEffect) {}
  void Run() override { Game().CreateBindEffect(m_strCretureID, m_nEffectID); }
  // The effect is ended by its number alone; the creature it was bound to is not passed.
  void Skip() override { Game().DestoryEffect(m_nEffectID); }

protected:
  void ReadFields(const TemplateFields& fields) override {
    CreatureCmd::ReadFields(fields);
    fields.Get("effect", m_nEffectID);
  }

private:
  int32_t m_nEffectID = 0;
};

// Has no Run of its own, but its name and its SAC_DestorySceneEffect kind stay known, so a
// template that holds this command can still be built.
class SceneAnimCmd_DestoryEffect : public SceneAnimCmd { // an effect goes with the command that made it
public:
  SceneAnimCmd_DestoryEffect() : SceneAnimCmd(SAC_DestorySceneEffect) {}
};

// Belongs to a place and not to a creature, so it derives from SceneAnimCmd directly. Skip makes
// the same DestoryEffect call as for bound effects, so both kinds are told apart by nothing but
// their numbers.
class SceneAnimCmd_CreateSceneEffect : public SceneAnimCmd {
public:
  SceneAnimCmd_CreateSceneEffect() : SceneAnimCmd(SAC_CreateSceneEffect) {}
  void Run() override { Game().CreateSceneEffect(m_nEffectID, m_vDisplayPos); }
  void Skip() override { Game().DestoryEffect(m_nEffectID); }

protected:
  void ReadFields(const TemplateFields& fields) override {
    SceneAnimCmd::ReadFields(fields);
    fields.Get("effect", m_nEffectID);
    fields.Get("position", m_vDisplayPos);
  }

private:
  int32_t m_nEffectID = 0;
  Vector3 m_vDisplayPos;
};

// Hands over the destination and is done; this class has no Skip that would halt the creature or
// set it back.
class SceneAnimCmd_CreatureMove : public CreatureCmd {
public:
  SceneAnimCmd_CreatureMove() : CreatureCmd(SAC_CreatureMove) {}
  void Run() override { Game().MoveTo(m_strCretureID, m_vDestPos); }

protected:
  void ReadFields(const TemplateFields& fields) override {
    CreatureCmd::ReadFields(fields);
    fields.Get("position", m_vDestPos);
  }

private:
  Vector2 m_vDestPos;
};

class SceneAnimCmd_CreatureTalk : public SceneAnimCmd {
public:
  SceneAnimCmd_CreatureTalk() : SceneAnimCmd(SAC_CreatureTalk) {}
  void Run() override { Game().StartTalk(m_strTalkID); }
  // EndTalk takes no number, so it cannot say which talk it means when another has begun since.
  void Skip() override { Game().EndTalk(); }

protected:
  void ReadFields(const TemplateFields& fields) override {
    SceneAnimCmd::ReadFields(fields);
    fields.Get("talk", m_strTalkID);
  }

private:
  int32_t m_strTalkID = 0;
};

class SceneAnimCmd_SceneFadeInout : public SceneAnimCmd {
public:
  SceneAnimCmd_SceneFadeInout() : SceneAnimCmd(SAC_SceneFadeInout) {}
  void Run() override { Game().SceneFadeInout(m_fSpeed); }

protected:
  void ReadFields(const TemplateFields& fields) override {
    SceneAnimCmd::ReadFields(fields);
    fields.Get("speed", m_fSpeed);
  }

private:
  // Passed on as it is; a speed of 0 or below is not caught here.
  float m_fSpeed = 3;
};

// Nothing here keeps hold of the sound once it has started, and there is no Skip to end it.
class SceneAnimCmd_CreateSound : public SceneAnimCmd {
public:
  SceneAnimCmd_CreateSound() : SceneAnimCmd(SAC_CreateSound) {}
  void Run() override { Game().CreateSound(m_strSound); }

protected:
  void ReadFields(const TemplateFields& fields) override {
    SceneAnimCmd::ReadFields(fields);
    fields.Get("sound", m_strSound);
  }

private:
  std::string m_strSound;
};

} // namespace

// The command classes are hidden in the unnamed namespace, so no other file can register them: a
// new one needs its line here. The names are plain strings apart from the class names, so renaming
// a class does not change them, and templates that use a name depend on its exact spelling,
// "Destory" included.
void RegisterSceneAnimCmds() {
  RegisterComponent<SceneAnimCmd_MoveCamera>("SceneAnimCmd_MoveCamera");
  RegisterComponent<SceneAnimCmd_CreateCreature>("SceneAnimCmd_CreateCreature");
  RegisterComponent<SceneAnimCmd_CreatePlayer>("SceneAnimCmd_CreatePlayer");
  RegisterComponent<SceneAnimCmd_DestoryCreature>("SceneAnimCmd_DestoryCreature");
  RegisterComponent<SceneAnimCmd_PlayAnimation>("SceneAnimCmd_PlayAnimation");
  RegisterComponent<SceneAnimCmd_CreateBindEffect>("SceneAnimCmd_CreateBindEffect");
  RegisterComponent<SceneAnimCmd_DestoryEffect>("SceneAnimCmd_DestoryEffect");
  RegisterComponent<SceneAnimCmd_CreateSceneEffect>("SceneAnimCmd_CreateSceneEffect");
  RegisterComponent<SceneAnimCmd_CreatureMove>("SceneAnimCmd_CreatureMove");
  RegisterComponent<SceneAnimCmd_CreatureTalk>("SceneAnimCmd_CreatureTalk");
  RegisterComponent<SceneAnimCmd_SceneFadeInout>("SceneAnimCmd_SceneFadeInout");
  RegisterComponent<SceneAnimCmd_CreateSound>("SceneAnimCmd_CreateSound");
}

} // namespace orvane
