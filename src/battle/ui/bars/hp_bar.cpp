/*
 * Shows health as a share of a maximum that is fixed in Init or SetMaxHp. The bar starts hidden,
 * and UpdateHpBar brings it up at the first loss and restarts the flash.
 */
#include "battle/ui/bars/hp_bar.h"

#include <cmath>

#include "battle/battle_constants.h"
#include "battle/units/agents.h"
#include "foundation/text_format.h"

namespace lordward {

REGISTER_COMPONENT(HpBar);

void HpBar::Init(Agents& agent) {
    agent_ = &agent;
    const bool isLord = agent.agentType == AgentType::MIAN_HERO;
    // This unit's bar counts the health it starts with as full.
    maxHp_ = isLord ? agent.curHp : agent.GetMaxHp();
    hpSprite->SetSprite(isLord ? "23" : "fight_5");
    hpText->Owner()->SetActive(isLord);
    hpBar->Owner()->SetLocalScale(isLord ? Vector3(2.2f, 1.3f, 1) : Vector3(1));
    Owner()->SetActive(false);
}

void HpBar::SetMaxHp(float hp) {
    maxHp_ = hp;
    UpdateHpBar();
}

void HpBar::UpdateHpBar() {
    if (!agent_ || maxHp_ <= 0) return;
    const float hp = std::max(agent_->curHp, 0.0f), part = std::min(hp / maxHp_, 1.0f);
    // Healing back to the maximum doesn't hide the bar again.
    if (hp < maxHp_) Owner()->SetActive(true);
    hpText->SetText(FormatText("{0}/{1}", std::lround(hp), std::lround(maxHp_)));
    hpBar->SetValue(part);
    bjLight->SetFill(part);
    // Two fades at once would both set the alpha.
    light_.Stop();
    light_ = Tween::Number(lightInitialValue / 255, 0, 0.7f,
                           Bind(this, [this](float alpha) { bjLight->SetAlpha(alpha); }), this);
}

}  // namespace lordward
