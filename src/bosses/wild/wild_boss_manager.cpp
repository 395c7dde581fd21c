/*
 * Keeps the client's state for wild bosses: the table rows by id, the player's rest times and
 * boxes, the boss he fights and a hunt's result that he hasn't seen. Init has to run before a row
 * can be looked up. Server messages come in through the handlers that it binds, and go on to the
 * panels as dispatcher messages or through showKilled. A result that arrives during a battle or a
 * scene change waits in killed_ until CreateKillPanel takes it out.
 */
#include "bosses/wild/wild_boss_manager.h"

#include <algorithm>
#include <utility>

#include "battle/battle_manager.h"
#include "bosses/boss_health.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "config/load_table.h"
#include "engine/core/boxed.h"
#include "foundation/make_manager.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/time_utility.h"
#include "game_config_wild_boss.pb.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/bosses.h"
#include "net/game_manager.h"
#include "net/net_cmd_manager.h"
#include "net/net_receive_manager.h"
#include "player/player_info.h"
#include "ui/scenes/kx_scene_manager.h"

namespace lordward {

template class ISingletonManager<WildBossManager>;

namespace {

enum Message { Settled = 23, StateChange = 25 };

// With a start of 1000, 5 minutes and the clock at 1200, 100 seconds are left; past 1300 the
// result is negative, which callers read as no rest.
std::int64_t RestOf(std::int64_t time, int minutes) {
    return TimeUtility::Later(time, std::int64_t{minutes} * 60) - GameManager::Instance().GetCurrentTime();
}

}  // namespace

void WildBossManager::Init() {
    rows_.clear();
    // The index keeps pointers to the rows, hence the loop by reference; they hold only while the
    // loaded table stays in place.
    for (const auto& row : LoadTable<GameConfigWildBoss>().root()) rows_[row.Id()] = &row;
    NetCmdManager::RegisterMessage(Message::Settled, Bind<&WildBossManager::WildBossBeKilled>(this));
    NetCmdManager::RegisterMessage(Message::StateChange, Bind<&WildBossManager::OnStateChange>(this));
    QZMsgDispatcher::RegisterMsg(SceneEvent::START_NEW_SCENE,
                                 Bind<&WildBossManager::ShowKilledOutsideBattles>(this));
}

// A waiting result stays in killed_: killedOf_ ties it to its player, so it isn't shown to another
// one.
void WildBossManager::Clear() {
    rows_.clear();
    info_ = WildBossInfo(nullptr);
    curBoss_.reset();
    log.Forget();
    QZMsgDispatcher::RemoveMsg(SceneEvent::START_NEW_SCENE,
                               Bind<&WildBossManager::ShowKilledOutsideBattles>(this));
}

void WildBossManager::LoadInfo(const JsonValue& json) { info_ = WildBossInfo(json); }

std::int64_t WildBossManager::RestSince(std::int64_t time) const {
    return RestOf(time, GlobalConfig::Instance().wildBossFightCdTime);
}

std::int64_t WildBossManager::BoxRest() const {
    return RestOf(info_.openBoxTime, GlobalConfig::Instance().wildBossOpenBoxCdTime);
}

int WildBossManager::GetClearCoolTimeCost(bool isBattleCool) const {
    const std::vector<int>& prices = GlobalConfig::Instance().wildBossFightBossCdCosList;
    if (prices.empty()) return 0;
    const int count = isBattleCool ? info_.clearFightBossCount : info_.clearFightPlayerCount;
    // The index is held inside the list: with three prices, a count of 5 still takes the last one
    // and a negative count the first.
    return prices[std::min(std::size_t(std::max(count, 0)), prices.size() - 1)];
}

const WildBossEntity* WildBossManager::GetCurWildBossEntity() const {
    return curBoss_ ? GetWildBossEntityById(curBoss_->configId) : nullptr;
}

std::int64_t WildBossManager::GetCurWildBossMaxHp() const {
    // The server's figure wins; without one, health is worked out from the row and the boss's
    // level. A row implies that curBoss_ is set, so the dereference below needs no check.
    if (curBoss_ && curBoss_->maxHp > 0) return curBoss_->maxHp;
    const WildBossEntity* row = GetCurWildBossEntity();
    return row ? BossHealth(row->BossHp(), curBoss_->bossLevel) : 0;
}

void WildBossManager::OnBattle() {
    AskWithMask(NetProtocol::ON_WILD_BOSS_GAME_START, {}, [](const JsonValue& reply) {
        // The reply comes later, and Clear may have dropped the boss by then.
        if (!Instance().GetCurWildBossEntity()) return;
        BattleManager::Instance().Enter(BattleType::PveWildBoss, NetReceiveManager::ExtractCommand(
                                                                     NetCall::ON_WILD_BOSS_HERO_TEAM, reply));
    });
}

bool WildBossManager::ShowRed() const { return CanCall() || CanOpenBox(); }

bool WildBossManager::CanCall() const {
    return KnapsackManager::Instance().GetItemNum(KnapsackType::NormalBossCallTicket) > 0;
}

bool WildBossManager::CanOpenBox() const { return !info_.boxList.empty() && BoxRest() <= 0; }

std::string WildBossManager::GetMsgTop(int id) const {
    const WildBossEntity* row = GetWildBossEntityById(id);
    return row ? LanguageTool::GetText("message_tips_wild_boss", LanguageTool::GetText(row->Name())) : "";
}

void WildBossManager::WildBossBeKilled(const JsonValue& message) {
    killed_ = message;
    killedOf_ = PlayerInfo::Instance().GpId;
    QZMsgDispatcher::FireMsg(SceneEvent::CLOSE_WILD_BOSS_BATTLE_PANEL);
    log.Clear();
    ShowKilledOutsideBattles();
}

void WildBossManager::ShowKilledOutsideBattles() {
    if (BattleManager::Instance().IsOnBattle() || KXSceneManager::GetInstance().IsLoadingScene()) return;
    CreateKillPanel();
}

void WildBossManager::CreateKillPanel() {
    // Taken out before the callback runs, so a second call finds null and shows nothing. Another
    // player's result is dropped here too.
    const JsonValue killed = std::exchange(killed_, nullptr);
    if (!killed.IsNull() && killedOf_ == PlayerInfo::Instance().GpId) showKilled(killed);
}

void WildBossManager::OnStateChange(const JsonValue& message) {
    QZMsgDispatcher::FireMsg(SceneEvent::CLOSE_WILD_BOSS_STATUE_CHANGE,
                             {message.Get("id").GetString(), message.Get("isDead").GetInt()});
}

}  // namespace lordward
