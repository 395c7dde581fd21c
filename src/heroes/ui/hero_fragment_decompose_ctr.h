#pragma once

#include <map>
#include <vector>

#include "engine/ui/widgets.h"
#include "ui/items/item_cell.h"
#include "ui/panels/panel_part.h"

namespace lordward {

// Fragments to give away, chosen from those that the player has, and the tokens for them.
class HeroFragmentDecomposeCtr : public PanelPart {
  public:
    Ref<Grid> ownedGrid, rewardGrid;
    std::vector<Ref<ItemCell>> slots;  // the chosen fragments
    Ref<SceneObject> noneObj, oneKeyAddBtn, decomposeBtn;
    FIELDS(PanelPart, ownedGrid, rewardGrid, slots, noneObj, oneKeyAddBtn, decomposeBtn)

    void OnCreate() override;
    void ShowData() override;

  private:
    int LeftOf(int fragment) const;
    void ShowOwned();
    void ShowChosen();
    void OnOwned(int fragment);
    void OnOneKeyAdd();
    void OnDecompose();

    // Fragments and their numbers, in the order in which they were chosen.
    std::vector<std::pair<int, int>> chosen_;
};

}  // namespace lordward
