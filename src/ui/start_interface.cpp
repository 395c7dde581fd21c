/*
 * Connects the lower layers with the interface by filling in their hooks, so that they can show
 * texts, tips and dialogs without knowing the classes that do it. The hooks do nothing here but
 * wait to be called.
 */
#include "ui/start_interface.h"

#include "config/language_manager.h"
#include "engine/graphics/text_layout.h"
#include "engine/ui/label.h"
#include "net/hooks.h"
#include "ui/audio/audio_manager.h"
#include "ui/dialogs/basic_widget_factory.h"
#include "ui/display/colors.h"
#include "ui/scenes/kx_scene_manager.h"
#include "ui/tips/loading_controller.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

void StartInterface() {
    TextLayout::SetInk(&GameUtil::Ink);
    Label::SetTranslate([](const std::string& key) { return LanguageManager::GetInstance().GetText(key); });

    netHooks.showTip = [](const std::string& text) { WeakTipCtrl::Create(text); };
    netHooks.showConfirm = [](NetHooks::VoidDelegate confirm, NetHooks::VoidDelegate close,
                              const std::string& text) {
        // Copies the text and both callbacks, as the dialog may open only after a load, when the
        // caller's text is gone.
        KXSceneManager::OpenInScene([=] { BasicWidgetFactory::CreateUrgentDlg(confirm, close, text); });
    };
    netHooks.addWaitMask = &LoadingController::LoadingMaskAdd;
    netHooks.removeWaitMask = &LoadingController::LoadingMaskReduce;
    netHooks.muteMusic = [](bool mute) { AudioManager::Instance().SetMusicMute(mute); };
    netHooks.muteSound = [](bool mute) { AudioManager::Instance().SetSoundIsMute(mute); };
    // Looks the manager up at the call, so it needn't exist yet at start-up.
    netHooks.logout = [] { KXSceneManager::GetInstance().Logout(); };
}

}  // namespace lordward
