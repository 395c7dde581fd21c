#pragma once

#include "config/row_ref.h"
#include "engine/ui/widgets.h"
#include "player/sharing/social_btn_controller.h"
#include "ui/panels/ui_component.h"

class HeroEntity;

namespace lordward {

// A hero has come to the player. A hero that he already had turns into fragments at the first tap.
class NewHeroPanelCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "NewHeroPanel";

    Ref<SceneObject> maskBg, modelPos, rewardHeroPart, newLab, rewardItemPart;
    Ref<Label> qualitySp, nameLab, titleLab, debrisDesLab;
    Ref<Sprite> campIcon;
    Ref<SocialBtnController> socialBtnCtrl;
    FIELDS(UIComponent, maskBg, modelPos, rewardHeroPart, newLab, rewardItemPart, qualitySp, nameLab,
           titleLab, debrisDesLab, campIcon, socialBtnCtrl)

    // None for an unknown hero.
    static NewHeroPanelCtrl* Create(int heroId, bool isTrans);

    void OnCreate() override;

  private:
    void RefreshInfo(const HeroEntity& row, bool isTrans);
    void OnClickClose();
    void TransStone();

    RowRef<HeroEntity> hero_;
    bool isTransStone_ = false;
};

}  // namespace lordward
