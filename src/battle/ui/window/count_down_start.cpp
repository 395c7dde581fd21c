#include "battle/ui/window/count_down_start.h"

#include "config/language_tool.h"
#include "net/game_manager.h"
#include "ui/hooks.h"

namespace lordward {

REGISTER_COMPONENT(CountDownStart);

void CountDownStart::Begin(int seconds, const std::string& textKey, SystemDelegate::VoidDelegate done) {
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

void CountDownStart::Tick() {
    const std::int64_t left = end_ - GameManager::Instance().GetCurrentTime();
    if (left > 0 && !uiHooks.isGuiding()) {
        return Owner()->Get<Label>()->SetText(LanguageTool::GetText(textKey_, left));
    }
    Stop();
    if (!uiHooks.isGuiding()) done_();
}

}  // namespace lordward
