// Changing the look of the client.
#include "game/ui/common/skin.h"

#include "engine/core/debug_custom.h"
#include "engine/core/text.h"
#include "engine/resources/content_resources.h"
#include "engine/resources/res_infos_resource.h"
#include "engine/resources/resource_manager_factory.h"
#include "engine/world/sound_manager.h"
#include "game/core/game_data.h"
#include "game/core/game_launch.h"
#include "game/core/logic_common.h"
#include "game/slots/edition.h"
#include "game/ui/logic.h"
#include "game/ui/window_ids/account.h"
#include "game/ui/window_ids/battle.h"
#include "game/ui/window_ids/everywhere.h"
#include "platform/drawing/renderer.h"
#include "platform/object_template.h"
#include "platform/single_instance.h"
#include "platform/ui/widgets.h"
#include "platform/ui/window_look.h"

#include <algorithm>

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
  fields.Get("Paints", Paints);
  Surfaces = Entries(fields, "Surfaces");
  ModelPairs = PairList(fields, "ModelPairs");
  m_hideMenus = Entries(fields, "HideMenus");
  m_mainMenus = Entries(fields, "MainMenus");
  fields.Get("CanRotateMap", CanRotateMap);
  fields.Get("RotateDegree", RotateDegree);
}

// They stand in windows, which arrive after this layout.
void Skin::FindMenus() {
  SceneObject* mainUI = GameData::GetInstance().GetGameMainUI();
  for (const auto& [names, menus] : {std::pair(&m_hideMenus, &HideMenus), std::pair(&m_mainMenus, &MainMenus)})
    for (const std::string& entry : *names) {
      const bool open = !entry.ends_with('-');
      SceneObject* go = mainUI ? mainUI->FindBelow(entry.substr(0, entry.size() - !open)) : nullptr;
      if (go) menus->push_back({go, open});
    }
}

// --- When it changes ---

namespace {
struct MainSkinRef : Ref<Skin> {
  using Ref::operator=;
};
} // namespace

Skin* Skin::Main() { return SingleInstance<MainSkinRef>().Get(); }

void Skin::OnCreated() {
  if (MainSkin) SingleInstance<MainSkinRef>() = this;
  GameLaunch::Instance().m_CallbackSkins.push_back([self = Ref(this)] {
    if (self) self->Init();
  });
}

void Skin::Init() {
  FindMenus();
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
  LogicCommon::Instance().Info(alternate ? "===New" : "===Old");
  if (!alternate || !FetchPaints()) Show(alternate);
}

// False when there is nothing to wait for.
bool Skin::FetchPaints() {
  const ResInfo::Ptr info = Paints.empty() || m_paints ? nullptr : ResInfosResource::GetResInfo(Paints);
  return info && ResourceManagerFactory::LoadResource(info, [self = Ref(this)](Resource* paints) {
           if (self && self->m_changed && !self->m_paints) return self->TakePaints(*paints);
           ResourceManagerFactory::UnLoadResource(paints);
         });
}

void Skin::TakePaints(Resource& paints) {
  m_paints = Ref(paints.Instantiate());
  m_held = paints.GetResInfo();
  paints.UnloadAssetBundle();
  if (m_paints) m_paints->SetParent(&Object(), false);
  Show(true);
}

void Skin::DropPaints() {
  if (m_paints) m_paints->Destroy();
  m_paints = Ref<SceneObject>();
  if (m_held) ResourceManagerFactory::UnLoadResource(m_held);
  m_held.reset();
}

void Skin::OnDestroyed() { DropPaints(); }

void Skin::Show(bool alternate) {
  if (alternate == m_shown) return;
  m_shown = alternate;
  if (MainSkin) OpenFakeUI(alternate);
  if (MainSkin) ChangeAtlas(alternate);
  ChangeMainBg(alternate);
  ChangeUIColor(alternate);
  ChangeMenu(alternate);
  ChangeUIAnimations(alternate);
  ChangeMainMenu(alternate);
  ChangeFont(alternate);
  if (!alternate) return DropPaints();
  if (musicGo) musicGo->SetActive(false);
  if (!CloseMusic) return; // it is as loud as the player wants it
  SoundManager::GetInstance().SetCloseBgMusic(true);
  SoundManager::GetInstance().SetCloseSoundEffect(true);
}

void Skin::SyncObjectVisible(SceneObject* go, bool bVisible) {
  for (auto* menus : {&MainMenus, &HideMenus})
    for (Menu& menu : *menus) {
      if (menu.go != go) continue;
      menu.OpenOrig = bVisible;
      if (m_shown) go->SetActive(menu.Open);
    }
}

void Skin::ShowMenu(SceneObject* go, bool bVisible) {
  if (!go) return;
  go->SetActive(bVisible);
  if (Skin* skin = Main()) skin->SyncObjectVisible(go, bVisible);
}

void Skin::SyncAfterChangeLand(const std::string& scene) {
  SceneObject* ground = m_shown && CanRotateMap ? SceneObject::Find("terrain") : nullptr;
  if (!ground) return;
  Vector3 least = ground->Position(), most = least;
  for (const auto* part : ground->GetComponentsBelow<MeshRenderer>()) {
    const Vector3 at = part->Object().Position();
    least = {std::min(least.x, at.x), std::min(least.y, at.y), std::min(least.z, at.z)};
    most = {std::max(most.x, at.x), std::max(most.y, at.y), std::max(most.z, at.z)};
  }
  if (SceneObject* turned = ground->Parent()) {
    const Vector3 middle = (least + most) * 0.5f;
    const Quaternion turn = Quaternion::FromYaw(RotateDegree);
    turned->SetPosition(middle + turn * (turned->Position() - middle));
    turned->SetRotation(turn * turned->Rotation());
  }
  SceneObject* things = SceneObject::Find("mdl_" + scene);
  if (SceneObject* battle = things ? things->Child("zhandou") : nullptr) battle->SetActive(false);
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

// A sprite need not know: it is drawn from what stands in for its atlas, also one that gets it later.
void Skin::ChangeAtlas(bool b) {
  for (const auto& [oldName, newName] : Atlas) {
    AtlasKind* from = AtlasKind::Find(oldName);
    AtlasKind* to = AtlasKind::Find(newName);
    if (from) from->SetStandIn(b ? to : nullptr);
    if (!b || !from || !to) continue;
    for (const AtlasSprite& sprite : from->Sprites())
      if (AtlasSprite* namesake = to->Sprite(sprite.name)) {
        namesake->border = sprite.border;
        namesake->padding = sprite.padding;
      }
  }
  ChangePictures(b);
}

// A picture "gold_page" takes the place of "page".
void Skin::ChangePictures(bool b) {
  WindowLook& look = WindowLook::GetInstance();
  look = {};
  const auto* holder = b && m_paints ? m_paints->GetComponent<Texture2DHolder>() : nullptr;
  if (!holder) return;
  look.m_dark = true;
  look.m_surfaces = {Surfaces.begin(), Surfaces.end()};
  static constexpr std::string_view kPrefix = "gold_";
  for (const std::string& picture : holder->texs)
    if (const std::string name = picture.substr(picture.rfind('/') + 1); name.starts_with(kPrefix))
      look.m_pictures.emplace(name.substr(kPrefix.size()), picture);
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
    for (const auto& [oldName, newName] : ModelPairs) {
      if (!menu.go || !menu.Open) continue;
      if (SceneObject* model = menu.go->FindBelow(oldName)) model->SetActive(!b);
      if (SceneObject* model = menu.go->FindBelow(newName)) model->SetActive(b);
    }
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
