/*
 * Shows what floats above a creature: its name and title, its master's name, its bar and what it
 * says. The owner obtains the widget through OwnedHUD, fills the parts by the Create and Set
 * methods, and gives it back with Remove. Reuse hides the parts, so that a widget can serve
 * another creature. Once a frame OnLateFrame carries the whole from the creature's place in the
 * world to the matching place on the screen and sets how clearly it is seen. The last colour of
 * the name is remembered for later changes, and the bar takes values only after GetStateObject has
 * set it up.
 */
#include "game/world/hud/biology_hud.h"

#include "engine/config/globle_config.h"
#include "game/core/game_data.h"
#include "game/core/game_main.h"
#include "game/world/camera/game_main_camera.h"
#include "game/world/hud/biology_hud_logic.h"
#include "mapgen/look/map_light.h"
#include "platform/drawing/camera.h"
#include "platform/ui/clip_panel.h"
#include "platform/ui/ui_camera.h"

#include <algorithm>

namespace orvane {

// --- The whole ---

void BiologyHUD::Reuse() {
  // What the next creature does not set must not show the texts and pictures of the one before.
  for (const auto* part : {&m_ui.m_nameGO, &m_ui.m_masterName, &m_ui.m_text_repute}) part->SetActive(false);
  for (const auto* part : {&m_ui.m_pic_name, &m_ui.m_pic_repute, &m_ui.m_pic_battlefield, &m_ui.m_pic_Fight})
    part->SetActive(false);
  m_ui.m_transPanel.SetActive(false);
  if (m_ui.m_chat) m_ui.m_chat->Reuse();
  SetNameVisible(false);
}

// It fades where mist or darkness swallows the creature itself.
void BiologyHUD::OnLateFrame() {
  constexpr float kClearUpTo = 32, kGoneFrom = 42;
  const Camera* eye = Camera::Main();
  const SceneObject* screen = GameData::GetInstance().m_GameMainUICamera.Get();
  const UiCamera* camera = screen ? screen->GetComponent<UiCamera>() : nullptr;
  // The place passes through two cameras, that of the world and that of the widgets; without
  // either the HUD stays where it was.
  if (!eye || !camera) return;
  const Vector3 pixels = eye->WorldToScreen(m_place);
  // The z of the screen point is the depth before the eye: up to 32 it is fully clear, at 37 half,
  // and from 42 on gone.
  const float clear = std::clamp((kGoneFrom - pixels.z) / (kGoneFrom - kClearUpTo), 0.f, 1.f);
  // Behind the eye the depth is not positive, and the clamp above would make that fully clear, so
  // it is hidden outright.
  if (auto* sheet = Object().GetComponent<ClipPanel>())
    sheet->SetAlpha(pixels.z > 0 ? clear * MapLight::GetInstance().HowSeen(m_place) : 0);
  // The two cameras count y from opposite edges: 200 on a screen 1080 high becomes 880.
  Object().SetPosition(camera->ScreenToWorld({pixels.x, Camera::Screen().y - pixels.y}));
  UpdateShowPos();
}

// In the world it hangs the higher the nearer the player has come.
static float HeightOfName() {
  const eGameState state = GameMain::GetInstance().GetGameState();
  if (state != eGameState::eGame && state != eGameState::eProbe) return 20;
  const GameMainCamera* camera = GameMainCamera::getSingleton();
  if (!camera) return 100;
  // A size of 10 gives 105 and a size of 12 gives 95, so a wider view lowers the name.
  return camera->Orthographic() ? 105 - 5 * (camera->OrthographicSize() - 10) : 105;
}

void BiologyHUD::UpdateShowPos() const {
  if (SceneObject* bar = m_ui.m_transPanel.Get())
    bar->SetLocalPosition({0, bar->LocalPosition().y, bar->LocalPosition().z});
  if (SceneObject* name = m_ui.m_nameParent.Get()) name->SetLocalPosition({0, HeightOfName(), name->LocalPosition().z});
}

// --- Name and title ---

void BiologyHUD::ShowName(std::string_view name, std::string_view color) const {
  constexpr int kBorder = 46, kRim = 6; // of the ground, whose ends fade
  // The closing mark ends the colour that the prefix opened.
  m_ui.m_nameGO->SetText(std::string(color).append(name).append("[-]"));
  // The size can be taken only after the text is set. A text of 100 by 20 gets a ground of 192 by
  // 32.
  const Vector2 size = m_ui.m_nameGO->PrintedSize();
  m_ui.m_pic_name.SetActive(!name.empty());
  m_ui.m_pic_name->SetSize(static_cast<int>(size.x) + 2 * kBorder, static_cast<int>(size.y) + 2 * kRim);
}

void BiologyHUD::CreateCreatureName(std::string_view name, std::string_view color, Vector3 pos) {
  m_creatureName = name;
  m_ui.m_nameGO.SetActive(true);
  m_ui.m_nameGO->Object().SetLocalPosition(pos);
  m_ui.m_pic_name->Object().SetLocalPosition(pos);
  // SetNameScale may have changed the size for an earlier name. It is set back before the text,
  // because the ground is fitted to the printed size.
  m_ui.m_nameGO->SetFontSize(m_ui.m_nameGO->DefaultFontSize());
  ChangeCreatureName(name, color); // also an empty one, or that of the creature before would stay
}

// It keeps the colour given last, so the form with a colour has to come before it.
void BiologyHUD::ChangeCreatureName(std::string_view name) { ShowName(name, m_nameColor); }

void BiologyHUD::ChangeCreatureName(std::string_view name, std::string_view color) {
  m_nameColor = color;
  ShowName(name, color);
}

// Despite its name, scale is used as the font size itself, not as a factor.
void BiologyHUD::SetNameScale(float scale) { m_ui.m_nameGO->SetFontSize(scale); }

void BiologyHUD::CreateMasterName(std::string_view name, std::string_view color, Vector3 pos) const {
  m_ui.m_masterName.SetActive(true);
  // An empty name clears the label, which would otherwise show a bare pair of brackets.
  if (name.empty()) return m_ui.m_masterName->SetText({});
  m_ui.m_masterName->Object().SetLocalPosition(pos);
  m_ui.m_masterName->SetText(std::string(color).append("(").append(name).append(")[-]"));
}

void BiologyHUD::CreateTitle(std::string_view strTitle, bool bInBattle) {
  m_ui.m_text_repute->SetText(strTitle);
  m_ui.m_pic_repute->SetSpriteName(strTitle);
  // The title serves both as text and as the name of a picture. If the atlas has a picture of that
  // name it is shown, else the text, and never both.
  const bool isPicture = m_ui.m_pic_repute->AtlasEntry() != nullptr;
  m_ui.m_text_repute.SetActive(!isPicture);
  m_ui.m_pic_repute.SetActive(isPicture);
  m_ui.m_pic_battlefield.SetActive(bInBattle);
  m_ui.m_pic_Fight.SetActive(false);
  UpdateTitlePos();
}

// A text lies close above the name, pictures have more room.
void BiologyHUD::UpdateTitlePos() const {
  constexpr float kText = 5, kPicture = 20;
  const Vector3 name = m_ui.m_nameGO->Object().LocalPosition();
  // With the name at 100 and a font size of 20, a text lies at 125 and a picture at 140.
  const auto above = [&](float gap) { return Vector3{name.x, name.y + m_ui.m_text_repute->FontSize() + gap, name.z}; };
  m_ui.m_text_repute->Object().SetLocalPosition(above(kText));
  m_ui.m_pic_repute->Object().SetLocalPosition(above(kPicture));
  m_ui.m_pic_battlefield->Object().SetLocalPosition(above(kPicture));
}

// The fight icon takes the place of the name, its ground and the battlefield picture; switching it
// off shows all three.
void BiologyHUD::SetShowFightIcon(bool isVis) const {
  IsShowName(true);
  m_ui.m_nameGO.SetActive(!isVis);
  m_ui.m_pic_name.SetActive(!isVis);
  m_ui.m_pic_battlefield.SetActive(!isVis);
  m_ui.m_pic_Fight.SetActive(isVis);
}

// --- The bar ---

void BiologyHUD::GetStateObject(std::string_view strName, Vector3 pos) {
  // Until this is set, UpdateStatePos and UpdateHPInfo do nothing.
  m_hasState = true;
  m_ui.m_state->SetName(strName);
  m_ui.m_state->SetLocalPosition(pos);
}

void BiologyHUD::UpdateStatePos(Vector3 pos) const {
  if (m_hasState) m_ui.m_state->SetLocalPosition(pos);
}

// The player's setting has the last word: with it off, the bar stays hidden whatever the caller
// asks.
void BiologyHUD::ShowState(bool show) const { m_ui.m_transPanel.SetActive(show && GlobleConfig::ShowHPProgress); }

void BiologyHUD::UpdateHPInfo(float hp) const {
  if (m_hasState) m_ui.m_SliderHp->SetValue(hp);
}

static void ShowBar(const Bound<Sprite>& sprite, std::string_view name) {
  sprite->SetSpriteName(name);
  const AtlasSprite* picture = sprite->AtlasEntry();
  if (!picture) return;
  sprite->SetSize(picture->width, picture->height);
  // Half the width to the left puts a picture anchored at its left edge in the middle: one 80 wide
  // begins at -40. A name that the atlas lacks leaves size and place as they were.
  sprite->Object().SetLocalPosition({-static_cast<float>(picture->width) / 2, 0, 0});
}

// For the bar itself the main player goes before the monster, and whoever is neither gets the
// pet's. The background knows only monsters and others, so pets share the player's.
void BiologyHUD::SetMainPlayerStatePicBg(bool bIsMainPlayer, bool bIsMonster) const {
  ShowBar(m_ui.m_Sprite_StatePicBg, bIsMainPlayer ? "player_blood" : bIsMonster ? "monster_blood" : "pet_blood");
  ShowBar(m_ui.m_Sprite_StateBg, bIsMonster ? "monster_blood_bg" : "player_blood_bg");
}

// --- What it says ---

void BiologyHUD::SetCreatureChat(std::string_view text) const {
  if (m_ui.m_chat && !text.empty()) m_ui.m_chat->CreatureSceneChat(text);
}

// --- Its owner ---

bool OwnedHUD::Create() {
  // A widget that is already there is kept, so calling this again does no harm. False means that
  // none could be had.
  if (!Get()) static_cast<WidgetRef&>(*this) = BiologyHUDLogic::CreateBiologyHUD();
  return Get() != nullptr;
}

// The widget is handed back before the reference is cleared, since afterwards Get() would no
// longer name it.
void OwnedHUD::Remove() {
  BiologyHUDLogic::Remove(Get());
  static_cast<WidgetRef&>(*this) = nullptr;
}

} // namespace orvane
