#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "ui/controls/quality_ground.h"
#include "ui/items/item_cell.h"
#include "ui/items/reward.h"
#include "ui/panels/ui_component.h"

class DesireEntity;

namespace lordward {

// One of the rewards that the player can wish for.
class DesireCard : public Component {
  public:
    Ref<QualityGround> ground;
    Ref<Sprite> icon;
    Ref<Label> nameLab, count, ownedLab;
    Ref<SceneObject> recommendObj, selectObj;
    FIELDS(Component, ground, icon, nameLab, count, ownedLab, recommendObj, selectObj)

    void Show(const Reward& reward, bool isRecommended, bool isChosen, Callback<void(SceneObject*)> onChoose);
};

// A wish: the player chooses a reward, and gets it once his battle power is high enough.
class DesireCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "DesirePanel";

    std::vector<Ref<DesireCard>> cards;
    Ref<Label> title2, des2, value1;
    Ref<Slider> bar;
    Ref<SceneObject> btn, grayBtn, closeBtn;
    FIELDS(UIComponent, cards, title2, des2, value1, bar, btn, grayBtn, closeBtn)

    void OnCreate() override;

  private:
    void ShowData() override;
    void InitReward(const DesireEntity& wish);
    void InitBtn(const DesireEntity& wish);
    void OnBtn();
    void OnGot();
    void Close();

    int curSelect_ = 0;  // from 1; 0 for none
    bool hasWished_ = false;
};

}  // namespace lordward
