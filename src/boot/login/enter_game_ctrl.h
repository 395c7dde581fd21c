// The screen that shows the player's account and server, and presses the start button. Its buttons drive the
// login manager.
#pragma once

#include "engine/ui/widgets.h"
#include "ui/helpers/ui_url_click_label.h"

namespace lordward {

class EnterGameCtrl : public Component {
  public:
    static constexpr int maxClickNum = 10;
    static constexpr float maxCountDown = 3;

    Ref<SceneObject> waitObj;  // shown while the login is busy
    Ref<SceneObject> serverObj, logoutBtn, languageBtn, removeConfigBtn, logoObj;
    Ref<SceneObject> startGameObj, netFailObj, netFailBtn;
    Ref<Label> netFailLab;
    Ref<UIUrlClickLabel> versionInfoLab;
    Ref<SceneObject> titleObj, editionLogo;  // only one of them is shown
    Ref<SceneObject> normalBgObj, copyBgObj;
    // Only in the publisher's editions: the box to tick, and the notice about ages.
    Ref<SceneObject> userAgreementObj, checkBoxBtn, checkStateObj;
    Ref<UIUrlClickLabel> agreementLabel;
    Ref<SceneObject> ageLimitObj, ageLimitBtn, ageLimitTxtBgObj;
    // Only in the edition for other countries.
    Ref<SceneObject> overseasObj, fbBtn;
    // Only in debug builds.
    Ref<Input> loginIdInput;
    FIELDS(Component, waitObj, serverObj, logoutBtn, languageBtn, removeConfigBtn, logoObj, startGameObj,
           netFailObj, netFailBtn, netFailLab, versionInfoLab, titleObj, editionLogo, normalBgObj, copyBgObj,
           userAgreementObj, checkBoxBtn, checkStateObj, agreementLabel, ageLimitObj, ageLimitBtn,
           ageLimitTxtBgObj, overseasObj, fbBtn, loginIdInput)

    // None outside of the login scene.
    static EnterGameCtrl* Instance() { return instance_.Get(); }

    // Called when the login has the servers (true), or when no server can be reached (false): then a button
    // offers a new try.
    void OnInitNetDataFinishi(bool isFinish);
    void OnEnterGame();
    void ResetEnterGameButton();

    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override;

  private:
    void BindButtons();
    void ShowEdition();
    void ShowLegalTexts();

    bool IsAgreed();
    void OnCheckBox();
    void OnRetry();
    void OnLogout();
    void Remove();
    void OnRemoveConfig();
    void OnLoginId();

    static inline Ref<EnterGameCtrl> instance_;

    bool mIsNetFinish = true;
    int netFailCount = 0;
    bool isEnter = false;
    bool isCheck = false;
    int clickNum = 0;
    float countdown = -1;
};

}  // namespace lordward
