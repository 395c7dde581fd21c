// The battles against wild bosses.
#include "battle/modes/layout_of.h"
#include "bosses/boss_battle.h"
#include "bosses/wild/wild_boss_manager.h"
#include "net/ask.h"
#include "net/codes/bosses.h"
#include "wild_boss_entity.pb.h"

namespace lordward {
namespace {

WildBossManager& Wild() { return WildBossManager::Instance(); }

const WildBossEntity& Boss() { return BattleMode::Need(Wild().GetCurWildBossEntity()); }

// The boss's data as the server sent it last.
const WildBossListConfig& Record() {
    // The optional becomes a pointer, null when no boss is set, so that Need can check it as it
    // does the table row.
    const auto& record = Wild().CurBattleBossConfig();
    return BattleMode::Need(record ? &*record : nullptr);
}

// Holds no state of its own: each method reads the manager's current boss, so SetCurBattleBossInfo
// has to come before the battle.
class WildBossBattle : public StandingBossBattle {
  public:
    BattleLayout Layout() const override { return LayoutOf(Boss()); }
    // Looks before it calls Boss(), so the id can be asked for without a current boss and is 0
    // then.
    int BossId() const override { return Wild().GetCurWildBossEntity() ? Boss().Id() : 0; }
    std::shared_ptr<AgentMonster> StandingBoss() const override {
        // The boss enters with the health of the last record, not with full health, as other
        // players may have hurt it already.
        return MakeBoss(Boss(), Record().hp, Wild().GetCurWildBossMaxHp());
    }
    std::optional<Request> EndRequest() const override {
        Request request{NetProtocol::ON_WILD_BOSS_BATTLE_END, {}};
        // The server gets the damage dealt, tied to the boss and the battle by their ids; hp in
        // the local record isn't changed here.
        request.fields.Add("bossId", Record().id)
            .Add("damage", Injury())
            .Add("battleId", BattleManager::Instance().battleId);
        return request;
    }
    std::optional<Result> TakeResult(const JsonValue& reply) const override {
        return Result{true, GameUtil::GetServerJsonToData(reply, NetCall::ON_WILD_BOSS_RESULT)};
    }
    // A new try goes through the server again: OnBattle asks for the team and enters a fresh
    // battle with the reply.
    void Reset() const override { Wild().OnBattle(); }
};

class WildBossView : public BossBattleView {
  public:
    std::string Title() const override { return LanguageTool::GetText(Boss().Name()); }
    std::vector<MonsterFacts> Monsters() const override { return FactsOf(Boss()); }
    std::optional<Request> LineUpReport(const JsonValue& team) const override {
        Request request{NetProtocol::ON_WILD_BOSS_EMBATTLE, {}};
        request.fields.Add("team", team);
        return request;
    }
    Request StartRequest(const JsonValue& team) const override {
        Request request{NetProtocol::ON_WILD_BOSS_BATTLE, {}};
        request.fields.Add("bossId", Record().id).Add("battleArray", team);
        return request;
    }
    // A reply without deltaScore gives an empty text instead of a score of 0.
    std::string ResultText(const JsonValue& data) const override {
        if (!data.HasKey("deltaScore")) return {};
        return LanguageTool::GetText("hero_trial_integral_lab") + " " + data.Get("deltaScore").ToString();
    }
};

// Ties both classes to the battle type that WildBossManager::OnBattle passes to Enter.
REGISTER_BATTLE(BattleType::PveWildBoss, WildBossBattle, WildBossView);

}  // namespace
}  // namespace lordward
