// Asks how many of something the player buys. What is done with the answer is the opener's.
#pragma once
#include "game/ui/count_picker.h"
#include "game/ui/logic.h"
#include "game/ui/window_ids/items.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct WZ_GeneralBuyGoodsInfoUI : WidgetSet {
  WIDGETS(Label, Label_Title, Label_ItemDesc, Label_Price, Label_TotalPrices, Label_Has);
  WIDGETS(SceneObject, ItemBaseInfo);
  WIDGETS(TextInput, Input_SelNum);
  WIDGETS(Button, Button_Confirm, Button_MaxMakeNum, Button_AddMakeNum, Button_DecMakeNum, Button_MakeClose);
};

class WZ_GeneralBuyGoodsInfoLogic
    : public Window<WZ_GeneralBuyGoodsInfoLogic, eUI_WZ_GeneralBuyGoodsInfo, WZ_GeneralBuyGoodsInfoUI> {
public:
  enum emShowType { emNone, emItem, emHero };
  struct Goods {
    emShowType type = emItem;
    int32_t id = 0, price = 0; // in silver, for one
    std::string name, title;   // in place of those of the thing, and of the window
  };
  using Confirm = std::function<void(int32_t count)>;

  void Open(int32_t itemId) override;                                   // if it is sold on the spot
  void ShowBuyInfo(const Goods& goods, int32_t count, Confirm confirm); // does not open for what is unknown
  int32_t BuyCount() const { return m_count.Count(); }
  void SetBuyCount(int32_t count) { m_count.Pick(count); } // as many as can be bought at once, and paid

private:
  void InitData() override;
  void OnDataChanged() override { ShowTotal(); } // his silver, too
  std::string WidgetTag() const override { return "UI/WZ_GeneralByGoodsInfo"; }
  bool ShowGoods();
  void ShowTotal() const;

  Goods m_goods;
  Confirm m_confirm;
  CountPicker m_count;
};

// Offers what the player lacks, if it is for sale on the spot.
bool OfferGoods(uint16_t itemId, int64_t missing);

} // namespace orvane
