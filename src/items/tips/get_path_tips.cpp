/*
 * Opens the window with the ways to one item and the number owned. The public creators all end in
 * the private Create, which fills the fixed parts, while ShowData renews the ways and the count.
 */
#include "items/tips/get_path_tips.h"

#include "base_entity.pb.h"
#include "config/language_tool.h"
#include "item_entity.pb.h"
#include "items/knapsack_manager.h"
#include "ui/display/game_util.h"

namespace lordward {

REGISTER_COMPONENT(GetPathTips);

GetPathTips* GetPathTips::Create(int itemId, bool isShowPath) { return Create(itemId, isShowPath, {}); }

GetPathTips* GetPathTips::CreateWanting(int itemId, int num) { return Create(itemId, true, {{itemId, num}}); }

GetPathTips* GetPathTips::CreateWanting(int itemId, const CostList& costs) {
    return Create(itemId, true, RewardsOf(costs));
}

GetPathTips* GetPathTips::Create(int itemId, bool isShowPath, std::vector<Reward> wanted) {
    const ItemEntity* row = KnapsackManager::Instance().GetItem_tab(itemId);
    // An unknown item returns before Open, so a window that is already open stays.
    if (!row) return nullptr;
    auto* window = Open<GetPathTips>(PATH);
    window->itemId_ = itemId;
    window->stage->Show(itemId);
    GameUtil::SetItemNameById(window->title.Get(), itemId);
    window->desc->SetText(LanguageTool::GetText(row->Desc()));

    const auto type = static_cast<BagType>(row->Type());
    // Only these three types pass the wanted items on to the ways; others pass none. A plain
    // Create of such a type still passes a list, though an empty one.
    const bool isCounted =
        type == BagType::RuneFragment || type == BagType::Rune || type == BagType::Material;
    const std::vector<int> ids(row->GetPath().begin(), row->GetPath().end());
    // Hiding the ways means showing an empty list of them.
    window->ShowPaths(isShowPath ? ids : std::vector<int>(),
                      isCounted ? GetPathItem::Wanted(std::move(wanted)) : std::nullopt);
    return window;
}

void GetPathTips::ShowData() {
    GetPathTipsOther::ShowData();
    const std::int64_t owned = KnapsackManager::Instance().GetItemNum(itemId_);
    itemNum->SetText(LanguageTool::GetText("has_num", GameUtil::GetCustomUnit(owned)));
}

}  // namespace lordward
