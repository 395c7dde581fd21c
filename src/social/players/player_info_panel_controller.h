#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/ui/widgets.h"
#include "social/arena_rank_data.h"
#include "social/players/player_head_ctrl.h"
#include "ui/panels/ui_component.h"

namespace lordward {

class JsonValue;

// Something that the player may do with another one on that player's page, such as an invitation.
struct PlayerAction {
    std::string textKey;
    SystemDelegate::StringDelegate onClick;  // gets the other player's name
    std::function<bool()> isOffered;         // asked again whenever something changes
};

// A player of a match brings several teams.
struct PlayerTeam {
    std::vector<IconData> heroes;
    std::int64_t battleSword = 0;
};

// The page of another player: who he is, his heroes, and ways to make friends or to talk.
class PlayerInfoPanelController : public UIComponent {
  public:
    static constexpr const char* PATH = "OtherPlayerInfoPanel";

    Ref<PlayerHeadCtrl> headCtrl;
    Ref<Label> vipL, nameL, levelLab, inviteCodeVal, societyN, battleV, friendLab;
    Ref<SceneObject> battleBtn, messageBtn, friendBtn, closeZone, closeBtn;
    Ref<SceneObject> icon, noneLineupGo;
    Ref<Grid> grid, btnGrid, actionGrid;
    Ref<SceneObject> actionObj, actionBtn;
    Ref<SceneObject> leftBtn, rightBtn;  // to the other teams of a match
    Ref<Label> teamLab;
    FIELDS(UIComponent, headCtrl, vipL, nameL, levelLab, inviteCodeVal, societyN, battleV, friendLab,
           battleBtn, messageBtn, friendBtn, closeZone, closeBtn, icon, noneLineupGo, grid, btnGrid,
           actionGrid, actionObj, actionBtn, leftBtn, rightBtn, teamLab)

    static PlayerInfoPanelController* Create(const ArenaRankData& data, bool isArena);
    // Asks the server for the player with this id.
    static PlayerInfoPanelController* CreateByGpId(const std::string& targetGpId, bool isArena);

    // With further buttons; each closes the page.
    static PlayerInfoPanelController* CreateWithActions(const std::string& targetGpId,
                                                        std::vector<PlayerAction> actions);

    // With the teams that the player brings to a match, one after the other.
    static PlayerInfoPanelController* CreateOutGame(const std::string& targetGpId,
                                                    std::vector<PlayerTeam> teams);

    // On this page a friend can't be removed.
    void KeepFriends() { keepsFriends_ = true; }

    void OnCreate() override;
    void ShowData() override;

  private:
    void RequestData(const std::string& targetGpId);
    void ServerSuccess(const JsonValue& reply);
    void Init();
    void ShowTeam();
    void TurnTeam(int way);
    void OnFriend();
    void OnMessage();
    void AddAction(PlayerAction action);
    void ShowActions();

    ArenaRankData playerData_;
    std::vector<PlayerTeam> teams_;                                            // of a match
    std::size_t page_ = 0;                                                     // the team that is shown
    std::vector<std::pair<Ref<SceneObject>, std::function<bool()>>> actions_;  // further buttons
    bool keepsFriends_ = false;
    bool hasActions_ = false;  // the page has buttons of the place where it was opened, and no friendly fight
};

}  // namespace lordward
