/*
 * Shows one way to an item as open or locked, and on a tap passes its function and parameters to
 * the navigation.
 */
#include "items/tips/get_path_item.h"

#include "config/language_tool.h"
#include "get_path_entity.pb.h"
#include "items/hooks.h"
#include "items/knapsack_manager.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/navigation/wnd_type.h"

namespace lordward {

REGISTER_COMPONENT(GetPathItem);

void GetPathItem::SetConfig(const GetPathEntity& path, SystemDelegate::VoidDelegate onGone, Wanted wanted) {
    config_ = &path;
    onGone_ = std::move(onGone);
    wanted_ = std::move(wanted);
    const bool isOpen = KnapsackManager::IsOpen(path);
    gotoDesc->SetText(LanguageTool::GetText(path.Desc()));
    gotoDesc->SetAlpha(isOpen ? 1 : 0.5f);
    openMark->SetActive(isOpen);
    lockMark->SetActive(!isOpen);
    disCount->SetText(isOpen ? itemHooks.fightsLeft(path) : "");
    BindClick(this, Bind<&GetPathItem::onClick>(this));
}

void GetPathItem::onClick() {
    // Function 0 leads nowhere, so the tap is ignored.
    if (config_->Function() == 0) return;
    // The hook gets the wanted items before the jump, so they are in place when the target opens.
    // If the jump fails, the call with false follows and the window stays, because onGone_ runs
    // only on success.
    itemHooks.beforeWay(config_->Function() == WndType::Copy, wanted_);
    const std::vector<int> values(config_->Params().begin(), config_->Params().end());
    if (GotoFucManager::Instance().GotoFunctionOfId(config_->Function(), values)) return onGone_();
    itemHooks.beforeWay(false, wanted_);
}

}  // namespace lordward
