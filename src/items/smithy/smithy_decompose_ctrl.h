#pragma once

#include <string>
#include <vector>

#include "items/cells/knapsack_item_ctr.h"

namespace lordward {

// Up to eight pieces or artifacts that are taken apart together, and what comes back.
class SmithyDecomposeCtrl : public Component {
  public:
    std::vector<Ref<KnapsackItemCtr>> slots;  // a tap takes one out again
    Ref<Grid> rewardGrid;
    Ref<Button> oneKeyAddBtn, decomposeBtn;
    FIELDS(Component, slots, rewardGrid, oneKeyAddBtn, decomposeBtn)

    void Clear(bool ofArtifacts);
    // How many there are to choose from.
    void SetAvailable(int count);
    // Puts one in, or takes it out.
    void Switch(const std::string& uuid);
    bool Contains(const std::string& uuid) const;
    // Fills the free slots from a list.
    void Fill(const std::vector<std::string>& uuids);

    // What the list beside it needs to know.
    SystemDelegate::VoidDelegate onRemove, onOneKeyAdd, onFinish;

    void OnCreate() override;

  private:
    void Show();
    void ShowReward();
    void onDecompose();
    void OnDecomposeOver();

    std::vector<std::string> chosen_;
    std::vector<KnapsackItemCtr*> rewards_;
    bool ofArtifacts_ = false;
    int available_ = 0;
};

}  // namespace lordward
