/*
 * Shows a small panel in which an officer picks a number, used both for lowering the boss's level
 * and for setting an hour. Create opens the panel, sets the texts for the chosen type and sets up
 * the counter; confirming passes the number to the callback and closes the panel.
 */
#include "guild/story/society_story_boss_box_ctrl.h"

#include "config/language_tool.h"

namespace lordward {

REGISTER_COMPONENT(SocietyStoryBossBoxCtrl);

void SocietyStoryBossBoxCtrl::Create(SocietyBossBoxType type, int most,
                                     SystemDelegate::IntDelegate callback) {
    auto* panel = UIComponent::Create<SocietyStoryBossBoxCtrl>(PATH);
    const bool isTime = type == SocietyBossBoxType::setTime;
    panel->callback_ = std::move(callback);
    panel->titleLab->SetText(LanguageTool::GetText(isTime ? "set_double_damage_time" : "set_boss_level"));
    panel->warningLab->SetText(
        LanguageTool::GetText(isTime ? "set_double_damage_time_warning" : "set_boss_level_warning", most));
    // The counter calls this with its number, so the sentence in the panel follows the choice.
    panel->count->Init(1, most, Bind(panel, [panel, isTime](int number) {
                           panel->contentLab->SetText(LanguageTool::GetText(
                               isTime ? "set_double_damage_time_content" : "set_boss_level_content", number));
                       }));
}

void SocietyStoryBossBoxCtrl::OnCreate() {
    OfficerPanel::OnCreate();
    BindClick(confirmBtn, Bind<&SocietyStoryBossBoxCtrl::OnConfirm>(this));
    BindClick(closeBtn, Bind(this, [this] { End(); }));
}

void SocietyStoryBossBoxCtrl::OnConfirm() {
    // A click on a panel that is already closed must not run the callback again, since callers
    // send a request from it.
    if (IsClosed()) return;
    callback_(count->Count());
    End();
}

}  // namespace lordward
