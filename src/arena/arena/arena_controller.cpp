/*
 * Fills the arena window and handles its buttons. RequestData asks the server for the opponents
 * and counts, OnData stores them in datas_, remainCount_ and hasBuyTimes_, and ShowData draws from
 * these and from the state in ArenaManager, which also holds the rank. Until the first valid
 * answer isLoaded_ keeps the rank and the count blank and stops the purchase of fights. The
 * handlers check the limits known here first, and only then open a dialog or send a request.
 */
#include "arena/arena/arena_controller.h"

#include <algorithm>

#include "arena/arena/arena_manager.h"
#include "arena/arena/arena_record_ctr.h"
#include "arena/arena/arena_reward_ctr.h"
#include "arena/arena/arena_stars_panel.h"
#include "arena/line_up/team_embattle_controller.h"
#include "arena/team/team_chapter_manager.h"
#include "base_entity.pb.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "foundation/entries.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/text_format.h"
#include "heroes/hero_manager.h"
#include "items/knapsack_manager.h"
#include "items/knapsack_type.h"
#include "net/ask.h"
#include "net/codes/arena.h"
#include "net/game_manager.h"
#include "player/player_info.h"
#include "player/player_manager.h"
#include "pvp/pvp_battle_log_manager.h"
#include "pvp/pvp_constants.h"
#include "pvp_battle_function_entity.pb.h"
#include "shop/store/store_ctrl.h"
#include "shop/store_types.h"
#include "social/rank_manager.h"
#include "social/rankings/rank_panel_ctrl.h"
#include "ui/controls/red_point.h"
#include "ui/dialogs/cost_confirm_dlg.h"
#include "ui/display/colors.h"
#include "ui/display/stars.h"
#include "ui/hooks.h"
#include "ui/items/reward_grid.h"
#include "ui/lists/cells.h"
#include "ui/navigation/opens.h"
#include "ui/tips/weak_tip_ctrl.h"
#include "vorn_arena_record_datas.pb.h"

namespace lordward {

REGISTER_COMPONENT(ArenaController);

OPENS(KingdomWar, ArenaController);

namespace {

ArenaManager& Arena() { return ArenaManager::Instance(); }

using Heroes = std::vector<const HeroInfo*>;

// Leaves out empty places (0 or less) and ids that HeroManager doesn't find, so the result can be
// shorter than the line-up: {5, 0, 9} without a hero 9 gives hero 5 alone.
Heroes HeroesOf(const std::vector<int>& lineUp) {
    Heroes heroes;
    for (int heroId : lineUp) {
        const HeroInfo* hero = heroId > 0 ? HeroManager::Instance().GetHeroInfoById(heroId) : nullptr;
        if (hero) heroes.push_back(hero);
    }
    return heroes;
}

// The power of the heroes and the lord.
std::int64_t PowerOf(const Heroes& heroes) {
    std::int64_t power = PlayerManager::Instance().GetMainHeroBattleSword();
    for (const HeroInfo* hero : heroes) power += hero->battleSword;
    return power;
}

// The player's line-up, or his best heroes while he has none.
Heroes Attackers() {
    const auto* lineUp = TeamChapterManager::Instance().GetChaptersBattleFormationInfo(PvpPlayId::Arena);
    // A line-up that exists is used even if its places are all empty; only a null one leads to the
    // best heroes below.
    if (lineUp) return HeroesOf(*lineUp);
    const auto* play = PvpBattleLogManager::Instance().GetPvpBattleFunctionEntity(PvpPlayId::Arena);
    Heroes best = HeroManager::Instance().GetHeroInfoList();
    // Cuts from the end, so the list has to come with the best heroes first. A limit of 5 keeps
    // five of eight heroes, but all of three.
    if (play && std::cmp_less(play->MaxHeroNum(), best.size())) best.resize(std::size_t(play->MaxHeroNum()));
    return best;
}

}  // namespace

void ArenaController::OnCreate() {
    UIRootComponent::OnCreate();
    BindButtons();
    for (auto& item : items) {
        item->onChallenge = Bind<&ArenaController::OnChallenge>(this);
        // The cells stay hidden until ShowEnemies has an opponent for them.
        item->Owner()->SetActive(false);
    }
    // Each of these can make the shown opponents or counts out of date: the day changes,
    // ArenaManager reports a new state of the rank warning, or a battle ends.
    for (auto event :
         {SceneEvent::NEW_DAY_UPDATE, SceneEvent::ARENA_RANK_BATTLE_RED, SceneEvent::BATTLE_FINISH_ENTER}) {
        QZMsgDispatcher::RegisterMsg(event, Bind<&ArenaController::RequestData>(this));
    }
    RequestData();
}

void ArenaController::BindButtons() {
    // No callback goes along here, unlike in OnChallenge, because no fight is to follow.
    BindClick(embattleBtn, [] { TeamEmbattleController::Create(PvpPlayId::Arena, nullptr, true); });
    BindClick(recordBtn, [] { UIComponent::Create<ArenaRecordCtr>(ArenaRecordCtr::PATH); });
    BindClick(rankBtn, Bind<&ArenaController::OnRank>(this));
    BindClick(storeBtn, [] { StoreCtrl::Create(StoreTabId::ArenaStore); });
    BindClick(rewardBtn, [] { UIComponent::Create<ArenaRewardCtr>(ArenaRewardCtr::PATH); });
    BindClick(addBtn, Bind<&ArenaController::OnAdd>(this));
    BindClick(changeBtn, Bind<&ArenaController::OnChange>(this));
    BindClick(starBtn, [] { UIComponent::Create<ArenaStarsPanel>(ArenaStarsPanel::PATH); });
}

void ArenaController::ShowData() {
    const PlayerInfo& player = PlayerInfo::Instance();
    headCtrl->Init(player.Icon, player.HeadFrame, player.Level, false);
    nameLab->SetText(player.Name);
    ShowRank();
    ShowCount();
    ShowDefence();
    ShowEnemies();
    ShowStarTask();
    ShowRedDots();
}

void ArenaController::RequestData() {
    // The time comes from the log kept on the device, and OnData merges the arenaLogs of the
    // answer into that same log.
    Ask(NetProtocol::ON_GET_ARENA_DATA,
        {{"isGuide", uiHooks.isGuiding() ? 1 : 0}, {"lastLogTime", Arena().GetRecordDatas().lastlogtime()}},
        Bind<&ArenaController::OnData>(this));
}

void ArenaController::OnData(const JsonValue& reply) {
    const JsonValue data = GameUtil::GetServerJsonToData(reply, NetCall::ON_ARENA_DATA);
    // An answer without arena data leaves everything as it was, isLoaded_ included.
    if (data.IsNull()) return;
    isLoaded_ = true;
    remainCount_ = data.Get("battleTimes").GetInt();
    hasBuyTimes_ = data.Get("hasBuyTimes").GetInt();
    Arena().SaveLogToFile(data.Get("arenaLogs"));
    // Entries are overwritten in place, and the list grows only when more opponents come than it
    // holds. The resize below then drops the rest: with five held and three received, three are
    // refilled and two removed.
    std::size_t count = 0;
    ForEachEntry(data.Get("ranks"), [&](const JsonValue& enemy) {
        if (datas_.size() == count) datas_.emplace_back();
        datas_[count].SetInfo(enemy);
        ++count;
    });
    datas_.resize(count);
}

void ArenaController::ShowRank() {
    // Before the first answer the rank may still be 0, which would look like a real place.
    rankLab->SetText(isLoaded_ ? std::to_string(Arena().myArenaRank) : "");
    ShowRewards(*rewardGrid,
                RewardsOf(RankManager::Instance().GetRankReward(RankType::ArenaRank, Arena().myArenaRank)),
                0.62f);
}

void ArenaController::ShowCount() {
    const int most = GlobalConfig::Instance().maxBattleCountOfArena;
    countLab->SetText(isLoaded_ ? FormatText("{0}/{1}", remainCount_, most) : "");
}

// Recommends the strongest opponent who isn't stronger than the player, or else the weakest.
void ArenaController::ShowEnemies() {
    const std::size_t count = std::min(items.size(), datas_.size());
    const std::int64_t ownPower = PowerOf(Attackers());
    // The value count stands for "none found yet", as it is no valid index.
    std::size_t best = count;
    for (std::size_t i = 0; i < count; ++i) {
        // Equal power still counts as not stronger. Among those left the better place decides, not
        // the power: for an own power of 100 and opponents of rank 10 with 120, rank 14 with 90
        // and rank 20 with 95, the second is picked.
        if (datas_[i].BattleSword > ownPower) continue;
        if (best == count || datas_[i].Rank < datas_[best].Rank) best = i;
    }
    // Goes over all cells, not just the first count, so that those filled by a longer earlier list
    // are hidden again.
    for (std::size_t i = 0; i < items.size(); ++i) {
        items[i]->Owner()->SetActive(i < count);
        if (i >= count) continue;
        items[i]->Refresh(datas_[i], ownPower);
        // If everybody is stronger, best is still count and the first cell gets the mark.
        items[i]->SetRecommended(i == (best == count ? 0 : best));
    }
}

void ArenaController::ShowDefence() {
    const auto* lineUp = TeamChapterManager::Instance().GetDefendBattleFormationInfo(PvpPlayId::Arena);
    // Unlike Attackers, this has no fallback to the best heroes. Without a defence the grid is
    // empty, and the label shows the lord's power alone, with which PowerOf begins.
    const Heroes heroes = lineUp ? HeroesOf(*lineUp) : Heroes();
    FillCells(defenceGrid, heroCell, heroes, [](HeroItemCtrl& cell, auto* hero) { cell.Init(*hero, 1); });
    defenceLab->SetText(std::to_string(PowerOf(heroes)));
}

void ArenaController::ShowStarTask() {
    const auto& task = Arena().starsBuffInfo;
    // The lines below read the task, so they may only run when there is one.
    starBtn->SetActive(task.has_value());
    if (!task) return;
    GameUtil::SetCampSprite(campIcon.Get(), task->camp);
    starLab->SetText(GameUtil::GetColorStarString(task->quality, GameUtil::YellowStar));
    taskLab->SetText(task->GetTaskTarget());
    ShowRewards(*starGrid, task->GetReward(), 0.44f);
    SetTouchable(starGrid, false);  // the whole button leads to the task
}

void ArenaController::ShowRedDots() {
    GameUtil::SetRedPoint(rewardBtn.Get(), Arena().IsRewardRed());
    GameUtil::SetRedPoint(recordBtn.Get(), Arena().arenaRankDecRedPoint == 1, false, RedPoint::news);
    GameUtil::SetRedPoint(starBtn.Get(), Arena().IsStarRewardRed() || Arena().hasStarsShareApply);
}

// The opponent is the one whom the player has tapped, whoever stands there by the time the line-up is saved.
void ArenaController::OnChallenge(const std::string& gpId) {
    // Stops before the line-up opens. The count is the one from the last answer, and is 0 until
    // the first has come.
    if (remainCount_ <= 0) return (void)WeakTipCtrl::CreateTip("server_error_message_4404");
    // The id is captured by copy, since gpId is a reference and the callback can run after this
    // method has returned.
    TeamEmbattleController::Create(PvpPlayId::Arena, Bind(this, [gpId] {
                                       AskWithMask(NetProtocol::ON_ARENA_BATTLE, {{"targetGpId", gpId}});
                                   }));
}

void ArenaController::OnAdd() {
    // Until then both counters are 0 by default and would give a wrong price and limit.
    if (!isLoaded_) return;
    const GlobalConfig& settings = GlobalConfig::Instance();
    const std::vector<int>& prices = settings.buyArenaCountMoney;
    if (hasBuyTimes_ >= settings.buyArenaCountMax || prices.empty()) {
        return (void)WeakTipCtrl::CreateTip("buy_count_limit");
    }
    // The price depends on the purchases already made, and the last one holds for all further
    // purchases: with prices of 10, 20 and 50, the first costs 10, the third 50 and the fifth 50
    // as well. The lower bound of 0 keeps a negative count from becoming a huge index, and the
    // list can't be empty here, so size() - 1 doesn't wrap.
    const int price =
        prices[std::min(static_cast<std::size_t>(std::max(hasBuyTimes_, 0)), prices.size() - 1)];
    if (KnapsackManager::Instance().GetItemNum(KnapsackType::Diamond) < price) {
        return (void)WeakTipCtrl::CreateTip("not_enough_10000");
    }
    // Fights can't be bought beyond the daily maximum, so one must have been used first.
    if (remainCount_ >= settings.maxBattleCountOfArena) {
        return (void)WeakTipCtrl::CreateTip("server_error_message_4402");
    }
    CostConfirmDlg::Create(KnapsackType::Diamond, price, Bind<&ArenaController::Buy>(this), nullptr, "",
                           LanguageTool::GetText("buy_arena_count"), "");
}

// Runs once the player has confirmed. The counters are taken from the answer rather than counted
// up here, so they match the server's; an answer without data changes nothing. The opponents stay
// as they are.
void ArenaController::Buy() {
    Ask(NetProtocol::ON_BUY_ARENA_COUNT, {}, Bind(this, [this](const JsonValue& reply) {
            const JsonValue data = GameUtil::GetServerJsonToData(reply, NetCall::ON_ARENA_DATA);
            if (data.IsNull()) return;
            hasBuyTimes_ = data.Get("hasBuyTimes").GetInt();
            remainCount_ = data.Get("battleTimes").GetInt();
        }));
}

void ArenaController::OnChange() {
    const std::int64_t now = GameManager::Instance().GetCurrentTime();
    // The lock includes its last moment: with a refresh time of 5, a tap at 1000 blocks further
    // ones up to and including 1005. It holds for this button only, as the events call RequestData
    // directly.
    if (lockTime_ >= now) return;
    lockTime_ = now + GlobalConfig::Instance().arenaEnemyRefreshTime;
    RequestData();
}

void ArenaController::OnRank() {
    constexpr int places = 50;
    // The ranking opens from the callback, after the answer to the request for its places.
    AskWithMask(NetProtocol::ON_GET_RANK_DATA, {{"num", places}},
                Bind(this, [] { RankPanelCtrl::Create(RankType::ArenaRank); }));
}

}  // namespace lordward
