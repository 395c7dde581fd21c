#include "server/envelope.h"

#include <stdexcept>

#include "server/line_codec.h"

namespace lordward::server {
namespace {

constexpr int deepestNesting = 32;
constexpr int mostParts = 20000;
constexpr std::size_t longestId = 64;

// Limits the number of keys and values: keys are compared with those before them, and handlers look up each
// entry of a list, so a text with many of them would hold up all players.
Json Parse(const std::string& text) {
    int parts = 0;
    return Json::parse(text, [&](int depth, Json::parse_event_t, Json&) {
        if (depth > deepestNesting) throw std::runtime_error("nested too deeply");
        if (++parts > mostParts) throw std::runtime_error("too many parts");
        return true;
    });
}

// The signature covers the text of "root" as it was sent; "root" is the last key.
bool IsSigned(const std::string& text, const std::string& sign, const std::string& cryptSign) {
    constexpr std::string_view rootKey = "\"root\":";
    const auto begin = text.find(rootKey);
    const auto end = text.rfind('}');
    if (begin == std::string::npos || end < begin) return false;
    const auto root = begin + rootKey.size();
    return sign == Md5(text.substr(root, end - root) + "&" + cryptSign);
}

}  // namespace

Envelope ReadEnvelope(const std::string& text, const std::string& cryptSign) {
    const Json json = Parse(text);
    Envelope envelope;
    envelope.opId = json.at("opId");
    envelope.gpId = json.value("gpId", "");
    envelope.language = json.value("lang", "en");
    if (envelope.opId.size() > longestId) throw std::runtime_error("operation id too long");
    envelope.lasting = json.contains("versionCode");
    envelope.isSigned = IsSigned(text, json.at("sign"), cryptSign);
    envelope.fields = json.at("root");
    envelope.code = envelope.fields.at("command");
    return envelope;
}

}  // namespace lordward::server
