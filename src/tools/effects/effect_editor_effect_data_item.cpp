/*
 * Fills the text fields of one effect from its table row and sends the designer's edits on. Init
 * copies the row into values_ and writes the texts; each later edit goes through Change, which
 * updates the value whose field fired and hands the whole set to onChange. So a receiver gets
 * complete values even after a single edit, and Init has to run before they mean anything.
 */
#include "tools/effects/effect_editor_effect_data_item.h"

#include "foundation/number_text.h"
#include "tools/editor/skill_texts.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(EffectEditorEffectDataItem);

void EffectEditorEffectDataItem::OnCreate() {
    for (const auto& input : {nameInput, hangPointInput, moveSpeedInput, lifeTimeInput, offsetInput}) {
        input->onChange.Add(Bind<&EffectEditorEffectDataItem::Change>(this));
    }
}

void EffectEditorEffectDataItem::Init(int effectId, bool isBuff) {
    const EffectEntity* row = EffectEditorMgr::Instance().GetEffectEntity(effectId);
    values_ = {};
    // Without a row, values_ keeps the defaults of EffectValues, so a first edit of the name also
    // sends offset 2.
    if (row) {
        values_ = {isBuff ? row->Path() : EffectNameOf(row->Path()),
                   row->HangPoint(),
                   {row->MoveSpeed().begin(), row->MoveSpeed().end()},
                   row->LifeTime(),
                   row->EffectOffset()};
    }
    isFilling_ = true;
    nameInput->SetText(values_.name);
    hangPointInput->SetText(values_.hangPoint);
    moveSpeedInput->SetText(SkillTexts::Numbers(values_.moveSpeed));
    lifeTimeInput->SetText(row ? SkillTexts::Number(values_.lifeTime) : "");
    offsetInput->SetText(row ? std::to_string(values_.offset) : "");
    isFilling_ = false;
}

void EffectEditorEffectDataItem::Change(Input* input) {
    if (isFilling_) return;
    if (input == nameInput.Get()) values_.name = input->Text();
    if (input == hangPointInput.Get()) values_.hangPoint = input->Text();
    if (input == moveSpeedInput.Get()) values_.moveSpeed = ReadMoveSpeed();
    if (input == lifeTimeInput.Get()) {
        const auto time = ParseNumber(input->Text());
        // An unreadable number shows a tip, but the edit still goes on, with 1.5 in its place.
        if (!time) WeakTipCtrl::CreateTip("effect_editor_bad_life_time");
        values_.lifeTime = float(time.value_or(1.5));
    }
    if (input == offsetInput.Get()) {
        const auto offset = ParseInteger<int>(input->Text());
        if (!offset) WeakTipCtrl::CreateTip("effect_editor_bad_offset");
        values_.offset = offset.value_or(2);
    }
    if (onChange) onChange(values_);
}

std::vector<float> EffectEditorEffectDataItem::ReadMoveSpeed() const {
    std::vector<float> speeds;
    if (moveSpeedInput->Text().empty()) return speeds;
    // Unreadable parts are left out after a tip and the rest move up: "3,x,5" gives 3 and 5.
    for (std::string_view part : SkillTexts::Split(moveSpeedInput->Text(), ',')) {
        if (const auto speed = ParseNumber(part)) {
            speeds.push_back(float(*speed));
        } else {
            WeakTipCtrl::CreateTip("effect_editor_bad_speed");
        }
    }
    return speeds;
}

}  // namespace lordward
