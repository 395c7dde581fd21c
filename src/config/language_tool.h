// The text of a key, as every panel asks for it:
//
//     titleLab->SetText(LanguageTool::GetText("switch_language"));
//     tipLab->SetText(LanguageTool::GetText("level_not_enough", name, level));
//
// A value that is put into a text shows as it stands, so that a player may be called "[ff0000]Bob". A value
// with codes of its own is Coded{...}.
//
// Keys may be written with capitals. A key without a text shows as itself, in lower case.
#pragma once

#include <initializer_list>
#include <string>
#include <string_view>
#include <type_traits>

#include "foundation/text_format.h"

namespace lordward {

struct Coded {
    std::string text;
};

class LanguageTool {
  public:
    // The text of a key. Empty, with a log line, for an empty key.
    static std::string GetText(std::string_view basicKey);

    // Puts values into the text's placeholders. A text that the values don't fit stays as it is.
    template <class... Args>
    requires(sizeof...(Args) > 0) static std::string GetText(std::string_view basicKey, const Args&... args) {
        return GetFormatted(basicKey, {TextArgument(AsItStands(args))...});
    }

    // Makes a written text harmless for texts that are put together without GetText: its brackets and bars
    // are shown as they are, and it turns nothing around it if it runs from right to left.
    static std::string WithoutCodes(std::string_view written);

    static bool CheckNull(std::string_view basicKey) { return basicKey.empty(); }

  private:
    static const std::string& AsItStands(const Coded& value) { return value.text; }
    static std::string AsItStands(const std::string& value) { return WithoutCodes(value); }
    static std::string AsItStands(std::string_view value) { return WithoutCodes(value); }
    static const char* AsItStands(const char* value) { return value; }
    template <class Number>
    requires std::is_arithmetic_v<Number> || std::is_enum_v<Number>
    static Number AsItStands(Number value) { return value; }

    static std::string GetFormatted(std::string_view basicKey, std::initializer_list<TextArgument> args);
};

}  // namespace lordward
