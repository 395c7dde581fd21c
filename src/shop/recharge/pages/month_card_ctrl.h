#pragma once

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "ui/panels/panel_part.h"

namespace lordward {

struct ShopItemConfig;

// One of the cards: its rewards, and its price or the time that it still lasts.
class RechargeCardItem : public Component {
  public:
    Ref<Label> titleLab, descLab, stateLab, priceLab;
    Ref<SceneObject> buyBtn;
    FIELDS(Component, titleLab, descLab, stateLab, priceLab, buyBtn)

    // Shows a card; without a good it can't be bought.
    void Show(const ShopItemConfig* card, const char* descKey);
};

// The page that sells the cards.
class MonthCardCtrl : public PanelPart {
  public:
    static constexpr const char* PATH = "MonthCardObj";

    Ref<RechargeCardItem> month, life;
    FIELDS(PanelPart, month, life)

    static MonthCardCtrl* Create(SceneObject* parent);

    // Called when the kit has taken an order over.
    void SetDel(SystemDelegate::VoidDelegate onOrdered) { onOrdered_ = std::move(onOrdered); }

    void OnCreate() override;
    void ShowData() override;

  private:
    void OnBuyMonth();
    void OnBuyLife();

    SystemDelegate::VoidDelegate onOrdered_;
};

}  // namespace lordward
