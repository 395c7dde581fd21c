// The battles of the unmapped roads.
#include "battle/battle_manager.h"
#include "battle/map/game_mgr.h"
#include "battle/modes/layout_of.h"
#include "battle/ui/modes/mode_view.h"
#include "battle/units/agent_monster.h"
#include "campaign/checkpoint/random_checkpoint_manager.h"
#include "config/language_tool.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/arena.h"
#include "net/codes/campaign.h"
#include "net/codes/player.h"
#include "publishing/videos/gg_type.h"
#include "random_checkpoint_wave_entity.pb.h"

namespace lordward {
namespace {

RandomCheckpointManager& Roads() { return RandomCheckpointManager::Instance(); }

const RandomCheckpointWaveEntity& Wave() { return BattleMode::Need(Roads().GetCurWaveEntity()); }

// Has no fields of its own: the drawn monsters and the kill count live in the manager, and the
// methods here pass them on to the battle.
class RandomCheckpointBattle : public BattleMode {
  public:
    BattleLayout Layout() const override { return LayoutOf(Wave()); }
    std::string Music() const override { return Wave().SceneMusic(); }
    bool KeepsLineUp() const override { return true; }
    // The level is the player's own plus the map's delta, the same figure that the panel shows;
    // the monster's row plays no part.
    float MonsterHp(const MonsterEntity&, float baseHp, float hpRatio) const override {
        return BattleManager::GetMonsterHp(baseHp, Roads().MonsterDeltaLevel(), hpRatio);
    }
    void StartWaves(GameMgr& map) const override {
        // Each path counts as one wave, however many rounds it has: two paths with three and two
        // rounds make 2. The rounds come from the pinned draw, so OnBattle must have run before.
        map.monsterWaveCout = int(map.Layout().pathId.size());
        for (int path : map.Layout().pathId) map.StartRounds(Roads().GetWavePathMonsterByPathId(path));
    }
    void CountKill(const AgentMonster& monster) const override {
        // Summoned monsters aren't part of the draw. Counting them could push the kill percent
        // above 100.
        if (!monster.isSummoned) Roads().SetKillMonsterNum();
    }

    std::optional<Request> EndRequest() const override {
        JsonValue damage;
        damage.Add("killPercent", Roads().GetKillPercent());
        Request request{NetProtocol::ON_SUBMIT_BATTLE_RESULT, {}};
        request.fields.Add("damageInfo", damage).Add("battleId", BattleManager::Instance().battleId);
        return request;
    }
    // Draws the monsters for the next battle. Only draw_ is replaced, so GetKillPercent, and with
    // it the result text, still refers to the battle just fought.
    std::optional<Result> TakeResult(const JsonValue& reply) const override {
        Roads().SetWavePathMonster();
        return Result{true, GameUtil::GetServerJsonToData(reply, NetCall::ON_RANDOM_BATTLE_END_REWARD)};
    }
    // Going through OnBattle sets the kill count back to 0 and pins the latest draw, which after a
    // submitted result is the new one.
    void Reset() const override { Roads().OnBattle(); }
};

// The price shown, the energy sent with the start request and the check before a repeat all read
// BattleCostNum, so they agree with the plan chosen in the panel.
class RandomCheckpointView : public ModeView {
  public:
    std::string Title() const override { return LanguageTool::GetText("function_name_61"); }
    std::optional<Reward> Paid() const override {
        return Reward{KnapsackType::Vitality, Roads().BattleCostNum};
    }
    bool HasAutoBattle() const override { return false; }
    // Takes the pinned draw rather than the current one, so the list matches the monsters in the
    // field.
    std::vector<MonsterFacts> Monsters() const override { return MonsterFacts::Of(Roads().GetMonsterInfo()); }
    Request StartRequest(const JsonValue& team) const override {
        Request request{NetProtocol::ON_RANDOMPOINT_BATTLE_START, {}};
        request.fields.Add("teamInfo", team).Add("costEnergy", Roads().BattleCostNum);
        return request;
    }
    std::string ResultText(const JsonValue&) const override {
        return LanguageTool::GetText("random_result_lab", Roads().GetKillPercent());
    }
    bool MayRepeat() const override {
        return KnapsackManager::Instance().IsItemEnoughWithTip(KnapsackType::Vitality, Roads().BattleCostNum,
                                                               true);
    }
    int Film() const override { return GGType::Random; }
};

REGISTER_BATTLE(BattleType::PveRandomCheckpoint, RandomCheckpointBattle, RandomCheckpointView);

}  // namespace
}  // namespace lordward
