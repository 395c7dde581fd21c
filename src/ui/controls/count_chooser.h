#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// Chooses how many: one less, one more, as many as there can be. A button that is held goes on by itself.
//
//     count->Init(1, canBuy, Bind<&ShopPanel::ShowPrice>(this));
class CountChooser : public Component {
  public:
    Ref<Label> countLab;
    Ref<SceneObject> lessBtn, moreBtn;
    OptionalRef<SceneObject> mostBtn;
    FIELDS(Component, countLab, lessBtn, moreBtn, mostBtn)

    // Starts at the least, and tells each number, the first one, too.
    void Init(int least, int most, Callback<void(int)> onChange = {});
    void SetCount(int count);
    int Count() const { return count_; }

    void OnCreate() override;

  private:
    void BindButton(SceneObject* button, int step);
    void Step();

    Callback<void(int)> onChange_;
    int least_ = 1, most_ = 1, count_ = 1;
    int step_ = 0;
};

}  // namespace lordward
