#pragma once

#include "config/value_lists.h"
#include "items/cells/item_stage.h"
#include "items/tips/get_path_tips_other.h"

namespace lordward {

// An item, how many the player has of it, and the ways to it.
class GetPathTips : public GetPathTipsOther {
  public:
    static constexpr const char* PATH = "GetPathTpisPanel";

    Ref<ItemStage> stage;
    Ref<Label> itemNum, desc;
    FIELDS(GetPathTipsOther, stage, itemNum, desc)

    static GetPathTips* Create(int itemId, bool isShowPath = true);
    // For a player who wants this many of an item, or several items at once.
    static GetPathTips* CreateWanting(int itemId, int num);
    static GetPathTips* CreateWanting(int itemId, const CostList& costs);

    void ShowData() override;

  private:
    static GetPathTips* Create(int itemId, bool isShowPath, std::vector<Reward> wanted);

    int itemId_ = 0;
};

}  // namespace lordward
