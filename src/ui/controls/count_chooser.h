#pragma once

#include <optional>

#include "engine/ui/widgets.h"

namespace lordward {

// Chooses how many: one less, one more, as many as there can be. A button that is held goes on by itself, and
// the number can be typed where the template has a field for it.
//
//     count->Init(1, canBuy, Bind<&ShopPanel::ShowPrice>(this));
class CountChooser : public Component {
  public:
    OptionalRef<Label> countLab;
    OptionalRef<Input> countInput;
    Ref<SceneObject> lessBtn, moreBtn;
    OptionalRef<SceneObject> mostBtn;
    FIELDS(Component, countLab, countInput, lessBtn, moreBtn, mostBtn)

    // Starts at the least, or at what was chosen before. Tells each number, the first one, too.
    void Init(int least, int most, Callback<void(int)> onChange = {}, int chosen = 0);
    // More than this must be typed.
    void LimitButtons(int most) { mostByButtons_ = most; }
    // The choice stays as far as there are still so many.
    void SetMost(int most);
    void SetCount(int count);
    int Count() const { return count_; }
    // Writes the number into the field, where half a one may have been left.
    void ShowCount();

    void OnCreate() override;

  private:
    void Step(int step);
    void OnType();
    // An empty field stands for the least; none for what is no number.
    std::optional<int> Typed() const;
    int ButtonLimit() const { return mostByButtons_ > 0 ? mostByButtons_ : most_; }

    Callback<void(int)> onChange_;
    int least_ = 1, most_ = 1, mostByButtons_ = 0, count_ = 1;
};

}  // namespace lordward
