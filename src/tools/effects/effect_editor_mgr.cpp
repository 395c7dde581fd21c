/*
 * Holds the designer's working copies of skill levels and effects and pushes each change into the
 * managers. SetCurSkill must succeed first, since it sets row_, which the setters write to, and
 * effects_, which keeps a group's effects by place. An edit of a skill's effect puts the effect's
 * row into ViewManager, then the list goes into the skill's row, and Publish hands that to
 * SkillManager. SaveJson copies the working copies into the records and writes those out.
 */
#include "tools/effects/effect_editor_mgr.h"

#include <algorithm>

#include "engine/core/checked.h"
#include "foundation/make_manager.h"
#include "foundation/number_text.h"
#include "foundation/text_format.h"
#include "heroes/skill_manager.h"
#include "skill_entity.pb.h"
#include "tools/editor/skill_texts.h"
#include "ui/models/view_manager.h"

namespace lordward {

template class ISingletonManager<EffectEditorMgr>;

bool EffectEditorMgr::SetCurSkill(int heroId, int skillId, int level) {
    const std::pair key(skillId, level);
    // A level is copied from the table only once, with the saved record laid over it. Choosing it
    // again finds the copy with this run's changes.
    if (!editedSkills_.contains(key)) {
        const SkillLevelEntity* row = SkillManager::Instance().GetSkillLevelConfig(skillId, level);
        if (!row) return false;
        SkillLevelEntity& edited = editedSkills_[key] = *row;
        if (const auto* record = records_.GetSkillLevel(skillId, level)) record->GetSkillLevelEntity(edited);
    }
    heroId_ = heroId;
    // The address stays valid when other levels are added, because std::map doesn't move its
    // elements.
    row_ = &editedSkills_[key];
    ReadEffects();
    // Not through Publish, because choosing a level is no change to be saved.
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
        // Text "a|b" fills the first two groups and reads the third as empty. Of the third group
        // only the first sound is kept.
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

void EffectEditorMgr::ReadEffects() {
    const auto read = [](const auto& list) { return std::vector<int>(list.begin(), list.end()); };
    effects_ = {read(row_->SkillEffect()),
                {row_->BeAttackerEffect()},
                read(row_->PrepareEffect()),
                read(row_->AttackPrepareEffect())};
}

void EffectEditorMgr::WriteEffects() {
    const auto write = [this](EffectGroup group, auto* list) {
        list->Clear();
        for (int id : GetEffects(group)) {
            // Empty places are dropped from the row but stay in effects_, so {15, 0, 3421} is
            // written as 15, 3421 and place 1 can still be filled later.
            if (id != 0) list->Add(id);
        }
    };
    write(EffectGroup::Skill, row_->mutable_skilleffect());
    row_->set_beattackereffect(GetEffects(EffectGroup::BeAttacked)[0]);
    write(EffectGroup::Prepare, row_->mutable_prepareeffect());
    write(EffectGroup::AttackPrepare, row_->mutable_attackprepareeffect());
    Publish();
}

void EffectEditorMgr::CutEffects(EffectGroup group, std::size_t count) {
    std::vector<int>& effects = effects_[std::size_t(group)];
    if (effects.size() <= count) return;
    effects.resize(count);
    WriteEffects();
}

// Effects of different heroes may have the same number, and files rely on it.
int EffectEditorMgr::IdOf(EffectGroup group, std::size_t place) const {
    const SkillEntity* skill = SkillManager::Instance().GetSkillConfigById(row_->SkillId());
    if (!skill) throw MissingData(FormatText("no skill {0}", row_->SkillId()));
    // For hero 70003, a skill of type 4, place 1 and the Skill group the parts are 3, 4, 1 and 1,
    // which makes 3411.
    const std::string text =
        FormatText("{0}{1}{2}{3}", heroId_ % 10000, int(skill->Type()), place, int(group) + 1);
    return ParseInteger<int>(text).value_or(0);
}

void EffectEditorMgr::ChangeEffect(EffectGroup group, std::size_t place, const EffectValues& values) {
    const int id = IdOf(group, place);
    SetEffect(id, FormatText("Effect/{0}/{1}", heroId_, values.name), values);
    std::vector<int>& effects = effects_[std::size_t(group)];
    // An effect that is in the list already only gets its new values. Otherwise the list grows
    // with zeros up to the place and the number there is replaced, so the skill's former effect
    // keeps its own row.
    if (std::ranges::find(effects, id) == effects.end()) {
        effects.resize(std::max(effects.size(), place + 1));
        effects[place] = id;
    }
    WriteEffects();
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
    // A saved record goes into the table only while the effect is unedited in this run; otherwise
    // it would overwrite the values that SetEffect has put there.
    const auto* record = editedEffects_.contains(id) ? nullptr : records_.GetEffect(id);
    if (record) ViewManager::Instance().SetEffectEntity(record->GetEffectEntity());
    return ViewManager::Instance().GetEffectEntityById(id);
}

bool EffectEditorMgr::SaveJson() {
    for (const auto& [key, row] : editedSkills_) records_.skillLevelDic[key.first][key.second].SetConfig(row);
    for (const auto& [id, row] : editedEffects_) records_.effectDic[id].SetConfig(row);
    const bool isSaved = records_.Save();
    // After a failed write the changes still count as unsaved.
    if (isSaved) isChanged_ = false;
    return isSaved;
}

}  // namespace lordward
