#pragma once

#include "engine/ui/widgets.h"
#include "shop/vip/vip_progress.h"
#include "ui/panels/panel_part.h"

namespace lordward {

class JsonValue;

// The page about the VIP levels: the player's own level, and the rights and the gift of each.
class VIPController : public PanelPart {
  public:
    Ref<VipProgress> progress;
    Ref<Label> itemsTitle, giftTitle, itemLab, worthLab, costLab;
    Ref<Sprite> costIcon;
    Ref<Grid> itemGrid, giftGrid;
    Ref<SceneObject> lastBtn, nextBtn, buyBtn, boughtObj, chargeBtn;
    FIELDS(PanelPart, progress, itemsTitle, giftTitle, itemLab, worthLab, costLab, costIcon, itemGrid,
           giftGrid, lastBtn, nextBtn, buyBtn, boughtObj, chargeBtn)

    // Shows the player's own level first.
    void Init();

    void OnCreate() override;
    void ShowData() override;

  private:
    void ShowContent(int level);
    void ShowPrivileges();
    void ShowGift();
    void OnBuy();
    void OnRefused(int level, const JsonValue& reply);

    int level_ = 1;
};

}  // namespace lordward
