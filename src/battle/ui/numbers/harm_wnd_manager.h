// The numbers that rise from units when they are hurt or healed:
//
//     HarmWndManager::Instance().AddHarm({damage, isCrit, DamageShowType::None, position, offset});
//
// The numbers of a blow on many units come over several frames, and no more of them than a player can read.
#pragma once

#include <deque>

#include "battle/units/harm_entity.h"
#include "engine/core/object.h"
#include "foundation/singleton_manager.h"

namespace lordward {

class SceneObject;

class HarmWndManager : public ISingletonManager<HarmWndManager> {
  public:
    static constexpr int HARM_CACHE_SOFT_LIMIT = 10;  // above this, numbers come one in a frame
    static constexpr int HARM_CACHE_HARD_LIMIT = 30;  // above this, numbers are dropped

    void AddHarm(const HarmEntity& harm);
    void Clear();

  private:
    void CreateHarm();
    void InstantiateHarm();
    void Finish();

    std::deque<HarmEntity> harm_Q_;
    bool isDone_ = true;
    int count_ = 0;  // numbers shown since the queue was last empty
    Ref<SceneObject> harmTimerObj_;
};

}  // namespace lordward
