// The guild war: a land with points that guilds take from one another, and what that has brought each of
// them. While it isn't open, the panel tells when it will be, and how the last one ended.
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

    std::vector<Ref<SocietyWarPointItem>> points;  // the first is that of the first point
    Ref<Label> timeTitleLab, timeLab, leftCountLab;
    Ref<Grid> rankGrid, logGrid;
    Ref<WarSocietyItemCtrl> rankCell, myRankCtrl;
    Ref<SocietyWarLogItemctrl> logCell;
    Ref<SceneObject> logBtn, stateBtn, addActBtn, rewardBtn, embattleBtn, chatBtn, chatRed;
    Ref<SceneObject> teamListBtn, roomBtn;  // the teams to join; his own, once he is in one
    Ref<Sprite> danmuBtn;
    Ref<Label> chatRedLab;
    FIELDS(GuildPanel, points, timeTitleLab, timeLab, leftCountLab, rankGrid, logGrid, rankCell, myRankCtrl,
           logCell, logBtn, stateBtn, addActBtn, rewardBtn, embattleBtn, chatBtn, chatRed, teamListBtn,
           roomBtn, danmuBtn, chatRedLab)

    // None, and the player is told, for a guild that isn't ready for it.
    static SocietyWarCtrl* Create();
    // A battle of the player's is over: the open panel shows what has come of it.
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
    int pointSeconds_ = 0, rankSeconds_ = 0;  // since they were loaded
};

}  // namespace lordward
