// What is particular to one kind of battle: its map, its line-up, its monsters' health, how it ends and what
// the server hears of that, and where the player goes afterwards. The battle itself asks only this.
//
//     BattleMode::Current().Layout()
//
// Each mode stands in the folder of the feature that its battles belong to, together with what its windows
// show (battle/ui/modes/mode_view.h). What isn't overridden is as in most battles.
#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "battle/modes/battle_layout.h"
#include "foundation/json_value.h"
#include "ui/navigation/goto_fuc_manager.h"

class MonsterEntity;

namespace lordward {

class AgentMonster;
class GameMgr;
struct LentHero;

class BattleMode {
  public:
    // Of the running battle. For types that aren't fought here, one without a map.
    static BattleMode& Current();
    static bool Register(int battleType, std::unique_ptr<BattleMode> mode);
    virtual ~BattleMode() = default;

    // A new battle is set up with the server's reply; and what the mode has kept of a battle goes with it.
    virtual void Begin(const JsonValue& /*reply*/) {}
    virtual void Clear() {}

    virtual bool IsFoughtHere() const { return true; }
    // While such a scene is being loaded, a second request is dropped.
    virtual bool LoadsOnce() const { return false; }

    // Raises an error when the feature has no battle.
    virtual BattleLayout Layout() const = 0;
    virtual int BossId() const { return 0; }
    // The music of the map; empty: that of the scene plays on.
    virtual std::string Music() const { return {}; }

    // The heroes that stand on the tower bases from the start: 0 for none.
    struct LineUp {
        std::vector<int> heroes;
        std::vector<int> angers = {};  // that they begin with; empty: 0 for all
    };
    virtual LineUp GetLineUp(const JsonValue& json, int towers) const;
    // Whether a battle that is fought again begins with the heroes of the last one: the server tells none.
    virtual bool KeepsLineUp() const { return false; }
    // Whether the battle goes on where the last one ended: with the anger that the heroes had on their bases;
    // and whether their big skill is ready instead.
    virtual bool KeepsAnger() const { return false; }
    virtual bool BeginsWithFullAnger() const { return false; }
    // And with the monsters that it has left on the field.
    virtual std::vector<LostCloisterMonsterInfo> LeftMonsters() const { return {}; }
    // The anger that a hero has when the fight begins; none: what it has gathered.
    virtual std::optional<float> AngerOf(int /*heroId*/) const { return std::nullopt; }
    // A hero whom another player has lent for this battle, or none.
    virtual const LentHero* Lent() const { return nullptr; }
    // Whether somebody drops in during the fight to help, on the last base.
    virtual bool HasHelper() const { return false; }
    // Whether all heroes fight with their skills at the highest level.
    virtual bool HasHighestSkills() const { return false; }
    // Seconds that a hero may fight; none: as long as the battle lasts.
    virtual std::optional<int> TimeOf(int /*heroId*/) const { return std::nullopt; }
    // The time of the last hero on the field is up.
    virtual void OnTimeUp() const {}
    // What stands over a hero's head until the fight begins; empty: nothing.
    virtual std::string TipOf(int /*heroId*/) const { return {}; }
    // Whether the tutorial leads through some of these battles.
    virtual bool HasLessons() const { return false; }

    virtual float LordMaxHp(float hp) const { return hp; }
    // Whether the server weighs the damage in this battle.
    virtual bool HasInjuryRatio() const { return false; }
    virtual float MonsterHp(const MonsterEntity& row, float baseHp, float hpRatio) const;
    // Health that every monster loses by itself: an amount, or a share of its full health.
    struct SelfLoss {
        float amount = 0, period = 0;  // each so many seconds; 0: none
        bool isShare = false;
    };
    virtual SelfLoss SelfDecHp() const { return {}; }
    // Whether monsters are gone when they are at the end of their way. Otherwise they walk in a circle.
    virtual bool MonstersReachGoal() const { return true; }
    // A hero has killed a monster, which brings points; and a dying one may leave a card that helps the
    // heroes.
    virtual void CountKill(const AgentMonster& /*monster*/) const {}
    virtual void AddScore(int /*points*/, Vector3 /*place*/) const {}
    virtual void DropCard(Vector3 /*place*/) const {}
    // The damage that drops a coin, and what that is worth; 0: none drops.
    struct Coin {
        float damage = 0, worth = 0;
    };
    virtual Coin DroppedCoin() const { return {}; }

    // A boss that stands on the field from the start, or none.
    virtual std::shared_ptr<AgentMonster> StandingBoss() const { return nullptr; }
    // Such a boss strikes the heroes, and the battle ends with the last of them.
    virtual bool HasStandingBoss() const { return false; }
    // What each hero has dealt to it, also those who have fallen; none without such a boss.
    virtual std::map<int, float>* HeroHarm() { return nullptr; }

    // The level of the world boss, who walks with the monsters; 0: it isn't there. Only what it takes counts
    // for the heroes. Instead of dying it climbs a level, and has the returned health there.
    virtual int BossLevel() const { return 0; }
    virtual float RaiseBoss() const { return 0; }
    virtual void SetUpBoss(AgentMonster& boss, const std::vector<Vector3>& lane) const;

    // Sends the monsters, when the fight begins.
    virtual void StartWaves(GameMgr& map) const;
    // Whether the battle ends with the last monster.
    virtual bool EndsWithMonsters() const { return true; }

    // What tells the server of the end, or none. The fields keep their order.
    struct Request {
        int code;
        JsonValue fields;
    };
    virtual std::optional<Request> EndRequest() const;
    struct Result {
        bool isWin;
        JsonValue data;
    };
    // Takes what its reply says; none: no result window but the mode's own.
    virtual std::optional<Result> TakeResult(const JsonValue& reply) const;

    // After the battle was cleared: fights it again, or the next one.
    virtual void Reset() const {}
    virtual void Next() const {}
    // The window that it was started from; none: the player stays where he is.
    virtual std::optional<GotoPageInfo> ReturnPage() const { return std::nullopt; }

    // A row that a battle needs; raises an error when there is none.
    template <class Row>
    static const Row& Need(const Row* row) {
        if (!row) ThrowNoBattle();
        return *row;
    }
    [[noreturn]] static void ThrowNoBattle();

  protected:
    // The numbers of a list, as many as there are towers.
    static std::vector<int> Heroes(const JsonValue& list, int towers);
    // The lord's health, and whether he lives.
    static float LordHp();
    static bool IsLordAlive() { return LordHp() > 0; }
    // Tells the tutorial.
    static void FireFinishBattle();
};

}  // namespace lordward
