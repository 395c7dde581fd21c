// The battles against the world boss, which walks with the monsters, and climbs a level instead of dying.
#include "battle/map/map_manger.h"
#include "battle/modes/layout_of.h"
#include "battle/units/agent_hero.h"
#include "battle/units/lent_hero.h"
#include "bosses/boss_battle.h"
#include "bosses/world/world_boss_manager.h"
#include "monster_entity.pb.h"
#include "net/ask.h"
#include "net/codes/bosses.h"
#include "net/codes/campaign.h"
#include "world_boss_entity.pb.h"
#include "world_boss_wave_entity.pb.h"

namespace lordward {
namespace {

WorldBossManager& World() { return WorldBossManager::Instance(); }

const WorldBossEntity& Boss() { return BattleMode::Need(World().GetCurWorldBossEntity()); }

class WorldBossBattle : public BattleMode {
  public:
    void Begin(const JsonValue& reply) override {
        const JsonValue entry = reply.Get("data").Get("assistHero");
        if (entry.GetLength() > 0) lent_.emplace(entry);
    }
    void Clear() override { lent_.reset(); }
    const LentHero* Lent() const override { return lent_ ? &*lent_ : nullptr; }

    bool LoadsOnce() const override { return true; }
    BattleLayout Layout() const override {
        const WorldBossWaveEntity& wave = Need(World().GetCurWorldBossWave());
        BattleLayout layout = LayoutOf(wave);
        layout.birthTips.clear();
        layout.assistTowerId = 0;
        for (const auto& round : wave.BossWaves()) layout.bossWaves.push_back(&round);
        return layout;
    }
    LineUp GetLineUp(const JsonValue& json, int towers) const override {
        return {Heroes(json.Get("data").Get("team"), towers)};
    }
    float MonsterHp(const MonsterEntity& row, float baseHp, float) const override {
        return baseHp + float((BossLevel() - 1) * row.GrowupHp());
    }

    int BossLevel() const override { return World().BossLv; }
    float RaiseBoss() const override {
        World().SetNextBossLv();
        return float(World().GetCurWorldBossHp());
    }
    void SetUpBoss(AgentMonster& boss, const std::vector<Vector3>& lane) const override {
        boss.SetConfig(Boss(), lane, float(World().BossHp), float(World().GetCurWorldBossHp()));
    }

    std::optional<Request> EndRequest() const override {
        std::int64_t injury = 0;
        const BattleManager& battle = BattleManager::Instance();
        for (const auto& hero : battle.agentManager->GetAgentList(AgentType::HERO))
            injury += hero->heroHurtVaule;
        Request request{NetProtocol::WORLD_BOSS_BATTLE_OVER, {}};
        request.fields.Add("injury", injury).Add("assistantid", battle.GetAssistantid());
        return request;
    }
    std::optional<Result> TakeResult(const JsonValue& reply) const override {
        return Result{true, GameUtil::GetServerJsonToData(reply, NetCall::ON_BATTLE_END_REWARD)};
    }

    void Reset() const override {
        BattleManager::Instance().Init();
        MapManger::OnLoadPveScene(Layout().mapName);
    }
    std::optional<GotoPageInfo> ReturnPage() const override { return GotoPageInfo{WndType::WorldBoss, {}}; }

  private:
    std::optional<LentHero> lent_;
};

class WorldBossView : public BossBattleView {
  public:
    std::string Title() const override {
        return LanguageTool::GetText("function_name_52") + " " + LanguageTool::GetText(Boss().Name());
    }
    std::vector<MonsterFacts> Monsters() const override {
        std::vector<MonsterFacts> monsters = BossBattleView::Monsters();
        monsters.push_back(MonsterFacts::OfRow(Boss(), LanguageTool::GetText("to_hurt", Boss().Attack())));
        return monsters;
    }
    std::optional<Request> LineUpReport(const JsonValue& team) const override {
        const auto lent = BattleManager::Instance().assistHeroAgent();
        Request request{NetProtocol::WORLD_BOSS_EMBATTLE, {}};
        request.fields.Add("team", team).Add("index", lent && lent->isBattle ? lent->towerBottomId : -1);
        return request;
    }
    Request StartRequest(const JsonValue&) const override { return {NetProtocol::WORLD_BOSS_BATTLE, {}}; }
};

REGISTER_BATTLE(BattleType::PveWorldBoss, WorldBossBattle, WorldBossView);

}  // namespace
}  // namespace lordward
