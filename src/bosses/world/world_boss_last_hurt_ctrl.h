#pragma once

#include "bosses/world/world_boss_hurt_rank_ctr.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// Shown while the boss is away: the players who hurt the last boss most, and when the next one comes.
class WorldBossLastHurtCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "WorldBossLastHurtPanel";

    Ref<Label> timeLab;
    Ref<WorldBossHurtRankCtr> ranking;
    Ref<SceneObject> closeBtn;
    FIELDS(UIComponent, timeLab, ranking, closeBtn)

    void OnCreate() override;

    // The time until the boss comes or goes.
    static std::string TimeText();

  private:
    void ShowTime() { timeLab->SetText(TimeText()); }
    void OnRanking(const JsonValue& reply);
};

}  // namespace lordward
