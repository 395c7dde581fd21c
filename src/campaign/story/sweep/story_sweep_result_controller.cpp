/*
 * Shows what a sweep has given and, for a player in search of items, how far he has come with
 * them. Create takes the rewards out of a server reply and passes them to CreateWithChaos, which
 * also serves callers that already have them. The cells are filled once, at creation, so
 * ShowHasItems and the wanted items in StoryManager must be set before.
 */
#include "campaign/story/sweep/story_sweep_result_controller.h"

#include "base_entity.pb.h"
#include "campaign/story/story_manager.h"
#include "drop_entity.pb.h"
#include "foundation/json_value.h"
#include "items/knapsack_manager.h"
#include "net/codes/campaign.h"
#include "net/net_receive_manager.h"
#include "ui/items/item_cell.h"
#include "ui/navigation/goto_fuc_manager.h"

namespace lordward {

REGISTER_COMPONENT(StorySweepResultController);

namespace {

// Fragments, runes and materials are the kinds that are shown with a wanted number; other drops
// are left out even if they are wanted.
bool IsCollectable(int itemType) {
    switch (BagType(KnapsackManager::Instance().GetItemBagType(itemType))) {
        case BagType::HeroFragment:
        case BagType::RuneFragment:
        case BagType::Rune:
        case BagType::Material:
            return true;
        default:
            return false;
    }
}

}  // namespace

StorySweepResultController* StorySweepResultController::Create(const JsonValue& reply,
                                                               const DropEntity* drop) {
    const JsonValue entry = NetReceiveManager::ExtractCommand(NetCall::ON_SWEEP_REWARD, reply);
    return CreateWithChaos(entry.Get("data"), drop);
}

StorySweepResultController* StorySweepResultController::CreateWithChaos(const JsonValue& rewards,
                                                                        const DropEntity* drop) {
    auto* panel = UIComponent::Create<StorySweepResultController>(PATH);
    panel->RefreshUI(rewards, drop);
    return panel;
}

void StorySweepResultController::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&StorySweepResultController::OnClose>(this));
    BindClick(bgMask, Bind<&StorySweepResultController::OnClose>(this));
}

void StorySweepResultController::RefreshUI(const JsonValue& rewards, const DropEntity* drop) {
    for (const auto& [type, num] : ReadRewards(rewards)) ItemCell::Create(rewardGrid->Owner(), type, num);
    rewardGrid->Reposition();
    // ShowCollected also creates the cells, so it runs only when the flag is set and there is a
    // drop row. If no item qualifies, the background is hidden as well.
    knapsackBg->SetActive(ShowHasItems && drop && ShowCollected(*drop));
}

bool StorySweepResultController::ShowCollected(const DropEntity& drop) {
    bool isAny = false;
    for (const auto& entry : drop.DropInfo()) {
        // The drop row only decides which items appear; the number to reach comes from the wanted
        // item.
        const Reward* wanted = StoryManager::Instance().GetStortSweepBgKanpItem(entry.Type());
        if (!wanted || !IsCollectable(entry.Type())) continue;
        ItemCell& cell = ItemCell::Create(knapsackGrid->Owner(), wanted->type, wanted->num);
        const std::int64_t owned = KnapsackManager::Instance().GetItemNum(wanted->type);
        const std::string count = std::to_string(owned);
        // Too small a stock is coloured: 3 of 10 becomes "[ff6a5e]3[-]/10", while 10 of 10 becomes
        // "10/10".
        cell.numLab->SetText((owned < wanted->num ? "[ff6a5e]" + count + "[-]" : count) + "/" +
                             std::to_string(wanted->num));
        isAny = true;
    }
    knapsackGrid->Reposition();
    return isAny;
}

// Windows that have waited for this one to close, such as a level-up, open now.
void StorySweepResultController::OnClose() {
    // Both the button and the mask end here, and a second click must not take another entry from
    // the queue. The window ends before the next one is let in.
    if (IsClosed()) return;
    End();
    GotoFucManager::Instance().DequeueFunc();
}

}  // namespace lordward
