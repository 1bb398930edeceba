// The layout of a window that nobody has drawn yet: its name and every widget of its list, in rows that fit the screen.
// What is hidden takes no room, so pages and panels work. The window that opened last lies in front, at a depth from
// 100 on; a drawn layout that has to stay above takes more than 1000.
#pragma once
#include <string>

namespace orvane {

class SceneObject;
class WidgetSet;

SceneObject* BuildPlainLayout(SceneObject& mainUI, const std::string& rootName, const std::string& tag,
                              const WidgetSet* widgets);

} // namespace orvane
