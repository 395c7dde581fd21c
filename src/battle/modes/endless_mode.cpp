// The lost cloister: each battle goes on where the last one ended.
#include "battle/battle_manager.h"
#include "battle/controllers/agent_monster_controller.h"
#include "battle/hooks.h"
#include "battle/map/game_mgr.h"
#include "battle/map/map_manger.h"
#include "battle/modes/battle_modes.h"
#include "battle/modes/layout_of.h"
#include "battle/modes/mode_hooks.h"
#include "battle/units/agent_hero.h"
#include "battle/units/hero_units.h"
#include "config/global_config.h"
#include "endless_cloister_wave_entity.pb.h"
#include "monster_entity.pb.h"
#include "net/codes/campaign.h"
#include "net/socket_io_command.h"

namespace lordward {
namespace {

// Carries one run over many battles: GetLineUp and LeftMonsters restore heroes, anger and monsters
// from the hooks, and EndRequest packs the same things up again for the server. The object itself
// stores nothing.
class EndlessBattle : public BattleMode {
  public:
    BattleLayout Layout() const override {
        // The map and the tower bases are the same for every wave and don't come from its row;
        // only the rounds do. They are kept as pointers into it, so the row has to outlive the
        // layout.
        const GlobalConfig& settings = GlobalConfig::Instance();
        BattleLayout layout;
        layout.mapName = BattleManager::PveEndlessMapName;
        layout.towerId = settings.endlessTowerId;
        for (const auto& point : settings.endlessTowerPositions) layout.tower.push_back(ToVector3(point));
        for (const auto& round : Need(modeHooks.endless.wave()).Waves()) layout.waves.push_back(&round);
        return layout;
    }
    int BossId() const override {
        const EndlessCloisterWaveEntity* wave = modeHooks.endless.wave();
        return wave ? wave->BossId() : 0;
    }

    // A hero stands on one base only.
    LineUp GetLineUp(const JsonValue&, int) const override {
        // A repeated hero is set to 0 and not erased, so that the others keep their base numbers:
        // {70003, 0, 70003, 70002} becomes {70003, 0, 0, 70002}. The search covers the bases
        // before this one, so the first place wins.
        std::vector<int> heroes = modeHooks.endless.heroes();
        for (auto hero = heroes.begin(); hero != heroes.end(); ++hero) {
            if (std::find(heroes.begin(), hero, *hero) != hero) *hero = 0;
        }
        return {heroes, modeHooks.endless.angers(), modeHooks.endless.isFirstToday()};
    }

    float MonsterHp(const MonsterEntity& row, float baseHp, float) const override {
        // The setting is added to the waves won, not multiplied. In wave 5 with a setting of 2 and
        // a growth of 50, a monster gets (4 + 2) * 50 = 300 on top of baseHp.
        const int wavesWon = modeHooks.endless.waveNumber() - 1;
        const int growth = wavesWon + GlobalConfig::Instance().endlessHpRatio;
        return baseHp + float(growth * row.GrowupHp());
    }

    bool KeepsAnger() const override { return true; }
    std::vector<LostCloisterMonsterInfo> LeftMonsters() const override {
        return modeHooks.endless.monsters();
    }

    bool MonstersReachGoal() const override { return false; }
    bool ShowsMonsterCount() const override { return true; }
    bool HasBuffCards() const override { return true; }

    std::optional<Request> EndRequest() const override {
        Request request{NetProtocol::LOST_CLOISTER_BATTLE_SAVA, {}};
        request.fields.Add("energyArray", Angers())
            .Add("monsterInfo", Monsters())
            .Add("buffInfo", Cards())
            .Add("battleId", BattleManager::Instance().battleId);
        return request;
    }
    std::optional<Result> TakeResult(const JsonValue& reply) const override {
        const JsonValue data = Data(NetCall::ON_LOST_CLOISTER_BATTLE_RESULT, reply);
        // A reply without this entry decides nothing, so there is no result. The run's info is
        // taken over on a win only; the data goes along either way.
        if (data.IsNull()) return std::nullopt;
        const bool isWin = data.Get("isWin").GetInt() != 0;
        if (isWin) modeHooks.endless.setCloisterInfo(data.Get("cloisterInfo"));
        return Result{isWin, data};
    }

    // Starts from the mode's last reply. Next() can do the same, since TakeResult has handed on
    // the new cloister info after a win.
    void Reset() const override {
        BattleManager::Instance().Init(modeHooks.endless.json());
        MapManger::OnLoadPveScene(BattleManager::PveEndlessMapName);
    }
    void Next() const override { Reset(); }
    std::optional<GotoPageInfo> ReturnPage() const override {
        return GotoPageInfo{WndType::LostCloister, {}};
    }

  private:
    // What the server gives back at the next battle.
    static JsonValue Angers() {
        // One entry for each base, in order, so that place tells the hero: an empty base or a hero
        // without a unit counts as 0 and isn't skipped. Without a map the list is empty.
        JsonValue angers = JsonValue::Array();
        const auto& map = GameMgr::Instance();
        if (!map) return angers;
        for (int heroId : map->battleHeros) {
            const auto hero = heroId == 0 ? nullptr : HeroUnits::Of(heroId);
            angers.Add(hero ? hero->CurAnger : 0.0f);
        }
        return angers;
    }

    static JsonValue ToJson(Vector3 point) {
        return JsonValue().Add("x", point.x).Add("y", point.y).Add("z", point.z);
    }

    static JsonValue Monsters() {
        JsonValue monsters = JsonValue::Array();
        for (const auto& agent : BattleManager::Instance().agentManager->GetAgentList(AgentType::MONSTER)) {
            // Health is sent as a whole number, so a monster with less than 1 left would arrive
            // with 0; 99.5 is sent as 99.
            if (agent->curHp < 1) continue;
            // Gives null for another kind of controller; the path index is then sent as 0.
            const auto* controller = dynamic_cast<AgentMonsterController*>(agent->agentController.Get());
            JsonValue monster;
            monster.Add("monsterId", agent->id);
            monster.Add("pos", ToJson(agent->obj->Position()));
            monster.Add("dir", ToJson(agent->obj->LocalEuler()));
            monster.Add("hp", int(agent->curHp));
            monster.Add("pathId", agent->pathId);
            monster.Add("pathIndex", controller ? controller->pathIndex : 0);
            monster.Add("pathType", agent->pathType);
            monsters.Add(monster);
        }
        return monsters;
    }

    static JsonValue Cards() {
        JsonValue cards = JsonValue::Array();
        for (int card : battleHooks.fightWnd.buffCards()) cards.Add(card);
        return cards;
    }
};

}  // namespace

void AddEndlessMode(BattleModeMap& modes) {
    modes[BattleType::PveEndless] = std::make_unique<EndlessBattle>();
}

}  // namespace lordward
