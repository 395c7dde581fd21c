// The battles against the guild's boss.
#include "battle/modes/layout_of.h"
#include "bosses/boss_battle.h"
#include "guild/society_manager.h"
#include "net/ask.h"
#include "net/codes/campaign.h"
#include "net/codes/guild.h"
#include "society_boss_entity.pb.h"

namespace lordward {
namespace {

SocietyManager& Guild() { return SocietyManager::Instance(); }

// Looked up at each call, so it follows the boss that the manager holds at that moment.
const SocietyBossEntity& Boss() { return BattleMode::Need(Guild().GetCurSocietyBossEntity()); }

// A battle against a boss whose health lasts beyond one fight: it starts with the health that the
// manager knows, and at the end the damage done is reported to the server.
class GuildBossBattle : public StandingBossBattle {
  public:
    BattleLayout Layout() const override { return LayoutOf(Boss()); }
    // The pointer is tested before Boss() is used, so that 0 can stand for no boss.
    int BossId() const override { return Guild().GetCurSocietyBossEntity() ? Boss().Id() : 0; }
    std::shared_ptr<AgentMonster> StandingBoss() const override {
        return MakeBoss(Boss(), Guild().SocietyBossHp(), Guild().GetCurSocietyBossMaxHp());
    }
    std::optional<Request> EndRequest() const override {
        Request request{NetProtocol::ON_SOCIETY_BATTLE_OVER, {}};
        // The server gets the damage of this fight, not the health that is left, together with the
        // battle it belongs to.
        request.fields.Add("injury", Injury()).Add("battleId", BattleManager::Instance().battleId);
        return request;
    }
    std::optional<Result> TakeResult(const JsonValue& reply) const override {
        return Result{true, GameUtil::GetServerJsonToData(reply, NetCall::ON_BATTLE_END_REWARD)};
    }
    // Asks for the line-up again; the answer enters a new battle of the same type.
    void Reset() const override { Guild().OnSocietyBossBattle(); }
};

class GuildBossView : public BossBattleView {
  public:
    std::string Title() const override { return LanguageTool::GetText(Boss().Name()); }
    std::vector<MonsterFacts> Monsters() const override { return FactsOf(Boss()); }
    // Reporting a line-up and starting the fight send the same "teams" field; only the request's
    // code differs.
    std::optional<Request> LineUpReport(const JsonValue& team) const override {
        return TeamRequest(NetProtocol::ON_SOCIETY_BOSS_EMBATTLE, team);
    }
    Request StartRequest(const JsonValue& team) const override {
        return TeamRequest(NetProtocol::ON_SOCIETY_BATTLE_START, team);
    }
    // Bought fights count as well as free ones.
    bool CanStartAgain() const override { return Guild().BossFightsLeft() > 0; }  // the heroes don't rest

  private:
    static Request TeamRequest(int code, const JsonValue& team) {
        Request request{code, {}};
        request.fields.Add("teams", team);
        return request;
    }
};

// The type must be the one that SocietyManager::OnSocietyBossBattle enters, or these two classes
// wouldn't be used for it.
REGISTER_BATTLE(BattleType::PveGuildInstance, GuildBossBattle, GuildBossView);

}  // namespace
}  // namespace lordward
