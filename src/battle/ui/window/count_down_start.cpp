#include "battle/ui/window/count_down_start.h"

#include "config/language_tool.h"
#include "net/game_manager.h"
#include "ui/hooks.h"
#include "ui/panels/ui_component.h"
#include "ui/panels/ui_manager.h"

namespace lordward {

REGISTER_COMPONENT(CountDownStart);

void CountDownStart::Begin(int seconds, const std::string& textKey, SystemDelegate::VoidDelegate done) {
    left_ = seconds;
    end_ = GameManager::Instance().GetCurrentTime() + seconds;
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

// The player reads another window.
bool CountDownStart::IsCovered() const {
    return UIManager::HasInstance() &&
           UIManager::GetInstance().PeakUIComponent() != Owner()->GetAbove<UIComponent>();
}

void CountDownStart::Tick() {
    const std::int64_t now = GameManager::Instance().GetCurrentTime();
    if (IsCovered()) end_ = now + left_;
    left_ = end_ - now;
    if (left_ > 0 && !uiHooks.isGuiding()) {
        return Owner()->Get<Label>()->SetText(LanguageTool::GetText(textKey_, left_));
    }
    Stop();
    if (!uiHooks.isGuiding()) done_();
}

}  // namespace lordward
