/*
 * Fills the rows of a wild boss's ranking and of its battle log, and lets the player rob others
 * from both. Init writes a record into the widgets and picks the buttons that fit the boss's state
 * and the player's rest. Clicks from either kind of row end in RobOrClear, which sends the robbery
 * or opens the dialog that sells the end of the rest. The rest itself is read from WildBossManager
 * each time, so the rows hold no timer.
 */
#include "bosses/wild/wild_boss_menber_item.h"

#include "bosses/wild/wild_boss_manager.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "items/knapsack_type.h"
#include "net/ask.h"
#include "net/codes/bosses.h"
#include "player/player_info.h"
#include "ui/dialogs/cost_confirm_dlg.h"
#include "ui/display/hero_texts.h"
#include "ui/display/item_texts.h"
#include "ui/tips/weak_tip_ctrl.h"
#include "wild_boss_entity.pb.h"

namespace lordward {

REGISTER_COMPONENT(WildBossMenberItem);
REGISTER_COMPONENT(WildBossLogItem);

namespace {

WildBossManager& Bosses() { return WildBossManager::Instance(); }

bool IsOwn(const std::string& gpId) { return gpId == PlayerInfo::Instance().GpId; }

void ClearRobRest() {
    constexpr int robbing = 2;
    // The rest may run out while the dialog is open; then there is nothing left to end and no
    // request goes out.
    if (Bosses().RobRest() > 0) Ask(NetProtocol::ON_WILD_BOSS_CLEAR_COOL_TIME, {{"type", robbing}});
}

}  // namespace

void WildBossMenberItem::OnCreate() {
    // The ids are read at the click, not here, since Init sets them later and may set them again
    // for another member. Both buttons share the handler because RobOrClear decides by the rest at
    // that moment.
    const auto rob = Bind(this, [this] { RobOrClear(bossId_, gpId_); });
    BindClick(robBtn, rob);
    BindClick(clearBtn, rob);
    BindClick(notRobBtn, [](SceneObject*) { WeakTipCtrl::CreateTip("not_in_rob_time"); });
}

void WildBossMenberItem::Init(const WildBossConfig& boss, const WildBossMenberConfig& member) {
    bossId_ = boss.boss.id;
    gpId_ = member.gpId;
    ground->SetSprite(IsOwn(gpId_) ? "row_chosen" : "row");
    headSp->SetSprite(GameUtil::GetIconString(member.icon));
    rankLab->SetText(std::to_string(member.rank));
    nameLab->SetText(FormatText("{0} {1}", LanguageTool::GetText("level_format", member.level),
                                LanguageTool::WithoutCodes(member.name)));
    societyLab->SetText(member.societyName);
    powerLab->SetText(std::to_string(member.battleSword));
    scoreLab->SetText(std::to_string(member.score));
    ownerObj->SetActive(member.isOwner);
    const WildBossEntity* row = Bosses().GetWildBossEntityById(boss.boss.configId);
    boxSp->SetSprite(row ? GameUtil::GetItemIconOfId(row->BoxId()) : "null");
    boxLab->SetText(FormatText("x{0}", BoxesOf(member.rank, int(boss.menberList.size()))));

    // At most one of the three buttons shows, and none on the player's own row. The state is taken
    // once: a rest that ends later leaves clearBtn up until the next Init, but a click on it then
    // robs at once.
    const bool isRobTime = boss.boss.bossStatue == WildBossStatue::Rob, isResting = Bosses().RobRest() > 0;
    robBtn->SetActive(!IsOwn(gpId_) && isRobTime && !isResting);
    clearBtn->SetActive(!IsOwn(gpId_) && isRobTime && isResting);
    notRobBtn->SetActive(!IsOwn(gpId_) && !isRobTime);
}

int WildBossMenberItem::BoxesOf(int rank, int members) {
    const GlobalConfig& settings = GlobalConfig::Instance();
    // Small groups are paid by place: rank 1 takes the first entry, and a rank below 1 or past the
    // list's end gets 0.
    if (members <= settings.wildBossRewardBoxTopPlayers) {
        const std::vector<int>& boxes = settings.wildBossTop3Reward;
        return rank >= 1 && std::size_t(rank) <= boxes.size() ? boxes[std::size_t(rank) - 1] : 0;
    }
    for (const auto& range : settings.wildBossRewardRangeList) {
        // Larger groups are paid by share of the ranking, with the start excluded and the end
        // included. A range from 0.25 to 0.5 among 20 members covers ranks 6 to 10. The first
        // range that fits wins.
        if (range.start * float(members) < float(rank) && float(rank) <= range.end * float(members)) {
            return range.boxCount;
        }
    }
    return 0;
}

void WildBossMenberItem::RobOrClear(const std::string& bossId, const std::string& gpId) {
    if (Bosses().RobRest() <= 0) {
        AskWithMask(NetProtocol::ON_WILD_BOSS_ROB_OTHER_PLAYER, {{"bossId", bossId}, {"targetGpId", gpId}});
        return;
    }
    // Passing false asks for the price before a robbery, which grows with its own count and not
    // with that of the boss fights.
    CostConfirmDlg::Create(KnapsackType::Diamond, Bosses().GetClearCoolTimeCost(false), &ClearRobRest,
                           nullptr, LanguageTool::GetText("buy_confirm"), "",
                           LanguageTool::GetText("clear_battle_cool_time_spend"))
        ->SetUpTip();
}

void WildBossLogItem::Init(const WildBossLogMsgEntity& log, const std::string& bossId) {
    const bool isRobbery = log.type() == RobPlayer;
    // Only a robbery by someone else against this player can be paid back, so robBtn depends on
    // both ids. Other robberies, his own included, use the text that names both sides.
    const bool wasRobbed = isRobbery && !IsOwn(log.battlegpid()) && IsOwn(log.targetgpid());
    robBtn->SetActive(wasRobbed);
    if (log.type() == BattleBoss) {
        textLab->SetText(
            LanguageTool::GetText("wild_boss_battle_boss_log_format", log.battlename(), log.deltascore()));
    } else if (wasRobbed) {
        textLab->SetText(
            LanguageTool::GetText("wild_boss_be_rob_log_format", log.battlename(), log.deltascore()));
    } else if (isRobbery) {
        textLab->SetText(LanguageTool::GetText("wild_boss_rob_player_log_format", log.battlename(),
                                               log.targetname(), log.deltascore()));
    }
    // The lambda takes copies of both ids because it runs after the references passed to Init may
    // have ended.
    BindClick(robBtn, Bind(this, [bossId, gpId = log.battlegpid()] {
                  WildBossMenberItem::RobOrClear(bossId, gpId);
              }));
}

}  // namespace lordward
