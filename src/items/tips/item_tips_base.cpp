/*
 * Fills in what item tips share and leaves the rest to the subclass. SetInfo keeps the item, its
 * amount and the button flag, sets up the chooser, and calls SetRelevant last, when all of that is
 * in place. ShowData runs the same path again with the present amount. An id without a row in the
 * item table leaves the tips as they were.
 */
#include "items/tips/item_tips_base.h"

#include "config/global_config.h"
#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "item_entity.pb.h"
#include "items/knapsack_manager.h"
#include "player/player_info.h"
#include "ui/display/game_util.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

void ItemTipsBase::SetInfo(int id, std::int64_t num, bool isShowBtn) {
    const ItemEntity* config = KnapsackManager::Instance().GetItem_tab(id);
    if (!config) return;
    itemId = id;
    itemNum = num;
    isShowBtn_ = isShowBtn;
    stage->Show(id);
    GameUtil::SetItemNameById(mItemName.Get(), id);
    mItemNum->SetText(LanguageTool::GetText("has_num", GameUtil::GetCustomUnit(num)));
    if (mItemDesc) mItemDesc->SetText(LanguageTool::GetText(config->Desc()));
    ShowUseLevel(*config);
    chooser->LimitButtons(GlobalConfig::Instance().Openlimitofoptionalbox);
    chooser->Init(1, static_cast<int>(num));
    SetRelevant(*config);
}

void ItemTipsBase::ShowData() {
    const std::int64_t owned = KnapsackManager::Instance().GetItemNum(itemId);
    // This has to come before SetInfo, which overwrites itemNum. With 10 shown and 4 chosen,
    // owning 12 now keeps the 4, while owning 9 starts again at 1.
    const int chosen = owned >= itemNum ? chooser->Count() : 1;
    SetInfo(itemId, owned, isShowBtn_);
    chooser->SetCount(chosen);
}

void ItemTipsBase::ShowUseLevel(const ItemEntity& config) {
    if (!limitLevelValueLab) return;
    const bool isReached = PlayerInfo::Instance().Level >= config.UseLevel();
    // An item without a level limit empties the label, which may still show the level of the item
    // before.
    limitLevelValueLab->SetText(
        config.UseLevel() > 0 ? FormatText("{0} {1}", LanguageTool::GetText("use_level"), config.UseLevel())
                              : "");
    limitLevelValueLab->SetColor(isReached ? Rgb(0x9fb2d6) : Rgb(0xff0000));
}

int ItemTipsBase::GetSellNum() {
    chooser->ShowCount();
    return chooser->Count();
}

bool ItemTipsBase::CanUse() const {
    const ItemEntity* config = KnapsackManager::Instance().GetItem_tab(itemId);
    if (config && PlayerInfo::Instance().Level >= config->UseLevel()) return true;
    WeakTipCtrl::CreateTip("level_not_enough_for_use");
    return false;
}

}  // namespace lordward
