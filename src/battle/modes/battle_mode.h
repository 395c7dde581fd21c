// What is particular to one kind of battle: its map, its line-up, its monsters' health, how it ends and what
// the server hears of that, and where the player goes afterwards. The battle itself asks only this.
//
//     BattleMode::Current().Layout()
//
// A mode has no state. What it tells comes from the feature that the battle belongs to, through mode_hooks.h.
#pragma once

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
struct LostCloisterMonsterInfo;

class BattleMode {
  public:
    // Of the running battle; and of any type. For types that aren't fought here, one without a map.
    static BattleMode& Current();
    static BattleMode& Of(int battleType);
    virtual ~BattleMode() = default;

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
        std::vector<int> angers;  // that they begin with; empty: 0 for all
        bool isFull = false;      // their big skill is ready instead
    };
    virtual LineUp GetLineUp(const JsonValue& json, int towers) const;
    // Whether a battle that is fought again begins with the heroes of the last one: the server tells none.
    virtual bool KeepsLineUp() const { return false; }
    // Whether the battle goes on where the last one ended: with the anger that the heroes had on their bases.
    virtual bool KeepsAnger() const { return false; }
    // And with the monsters that it has left on the field.
    virtual std::vector<LostCloisterMonsterInfo> LeftMonsters() const;
    // Whether everybody fights with his skills at their highest level.
    virtual bool HasHighestSkills() const { return false; }
    // Seconds that a hero may fight; none: as long as the battle lasts.
    virtual std::optional<int> TimeOf(int /*heroId*/) const { return std::nullopt; }
    // What stands over his head until the fight begins; empty: nothing.
    virtual std::string TipOf(int /*heroId*/) const { return {}; }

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
    virtual bool ShowsMonsterCount() const { return false; }
    // A hero has killed one.
    virtual void CountKill(const AgentMonster& /*monster*/) const {}
    // Whether a dying one may leave a card that helps the heroes.
    virtual bool HasBuffCards() const { return false; }
    // A boss that stands on the field from the start, or none.
    virtual std::shared_ptr<AgentMonster> StandingBoss() const;
    // Such a boss strikes the heroes, and the battle ends with the last of them.
    virtual bool HasStandingBoss() const { return false; }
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
    // Takes what its reply says; none: no result window.
    virtual std::optional<Result> TakeResult(const JsonValue& reply) const;

    // The rounds that the player can look at.
    virtual void ShowMonsters() const;
    // After the battle was cleared: fights it again, or the next one.
    virtual void Reset() const {}
    virtual void Next() const {}
    // The window that it was started from; none: the player stays where he is.
    virtual std::optional<GotoPageInfo> ReturnPage() const { return std::nullopt; }

  protected:
    // A row of the feature; raises an error when there is none.
    template <class Row>
    static const Row& Need(const Row* row) {
        if (!row) ThrowNoBattle();
        return *row;
    }
    [[noreturn]] static void ThrowNoBattle();

    // The numbers of a list, as many as there are towers.
    static std::vector<int> Heroes(const JsonValue& list, int towers);
    static JsonValue Data(int code, const JsonValue& reply);
    // The lord's health, and whether he lives.
    static float LordHp();
    static bool IsLordAlive() { return LordHp() > 0; }
    // Tells the tutorial.
    static void FireFinishBattle();
};

}  // namespace lordward
