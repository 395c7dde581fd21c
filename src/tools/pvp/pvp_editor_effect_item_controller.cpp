/*
 * Edits one effect record through text fields. Init and InitBuffEffect both end in Fill, which
 * keeps a copy of the record and writes its values into the fields. GetEffectConfig reads the
 * fields back into that copy, so values without a field, such as the id, come back as they were
 * filled in. Typing is passed on to onChange, except while Fill sets the texts itself.
 */
#include "tools/pvp/pvp_editor_effect_item_controller.h"

#include "foundation/number_text.h"
#include "foundation/text_format.h"
#include "tools/editor/skill_texts.h"
#include "tools/pvp/pvp_editor_config_manager.h"
#include "ui/models/view_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(PvpEditorEffectItemController);

namespace {

// The number in a field; an empty field stands for 0.
std::string NumberIn(const Ref<Input>& input) {
    // The field itself gets the 0, so the designer sees the value that is taken.
    if (input->Text().empty()) input->SetText("0");
    return input->Text();
}

}  // namespace

void PvpEditorEffectItemController::OnCreate() {
    const auto tell = Bind(this, [this](Input*) {
        // While Fill runs, a change comes from the code and not from the designer.
        if (!isFilling_ && onChange) onChange();
    });
    for (const auto& input : {hangPointInput, lifeTimeInput, effectOffsetInput, moveSpeedInput}) {
        input->onChange.Add(tell);
    }
    if (titleInput) titleInput->onChange.Add(tell);
}

void PvpEditorEffectItemController::Init(const BattleEditorEffectConfig& record, int index) {
    titleLab->SetText(FormatText("{0}、{1}  id:{2}", index, record.effectName, record.id));
    Fill(record);
}

void PvpEditorEffectItemController::InitBuffEffect(int effectId) {
    // From here on GetEffectConfig takes the path from titleInput without testing for it, so an
    // item for buffs must have that field.
    isBuffEffect_ = true;
    const std::string path = ViewManager::Instance().GetPathById(effectId);
    const auto record =
        PvpEditorConfigManager::Instance().GetEffectConfigByName(EffectNameOf(path), effectId);
    titleLab->SetText(FormatText("id:{0}", effectId));
    // An effect without a record starts from the default values.
    Fill(record.value_or(BattleEditorEffectConfig()));
}

void PvpEditorEffectItemController::Fill(const BattleEditorEffectConfig& record) {
    effectConfig_ = record;
    isFilling_ = true;
    if (titleInput) titleInput->SetText(record.path);
    hangPointInput->SetText(record.hangPoint);
    lifeTimeInput->SetText(SkillTexts::Number(record.lifeTime));
    effectOffsetInput->SetText(std::to_string(record.effectOffset));
    moveSpeedInput->SetText(SkillTexts::Numbers(record.moveSpeed));
    isFilling_ = false;
}

BattleEditorEffectConfig PvpEditorEffectItemController::GetEffectConfig() {
    BattleEditorEffectConfig& record = effectConfig_;
    // One text serves as both path and name.
    if (isBuffEffect_) record.path = record.effectName = titleInput->Text();
    record.hangPoint = hangPointInput->Text();
    if (const auto lifeTime = ParseNumber(NumberIn(lifeTimeInput))) {
        record.lifeTime = float(*lifeTime);
    } else {
        WeakTipCtrl::CreateTip("pvp_editor_bad_life_time");
    }
    if (const auto offset = ParseInteger<int>(NumberIn(effectOffsetInput))) {
        record.effectOffset = *offset;
    } else {
        WeakTipCtrl::CreateTip("pvp_editor_bad_offset");
    }
    // Gathered apart from the record, so that one unreadable part leaves the old speeds whole:
    // "1,x" changes nothing, while an empty field gives an empty list.
    std::vector<float> speeds;
    for (std::string_view part : SkillTexts::Split(moveSpeedInput->Text(), ',')) {
        if (part.empty()) continue;
        const auto speed = ParseNumber(part);
        if (!speed) {
            WeakTipCtrl::CreateTip("pvp_editor_bad_speed");
            return record;
        }
        speeds.push_back(float(*speed));
    }
    record.moveSpeed = speeds;
    return record;
}

}  // namespace lordward
