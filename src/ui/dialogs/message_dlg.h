// The base of the dialogs that ask the player something: title, message, tip and two buttons.
#pragma once

#include <string>

#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

namespace lordward {

class MessageDlg : public UIComponent {
  public:
    OptionalRef<Panel> offsetPanel;  // lies above the tutorial's pointers while the tutorial runs
    Ref<SceneObject> maskBg;
    Ref<SceneObject> confirmBtn_, closeBtn_;
    Ref<Label> confirm_, cancel_;
    Ref<Label> content_;
    OptionalRef<Label> tipLab, title_;
    OptionalRef<SceneObject> titleObj;
    OptionalRef<Grid> buttons;  // holds both buttons, so that a single one stands in the middle
    FIELDS(UIComponent, offsetPanel, maskBg, confirmBtn_, closeBtn_, confirm_, cancel_, content_, tipLab,
           title_, titleObj, buttons)

    // From now on a tap beside the dialog does nothing.
    void CloseBgClick();

    void OnCreate() override;
    void OnStart() override;

  protected:
    void ShowText(const std::string& text);
    void ShowText(const std::string& title, const std::string& text, const std::string& tip);
    // Empty texts stand for "OK" and "cancel".
    void ShowButtons(const std::string& confirm, const std::string& cancel);
    void HideCancel();

    // Closes the dialog. False when it is already closing: no callback may run twice.
    bool CloseOnce();

    virtual void OnConfirm() = 0;
    virtual void OnCancel() = 0;
};

}  // namespace lordward
