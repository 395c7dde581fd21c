/*
 * Shows a boss's health as layered bars and as a text of current and greatest health. Init sets
 * the greatest health and shows the object; later updates change only the current value.
 */
#include "pvp/ui/battle/pvp_battle_boss_hp.h"

#include "config/global_config.h"
#include "config/language_tool.h"
#include "foundation/number_text.h"

namespace lordward {

REGISTER_COMPONENT(PvpBattleBossHp);

void PvpBattleBossHp::Init(float maxHp, float curHp) {
    maxHp_ = maxHp;
    Owner()->SetActive(true);
    bossName->SetText(LanguageTool::GetText("pvp_boss_taunt"));
    layers->Init(maxHp, GlobalConfig::Instance().boosHpBarLimit, curHp);
    ShowNumbers(curHp);
}

void PvpBattleBossHp::UpdateHpBar(float curHp) {
    if (maxHp_ <= 0) return;
    layers->SetHp(curHp);
    ShowNumbers(curHp);
}

void PvpBattleBossHp::ShowNumbers(float curHp) {
    // The greatest health loses its fraction: 1500.7 is shown as 1500.
    defendBossHpLab->SetText(NumberText(curHp) + "/" + std::to_string(std::int64_t(maxHp_)));
}

}  // namespace lordward
