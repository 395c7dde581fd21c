/*
 * Keeps the taken text inside the returned function: "hi" put back before a later "you" gives "hi
 * you".
 */
#include "ui/controls/taken_text.h"

namespace lordward {

std::function<void()> TakeText(Input& field) {
    const std::string text = field.Text();
    field.SetText("");
    return [text, field = Ref<Input>(&field)] {
        if (field) field->SetText(field->Text().empty() ? text : text + " " + field->Text());
    };
}

}  // namespace lordward
