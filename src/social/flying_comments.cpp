/*
 * Queues comments for their flight and keeps a history to read again. AddMsgDM feeds the live
 * queue and AddLoginDM the login queue; GetMsgDM empties the login queue first. A queue and the
 * history share the same comment object, so taking one for its flight leaves the history whole.
 * The time of the last receipt is saved, and at login it separates new comments from old ones.
 */
#include "social/flying_comments.h"

#include "config/global_config.h"
#include "foundation/entries.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/qz_utility.h"
#include "net/ask.h"
#include "net/codes/social.h"
#include "net/game_manager.h"
#include "net/session_manager.h"

namespace lordward {

namespace {

FlyingComments::Comment TakeFirst(std::deque<FlyingComments::Comment>& comments) {
    if (comments.empty()) return nullptr;
    const FlyingComments::Comment comment = comments.front();
    comments.pop_front();
    return comment;
}

}  // namespace

void FlyingComments::ClearMsgDM() {
    live_.clear();
    login_.clear();
    history_.clear();
}

bool FlyingComments::IsOpenMsgDM() const { return SessionManager::GetInstance().IsOpenDM(); }

void FlyingComments::SetOpenMsgDM(bool on) {
    SessionManager::GetInstance().SetOpenDM(on);
    SessionManager::GetInstance().Save();
}

void FlyingComments::KeepTime() {
    SessionManager::GetInstance().SetMarqueeTime(GameManager::Instance().GetCurrentTime());
    SessionManager::GetInstance().Save();
}

void FlyingComments::AddMsgDM(const JsonValue& json) {
    const auto comment = std::make_shared<ChatInfo>(json);
    const auto most = static_cast<std::size_t>(GlobalConfig::Instance().danmuMaxCount);
    // With a limit of 20 and 20 waiting, the oldest is dropped and the count stays at 20.
    if (live_.size() >= most) TakeFirst(live_);
    live_.push_back(comment);  // the newest comment flies, however few may wait
    history_.push_back(comment);
    if (history_.size() > most) history_.pop_front();
    // The history already holds the comment here, since listeners to the event below read it
    // through GetMsgDMList.
    onDM();
    QZMsgDispatcher::FireMsg(SceneEvent::ON_DM_MSG_ADD, {ChatLine(comment)});
    KeepTime();
}

void FlyingComments::AddLoginDM(const JsonValue& list) {
    // Read before KeepTime overwrites it. With 500 saved, a comment of time 500 goes only into the
    // history, while one of 501 also flies.
    const std::int64_t lastSeen = SessionManager::GetInstance().GetMarqueeTime();
    history_.clear();
    ForEachEntry(list, [&](const JsonValue& json) {
        const auto comment = std::make_shared<ChatInfo>(json);
        history_.push_back(comment);
        if (comment->Time > lastSeen) login_.push_back(comment);
    });
    loginCount_ = history_.size();
    // An empty list leaves the saved time as it was.
    if (loginCount_ > 0) KeepTime();
    if (!login_.empty()) onDM();
}

FlyingComments::Comment FlyingComments::GetMsgDM() { return TakeFirst(login_.empty() ? live_ : login_); }

void FlyingComments::SendMsgDM(const std::string& text, SystemDelegate::NetDelegate success,
                               SystemDelegate::NetDelegate fail) {
    Ask(NetProtocol::ON_SEND_DM_MSG, {{"msg", QZUtility::EncodeBase64(text)}}, std::move(success),
        std::move(fail));
}

}  // namespace lordward
