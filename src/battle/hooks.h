// What the battle tells its windows, and asks of the tutorial. They fill these in at start-up; until then
// nothing is shown, and the battle runs all the same.
#pragma once

#include <string>

#include "battle/skills/aim/guided_aim.h"
#include "battle/units/harm_entity.h"
#include "foundation/json_value.h"
#include "foundation/system_delegate.h"

namespace lordward {

class Agents;
class HpBarBase;
class SceneObject;

// The battle window. It is there from the time when heroes may be placed.
struct FightWndHooks {
    // Opens the deployment bar, after the window if there is none yet.
    void (*openHeroContainer)() = [] {};
    // Heroes may be placed again, for the next battle.
    void (*allowHeroes)() = [] {};
    // The condition of the star battlefield may have changed.
    void (*setBattleStat)() = [] {};
    void (*setMonsterCount)(int count) = [](int) {};
    // A hero's anger skill begins; and a monster has taken damage from one.
    void (*setCurSkillId)(int skillId) = [](int) {};
    void (*totalDamageTip)(int skillId, int damage) = [](int, int) {};
    // While the player aims a skill: there are places to cancel it, the pointer comes to or leaves one of
    // them (by its name), and the skill would strike so many. The last call of an aim ends the count.
    void (*changeSkill)(bool show) = [](bool) {};
    void (*showChangeSkillTip)(bool open, const std::string& name) = [](bool, const std::string&) {};
    void (*setEnemyCount)(int skillId, int count, bool selectEnd) = [](int, int, bool) {};
    void (*closeSettingWnd)() = [] {};
    void (*hideState)() = [] {};
    void (*clear)() = [] {};
    void (*end)() = [] {};
};

struct BattleHooks {
    FightWndHooks fightWnd;

    // Numbers over the units.
    void (*addHarm)(const HarmEntity& harm) = [](const HarmEntity&) {};
    void (*clearHarm)() = [] {};

    // Damage may drop coins, which fly to the counter.
    void (*collectGold)(float damage, Vector3 from) = [](float, Vector3) {};
    void (*clearCollected)() = [] {};

    HpBarBase* (*createBossHpBar)(Agents& boss) = [](Agents&) -> HpBarBase* { return nullptr; };
    void (*warnOfBoss)() = [] {};
    // What the guild's technologies add to all damage, in per cent.
    float (*guildDamageBonus)(int battleType) = [](int) { return 0.0f; };
    void (*shakeCamera)(float decay, float intensity) = [](float, float) {};
    // Counts seconds down on an object, and tells it when they are over.
    void (*countDown)(SceneObject* object, int seconds, SystemDelegate::VoidDelegate done) =
        [](SceneObject*, int, SystemDelegate::VoidDelegate) {};
    void (*setContent)(SceneObject* object, const std::string& text) = [](SceneObject*, const std::string&) {
    };

    void (*showMonsters)() = [] {};
    void (*showResult)(bool isWin, const JsonValue& data) = [](bool, const JsonValue&) {};

    // Whether the tutorial's step hides a hero, and what it wants the player to aim at.
    bool (*isHiddenByGuide)(int heroId) = [](int) { return false; };
    GuidedAim (*guidedAim)() = [] { return GuidedAim(); };
    // The arena may have something to show once the player is out of a battle.
    void (*onLeftBattle)() = [] {};
};

inline BattleHooks battleHooks;

}  // namespace lordward
