#pragma once

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "ui/controls/countdown.h"
#include "ui/panels/panel_part.h"

namespace lordward {

struct PromotionGiftItemData;

// A pack in the list.
class PromotionGiftItem : public Component {
  public:
    Ref<Sprite> ground, icon;
    Ref<Label> nameLab;
    Ref<SceneObject> chosenLab;
    FIELDS(Component, ground, icon, nameLab, chosenLab)

    void Init(const PromotionGiftItemData& pack, bool isChosen);
};

// The page with the packs: their list, and the contents and the price of the chosen one.
class PromotionGiftCtrl : public PanelPart {
  public:
    static constexpr const char* PATH = "PromotionGiftObj";

    Ref<Countdown> remainLab;
    Ref<Grid> itemGrid, rewardGrid;
    Ref<PromotionGiftItem> preItem;
    Ref<Label> nameLab, remainCountLab, oldPriceLab, nowPriceLab;
    Ref<Sprite> costIcon, costIcon1;
    Ref<SceneObject> oldPriceObj, buyBtn, noBtn;
    FIELDS(PanelPart, remainLab, itemGrid, rewardGrid, preItem, nameLab, remainCountLab, oldPriceLab,
           nowPriceLab, costIcon, costIcon1, oldPriceObj, buyBtn, noBtn)

    // `onOrdered` closes the window around the page.
    static PromotionGiftCtrl* Create(SceneObject* parent, SystemDelegate::VoidDelegate onOrdered);
    void Init(SystemDelegate::VoidDelegate onOrdered) { onOrdered_ = std::move(onOrdered); }

    void OnCreate() override;
    void ShowData() override;

  private:
    void ShowPack(const PromotionGiftItemData& pack);
    void ShowPrice(const PromotionGiftItemData& pack);
    void OnBuy();

    int chosen_ = 0;  // the type of the chosen pack: its place in the list may change
    SystemDelegate::VoidDelegate onOrdered_;
};

}  // namespace lordward
