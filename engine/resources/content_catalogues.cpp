// Fills the catalogues from their packages.
#include "engine/resources/content_catalogues.h"

#include "engine/core/debug_custom.h"
#include "engine/core/xml.h"
#include "engine/resources/content_resources.h"
#include "platform/single_instance.h"

namespace orvane {

// Collects what loaded packages hold into maps by asset name and answers lookups from them. Each
// load callback walks the held assets, stores them and then sets its loaded flag, so that a lookup
// that misses can log either a package that has not come yet or a name that is unknown. Clips have
// no callback here: their map is public and is only read in this file.
static const char* const kNotLoaded = ".object not loaded yet,Please Check necessary table ";

// A null resource and one that is no HolderResource both give an empty list, since dynamic_cast
// yields null for either.
static std::vector<AssetPtr> HeldBy(Resource* resource) {
  const auto* package = dynamic_cast<HolderResource*>(resource);
  return package ? package->GetHeld() : std::vector<AssetPtr>();
}

// The maps compare with std::less<>, so a string_view is looked up without building a string.
template <class Map> static typename Map::mapped_type Find(const Map& map, std::string_view name) {
  const auto found = map.find(name);
  return found == map.end() ? nullptr : found->second;
}

// --- Animator descriptions ---

AnimatorControllerHelperManager::ParseAnimControl AnimatorControllerHelperManager::m_parse;

AnimatorControllerHelperManager& AnimatorControllerHelperManager::GetInstance() {
  return SingleInstance<AnimatorControllerHelperManager>();
}

void AnimatorControllerHelperManager::Add(const Asset& text) {
  if (text.data.empty()) return DebugCustom::LogError(text.name + "failed to parse animator control cfg");
  const auto root = XML::Read(text.data);
  // m_parse has to be set before the package arrives. Without it, or with a text that cannot be
  // read, nothing is stored and a later lookup logs the name as not found.
  auto description = root && m_parse ? m_parse(*root) : nullptr;
  if (description) m_DicAnimCtroHelper.emplace(text.name, std::move(description));
}

void AnimatorControllerHelperManager::OnAnimatorCtrlCfgResLoaded(Resource* resource) {
  for (const AssetPtr& text : HeldBy(resource)) {
    if (text)
      Add(*text);
    else
      DebugCustom::LogError("animator control cfg==NULL");
  }
  // The parsed descriptions do not need the package any more, so it can go once the loop is done.
  // State machines are kept as the assets themselves, and their package is not destroyed here.
  if (resource) resource->DestroyResource();
  m_bLoaded = true;
}

std::shared_ptr<AnimatorControllerHelper>
AnimatorControllerHelperManager::GetAnimatorCtrlCfgByName(std::string_view name) const {
  auto description = Find(m_DicAnimCtroHelper, name);
  if (!m_bLoaded)
    DebugCustom::LogError(std::string("ctr_AnimatorCfg_package") + kNotLoaded);
  else if (!description)
    DebugCustom::Log(std::string(name) + "animator control cfg not found int manager");
  return description;
}

// --- State machines ---

StateMachinesResouceManager& StateMachinesResouceManager::GetInstance() {
  return SingleInstance<StateMachinesResouceManager>();
}

void StateMachinesResouceManager::OnStateMachinesResLoaded(Resource* resource) {
  for (const AssetPtr& data : HeldBy(resource))
    if (data) m_DicStateMachines.emplace(data->name, data);
  m_bLoaded = true;
}

AssetPtr StateMachinesResouceManager::GetStateMachineByName(std::string_view name) const {
  AssetPtr machine = Find(m_DicStateMachines, name);
  if (!m_bLoaded)
    DebugCustom::LogError(std::string("StateMachines") + kNotLoaded);
  else if (!machine)
    DebugCustom::Log(std::string(name) + "stateMachine not found in manager");
  return machine;
}

// --- Animation clips ---

AnimationClipManager& AnimationClipManager::GetInstance() { return SingleInstance<AnimationClipManager>(); }

AssetPtr AnimationClipManager::GetAnimationClip(std::string_view name) const { return Find(m_DicAnimation, name); }

} // namespace orvane
