/*
 * Lets an officer choose how many pieces of one item to give. Create fills the window from the
 * stock and the count chosen before, and OnConfirm passes the new count to the caller's callback;
 * nothing is sent to the server here.
 */
#include "guild/story/society_story_warehouse_allot_ctrl.h"

#include "config/language_tool.h"
#include "items/knapsack_manager.h"
#include "ui/display/item_icons.h"
#include "ui/display/item_texts.h"

namespace lordward {

REGISTER_COMPONENT(SocietyStoryWarehouseAllotCtrl);

void SocietyStoryWarehouseAllotCtrl::Create(int chosen, const KnapsackItem& item,
                                            SystemDelegate::IntDelegate callback) {
    auto* panel = UIComponent::Create<SocietyStoryWarehouseAllotCtrl>(PATH);
    panel->callback_ = std::move(callback);
    panel->rewardItem->Init(item.id, item.num, 1);
    panel->rewardItem->SetNumLab("");
    GameUtil::SetItemNameById(panel->nameLab.Get(), item.id);
    panel->descLab->SetText(GameUtil::GetItemDesById(item.id));
    panel->hadValueLab->SetText(LanguageTool::GetText("hero_fragment_decompose_tips_num", item.num));
    // With 12 pieces in stock and 5 chosen before, the chooser gets 0, 12 and 5.
    panel->count->Init(0, int(item.num), {}, chosen);
}

void SocietyStoryWarehouseAllotCtrl::OnCreate() {
    OfficerPanel::OnCreate();
    BindClick(confirmBtn, Bind<&SocietyStoryWarehouseAllotCtrl::OnConfirm>(this));
    BindClick(closeBtn, Bind(this, [this] { End(); }));
}

void SocietyStoryWarehouseAllotCtrl::OnConfirm() {
    // A tap that comes after the window has closed must not call the callback.
    if (IsClosed()) return;
    callback_(count->Count());
    End();
}

}  // namespace lordward
