/*
 * Runs system news across a strip, one text at a time. SetInfo queues a text, SetMsg moves the
 * front one from right to left, and AniFinish goes on to the next or hides the strip.
 */
#include "social/news/main_system_ctr.h"

#include "config/language_tool.h"
#include "social/chat_manager.h"

namespace lordward {

REGISTER_COMPONENT(MainSystemCtr);

void MainSystemCtr::OnStart() { ChatManager::Instance().onNews.Add(Bind<&MainSystemCtr::SetInfo>(this)); }

void MainSystemCtr::SetInfo(const ChatLine& line) {
    msgList_.push_back(LanguageTool::GetText("chat_system", line->GetMessage()));
    // A size of 1 means the strip was idle. Otherwise a text is running, and AniFinish will reach
    // the new one.
    if (msgList_.size() == 1) SetMsg();
}

void MainSystemCtr::SetMsg() {
    constexpr float seconds = 12;
    const float half = window->Width() / 2;
    bg->SetActive(true);
    text->SetText(msgList_.front());
    text->Owner()->SetLocalPosition({half, 0, 0});
    const float end = -half - static_cast<float>(text->GetMaxWidth());
    TweenPosition::Begin(text, seconds, {end, 0, 0}).onFinished.Set(Bind<&MainSystemCtr::AniFinish>(this));
}

void MainSystemCtr::AniFinish() {
    msgList_.pop_front();
    msgList_.empty() ? bg->SetActive(false) : SetMsg();
}

}  // namespace lordward
