/*
 * Lets the UI ask whether to use local audio: the PVP editor's toggle decides if that editor
 * exists, otherwise the effect editor's flag, otherwise the answer is false.
 */
#include "tools/start_tools.h"

#include "tools/effects/effect_editor_ctrl.h"
#include "tools/pvp/pvp_editor_controller.h"
#include "ui/hooks.h"

namespace lordward {

void StartTools() {
    uiHooks.isUseLocalAudio = [] {
        if (const auto& pvp = PvpEditorController::Instance()) return pvp->localAudioSelectToggle->Value();
        const auto& effects = EffectEditorCtrl::Instance();
        return effects && effects->useLocalAudio;
    };
}

}  // namespace lordward
