/*
 * Sorts one received line into a kind of message: battle lines are recognised by their raw prefix,
 * and other lines are unzipped before their text is examined.
 */
#include "net/message.h"

#include "foundation/json_utility.h"
#include "foundation/number_text.h"
#include "foundation/qz_debug.h"
#include "net/net_log.h"
#include "net/net_status.h"
#include "net/zip_utility.h"

namespace lordward {
namespace {

constexpr std::string_view battleStart = "F&";
constexpr std::string_view heartbeatAnswer = "R";
constexpr std::size_t longestLoggedText = 100000;

}  // namespace

IncomingMessage IncomingMessage::Read(std::string_view line) {
    if (line.empty()) throw DamagedLine("Message is a null message");
    if (line.starts_with(battleStart)) {
        QZDebug::Log("[SocketIOManager] HandleBattle : " + std::string(line));
        // The default kind is Noop, so the caller gets no content from a battle line.
        return {};
    }

    const std::string text = ZipUtility::UnZip(line);
    LogTraffic("[SocketIOClient] Recv Unzip: ", text, longestLoggedText);
    if (text == heartbeatAnswer) return {};
    // Text without a brace has to be a number: "3600" gives a Time message with onlineTime 3600,
    // while "abc" raises std::invalid_argument, not DamagedLine.
    if (text.find('{') == std::string::npos) {
        const auto seconds = ParseInteger<std::int64_t>(text);
        if (!seconds) throw std::invalid_argument("neither a message nor a time");
        return {.kind = Kind::Time, .onlineTime = *seconds};
    }
    IncomingMessage message{.kind = Kind::Json, .json = JsonUtility::ToObject(text)};
    message.opId = message.json.Get(NetStatus::OPID).GetString();
    return message;
}

}  // namespace lordward
