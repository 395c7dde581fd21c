// Battles that try the heroes: trial story, hero trial and random checkpoint.
#include <cmath>

#include "battle/battle_manager.h"
#include "battle/hooks.h"
#include "battle/map/game_mgr.h"
#include "battle/map/map_manger.h"
#include "battle/modes/battle_modes.h"
#include "battle/modes/layout_of.h"
#include "battle/modes/mode_hooks.h"
#include "battle/units/agent_monster.h"
#include "foundation/json_value.h"
#include "hero_trial_wave_entity.pb.h"
#include "net/ask.h"
#include "net/codes/arena.h"
#include "net/codes/campaign.h"
#include "net/codes/player.h"
#include "net/net_receive_manager.h"
#include "random_checkpoint_wave_entity.pb.h"
#include "trial_story_wave_entity.pb.h"

namespace lordward {
namespace {

// The type and level of the current wave go with the start request, the submitted result and the
// local star record, so one row ties the three together. Monster health, music and the lord's loss
// of health depend on that row too.
class TrialStoryBattle : public BattleMode {
  public:
    BattleLayout Layout() const override {
        BattleLayout layout = LayoutOf(Wave());
        // The layout is a copy of this battle's own, so clearing the birth tips and the assist
        // tower changes nothing in the wave row, and neither appears whatever the row holds.
        layout.birthTips.clear();
        layout.assistTowerId = 0;
        return layout;
    }
    std::string Music() const override { return modeHooks.trialStory.music(Wave().Type()); }
    LineUp GetLineUp(const JsonValue& json, int towers) const override {
        return {Heroes(json.Get("data"), towers), {}, false};
    }
    // Rounds down to whole points: 1005 hp with a factor of 0.5 is 502.5 and becomes 502.
    float LordMaxHp(float hp) const override { return std::floor(hp * modeHooks.trialStory.lordHpFactor()); }
    float MonsterHp(const MonsterEntity&, float baseHp, float hpRatio) const override {
        return BattleManager::GetMonsterHp(baseHp, Wave().OpenLevel(), hpRatio);
    }

    // Only a wave of type 4 with a filled list makes the lord lose health by himself; otherwise
    // the empty value means no loss. Places 1 and 2 are passed on as numbers, and place 0 turns
    // the last flag off when it is 1. So {1, 5, 2} gives 5, 2 and false, while {0, 5, 2} gives 5,
    // 2 and true.
    SelfLoss SelfDecHp() const override {
        constexpr int bleedingTrial = 4;
        const auto& loss = Wave().ContinuousBloodLoss();
        if (Wave().Type() != bleedingTrial || loss.empty()) return {};
        return {NumberAt(loss, 1), NumberAt(loss, 2), NumberAt(loss, 0) != 1};
    }

    std::optional<Request> EndRequest() const override {
        const Agents* lord = BattleManager::Instance().agentManager->MainHeroAgent();
        // Without a lord on the field he counts as unhurt. The last field of the request depends
        // on this: the gold collected in battle if he was hurt, else the drop reward from the
        // hook.
        const bool isHurt = lord && lord->curHp != lord->preHp;
        Request request{NetProtocol::TRIAL_STORY_SUBMIT, {}};
        request.fields.Add("type", Wave().Type())
            .Add("level", Wave().Level())
            .Add("remainHp", LordHp())
            .Add("battleId", BattleManager::Instance().battleId)
            .Add("dogShit",
                 isHurt ? float(battleHooks.collectedGold()) : modeHooks.trialStory.dropRewardNum());
        return request;
    }
    // Zero stars is a defeat, yet the star and the fight are recorded either way. Both records use
    // the wave that is current when the reply comes, so it must still be the one that was fought.
    std::optional<Result> TakeResult(const JsonValue& reply) const override {
        const JsonValue data = Data(NetCall::LOAD_TRIAL_STORY_RESULT, reply);
        const int star = data.Get("star").GetInt();
        modeHooks.trialStory.updateStar(Wave().Type(), Wave().Level(), star);
        modeHooks.trialStory.countFight(Wave().Type());
        return Result{star > 0, data};
    }

    // Starts over by asking the server for the battle again; nothing of the running battle changes
    // here until the reply reaches Enter. The callback holds this mode, which must therefore live
    // until then. A failed request goes to OnFightFail instead.
    void Reset() const override {
        BattleManager* battle = &BattleManager::Instance();
        AskWithMask(NetProtocol::TRIAL_STORY_BATTLE_INFO,
                    {{"type", Wave().Type()}, {"level", Wave().Level()}},
                    Bind(battle, [this](const JsonValue& reply) { Enter(reply); }),
                    Bind<&BattleManager::OnFightFail>(battle));
    }

  private:
    static const TrialStoryWaveEntity& Wave() { return Need(modeHooks.trialStory.wave()); }

    void Enter(const JsonValue& reply) const {
        BattleManager& battle = BattleManager::Instance();
        // The type is set before Init, and the scene is loaded last, when the battle already has
        // the data of the new fight.
        battle.battleType = BattleType::TrialStory;
        battle.Init(NetReceiveManager::ExtractCommand(NetCall::LOAD_TRIAL_STORY_EMBATTLE, reply));
        MapManger::OnLoadPveScene(Wave().MapName());
    }
};

// Monsters come without end, until no hero has time left.
class HeroTrialBattle : public BattleMode {
  public:
    BattleLayout Layout() const override { return LayoutOf(Wave()); }
    std::string Music() const override { return Wave().SceneMusic(); }
    bool KeepsLineUp() const override { return true; }
    bool HasHighestSkills() const override { return true; }
    std::optional<int> TimeOf(int heroId) const override { return modeHooks.heroTrial.restTime(heroId); }
    // An empty field must not end this battle, since more monsters are still to come; the time
    // left to the heroes limits it instead.
    bool EndsWithMonsters() const override { return false; }
    float MonsterHp(const MonsterEntity&, float baseHp, float hpRatio) const override {
        // The level is fixed at 1, so monster health here follows only from the base value and the
        // ratio.
        return BattleManager::GetMonsterHp(baseHp, 1, hpRatio);
    }
    // All paths start at once, each running on its own.
    void StartWaves(GameMgr& map) const override {
        for (int path : map.Layout().pathId) map.StartPath(path);
    }
    void ShowMonsters() const override {}
    void Reset() const override { modeHooks.heroTrial.enter(); }

  private:
    static const HeroTrialWaveEntity& Wave() { return Need(modeHooks.heroTrial.wave()); }
};

// Fights against rounds that the hook supplies for each path. What is reported at the end is the
// share of monsters killed, not a victory or defeat.
class RandomCheckpointBattle : public BattleMode {
  public:
    BattleLayout Layout() const override { return LayoutOf(Wave()); }
    std::string Music() const override { return Wave().SceneMusic(); }
    bool KeepsLineUp() const override { return true; }
    float MonsterHp(const MonsterEntity&, float baseHp, float hpRatio) const override {
        return BattleManager::GetMonsterHp(baseHp, modeHooks.randomCheckpoint.monsterLevel(), hpRatio);
    }
    void StartWaves(GameMgr& map) const override {
        // Counts one wave for each path and is set before the first path starts; a layout with
        // three paths gives 3.
        map.monsterWaveCout = int(map.Layout().pathId.size());
        for (int path : map.Layout().pathId) map.StartRounds(modeHooks.randomCheckpoint.rounds(path));
    }
    void ShowMonsters() const override { battleHooks.showMonsters(modeHooks.randomCheckpoint.allRounds()); }
    void CountKill(const AgentMonster& monster) const override {
        // Summoned monsters are left out, so those called up during the fight don't raise the
        // number of kills.
        if (!monster.isSummoned) modeHooks.randomCheckpoint.countKill();
    }

    std::optional<Request> EndRequest() const override {
        JsonValue damage;
        // The percentage goes into an object of its own, which is nested in the request as
        // damageInfo beside the battle's id.
        damage.Add("killPercent", modeHooks.randomCheckpoint.killPercent());
        Request request{NetProtocol::ON_SUBMIT_BATTLE_RESULT, {}};
        request.fields.Add("damageInfo", damage).Add("battleId", BattleManager::Instance().battleId);
        return request;
    }
    // Any reply that gets here counts as won, however few monsters fell. New monsters are drawn
    // before the result is handed back.
    std::optional<Result> TakeResult(const JsonValue& reply) const override {
        modeHooks.randomCheckpoint.drawMonsters();
        return Result{true, Data(NetCall::ON_RANDOM_BATTLE_END_REWARD, reply)};
    }
    void Reset() const override { modeHooks.randomCheckpoint.enter(); }

  private:
    static const RandomCheckpointWaveEntity& Wave() { return Need(modeHooks.randomCheckpoint.wave()); }
};

}  // namespace

// The map owns the modes. An entry already there for one of these types is replaced.
void AddTrialModes(BattleModeMap& modes) {
    modes[BattleType::TrialStory] = std::make_unique<TrialStoryBattle>();
    modes[BattleType::PveHeroTrail] = std::make_unique<HeroTrialBattle>();
    modes[BattleType::PveRandomCheckpoint] = std::make_unique<RandomCheckpointBattle>();
}

}  // namespace lordward
