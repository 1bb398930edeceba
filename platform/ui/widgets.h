// The whole widget kit, for files that use many of its kinds.
#pragma once
#include "platform/ui/animation.h"
#include "platform/ui/atlas.h"
#include "platform/ui/box_collider.h"
#include "platform/ui/button.h"
#include "platform/ui/clip_panel.h"
#include "platform/ui/drag_item.h"
#include "platform/ui/effect_host.h"
#include "platform/ui/figure_view.h"
#include "platform/ui/grid.h"
#include "platform/ui/label.h"
#include "platform/ui/progress_bar.h"
#include "platform/ui/screen_widgets.h"
#include "platform/ui/scroll_view.h"
#include "platform/ui/small_widgets.h"
#include "platform/ui/sprite.h"
#include "platform/ui/text_input.h"
#include "platform/ui/tween.h"
#include "platform/ui/ui_camera.h"
#include "platform/ui/ui_root.h"
#include "platform/ui/widget_events.h"
#include "platform/ui/widget_ref.h"
#include "platform/ui/widget_tree.h"

namespace orvane {

// Makes every kind known to layouts, each under its class name. Call it once at the start.
void RegisterWidgets();

} // namespace orvane
