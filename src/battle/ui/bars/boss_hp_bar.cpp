/*
 * Shows a boss's health as a bar of layers and, for a world boss, the damage that the heroes have
 * dealt. Create loads the object and calls Init, which sets the name, the sum and the layers.
 * After that UpdateHpBar follows the boss's health, while each ON_SEND_HARM_VALUE message adds to
 * the sum.
 */
#include "battle/ui/bars/boss_hp_bar.h"

#include <cmath>

#include "battle/battle_manager.h"
#include "battle/calculate/calculate_manager.h"
#include "battle/modes/battle_mode.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/text_format.h"
#include "ui/panels/ui_manager.h"
#include "ui/resources/resource_manager.h"

namespace lordward {

REGISTER_COMPONENT(CameraShake);
REGISTER_COMPONENT(BossHpBar);

namespace {

// The health that one layer stands for; world bosses and standing bosses share a limit of their
// own.
float HpOfLayer(const Agents& boss) {
    const GlobalConfig& settings = GlobalConfig::Instance();
    const bool isLarge = boss.isWorldBoss || BattleMode::Current().HasStandingBoss();
    return isLarge ? settings.worldBoosHpBarLimit : settings.boosHpBarLimit;
}

// The damage by all heroes in this battle. When a boss rises a level it gets a new bar, which starts with
// this sum.
std::int64_t HarmSoFar() {
    std::int64_t sum = 0;
    for (const auto& hero : BattleManager::Instance().agentManager->GetAgentList(AgentType::HERO)) {
        sum += hero->heroHurtVaule;
    }
    return sum;
}

}  // namespace

BossHpBar* BossHpBar::Create(Agents& boss) {
    SceneObject* object = ResourceManager::Instance().Create("BossHpBar");
    auto* bar = object ? object->Get<BossHpBar>() : nullptr;
    if (!bar) return nullptr;
    UIManager::GetInstance().CreateDefaultLayer(object, UIManager::GetInstance().CurDepth());
    bar->Init(boss);
    return bar;
}

void BossHpBar::OnCreate() {
    QZMsgDispatcher::RegisterMsg(SceneEvent::ON_SEND_HARM_VALUE, Bind<&BossHpBar::HarmValueStatistics>(this));
}

void BossHpBar::Init(Agents& agent) {
    agent_ = &agent;
    harmValueLab->Owner()->SetActive(agent.isWorldBoss);
    harmValue_ = agent.isWorldBoss ? HarmSoFar() : 0;
    ShowHarm();
    const std::string name = LanguageTool::GetText(agent.name);
    const int level = BattleMode::Current().BossLevel();
    // Without a level above 0 the name stands alone; level 3 adds ".Lv3" to it.
    bossName->SetText(level > 0 ? FormatText("{0}.Lv{1}", name, level) : name);
    SetMaxHp(0);
}

// Ignores its argument and reads the health from the agent, so Init can pass 0, but only after it
// has set agent_.
void BossHpBar::SetMaxHp(float) { layers->Init(agent_->GetMaxHp(), HpOfLayer(*agent_), agent_->curHp); }

void BossHpBar::UpdateHpBar() {
    // Comes before the agent's health is read: once the boss is off the field, the bar removes
    // itself.
    if (!CalculateManager::HaveThisAgent(agent_.Get())) return Owner()->Destroy();
    if (!layers->SetHp(agent_->curHp)) return;
    shaken->Rest();  // without this, the bar would wander off under many blows
    shaken->Execute(80, 4000, false);
}

void BossHpBar::HarmValueStatistics(const Params& params) {
    // Each message is rounded to the nearest whole number before it is added: 10.6 adds 11.
    harmValue_ += std::llrint(params.at(0).As<float>());
    ShowHarm();
}

void BossHpBar::ShowHarm() {
    harmValueLab->SetText(
        FormatText("{0}：{1}", LanguageTool::GetText("battle_staistics_title"), harmValue_));
}

}  // namespace lordward
