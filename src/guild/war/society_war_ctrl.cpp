/*
 * Runs the panel of the guild war: countdown, points, ranking, log and the ways to teams, chat and
 * rewards. OnCreate subscribes to the news, loads everything once and starts a tick every second,
 * which redraws the countdown and, during a war, repeats the loads at set intervals. Points come
 * by reply and by push, and both end in RecvPoints. The two ranking replies may come in either
 * order, as each stores its part and redraws through ShowRanking. Log lines are kept by
 * SocietyManager, which calls ShowLog.
 */
#include "guild/war/society_war_ctrl.h"

#include "arena/line_up/team_embattle_controller.h"
#include "arena/team/team_chapter_manager.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "foundation/entries.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/text_format.h"
#include "foundation/time_utility.h"
#include "guild/society_manager.h"
#include "guild/war/society_war_last_hurt_ctrl.h"
#include "guild/war/society_war_log_ctrl.h"
#include "guild/war/society_war_member_ctrl.h"
#include "guild/war/society_war_reward_ctrl.h"
#include "guild/war/war_fights.h"
#include "net/ask.h"
#include "net/codes/guild.h"
#include "net/game_manager.h"
#include "net/net_receive_manager.h"
#include "pvp/pvp_constants.h"
#include "social/chat/chat_panel_ctrl.h"
#include "social/chat_manager.h"
#include "social/comments/msg_dm_panel.h"
#include "ui/lists/cells.h"
#include "ui/navigation/opens.h"

namespace lordward {

REGISTER_COMPONENT(SocietyWarCtrl);

OPENS(SocietyWar, SocietyWarCtrl);

namespace {

// Lets the static RefreshPanel reach the panel; empty until OnCreate has run for the first time.
Ref<SocietyWarCtrl> opened;

SocietyManager& Guild() { return SocietyManager::Instance(); }
TeamChapterManager& Teams() { return TeamChapterManager::Instance(); }

// "1d:02:03:04", and without the days when there are none.
std::string TimeText(std::int64_t seconds) {
    // Splits off whole days: 93784 seconds are 1 day and 7384 seconds, which is 02:03:04.
    const std::string clock = TimeUtility::ConvertTimeFromTimeSpan(seconds % TimeUtility::day);
    const std::int64_t days = seconds / TimeUtility::day;
    return days < 1 ? clock : FormatText("{0:D2}{1}{2}", days, LanguageTool::GetText("sky"), clock);
}

}  // namespace

SocietyWarCtrl* SocietyWarCtrl::Create() {
    if (!Guild().IsOpenAtLevel(GlobalConfig::Instance().societyWarOpenLevel, true)) return nullptr;
    return UIComponent::Create<SocietyWarCtrl>(PATH);
}

void SocietyWarCtrl::RefreshPanel() {
    if (opened && Guild().IsOpenWar(false)) opened->LoadAll();
}

void SocietyWarCtrl::OnCreate() {
    GuildPanel::OnCreate();
    opened = this;
    for (std::size_t i = 0; i < points.size(); ++i) {
        const SocietyWarPointEntity* row = Guild().GetWarPoint(int(i) + 1);
        // A slot without a configured point is hidden rather than left with the contents of the
        // layout.
        points[i]->Owner()->SetActive(row != nullptr);
        if (row) points[i]->Init(*row);
    }
    BindButtons();
    // Stays hidden until ShowRanking knows whether the own guild is missing from the list.
    myRankCtrl->Owner()->SetActive(false);
    QZMsgDispatcher::RegisterMsg(SceneEvent::SOCIETY_WAR_POINT_REFRESH,
                                 Bind<&SocietyWarCtrl::LoadPoints>(this));
    // Under the same code come lines of the log; entries about points have no result.
    NetReceiveManager::Instance().AddHandler(
        NetCall::SOCIETY_WAR_OCCUPY_POINT,
        Bind(this, [this](const JsonValue& push) { RecvPoints(push.Get("data")); }));
    Guild().SetWarLogDel(Bind<&SocietyWarCtrl::ShowLog>(this));

    // Set before the first tick. Otherwise a panel opened during a war would take that tick for
    // the start of the war and load everything twice.
    wasOpen_ = Guild().IsOpenWar(false);
    ShowTime();
    LoadAll();
    CallLater(Bind<&SocietyWarCtrl::Tick>(this), 1, 1);
}

void SocietyWarCtrl::BindButtons() {
    BindClick(logBtn, [] { SocietyWarLogCtrl::Create(); });
    // Members, extra fights, team list and room need a running war, and the argument true has the
    // player told when there is none. The other buttons work at any time.
    BindClick(stateBtn, [] {
        if (Guild().IsOpenWar(true)) SocietyWarMemberCtrl::Create(false);
    });
    BindClick(addActBtn, [] {
        if (Guild().IsOpenWar(true)) WarFights::OfferMore("refresh_count_not_enough");
    });
    BindClick(rewardBtn, Bind(this, [this] { SocietyWarRewardCtrl::Create(this); }));
    BindClick(teamListBtn, [] {
        if (Guild().IsOpenWar(true)) Teams().showRooms(PvpPlayId::SocietyWar);
    });
    BindClick(roomBtn, [] {
        if (Guild().IsOpenWar(true)) Teams().LoadTeamInfo();
    });
    BindClick(embattleBtn, [] { TeamEmbattleController::Create(PvpPlayId::SocietyWar); });
    BindClick(chatBtn, [] { ChatPanelCtrl::OpenOn(ChatManager::Page::Society); });
    BindClick(danmuBtn, [] { MsgDMPanel::Create(); });
}

void SocietyWarCtrl::ShowData() {
    danmuBtn->SetSprite(ChatManager::Instance().IsOpenMsgDM() ? "danmu" : "danmu_guan");
    leftCountLab->SetText(LanguageTool::GetText("time_format", WarFights::Left()));
    RefreshRoomBtn();
    ShowUnread();
    ShowLog();
}

void SocietyWarCtrl::RecoveryUI() {
    GuildPanel::RecoveryUI();
    LoadAll();
}

void SocietyWarCtrl::Tick() {
    const GlobalConfig& settings = GlobalConfig::Instance();
    const bool isOpen = Guild().IsOpenWar(false);
    // Comes first because the lines below may return early, and the countdown must go on while the
    // war is closed too.
    ShowTime();
    // Stores the new state and compares it with the old one, so opening and closing each load
    // everything once. LoadAll also sets both counters back to 0.
    if (std::exchange(wasOpen_, isOpen) != isOpen) return LoadAll();
    if (!isOpen) return;
    // With a setting of 10 the tenth tick loads. LoadPoints resets the counter whoever calls it,
    // so a load caused by news also puts off the next regular one.
    if (++pointSeconds_ >= settings.warPointRefreshTime) LoadPoints();
    if (++rankSeconds_ >= settings.warRankRefreshTime) LoadRanking();
}

void SocietyWarCtrl::ShowTime() {
    const bool isOpen = Guild().IsOpenWar(false);
    const std::int64_t end = isOpen ? Guild().GetEndTime() : Guild().GetStartTime();
    timeTitleLab->SetText(LanguageTool::GetText(isOpen ? "society_war_time" : "society_war_open_time"));
    // Not below 0, which also covers a missing schedule, where GetStartTime gives 0.
    timeLab->SetText(TimeText(std::max<std::int64_t>(end - GameManager::Instance().GetCurrentTime(), 0)));
}

void SocietyWarCtrl::LoadAll() {
    LoadPoints();
    LoadRanking();
}

void SocietyWarCtrl::LoadPoints() {
    pointSeconds_ = 0;
    Guild().GetSocietyWarPoints(Bind(this, [this](const JsonValue& reply) {
        RecvPoints(GameUtil::GetServerJsonToData(reply, NetCall::WAR_POINT_LIST));
    }));
}

void SocietyWarCtrl::LoadRanking() {
    rankSeconds_ = 0;
    // Its lines don't come to a callback here but through the delegate set in OnCreate.
    Guild().GetWarLog();
    Guild().GetWarThreeRank(Bind<&SocietyWarCtrl::RecvRanking>(this));
    Guild().GetMyWarRank(Bind<&SocietyWarCtrl::RecvMyRank>(this));
}

void SocietyWarCtrl::RecvPoints(const JsonValue& list) {
    ForEachEntry(list, [this](const JsonValue& json) {
        // Leaves out this entry only; the loop goes on with the next.
        if (json.HasKey("result")) return;
        const int id = json.Get("pointId").GetInt();
        // Makes the record when a point is first heard of and updates it later. Entries of a map
        // stay in place when others are added, which matters should a widget hold on to the
        // reference.
        WarPointInfo& point = pointInfos_[id];
        point.Init(json);
        // The comparison is correct between signed and unsigned. A point beyond the widgets, such
        // as 0 or one past the last, is stored but not drawn.
        if (id >= 1 && std::cmp_less_equal(id, points.size()))
            points[std::size_t(id - 1)]->InitWarPointInfo(point);
    });
}

void SocietyWarCtrl::RecvRanking(const JsonValue& reply) {
    Refill(guilds_, GameUtil::GetServerJsonToData(reply, NetCall::SOCIETY_WAR_RANK),
           [](auto& guilds, const JsonValue& json) { guilds.emplace_back(json); });
    ShowRanking();
    // During a war the first test ends the method and leaves the flag alone. The first ranking
    // after the war closes therefore still opens the window, and later ones don't.
    if (Guild().IsOpenWar(false) || std::exchange(hasShownLastWar_, true)) return;
    SocietyWarLastHurtCtrl::Create();
}

void SocietyWarCtrl::RecvMyRank(const JsonValue& reply) {
    const JsonValue data = GameUtil::GetServerJsonToData(reply, NetCall::SOCIETY_WAR_RANK);
    // An empty answer keeps the rank known before.
    if (data.IsNull()) return;
    myRank_ = WarSocirtyInfo(data);
    ShowRanking();
}

void SocietyWarCtrl::ShowRanking() {
    // Guilds with the same score stay in the server's order, even if the own guild's score is an older one.
    std::vector<WarSocirtyInfo> guilds = guilds_;
    // RankSocieties works on copies, so guilds_ and myRank_ stay as received for the next redraw,
    // whichever reply causes it.
    WarSocirtyInfo mine = myRank_;
    const bool isListed = RankSocieties(guilds, mine);
    FillCells(rankGrid, rankCell, guilds,
              [](WarSocietyItemCtrl& cell, const auto& guild) { cell.Init(guild); });
    // The separate row appears only for a guild that the list lacks. An empty id means that no
    // rank of its own has been received yet.
    myRankCtrl->Owner()->SetActive(!isListed && !mine.SocietyId.empty());
    if (!isListed) myRankCtrl->Init(mine);
}

// The newest lines, as many as there is room for.
void SocietyWarCtrl::ShowLog() {
    constexpr std::size_t room = 3;
    std::vector<SocietyWarLogInfo> lines = Guild().GetWarLogList();
    // The log is sorted newest first, so cutting the tail keeps the latest: of 5 lines the first 3
    // stay. Only the local list is cut.
    if (lines.size() > room) lines.erase(lines.begin() + room, lines.end());
    FillCells(logGrid, logCell, lines, [](SocietyWarLogItemctrl& row, const auto& line) { row.Init(line); });
}

void SocietyWarCtrl::ShowUnread() {
    const int count = ChatManager::Instance().ChatInfoRedCounts();
    chatRed->SetActive(count > 0);
    chatRedLab->SetText(std::to_string(count));
}

void SocietyWarCtrl::RefreshRoomBtn() {
    const MyTeamInfo* room = Teams().GetMyTeamInfo();
    // A team for another kind of battle doesn't count, so the player still sees the list of teams
    // to join.
    const bool isAtWar = room && room->PlayId == PvpPlayId::SocietyWar;
    teamListBtn->SetActive(!isAtWar);
    roomBtn->SetActive(isAtWar);
}

}  // namespace lordward
