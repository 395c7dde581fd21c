#pragma once

#include <cstdint>

#include "engine/ui/widgets.h"

namespace lordward {

// Shows an item and how many there are: the cell of reward lists, costs and bags.
class ItemCell : public Component {
  public:
    static constexpr const char* GUI_PATH = "RewardItem";

    Ref<Sprite> iconSp, itemQuality;
    Ref<Label> numLab;
    OptionalRef<Label> nameLab;
    FIELDS(Component, iconSp, itemQuality, numLab, nameLab)

    static ItemCell& Create(SceneObject* parent, int type, std::int64_t num, float scale = 1);

    virtual void Init(int type, std::int64_t num, float scale);
    void SetNameLab();
    // Only to look at: a tap tells about the item, but not where to get it.
    virtual void ShowAsPreview() {}

    int ItemType() const { return itemType_; }
    std::int64_t ItemNum() const { return itemNum_; }

  private:
    int itemType_ = 0;
    std::int64_t itemNum_ = 0;
};

}  // namespace lordward
