/*
 * Turns a list of monster facts into a panel: Create copies a template item for each entry, and
 * every copy fills its own labels and icons in Init.
 */
#include "battle/ui/monsters/monster_info_ctrl.h"

#include "config/language_tool.h"

namespace lordward {

REGISTER_COMPONENT(MonsterInfoCtrl);
REGISTER_COMPONENT(MonsterItemInfoCtrl);

MonsterInfoCtrl* MonsterInfoCtrl::Create(const std::vector<MonsterFacts>& monsters) {
    auto* panel = UIComponent::Create<MonsterInfoCtrl>(PATH);
    for (const MonsterFacts& facts : monsters) {
        SceneObject* item = panel->preItem->Copy(panel->grid->Owner());
        item->SetActive(true);
        item->Get<MonsterItemInfoCtrl>()->Init(facts);
    }
    // The grid is laid out once, after the last copy is in it and active.
    panel->grid->Reposition();
    return panel;
}

void MonsterItemInfoCtrl::Init(const MonsterFacts& facts) {
    icon1->SetSprite(facts.Picture());
    tipIcon->SetSprite(facts.armour);
    armourLab->SetText(facts.armourName);
    nameLab->SetText(LanguageTool::GetText(facts.nameKey));
    desLab->SetText(facts.Description());
    propLab->SetText(facts.harm);
}

}  // namespace lordward
