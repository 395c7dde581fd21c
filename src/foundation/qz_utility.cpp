/*
 * Helpers for texts, colours, numbers and times that keep no state of their own. The width
 * functions turn UTF-8 into UTF-16 and add up a width for each unit, and the cutting functions
 * work on those units before they convert back. CutString finds bracketed tags and leaves each to
 * GetCutLanguage, which asks a hook for the text of the key.
 */
#include "foundation/qz_utility.h"

#include <algorithm>
#include <climits>
#include <cmath>
#include <ctime>
#include <stdexcept>

#include "engine/graphics/color.h"
#include "foundation/date_time.h"
#include "foundation/digests.h"
#include "foundation/hooks.h"
#include "foundation/json_value.h"
#include "foundation/number_text.h"
#include "foundation/qz_debug.h"
#include "foundation/utf16.h"

namespace lordward {
namespace {

// Measures a single UTF-16 unit, so a character made of a surrogate pair, such as an emoji, counts
// four.
int WidthOf(char16_t unit) { return unit > 0xFF ? 2 : 1; }

template <class Width>
int SumOf(std::string_view text, Width width) {
    int sum = 0;
    for (char16_t unit : ToUtf16(text)) sum += width(unit);
    return sum;
}

// How many UTF-16 units fit into a width. A character of two units fits whole or not at all.
std::size_t UnitsWithin(const std::u16string& units, int width) {
    std::size_t count = 0;
    // The width is reduced before the test, so the first unit that would take it below zero is not
    // counted. A negative width gives 0.
    for (; count < units.size() && (width -= WidthOf(units[count])) >= 0; ++count) {
    }
    // True when the last counted unit is the first half of a surrogate pair. For "a" and an emoji
    // in width 4, the loop counts the letter and one half, with 1 column left; the half is then
    // given back and only the letter stays.
    const bool isSplit = count > 0 && count < units.size() && (units[count - 1] & 0xFC00) == 0xD800;
    return count - isSplit;
}

}  // namespace

std::string QZUtility::FormatList(std::string_view format, std::span<const TextArgument> args) {
    try {
        return FormatTextList(format, args.data(), args.size());
    } catch (const std::exception&) {
        QZDebug::LogCR("Error:" + std::string(format));
        return "";
    }
}

std::string QZUtility::Format(std::string_view format, const std::vector<std::string>& args) {
    // The temporary vector lives until the call has returned, so the span that refers to it stays
    // valid.
    return FormatList(format, std::vector<TextArgument>(args.begin(), args.end()));
}

std::string QZUtility::DialogFormat(std::string_view text, std::string_view replaceTxt) {
    return Format(text, replaceTxt);
}

std::string QZUtility::DailogFormat(std::string_view text, const std::vector<std::string>& replaceTxts) {
    return Format(text, replaceTxts);
}

int QZUtility::GetStringByteCounts(std::string_view text) { return SumOf(text, WidthOf); }

std::string QZUtility::CutByteString(std::string_view text, int len, bool isCutRear) {
    std::u16string units = ToUtf16(text);
    std::size_t count = UnitsWithin(units, len);
    std::u16string kept = units.substr(0, count);
    // When a bracket closes in the dropped part, it may have opened in the kept one.
    if (isCutRear && units.find(u']', count) != std::u16string::npos) {
        // "ab[mail:x]" cut to "ab[mail" becomes "ab". If the last bracket opened in the kept part
        // also closes there, nothing more is dropped.
        const std::size_t open = kept.rfind(u'[');
        if (open != std::u16string::npos && kept.find(u']', open) == std::u16string::npos) kept.resize(open);
    }
    return ToUtf8(kept);
}

std::string QZUtility::CutByteString(std::string_view text, int startIndex, int len) {
    std::u16string units = ToUtf16(text);
    // Example with two wide characters around an "a", startIndex 1 and len 3: no unit fits into
    // width 1, so first is 0 and end drops from 4 to 3. Up to there the first wide character and
    // the "a" fit, a part of width 3.
    std::size_t first = UnitsWithin(units, startIndex);
    int end = startIndex + len;
    // A wide character across the start belongs to the part, which then ends one column earlier.
    if (GetStringByteCounts(ToUtf8(units.substr(0, first))) < startIndex) --end;
    std::size_t last = UnitsWithin(units, end);
    // The comparison also protects the unsigned subtraction, since a negative len can put last
    // before first.
    return last > first ? ToUtf8(units.substr(first, last - first)) : "";
}

int QZUtility::CalStandardLength(std::string_view text) {
    return SumOf(text, [](char16_t unit) { return unit > 0x7F ? 2 : 1; });
}

int QZUtility::GetNameLength(std::string_view text) {
    return SumOf(text, [](char16_t unit) { return unit >= 0x4E00 && unit <= 0x9FA5 ? 2 : 1; });
}

bool QZUtility::IsOnlyChar(std::string_view text) {
    // In UTF-8 every byte of a character beyond ASCII is 0x80 or more, so testing bytes is enough.
    // The cast matters where char is signed. An empty text passes.
    return std::ranges::all_of(text, [](char c) { return static_cast<unsigned char>(c) < 0x80; });
}

int QZUtility::GetStatusCode(const JsonValue& json) { return json.Get("sc").GetInt(); }

std::string QZUtility::CutString(std::string_view text) {
    std::string result;
    std::size_t done = 0;
    std::size_t open = std::string_view::npos;
    for (std::size_t i = 0; i < text.size(); ++i) {
        // A later opening bracket replaces an earlier one: in "[a[b]" the tag is "[b]", and "[a"
        // stays as plain text. A closing bracket with none open is plain text too.
        if (text[i] == '[') open = i;
        if (text[i] != ']' || open == std::string_view::npos) continue;
        std::string_view tag = text.substr(open, i + 1 - open);
        QZDebug::Log(FormatText("result:{0}", tag));
        // Copies the text between the previous tag and this one; done then moves behind the tag,
        // so the rest can be added after the loop.
        result += text.substr(done, open - done);
        result += GetCutLanguage(tag);
        done = i + 1;
        open = std::string_view::npos;
    }
    result += text.substr(done);
    return std::string(TrimSpace(result));
}

std::string QZUtility::GetCutLanguage(std::string_view tag) {
    // Drops the first and last character, taken to be the brackets; anything shorter than two
    // characters becomes empty.
    tag = tag.size() < 2 ? "" : tag.substr(1, tag.size() - 2);
    std::size_t colon = tag.find(':');
    if (colon == std::string_view::npos) return std::string(tag);
    // The key lies between the first colon and the second, so "[a:b:c]" looks up "b". Without a
    // second colon find gives npos, and the length, still huge after the subtraction, reaches to
    // the end: "[mail:item_name_1001]" looks up "item_name_1001".
    std::string key(tag.substr(colon + 1, tag.find(':', colon + 1) - colon - 1));
    QZDebug::Log(key);
    return hooks.languageText(key);
}

std::string QZUtility::EncodeBase64(std::string_view text) { return lordward::EncodeBase64(text); }

std::string QZUtility::DecodeBase64(std::string_view text) {
    auto bytes = lordward::DecodeBase64(text);
    if (!bytes) Debug::Log(FormatText("not Base64: {0}", text));
    return bytes ? *bytes : std::string(text);
}

std::string QZUtility::UrlEncode(std::string_view text) {
    std::string encoded;
    // Encodes every byte, even letters and digits: "a b" becomes "%61%20%62". The cast keeps bytes
    // from 0x80 on from turning negative.
    for (char c : text) encoded += FormatText("%{0:x2}", static_cast<unsigned char>(c));
    return encoded;
}

std::string QZUtility::EscapeSpecialString(std::string_view text) {
    std::string escaped;
    // A straight quote is replaced by the curly quote U+201C, so the text can grow in bytes.
    for (char c : text) c == '"' ? escaped += "\u201c" : escaped += c;
    return std::string(TrimSpace(escaped));
}

std::string QZUtility::ColorToHex(const Color& color) {
    // Expects parts from 0 to 1. It rounds to the nearest whole number, so 0.5 gives 127.5, then
    // 128, written "80".
    auto byte = [](float part) { return static_cast<int>(std::nearbyint(part * 255)); };
    return FormatText("{0:X2}{1:X2}{2:X2}{3:X2}", byte(color.r), byte(color.g), byte(color.b), byte(color.a));
}

Color QZUtility::HexToColor(std::string_view hex) {
    auto color = ParseColor(hex.substr(0, 6));
    // Unlike the text helpers, this one throws when the digits can't be read, so callers need
    // valid input or a handler.
    if (!color) throw std::runtime_error("no colour: " + std::string(hex));
    return *color;
}

int QZUtility::DoubleToInt(double value, int max) {
    // Rounding to three decimals first absorbs floating-point error before the fraction is cut:
    // 0.29 * 100 is slightly below 29 and still gives 29, while 2.999 gives 2.
    double rounded = std::trunc(std::nearbyint(value * 1000) / 1000);
    // max itself is never returned: with max = 100 the highest result is 99.
    return static_cast<int>(std::clamp<double>(rounded, INT_MIN, max - 1));
}

// The text "-1" gives the same result as a failure, so this suits only values that can't be
// negative.
int QZUtility::ParseStringToInt(std::string_view text) { return ParseInteger<int>(text).value_or(-1); }

char QZUtility::RollChar() {
    constexpr std::string_view characters = "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ1234567890";
    return characters[static_cast<std::size_t>(Random::Range(0, static_cast<int>(characters.size())))];
}

std::int64_t QZUtility::GetStandardFileTime() {
    // The year counts from 1900 and month 0 is January. mktime reads the fields as local time, so
    // the result depends on the device's zone: at UTC+8 it equals Unix time, at UTC it is 28800
    // less.
    std::tm start{};
    start.tm_year = 70;
    start.tm_mday = 1;
    start.tm_hour = 8;
    return std::time(nullptr) - std::mktime(&start);
}

DateTime QZUtility::ToDataTime(std::int64_t milliseconds) { return DateTime::FromMilliseconds(milliseconds); }
DateTime QZUtility::ToDataTime_10(std::int64_t seconds) { return DateTime::FromSeconds(seconds); }

std::string QZUtility::GetPathWithoutParam(std::string_view path) {
    std::size_t open = path.rfind('(');
    // The npos test must come before substr, which would throw on it. A bracket at the very start
    // stays, as nothing would be left. Only the last bracket counts: "A(1)(2)" gives "A(1)".
    bool stays = open == 0 || open == std::string_view::npos || path.substr(open).starts_with("(Clone)");
    return std::string(stays ? path : path.substr(0, open));
}

std::string QZUtility::GetLogPath(std::string_view logContent, std::int64_t curTime) {
    // The same content at another time gives a name with the same digest in front and a different
    // ending.
    return Md5Sum::Encode(logContent) + std::to_string(curTime);
}

}  // namespace lordward
