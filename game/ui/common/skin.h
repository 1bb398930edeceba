// The other look of the client, for the alternate edition: other atlases, fonts, colours, backgrounds and clips. Some
// menus may be missing there, or the music.
#pragma once
#include "engine/resources/res_info.h"
#include "platform/component.h"
#include "platform/math.h"
#include "platform/scene_object.h"

#include <string>
#include <utility>
#include <vector>

namespace orvane {

class Resource;
class ScrollView;

// Stands in the main layout. Layout fields: those below, with lists as "a|b" and pairs as "old=new|old=new". A menu is
// the name of an object, hidden in the alternate look when it ends in "-": "btn_shop-|btn_mail".
class Skin : public Component {
public:
  static inline bool bIgnoreSkin = false; // the look never changes
  static inline bool bAlwaysFake = false; // it is the alternate one from the start

  bool MainSkin = false; // changes what the whole client shares; the others only what lies below them
  Ref<ScrollView> m_scrollView;
  std::vector<Ref<SceneObject>> FakeUI; // shown in the alternate look only
  std::string MainBg;                   // picture of the alternate background
  Ref<SceneObject> MainBgGo, FakeMainBgGo, musicGo;
  Color UIColorTintOrig, UIColorTint;
  bool CloseMusic = true; // in the alternate look
  using Pairs = std::vector<std::pair<std::string, std::string>>;
  Pairs Atlas, fonts, UIAnimations;
  std::string Paints;                // the resource with the other atlases and pictures, fetched when they are wanted
  std::vector<std::string> Surfaces; // sprites that others lie on, so that they become dark there
  Pairs ModelPairs;                  // objects with models in the main menu, and what stands there instead, if anything
  struct Menu {
    Ref<SceneObject> go;
    bool Open = true;     // shown in the alternate look
    bool OpenOrig = true; // and in the normal one
  };
  std::vector<Menu> HideMenus, MainMenus;
  bool CanRotateMap = false; // the ground of maps for battles is turned
  float RotateDegree = 60;

  static Skin* Main(); // null before the main layout stands
  // As the server says, unless the alternate look has it otherwise.
  static void ShowMenu(SceneObject* go, bool bVisible);

  bool ChangedSkin() const { return m_changed; }
  void ChangeSkin(bool bChange);
  void SyncObjectVisible(SceneObject* go, bool bVisible); // the server showed or hid a menu
  void SyncAfterChangeLand(const std::string& scene);     // a map for battles has been entered

protected:
  void OnCreated() override;
  void OnDestroyed() override;
  void ReadFields(const TemplateFields& fields) override;

private:
  void FindMenus();
  void Init(); // the client is loaded, and the edition known
  bool FetchPaints();
  void TakePaints(Resource& paints);
  void DropPaints();
  void Show(bool b);
  void OpenFakeUI(bool b);
  void ChangeAtlas(bool b);
  void ChangePictures(bool b);
  void ChangeMainBg(bool b);
  void ChangeUIColor(bool b);
  void ChangeMenu(bool b);
  void ChangeUIAnimations(bool b);
  void ChangeMainMenu(bool b);
  void ChangeFont(bool b);

  std::vector<std::string> m_hideMenus, m_mainMenus; // as the layout has them
  bool m_changed = false, m_shown = false; // what is wanted, and what is seen: its pictures come a little later
  Unshared<Ref<SceneObject>> m_paints;
  Unshared<ResInfo::Ptr> m_held;
};

// The same for loading screens, which come before the edition is known: fixed by the layout. Layout fields: those
// below.
class LoadingSkin : public Component {
public:
  bool UseSkin = false;
  std::string Logo, LoadingBG, LoadingPreBG;
  Ref<SceneObject> LogoGo, LoadingBGGO, LoadingPreBGGO;
  Color UIColorTint;

protected:
  void OnStarted() override;
  void ReadFields(const TemplateFields& fields) override;
};

} // namespace orvane
