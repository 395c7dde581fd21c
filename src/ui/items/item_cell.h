#pragma once

#include <cstdint>
#include <string>

#include "engine/ui/widgets.h"

namespace lordward {

// Shows an item and how many there are: the cell of reward lists, costs and bags. A cell that shows more
// derives from this one and is named where the part "ItemCell" is used: <ItemCell
// component="KnapsackItemCtr"/>.
class ItemCell : public Component {
  public:
    static constexpr const char* PATH = "RewardItem";

    Ref<Sprite> iconSp, itemQuality;
    Ref<Label> numLab;
    OptionalRef<Label> nameLab;
    OptionalRef<SceneObject> selectEff, recommend, maskObj;
    FIELDS(Component, iconSp, itemQuality, numLab, nameLab, selectEff, recommend, maskObj)

    static ItemCell& Create(SceneObject* parent, int type, std::int64_t num, float scale = 1);

    virtual void Init(int type, std::int64_t num, float scale);
    void SetNameLab();
    void SetNumLab(const std::string& text);
    // Shows how many the player has and needs: "3/5". A red dot shows once that is enough. Tells whether it
    // is.
    bool ShowEnough();

    virtual void SetSelectState(bool isSelected);
    void SetRecommendState(bool isRecommended);
    // Marks a reward that was taken already.
    void SetMaskStatus(bool isTaken);
    void SetRed(bool shown);

    int ItemType() const { return itemType_; }
    std::int64_t ItemNum() const { return itemNum_; }

  private:
    int itemType_ = 0;
    std::int64_t itemNum_ = 0;
    float scale_ = 1;
};

}  // namespace lordward
