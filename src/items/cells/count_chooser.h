#pragma once

#include <cstdint>

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"

namespace lordward {

// How many: less, more, as many as possible, or a typed number. It is never below 1.
class CountChooser : public Component {
  public:
    Ref<Input> mSellInput;
    Ref<SceneObject> mReduceBtn, mAddBtn, mMaxBtn;
    FIELDS(Component, mSellInput, mReduceBtn, mAddBtn, mMaxBtn)

    // Begins with 1.
    void Init(std::int64_t most, SystemDelegate::VoidDelegate onChange = nullptr);
    int Count() const { return static_cast<int>(count_); }
    // Writes the count into the field, where a player may have left half a number.
    void ShowCount();

    void OnCreate() override;

  private:
    void SetSell(std::int64_t count);
    void OnType();

    SystemDelegate::VoidDelegate onChange_;
    std::int64_t most_ = 1;
    std::int64_t count_ = 1;
};

}  // namespace lordward
