// What the start takes out of packages and keeps for the whole run, by name. The first of a name counts.
#pragma once
#include "engine/resources/resource.h"

#include <map>

namespace orvane {

class AnimatorControllerHelper; // one animator description, of the entity layer
struct XMLElement;

class AnimatorControllerHelperManager {
public:
  static AnimatorControllerHelperManager& GetInstance();

  // Reads the root element of a description; null when it cannot.
  using ParseAnimControl = std::function<std::shared_ptr<AnimatorControllerHelper>(const XMLElement& root)>;
  static ParseAnimControl m_parse;

  void OnAnimatorCtrlCfgResLoaded(Resource* resource);
  std::shared_ptr<AnimatorControllerHelper> GetAnimatorCtrlCfgByName(std::string_view name) const;

private:
  void Add(const Asset& text);
  std::map<std::string, std::shared_ptr<AnimatorControllerHelper>, std::less<>> m_DicAnimCtroHelper;
  bool m_bLoaded = false;
};

class StateMachinesResouceManager {
public:
  static StateMachinesResouceManager& GetInstance();
  void OnStateMachinesResLoaded(Resource* resource);
  AssetPtr GetStateMachineByName(std::string_view name) const;

private:
  std::map<std::string, AssetPtr, std::less<>> m_DicStateMachines;
  bool m_bLoaded = false;
};

// Entities ask it for clips; whoever has some adds them.
class AnimationClipManager {
public:
  static AnimationClipManager& GetInstance();
  AssetPtr GetAnimationClip(std::string_view name) const;

  std::map<std::string, AssetPtr, std::less<>> m_DicAnimation;
};

} // namespace orvane
