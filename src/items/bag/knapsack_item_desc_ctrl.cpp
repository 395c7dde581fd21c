/*
 * Decides which buttons and which note the tips of an item show. SetRelevant first hides
 * everything, then SetButtonState turns on what suits the item's type, with hero fragments handled
 * by SetFragmentState. Each button takes an action, and an empty action hides it. The actions open
 * a window or dialog, or send the item to KnapsackManager through Use.
 */
#include "items/bag/knapsack_item_desc_ctrl.h"

#include "config/language_tool.h"
#include "hero_entity.pb.h"
#include "heroes/hero_manager.h"
#include "heroes/ui/hero_detail_panel_ctrl.h"
#include "item_entity.pb.h"
#include "items/hooks.h"
#include "items/knapsack_manager.h"
#include "items/tips/item_dialogs.h"
#include "ui/navigation/goto_fuc_manager.h"

namespace lordward {

REGISTER_COMPONENT(KnapsackItemDescCtrl);

void KnapsackItemDescCtrl::SetRelevant(const ItemEntity& config) {
    // Cleared first, since types without a case below set nothing and would otherwise keep the
    // buttons of the item shown before.
    noFullLab->SetText("");
    SetUse("", nullptr);
    SetUseAll(nullptr);
    if (isShowBtn_) SetButtonState(config);
}

void KnapsackItemDescCtrl::SetButtonState(const ItemEntity& config) {
    switch (static_cast<BagType>(config.Type())) {
        case BagType::HeroFragment:
            return SetFragmentState(config.SpecialParam());
        case BagType::Package:
            // GetSellNum and itemNum are read at the tap, not here, so the number chosen by then
            // counts.
            SetUse("knapsack_use", Bind(this, [this] { Use(GetSellNum()); }));
            return SetUseAll(Bind(this, [this] { Use(itemNum); }));
        case BagType::Rune:
            return SetUse("knapsack_use", Goto(WndType::Hero));
        case BagType::Box:
            return SetUse("knapsack_get", Bind(this, [this] { OpenBoxController::Create(itemId); }));
        case BagType::Default:
            // Items of this type differ only by id; those not named here get no button.
            if (itemId == KnapsackType::ChangNameCard) {
                SetUse("knapsack_use", [] { UIComponent::CreateObject("ChangeNamePanel"); });
            } else if (itemId == KnapsackType::Sweep) {
                constexpr int firstLevel = 2;
                SetUse("knapsack_goto", Goto(WndType::Copy, {firstLevel}));
            }
            return;
        default:
            return;
    }
}

// The order decides: an owned hero leads to his stars even if the fragments would also suffice to
// call him. Only the last case reaches the note, which for 30 fragments out of 50 is given 30 and
// 50.
void KnapsackItemDescCtrl::SetFragmentState(int heroId) {
    const HeroManager& heroes = HeroManager::Instance();
    if (heroes.IsOwnHero(heroId)) {
        return SetUse("knapsack_uplv",
                      [heroId] { HeroDetailPanelCtrl::Create(heroId, HeroDetailPanelCtrl::Star); });
    }
    if (heroes.CanCall(heroId)) return SetUse("knapsack_call", Goto(WndType::Hero));
    SetUse("knapsack_see_hero", [heroId] { itemHooks.previewHero(heroId); });
    noFullLab->SetText(
        LanguageTool::GetText("knapsack_debris_no_full", itemNum, heroes.GetCallNumByDebris(heroId)));
}

void KnapsackItemDescCtrl::SetUse(const char* text, Action action) {
    // Has to be read before action is moved into the click handler below. An empty action hides
    // the button, so its handler isn't tapped.
    mUseBtn->SetActive(static_cast<bool>(action));
    mBtnText_2->SetText(LanguageTool::GetText(text));
    BindClick(mUseBtn, [action = std::move(action)](SceneObject*) { action(); });
}

void KnapsackItemDescCtrl::SetUseAll(Action action) {
    mSellBtn->SetActive(static_cast<bool>(action));
    // The chooser appears only with this button, as only packages are used in a chosen number.
    chooser->Owner()->SetActive(static_cast<bool>(action));
    BindClick(mSellBtn, [action = std::move(action)](SceneObject*) { action(); });
}

// Goes nowhere yet: the returned action owns its copy of the values and takes them along when the
// button is tapped.
KnapsackItemDescCtrl::Action KnapsackItemDescCtrl::Goto(int function, std::vector<int> values) const {
    return [function, values = std::move(values)] {
        GotoFucManager::Instance().GotoFunctionOfId(function, values);
    };
}

void KnapsackItemDescCtrl::Use(std::int64_t num) {
    if (num > 0 && CanUse()) KnapsackManager::Instance().KnapsackGet(itemId, static_cast<int>(num));
}

}  // namespace lordward
