/*
 * Collects announcements and hands them out one at a time. UpdateMarqueeMsg sorts a server list by
 * type into three cycles that repeat and a queue whose entries are shown once; AddMsgMarquee feeds
 * the queue alone. Both end by calling onMarquee. GetMauquee takes from these stores in a fixed
 * order and goes on to the next when one has nothing due.
 */
#include "social/broadcasts.h"

#include <utility>

#include "foundation/entries.h"
#include "foundation/time_utility.h"
#include "net/ask.h"
#include "net/codes/social.h"
#include "net/game_manager.h"

namespace lordward {

namespace {

std::int64_t Now() { return GameManager::Instance().GetCurrentTime(); }

// Numbers other than 0 to 2 become Marquee, which UpdateMarqueeMsg puts into the queue.
int GetChatType(int type) {
    switch (type) {
        case 0:
            return ChatType::MarqueeFreeTime;
        case 1:
            return ChatType::MarqueeInTime;
        case 2:
            return ChatType::MarqueeFrequency;
        default:
            return ChatType::Marquee;
    }
}

}  // namespace

MarqueeChatInfo::MarqueeChatInfo(const JsonValue& json) : SystemChatInfo(json) {
    // Until here Type holds the server's own number; the switch in UpdateMarqueeMsg needs the
    // ChatType.
    Type = GetChatType(Type);
    const std::string date = json.Get("date").GetString();
    beginTime = ConvertStringToTime(date, json.Get("beginTime").GetString());
    endTime = ConvertStringToTime(date, json.Get("endTime").GetString());
    frequence = json.Get("frequence").GetInt();
}

// A time without a date is today's.
std::int64_t MarqueeChatInfo::ConvertStringToTime(const std::string& date, const std::string& text) {
    // An empty time becomes 0, which as a beginning has long passed.
    if (text.empty()) return 0;
    // The pattern for today ends in a space because day and time are simply joined.
    const std::string day =
        date.empty() ? GameManager::Instance().GetNetTimeDate().Text("yyyy-MM-dd ") : date;
    return TimeUtility::GetTime(TimeUtility::GetDateByString(day + text));
}

void Broadcasts::ClearMarquee() {
    freeTime_ = inTime_ = frequent_ = {};
    normal_.clear();
    frequenceNextTime_ = 0;
    isAsking_ = isStale_ = false;
}

// However often the server tells of new announcements, only one request at a time is on its way.
void Broadcasts::GetOtherMarquee() {
    // A call during a request only marks it as stale. Three such calls lead to one further
    // request, not three, when the answer comes.
    if (std::exchange(isAsking_, true)) return (void)(isStale_ = true);
    const auto take = [this](const JsonValue& reply) {
        // Must be down before GetOtherMarquee is called below, or that call would only mark itself
        // as stale and send nothing.
        isAsking_ = false;
        if (std::exchange(isStale_, false)) GetOtherMarquee();
        UpdateMarqueeMsg(reply.Get("data"));
    };
    // Given for both callbacks, so that isAsking_ is reset whichever of them runs; if it stayed
    // set, no later request would go out.
    Ask(NetProtocol::ON_GET_OTHER_MARQUEE_MSG, {}, take, take);
}

void Broadcasts::UpdateMarqueeMsg(const JsonValue& list) {
    if (list.IsNull()) return;
    // This also puts `next` of each cycle back to 0, so that it can't point past the end of a
    // shorter list.
    freeTime_ = inTime_ = frequent_ = {};
    ForEachEntry(list, [&](const JsonValue& json) {
        const auto broadcast = std::make_shared<MarqueeChatInfo>(json);
        switch (broadcast->Type) {
            case ChatType::MarqueeFreeTime:
                freeTime_.all.push_back(broadcast);
                break;
            case ChatType::MarqueeInTime:
                inTime_.all.push_back(broadcast);
                break;
            case ChatType::MarqueeFrequency:
                frequent_.all.push_back(broadcast);
                break;
            default:
                normal_.push_back(broadcast);
        }
    });
    onMarquee();
}

void Broadcasts::AddMsgMarquee(const JsonValue& json) {
    normal_.push_back(std::make_shared<SystemChatInfo>(json));
    onMarquee();
}

Broadcasts::Broadcast Broadcasts::Cycle::Take() {
    if (all.empty()) return nullptr;
    const Broadcast broadcast = all[next];
    // With 3 entries `next` goes 0, 1, 2, 0. The check for an empty list above also keeps this
    // from dividing by zero.
    next = (next + 1) % all.size();
    return broadcast;
}

Broadcasts::Broadcast Broadcasts::TakeFrequent() {
    if (Now() < frequenceNextTime_) return nullptr;
    const Broadcast broadcast = frequent_.Take();
    // One clock serves all of them: after one with a frequence of 30 none comes for 30 seconds,
    // whichever is next.
    if (broadcast) frequenceNextTime_ = Now() + broadcast->frequence;
    return broadcast;
}

Broadcasts::Broadcast Broadcasts::TakeInTime() {
    // Tries each entry once at most, so a cycle with none in its time span ends in null instead of
    // running on.
    for (std::size_t tried = 0; tried < inTime_.all.size(); ++tried) {
        const Broadcast broadcast = inTime_.Take();
        if (broadcast->beginTime <= Now() && Now() <= broadcast->endTime) return broadcast;
    }
    return nullptr;
}

ChatLine Broadcasts::GetMauquee() {
    if (const Broadcast frequent = TakeFrequent()) return frequent;
    if (const Broadcast inTime = TakeInTime()) return inTime;
    if (normal_.empty()) return freeTime_.Take();
    const ChatLine once = normal_.front();
    normal_.pop_front();
    return once;
}

}  // namespace lordward
