#pragma once

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "guild/guild_panel.h"
#include "ui/controls/count_chooser.h"

namespace lordward {

enum class SocietyBossBoxType { downLevel = 1, setTime = 2 };

// Asks an officer by how many levels the boss shall go down, or at which hour the time of double damage
// begins.
class SocietyStoryBossBoxCtrl : public OfficerPanel {
  public:
    static constexpr const char* PATH = "SocietyStoryBossBoxPanel";

    Ref<Label> titleLab, contentLab, warningLab;
    Ref<CountChooser> count;
    Ref<SceneObject> confirmBtn, closeBtn;
    FIELDS(OfficerPanel, titleLab, contentLab, warningLab, count, confirmBtn, closeBtn)

    // Lets the officer choose a number from 1 to `most`.
    static void Create(SocietyBossBoxType type, int most, SystemDelegate::IntDelegate callback);

    void OnCreate() override;

  private:
    void OnConfirm();

    SystemDelegate::IntDelegate callback_;
};

}  // namespace lordward
