/*
 * Holds the shared state of the world boss: its config rows, the red bags, the box and the
 * player's battle counts. Init fills the tables and registers the handlers through which server
 * messages change the red bags and the box. Whether the boss is open, the box is there or a bag
 * has expired is worked out from the time at each call, so no timer has to update a stored state.
 */
#include "bosses/world/world_boss_manager.h"

#include <algorithm>
#include <tuple>

#include "battle/battle_manager.h"
#include "bosses/boss_health.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "config/load_table.h"
#include "foundation/entries.h"
#include "foundation/make_manager.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/time_utility.h"
#include "game_config_world_boss.pb.h"
#include "game_config_world_boss_wave.pb.h"
#include "net/ask.h"
#include "net/codes/bosses.h"
#include "net/game_manager.h"
#include "net/net_cmd_manager.h"
#include "ui/scenes/kx_scene_manager.h"

namespace lordward {

template class ISingletonManager<WorldBossManager>;

namespace {

// Boss 3 at level 25 gets the key 3025. Keys stay unique only for levels from 0 to 999: boss 1 at
// level 1000 would share the key 2000 with boss 2 at level 0.
int KeyOf(int id, int level) { return id * 1000 + level; }

std::int64_t Now() { return GameManager::Instance().GetCurrentTime(); }

// Whether the player is in a battle, or on the way from one scene to another.
bool IsPlayerBusy() {
    // HasInstance is tested before GetInstance, and a missing scene manager counts as busy.
    return BattleManager::Instance().IsOnBattle() || !KXSceneManager::HasInstance() ||
           KXSceneManager::GetInstance().IsLoadingScene();
}

}  // namespace

void WorldBossManager::Init() {
    Clear();
    // The maps store pointers to the rows, not copies, so the loaded tables must stay in memory as
    // long as the maps are used.
    for (const auto& row : LoadTable<GameConfigWorldBoss>().root()) {
        bosses_[KeyOf(row.Id(), row.Level())] = &row;
    }
    for (const auto& row : LoadTable<GameConfigWorldBossWave>().root()) waves_[row.Id()] = &row;
    for (int code : {NetCall::WORLD_BOSS_RED_BAG_LOAD, NetCall::WORLD_BOSS_RED_BAG_UPDATE}) {
        NetCmdManager::Register(code, Bind<&WorldBossManager::UpdateRedBagList>(this));
    }
    for (int code : {NetCall::WORLD_BOSS_BOX_OPEN_COUNT, NetCall::WORLD_BOSS_BOX_OPEN_TIME}) {
        NetCmdManager::Register(code, Bind<&WorldBossManager::UpdateBossBoxCreateTime>(this));
    }
}

void WorldBossManager::Clear() {
    bosses_.clear();
    waves_.clear();
    redBags_.clear();
    helpHeroId = battleCount = battleCountLimit = 0;
    timeFlag = 0;
}

// Only keys that are present are taken over, so a partial reply leaves the other values unchanged.
void WorldBossManager::SetWorldBossInfo(const JsonValue& json) {
    if (json.HasKey("heroId")) helpHeroId = json.Get("heroId").GetInt();
    if (json.HasKey("count")) battleCount = json.Get("count").GetInt();
    if (json.HasKey("countLimit")) battleCountLimit = json.Get("countLimit").GetInt();
    if (json.HasKey("timeFlag")) timeFlag = json.Get("timeFlag").GetLong();
}

const WorldBossEntity* WorldBossManager::GetWorldBossEntity(int id, int level) const {
    return bosses_.Get(KeyOf(id, level));
}

// Gives 0 when the current boss has no config row.
std::int64_t WorldBossManager::GetCurWorldBossHp() const {
    const WorldBossEntity* boss = GetCurWorldBossEntity();
    return boss ? BossHealth(boss->BossHp(), BossLv) : 0;
}

// Covers ten levels from the given one on, so level 5 gives 5 to 14. Levels without a row are
// skipped; the result can therefore be shorter, and each entry carries its own level.
std::vector<WorldBossManager::KillReward> WorldBossManager::GetWorldBossKillReward(int id, int level) const {
    constexpr int levels = 10;
    std::vector<KillReward> rewards;
    for (int next = level; next < level + levels; ++next) {
        const WorldBossEntity* row = GetWorldBossEntity(id, next);
        if (row) rewards.push_back({next, RewardsOf(row->KillRewardInfo())});
    }
    return rewards;
}

bool WorldBossManager::IsOpenTime() const {
    const GlobalConfig& settings = GlobalConfig::Instance();
    return TimeUtility::IsOpenTime(settings.worldBossOpenTime, settings.worldBossOpenRelation);
}

bool WorldBossManager::IsDisTime() const {
    const GlobalConfig& settings = GlobalConfig::Instance();
    return TimeUtility::IsDisTime(settings.worldBossOpenTime, settings.worldBossShowDisTime,
                                  settings.worldBossOpenRelation);
}

std::int64_t WorldBossManager::GetOpenTime() const {
    const GlobalConfig& settings = GlobalConfig::Instance();
    return TimeUtility::GetEffectiveTime(settings.worldBossOpenTime, settings.worldBossOpenRelation);
}

// The open period is checked first; outside both periods the text is empty.
std::string WorldBossManager::GetMsgTop() const {
    if (IsOpenTime()) return LanguageTool::GetText("message_tips_world_boss_open_time");
    if (!IsDisTime()) return {};
    return LanguageTool::GetText("message_tips_world_boss_dis_time",
                                 TimeUtility::GetTimeSingle(GetOpenTime()));
}

// Clear sets the flag to 0, so this holds until the server sends a time that still lies ahead.
bool WorldBossManager::TimeOk() const { return Now() >= timeFlag; }

bool WorldBossManager::ShowRed() const {
    return CanFight() || (IsBossBoxTime() && availbaleCount > 0) || HasUnOpenRedBag();
}

void WorldBossManager::LoadRedBag() { Ask(NetProtocol::WORLD_BOSS_RED_BAG_LOAD); }

// Works on a copy, so expired bags are missing from the result but stay in redBags_. Since false
// sorts before true, unopened bags come first, and each group runs from oldest to newest: unopened
// bags from 900 and 700 and an opened one from 500 come out as 700, 900, 500.
std::vector<WorldBossRedBagInfo> WorldBossManager::GetWorldBossRedBags() const {
    std::vector<WorldBossRedBagInfo> bags = redBags_;
    std::erase_if(bags, [](const auto& bag) { return bag.IsTimeOut(); });
    std::ranges::stable_sort(bags, {},
                             [](const auto& bag) { return std::tuple(bag.isOpen, bag.createTime); });
    return bags;
}

bool WorldBossManager::HasUnOpenRedBag() const {
    const auto bags = GetWorldBossRedBags();
    // Relies on the order above: if the first bag is opened, there is no unopened one behind it.
    return !bags.empty() && !bags.front().isOpen;
}

// Callers of GetWorldBossRedBags hold copies, so the opened state has to be written back by id. An
// unknown id changes nothing.
void WorldBossManager::UpdateRedBagStatus(const WorldBossRedBagInfo& seen) {
    const auto bag = std::ranges::find(redBags_, seen.id, &WorldBossRedBagInfo::id);
    if (bag != redBags_.end()) bag->isOpen = seen.isOpen;
}

void WorldBossManager::UpdateRedBagList(const JsonValue& push) {
    const JsonValue list = push.Get("data");
    if (list.IsNull()) return;
    std::erase_if(redBags_, [](const auto& bag) { return bag.IsTimeOut(); });
    bool isNew = false;
    // The |= calls TakeRedBag for each entry; a short-circuiting || would stop storing bags after
    // the first new one.
    ForEachEntry(list, [&](const JsonValue& entry) { isNew |= TakeRedBag(entry); });
    // While the player is busy, a new bag is stored without being announced, but ShowRed already
    // counts it.
    if (!isNew) {
        QZMsgDispatcher::FireMsg(SceneEvent::UPDATE_WORLD_BOSS_RED_BAG);
    } else if (!IsPlayerBusy()) {
        onNewRedBag();
    }
}

// Adds a red bag to the list, or updates it there. Tells whether the bag is new and unopened.
bool WorldBossManager::TakeRedBag(const JsonValue& entry) {
    const WorldBossRedBagInfo bag(entry);
    const auto known = std::ranges::find(redBags_, bag.id, &WorldBossRedBagInfo::id);
    // A known bag is overwritten and doesn't count as new, so loading the same list again
    // announces nothing.
    if (known != redBags_.end()) {
        *known = bag;
        return false;
    }
    if (bag.IsTimeOut()) return false;
    redBags_.push_back(bag);
    return !bag.isOpen;
}

void WorldBossManager::LoadBoxInfo(NetDelegate success) {
    Ask(NetProtocol::WORLD_BOSS_BOX_OPEN_COUNT, {}, std::move(success));
}

void WorldBossManager::UpdateBossBoxCreateTime(const JsonValue& push) {
    const JsonValue data = push.Get("data");
    if (data.HasKey("boxTime")) {
        // Despite its name the field holds the end of the box's time. With an end of 1300,
        // IsBossBoxTime is true at 1299 and false at 1300.
        BossBoxCreateTime =
            TimeUtility::Later(data.Get("boxTime").GetLong(), GlobalConfig::Instance().worldBossBoxKeepTime);
    }
    if (data.HasKey("availableCount")) availbaleCount = data.Get("availableCount").GetInt();
}

bool WorldBossManager::IsBossBoxTime() const { return Now() < BossBoxCreateTime; }

std::string WorldBossManager::GetBossBoxTime() const {
    // Once the box has ended the difference is negative, so it is held at 0.
    return TimeUtility::ConvertTimeFromTimeSpan(std::max<std::int64_t>(BossBoxCreateTime - Now(), 0));
}

}  // namespace lordward
