#pragma once

#include <optional>

#include "engine/ui/widgets.h"

namespace lordward {

// Lets the player choose a number, with buttons for one less, one more and the most. A held button goes on
// counting, and the number can be typed when the template has a field for it.
//
//     count->Init(1, canBuy, Bind<&ShopPanel::ShowPrice>(this));
class CountChooser : public Component {
  public:
    OptionalRef<Label> countLab;
    OptionalRef<Input> countInput;
    Ref<SceneObject> lessBtn, moreBtn;
    OptionalRef<SceneObject> mostBtn;
    FIELDS(Component, countLab, countInput, lessBtn, moreBtn, mostBtn)

    // Starts at the least number, or at the one that was chosen before. The callback gets each chosen number,
    // the first one included.
    void Init(int least, int most, Callback<void(int)> onChange = {}, int chosen = 0);
    // The buttons count only up to this number; larger ones must be typed.
    void LimitButtons(int most) { mostByButtons_ = most; }
    // Sets the largest number. The chosen one stays, unless it is larger.
    void SetMost(int most);
    void SetCount(int count);
    int Count() const { return count_; }
    // Writes the number into the field, where the player may have left a part of one.
    void ShowCount();

    void OnCreate() override;

  private:
    void Step(int step);
    void OnType();
    // The number in the field. An empty field stands for the least; a text that is no number gives none.
    std::optional<int> Typed() const;
    int ButtonLimit() const { return mostByButtons_ > 0 ? mostByButtons_ : most_; }

    Callback<void(int)> onChange_;
    int least_ = 1, most_ = 1, mostByButtons_ = 0, count_ = 1;
};

}  // namespace lordward
