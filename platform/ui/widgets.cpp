// The names by which layouts know the widget kit.
#include "platform/ui/widgets.h"

#include "platform/object_template.h"

namespace orvane {

// Ties each component type of the kit to the string that layouts use for it. The strings are
// separate from the class names, although they match: renaming a class must leave its string
// alone, or layouts written with the old name no longer fit. A new component that layouts should
// be able to name needs its own call here, with a string that no other line uses.
void RegisterWidgets() {
  RegisterComponent<Animation>("Animation");
  RegisterComponent<Atlas>("Atlas");
  RegisterComponent<BoxCollider>("BoxCollider");
  RegisterComponent<Button>("Button");
  RegisterComponent<CameraViewport>("CameraViewport");
  RegisterComponent<ClipPanel>("ClipPanel");
  RegisterComponent<ColorBox>("ColorBox");
  RegisterComponent<DragItem>("DragItem");
  RegisterComponent<DragScroll>("DragScroll");
  RegisterComponent<EffectHost>("EffectHost");
  RegisterComponent<FigureView>("FigureView");
  RegisterComponent<FloatingText>("FloatingText");
  RegisterComponent<Grid>("Grid");
  RegisterComponent<Ground>("Ground");
  RegisterComponent<Label>("Label");
  RegisterComponent<PlayAnimation>("PlayAnimation");
  RegisterComponent<PopupList>("PopupList");
  RegisterComponent<ProgressBar>("ProgressBar");
  RegisterComponent<ScreenEdge>("ScreenEdge");
  RegisterComponent<ScrollBar>("ScrollBar");
  RegisterComponent<ScrollView>("ScrollView");
  RegisterComponent<Slider>("Slider");
  RegisterComponent<SpringMover>("SpringMover");
  RegisterComponent<Sprite>("Sprite");
  RegisterComponent<SpriteAnimation>("SpriteAnimation");
  RegisterComponent<Table>("Table");
  RegisterComponent<TextInput>("TextInput");
  RegisterComponent<TextList>("TextList");
  RegisterComponent<TextureWidget>("TextureWidget");
  RegisterComponent<Toggle>("Toggle");
  RegisterComponent<Tooltip>("Tooltip");
  RegisterComponent<TweenAlpha>("TweenAlpha");
  RegisterComponent<TweenPosition>("TweenPosition");
  RegisterComponent<TweenScale>("TweenScale");
  RegisterComponent<UiCamera>("UiCamera");
  // The base class is registered too: a plain one has size, depth and pivot and can fit a
  // collider, but its Draw adds nothing.
  RegisterComponent<Widget>("Widget");
}

} // namespace orvane
