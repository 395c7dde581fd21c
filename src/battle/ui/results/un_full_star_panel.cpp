/*
 * Builds a panel from a star count and a config table: each table row becomes a copy of one
 * template item, which keeps the row's function id for a later tap.
 */
#include "battle/ui/results/un_full_star_panel.h"

#include "config/language_tool.h"
#include "config/load_table.h"
#include "engine/core/handlers.h"
#include "game_config_full_star_strategy.pb.h"
#include "ui/navigation/goto_fuc_manager.h"

namespace lordward {

REGISTER_COMPONENT(UnFullstarPanel);
REGISTER_COMPONENT(FullStarItem);
REGISTER_HANDLER(FullStarItem, OnGoto);

UnFullstarPanel* UnFullstarPanel::Create(int starNum) {
    auto* panel = UIComponent::Create<UnFullstarPanel>(PATH);
    panel->Init(starNum);
    return panel;
}

void UnFullstarPanel::Init(int starNum) {
    for (std::size_t i = 0; i < stars.size(); ++i) {
        // With starNum 2 and three sprites, indices 0 and 1 get "small_star" and index 2 gets
        // "small_star1".
        stars[i]->SetSprite(int(i) < starNum ? "small_star" : "small_star1");
    }
    for (const auto& row : LoadTable<GameConfigFullStarStrategy>().root()) {
        SceneObject* item = preStarItem->Copy(grid->Owner());
        // The copy is switched on explicitly, so the template itself can stay inactive.
        item->SetActive(true);
        item->Get<FullStarItem>()->Init(row);
    }
    grid->Reposition();
}

void FullStarItem::Init(const FullStarStrategyEntity& row) {
    functionId_ = row.FunctionId();
    icon->SetSprite(row.Icon());
    nameLab->SetText(LanguageTool::GetText(row.Name()));
    descLab->SetText(LanguageTool::GetText(row.Desc()));
    // An id of 0 leads nowhere, so the arrow is hidden and OnGoto ignores the tap.
    arrow->SetActive(functionId_ != 0);
}

void FullStarItem::OnGoto() {
    if (functionId_ != 0) GotoFucManager::Instance().GotoFunctionOfId(functionId_);
}

}  // namespace lordward
