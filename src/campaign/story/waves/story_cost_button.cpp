#include "campaign/story/waves/story_cost_button.h"

#include "items/knapsack_manager.h"
#include "ui/display/item_texts.h"

namespace lordward {

REGISTER_COMPONENT(StoryCostButton);

void StoryCostButton::SetGrey(bool isGrey) { ground->SetLook(isGrey ? Look::Grey : Look::Normal); }

void StoryCostButton::SetCost(int itemType, int num) {
    SetCost(itemType, num, KnapsackManager::Instance().IsItemEnough(itemType, num));
}

void StoryCostButton::SetCost(int itemType, int num, bool isEnough) {
    ShowPrice(true);
    cost->SetText(std::to_string(num));
    cost->SetColor(Rgb(isEnough ? 0xf4f1e6 : 0xff7a6e));
    icon->SetSprite(GameUtil::GetItemIconOfId(itemType));
}

void StoryCostButton::SetFree() { ShowPrice(false); }

void StoryCostButton::ShowPrice(bool isShown) {
    priceObj->SetActive(isShown);
    freeLab->SetActive(!isShown);
}

}  // namespace lordward
