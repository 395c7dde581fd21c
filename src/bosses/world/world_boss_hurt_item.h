#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/ui/widgets.h"
#include "foundation/json_value.h"

namespace lordward {

// The damage that a player has dealt to the boss.
struct WorldBossHurtInfo {
    std::string gpId, name;
    std::int64_t injury = 0, injuryTime = 0;

    explicit WorldBossHurtInfo(const JsonValue& json);
};

// The damage as a text that rises from the boss and fades.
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

// Shows the damage that others deal while the player looks at the boss. Each text appears ten seconds after
// its damage was dealt, so that damage from one reply doesn't appear all at once.
class WorldBossHurtFeed : public Component {
  public:
    Ref<SceneObject> original;
    FIELDS(Component, original)

    // Replaces the texts that still wait.
    void Show(std::vector<WorldBossHurtInfo> hurts) { waiting_ = std::move(hurts); }
    void Play(const WorldBossHurtInfo& hurt);

    void OnFrame() override;

  private:
    std::vector<WorldBossHurtInfo> waiting_;
};

}  // namespace lordward
