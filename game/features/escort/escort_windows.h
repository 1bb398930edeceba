// What the server's replies tell WZ_YaBiaoLogic. It fills these in; until it is there, nothing happens.
#pragma once
#include "platform/single_instance.h"

#include <functional>

namespace orvane {

enum emShowType { emShowType_None, emShowType_NotBiaoChe, emShowType_HaveBiaoChe, emShowType_JieBiao };

struct EscortWindows {
  static EscortWindows& Get() { return SingleInstance<EscortWindows>(); }

  std::function<void(bool running)> setIsYaYun = [](bool) {};
  std::function<void(emShowType type)> setYunBiaoType = [](emShowType) {};
};

} // namespace orvane
