/*
 * Collects the pieces of the current line up to the size limit.
 */
#include "net/line_splitter.h"

#include "foundation/qz_debug.h"

namespace lordward {

void LineSplitter::Keep(std::string_view part) {
    if (!part.empty()) endedWithReturn_ = false;
    if (isTooLong_) return;
    isTooLong_ = line_.size() + part.size() > longestLine;
    if (!isTooLong_) {
        line_ += part;
        return;
    }
    // Later pieces of this line are dropped too, until Add reaches its end.
    line_ = {};
    QZDebug::LogError("[SocketIOClient] A line is too long and was left out");
}

}  // namespace lordward
