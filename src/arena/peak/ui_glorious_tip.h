#pragma once

#include <optional>
#include <vector>

#include "arena/opponents/team_view.h"
#include "arena/peak/out_game_match.h"
#include "social/players/player_head_ctrl.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// A champion of the peak game with his teams, and the rewards that the player can take for him.
class UIGloriousTip : public UIComponent {
  public:
    static constexpr const char* PATH = "GloriousTipPanel";

    Ref<SceneObject> infoPanel, nonOverLoadInfoPanel, allOverLoad, back, boxBtn, worShip, noWorShip;
    Ref<PlayerHeadCtrl> headCtrl;
    Ref<Label> sessionLab, playerNameLab, areaLab, levelValueLab, worShipLab, noWorShipLab;
    std::vector<Ref<TeamView>> teamList;
    FIELDS(UIComponent, infoPanel, nonOverLoadInfoPanel, allOverLoad, back, boxBtn, worShip, noWorShip,
           headCtrl, sessionLab, playerNameLab, areaLab, levelValueLab, worShipLab, noWorShipLab, teamList)

    // Shows this season's champion, or the last season's while this one has none yet.
    static void Create();
    // Shows a champion of an earlier season.
    static void Create(const OverLord& overLord);

    void OnCreate() override;

  private:
    void ShowNewest();
    void Show();
    void ShowRewards();
    bool IsHistory() const;
    void OnReward();
    void OnBox();
    void Take(OverLord::Reward reward);

    std::optional<OverLord> shown_;
    bool isCur_ = true;
};

}  // namespace lordward
