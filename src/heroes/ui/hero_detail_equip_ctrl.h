#pragma once

#include <optional>
#include <string>
#include <vector>

#include "heroes/ui/hero_detai_equip_item.h"
#include "heroes/ui/hero_page.h"
#include "items/tips/tips_controller.h"

namespace lordward {

// The equipment that a hero wears, and beside it the details of the chosen part.
class HeroDetailEquipCtrl : public HeroPage {
  public:
    std::vector<Ref<HeroDetaiEquipItem>> mHerodetaiEquipItems;  // in the order of EquipPartType
    Ref<Label> tipLab, weightVal;
    Ref<SceneObject> takeOffBtn, wearBtn, strengthenBtn, strengthenCost, strengthenGray;
    Ref<TipsController> tipsCtrl;
    FIELDS(HeroPage, mHerodetaiEquipItems, tipLab, weightVal, takeOffBtn, wearBtn, strengthenBtn,
           strengthenCost, strengthenGray, tipsCtrl)

    void OnCreate() override;
    void Refresh() override;

  private:
    // Chooses a part: shows the piece that the hero wears there, or those that it could wear.
    void ChoosePart(int part);
    void OnTipsButton(ButtonType button);
    void TakeOffAll();
    void WearBest();
    void Wear(const JsonValue& uuids);
    void Strengthen();

    int heroId_ = 0;
    int part_ = 1;
    std::optional<std::string> worn_;  // piece on this part when the part was chosen
};

}  // namespace lordward
