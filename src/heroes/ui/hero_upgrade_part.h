#pragma once

#include "engine/ui/widgets.h"
#include "heroes/ui/hero_page.h"

namespace lordward {

// Raises the hero by one level, or by as many as the bag can pay for.
class HeroUpgradePart : public HeroPage {
  public:
    Ref<SceneObject> oneLevelCost, maxLevelCost;
    Ref<Label> upgradeOneBtnLab;
    Ref<SceneObject> upgradeBtn, upgradeOneBtn;
    Ref<Label> limitLab;
    FIELDS(HeroPage, oneLevelCost, maxLevelCost, upgradeOneBtnLab, upgradeBtn, upgradeOneBtn, limitLab)

    void OnCreate() override;
    void Refresh() override;

  private:
    void OnUpgrade();
    void OnOneUpgrade();
    bool CanUpgrade() const;
};

}  // namespace lordward
