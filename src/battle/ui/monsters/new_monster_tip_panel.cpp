/*
 * Fills and shows the panel for one monster, and on closing hides it and tells the waiting caller.
 */
#include "battle/ui/monsters/new_monster_tip_panel.h"

#include "battle/ui/monsters/monster_facts.h"
#include "config/language_tool.h"
#include "engine/core/handlers.h"

namespace lordward {

REGISTER_COMPONENT(NewMonsterTipPanel);
REGISTER_HANDLER(NewMonsterTipPanel, CloseEnd);

void NewMonsterTipPanel::Init(int monsterId, SystemDelegate::VoidDelegate callBack) {
    // Stored before the lookup, because the early exit through CloseEnd already calls it.
    callBack_ = std::move(callBack);
    const auto facts = MonsterFacts::Of(monsterId);
    if (!facts) return CloseEnd();
    Owner()->SetActive(true);
    monsterIcon->SetSprite(facts->Picture());
    monstartNameLab->SetText(LanguageTool::GetText(facts->nameKey));
    skillDesLab->SetText(facts->Description());
    hurtDesLab->SetText(facts->harm);
}

void NewMonsterTipPanel::CloseEnd() {
    Owner()->SetActive(false);
    // The member is emptied before the call, so a callback that calls Init again keeps its new
    // callback.
    std::exchange(callBack_, nullptr)();
}

}  // namespace lordward
