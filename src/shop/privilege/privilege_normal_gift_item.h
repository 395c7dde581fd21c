#pragma once

#include <string>

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "shop/privilege/gift_price.h"
#include "ui/controls/countdown.h"
#include "ui/controls/quality_ground.h"

namespace lordward {

struct PrivilegeGiftInfo;

// A gift in a list. A tap opens its details, where it can be bought.
class PrivilegeNormalGiftItem : public Component {
  public:
    Ref<QualityGround> quality;
    Ref<Sprite> icon;
    Ref<Label> titleLab, buyCountLab;
    Ref<Countdown> timeLab;
    Ref<GiftPrice> buyBtn;
    Ref<SceneObject> sellOutObj;
    Ref<Grid> rewardGrid;
    FIELDS(Component, quality, icon, rewardGrid, titleLab, buyCountLab, timeLab, buyBtn, sellOutObj)

    // `onOrdered` closes the window.
    void Init(const PrivilegeGiftInfo& gift, SystemDelegate::VoidDelegate onOrdered);

    void OnCreate() override;

  private:
    void ShowState();
    void OnBuy();

    int tabId_ = 0;
    std::string giftId_;
    SystemDelegate::VoidDelegate onOrdered_;
};

}  // namespace lordward
