// The text of a key, as every panel asks for it:
//
//     titleLab->SetText(LanguageTool::GetText("switch_language"));
//     tipLab->SetText(LanguageTool::GetText("level_not_enough", name, level));
//
// Keys may be written with capitals. A key without a text shows as itself, in lower case.
#pragma once

#include <initializer_list>
#include <string>
#include <string_view>

#include "foundation/text_format.h"

namespace lordward {

class LanguageTool {
  public:
    // Empty, with a log line, for an empty key.
    static std::string GetText(std::string_view basicKey);

    // Puts values into the text's placeholders. A text that they don't fit stays as it is.
    template <class... Args>
    requires(sizeof...(Args) > 0) static std::string GetText(std::string_view basicKey, const Args&... args) {
        return GetFormatted(basicKey, {TextArgument(args)...});
    }

    static bool CheckNull(std::string_view basicKey) { return basicKey.empty(); }

  private:
    static std::string GetFormatted(std::string_view basicKey, std::initializer_list<TextArgument> args);
};

}  // namespace lordward
