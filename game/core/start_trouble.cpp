// The notice over the loading screen. It stands in the first scene, since nothing else may have been loaded.
#include "game/core/start_trouble.h"

#include "game/core/game_main.h"
#include "platform/scene_object.h"
#include "platform/ui/label.h"
#include "platform/ui/widget_events.h"

namespace orvane {

namespace {

struct Notice {
  StartTrouble trouble;
  const char *title, *text;
};

class TryAgain : public WidgetEvents {
public:
  std::function<void()> m_again;
  void OnClick() override {
    GameMain::GetInstance().SetGameDownLoadWarm(false);
    if (const auto again = std::exchange(m_again, nullptr)) again();
  }
};

} // namespace

static constexpr Notice kNotices[] = {
    {StartTrouble::FileLost, "下载失败", "有文件没能取到。请检查网络，然后重试。"},
    {StartTrouble::NoNetwork, "没有网络", "上次的更新还没有完成。请连接网络，然后重试。"},
    {StartTrouble::Damaged, "文件损坏", "游戏的文件缺失或损坏。请重新安装游戏。"},
};

static void SetText(const char* label, const char* text) {
  SceneObject* object = SceneObject::Find(label);
  if (Label* line = object ? object->GetComponent<Label>() : nullptr) line->SetText(text);
}

void ShowStartTrouble(StartTrouble trouble, std::function<void()> again) {
  for (const Notice& notice : kNotices) {
    if (notice.trouble != trouble) continue;
    SetText("Label_TroubleTitle", notice.title);
    SetText("Label_TroubleInfo", notice.text);
  }
  GameMain::GetInstance().SetGameDownLoadWarm(true);
  SceneObject* notice = SceneObject::Find("GameDownLoadWarm");
  SceneObject* button = notice ? notice->FindBelow("Button_TryAgain") : nullptr;
  if (!button) return;
  button->SetActive(again != nullptr);
  button->GetOrAddComponent<TryAgain>()->m_again = std::move(again);
}

} // namespace orvane
