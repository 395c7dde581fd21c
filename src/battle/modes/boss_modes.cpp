// Battles against a boss, for the damage that the heroes deal.
#include <numeric>

#include "battle/battle_manager.h"
#include "battle/hooks.h"
#include "battle/map/map_manger.h"
#include "battle/modes/battle_modes.h"
#include "battle/modes/layout_of.h"
#include "battle/modes/mode_hooks.h"
#include "battle/units/agent_monster.h"
#include "monster_entity.pb.h"
#include "net/codes/bosses.h"
#include "net/codes/campaign.h"
#include "net/codes/guild.h"
#include "net/socket_io_command.h"
#include "society_boss_entity.pb.h"
#include "wild_boss_entity.pb.h"
#include "world_boss_wave_entity.pb.h"

namespace lordward {
namespace {

// It walks, and climbs a level instead of dying.
class WorldBossBattle : public BattleMode {
  public:
    bool LoadsOnce() const override { return true; }
    BattleLayout Layout() const override {
        const WorldBossWaveEntity& wave = Need(modeHooks.worldBoss.wave());
        // LayoutOf takes over all that the row names, so the parts that this battle goes without
        // are emptied afterwards. The layout keeps pointers to the row's own boss rounds, not
        // copies, so the row has to outlive it.
        BattleLayout layout = LayoutOf(wave);
        layout.birthTips.clear();
        layout.assistTowerId = 0;
        for (const auto& round : wave.BossWaves()) layout.bossWaves.push_back(&round);
        return layout;
    }
    LineUp GetLineUp(const JsonValue& json, int towers) const override {
        // The heroes lie one level deeper here than for the standing bosses: under data.team, not
        // in data itself.
        return {Heroes(json.Get("data").Get("team"), towers), {}, false};
    }
    // Adds the growth once for each level above the first and leaves the health ratio unused. At
    // level 1 nothing is added; at level 4 with a growth of 50 it is 3 * 50 = 150 on top of
    // baseHp.
    float MonsterHp(const MonsterEntity& row, float baseHp, float) const override {
        return baseHp + float((modeHooks.worldBoss.level() - 1) * row.GrowupHp());
    }

    std::optional<Request> EndRequest() const override {
        // Summed from the hero units that are listed now, so it has to be asked before they are
        // removed; with none it is 0.
        std::int64_t injury = 0;
        const BattleManager& battle = BattleManager::Instance();
        for (const auto& hero : battle.agentManager->GetAgentList(AgentType::HERO))
            injury += hero->heroHurtVaule;
        Request request{NetProtocol::WORLD_BOSS_BATTLE_OVER, {}};
        request.fields.Add("injury", injury).Add("assistantid", battle.GetAssistantid());
        return request;
    }
    // Counts as won whatever the reply says; the reply only supplies the reward data.
    std::optional<Result> TakeResult(const JsonValue& reply) const override {
        return Result{true, Data(NetCall::ON_BATTLE_END_REWARD, reply)};
    }

    // Layout() is built anew, so the map is that of the wave that the hook names now.
    void Reset() const override {
        BattleManager::Instance().Init();
        MapManger::OnLoadPveScene(Layout().mapName);
    }
    std::optional<GotoPageInfo> ReturnPage() const override { return GotoPageInfo{WndType::WorldBoss, {}}; }
};

// It stands and strikes the heroes.
class StandingBossBattle : public BattleMode {
  public:
    bool LoadsOnce() const override { return true; }
    bool HasStandingBoss() const override { return true; }
    LineUp GetLineUp(const JsonValue& json, int towers) const override {
        return {Heroes(json.Get("data"), towers), {}, false};
    }
    void StartWaves(GameMgr&) const override {}
    void ShowMonsters() const override { battleHooks.showBossInfo(); }

  protected:
    // hp is what the boss has left of maxHp. Both are narrowed to float, which holds every whole
    // number only up to 16777216, so a larger boss may start with rounded health.
    template <class Row>
    static std::shared_ptr<AgentMonster> MakeBoss(const Row& row, std::int64_t hp, std::int64_t maxHp) {
        auto boss = NewUnit<AgentMonster>();
        boss->Init(AgentType::MONSTER, true, 0);
        boss->SetConfig(row, float(hp), float(maxHp));
        return boss;
    }
    // Taken from the battle manager's table of harm by hero, not from the units on the field as in
    // WorldBossBattle. An empty table gives 0.
    static std::int64_t Injury() {
        std::int64_t sum = 0;
        for (const auto& [hero, harm] : BattleManager::Instance().societyBossHeroHarmDic)
            sum += std::int64_t(harm);
        return sum;
    }
};

class GuildBossBattle : public StandingBossBattle {
  public:
    BattleLayout Layout() const override { return LayoutOf(Boss()); }
    // Can be asked before a boss is chosen: the hook is tested first, and 0 is given instead of
    // passing null to Need().
    int BossId() const override { return modeHooks.guildBoss.boss() ? Boss().Id() : 0; }
    std::shared_ptr<AgentMonster> StandingBoss() const override {
        return MakeBoss(Boss(), modeHooks.guildBoss.hp(), modeHooks.guildBoss.maxHp());
    }
    std::optional<Request> EndRequest() const override {
        Request request{NetProtocol::ON_SOCIETY_BATTLE_OVER, {}};
        request.fields.Add("injury", Injury()).Add("battleId", BattleManager::Instance().battleId);
        return request;
    }
    std::optional<Result> TakeResult(const JsonValue& reply) const override {
        return Result{true, Data(NetCall::ON_BATTLE_END_REWARD, reply)};
    }
    void Reset() const override { modeHooks.guildBoss.enter(); }

  private:
    static const SocietyBossEntity& Boss() { return Need(modeHooks.guildBoss.boss()); }
};

// Besides using its own hooks, it sends the boss's string id and reads another reply entry than
// the guild boss.
class WildBossBattle : public StandingBossBattle {
  public:
    BattleLayout Layout() const override { return LayoutOf(Boss()); }
    int BossId() const override { return modeHooks.wildBoss.boss() ? Boss().Id() : 0; }
    std::shared_ptr<AgentMonster> StandingBoss() const override {
        return MakeBoss(Boss(), modeHooks.wildBoss.hp(), modeHooks.wildBoss.maxHp());
    }
    std::optional<Request> EndRequest() const override {
        Request request{NetProtocol::ON_WILD_BOSS_BATTLE_END, {}};
        request.fields.Add("bossId", modeHooks.wildBoss.id())
            .Add("damage", Injury())
            .Add("battleId", BattleManager::Instance().battleId);
        return request;
    }
    std::optional<Result> TakeResult(const JsonValue& reply) const override {
        return Result{true, Data(NetCall::ON_WILD_BOSS_RESULT, reply)};
    }
    void Reset() const override { modeHooks.wildBoss.enter(); }

  private:
    static const WildBossEntity& Boss() { return Need(modeHooks.wildBoss.boss()); }
};

}  // namespace

// The modes hold no fields; each call looks up the current boss and battle anew, so one object per
// type serves all its battles.
void AddBossModes(BattleModeMap& modes) {
    modes[BattleType::PveWorldBoss] = std::make_unique<WorldBossBattle>();
    modes[BattleType::PveGuildInstance] = std::make_unique<GuildBossBattle>();
    modes[BattleType::PveWildBoss] = std::make_unique<WildBossBattle>();
}

}  // namespace lordward
