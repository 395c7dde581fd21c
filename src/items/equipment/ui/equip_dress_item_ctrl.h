#pragma once

#include <string>

#include "heroes/hero_item_ctrl.h"
#include "items/cells/knapsack_item_ctr.h"

namespace lordward {

struct EquipInfo;
struct HeroInfo;

// A piece that a hero could wear: its attributes, and the hero who wears it now.
class EquipDressItemCtrl : public Component {
  public:
    Ref<KnapsackItemCtr> item;
    Ref<HeroItemCtrl> hero;
    Ref<Label> mName, devourLevelLab, masterLab, attrLab, weightLab;
    Ref<SceneObject> selectEff;
    FIELDS(Component, item, hero, mName, devourLevelLab, masterLab, attrLab, weightLab, selectEff)

    // freeWeight is the weight that the hero can still carry without the piece on that part.
    void SetInfo(const HeroInfo& wearer, const EquipInfo& info, int freeWeight);
    void Select(bool isSelect) { selectEff->SetActive(isSelect); }
    const std::string& GetUuid() const { return item->ItemUuid; }
};

// "Second hunger 2": how much a piece has devoured. Empty for a piece that can't devour.
std::string DevourLevel(const EquipInfo& piece);

}  // namespace lordward
