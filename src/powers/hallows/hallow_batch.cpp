/*
 * Lets the player set a number of purifyings, shows what they cost together, and sends them as one
 * request. Open has to come first, because the limits, the costs and the request are all read from
 * the row it stores. The buttons and the field lead to SetCount, which limits the number and
 * writes it back with its price. The reply is not read here but handed on through onResult.
 */
#include "powers/hallows/hallow_batch.h"

#include <algorithm>
#include <charconv>

#include "config/global_config.h"
#include "config/language_tool.h"
#include "holy_device_entity.pb.h"
#include "items/knapsack_manager.h"
#include "net/codes/powers.h"
#include "ui/controls/held_button.h"
#include "ui/display/attribute_texts.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(HallowBatch);

namespace {

int Limited(int count) {
    const GlobalConfig& settings = GlobalConfig::Instance();
    return std::clamp(count, settings.batchRefiningMinTimes, settings.batchRefiningMaxTimes);
}

}  // namespace

void HallowBatch::OnCreate() {
    const auto step = [this](const Ref<SceneObject>& button, auto next) {
        HeldButton::Listen(button.Get(), Bind(this, [this, next] { SetCount(next()); }));
    };
    step(minBtn, [] { return GlobalConfig::Instance().batchRefiningMinTimes; });
    step(maxBtn, [this] { return Most(); });
    step(reduceBtn, [this] { return count_ - 1; });
    step(addBtn, [this] { return std::min(count_ + 1, Most()); });
    // While the player types, only the price follows. The field itself is rewritten on leaving it;
    // with a minimum of 10, a rewrite on each change would turn the first digit of 25 into 10.
    countInput->onChange.Add(Bind(this, [this] { ShowCost(Typed()); }));
    countInput->onLeave.Add(Bind(this, [this] { SetCount(Typed()); }));
    BindClick(cancelBtn, Bind(this, [this] { onCancel(); }));
    BindClick(confirmBtn, Bind<&HallowBatch::OnConfirm>(this));
}

void HallowBatch::Open(const HolyDeviceEntity& hallow) {
    hallow_ = &hallow;
    const auto& attributes = hallow.DailyPurifyProp();
    // Toggle 0 stands for the battle power, and toggle i for attribute i - 1. Toggles beyond the
    // hallow's attributes are hidden, and the power is chosen at each opening.
    for (std::size_t i = 0; i < targets.size(); ++i) {
        const bool isPower = i == 0;
        const bool isShown = isPower || static_cast<int>(i) <= attributes.size();
        targets[i]->Owner()->SetActive(isShown);
        targets[i]->SetSilently(isPower);
        if (!isShown) continue;
        targetLabs[i]->SetText(isPower
                                   ? LanguageTool::GetText("hallows_battle")
                                   : GameUtil::GetAttributeText(attributes[static_cast<int>(i) - 1].Attr()));
    }
    SetCount(GlobalConfig::Instance().batchRefiningMinTimes);
}

// Only the first entry of the price counts. With 35 items and a price of 10 the result is 3. An
// empty price or one below 1 gives 0, which also keeps the division from a zero, and the cap is
// applied before the 64-bit quotient is narrowed to int.
int HallowBatch::Affordable() const {
    const auto& price = hallow_->HighPurifyCost();
    if (price.empty() || price[0].Num() < 1) return 0;
    const std::int64_t owned = KnapsackManager::Instance().GetItemNum(price[0].Type());
    return static_cast<int>(std::min<std::int64_t>(owned / price[0].Num(), 1'000'000));
}

// The minimum wins over the material. With limits of 10 and 100, material for 35 gives 35, but
// material for 3 still gives 10, so OnConfirm has to check the material again.
int HallowBatch::Most() const {
    const GlobalConfig& settings = GlobalConfig::Instance();
    return std::max(std::min(settings.batchRefiningMaxTimes, Affordable()), settings.batchRefiningMinTimes);
}

void HallowBatch::SetCount(int count) {
    count_ = Limited(count);
    countInput->SetText(std::to_string(count_));
    ShowCost(count_);
}

void HallowBatch::ShowCost(int count) {
    std::vector<Reward> price = RewardsOf(hallow_->highpurifycost());
    for (Reward& cost : price) cost.num *= count;
    costs->Show(price);
}

// Text that doesn't start with a number, or whose number is too large for an int, leaves the count
// as it was, because from_chars then doesn't touch its result. The text 12x reads as 12.
int HallowBatch::Typed() const {
    int typed = count_;
    const std::string& text = countInput->Text();
    std::from_chars(text.data(), text.data() + text.size(), typed);
    return Limited(typed);
}

// The first toggle that is on decides. Toggle 0 gives 0, for the power; toggle 2 gives the
// attribute in entry 1.
int HallowBatch::Target() const {
    const auto chosen =
        std::ranges::find_if(targets, [](const auto& target) { return target->Value(); }) - targets.begin();
    const auto& attributes = hallow_->DailyPurifyProp();
    return chosen > 0 && chosen <= attributes.size() ? attributes[static_cast<int>(chosen) - 1].Attr() : 0;
}

void HallowBatch::OnConfirm() {
    // The field may hold a number that has not been taken over yet, so it is read once more; what
    // is checked and sent is then what the player sees.
    SetCount(Typed());
    if (Affordable() < count_) {
        WeakTipCtrl::CreateTip("material_not_enough");
        return;
    }
    AskWithMask(NetProtocol::HOLY_DEVICE_BATCH_CLEAR,
                {{"camp", hallow_->Camp()}, {"targetProp", Target()}, {"count", count_}},
                Bind(this, [this](const JsonValue& reply) { onResult(reply); }));
}

}  // namespace lordward
