// The other look of the client, for the alternate edition: other atlases, fonts, colours, backgrounds and clips, some
// menus less, no music.
#pragma once
#include "platform/component.h"
#include "platform/math.h"
#include "platform/scene_object.h"

#include <string>
#include <utility>
#include <vector>

namespace orvane {

class ScrollView;
class Sprite;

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
  std::vector<std::string> ModelNames; // models in the main menu that it hides
  struct Menu {
    Ref<SceneObject> go;
    bool Open = true;     // shown in the alternate look
    bool OpenOrig = true; // and in the normal one
  };
  std::vector<Menu> HideMenus, MainMenus;

  bool ChangedSkin() const { return m_changed; }
  void ChangeSkin(bool bChange);
  void UpdateSpriteAtlas(Sprite* sprite) const;           // one that was set at run time
  void SyncObjectVisible(SceneObject* go, bool bVisible); // the server showed or hid a menu

protected:
  void OnCreated() override;
  void ReadFields(const TemplateFields& fields) override;

private:
  void Init(); // the client is loaded, and the edition known
  void OpenFakeUI(bool b);
  void ChangeAtlas(bool b);
  void ChangeMainBg(bool b);
  void ChangeUIColor(bool b);
  void ChangeMenu(bool b);
  void ChangeUIAnimations(bool b);
  void ChangeMainMenu(bool b);
  void ChangeFont(bool b);

  bool m_changed = false;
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
