/*
 * Shows one point of the guild war with its holder, defenders and rewards, and lets the player
 * attack it or join its defence. Create supplies the config row and the point's state, which
 * ShowData draws. While the panel is open, server pushes and Reload update info_, and the button's
 * action follows from whether the point belongs to the player's guild. Joining the defence keeps
 * the panel open, whereas a successful attack request closes it.
 */
#include "guild/war/war_point_panel_ctrl.h"

#include "arena/team/team_chapter_manager.h"
#include "battle_total_function_entity.pb.h"
#include "config/language_tool.h"
#include "foundation/entries.h"
#include "foundation/qz_msg_dispatcher.h"
#include "guild/society_manager.h"
#include "guild/war/war_fights.h"
#include "net/ask.h"
#include "net/codes/guild.h"
#include "net/net_receive_manager.h"
#include "pvp/pvp_battle_log_manager.h"
#include "pvp/pvp_constants.h"
#include "social/players/player_info_panel_controller.h"
#include "society_war_point_entity.pb.h"
#include "society_war_point_reward_entity.pb.h"
#include "ui/items/reward_grid.h"
#include "ui/lists/cells.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(SocietyWarPointIconItem);
REGISTER_COMPONENT(WarPointPanelCtrl);

namespace {

SocietyManager& Guild() { return SocietyManager::Instance(); }

std::size_t MostDefenders() {
    const auto* play = PvpBattleLogManager::Instance().GetBattleTotalFunctionEntity(PvpPlayId::SocietyWar);
    // Without the config row there are no places at all: the grid gets no slots, and Defend treats
    // the point as full.
    return play ? std::size_t(play->MaxPlayer()) : 0;
}

}  // namespace

void SocietyWarPointIconItem::Init(const HeadIconInfo* defender) {
    // Null means a free place: the slot remains in the grid but its head is hidden.
    headCtrl->Owner()->SetActive(defender != nullptr);
    if (!defender) return;
    headCtrl->Init(defender->Icon, defender->IconFrame, 0, true);
    // The id and the NPC flag are copied, because defender points into a list that a later update
    // may replace. A click on an NPC opens no profile.
    headCtrl->SetCallback(PlayerHeadCtrl::Click([gpId = defender->GpId, isNpc = defender->isNpc] {
        if (!isNpc) PlayerInfoPanelController::CreateByGpId(gpId, false);
    }));
}

void WarPointPanelCtrl::Create(const WarPointInfo& point) {
    const SocietyWarPointEntity* row = Guild().GetWarPoint(point.PointId);
    // The check comes before the panel is created, since ShowData uses row_ without testing it.
    if (!row) return (void)WeakTipCtrl::CreateTip("point_not_exict");
    auto* panel = UIComponent::Create<WarPointPanelCtrl>(PATH);
    panel->row_ = row;
    panel->info_ = point;
    panel->ShowData();
}

void WarPointPanelCtrl::OnCreate() {
    GuildPanel::OnCreate();
    BindClick(closeBtn, Bind(this, [this] { End(); }));
    BindClick(fightBtn, Bind<&WarPointPanelCtrl::OnBtn>(this));
    QZMsgDispatcher::RegisterMsg(SceneEvent::SOCIETY_WAR_POINT_REFRESH,
                                 Bind<&WarPointPanelCtrl::Reload>(this));
    const auto update = [this](const JsonValue& push) {
        ForEachEntry(push.Get("data"), [this](const JsonValue& point) {
            // A push can carry several points, so those with another id are passed over. Entries
            // with a "result" key are also skipped and leave info_ as it is.
            if (!point.HasKey("result") && point.Get("pointId").GetInt() == info_.PointId) info_.Init(point);
        });
    };
    for (const int code : {NetCall::SOCIETY_WAR_OCCUPY_POINT, NetCall::WAR_POINT_LIST})
        NetReceiveManager::Instance().AddHandler(code, Bind(this, update));
}

void WarPointPanelCtrl::ShowData() {
    titleLab->SetTextKey(row_->Name());
    icon->SetSprite("war_point_" + std::to_string(row_->Level()));
    holderLab->SetText(info_.Society.empty() ? LanguageTool::GetText("none") : info_.Society);
    speedLab->SetText(std::to_string(row_->Productivity()) + "/S");
    fightLab->SetText(LanguageTool::GetText(info_.IsMine() ? "society_def" : "war_attack"));
    // 0 means the player guards no point. Otherwise the button is disabled and the label names the
    // guarded point, which may be a different one from this.
    const int watched = Guild().war.currentSocietyPointId;
    fightBtn->SetUsable(watched == 0);
    watchLab->Owner()->SetActive(watched != 0);
    watchLab->SetText(LanguageTool::GetText("society_on_watch", Guild().GetWarPointName(watched)));

    // The vector starts with a null for each place. With 5 places and 2 defenders the first two
    // are set and three stay free; defenders beyond the limit are not shown.
    std::vector<const HeadIconInfo*> defenders(MostDefenders());
    for (std::size_t i = 0; i < std::min(defenders.size(), info_.Defenders.size()); ++i) {
        defenders[i] = &info_.Defenders[i];
    }
    FillCells(defenderGrid, defenderCell, defenders,
              [](SocietyWarPointIconItem& cell, const HeadIconInfo* defender) { cell.Init(defender); });

    const SocietyWarPointRewardEntity* reward = Guild().GetWarPointReward(info_.Level);
    ShowRewards(*rewardGrid, reward ? RewardsOf(reward->rewardinfo()) : std::vector<Reward>());
}

void WarPointPanelCtrl::Reload() {
    Ask(NetProtocol::SOCIETY_WAR_POINT, {{"pointId", info_.PointId}},
        Bind(this, [this](const JsonValue& reply) {
            const JsonValue data = GameUtil::GetServerJsonToData(reply, NetCall::SOCIETY_WAR_POINT);
            if (!data.IsNull()) info_.Init(data);
        }));
}

void WarPointPanelCtrl::OnBtn() {
    // The war's state and the player's post are checked again at the click, as both can change
    // after the button was drawn.
    if (!Guild().IsOpenWar(true) || Guild().war.currentSocietyPointId != 0) return;
    info_.IsMine() ? Defend() : Attack();
}

void WarPointPanelCtrl::Defend() {
    if (info_.Defenders.size() >= MostDefenders()) {
        return (void)WeakTipCtrl::CreateTip("point_full_go_other_point");
    }
    const auto joined = [this] {
        TeamChapterManager::Instance().LoadTeamInfo();
        WeakTipCtrl::CreateTip("success_join_defend_team");
        // This panel listens to the message too, so firing it also runs Reload here and fetches
        // the new defenders.
        QZMsgDispatcher::FireMsg(SceneEvent::SOCIETY_WAR_POINT_REFRESH);
    };
    // Success runs joined; Reload is handed over as the other callback, to fetch the point's state
    // anew.
    Guild().SocietyWarPointDef(info_.PointId, Bind(this, joined), Bind<&WarPointPanelCtrl::Reload>(this));
}

void WarPointPanelCtrl::Attack() {
    // With no fight left the click just leads to the offer. Buying one doesn't start the attack,
    // so the player has to press the button again.
    if (WarFights::Left() < 1) return WarFights::OfferMore("battle_count_is_over_again_tomorrow");
    const auto fought = [this] {
        // The team is loaded again before the panel ends, as it is after joining a defence.
        TeamChapterManager::Instance().LoadTeamInfo();
        End();
    };
    Guild().SocietyWarPointFight(info_.PointId, Bind(this, fought), Bind<&WarPointPanelCtrl::Reload>(this));
}

}  // namespace lordward
