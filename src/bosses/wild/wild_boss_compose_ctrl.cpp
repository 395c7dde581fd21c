/*
 * Turns normal call tickets into advanced ones at a configured ratio. OnCreate wires the buttons,
 * sets up the chooser and lays out the balls, while ShowData reads the stock and works out how
 * many can be made. ShowCount and OnCompose both rely on that limit, one to colour the number and
 * the other to refuse a count that is too high.
 */
#include "bosses/wild/wild_boss_compose_ctrl.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "config/global_config.h"
#include "foundation/text_format.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/bosses.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(WildBossComposeCtrl);

namespace {
constexpr int mostAtOnce = 999;
int Needed() { return GlobalConfig::Instance().dragonBallTransformCount; }
}  // namespace

void WildBossComposeCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(maxBtn, Bind(this, [this] { count->SetCount(most_); }));
    BindClick(resetBtn, Bind(this, [this] { count->SetCount(1); }));
    BindClick(composeBtn, Bind<&WildBossComposeCtrl::OnCompose>(this));
    BindClick(closeBtn, Bind<&WildBossComposeCtrl::End>(this));
    ratioLab->SetText(FormatText("{0} : 1", Needed()));
    // The chooser accepts counts up to mostAtOnce even when the stock allows fewer, so the limit
    // most_ has to be checked separately.
    count->Init(1, mostAtOnce, Bind<&WildBossComposeCtrl::ShowCount>(this));
    PlaceBalls();
}

void WildBossComposeCtrl::ShowData() {
    const std::int64_t normal = KnapsackManager::Instance().GetItemNum(KnapsackType::NormalBossCallTicket);
    normalLab->SetText(std::to_string(normal));
    advancedLab->SetText(
        std::to_string(KnapsackManager::Instance().GetItemNum(KnapsackType::AdvancedBossCallTicket)));
    // A ratio of 0 gives 0 instead of a division by zero. With 23 tickets at 5 to 1, 23 / 5 gives
    // 4.
    most_ = Needed() > 0 ? int(std::min<std::int64_t>(normal / Needed(), mostAtOnce)) : 0;
    ShowCount();
}

// The plain balls lie in a circle around the great one.
void WildBossComposeCtrl::PlaceBalls() {
    constexpr float radius = 90;
    for (int i = 0; i < Needed(); ++i) {
        // Equal steps round the circle, starting at the bottom: four balls land at (0, -90), (90,
        // 0), (0, 90) and (-90, 0).
        const float turn = 2 * std::numbers::pi_v<float> * float(i) / float(Needed());
        SceneObject* copy = ball->Copy(ring.Get());
        copy->SetActive(true);
        copy->SetLocalPosition({radius * std::sin(turn), -radius * std::cos(turn), 0});
    }
}

void WildBossComposeCtrl::ShowCount() {
    if (count->countInput && count->countInput->label) {
        count->countInput->label->SetColor(Rgb(count->Count() > most_ ? 0xff7a6e : 0xf4f1e6));
    }
}

void WildBossComposeCtrl::OnCompose() {
    // With most_ at 0 even the smallest count, 1, ends here, and no request is sent.
    if (count->Count() > most_) {
        WeakTipCtrl::CreateTip("server_error_message_10001");
        return;
    }
    Ask(NetProtocol::ON_WILD_BOSS_CALL_COMPOSE,
        {{"type", int(KnapsackType::NormalBossCallTicket)}, {"num", count->Count()}});
}

}  // namespace lordward
