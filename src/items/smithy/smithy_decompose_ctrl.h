#pragma once

#include <string>
#include <vector>

#include "items/cells/knapsack_item_ctr.h"

namespace lordward {

// Up to eight pieces or artifacts that are taken apart together, and the items that come back.
class SmithyDecomposeCtrl : public Component {
  public:
    std::vector<Ref<KnapsackItemCtr>> slots;  // a tap takes the piece out again
    Ref<Grid> rewardGrid;
    Ref<Button> oneKeyAddBtn, decomposeBtn;
    FIELDS(Component, slots, rewardGrid, oneKeyAddBtn, decomposeBtn)

    void Clear(bool ofArtifacts);
    // Sets how many pieces there are to choose from.
    void SetAvailable(int count);
    // Puts a piece in, or takes it out.
    void Switch(const std::string& uuid);
    bool Contains(const std::string& uuid) const;
    // Fills the free slots from a list.
    void Fill(const std::vector<std::string>& uuids);

    // Events for the list beside this tab.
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
