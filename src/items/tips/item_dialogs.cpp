/*
 * Puts the tips of an item into a window of their own, for opening boxes and for synthesis. Both
 * Create methods check the item, build their panel and let Show pass the id and the owned number
 * to the tips.
 */
#include "items/tips/item_dialogs.h"

#include "items/bag/knapsack_controller.h"
#include "items/knapsack_manager.h"
#include "ui/navigation/opens.h"

namespace lordward {

REGISTER_COMPONENT(OpenBoxController);
REGISTER_COMPONENT(SynthesisController);

namespace {

// The value is the number of a material; without one the player chooses in the bag.
[[maybe_unused]] const bool opensSynthesis =
    GotoFucManager::Register(WndType::Synthesis, [](const GotoFucManager::Values& values) {
        if (values.empty()) return (void)KnapsackController::Create(BagType::Rune);
        SynthesisController::Create(values[0]);
    });

}  // namespace

void ItemDialog::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&ItemDialog::End>(this));
}

void ItemDialog::Show(int itemId) {
    tips->SetInfo(itemId, KnapsackManager::Instance().GetItemNum(itemId), true);
}

void OpenBoxController::Create(int boxId) {
    // The row is checked before the panel is created, so an unknown id opens no empty window.
    if (KnapsackManager::Instance().GetItem_tab(boxId))
        UIComponent::Create<OpenBoxController>(PATH)->Show(boxId);
}

void SynthesisController::Create(int materialId) {
    if (!KnapsackManager::Instance().GetItem_tab(materialId)) return;
    UIComponent::Create<SynthesisController>(PATH)->Show(materialId);
}

}  // namespace lordward
