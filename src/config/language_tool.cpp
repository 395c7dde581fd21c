/*
 * Looks up texts in LanguageManager under lower-case keys and fills their placeholders, after
 * plain string values have passed through WithoutCodes.
 */
#include "config/language_tool.h"

#include <algorithm>

#include "config/language_manager.h"
#include "engine/graphics/text_layout.h"
#include "foundation/qz_debug.h"

namespace lordward {

std::string LanguageTool::GetText(std::string_view basicKey) {
    if (CheckNull(basicKey)) {
        QZDebug::LogCR("Missing LanguageKey:");
        return {};
    }
    std::string key(basicKey);
    // Only A to Z change, so the bytes of other UTF-8 letters stay whole.
    std::transform(key.begin(), key.end(), key.begin(),
                   [](char c) { return c >= 'A' && c <= 'Z' ? c + 32 : c; });
    return LanguageManager::GetInstance().GetText(key);
}

std::string LanguageTool::WithoutCodes(std::string_view written) {
    constexpr std::string_view unseen = "\u2060";
    std::string text;
    for (char c : written) {
        // An invisible word joiner goes before a bar and after an opening bracket, so "[b]" no
        // longer reads as a code.
        if (c == '|') text += unseen;
        text += c;
        if (c == '[') text += unseen;
    }
    return Isolated(text);
}

std::string LanguageTool::GetFormatted(std::string_view basicKey, std::initializer_list<TextArgument> args) {
    const std::string text = GetText(basicKey);
    try {
        return FormatTextList(text, args.begin(), args.size());
    } catch (const std::exception& error) {
        QZDebug::LogCR("The values don't fit the text of " + std::string(basicKey) + ": " + error.what());
        return text;
    }
}

}  // namespace lordward
