// The small kinds.
#include "platform/ui/small_widgets.h"

#include "platform/clock.h"
#include "platform/font.h"
#include "platform/object_template.h"
#include "platform/single_instance.h"
#include "platform/ui/box_collider.h"
#include "platform/ui/clip_panel.h"
#include "platform/ui/ui_root.h"
#include "platform/ui/widget_tree.h"

#include <algorithm>

namespace orvane {

static const int kInFront = 5000; // depth of what opens over a window
static const int kTooltipMargin = 10;
static const float kFloatTime = 1.5f; // seconds that a text takes to rise and fade

// --- Running sprites ---

void SpriteAnimation::SetPrefix(std::string_view prefix) {
  m_prefix = prefix;
  m_framesOf = {};
}

void SpriteAnimation::Restart() {
  m_time = 0;
  SetEnabled(true);
}

void SpriteAnimation::CollectFrames(Atlas& atlas) {
  m_framesOf = &atlas;
  m_frames.clear();
  m_time = 0;
  for (const AtlasSprite& sprite : atlas.Sprites())
    if (sprite.name.starts_with(m_prefix)) m_frames.push_back(sprite.name);
  std::sort(m_frames.begin(), m_frames.end());
}

void SpriteAnimation::OnFrame() {
  Sprite* sprite = Object().GetComponent<Sprite>();
  Atlas* atlas = sprite ? sprite->GetAtlas() : nullptr;
  if (!atlas || m_rate <= 0) return;
  if (m_framesOf != atlas) CollectFrames(*atlas);
  if (m_frames.empty()) return;
  m_time += Clock::GetInstance().RealDelta();
  auto frame = static_cast<size_t>(m_time * static_cast<float>(m_rate));
  if (frame >= m_frames.size() && m_loops) m_time = 0, frame = 0;
  sprite->SetSpriteName(m_frames[std::min(frame, m_frames.size() - 1)]);
  if (frame >= m_frames.size()) SetEnabled(false);
}

void SpriteAnimation::ReadFields(const TemplateFields& fields) {
  fields.Get("prefix", m_prefix);
  fields.Get("rate", m_rate);
  fields.Get("loops", m_loops);
}

// --- Lists of text ---

void TextList::Add(std::string_view text) {
  m_texts.emplace_back(text);
  while (m_limit > 0 && m_texts.size() > static_cast<size_t>(m_limit)) m_texts.pop_front();
  Show();
}

void TextList::Clear() {
  m_texts.clear();
  Show();
}

void TextList::Show() {
  Label* label = m_label ? m_label.Get() : Object().GetComponent<Label>();
  if (!label) return;
  std::string all;
  for (const std::string& text : m_texts) all += (all.empty() ? "" : "\n") + text;
  label->SetText(all);
}

void TextList::ReadFields(const TemplateFields& fields) {
  fields.Get("label", m_label);
  fields.Get("limit", m_limit);
}

// --- The tooltip ---

namespace {
struct CurrentTooltip {
  Ref<Tooltip> tooltip;
};
} // namespace

void Tooltip::OnCreated() {
  SingleInstance<CurrentTooltip>().tooltip = this;
  Object().SetActive(false);
}

void Tooltip::Show(std::string_view text) {
  Tooltip* tooltip = SingleInstance<CurrentTooltip>().tooltip.Get();
  if (!tooltip || !tooltip->m_label) return;
  SceneObject& object = tooltip->Object();
  object.SetActive(!text.empty());
  if (text.empty()) return;
  tooltip->m_label->SetText(text);
  const int width = tooltip->m_label->Width() + kTooltipMargin * 2,
            height = tooltip->m_label->Height() + kTooltipMargin * 2;
  if (tooltip->m_background) tooltip->m_background->SetSize(width, height);

  const UiRoot& root = UiRoot::GetInstance();
  const Vector2 corner = root.ToUnits({root.ScreenSize().x, 0}), at = root.Pointer();
  const auto within = [](float place, float edge, int size) { // the whole tooltip stays on the screen
    const float limit = std::max(0.0f, edge - static_cast<float>(size) / 2);
    return std::clamp(place, -limit, limit);
  };
  object.SetPosition({within(at.x, corner.x, width), within(at.y + static_cast<float>(height), corner.y, height), 0});
}

void Tooltip::ReadFields(const TemplateFields& fields) {
  fields.Get("label", m_label);
  fields.Get("background", m_background);
}

// --- The pop-up list ---

namespace {

struct CurrentPopup {
  Ref<PopupList> list;
};

// One line of an open list.
class PopupItem : public WidgetEvents {
public:
  std::function<void()> m_choose;
  void OnClick() override {
    if (m_choose) m_choose();
  }
};

} // namespace

PopupList* PopupList::Current() { return SingleInstance<CurrentPopup>().list.Get(); }

void PopupList::SetValue(std::string_view value) {
  m_value = value;
  if (m_label) m_label->SetText(value);
}

void PopupList::Open() {
  if (PopupList* other = Current()) other->Close();
  SingleInstance<CurrentPopup>().list = this;
  SceneObject* list = AddChild(Object(), "PopupList");
  m_list = Ref(list);
  list->AddComponent<ClipPanel>()->SetDepth(kInFront);
  float y = 0;
  for (const std::string& item : m_items) {
    SceneObject* line = AddChild(*list, item);
    auto* label = line->AddComponent<Label>();
    label->SetFontSize(m_fontSize);
    label->SetText(item);
    y -= LineHeight(m_fontSize) * 1.5f;
    line->SetLocalPosition({0, y, 0});
    line->AddComponent<BoxCollider>();
    label->SetFitsCollider(true);
    line->AddComponent<PopupItem>()->m_choose = [this, item] { Choose(item); };
  }
}

void PopupList::Close() {
  if (m_list) m_list->Destroy();
  m_list = Ref<SceneObject>();
  if (Current() == this) SingleInstance<CurrentPopup>().list = {};
}

void PopupList::Choose(const std::string& item) {
  SetValue(item);
  m_onChange.Call();
  Close();
}

void PopupList::OnClick() { IsOpen() ? Close() : Open(); }

void PopupList::OnSelect(bool selected) {
  const SceneObject* next = UiRoot::GetInstance().Selected();
  if (!selected && !(next && m_list && next->IsBelow(m_list.Get()))) Close();
}

void PopupList::ReadFields(const TemplateFields& fields) {
  std::string items;
  fields.Get("items", items);
  for (size_t start = 0; !items.empty() && start <= items.size();) {
    const size_t end = std::min(items.find('|', start), items.size());
    m_items.push_back(items.substr(start, end - start));
    start = end + 1;
  }
  fields.Get("value", m_value);
  fields.Get("localized", m_localized);
  fields.Get("label", m_label);
  fields.Get("fontSize", m_fontSize);
}

// --- Floating texts ---

void FloatingText::Add(std::string_view text, Color color, float stay) {
  SceneObject* object = AddChild(Object(), "text");
  auto* label = object->AddComponent<Label>();
  label->SetFontSize(m_fontSize);
  label->SetColor(color);
  label->SetText(text);
  m_entries.push_back({label, Clock::GetInstance().ExactRealTime() + stay});
  SetSteps(FrameStep);
}

void FloatingText::OnFrame() {
  const double now = Clock::GetInstance().ExactRealTime();
  std::erase_if(m_entries, [&](const Entry& entry) {
    const auto gone = static_cast<float>(std::max(0.0, now - entry.start));
    if (!entry.label) return true;
    if (gone >= kFloatTime) {
      entry.label->Object().Destroy();
      return true;
    }
    entry.label->Object().SetLocalPosition({0, gone * m_rise, 0});
    entry.label->SetAlpha(1 - gone / kFloatTime);
    return false;
  });
  if (m_entries.empty()) SetSteps(NoStep);
}

void FloatingText::ReadFields(const TemplateFields& fields) {
  fields.Get("fontSize", m_fontSize);
  fields.Get("rise", m_rise);
}

// --- Views of a camera ---

void CameraViewport::SetCamera(UiCamera* camera, float orthographicSize) {
  m_camera = camera;
  m_size = orthographicSize;
}

} // namespace orvane
