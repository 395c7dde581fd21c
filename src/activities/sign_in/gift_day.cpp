/*
 * Draws one gift in its current state and binds the tap that takes it. Layouts differ: with a
 * claimBtn the button gets the callback, otherwise the whole ground does. Show sets the state's
 * look on each call, so the same cell can be shown again after its state has changed.
 */
#include "activities/sign_in/gift_day.h"

#include "hero_entity.pb.h"
#include "heroes/hero_manager.h"
#include "ui/display/game_util.h"

namespace lordward {

REGISTER_COMPONENT(GiftDay);

namespace {

// The name of an item. A hero's name has the hero's quality before it, as the colour alone doesn't tell it.
std::string NameOf(int item) {
    const std::string name = GameUtil::GetItemNameHasColor(item);
    const HeroEntity* hero = HeroManager::Instance().GetHeroConfigById(item);
    return hero ? GameUtil::GetHeroQualityTxt(hero->Quality()) + " " + name : name;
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
        // A layout with claimBtn needs claimLab too, as the label is used here without a check of
        // its own.
        claimBtn->SetActive(state == Ready || state == Missed);
        claimLab->SetTextKey(state == Missed ? "week_sign_make_up" : "can_receive");
        BindClick(claimBtn, std::move(onTake));
    } else {
        // On a ready gift the item lets go of its touch so that the tap reaches the ground.
        SetTouchable(item, state != Ready);
        BindClick(ground, state == Ready ? std::move(onTake) : Callback<void(SceneObject*)>());
    }
    takenObj->SetActive(state == Taken);
    ground->SetSprite(state == Ready ? "row_chosen" : "row");
    ground->SetAlpha(state == Taken ? faded : 1);
}

}  // namespace lordward
