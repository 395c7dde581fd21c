/*
 * Fills a panel with the picture, name and description of one buff card and holds the battle
 * meanwhile.
 */
#include "campaign/cloister/new_buff_card_tip_panel.h"

#include "config/language_tool.h"
#include "endless_buff_card_entity.pb.h"

namespace lordward {

REGISTER_COMPONENT(NewBuffCardTipPanel);

void NewBuffCardTipPanel::Create(const EndlessBuffCardEntity& card) {
    auto* panel = UIComponent::Create<NewBuffCardTipPanel>(PATH);
    panel->icon->SetSprite(card.Icon());
    panel->nameLab->SetText(LanguageTool::GetText(card.Name()));
    panel->descLab->SetText(LanguageTool::GetText(card.Desc()));
}

void NewBuffCardTipPanel::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&NewBuffCardTipPanel::End>(this));
    // The hold is a member of the panel, so it can't outlast it.
    hold_.Take();
}

}  // namespace lordward
