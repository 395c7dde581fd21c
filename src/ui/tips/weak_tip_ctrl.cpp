/*
 * Pops up a text that fades by itself, at most once at a time for the same text. Create reserves
 * the text in the map of ShownTips, Init lays out the widgets around it, and Play runs the
 * animation, which destroys the object when done. OnDestroy then gives the text free again, so End
 * only has to destroy the tip.
 */
#include "ui/tips/weak_tip_ctrl.h"

#include <algorithm>
#include <map>

#include "config/language_tool.h"
#include "engine/core/tween.h"
#include "ui/panels/ui_component.h"
#include "ui/panels/ui_manager.h"

namespace lordward {

REGISTER_COMPONENT(WeakTipCtrl);

namespace {

// The icon's room on the left, and as much on the right.
constexpr float sides = 100;
constexpr float readingSpeed = 250;  // pixels a second

std::map<std::string, Ref<WeakTipCtrl>>& ShownTips() {
    static std::map<std::string, Ref<WeakTipCtrl>> tips;
    return tips;
}

}  // namespace

WeakTipCtrl* WeakTipCtrl::Create(const std::string& text) {
    // try_emplace reserves the text with an empty Ref before anything is built. If building
    // throws, the entry must be erased, or the text could not be shown again.
    if (text.empty() || !ShownTips().try_emplace(text).second) return nullptr;
    try {
        auto* tip = UIComponent::Create<WeakTipCtrl>(PATH);
        ShownTips()[text] = tip;
        tip->Init(text);
        return tip;
    } catch (...) {
        ShownTips().erase(text);
        throw;
    }
}

WeakTipCtrl* WeakTipCtrl::CreateTip(std::string_view key) { return Create(LanguageTool::GetText(key)); }

void WeakTipCtrl::End(const std::string& text) {
    const auto shown = ShownTips().find(text);
    if (shown != ShownTips().end()) shown->second->Owner()->Destroy();
}

void WeakTipCtrl::Clear() { ShownTips().clear(); }

// Looks in each frame, because the popup can also open after the tip.
void WeakTipCtrl::OnFrame() {
    constexpr float aboveTitle = 84;
    if (UIManager::HasInstance() && UIManager::GetInstance().IsHaveUIComponentByName("RewardTipPanel"))
        Owner()->SetLocalPosition({0, aboveTitle, 0});
}

void WeakTipCtrl::OnDestroy() { ShownTips().erase(contentStr_); }

void WeakTipCtrl::Init(const std::string& text) {
    contentStr_ = text;
    contentLab->SetText(text);
    // For a text 200 wide, half is 100: the ground becomes 200 + 200 = 400 wide, and the icon's
    // centre at -156 lies in the free strip from -200 to -100.
    float half = contentLab->TextSize().x / 2;
    contentSp->SetWidth(2 * half + 2 * sides);
    tipIcon->Owner()->SetLocalPosition({-(half + 56), 0, 0});
    if (UIManager::HasInstance()) UIManager::GetInstance().CreateTopLayer(Owner(), UIManager::ABOVE_COMMENTS);
    Play();
}

void WeakTipCtrl::Play() {
    SceneObject* ground = contentSp->Owner();
    ground->SetLocalScale({0, 1, 1});
    // A text 500 wide stays for 2 s; anything up to 125 gets the minimum of half a second.
    const float pause = std::max(0.5f, contentLab->TextSize().x / readingSpeed);
    auto fade = [this](float alpha) { contentSp->SetAlpha(alpha); };
    Tween::Sequence()
        .Then(Tween::ScaleTo(ground, {1.1f, 1, 1}, 0.2f))
        .Then(Tween::ScaleTo(ground, {1, 1, 1}, 0.1f))
        .Pause(pause)
        .Then(Tween::Number(1, 0, 0.5f, Bind(this, fade), this))
        .RealTime()
        .OnDone(Bind(this, [this] { Owner()->Destroy(); }));
}

}  // namespace lordward
