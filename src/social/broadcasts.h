// The server's announcements for everybody, which run in a strip above all panels, and the order in which
// they come: first those that are due at fixed intervals, then those of this hour, then those that come once,
// and between them those that are always true.
#pragma once

#include <deque>
#include <memory>
#include <string>
#include <vector>

#include "foundation/system_delegate.h"
#include "social/chat_info.h"

namespace lordward {

struct MarqueeChatInfo : SystemChatInfo {
    explicit MarqueeChatInfo(const JsonValue& json);

    std::int64_t beginTime = 0, endTime = 0;
    int frequence = 0;  // seconds from one showing to the next

  private:
    static std::int64_t ConvertStringToTime(const std::string& date, const std::string& text);
};

class Broadcasts {
  public:
    // A new announcement is there.
    SystemDelegate::VoidDelegate onMarquee;

    void GetOtherMarquee();
    // A list that replaces the last one; announcements that come once stay.
    void UpdateMarqueeMsg(const JsonValue& list);
    void AddMsgMarquee(const JsonValue& json);
    // The next announcement, or none.
    ChatLine GetMauquee();

  protected:
    void ClearMarquee();

  private:
    using Broadcast = std::shared_ptr<MarqueeChatInfo>;
    // Announcements that take turns, again and again.
    struct Cycle {
        std::vector<Broadcast> all;
        std::size_t next = 0;
        Broadcast Take();
    };

    Broadcast TakeFrequent();
    Broadcast TakeInTime();

    Cycle freeTime_, inTime_, frequent_;
    std::deque<ChatLine> normal_;
    std::int64_t frequenceNextTime_ = 0;
    bool isAsking_ = false, isStale_ = false;  // a request is on its way; the server has newer ones by now
};

}  // namespace lordward
