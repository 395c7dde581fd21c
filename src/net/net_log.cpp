#include "net/net_log.h"

#include <algorithm>
#include <cctype>

#include "foundation/qz_debug.h"

namespace lordward {
namespace {

constexpr std::string_view mask = "***";

bool IsNameCharacter(char c) { return std::isalnum(static_cast<unsigned char>(c)) || c == '_'; }

bool IsSecret(std::string_view name) {
    std::string lower(name);
    std::transform(lower.begin(), lower.end(), lower.begin(),
                   [](unsigned char c) { return std::tolower(c); });
    // With the account of a guest or of a publishing kit anybody can log in; a guest's account is the
    // device's address.
    if (lower == "account" || lower == "acountid" || lower == "userid" || lower == "mac") return true;
    for (const char* word : {"password", "token", "secret", "openkey", "pfkey"}) {
        if (lower.find(word) != std::string::npos) return true;
    }
    return false;
}

// The end of a value in quotes. When the JSON is itself a text in quotes, each of its quotes has backslashes
// before it: the value ends at a quote with as many of them as the first.
std::size_t EndOfQuoted(std::string_view text, std::size_t start) {
    const std::size_t quote = text.find('"', start);
    if (quote == std::string_view::npos) return text.size();
    for (std::size_t end = quote + 1; (end = text.find('"', end)) != std::string_view::npos; ++end) {
        std::size_t backslashes = 0;
        while (text[end - backslashes - 1] == '\\') ++backslashes;
        if (backslashes == quote - start) return end + 1;
    }
    return text.size();
}

// The end of the value that belongs to the name before a position; the position itself when there is no
// value.
std::size_t EndOfValue(std::string_view text, std::size_t position) {
    const std::size_t colon = text.find_first_not_of("\\\" ", position);
    if (colon == std::string_view::npos) return position;
    if (text[colon] == '=') return std::min(text.find_first_of("& \"\\", colon), text.size());
    if (text[colon] != ':') return position;

    const std::size_t start = text.find_first_not_of(' ', colon + 1);
    if (start == std::string_view::npos || text[start] == '{' || text[start] == '[') return position;
    if (text[start] == '"' || text[start] == '\\') return EndOfQuoted(text, start);
    return std::min(text.find_first_of(",}", start), text.size());
}

}  // namespace

std::string MaskSecrets(std::string_view text) {
    std::string masked;
    masked.reserve(text.size());
    std::size_t copied = 0;
    for (std::size_t i = 0; i < text.size(); ++i) {
        if (!IsNameCharacter(text[i])) continue;
        const std::size_t start = i;
        while (i < text.size() && IsNameCharacter(text[i])) ++i;
        if (!IsSecret(text.substr(start, i - start))) continue;
        const std::size_t end = EndOfValue(text, i);
        if (end == i) continue;
        masked.append(text, copied, i - copied).append(mask);
        copied = i = end;
    }
    return masked.append(text, copied);
}

void LogTraffic(std::string_view prefix, std::string_view text, std::size_t longest) {
    if (!QZDebug::EnableDebug) return;
    std::string line(prefix);
    QZDebug::Log(line += text.size() > longest ? "Response Body is large than 10000B" : MaskSecrets(text));
}

}  // namespace lordward
