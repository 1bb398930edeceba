// The toggles or buttons that lead to a window's pages: one of them is on, and their captions have the colours of both
// states. A child "Sprite_Sel" marks the one that is on.
//
//   PageTabs<EShowType> m_tabs;                                          // in the window
//
//   m_tabs.Add(m_ui.RadioButton_All, eType_All);                          // in InitData
//   m_tabs.Add(m_ui.RadioButton_Equip, eType_Equip);
//   m_tabs.OnChoose([this](EShowType type) { ShowPack(type); });          // clicked, and not the one that is shown
//
//   m_tabs.Show(CurShowType);                                            // whenever the window is redrawn
#pragma once
#include "game/ui/widget_set.h"

#include <functional>
#include <vector>

namespace orvane {

void ShowTab(SceneObject* toggle, bool on);

template <class Page> class PageTabs {
public:
  PageTabs() = default;
  PageTabs(const PageTabs&) = delete;

  void Add(SceneObject* toggle, Page page) {
    if (!toggle) return;
    m_tabs.push_back({toggle, page});
    OnWidgetClick(toggle, [this, page] {
      const bool another = page != m_shown;
      Show(page); // also the one that is on, since the click has switched it off
      if (another && m_choose) m_choose(page);
    });
  }
  void OnChoose(std::function<void(Page page)> choose) { m_choose = std::move(choose); }
  void Show(Page page) {
    m_shown = page;
    for (const Tab& tab : m_tabs) ShowTab(tab.toggle.Get(), tab.page == page);
  }
  Page Shown() const { return m_shown; }

private:
  struct Tab {
    Ref<SceneObject> toggle;
    Page page;
  };
  std::vector<Tab> m_tabs;
  std::function<void(Page page)> m_choose;
  Page m_shown{};
};

} // namespace orvane
