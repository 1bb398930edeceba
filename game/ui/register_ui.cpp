// The components that layouts can name, but for the plain widgets.
#include "game/ui/register_ui.h"

#include "engine/resources/content_resources.h"
#include "engine/world/particle_effect.h"
#include "game/ui/common/button_columns.h"
#include "game/ui/common/center_effect.h"
#include "game/ui/common/chat.h"
#include "game/ui/common/icon_atlas.h"
#include "game/ui/common/model_view.h"
#include "game/ui/common/skin.h"
#include "game/ui/common/small_behaviours.h"
#include "game/ui/common/ui_effect_ctrl.h"
#include "game/ui/common/ui_game_main_ui.h"
#include "mapgen/map_settings.h"
#include "platform/object_template.h"
#include "platform/world_components.h"

namespace orvane {

// Has to run before a layout that names one of these components is built. The world and map
// components come in through functions of their own, so a component belonging to those groups is
// added there and not in this list.
void RegisterUiComponents() {
  RegisterWorldComponents();
  RegisterMapComponents();
  // The string is the name that layouts use, while the template argument picks the class. Both
  // agree on each line here, but the compiler does not compare them: after renaming a class, the
  // string must stay as the layouts have it. A new component that layouts shall name needs its own
  // line, since defining the class does not enter it here.
  RegisterComponent<ButtonColumn>("ButtonColumn");
  RegisterComponent<CenterEffectData>("CenterEffectData");
  RegisterComponent<ET_CreateGrid>("ET_CreateGrid");
  RegisterComponent<IconAtlasUI>("IconAtlasUI");
  RegisterComponent<LoadingSkin>("LoadingSkin");
  RegisterComponent<ModelView>("ModelView");
  RegisterComponent<ParticleEffect>("ParticleEffect");
  RegisterComponent<Skin>("Skin");
  RegisterComponent<StepsAside>("StepsAside");
  RegisterComponent<FadesAside>("FadesAside");
  RegisterComponent<UIAlphaCtrl>("UIAlphaCtrl");
  RegisterComponent<UIAutoDestroy>("UIAutoDestroy");
  RegisterComponent<UIAutoDestroyByTime>("UIAutoDestroyByTime");
  RegisterComponent<UIBaseChat>("UIBaseChat");
  RegisterComponent<UIBaseInput>("UIBaseInput");
  RegisterComponent<UIEffectCtrl>("UIEffectCtrl");
  RegisterComponent<UIFitScreen>("UIFitScreen");
  RegisterComponent<UIGameMainUI>("UIGameMainUI");
  RegisterComponent<UIMusic>("UIMusic");
  RegisterComponent<UISceneCreatureChatCtrl>("UISceneCreatureChatCtrl");
  RegisterComponent<UISliderEffect>("UISliderEffect");
  RegisterComponent<UISpriteMask>("UISpriteMask");
  RegisterComponent<UITypewriterEffect>("UITypewriterEffect");
  RegisterComponent<UIWidgeAnchorsShow>("UIWidgeAnchorsShow");
  RegisterComponent<Texture2DHolder>("Texture2DHolder");
}

} // namespace orvane
