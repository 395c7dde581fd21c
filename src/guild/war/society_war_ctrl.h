// The guild war: a land with points that guilds take from one another, and the score of each guild. While the
// war is closed, the panel tells when it opens, and how the last one ended.
#pragma once

#include <map>
#include <vector>

#include "engine/ui/widgets.h"
#include "guild/guild_panel.h"
#include "guild/war/society_war_log_item_ctrl.h"
#include "guild/war/society_war_point_item.h"
#include "guild/war/war_records.h"
#include "guild/war/war_society_item_ctrl.h"

namespace lordward {

class SocietyWarCtrl : public GuildPanel {
  public:
    static constexpr const char* PATH = "SocietyWarPanel";

    std::vector<Ref<SocietyWarPointItem>> points;  // by number, from point 1
    Ref<Label> timeTitleLab, timeLab, leftCountLab;
    Ref<Grid> rankGrid, logGrid;
    Ref<WarSocietyItemCtrl> rankCell, myRankCtrl;
    Ref<SocietyWarLogItemctrl> logCell;
    Ref<SceneObject> logBtn, stateBtn, addActBtn, rewardBtn, embattleBtn, chatBtn, chatRed;
    Ref<SceneObject> teamListBtn, roomBtn;  // the teams to join, and the player's own team
    Ref<Sprite> danmuBtn;
    Ref<Label> chatRedLab;
    FIELDS(GuildPanel, points, timeTitleLab, timeLab, leftCountLab, rankGrid, logGrid, rankCell, myRankCtrl,
           logCell, logBtn, stateBtn, addActBtn, rewardBtn, embattleBtn, chatBtn, chatRed, teamListBtn,
           roomBtn, danmuBtn, chatRedLab)

    // Null if the guild's level is too low; then the player is told so.
    static SocietyWarCtrl* Create();
    // Called after a battle of the player's: the open panel loads the points and scores anew.
    static void RefreshPanel();

    void OnCreate() override;
    void ShowData() override;
    void RecoveryUI() override;

  private:
    void BindButtons();
    void Tick();
    void ShowTime();
    void LoadAll();
    void LoadPoints();
    void LoadRanking();

    void RecvPoints(const JsonValue& list);
    void RecvRanking(const JsonValue& reply);
    void RecvMyRank(const JsonValue& reply);
    void ShowRanking();
    void ShowLog();
    void ShowUnread();
    void RefreshRoomBtn();

    std::map<int, WarPointInfo> pointInfos_;
    std::vector<WarSocirtyInfo> guilds_;
    WarSocirtyInfo myRank_;
    bool wasOpen_ = false;
    bool hasShownLastWar_ = false;
    int pointSeconds_ = 0, rankSeconds_ = 0;  // since points and ranking were loaded
};

}  // namespace lordward
