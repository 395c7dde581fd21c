// What the server tells everybody in a strip above all panels, and which of it comes next: first what is due
// at fixed intervals, then what belongs to this hour, then what is said once, and between them what is always
// true.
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
    int frequence = 0;  // seconds from one time to the next

  private:
    static std::int64_t ConvertStringToTime(const std::string& date, const std::string& text);
};

class Broadcasts {
  public:
    // There is something to show.
    SystemDelegate::VoidDelegate onMarquee;

    void GetOtherMarquee();
    // A list that takes the place of the last one; what is to be said once stays.
    void UpdateMarqueeMsg(const JsonValue& list);
    void AddMsgMarquee(const JsonValue& json);
    // The next one, or none.
    ChatLine GetMauquee();

  protected:
    void ClearMarquee();

  private:
    using Broadcast = std::shared_ptr<MarqueeChatInfo>;
    // Begins again when all have had their turn.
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
    bool isAsking_ = false, isStale_ = false;  // there are newer ones than those on their way
};

}  // namespace lordward
