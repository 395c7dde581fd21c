// A line of text that the player types.
#pragma once

#include "engine/core/signal.h"
#include "engine/ui/control.h"
#include "engine/ui/label.h"

namespace lordward {

class Input : public Control {
  public:
    // Called when the text has changed, by typing or by code. Writing the text from inside doesn't call
    // again.
    Signal<Input*> onChange;
    // Enter, and the end of typing.
    Signal<Input*> onSubmit;
    Signal<Input*> onLeave;
    // The methods to call, by name (see Handlers).
    std::string change, submit;

    const std::string& Text() const { return text_; }
    void SetText(std::string text);

    // 0: no limit.
    int characterLimit = 0;
    // Gives what is taken for a typed character; 0 takes none.
    Callback<char32_t(Input*, char32_t)> filter;
    bool password = false;

    OptionalRef<Label> label;
    // Shown while there is no text.
    OptionalRef<Label> hint;

    void Select();
    // Goes on to another text field of the same window.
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
    std::size_t caret_ = 0;  // bytes before it
    std::size_t start_ = 0;  // bytes that have left the field on its left side
    std::string composed_;
    bool isTelling_ = false;
    Ref<SceneObject> caretMark_;
};

}  // namespace lordward
