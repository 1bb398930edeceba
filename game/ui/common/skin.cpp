// Changing the look of the client.
#include "game/ui/common/skin.h"

#include "engine/core/debug_custom.h"
#include "engine/core/text.h"
#include "engine/world/sound_manager.h"
#include "game/core/game_data.h"
#include "game/core/game_launch.h"
#include "game/core/logic_common.h"
#include "game/slots/edition.h"
#include "game/ui/logic.h"
#include "game/ui/window_ids/account.h"
#include "game/ui/window_ids/battle.h"
#include "game/ui/window_ids/everywhere.h"
#include "platform/object_template.h"
#include "platform/ui/widgets.h"

namespace orvane {

using AtlasKind = orvane::Atlas;

// --- The layout's fields ---

static std::vector<std::string> Entries(const TemplateFields& fields, const char* name) {
  std::string text;
  std::vector<std::string> list;
  if (fields.Get(name, text))
    for (std::string_view entry : Split(text, '|')) list.emplace_back(Trim(entry));
  return list;
}

static Skin::Pairs PairList(const TemplateFields& fields, const char* name) {
  Skin::Pairs pairs;
  for (const std::string& entry : Entries(fields, name))
    if (const size_t equals = entry.find('='); equals != entry.npos)
      pairs.emplace_back(entry.substr(0, equals), entry.substr(equals + 1));
  return pairs;
}

static std::vector<Skin::Menu> MenuList(const TemplateFields& fields, const char* name, SceneObject& skin) {
  std::vector<Skin::Menu> menus;
  for (std::string entry : Entries(fields, name)) {
    const bool open = !entry.ends_with('-');
    if (!open) entry.pop_back();
    if (SceneObject* go = skin.FindBelow(entry)) menus.push_back({go, open});
  }
  return menus;
}

void Skin::ReadFields(const TemplateFields& fields) {
  fields.Get("MainSkin", MainSkin);
  fields.Get("ScrollView", m_scrollView);
  fields.Get("MainBg", MainBg);
  fields.Get("MainBgGo", MainBgGo);
  fields.Get("FakeMainBgGo", FakeMainBgGo);
  fields.Get("musicGo", musicGo);
  fields.Get("UIColorTintOrig", UIColorTintOrig);
  fields.Get("UIColorTint", UIColorTint);
  fields.Get("CloseMusic", CloseMusic);
  for (const std::string& name : Entries(fields, "FakeUI"))
    if (SceneObject* object = Object().FindBelow(name)) FakeUI.push_back(object);
  Atlas = PairList(fields, "Atlas");
  fonts = PairList(fields, "fonts");
  UIAnimations = PairList(fields, "UIAnimations");
  ModelNames = Entries(fields, "ModelNames");
  HideMenus = MenuList(fields, "HideMenus", Object());
  MainMenus = MenuList(fields, "MainMenus", Object());
}

// --- When it changes ---

void Skin::OnCreated() {
  GameLaunch::Instance().m_CallbackSkins.push_back([self = Ref(this)] {
    if (self) self->Init();
  });
}

void Skin::Init() {
  if (MainSkin) {
    LogicCommon::Instance().m_CallbackPalor = [self = Ref(this)](bool alternate) {
      if (self) self->ChangeSkin(alternate);
    };
    OpenFakeUI(false);
  }
  if (bAlwaysFake || Edition::m_bPalor) ChangeSkin(true);
}

void Skin::ChangeSkin(bool bChange) {
  const bool alternate = bAlwaysFake || bChange;
  if (bIgnoreSkin || alternate == m_changed) return;
  m_changed = alternate;
  if (MainSkin) OpenFakeUI(alternate);
  LogicCommon::Instance().Info(alternate ? "===New" : "===Old");
  if (MainSkin) ChangeAtlas(alternate);
  ChangeMainBg(alternate);
  ChangeUIColor(alternate);
  ChangeMenu(alternate);
  ChangeUIAnimations(alternate);
  ChangeMainMenu(alternate);
  ChangeFont(alternate);
  if (!alternate) return;
  if (musicGo) musicGo->SetActive(false);
  SoundManager::GetInstance().SetCloseBgMusic(CloseMusic);
  SoundManager::GetInstance().SetCloseSoundEffect(CloseMusic);
}

void Skin::SyncObjectVisible(SceneObject* go, bool bVisible) {
  for (auto* menus : {&MainMenus, &HideMenus})
    for (Menu& menu : *menus) {
      if (menu.go != go) continue;
      menu.OpenOrig = bVisible;
      if (m_changed) go->SetActive(menu.Open);
    }
}

// --- What changes; b is true for the alternate look ---

// Whatever of this kind stands in the whole main layout.
template <class T> static std::vector<T*> AllOf() {
  const SceneObject* mainUI = GameData::GetInstance().GetGameMainUI();
  return mainUI ? mainUI->GetComponentsBelow<T>(true) : std::vector<T*>();
}

void Skin::OpenFakeUI(bool b) {
  for (const Ref<SceneObject>& object : FakeUI)
    if (object) object->SetActive(b);
  for (eAllUIs window : {eUI_Create, eUI_Login, eUI_MainBattle})
    if (Logic* logic = FindLogic(window)) logic->OnSkinChanged(b);
}

void Skin::UpdateSpriteAtlas(Sprite* sprite) const {
  if (!sprite || !sprite->GetAtlas()) return;
  for (const auto& [oldName, newName] : Atlas) {
    AtlasKind* from = AtlasKind::Find(m_changed ? oldName : newName);
    AtlasKind* to = AtlasKind::Find(m_changed ? newName : oldName);
    if (from && to && sprite->GetAtlas() == from && to->Has(sprite->SpriteName())) return sprite->SetAtlas(to);
  }
}

void Skin::ChangeAtlas(bool b) {
  for (const auto& [oldName, newName] : Atlas) {
    AtlasKind* from = AtlasKind::Find(oldName);
    AtlasKind* to = AtlasKind::Find(newName);
    if (!b || !from || !to) continue;
    for (const AtlasSprite& sprite : from->Sprites())
      if (AtlasSprite* namesake = to->Sprite(sprite.name)) {
        namesake->border = sprite.border;
        namesake->padding = sprite.padding;
      }
  }
  for (Sprite* sprite : AllOf<Sprite>()) UpdateSpriteAtlas(sprite);
}

void Skin::ChangeMainBg(bool b) {
  if (MainBgGo) MainBgGo->SetActive(!b);
  if (!FakeMainBgGo) return;
  FakeMainBgGo->SetActive(b);
  if (auto* picture = FakeMainBgGo->GetComponent<TextureWidget>(); picture && b) picture->SetTexture(MainBg);
}

static void Tint(const SceneObject& object, Color color) {
  for (auto* sprite : object.GetComponentsBelow<Sprite>(true)) sprite->SetColor(color);
  for (auto* picture : object.GetComponentsBelow<TextureWidget>(true)) picture->SetColor(color);
}

void Skin::ChangeUIColor(bool b) { Tint(Object(), b ? UIColorTint : UIColorTintOrig); }

static void ChangeMenus(std::vector<Skin::Menu>& menus, bool b) {
  for (Skin::Menu& menu : menus) {
    if (!menu.go || menu.Open) continue;
    if (b) menu.OpenOrig = menu.go->ActiveSelf();
    menu.go->SetActive(!b && menu.OpenOrig);
  }
}

void Skin::ChangeMenu(bool b) {
  if (m_scrollView) m_scrollView->SetEnabled(!b);
  ChangeMenus(HideMenus, b);
}

void Skin::ChangeUIAnimations(bool b) {
  for (auto* animation : Object().GetComponentsBelow<Animation>(true))
    for (const auto& [oldName, newName] : UIAnimations) {
      if (!animation->Clip() || animation->Clip()->name != (b ? oldName : newName)) continue;
      AnimationClipRef clip = animation->FindClip(b ? newName : oldName);
      if (!clip) continue;
      animation->SetClip(clip);
      if (b) animation->Play();
      break;
    }
}

void Skin::ChangeMainMenu(bool b) {
  ChangeMenus(MainMenus, b);
  for (const Menu& menu : MainMenus)
    for (const std::string& name : ModelNames)
      if (SceneObject* model = menu.go && menu.Open ? menu.go->FindBelow(name) : nullptr) model->SetActive(!b);
}

void Skin::ChangeFont(bool b) {
  for (Label* label : AllOf<Label>())
    for (const auto& [oldName, newName] : fonts) {
      if (label->Font() != (b ? oldName : newName)) continue;
      label->SetFont(b ? newName : oldName);
      break;
    }
}

// --- Loading screens ---

void LoadingSkin::ReadFields(const TemplateFields& fields) {
  fields.Get("UseSkin", UseSkin);
  fields.Get("Logo", Logo);
  fields.Get("LoadingBG", LoadingBG);
  fields.Get("LoadingPreBG", LoadingPreBG);
  fields.Get("LogoGo", LogoGo);
  fields.Get("LoadingBGGO", LoadingBGGO);
  fields.Get("LoadingPreBGGO", LoadingPreBGGO);
  fields.Get("UIColorTint", UIColorTint);
}

void LoadingSkin::OnStarted() {
  if (!UseSkin) return;
  for (const auto& [object, picture] :
       {std::pair(LogoGo, Logo), std::pair(LoadingBGGO, LoadingBG), std::pair(LoadingPreBGGO, LoadingPreBG)})
    if (auto* widget = object ? object->GetComponent<TextureWidget>() : nullptr) widget->SetTexture(picture);
  Tint(Object(), UIColorTint);
}

} // namespace orvane
