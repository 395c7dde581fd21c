#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/ui/widgets.h"
#include "foundation/json_value.h"

namespace lordward {

// What somebody has done to the boss.
struct WorldBossHurtInfo {
    std::string gpId, name;
    std::int64_t injury = 0, injuryTime = 0;

    explicit WorldBossHurtInfo(const JsonValue& json);
};

// It rises from the boss as a text that fades.
class WorldBossHurtItem : public Component {
  public:
    Ref<Label> nameLab, hurtLab;
    Ref<TweenPosition> rise;
    Ref<TweenAlpha> fade;
    Ref<TweenScale> shrink;
    FIELDS(Component, nameLab, hurtLab, rise, fade, shrink)

    void Play(const WorldBossHurtInfo& hurt);

    void OnCreate() override;

  private:
    void Over() { Owner()->SetActive(false); }
};

// The damage that others do while one looks. Each shows ten seconds after it was done, so that those that the
// server tells together don't come together.
class WorldBossHurtFeed : public Component {
  public:
    Ref<SceneObject> original;
    FIELDS(Component, original)

    // These take the place of those that still wait.
    void Show(std::vector<WorldBossHurtInfo> hurts) { waiting_ = std::move(hurts); }
    void Play(const WorldBossHurtInfo& hurt);

    void OnFrame() override;

  private:
    std::vector<WorldBossHurtInfo> waiting_;
};

}  // namespace lordward
