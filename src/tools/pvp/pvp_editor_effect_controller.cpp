/*
 * Keeps the list of a skill's effects of one kind, and shows each in an item with fields of its
 * own. effects_ holds what is chosen, while the latest typed values live in the items, so
 * ReadEffects gathers them before the choice changes or the values are saved. Both Init and a new
 * choice end in OnEffectChange, which numbers the effects and fills the items again. Only a choice
 * also calls onChange.
 */
#include "tools/pvp/pvp_editor_effect_controller.h"

#include <algorithm>
#include <set>

#include "effect_entity.pb.h"
#include "engine/core/scene_object.h"
#include "foundation/text_format.h"
#include "tools/pvp/pvp_editor_config_manager.h"
#include "ui/models/view_manager.h"

namespace lordward {

REGISTER_COMPONENT(PvpEditorEffectController);

namespace {

// The values of the effect with this name in the tables, or of the one with this number if its name is the
// same.
BattleEditorEffectConfig ValuesOf(const std::string& name, int id) {
    const auto known = PvpEditorConfigManager::Instance().GetEffectConfigByName(name, id);
    // A number comes from the skill, the kind and the place in the list, so it can stand for
    // another effect by now. If "a" is removed from "a", "b", then "b" takes the number of place
    // 1, where a record of "a" may still be.
    if (known && EffectNameOf(known->path) == name) return *known;
    BattleEditorEffectConfig record;
    for (const auto& [other, row] : ViewManager::Instance().GetEffectDic()) {
        if (EffectNameOf(row->Path()) != name) continue;
        record.SetConfig(*row);
        break;
    }
    return record;
}

}  // namespace

void PvpEditorEffectController::OnStart() {
    BindClick(effectSelectObj, Bind<&PvpEditorEffectController::OnEffectSelect>(this));
    effectGrid->Owner()->SetActive(false);
}

void PvpEditorEffectController::Init(int heroId, int skillId, const std::vector<std::string>& names,
                                     const std::vector<int>& ids) {
    heroId_ = heroId;
    skillId_ = skillId;
    effects_.clear();
    for (std::size_t i = 0; i < names.size(); ++i) {
        effects_.push_back(ValuesOf(names[i], i < ids.size() ? ids[i] : 0));
        // ValuesOf gives a blank record for a name that no row has, so the name is set here in any
        // case.
        effects_.back().effectName = names[i];
    }
    OnEffectChange();
}

void PvpEditorEffectController::OnEffectSelect() {
    SceneObject* offered = effectGrid->Owner();
    // Built at the first tap and kept; later taps only show or hide the list.
    if (offered->Children().empty()) CreateNameItems();
    offered->SetActive(!offered->IsActiveSelf());
    Resize();
}

void PvpEditorEffectController::Resize() {
    Owner()->Get<Table>()->Reposition();
    onResize();
}

void PvpEditorEffectController::CreateNameItems() {
    // Rows can share a name, so the set offers it once, and in sorted order.
    std::set<std::string> names;
    for (const auto& [id, row] : ViewManager::Instance().GetEffectDic())
        names.insert(EffectNameOf(row->Path()));
    for (const std::string& name : names) {
        SceneObject* item = preNameItem->Copy(effectGrid->Owner());
        item->SetName(name);
        item->SetActive(true);
        item->GetBelow<Label>(true)->SetText(name);
        BindClick(item, Bind(this, [this, name] { OnSelectBack(name); }));
    }
    // Marks those of the new items whose effects are already chosen; it finds them by the name
    // given to each item above.
    OnEffectChange();
    effectGrid->Reposition();
}

// Choosing an effect a second time removes it.
void PvpEditorEffectController::OnSelectBack(const std::string& name) {
    // Takes over the typed values first: OnEffectChange fills the items from effects_ and would
    // overwrite them.
    effects_ = ReadEffects();
    const auto chosen = std::ranges::find(effects_, name, &BattleEditorEffectConfig::effectName);
    if (chosen != effects_.end()) {
        effects_.erase(chosen);
    } else {
        if (isBeAttackEffect) effects_.clear();
        effects_.push_back(ValuesOf(name, 0));
        effects_.back().effectName = name;
    }
    OnEffectChange();
    onChange();
}

void PvpEditorEffectController::OnEffectChange() {
    SceneObject* list = grid->Owner();
    // Items are reused, with their place as their name, "0" for the first. Going from three
    // effects to two leaves "2" hidden until it is needed again.
    for (SceneObject* child : list->Children()) child->SetActive(false);
    items_.clear();
    std::string names;
    for (int i = 0; std::cmp_less(i, effects_.size()); ++i) {
        BattleEditorEffectConfig& effect = effects_[std::size_t(i)];
        // Number and path are worked out again each time, since removing an effect moves the later
        // ones up. Places count from 1 here. For hero 70002 and an effect "hit" the path is
        // "Effect/70002/hit".
        effect.id = BattleEditorSkillLevelConfig::GetId(skillId_, effectType, i + 1);
        effect.path = FormatText("Effect/{0}/{1}", heroId_, effect.effectName);
        const std::string number = std::to_string(i);
        SceneObject* object = list->Child(number);
        if (!object) {
            object = preItem->Copy(list);
            object->SetName(number);
        }
        object->SetActive(true);
        auto* item = object->Get<PvpEditorEffectItemController>();
        item->onChange = onChange;
        item->Init(effect, i + 1);
        items_.emplace_back(item);
        names += (names.empty() ? "" : ",") + effect.effectName;
    }
    selectEffectNamesLab->SetText(names);
    grid->Reposition();
    for (SceneObject* item : effectGrid->Owner()->Children()) {
        const bool isChosen = std::ranges::find(effects_, item->Name(),
                                                &BattleEditorEffectConfig::effectName) != effects_.end();
        item->Child("selectObj")->SetActive(isChosen);
    }
    Resize();
}

std::vector<BattleEditorEffectConfig> PvpEditorEffectController::ReadEffects() const {
    std::vector<BattleEditorEffectConfig> effects;
    for (const auto& item : items_) effects.push_back(item->GetEffectConfig());
    return effects;
}

std::vector<std::string> PvpEditorEffectController::GetEffectNames() const {
    std::vector<std::string> names;
    for (const BattleEditorEffectConfig& effect : effects_) names.push_back(effect.effectName);
    return names;
}

void PvpEditorEffectController::OnSaveEffect() const {
    // Each effect replaces the record with its number, in memory only; SaveJson writes the files.
    for (const BattleEditorEffectConfig& effect : ReadEffects()) {
        PvpEditorConfigManager::Instance().SetEffectConfig(effect);
    }
}

}  // namespace lordward
