#pragma once

#include "engine/core/signal.h"
#include "shop/store/nor_store_content_ctr.h"
#include "shop/store/store_good_item_ctr.h"

namespace lordward {

// A good of the trader: a tap anywhere on it buys one.
class NoBodyGoodItemCtr : public StoreGoodItemCtr {
  public:
    void OnCreate() override;

  protected:
    void ShowPrice() override;
    void OnBuy() override;

  private:
    void Buy(const StoreOffer& offer) const;
};

// The store of a trader who comes for a while. It shows when he leaves; to players for whom he always stays,
// when he gets new goods.
class NoBodyStroeCtr : public NorStoreContentCtr {
  public:
    Ref<Label> timeLab1, tipLab1;  // the time until there are new goods
    FIELDS(NorStoreContentCtr, timeLab1, tipLab1)

    Signal<> onLeft;

  protected:
    void ShowTip(bool isDealt) override;
    void Tick() override;
};

}  // namespace lordward
