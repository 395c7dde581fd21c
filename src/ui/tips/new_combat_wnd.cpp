/*
 * Plays the change of a number as a short animated window. Create stores the old and the new
 * value, Play runs the opening and then sets isCounting_, and from there OnFrame moves shownValue_
 * to curValue_ and starts End, which destroys the window. The static wnd_ refers to the current
 * window, and Close and SetWaiting reach it through that. The waits between the steps take real
 * time, so a changed game speed doesn't stretch them.
 */
#include "ui/tips/new_combat_wnd.h"

#include <algorithm>
#include <cmath>

#include "engine/core/tween.h"
#include "ui/panels/ui_component.h"
#include "ui/panels/ui_manager.h"

namespace lordward {

REGISTER_COMPONENT(NewCombatWnd);

namespace {

constexpr int depthAbovePanels = 100;
constexpr int framesToCount = 20;

Tween ScaleTo(const Component* widget, float scale, float seconds) {
    return Tween::ScaleTo(widget->Owner(), scale, seconds).RealTime();
}

}  // namespace

SceneObject* CreateAbovePanels(std::string_view templateName) {
    UIManager& panels = UIManager::GetInstance();
    SceneObject* window = UIComponent::CreateObject(templateName);
    panels.CreateDefaultLayer(window, panels.CurDepth() + depthAbovePanels);
    return window;
}

NewCombatWnd* NewCombatWnd::Create(std::int64_t curValue, std::int64_t preValue) {
    // The old window has to go before wnd_ is overwritten, since Close could no longer reach it
    // afterwards.
    Close();
    wnd_ = CreateAbovePanels(combatPathName)->Get<NewCombatWnd>();
    UIManager::GetInstance().CreateTopLayer(wnd_->Owner(), UIManager::ABOVE_COMMENTS);
    // Play first reads these values after waits of 0.05 + 0.15 + 0.25 s, so it is early enough to
    // set them once the window exists.
    wnd_->curValue_ = curValue;
    wnd_->shownValue_ = preValue;
    wnd_->difference_ = curValue - preValue;
    return wnd_.Get();
}

void NewCombatWnd::Close() {
    if (wnd_) wnd_->Owner()->DestroyNow();
}

void NewCombatWnd::SetWaiting(bool isWaiting) {
    if (wnd_) wnd_->Owner()->SetActive(!isWaiting);
}

void NewCombatWnd::OnShow() { StartRoutine(Play()); }

// Expects a difference without sign. Up to 20 the value moves by 1 a frame; above that by a
// twentieth, where llrint by default rounds a half to the even number: 50 gives 2.5 and so 2, 70
// gives 3.5 and so 4.
std::int64_t NewCombatWnd::GetIncrementValue(std::int64_t difference) {
    if (difference <= framesToCount) return 1;
    return std::llrint(static_cast<double>(difference) / framesToCount);
}

Routine NewCombatWnd::Play() {
    valueBg->Owner()->SetActive(false);
    battleTip->Owner()->SetActive(false);
    battleValueLab->SetText("");
    incrementValueLab->SetText("");
    battleIcon->Owner()->SetLocalScale({0.94f, 0.94f, 1});
    ScaleTo(battleIcon.Get(), 1.71f, 0.05f);
    co_await RealSeconds(0.05f);
    ScaleTo(battleIcon.Get(), 1.53f, 0.05f);
    co_await RealSeconds(0.15f);
    valueBg->Owner()->SetActive(true);
    Tween::ScaleTo(valueBg->Owner(), {20, 1, 1}, 0.25f).RealTime();
    co_await RealSeconds(0.25f);
    battleValueLab->SetText(std::to_string(shownValue_));
    ScaleTo(battleValueLab.Get(), 1.27f, 0.1f);
    co_await RealSeconds(0.1f);
    // Set only now that the old value is on the label, so that the player sees where the count
    // starts.
    isCounting_ = true;
    ShowDifference();
    co_await RealSeconds(0.2f);
    SceneObject* label = incrementValueLab->Owner();
    Tween::HeightTo(label, label->LocalPosition().y + 100, 0.5f).RealTime();
    TweenAlpha::Begin(incrementValueLab, 1, 0);
    co_await RealSeconds(0.5f);
    incrementValueLab->Owner()->SetActive(false);
}

// A difference of 0 counts as a rise and shows "+0". For a change from 100 to 80 the text is
// "-20", and the arrow is turned upside down and moves down by 25.
void NewCombatWnd::ShowDifference() {
    bool isUp = difference_ >= 0;
    SceneObject* arrow = battleTip->Owner();
    arrow->SetActive(true);
    battleTip->SetColor(Rgb(isUp ? 0x6edb63 : 0xf2604f));
    if (!isUp) arrow->SetLocalEuler({0, 0, 180});
    Tween::HeightTo(arrow, arrow->LocalPosition().y + (isUp ? 25 : -25), 0.5f).RealTime();

    incrementValueLab->SetColor(Rgb(isUp ? 0x06bc07 : 0xfe0e0d));
    incrementValueLab->SetEffect(TextEffect::Outline, Rgb(isUp ? 0x087407 : 0x640808));
    incrementValueLab->SetText((isUp ? "+" : "-") + std::to_string(std::abs(difference_)));
    Tween::Sequence()
        .Then(ScaleTo(incrementValueLab.Get(), 1.3f, 0.1f))
        .Then(ScaleTo(incrementValueLab.Get(), 1, 0.1f))
        .RealTime();
}

void NewCombatWnd::OnFrame() {
    if (!isCounting_) return;
    const std::int64_t step = GetIncrementValue(std::abs(difference_));
    // The last step is cut short at curValue_, because the end is found by equality. From 100 to
    // 170 the step is 4: after 17 frames the value is 168, and the 18th gives 170, not 172. Equal
    // values end in the first counting frame.
    shownValue_ = shownValue_ < curValue_ ? std::min(shownValue_ + step, curValue_)
                                          : std::max(shownValue_ - step, curValue_);
    battleValueLab->SetText(std::to_string(shownValue_));
    if (shownValue_ == curValue_) StartRoutine(End());
}

Routine NewCombatWnd::End() {
    // Cleared ahead of the wait, or OnFrame would start End again in each frame of it.
    isCounting_ = false;
    ScaleTo(battleValueLab.Get(), 1, 0.1f);
    co_await RealSeconds(0.3f);
    Owner()->Destroy();
}

}  // namespace lordward
