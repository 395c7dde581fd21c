#include "activities/sign_in/gift_day.h"

#include "items/knapsack_manager.h"
#include "ui/display/game_util.h"

namespace lordward {

REGISTER_COMPONENT(GiftDay);

namespace {

// A hero's with his grade before it.
std::string NameOf(int item) {
    const std::string name = GameUtil::GetItemNameHasColor(item);
    const bool isHero = KnapsackManager::Instance().GetItemBagType(item) == static_cast<int>(BagType::Hero);
    return isHero ? GameUtil::GetHeroQualityTxt(GameUtil::GetItemQuality(item)) + " " + name : name;
}

}  // namespace

void GiftDay::Show(const std::string& title, const std::vector<Reward>& rewards, State state,
                   Callback<void(SceneObject*)> onTake) {
    constexpr float faded = 0.5f;
    titleLab->SetText(title);
    item->Owner()->SetActive(!rewards.empty());
    if (!rewards.empty()) item->Init(rewards[0].type, rewards[0].num, item->Owner()->LocalScale().x);
    if (nameLab) nameLab->SetText(rewards.empty() ? "" : NameOf(rewards[0].type));
    if (claimBtn) {
        claimBtn->SetActive(state == Ready || state == Missed);
        claimLab->SetTextKey(state == Missed ? "week_sign_make_up" : "can_receive");
        BindClick(claimBtn, std::move(onTake));
    }
    takenObj->SetActive(state == Taken);
    ground->SetSprite(state == Ready ? "row_chosen" : "row");
    ground->SetAlpha(state == Taken ? faded : 1);
}

}  // namespace lordward
