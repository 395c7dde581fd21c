#include "battle/ui/window/count_down_start.h"

#include <algorithm>
#include <cmath>

#include "config/language_tool.h"
#include "engine/core/time.h"
#include "ui/hooks.h"
#include "ui/panels/ui_component.h"
#include "ui/panels/ui_manager.h"

namespace lordward {

REGISTER_COMPONENT(CountDownStart);

void CountDownStart::Begin(int seconds, const std::string& textKey, SystemDelegate::VoidDelegate done) {
    left_ = seconds;
    end_ = Time::Real() + seconds;
    textKey_ = textKey;
    done_ = std::move(done);
    CancelAllCalls();
    CallLater(Bind<&CountDownStart::Tick>(this), 1, 1);
    Tick();
}

void CountDownStart::Stop() {
    CancelAllCalls();
    Owner()->Get<Label>()->SetText("");
}

// Whether the player reads another window above this one.
bool CountDownStart::IsCovered() const {
    return UIManager::HasInstance() &&
           UIManager::GetInstance().PeakUIComponent() != Owner()->GetAbove<UIComponent>();
}

void CountDownStart::Tick() {
    constexpr double early = 0.1;  // a second may end earlier by this much
    const double now = Time::Real();
    // While a window holds the battle, no tick comes. So each tick counts for a second at most.
    end_ = std::max(end_, now + left_ - (IsCovered() ? 0 : 1));
    left_ = int(std::ceil(end_ - now - early));
    if (left_ > 0 && !uiHooks.isGuiding()) {
        return Owner()->Get<Label>()->SetText(LanguageTool::GetText(textKey_, left_));
    }
    Stop();
    if (!uiHooks.isGuiding()) done_();
}

}  // namespace lordward
