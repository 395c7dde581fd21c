#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/math.h"

class StoryChapterWaveRoundEntity;

namespace lordward {

class Animator;
class JsonValue;

// A hero that walks the monsters' road in a battle of the tutorial. When it arrives, the battle is won.
class GuideHeroAi : public Component {
  public:
    // Makes the hero by its model's path. It takes the road of the battle's first round.
    static void Create(const std::string& modelPath);

    // The road must have two points at least.
    void Init(const StoryChapterWaveRoundEntity& wave);
    void OnFrame() override;

  private:
    Vector3 GetTarget();
    void GameEnd();
    void SendComd();
    Routine Send();

    std::vector<Vector3> pathNodes_;
    std::size_t pathIndex_ = 0;
    float moveSpeed_ = 0;
    Ref<Animator> anim_;
};

}  // namespace lordward
