// The player's cart on its way, the carts that he may rob, and who has robbed him.
#pragma once
#include "net/records/escort.h"
#include "platform/single_instance.h"

#include <array>
#include <optional>
#include <string>

namespace orvane {

struct CYaBiao_wzPair;

enum emShowType { emShowType_None, emShowType_NotBiaoChe, emShowType_HaveBiaoChe, emShowType_JieBiao };

struct Tesk_YaBiaoDataMgr {
  static Tesk_YaBiaoDataMgr& GetInstance() { return SingleInstance<Tesk_YaBiaoDataMgr>(); }

  emShowType ShowType = emShowType_None; // what the window shows, also the next time
  std::optional<TESK_YaBiao> MyYaYun;    // as it started
  std::array<TESK_YaBiao, eWZ_YaBiao_Max> OtherBiaoChe;
  std::array<std::string, eWZ_JieBiao_HighQualityNameMax> HighQualityNames; // who has a cart of the best quality
  std::string Robbed;                                                       // whose cart the player goes for
  int32_t RobbedCount = 0;                                                  // as it is shown, at most twice
  std::array<TESK_QiangJieLog, eWZ_QiangJieLog_Max> QiangJieLog;
};

bool IsYaYun();                       // a cart of the player's is on its way
const CYaBiao_wzPair* CartUnderWay(); // null without one
const CYaBiao_wzPair* NextCart();
int64_t SecondsToArrival(); // of the cart under way; 0 or less: it is there

std::string CartName(const CYaBiao_wzPair& cart); // in the colour of its quality
std::string OwnerName(const std::string& name);   // the server puts its number and a point before each name

} // namespace orvane
