// What the game tells an analytics service. Whoever has one fills in the reports that it takes; the others are dropped.
#pragma once
#include "platform/single_instance.h"

#include <cstdint>
#include <functional>
#include <map>
#include <string>

namespace orvane {

struct DataAnalyst {
  static DataAnalyst& GetInstance() { return SingleInstance<DataAnalyst>(); }

  using Text = const std::string&;
  using Attributes = const std::map<std::string, std::string>&;
  std::function<void(Text event, Text label)> GAOnGameEvent = [](Text, Text) {};
  std::function<void(Text event, Attributes)> GAOnGameEventAttribute = [](Text, Attributes) {};
  std::function<void(Text event, Attributes, int32_t value)> GAOnGameEventAttributeValue = [](Text, Attributes,
                                                                                              int32_t) {};
  std::function<void(double cash, int32_t channel, Text item, int32_t amount, double price)> GABEvent =
      [](double, int32_t, Text, int32_t, double) {};
  std::function<void(Text item, int32_t amount, double price)> GAUseEvent = [](Text, int32_t, double) {};
  std::function<void(Text user, Text channel)> GAProfileSignIn = [](Text, Text) {};
  std::function<void(Text item, int32_t amount, double price, int32_t channel)> GARewardEvent = [](Text, int32_t,
                                                                                                   double, int32_t) {};

  static constexpr const char *e_PaySucced = "BuySucceed", *e_Consume = "Consume", *e_ClickedPay = "ClickedPay",
                              *e_ClickedPaySuc = "ClickedPaySuc", *e_PrePurchase = "PrePurchase"; // events of its own
};

} // namespace orvane
