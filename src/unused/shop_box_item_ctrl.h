#pragma once

#include "engine/ui/widgets.h"

class StoreGoodEntity;

namespace lordward {

// A good of the goods table that may be bought a few times a day. A tap beside its button tells what it is.
class ShopBoxItemCtrl : public Component {
  public:
    Ref<Label> limitLab, nameLab;
    Ref<Sprite> icon;
    Ref<SceneObject> buyBtn, cost;
    FIELDS(Component, limitLab, nameLab, icon, buyBtn, cost)

    void SetData(const StoreGoodEntity& row);
    void RefreshLimitNum();

    void OnCreate() override;

  private:
    void OnBuy();
    void OnDetails();

    const StoreGoodEntity* row_ = nullptr;
};

}  // namespace lordward
