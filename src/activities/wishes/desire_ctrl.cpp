/*
 * Shows the player's current wish as a set of reward cards with a progress bar, and sends his
 * choice and his claim to the server. Two things decide what is drawn: curSelect_, the card picked
 * in this window, and the DesireInfo that PlayerManager holds. ShowData redraws from both, and a
 * tap on a card merely changes curSelect_ and calls ShowData again. One button serves for saving
 * and for claiming; InitBtn and OnBtn tell the two apart by comparing the saved item with
 * curSelect_.
 */
#include "activities/wishes/desire_ctrl.h"

#include <algorithm>

#include "config/language_tool.h"
#include "desire_entity.pb.h"
#include "engine/core/checked.h"
#include "heroes/ui/owned_hero.h"
#include "net/ask.h"
#include "net/codes/activities.h"
#include "player/player_info.h"
#include "player/player_manager.h"
#include "ui/display/item_texts.h"
#include "ui/display/number_texts.h"
#include "ui/navigation/opens.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(DesireCard);
REGISTER_COMPONENT(DesireCtrl);
OPENS(Desire, DesireCtrl);

namespace {

// Null when no wish belongs to the saved id, so ShowData, OnBtn and Close test the result before
// they go on.
const DesireEntity* CurrentWish() {
    const PlayerManager& player = PlayerManager::Instance();
    return player.GetDesire(player.GetDesireInfo().id);
}

bool IsReached(const DesireEntity& wish) { return PlayerInfo::Instance().battleSword >= wish.Value(); }

Reward FirstOf(const std::vector<Reward>& rewards) { return rewards.empty() ? Reward() : rewards[0]; }

// The result has three entries in a fixed order, so an option's index plus 1 is the number used
// for curSelect_ and the saved item. A wish without one of the rewards gets a default Reward in
// that place, which keeps the later ones from moving up.
std::vector<Reward> OptionsOf(const DesireEntity& wish) {
    return {FirstOf(RewardsOf(wish.reward1())), FirstOf(RewardsOf(wish.reward2())),
            FirstOf(RewardsOf(wish.reward3()))};
}

}  // namespace

void DesireCard::Show(const Reward& reward, bool isRecommended, bool isChosen,
                      Callback<void(SceneObject*)> onChoose) {
    ground->SetQuality(GameUtil::GetItemQuality(reward.type));
    icon->SetSprite(GameUtil::GetItemIconOfId(reward.type));
    nameLab->SetText(GameUtil::GetItemNameById(reward.type));
    count->SetText(reward.num > 1 ? GameUtil::GetCustomUnit(reward.num) : "");
    ownedLab->SetText(OwnedHeroNote(reward.type));
    recommendObj->SetActive(isRecommended);
    selectObj->SetActive(isChosen);
    BindClick(Owner(), std::move(onChoose));
}

void DesireCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(btn, Bind<&DesireCtrl::OnBtn>(this));
    BindClick(closeBtn, Bind<&DesireCtrl::Close>(this));
}

// After the last wish there is nothing to show.
void DesireCtrl::ShowData() {
    const DesireEntity* wish = CurrentWish();
    for (const auto& card : cards) card->Owner()->SetActive(wish);
    btn->SetActive(wish);
    // InitBtn sets this button too, but it isn't reached when there is no wish.
    grayBtn->SetActive(false);
    if (!wish) return;
    InitReward(*wish);
    InitBtn(*wish);
}

void DesireCtrl::InitReward(const DesireEntity& wish) {
    const DesireInfo& saved = PlayerManager::Instance().GetDesireInfo();
    const bool isOver = saved.status != 0;  // this was the last wish
    // A card that was tapped but not saved survives a redraw: with item 1 saved and card 3 tapped,
    // 3 stays marked. The saved item is taken while nothing is tapped, and in place of any tap
    // once status isn't 0.
    if (curSelect_ == 0 || isOver) curSelect_ = saved.item;
    const std::vector<Reward> options = OptionsOf(wish);
    // Cards count from 1 and both lists from 0. OptionsOf gives three options, so the panel may
    // hold no more than three cards.
    for (int number = 1; number <= static_cast<int>(cards.size()); ++number) {
        const Reward& reward = At(options, number - 1);
        cards[number - 1]->Show(reward, reward.type == wish.Recommend(), number == curSelect_,
                                Bind(this, [this, number] {
                                    curSelect_ = number;
                                    ShowData();
                                }));
    }
    const std::int64_t power = PlayerInfo::Instance().battleSword;
    title2->SetText(LanguageTool::GetText("desire_title_2", GameUtil::GetCustomUnit(wish.Value())));
    value1->SetText(FormatText("{0}/{1}", power, wish.Value()));
    // The lower bound of 1 avoids a division by zero for a wish that needs no power. A power of 50
    // for a wish of 200 gives 0.25.
    bar->SetValue(static_cast<float>(power) / static_cast<float>(std::max(wish.Value(), 1)));
}

void DesireCtrl::InitBtn(const DesireEntity& wish) {
    const DesireInfo& saved = PlayerManager::Instance().GetDesireInfo();
    // Without the test for 0, nothing saved and nothing chosen would be equal and count as saved.
    const bool isSaved = saved.item != 0 && saved.item == curSelect_;
    const bool isDue = isSaved && IsReached(wish) && saved.status == 0;
    const std::int64_t missing = std::max<std::int64_t>(wish.Value() - PlayerInfo::Instance().battleSword, 0);
    des2->SetText(missing == 0 ? "" : FormatText("{0} {1}", LanguageTool::GetText("desire_desc_2"), missing));
    // Exactly one of the two buttons shows, as isDue implies isSaved. With item 2 saved and chosen
    // at a power of 80 for 100, the gray one appears; at 100 the other one offers the reward; a
    // tap on card 3 turns it into the button for saving.
    btn->SetActive(!isSaved || isDue);
    grayBtn->SetActive(isSaved && !isDue);
    btn->GetBelow<Label>(true)->SetTextKey(isDue ? "get_lab" : "save_desire");
    grayBtn->GetBelow<Label>(true)->SetTextKey(saved.status != 0 ? "geted_lab" : "saved_desire");
}

void DesireCtrl::OnBtn() {
    const DesireEntity* wish = CurrentWish();
    if (!wish) return;
    if (curSelect_ == 0) return (void)WeakTipCtrl::CreateTip("desire_choose_one");
    // Choosing what is already saved can only mean a claim, and below the needed power the press
    // does nothing.
    if (PlayerManager::Instance().GetDesireInfo().item == curSelect_) {
        if (IsReached(*wish)) Ask(NetProtocol::ON_GET_DESIRE, {}, Bind<&DesireCtrl::OnGot>(this));
        return;
    }
    hasWished_ = true;
    Ask(NetProtocol::ON_SAVE_DESIRE, {{"item", curSelect_}});
}

// With 0 the next InitReward takes the choice from the server's state, so the card picked for the
// claimed wish isn't carried over to the next.
void DesireCtrl::OnGot() { curSelect_ = 0; }

// The player has to make the first wish before he can close the window, unless the server refuses it or
// doesn't answer.
void DesireCtrl::Close() {
    const DesireInfo& wish = PlayerManager::Instance().GetDesireInfo();
    // Without a current wish the cards are hidden and nothing could be chosen, so the window may
    // close then.
    if (wish.id == 1 && wish.item == 0 && CurrentWish() && !hasWished_) {
        return (void)WeakTipCtrl::CreateTip("desire_choose_one");
    }
    End();
}

}  // namespace lordward
