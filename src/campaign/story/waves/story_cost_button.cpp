#include "campaign/story/waves/story_cost_button.h"

#include "config/language_tool.h"
#include "items/knapsack_manager.h"
#include "ui/display/item_texts.h"

namespace lordward {

REGISTER_COMPONENT(StoryCostButton);

void StoryCostButton::SetGrey(bool isGrey) { ground->SetLook(isGrey ? Look::Grey : Look::Normal); }

void StoryCostButton::SetCost(int itemType, int num) {
    const bool isEnough = KnapsackManager::Instance().IsItemEnough(itemType, num);
    cost->SetText(std::to_string(num));
    cost->SetColor(Rgb(isEnough ? 0xf4f1e6 : 0xff7a6e));
    icon->Owner()->SetActive(true);
    icon->SetSprite(GameUtil::GetItemIconOfId(itemType));
}

void StoryCostButton::SetFree() {
    cost->SetText(LanguageTool::GetText("story_challge_first_free"));
    cost->SetColor(Rgb(0x86ea74));
    icon->Owner()->SetActive(false);
}

}  // namespace lordward
