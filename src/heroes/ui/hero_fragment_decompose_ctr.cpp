/*
 * Lets the player gather hero fragments in a few slots, previews what they yield and sends them
 * off to be decomposed. The methods share the choice in chosen_: taps on owned fragments, on slots
 * and on the button that fills the slots change it and then call ShowData, which trims it to the
 * current stock and redraws both grids. Owned fragments are shown less those already chosen, by
 * way of LeftOf.
 */
#include "heroes/ui/hero_fragment_decompose_ctr.h"

#include <algorithm>

#include "config/language_tool.h"
#include "hero_entity.pb.h"
#include "heroes/hero_manager.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/heroes.h"
#include "ui/dialogs/confirm_num_dlg.h"
#include "ui/items/reward_grid.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(HeroFragmentDecomposeCtr);

namespace {

// The most valuable first.
std::vector<const HeroEntity*> HeroesByQuality() {
    std::vector<const HeroEntity*> heroes;
    for (const auto& [id, hero] : HeroManager::Instance().GetHeroConfig()) heroes.push_back(hero);
    // Stable, so heroes of equal quality keep the order of the configuration.
    std::ranges::stable_sort(heroes, std::greater(), &HeroEntity::Quality);
    return heroes;
}

}  // namespace

void HeroFragmentDecomposeCtr::OnCreate() {
    BindClick(oneKeyAddBtn, Bind<&HeroFragmentDecomposeCtr::OnOneKeyAdd>(this));
    BindClick(decomposeBtn, Bind<&HeroFragmentDecomposeCtr::OnDecompose>(this));
}

// Chosen fragments that were spent elsewhere meanwhile are no longer chosen.
void HeroFragmentDecomposeCtr::ShowData() {
    // LeftOf is the stock less the chosen number, so count + LeftOf is the stock itself. With 10
    // chosen and a stock of 7, LeftOf gives -3 and the count drops to 7; with no stock it drops to
    // 0, and the entry is then erased.
    for (auto& [fragment, count] : chosen_) count = std::min(count, count + LeftOf(fragment));
    std::erase_if(chosen_, [](const auto& entry) { return entry.second < 1; });
    ShowOwned();
    ShowChosen();
}

int HeroFragmentDecomposeCtr::LeftOf(int fragment) const {
    const auto chosen = std::ranges::find(chosen_, fragment, &std::pair<int, int>::first);
    return static_cast<int>(KnapsackManager::Instance().GetItemNum(fragment)) -
           (chosen == chosen_.end() ? 0 : chosen->second);
}

void HeroFragmentDecomposeCtr::ShowOwned() {
    std::vector<Reward> owned;
    for (const HeroEntity* hero : HeroesByQuality()) {
        if (LeftOf(hero->DebrisId()) > 0) owned.push_back({hero->DebrisId(), LeftOf(hero->DebrisId())});
    }
    ShowRewards(*ownedGrid, owned);
    for (ItemCell* cell : ownedGrid->Owner()->GetAllBelow<ItemCell>()) {
        cell->Owner()->SetName(std::to_string(cell->ItemType()));
        BindClick(cell, Bind(this, [this, fragment = cell->ItemType()] { OnOwned(fragment); }));
    }
    noneObj->SetActive(owned.empty());
}

void HeroFragmentDecomposeCtr::ShowChosen() {
    for (std::size_t i = 0; i < slots.size(); ++i) {
        slots[i]->Owner()->SetActive(i < chosen_.size());
        if (i >= chosen_.size()) continue;
        slots[i]->Init(chosen_[i].first, chosen_[i].second, 1);
        // Erasing moves the later fragments one slot down, so the slots must be filled and bound
        // anew; ShowData does that by calling this method again.
        BindClick(slots[i], Bind(this, [this, i] {
                      chosen_.erase(chosen_.begin() + static_cast<std::ptrdiff_t>(i));
                      ShowData();
                  }));
    }
    std::vector<Reward> rewards;
    for (const auto& [item, count] : HeroManager::Instance().GetFragmentDecomposeReward(chosen_)) {
        rewards.push_back({item, count});
    }
    ShowRewards(*rewardGrid, rewards);
    oneKeyAddBtn->Get<Button>()->SetUsable(chosen_.size() < slots.size());
    decomposeBtn->Get<Button>()->SetUsable(!chosen_.empty());
}

void HeroFragmentDecomposeCtr::OnOwned(int fragment) {
    const bool isChosen = std::ranges::count(chosen_, fragment, &std::pair<int, int>::first) > 0;
    // Full slots stop a new fragment, but one that is already chosen can still grow, as it takes
    // no further slot.
    if (!isChosen && chosen_.size() == slots.size()) {
        WeakTipCtrl::CreateTip("hero_fragment_decompose_full");
        return;
    }
    const auto choose = [this, fragment](int count) {
        // Looked up when the dialog confirms, since chosen_ may have changed after the tap. Taking
        // 3 more of a fragment with 5 chosen makes 8 in the same slot, so a fragment never has two
        // entries.
        const auto known = std::ranges::find(chosen_, fragment, &std::pair<int, int>::first);
        if (known != chosen_.end()) {
            known->second += count;
        } else {
            chosen_.emplace_back(fragment, count);
        }
        ShowData();
    };
    auto* dialog = ConfirmNumDlg::CreateNumPanel(LeftOf(fragment), nullptr, Bind(this, choose));
    dialog->RefreshUI(LanguageTool::GetText("hero_fragment_decompose_decompose"), "", "",
                      LanguageTool::GetText("cancel"),
                      LanguageTool::GetText("hero_fragment_decompose_tips_btn_ok"));
    dialog->ShowItem(fragment);
}

// Adds the least valuable fragments first.
void HeroFragmentDecomposeCtr::OnOneKeyAdd() {
    std::vector<const HeroEntity*> heroes = HeroesByQuality();
    std::ranges::reverse(heroes);
    for (const HeroEntity* hero : heroes) {
        const int fragment = hero->DebrisId();
        const bool isChosen = std::ranges::count(chosen_, fragment, &std::pair<int, int>::first) > 0;
        // Once the slots are full, the remaining heroes are passed over. LeftOf is the whole stock
        // here, because the fragment isn't chosen yet.
        if (isChosen || LeftOf(fragment) < 1 || chosen_.size() == slots.size()) continue;
        chosen_.emplace_back(fragment, LeftOf(fragment));
    }
    ShowData();
}

void HeroFragmentDecomposeCtr::OnDecompose() {
    JsonValue fragments = JsonValue::Array();
    for (const auto& [fragment, count] : chosen_) {
        JsonValue entry;
        entry.Add("type", fragment).Add("num", count);
        fragments.Add(entry);
    }
    // The choice is cleared in the callback rather than on sending, so it is kept while the
    // request is under way.
    Ask(NetProtocol::HERO_FRAGMENT_DECOMPOSE, {{"exchangeInfo", fragments}},
        Bind(this, [this] { chosen_.clear(); }));
}

}  // namespace lordward
