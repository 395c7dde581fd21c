/*
 * Ties a clickable object to navigation by function number: a tap goes to the manager, which
 * itself refuses a locked function with a tip.
 */
#include "ui/navigation/function_entry.h"

#include "config/language_tool.h"
#include "function_entity.pb.h"
#include "ui/navigation/goto_fuc_manager.h"

namespace lordward {

REGISTER_COMPONENT(FunctionEntry);

void FunctionEntry::OnCreate() { BindClick(Owner(), Bind<&FunctionEntry::OnTap>(this)); }

void FunctionEntry::OnShow() {
    const GotoFucManager& navigation = GotoFucManager::Instance();
    // Locked also covers a number without a row; the label then keeps its text.
    if (lock) lock->SetActive(!navigation.IsLevelFull(function, false));
    const FunctionEntity* row = navigation.GetFunctionConfigOfId(function);
    if (lockLab && row) lockLab->SetText(LanguageTool::GetText("main_function_level_full", row->OpenLevel()));
}

void FunctionEntry::OnTap() const { GotoFucManager::Instance().GotoFunctionOfId(function); }

}  // namespace lordward
