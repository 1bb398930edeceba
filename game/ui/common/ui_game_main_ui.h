// Assembles the screen: the main layout says which windows stand in which of its regions; those that are layouts of
// their own are loaded. Windows that it does not name get a plain layout later.
#pragma once
#include "engine/resources/resource.h"
#include "platform/component.h"

#include <string>
#include <vector>

namespace orvane {

// Stands on the root of the main layout. Layout fields, for each region of s_regions: m_MainUI (the object that its
// windows hang under) and m_MainUI_children "Login|MessageBox=box": a window that is a resource, "ui_login", and one
// that is a copy of the object "box" of this layout. "*" stands for all windows with a layout of their own that no
// region names.
class UIGameMainUI : public Component {
public:
  struct CustomUIObject {
    Ref<SceneObject> ObjPrefab; // none: it is loaded
    std::string ObjName;
  };
  struct CustomUIMain {
    Ref<SceneObject> m_ParentObj;
    std::vector<CustomUIObject> m_ChildUI;
  };
  static constexpr const char* s_regions[] = {"m_ModuleUI",   "m_RightBottomUI", "m_LeftBottomUI", "m_LeftTopUI",
                                              "m_RightTopUI", "m_BottomUI",      "m_TopUI",        "m_AllTipsUI",
                                              "m_MainUI",     "m_CenterUI"};

protected:
  void OnCreated() override;
  void OnStarted() override;
  void OnFrame() override;
  void ReadFields(const TemplateFields& fields) override;

private:
  void FillIn(std::vector<CustomUIObject>& children) const;
  void Place(const CustomUIMain& region, const CustomUIObject& child);
  void Request(const std::string& name);
  void OnSubUILoaded(Resource* res);

  struct Waiting {
    std::string name; // of the resource
    Ref<Resource> resource;
  };
  std::vector<CustomUIMain> m_regions;
  std::vector<Waiting> waittingLoadUIs;
  std::vector<Ref<SceneObject>> waittingLoadUIs_GameObject; // hidden until all have arrived
};

} // namespace orvane
