#pragma once

#include <cstdint>

#include "engine/ui/widgets.h"
#include "ui/controls/box_item_controller.h"
#include "ui/panels/panel_part.h"

class SocietyBossLevelEntity;

namespace lordward {

// The boss that the whole guild fights: its health, the player's fights of the day with their boxes, and the
// settings that officers make for the boss.
class SocietyStoryBossCtrl : public PanelPart {
  public:
    Ref<Label> nameLab, levelLab, hpLab, doubleTimeLab, leftCountLab, priceLab;
    Ref<Sprite> priceIcon;
    Ref<Slider> hpBar, boxBar;
    Ref<SceneObject> modelPos, dutyObj;  // dutyObj: only officers see it
    Ref<SceneObject> downLevelBtn, setTimeBtn, battleBtn, buyBtn, rankBtn;
    Ref<Grid> rewardGrid;
    Ref<SceneObject> boxParent;
    Ref<BoxItemController> box;
    FIELDS(PanelPart, nameLab, levelLab, hpLab, doubleTimeLab, leftCountLab, priceLab, priceIcon, hpBar,
           boxBar, modelPos, dutyObj, downLevelBtn, setTimeBtn, battleBtn, buyBtn, rankBtn, rewardGrid,
           boxParent, box)

    void LoadBossInfo();

    void OnCreate() override;
    void OnShow() override;
    void ShowData() override;

  private:
    void RecvBossInfo(const JsonValue& push);
    void UpdateBossInfo(const JsonValue& push);
    void ShowDoubleTime(std::int64_t begin);
    void ShowHp(std::int64_t hp);
    void CreateModel(int modelId);
    void CreateReward(int bossId);
    void UpdateBtnStatue();
    void RefreshBoxInfo();

    int GetBuyNum() const;
    void OnClickBox(int id);
    void OnDownLevel();
    void OnSetTime();
    void OnBuy();

    int modelId_ = 0;
};

}  // namespace lordward
