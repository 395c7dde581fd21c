#pragma once

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "shop/store_offer.h"
#include "ui/controls/quality_ground.h"
#include "ui/controls/video_button.h"

namespace lordward {

// A good on its card, with the number that is left and the price.
class StoreGoodItemCtr : public Component {
  public:
    Ref<QualityGround> quality;
    Ref<Sprite> icon, costIcon, agoIcon;
    Ref<Label> numLab, goodName, limitBuyNum, ownLab, limitLab, costLab, agoCost, discount;
    Ref<VideoButton> adObj;
    Ref<SceneObject> discountObj, oldPrice, fragmentObj, buyBtn, boughtObj;
    FIELDS(Component, quality, icon, costIcon, agoIcon, numLab, goodName, limitBuyNum, ownLab, limitLab,
           costLab, agoCost, discount, discountObj, oldPrice, fragmentObj, buyBtn, boughtObj, adObj)

    // `onBought` is called after each purchase.
    void Show(const StoreOffer& offer, SystemDelegate::VoidDelegate onBought);

    // Shows all goods of a store, on copies of a hidden original.
    static void ShowAll(Grid& grid, SceneObject& cell, int storeType,
                        const SystemDelegate::VoidDelegate& onBought);

    void OnCreate() override;

  protected:
    virtual void ShowPrice();
    virtual void OnBuy();
    const StoreOffer& Offer() const { return offer_; }
    const SystemDelegate::VoidDelegate& OnBought() const { return onBought_; }

  private:
    void ShowItem();
    void ShowLimits();

    StoreOffer offer_;
    SystemDelegate::VoidDelegate onBought_;
};

}  // namespace lordward
