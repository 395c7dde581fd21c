// A line of text that the player types.
#pragma once

#include "engine/core/signal.h"
#include "engine/ui/control.h"
#include "engine/ui/label.h"

namespace lordward {

class Input : public Control {
  public:
    // Called when the text has changed, by typing or by code. A listener may set the text without being
    // called again.
    Signal<Input*> onChange;
    // Called at Enter, and when the player stops typing.
    Signal<Input*> onSubmit;
    Signal<Input*> onLeave;
    // The methods to call, by name (see Handlers).
    std::string change, submit;

    const std::string& Text() const { return text_; }
    void SetText(std::string text);

    // 0: no limit.
    int characterLimit = 0;
    // Gives the character to take in place of a typed one; 0 takes none.
    Callback<char32_t(Input*, char32_t)> filter;
    bool password = false;

    OptionalRef<Label> label;
    // Shown while there is no text.
    OptionalRef<Label> hint;

    void Select();
    // Selects the next text field of the same window, or the one before.
    void SelectNext(bool backwards);
    void Leave();
    bool IsSelected() const { return Selected() == this; }
    static Input* Selected();

    void OnCreate() override;
    void OnPress(bool down) override;
    void OnFrame() override;
    void OnHide() override;

    FIELDS(Control, change, submit, text_, characterLimit, password, label, hint)

  private:
    void Type(std::string_view typed);
    void Erase(std::size_t from, std::size_t to);
    void Copy() const;
    void HandleKeys();
    void Submit();
    bool HasLines() const;
    void Changed();
    void ShowText();
    void ShowCaret();

    std::string text_;
    std::size_t caret_ = 0;  // bytes before the caret
    std::size_t start_ = 0;  // bytes that have left the field on its left side
    std::string composed_;
    bool isTelling_ = false;
    Ref<SceneObject> caretMark_;
};

}  // namespace lordward
