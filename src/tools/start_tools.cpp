#include "tools/start_tools.h"

#include "tools/effects/effect_editor_ctrl.h"
#include "ui/hooks.h"

namespace lordward {

void StartTools() {
    uiHooks.isUseLocalAudio = [] {
        const auto& effects = EffectEditorCtrl::Instance();
        return effects && effects->useLocalAudio;
    };
}

}  // namespace lordward
