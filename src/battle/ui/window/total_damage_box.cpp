/*
 * One box serves both aiming and dealt damage, told apart by its parent, sprites, caption and
 * colours. SetEnemyCount drives it during the aim and hides it at the end. TotalDamageTip shows it
 * again with the first hit of the current skill and sums up the hits, while OnFrame pulses the
 * number and later hides the box.
 */
#include "battle/ui/window/total_damage_box.h"

#include "config/language_tool.h"
#include "engine/core/time.h"

namespace lordward {

REGISTER_COMPONENT(TotalDamageBox);

void TotalDamageBox::SetTotalDamageBg(bool isSelectTarget) {
    Owner()->SetActive(true);
    Owner()->SetParent(isSelectTarget ? aimPlace.Get() : dealtPlace.Get());
    const char* side = isSelectTarget ? "ZD_target" : "ZD_allfight";
    totalLeftDamageTip->SetSprite(side);
    totalRightDamageTip->SetSprite(side);
    totalDamageTipLab->SetText(
        LanguageTool::GetText(isSelectTarget ? "select_enemy_lab" : "total_damage_lab"));
    totalDamageTipLab->SetColor(isSelectTarget ? Rgb(0x86c7ff) : Rgb(0xfdc95c));
    if (isSelectTarget) {
        totalDamageValue->SetGradient(Rgb(0x00fffb), Rgb(0x3f9fff));
    } else {
        totalDamageValue->SetGradient(Rgb(0xffe98a), Rgb(0xf6a12c));
    }
}

void TotalDamageBox::SetEnemyCount(int skillId, int count, bool selectEnd) {
    if (selectEnd) {
        firstSelect_ = true;
        return Owner()->SetActive(false);
    }
    // Only the first count of an aim sets up the box; the end of the aim arms this again.
    if (std::exchange(firstSelect_, false)) {
        SetTotalDamageBg(true);
        SetCurSkillId(skillId);
        totalDamageValue->Owner()->SetLocalScale(Vector3(1));
        // A pulse left from earlier hits would otherwise go on and hide the box during the aim.
        isPulsing_ = false;
    }
    totalDamageValue->SetText(std::to_string(count));
}

void TotalDamageBox::SetCurSkillId(int skillId) {
    curSkillId_ = skillId;
    curHurtValue_ = 0;
}

void TotalDamageBox::TotalDamageTip(int skillId, int damage) {
    if (skillId != curSkillId_) return;
    if (!Owner()->IsActiveSelf()) SetTotalDamageBg(false);
    curHurtValue_ += damage;
    totalDamageValue->SetText(std::to_string(curHurtValue_));
    Pulse();
}

void TotalDamageBox::Pulse() {
    isPulsing_ = scaleAdd_ = true;
    scale_ = 1;
    waitTime_ = 0.6f;
}

void TotalDamageBox::OnFrame() {
    if (!isPulsing_) return;
    constexpr float step = 0.2f, most = 1.5f;
    if (scaleAdd_) {
        scale_ += step;
    } else if (scale_ > 1) {
        scale_ = std::max(1.0f, scale_ - step);
    } else {
        // The wait starts only when the number is back at its normal size: about 1.2, 1.4, 1.6,
        // 1.4, 1.2, 1, then 0.6 seconds. Each new hit starts all of this again.
        waitTime_ -= Time::Delta();
    }
    if (scale_ >= most) scaleAdd_ = false;
    totalDamageValue->Owner()->SetLocalScale(Vector3(scale_));
    if (waitTime_ > 0) return;
    isPulsing_ = false;
    Owner()->SetActive(false);
}

}  // namespace lordward
