#include "battle/ui/bars/boss_hp_bar.h"

#include <array>
#include <cmath>

#include "battle/battle_manager.h"
#include "battle/calculate/calculate_manager.h"
#include "battle/modes/battle_mode.h"
#include "battle/modes/mode_hooks.h"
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

// The first one is always the last layer's.
constexpr std::array<Color, 5> colors{Rgb(0xd81817), Rgb(0xdf5900), Rgb(0xd518d9), Rgb(0x0060ff),
                                      Rgb(0x2aa401)};

bool IsWorldBoss() { return BattleManager::Instance().battleType == BattleType::PveWorldBoss; }

float HpOfLayer() {
    const GlobalConfig& settings = GlobalConfig::Instance();
    const bool isLarge = IsWorldBoss() || BattleMode::Current().HasStandingBoss();
    return isLarge ? settings.worldBoosHpBarLimit : settings.boosHpBarLimit;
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
    harmValueLab->Owner()->SetActive(IsWorldBoss());
    ShowHarm();
    const std::string name = LanguageTool::GetText(agent.name);
    bossName->SetText(IsWorldBoss() ? FormatText("{0}.Lv{1}", name, modeHooks.worldBoss.level()) : name);
    SetMaxHp(0);
}

void BossHpBar::SetMaxHp(float) {
    const float limit = HpOfLayer();
    layerCount_ = limit > 0 ? std::max(1, int(std::ceil(agent_->GetMaxHp() / limit))) : 1;
    shown_ = Measure();
    SetColors(shown_.left);
    hpBar1->SetFill(shown_.part);
    hpBar2->SetFill(shown_.part);
    hpBarLight->SetAlpha(0);
}

BossHpBar::Layers BossHpBar::Measure() const {
    const float layers = agent_->curHp / agent_->GetMaxHp() * float(layerCount_);
    const int left = std::clamp(int(std::ceil(layers)), 1, layerCount_);
    return {left, std::clamp(layers - float(left - 1), 0.0f, 1.0f)};
}

void BossHpBar::SetColors(int left) {
    const int emptied = layerCount_ - left;
    auto colorOf = [](int layersLeft, int turn) {
        return layersLeft <= 1 ? colors[0] : colors[std::size_t(turn % 4 + 1)];
    };
    hpBar1->SetColor(colorOf(left, emptied));
    hpBg0->Owner()->SetActive(left > 1);
    hpBg0->SetColor(colorOf(left - 1, emptied + 1));
    hpBarNum->SetText(FormatText("x{0}", left));
}

void BossHpBar::UpdateHpBar() {
    if (!CalculateManager::HaveThisAgent(agent_.Get())) return Owner()->Destroy();
    const Layers now = Measure();
    if (now.left == shown_.left && now.part == shown_.part) return;
    shaken->Execute(80, 4000, false);
    if (now.left != shown_.left) {
        SetColors(now.left);
        shown_.part = 1;
    }
    hpBar1->SetFill(now.part);
    ShowLoss(now);
}

void BossHpBar::ShowLoss(const Layers& layers) {
    loss_.Stop();
    loss_ = Tween::Number(std::max(shown_.part, layers.part), layers.part, 0.5f,
                          Bind(this, [this](float part) { hpBar2->SetFill(part); }), this);
    light_.Stop();
    light_ =
        Tween::Number(0.6f, 0, 0.5f, Bind(this, [this](float alpha) { hpBarLight->SetAlpha(alpha); }), this);
    shown_ = layers;
}

void BossHpBar::HarmValueStatistics(const Params& params) {
    harmValue_ += std::llrint(params.at(0).As<float>());
    ShowHarm();
}

void BossHpBar::ShowHarm() {
    harmValueLab->SetText(
        FormatText("{0}：{1}", LanguageTool::GetText("battle_staistics_title"), harmValue_));
}

}  // namespace lordward
