// Placing and loading the layouts of the windows.
#include "game/ui/common/ui_game_main_ui.h"

#include "engine/core/debug_custom.h"
#include "engine/core/text.h"
#include "engine/resources/res_infos_resource.h"
#include "engine/resources/resource_manager_factory.h"
#include "game/core/game_launch.h"
#include "game/ui/common/small_behaviours.h"
#include "game/ui/game_logic_manager.h"
#include "game/ui/window_table.h"
#include "platform/object_template.h"

#include <algorithm>

namespace orvane {

// Builds the screen from the regions of the main layout and starts the game's logic once its
// windows stand. ReadFields has to run before OnCreated, which fills in "*", copies the windows
// that are objects of this layout and requests the others as resources. Loaded windows are hung
// into their regions by OnSubUILoaded but stay hidden. OnFrame watches waittingLoadUIs, and when
// it is empty shows them together and reports that the interface is complete. Table and resource
// are matched through this lower-case name, so "Login" becomes "ui_login".
static std::string ResourceName(const std::string& window) { return "ui_" + ToLower(window); }

void UIGameMainUI::ReadFields(const TemplateFields& fields) {
  for (const char* name : s_regions) {
    CustomUIMain region;
    std::string children;
    fields.Get(name, region.m_ParentObj);
    fields.Get(std::string(name) + "_children", children);
    // "Login|MessageBox=box" gives Login without a prefab and MessageBox with the object "box". If
    // no such object lies below, the prefab stays null and the window is loaded as a resource
    // instead. Empty names, as after a trailing "|", are dropped.
    for (std::string_view child : Split(children, '|')) {
      const size_t equals = child.find('=');
      const std::string_view original = equals == child.npos ? std::string_view() : Trim(child.substr(equals + 1));
      const std::string_view window = Trim(child.substr(0, equals));
      SceneObject* prefab = original.empty() ? nullptr : Object().FindBelow(original);
      if (!window.empty()) region.m_ChildUI.push_back({prefab, std::string(window)});
    }
    m_regions.push_back(std::move(region));
  }
}

void UIGameMainUI::OnStarted() { Object().GetOrAddComponent<UIFitScreen>(); }

void UIGameMainUI::FillIn(std::vector<CustomUIObject>& children) const {
  const auto all = std::ranges::find(children, "*", &CustomUIObject::ObjName);
  if (all == children.end()) return;
  children.erase(all);
  const auto isNamed = [this](std::string_view window) {
    return std::ranges::any_of(m_regions, [&](const CustomUIMain& region) {
      return std::ranges::find(region.m_ChildUI, window, &CustomUIObject::ObjName) != region.m_ChildUI.end();
    });
  };
  // Regions filled earlier count as naming their windows, so if several have "*", the first one
  // gets them all.
  for (const WindowEntry& entry : kWindowTable) {
    const std::string window = entry.rootName;
    if (!isNamed(window) && ResInfosResource::GetResInfo(ResourceName(window), true)) children.push_back({{}, window});
  }
}

void UIGameMainUI::OnCreated() {
  for (CustomUIMain& region : m_regions) FillIn(region.m_ChildUI);
  for (const CustomUIMain& region : m_regions)
    for (const CustomUIObject& child : region.m_ChildUI)
      if (region.m_ParentObj) Place(region, child);
  // If nothing had to be loaded, the first frame finds the list empty and finishes there.
  SetSteps(FrameStep);
}

void UIGameMainUI::Place(const CustomUIMain& region, const CustomUIObject& child) {
  if (!child.ObjPrefab) return Request(ResourceName(child.ObjName));
  SceneObject* window = SceneObject::Instantiate(*child.ObjPrefab, region.m_ParentObj.Get());
  window->SetName(child.ObjName);
  window->SetActive(true);
}

void UIGameMainUI::Request(const std::string& name) {
  const auto known = [&](const Waiting& waiting) { return waiting.name == name; };
  // A resource is requested once, even when several children name it. One that is not in the
  // tables is never put on the list, so it cannot hold up the start.
  if (std::any_of(waittingLoadUIs.begin(), waittingLoadUIs.end(), known)) return;
  const auto info = ResInfosResource::GetResInfo(name);
  if (!info) return;
  waittingLoadUIs.push_back({name, ResourceManagerFactory::LoadResource(info, [self = Ref(this)](Resource* res) {
                               if (self) self->OnSubUILoaded(res);
                             })});
}

void UIGameMainUI::OnSubUILoaded(Resource* res) {
  const std::string& name = res->GetResInfo()->strName;
  const auto arrived = [&](const Waiting& waiting) { return waiting.name == name; };
  // Answers nobody waits for any more are dropped, such as one for a resource that OnFrame has
  // given up as lost.
  if (!std::erase_if(waittingLoadUIs, arrived)) return;
  SceneObject* window = res->Instantiate();
  res->UnloadAssetBundle();
  if (!window) return DebugCustom::LogError("没找到节点" + name);
  window->SetActive(false);
  for (const CustomUIMain& region : m_regions)
    for (const CustomUIObject& child : region.m_ChildUI) {
      // The first region that fits takes the window; children with a prefab are passed over, since
      // Place has already made them.
      if (!region.m_ParentObj || child.ObjPrefab || ResourceName(child.ObjName) != name) continue;
      window->SetParent(region.m_ParentObj.Get(), false);
      window->SetName(child.ObjName);
      return waittingLoadUIs_GameObject.push_back(window);
    }
}

// Goes on once everything has arrived, or will never do so.
void UIGameMainUI::OnFrame() {
  std::erase_if(waittingLoadUIs, [](const Waiting& waiting) {
    const Resource* resource = waiting.resource.Get();
    // Lost means that the resource is gone, or neither queued nor loaded. A loaded one stays on
    // the list until OnSubUILoaded has taken it, so the start does not overtake its window.
    const bool lost = !resource || (!resource->m_bQueued && !resource->IsLoaded());
    if (lost) DebugCustom::LogError("the layout of a window did not load: " + waiting.name);
    return lost;
  });
  if (!waittingLoadUIs.empty()) return;
  // Stops the frame steps, so that the logic is set up only once.
  SetSteps(NoStep);
  // The windows become active before the logics get their data, and the launch hears of it last. A
  // window destroyed in the meantime is skipped.
  for (const Ref<SceneObject>& window : waittingLoadUIs_GameObject)
    if (window) window->SetActive(true);
  GameLogicManager::GetInstance().InitAllLogicsData();
  GameLaunch::Instance().OnUIInstantiateComplete();
}

} // namespace orvane
