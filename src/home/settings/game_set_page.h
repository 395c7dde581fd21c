#pragma once

#include <vector>

#include "engine/ui/widgets.h"

namespace lordward {

class LockToggleCtrl;

// Sounds, screen and account: the page with the switches that are kept in the session record.
class GameSetPage : public Component {
  public:
    Ref<Label> accountID, serverLab;
    Ref<LockToggleCtrl> musicCtrl, soundCtrl, pushMsgCtrl, fullScreenCtrl;
    // The buttons in the order of Button.
    std::vector<Ref<SceneObject>> btnArr;
    FIELDS(Component, accountID, serverLab, musicCtrl, soundCtrl, pushMsgCtrl, fullScreenCtrl, btnArr)

    void OnStart() override;
    void OnShow() override;

  private:
    enum Button {
        Forum,
        Report,
        About,
        Binding,
        AccountCentre,
        BackToLogin,
        Contact,
        Language,
        DeleteAccount
    };

    void Refresh();
    void ChooseButtons();
    void SwitchMusic();
    void SwitchSound();
    void SwitchPush();
    void SwitchFullScreen();
    static void SwitchLanguage();
    static void OpenBinding();
    static void AskToDeleteAccount();
    static void TellHowToDeleteAccount();
};

}  // namespace lordward
