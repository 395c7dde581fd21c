// The fields for the attacker's skill, and the record that is made from them.
#include "config/language_tool.h"
#include "foundation/number_text.h"
#include "foundation/text_format.h"
#include "tools/editor/skill_texts.h"
#include "tools/pvp/pvp_editor_config_manager.h"
#include "tools/pvp/pvp_editor_controller.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

// The four panels that are filled, read and saved alike. buffEffectItem is missing because it
// holds a config of its own and is kept separately.
std::vector<Ref<PvpEditorEffectController>> PvpEditorController::EffectPanels() const {
    return {skillEffectItem, beAttackEffectItem, prepareEffectItem, attackPrepareEffectItem};
}

void PvpEditorController::BindFields() {
    // Changes made while LoadConfigUI fills the fields don't count as typing. Once set, isTyped_
    // stays until the fields are kept or loaded again.
    const auto onType = Bind(this, [this] { isTyped_ |= !isFilling_; });
    for (const auto& input : {skillReleaseInput, damageCountInput, shakeCoefCountInput, soundInput}) {
        input->onChange.Add(onType);
    }
    buffEffectItem->onChange = onType;
    for (const auto& effects : EffectPanels()) {
        effects->onChange = onType;
        effects->onResize = Bind(this, [this] { effectTable->RepositionLater(); });
    }
}

void PvpEditorController::LoadConfigUI() {
    const BattleEditorSkillLevelConfig record = pvpSkillLevelConfig_.value_or(BattleEditorSkillLevelConfig());
    isFilling_ = true;
    // A skill without a record shows an empty field, while a recorded time of 0 still shows as a
    // number.
    skillReleaseInput->SetText(pvpSkillLevelConfig_ ? SkillTexts::Number(record.skillReleaseTime) : "");
    damageCountInput->SetText(SkillTexts::Numbers(record.damageCount));
    shakeCoefCountInput->SetText(SkillTexts::Shakes(record.shakeCoefCount));
    const BaseEntity::SkillSound sounds = record.skillSound.value_or(BaseEntity::SkillSound());
    // Without either sound the field stays empty instead of showing a lone "|".
    const bool hasSounds = !sounds.attacksound().empty() || sounds.has_beattacksound();
    soundInput->SetText(hasSounds ? FormatText("{0}|{1}", SkillTexts::Sounds(sounds.attacksound()),
                                               SkillTexts::StruckSound(sounds))
                                  : "");
    const auto show = [&](PvpEditorEffectController& effects, const std::vector<std::string>& names,
                          const std::vector<int>& ids) {
        effects.Init(curSelectHeroId_, attackSkill_.id, names, ids);
    };
    show(*skillEffectItem, record.skillEffectString, record.skillEffect);
    // The record has one name here, but the panel takes a list. An empty name must become an empty
    // list, or the panel would get an effect without a name.
    if (record.beAttackerEffectString.empty()) {
        show(*beAttackEffectItem, {}, {});
    } else {
        show(*beAttackEffectItem, {record.beAttackerEffectString}, {record.beAttackerEffect});
    }
    show(*prepareEffectItem, record.prepareEffectString, record.prepareEffect);
    show(*attackPrepareEffectItem, record.attackPrepareEffectString, record.attackPrepareEffect);
    // Comes last, because the fields set above report their changes through onType.
    isFilling_ = isTyped_ = false;
}

// Builds a new record from the fields and changes nothing else, so a caller can still refuse it.
// The result is empty when the release time or a part of the damage times is no number: "0.2,0.5"
// gives two times, "0.2,x" gives no record.
std::optional<BattleEditorSkillLevelConfig> PvpEditorController::ReadConfig() const {
    BattleEditorSkillLevelConfig record;
    record.skillId = attackSkill_.id;
    record.level = attackSkill_.level;
    if (!skillReleaseInput->Text().empty()) {
        const auto time = ParseNumber(skillReleaseInput->Text());
        if (!time) return std::nullopt;
        record.skillReleaseTime = float(*time);
    }
    if (!damageCountInput->Text().empty()) {
        for (std::string_view part : SkillTexts::Split(damageCountInput->Text(), ',')) {
            const auto time = ParseNumber(part);
            if (!time) return std::nullopt;
            record.damageCount.push_back(float(*time));
        }
    }
    record.shakeCoefCount = SkillTexts::ReadShakes(shakeCoefCountInput->Text());
    // There is no field for the sound of the preparation.
    BaseEntity::SkillSound sounds;
    // The old preparation sound is carried over, or keeping the fields would delete it.
    if (pvpSkillLevelConfig_ && pvpSkillLevelConfig_->skillSound) {
        *sounds.mutable_preparesound() = pvpSkillLevelConfig_->skillSound->preparesound();
    }
    if (!soundInput->Text().empty()) {
        const auto groups = SkillTexts::Split(soundInput->Text(), '|');
        const auto attack = SkillTexts::ReadSounds(groups[0]);
        // The part before "|" has the attack sounds, the part after it the sound of being struck.
        // Text without "|" gives attack sounds alone.
        const auto beAttack = SkillTexts::ReadSounds(groups.size() > 1 ? groups[1] : "");
        sounds.mutable_attacksound()->Assign(attack.begin(), attack.end());
        // Just the first sound is used. With none, the field stays unset, which is what
        // has_beattacksound tells LoadConfigUI.
        if (!beAttack.empty()) *sounds.mutable_beattacksound() = beAttack.front();
    }
    // An emptied field still leaves a sound record if there is a preparation sound to keep.
    if (!soundInput->Text().empty() || !sounds.preparesound().empty()) record.skillSound = sounds;

    record.skillEffectString = skillEffectItem->GetEffectNames();
    const std::vector<std::string> beAttack = beAttackEffectItem->GetEffectNames();
    // The record holds one name, so the last one in the panel counts.
    if (!beAttack.empty()) record.beAttackerEffectString = beAttack.back();
    record.prepareEffectString = prepareEffectItem->GetEffectNames();
    record.attackPrepareEffectString = attackPrepareEffectItem->GetEffectNames();
    // Runs once the fields above are set, so that it works on the complete record.
    record.Calculate();
    return record;
}

bool PvpEditorController::KeepConfig() {
    // Without a chosen skill there is nothing to keep, which counts as success.
    if (attackSkill_.id == 0) return true;
    const auto record = ReadConfig();
    // Checked before anything is stored, so a bad number leaves the old record and the store as
    // they were.
    if (!record) {
        WeakTipCtrl::CreateTip("pvp_editor_bad_number");
        return false;
    }
    pvpSkillLevelConfig_ = record;
    PvpEditorConfigManager& store = PvpEditorConfigManager::Instance();
    store.SetSkillLevelConfig(*record);
    for (const auto& effects : EffectPanels()) effects->OnSaveEffect();
    if (buffEffectItem->Owner()->IsActiveSelf()) store.SetEffectConfig(buffEffectItem->GetEffectConfig());
    // The store has the record now, but the file doesn't until OnSaveConfig.
    isUnsaved_ = true;
    return true;
}

// True means that the caller may go on. After a bad number isTyped_ stays set, so the typed text
// still counts as a change.
bool PvpEditorController::KeepTyped() {
    if (!isTyped_) return true;
    isTyped_ = !KeepConfig();
    if (isTyped_) return false;
    UseRecords();
    return true;
}

// A change passes two stages: typed but not in the store, then in the store but not in the file.
bool PvpEditorController::IsChanged() const { return isTyped_ || isUnsaved_; }

void PvpEditorController::OnSaveConfig() {
    // Unlike KeepTyped, this keeps the fields even when nothing was typed.
    isTyped_ = !KeepConfig();
    if (isTyped_) return;
    // KeepConfig has just set isUnsaved_; only a successful write clears it, so after a failed one
    // the change still counts as unsaved.
    isUnsaved_ = !PvpEditorConfigManager::Instance().SaveJson();
    UseRecords();
    StartRefresh(DelayRefreshData());
}

}  // namespace lordward
