// The objects that fly from the field to the battle window's counter: coins for damage in the trial story,
// and the score of killed monsters in the hero trial.
#pragma once

#include <deque>

#include "engine/core/math.h"
#include "engine/core/object.h"
#include "foundation/singleton_manager.h"

namespace lordward {

class SceneObject;

class ShowGoldManager : public ISingletonManager<ShowGoldManager> {
  public:
    int allTrailHurtGold = 0;  // gold dropped in this battle

    void CalculateTrialHurtGold(float damage, Vector3 position);
    void CalculateHeroTrialIntegral(int integral, Vector3 position);
    void Clear();

  private:
    struct GoldEntity {
        Vector3 startPos;
        int index;  // number of the coin in its drop
        int score;
        const char* object;  // the object that flies
    };

    void AddGold(const GoldEntity& gold);
    void CreatGold();
    static void InstantiateObj(const GoldEntity& gold);
    static Vector3 GetEndPos();

    std::deque<GoldEntity> gold_Q_;
    bool isDone_ = true;
    float curTrailHurtValue_ = 0;  // damage towards the next coin
    Ref<SceneObject> goldTimerObj_;
};

}  // namespace lordward
