/*
 * Keeps what the server tells about the trial, namely the called heroes, the player's places and
 * the current map, next to the config rows of maps and monsters. Init loads the rows and registers
 * the handlers through which pushes change this state; the requests themselves change nothing
 * here. In a battle the points gather in heroTrialIntegral, SendBattleEnd submits them, and the
 * answer leads either to the end panel or out of the battle.
 */
#include "campaign/hero_trial/hero_trial_manager.h"

#include <algorithm>
#include <tuple>

#include "battle/battle_manager.h"
#include "battle/hooks.h"
#include "battle/ui/drops/show_gold_manager.h"
#include "campaign/hero_trial/hero_trial_battle_end_panel.h"
#include "config/global_config.h"
#include "config/load_table.h"
#include "engine/core/checked.h"
#include "foundation/make_manager.h"
#include "foundation/qz_debug.h"
#include "game_config_hero_trial_wave.pb.h"
#include "game_config_hero_trial_wave_monster.pb.h"
#include "hero_entity.pb.h"
#include "heroes/hero_manager.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/campaign.h"
#include "net/net_cmd_manager.h"

namespace lordward {

template class ISingletonManager<HeroTrialManager>;

namespace {
HeroTrialActivationInfo ToInfo(const JsonValue& json) {
    return {json.Get("count").GetInt(), json.Get("restTime").GetLong()};
}
}  // namespace

// Clears first, so that no rows of an earlier Init remain beside the new ones.
void HeroTrialManager::Init() {
    Clear();
    // The map keeps pointers to the rows, which must therefore stay in place as long as the
    // manager uses them.
    for (const auto& row : LoadTable<GameConfigHeroTrialWave>().root()) maps_[row.Id()] = &row;
    for (const auto& row : LoadTable<GameConfigHeroTrialWaveMonster>().root()) {
        monsters_.Add(row);
        // A jumping monster goes into both lists: it can come up in an ordinary draw, while a draw
        // for jumps takes no others.
        if (row.Jump() == 1) jumpMonsters_.Add(row);
    }
    NetCmdManager::Register(NetCall::HERO_TRIAL_UPDATE_HERO_INFO,
                            Bind<&HeroTrialManager::UpdateHeroInfo>(this));
    // The answer to a load and the later updates carry the same fields, so one handler takes both.
    for (int code : {NetCall::HERO_TRIAL_LOAD_RANK_INFO, NetCall::HERO_TRIAL_UPDATE_RANK_INFO}) {
        NetCmdManager::Register(code, Bind<&HeroTrialManager::TakePlaces>(this));
    }
}

// Leaves the running score alone; the battle mode's own Clear sets that to 0.
void HeroTrialManager::Clear() {
    maps_.clear();
    monsters_.Clear();
    jumpMonsters_.Clear();
    heroes_.clear();
    places_ = {};
    curWaveId_ = 1;
}

void HeroTrialManager::LoadHeroInfo(const JsonValue& data) {
    const JsonValue heroes = data.Get("trialHeroInfo");
    if (heroes.GetLength() < 1) return;
    heroes_.clear();
    for (const auto& [id, info] : heroes.GetDictionary()) heroes_[id.GetInt()] = ToInfo(info);
}

void HeroTrialManager::UpdateHeroInfo(const JsonValue& push) {
    const JsonValue heroes = push.Get("data");
    if (heroes.GetLength() < 1) return;
    // Entries are overwritten one by one, so heroes whom the push doesn't name keep their count
    // and time.
    for (const auto& [id, info] : heroes.GetDictionary()) heroes_[id.GetInt()] = ToInfo(info);
}

HeroTrialActivationInfo HeroTrialManager::GetHeroTrialActivationInfo(int heroId) const {
    auto* info = Find(heroes_, heroId);
    return info ? *info : HeroTrialActivationInfo();
}

int HeroTrialManager::GetHadActivateHeroNum() const {
    // A hero who was called but has used up the time, say count 1 and restTime 0, isn't counted.
    return int(std::ranges::count_if(heroes_, [](const auto& hero) { return hero.second.restTime > 0; }));
}

bool HeroTrialManager::HeroCompare(const HeroEntity& a, const HeroEntity& b) const {
    // Tuples compare from left to right, so quality matters just between heroes with equal time.
    // The time of a hero who isn't owned is taken as 0. Equal heroes give false both ways, as a
    // sort needs.
    const auto rank = [this](const HeroEntity& hero) {
        const bool isOwn = HeroManager::Instance().IsOwnHero(hero.Id());
        const std::int64_t time = isOwn ? GetHeroTrialActivationInfo(hero.Id()).restTime : 0;
        return std::tuple(isOwn, time, int(hero.Quality()));
    };
    return rank(a) > rank(b);
}

int HeroTrialManager::SecondsOfCall(int heroId) {
    const std::vector<int>& params = GlobalConfig::Instance().trialHeroActiveParams;
    const HeroInfo* hero = HeroManager::Instance().GetHeroInfoById(heroId);
    // The three parameters are the levels to a step, the seconds for a step and the base. With 10,
    // 5 and 20, a hero of level 30, star level 3 and grade 2 gets 20 + 5 * (3 + 2 + 30 / 10) = 60
    // seconds. A missing hero or a short list gives 0.
    if (!hero || params.size() < 3) return 0;
    // A step of 0 levels switches the share of the level off instead of dividing by zero.
    const int levels = params[0] == 0 ? 0 : hero->level / params[0];
    return params[2] + params[1] * (hero->starLevel + hero->grade + levels);
}

const HeroTrialWaveEntity* HeroTrialManager::GetCurWaveEntity() const {
    auto* row = Find(maps_, curWaveId_);
    return row ? *row : nullptr;
}

const HeroTrialWaveMonsterEntity* HeroTrialManager::DrawMonster(bool jumps) const {
    return jumps ? jumpMonsters_.Draw() : monsters_.Draw();
}

bool HeroTrialManager::ShowRed() const {
    return KnapsackManager::Instance().IsItemEnough(KnapsackType::HeroToken,
                                                    GlobalConfig::Instance().heroTrialRedDot);
}

void HeroTrialManager::LoadRanks(NetDelegate success) const {
    Ask(NetProtocol::HERO_TRIAL_LOAD_RANK, {}, std::move(success));
}

void HeroTrialManager::TakePlaces(const JsonValue& push) {
    const JsonValue data = push.Get("data");
    // A key that the push lacks leaves the old value, so an update of the score alone doesn't
    // reset the rank to 0.
    const auto take = [&data](const char* key, int& value) {
        if (data.HasKey(key)) value = data.Get(key).GetInt();
    };
    take("myGroupRank", places_.groupRank);
    take("mySeasonRank", places_.seasonRank);
    take("myGroupScore", places_.groupScore);
    take("groupDeltaScore", places_.groupChange);
    take("mapId", curWaveId_);
}

void HeroTrialManager::Activate(int heroId, NetDelegate success) const {
    Ask(NetProtocol::HERO_TRIAL_ACTIVATION_HERO, {{"heroId", heroId}}, std::move(success));
}

void HeroTrialManager::OnBattle() const { BattleManager::Instance().Enter(BattleType::PveHeroTrail); }

// The points count at once: the battle may end before they have flown to their counter.
void HeroTrialManager::AddHeroTrialIntegral(int v, Vector3 position) {
    heroTrialIntegral += float(v);
    ShowGoldManager::Instance().CalculateHeroTrialIntegral(v, position);
}

void HeroTrialManager::SendBattleEnd() {
    AskWithMask(NetProtocol::HERO_TRIAL_SUBMIT_BATTLE_RESULT,
                {{"score", heroTrialIntegral}, {"battleId", BattleManager::Instance().battleId}},
                Bind<&HeroTrialManager::OnBattleEnd>(this), Bind<&HeroTrialManager::OnBattleEndFail>(this));
}

void HeroTrialManager::OnBattleEnd(const JsonValue& reply) {
    HeroTrialBattleEndPanel::Create(reply);
    battleHooks.fightWnd.allowHeroes();
}

// A refused score brings no end panel, so the fight window is ended and the battle left from here.
void HeroTrialManager::OnBattleEndFail() {
    QZDebug::LogError("The score of the hero trial was refused");
    battleHooks.fightWnd.end();
    BattleManager::Instance().OnQuitGame();
}

}  // namespace lordward
