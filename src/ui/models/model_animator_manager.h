#pragma once

#include <map>
#include <string>

#include "foundation/singleton_manager.h"

class ModelAnimatorControllerEntity;

namespace lordward {

// How fast and how long the animation states of models play, from a packaged table. The battle takes the
// duration of attacks, skills and deaths from here.
class ModelAnimatorManager : public ISingletonManager<ModelAnimatorManager> {
  public:
    ModelAnimatorManager();
    ~ModelAnimatorManager() override;

    void Init();

    // 1 for an unknown model or state.
    float GetAnimatorSpeed(int heroId, const std::string& state) const;
    // The seconds that a state plays; 1 for an unknown one. Variants of a model share its entry: that of 1001
    // also counts for 10012 and 21001.
    float GetAnimatorLength(int heroId, const std::string& state) const;
    bool HasAnimatorStateForName(int modelId, const std::string& state) const;

  private:
    // The entries by their numbers.
    std::map<int, ModelAnimatorControllerEntity> dic_;
};

}  // namespace lordward
