#pragma once

#include <functional>
#include <map>
#include <set>

#include "engine/core/math.h"
#include "engine/core/object.h"

class EffectEntity;

namespace lordward {

class PvpActionPlayer;
class PvpViewBattleManager;
class SceneObject;

// The pictures of skills and buffs. An effect that doesn't exist shows nothing.
class PvpEffectManager {
  public:
    explicit PvpEffectManager(PvpViewBattleManager& battle) : battle_(battle) {}

    // Shows an effect on a fighter, who may be walking: at its hang point, or as high as the effect's row
    // says. The effect's speed follows the fighter's movement.
    void ShowOn(const PvpActionPlayer& player, int effectId, float speed = 1);
    // Shows an effect where a fighter stands, turned as the caster is.
    void ShowAt(const PvpActionPlayer& place, const PvpActionPlayer& caster, int effectId);
    // Shows an effect as a line from one fighter to another.
    void ShowLine(const PvpActionPlayer& from, const PvpActionPlayer& to, int effectId);
    // Lets an effect fly from one fighter to another, in an arc if asked, and calls back when it has arrived.
    // An effect that can't fly arrives at once.
    void Launch(const PvpActionPlayer& from, const PvpActionPlayer& to, int effectId, bool isArc,
                std::function<void()> onArrived);

    // The effect of a buff stays as long as any buff that shows it.
    void AddBuff(const PvpActionPlayer& player, int effectId, int buffNumber);
    void RemoveBuff(const PvpActionPlayer& player, int effectId, int buffNumber);
    void RemoveBuffs(const PvpActionPlayer& player);

  private:
    SceneObject* Make(const EffectEntity& row, Vector3 place, const SceneObject* rotation,
                      SceneObject* parent = nullptr) const;
    static SceneObject* HangPoint(const PvpActionPlayer& player, const EffectEntity& row);

    struct BuffEffect {
        Ref<SceneObject> object;
        std::set<int> buffs;
    };

    PvpViewBattleManager& battle_;
    std::map<std::pair<int, int>, BuffEffect> buffEffects_;  // by player and effect
};

}  // namespace lordward
