#pragma once

#include <string>

#include "engine/ui/input.h"

namespace lordward {

// In a template, on a text field: a number in it also changes when it is dragged to the right or to the left.
// Of several numbers, the one under the pointer does.
class NumberDrag : public Touchable {
  public:
    float step = 0.05f;      // for each few points of the way
    float least = -1000000;  // that the number can be
    FIELDS(Touchable, step, least)

    // Moves the number that stands at an offset of the text by some steps. Without one, the text stays.
    std::string Changed(const std::string& text, std::size_t offset, int steps) const;

    void OnPress(bool down) override;
    bool OnDragStart() override;
    void OnDrag(Vector2 delta) override;

  private:
    std::string text_;  // when it was pressed
    std::size_t offset_ = 0;
    float way_ = 0;
};

}  // namespace lordward
