// Reads JSON text, leniently: extra commas are skipped, a member may lack its value, and what follows the
// first value is ignored. Texts keep their escape sequences. Used through JsonUtility::ToObject.
#pragma once

#include <optional>
#include <string_view>

#include "foundation/json_content.h"

namespace lordward {

class JsonParser {
  public:
    explicit JsonParser(std::string_view json) : json_(json) {}

    // Nothing for an empty text. Text that is no JSON, or is nested too deeply, raises an error.
    JsonValue Decode();

  private:
    enum class Token : unsigned char {
        None,
        Space,
        Curly_Open,
        Curly_Close,
        Squared_Open,
        Squared_Close,
        Colon,
        Comma,
        String,
        Number,
        True,
        False,
        Null,
        Unknown
    };
    struct Tokens;

    Token Peek() {
        if (next_ == Token::None) next_ = ReadToken();
        return next_;
    }
    Token ReadToken();
    void ReadKeyword(Token token);

    // Each of these functions reads one value and adds it to the list.
    void ReadValue();
    void ReadObject();
    void ReadArray();
    void ReadString();
    void ReadEscapedString();
    void ReadNumber();

    void ReadEscape();
    void AppendNumbered(char32_t character);
    std::optional<char32_t> ReadCodeUnit();
    void SkipCharacter();

    [[noreturn]] void Fail(std::string_view message, std::size_t position) const;
    [[noreturn]] void FailAtToken();

    std::string_view json_;
    std::size_t index_ = 0;
    Token next_ = Token::None;
    int depth_ = 0;
    std::string builder_;
    // The parts of the objects and arrays that are still open: elements, and members as key and value.
    JsonItems<JsonValue> values_{nullptr, 0};
};

}  // namespace lordward
