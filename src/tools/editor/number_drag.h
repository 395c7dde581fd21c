#pragma once

#include <string>

#include "engine/ui/input.h"

namespace lordward {

// In a template, on a text field: a number in it can also be changed by dragging to the right or to the left.
// If there are several numbers, the one under the pointer changes.
class NumberDrag : public Touchable {
  public:
    float step = 0.05f;      // change of the number for each few points of the way
    float least = -1000000;  // lowest value of the number
    FIELDS(Touchable, step, least)

    // The text after the number at an offset was moved by some steps. Without a number there, the text stays.
    std::string Changed(const std::string& text, std::size_t offset, int steps) const;

    void OnPress(bool down) override;
    bool OnDragStart() override;
    void OnDrag(Vector2 delta) override;

  private:
    std::string text_;  // the field's text when it was pressed
    std::size_t offset_ = 0;
    float way_ = 0;
};

}  // namespace lordward
