#pragma once

#include <cstdint>
#include <vector>

#include "engine/ui/widgets.h"

namespace lordward {

class SocietyInfo;

// The conditions for joining a guild.
struct JoinSettings {
    int type = 0;  // see "society_create_join_status"
    int level = 0;
    std::int64_t sword = 0;

    // The settings of a new guild: the lowest limits.
    static JoinSettings Lowest();
    static JoinSettings Of(const SocietyInfo& guild);
};

// The controls that change the conditions for joining.
class JoinLimits : public Component {
  public:
    Ref<Label> typeLab, levelLab, swordLab;
    Ref<SceneObject> typeLeftBtn, typeRightBtn;
    std::vector<Ref<Sprite>> limitBtns;  // level less and more, power less and more
    FIELDS(Component, typeLab, levelLab, swordLab, typeLeftBtn, typeRightBtn, limitBtns)

    const JoinSettings& Chosen() const { return chosen_; }
    // Shows the guild's saved settings.
    void Init(const JoinSettings& saved);
    // Another officer has saved other settings. Values that this officer has changed meanwhile stay.
    void Update(const JoinSettings& saved);

    void OnCreate() override;

  private:
    void Choose(const JoinSettings& settings);
    void TurnType(int way);
    void ChangeLimit(std::size_t button);

    JoinSettings saved_ = JoinSettings::Lowest(), chosen_ = saved_;
};

}  // namespace lordward
