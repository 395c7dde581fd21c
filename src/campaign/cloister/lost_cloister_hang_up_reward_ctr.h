#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "ui/items/reward.h"
#include "ui/panels/ui_component.h"

class EndlessCloisterDropEntity;

namespace lordward {

// The idle rewards of a band of waves: the certain ones, for the longest time that counts; or the possible
// ones, the best first.
std::vector<Reward> IdleRewards(const EndlessCloisterDropEntity& band, bool isCertain);

// The idle rewards of the player's band, and of the better ones.
class LostCloisterHangUpRewardCtr : public UIComponent {
  public:
    static constexpr const char* PATH = "LostCloisterHangUpRewardPanel";

    Ref<Label> title;
    Ref<Grid> basicGrid, chanceGrid;
    Ref<SceneObject> basicCell;  // an icon, and its amount per unit of time
    Ref<SceneObject> closeBtn, preBtn, nextBtn;
    FIELDS(UIComponent, title, basicGrid, chanceGrid, basicCell, closeBtn, preBtn, nextBtn)

    static void Create();

    void OnCreate() override;

  private:
    void ShowBand(int sort);
    void ShowBasics(const std::vector<Reward>& rewards);

    int startSort_ = 0, curSort_ = 0;  // places among all bands
};

}  // namespace lordward
