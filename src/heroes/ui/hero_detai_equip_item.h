#pragma once

#include <string>

#include "items/cells/knapsack_item_ctr.h"

namespace lordward {

struct HeroInfo;

// A place for a piece of equipment on a hero.
class HeroDetaiEquipItem : public Component {
  public:
    Ref<KnapsackItemCtr> item;
    Ref<Label> mName, mDesc, devourLevelLab;
    Ref<Sprite> mDefaultIcon;
    Ref<SceneObject> mAddIcon, selectEff, equipEff;
    FIELDS(Component, item, mName, mDesc, devourLevelLab, mDefaultIcon, mAddIcon, selectEff, equipEff)

    // The slot flashes when the same hero has put on another piece.
    void SetInfo(const HeroInfo& hero, int part);
    void Select(bool isSelect) { selectEff->SetActive(isSelect); }

  private:
    static std::string MasterText(const HeroInfo& hero, int part, bool isEnabled);

    int heroId_ = 0;
    std::string uuid_;
};

}  // namespace lordward
