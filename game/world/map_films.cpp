#include "game/world/map_films.h"

#include "engine/formats/scene_info.h"
#include "engine/world/game_scene_animation_mgr.h"
#include "game/core/game_main.h"
#include "game/slots/world_slots.h"
#include "game/ui/ui_update.h"
#include "game/world/main_role_player.h"
#include "game/world/map_state.h"
#include "net/messages/combat_requests.h"
#include "net/send_request.h"
#include "platform/settings.h"
#include "platform/ui/ui_root.h"

namespace orvane {

static GameSceneAnimationMgr& Films() { return GameSceneAnimationMgr::Instance(); }

// This device keeps for each character what he has seen.
static std::string SeenMark(const CMainRolePlayer& hero, const std::string& film) {
  return "Film_" + std::to_string(hero.GetDBid()) + "_" + film;
}

// Behind a page that is still open he would miss it, so it waits until he comes again.
static bool IsWorldCovered() { return UiRoot::GetInstance().ObjectAt(UiRoot::GetInstance().ScreenSize() * 0.5f); }

static void PlayFilmOfMap() {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  const SceneData* scene = hero ? MapState::GetScene(hero->GetMapID()) : nullptr;
  if (scene && !IsWorldCovered() && !Settings::GetInstance().HasKey(SeenMark(*hero, scene->strOpeningAni)))
    Films().Play(scene->strOpeningAni);
  UIUpdate::Instance().NowUpdateGuide(); // it has waited for the curtain
}

static void OnFilmEnded(const std::string& film) {
  SendValues<Msg_C_S_PlayAnimationEnd>(int32_t{Msg_C_S_PlayAnimationEnd::EFlag_Normal}, film);
  if (const CMainRolePlayer* hero = CMainRolePlayer::Get()) Settings::GetInstance().SetInt(SeenMark(*hero, film), 1);
  UIUpdate::Instance().NowUpdateGuide(); // and for the film
}

void InstallMapFilms() {
  WorldSlots::Get().mapShown = PlayFilmOfMap;
  Films().m_slots.heroMapLoaded = [] {
    const GameMain& game = GameMain::GetInstance();
    return CMainRolePlayer::Get() && game.GetGameState() != eGameState::eLoading && !game.IsLoginingMap();
  };
  Films().m_slots.sendEnd = OnFilmEnded;
}

bool TapFilm() {
  if (!Films().HasClip()) return false;
  if (Films().GetState())
    Films().SkipAll();
  else
    Films().DialogClick(true);
  return true;
}

} // namespace orvane
