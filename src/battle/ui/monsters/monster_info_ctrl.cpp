#include "battle/ui/monsters/monster_info_ctrl.h"

#include <set>

#include "battle/ui/monsters/monster_facts.h"
#include "config/language_tool.h"
#include "story_chapter_wave_round_entity.pb.h"

namespace lordward {

REGISTER_COMPONENT(MonsterInfoCtrl);
REGISTER_COMPONENT(MonsterItemInfoCtrl);

MonsterInfoCtrl* MonsterInfoCtrl::Create(const BattleLayout::Rounds& rounds) {
    auto* panel = UIComponent::Create<MonsterInfoCtrl>(PATH);
    std::set<int> shown;
    for (const StoryChapterWaveRoundEntity* round : rounds) {
        const auto facts = MonsterFacts::Of(round->MonsterId());
        if (facts && shown.insert(facts->modelId).second) panel->Add(*facts);
    }
    panel->grid->Reposition();
    return panel;
}

MonsterInfoCtrl* MonsterInfoCtrl::Create() {
    auto* panel = UIComponent::Create<MonsterInfoCtrl>(PATH);
    panel->Add(MonsterFacts::OfBoss());
    panel->grid->Reposition();
    return panel;
}

void MonsterInfoCtrl::Add(const MonsterFacts& facts) {
    SceneObject* item = preItem->Copy(grid->Owner());
    item->SetActive(true);
    item->Get<MonsterItemInfoCtrl>()->Init(facts);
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
