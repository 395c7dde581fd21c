#include "publishing/stand_in_answer.h"

#include "foundation/loom.h"
#include "net/platform_meta_data.h"

namespace lordward {

void AnswerAsKit(SystemDelegate::BoolDelegate answer) {
    using enum PlatformMetaData::KitAnswer;
    constexpr float readingTime = 1, longWait = 5;  // a player who refuses something has read it first
    const auto how = PlatformMetaData::Instance().kitAnswer;
    if (how == never) return;
    Loom::QueueOnMainThread([answer = std::move(answer), how] { answer(how == refused); },
                            how == late      ? longWait
                            : how == refused ? readingTime
                                             : 0);
}

}  // namespace lordward
