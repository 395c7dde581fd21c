#include "tools/effects/effect_editor_mgr.h"

#include <algorithm>

#include "engine/core/checked.h"
#include "foundation/number_text.h"
#include "foundation/text_format.h"
#include "heroes/skill_manager.h"
#include "skill_entity.pb.h"
#include "tools/editor/skill_texts.h"
#include "ui/models/view_manager.h"

namespace lordward {

bool EffectEditorMgr::SetCurSkill(int heroId, int skillId, int level) {
    const std::pair key(skillId, level);
    if (!editedSkills_.contains(key)) {
        const SkillLevelEntity* row = SkillManager::Instance().GetSkillLevelConfig(skillId, level);
        if (!row) return false;
        SkillLevelEntity& edited = editedSkills_[key] = *row;
        if (const auto* record = records_.GetSkillLevel(skillId, level)) record->GetSkillLevelEntity(edited);
    }
    heroId_ = heroId;
    row_ = &editedSkills_[key];
    SkillManager::Instance().SetSkillLevelEntity(*row_);
    return true;
}

void EffectEditorMgr::Publish() {
    isChanged_ = true;
    SkillManager::Instance().SetSkillLevelEntity(*row_);
}

void EffectEditorMgr::SetReleaseTime(const std::string& text) {
    row_->set_skillreleasetime(float(ParseNumber(text).value_or(0)));
    Publish();
}

void EffectEditorMgr::SetHitTimes(const std::string& text) {
    const std::vector<float> times = SkillTexts::ReadNumbers(text);
    row_->mutable_damagecount()->Assign(times.begin(), times.end());
    Publish();
}

void EffectEditorMgr::SetShakes(const std::string& text) {
    const auto shakes = SkillTexts::ReadShakes(text);
    row_->mutable_shakecoefcount()->Assign(shakes.begin(), shakes.end());
    Publish();
}

void EffectEditorMgr::SetSounds(const std::string& text) {
    row_->clear_skillsound();
    if (!text.empty()) {
        const auto groups = SkillTexts::Split(text, '|');
        const auto sounds = [&](std::size_t group) {
            return SkillTexts::ReadSounds(group < groups.size() ? groups[group] : "");
        };
        const auto prepare = sounds(0), attack = sounds(1), beAttack = sounds(2);
        BaseEntity::SkillSound& all = *row_->mutable_skillsound();
        all.mutable_preparesound()->Assign(prepare.begin(), prepare.end());
        all.mutable_attacksound()->Assign(attack.begin(), attack.end());
        if (!beAttack.empty()) *all.mutable_beattacksound() = beAttack.front();
    }
    Publish();
}

EffectEditorMgr::EffectIds* EffectEditorMgr::ListOf(SkillLevelEntity& row, EffectGroup group) {
    switch (group) {
        case EffectGroup::Skill:
            return row.mutable_skilleffect();
        case EffectGroup::Prepare:
            return row.mutable_prepareeffect();
        case EffectGroup::AttackPrepare:
            return row.mutable_attackprepareeffect();
        default:
            return nullptr;
    }
}

std::vector<int> EffectEditorMgr::GetEffects(EffectGroup group) const {
    const EffectIds* list = ListOf(*row_, group);
    return list ? std::vector<int>(list->begin(), list->end()) : std::vector{int(row_->BeAttackerEffect())};
}

void EffectEditorMgr::CutEffects(EffectGroup group, int count) {
    EffectIds* list = ListOf(*row_, group);
    if (!list || list->size() <= std::max(count, 0)) return;
    list->Truncate(std::max(count, 0));
    Publish();
}

// Numbers of different heroes may be the same, and files rely on it.
int EffectEditorMgr::IdOf(EffectGroup group, int place) const {
    const SkillEntity* skill = SkillManager::Instance().GetSkillConfigById(row_->SkillId());
    if (!skill) throw MissingData(FormatText("no skill {0}", row_->SkillId()));
    const std::string text =
        FormatText("{0}{1}{2}{3}", heroId_ % 10000, int(skill->Type()), place, int(group) + 1);
    return ParseInteger<int>(text).value_or(0);
}

void EffectEditorMgr::SetSkillEffectId(EffectGroup group, int place, int id) {
    EffectIds* list = ListOf(*row_, group);
    if (!list) {
        row_->set_beattackereffect(id);
    } else if (place < list->size()) {
        list->Set(place, id);
    } else if (std::ranges::find(*list, id) == list->end()) {
        list->Add(id);
    }
}

void EffectEditorMgr::ChangeEffect(EffectGroup group, int place, const EffectValues& values) {
    const int id = IdOf(group, place);
    SetSkillEffectId(group, place, id);
    SetEffect(id, FormatText("Effect/{0}/{1}", heroId_, values.name), values);
    Publish();
}

void EffectEditorMgr::ChangeBuffEffect(int effectId, const EffectValues& values) {
    SetEffect(effectId, values.name, values);
    isChanged_ = true;
}

void EffectEditorMgr::SetEffect(int id, const std::string& path, const EffectValues& values) {
    EffectEntity& row = editedEffects_[id];
    row.set_id(id);
    row.set_path(path);
    row.set_hangpoint(values.hangPoint);
    row.mutable_movespeed()->Assign(values.moveSpeed.begin(), values.moveSpeed.end());
    row.set_lifetime(values.lifeTime);
    row.set_effectoffset(values.offset);
    ViewManager::Instance().SetEffectEntity(row);
}

const EffectEntity* EffectEditorMgr::GetEffectEntity(int id) const {
    const auto* record = editedEffects_.contains(id) ? nullptr : records_.GetEffect(id);
    if (record) ViewManager::Instance().SetEffectEntity(record->GetEffectEntity());
    return ViewManager::Instance().GetEffectEntityById(id);
}

bool EffectEditorMgr::SaveJson() {
    for (const auto& [key, row] : editedSkills_) records_.skillLevelDic[key.first][key.second].SetConfig(row);
    for (const auto& [id, row] : editedEffects_) records_.effectDic[id].SetConfig(row);
    const bool isSaved = records_.Save();
    if (isSaved) isChanged_ = false;
    return isSaved;
}

}  // namespace lordward
