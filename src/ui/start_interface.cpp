#include "ui/start_interface.h"

#include "config/language_manager.h"
#include "engine/graphics/text_layout.h"
#include "engine/ui/label.h"
#include "foundation/ordo_coroutine.h"
#include "net/hooks.h"
#include "ui/audio/audio_manager.h"
#include "ui/dialogs/basic_widget_factory.h"
#include "ui/display/colors.h"
#include "ui/scenes/kx_scene_manager.h"
#include "ui/tips/loading_controller.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {
namespace {

// A question that is asked while a scene is being left would end with it, and nobody would answer.
Routine AskInNextScene(NetHooks::VoidDelegate confirm, NetHooks::VoidDelegate close, std::string text) {
    while (KXSceneManager::HasInstance() && KXSceneManager::GetInstance().IsLoadingScene()) {
        co_await NextFrame();
    }
    BasicWidgetFactory::CreateUrgentDlg(std::move(confirm), std::move(close), text);
}

}  // namespace

void StartInterface() {
    TextLayout::SetInk(&GameUtil::Ink);
    Label::SetTranslate([](const std::string& key) { return LanguageManager::GetInstance().GetText(key); });

    netHooks.showTip = [](const std::string& text) { WeakTipCtrl::Create(text); };
    netHooks.showConfirm = [](NetHooks::VoidDelegate confirm, NetHooks::VoidDelegate close,
                              const std::string& text) {
        OrdoCoroutine::DispatchService(AskInNextScene(std::move(confirm), std::move(close), text));
    };
    netHooks.addWaitMask = &LoadingController::LoadingMaskAdd;
    netHooks.removeWaitMask = &LoadingController::LoadingMaskReduce;
    netHooks.muteMusic = [](bool mute) { AudioManager::Instance().SetMusicMute(mute); };
    netHooks.muteSound = [](bool mute) { AudioManager::Instance().SetSoundIsMute(mute); };
    netHooks.logout = [] { KXSceneManager::GetInstance().Logout(); };
}

}  // namespace lordward
