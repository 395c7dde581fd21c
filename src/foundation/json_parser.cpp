/*
 * Turns JSON text into values by recursive descent. Decode starts ReadValue, which picks a reader
 * by the next token, and each reader leaves one more value on the shared list values_. Objects and
 * arrays first push their parts, then replace that tail of the list with a single value, so nested
 * ones need no lists of their own. Peek keeps one token in next_; whoever uses the token has to
 * clear it, or it would be read twice. Malformed text ends the reading with an exception.
 */
#include "foundation/json_parser.h"

#include <stdexcept>

#include "foundation/json_content.h"
#include "foundation/number_text.h"
#include "foundation/utf16.h"

namespace lordward {
namespace {

// Bounds the recursion through ReadObject and ReadArray, and so the use of the stack: level 256 is
// read, level 257 raises an error.
constexpr int deepestNesting = 256;

bool IsNumberPart(char c) {
    return (c >= '0' && c <= '9') || c == '.' || c == '-' || c == '+' || c == 'e' || c == 'E';
}

bool StaysEscaped(char c) {
    return c == 'n' || c == '"' || c == '\\' || c == 't' || c == 'r' || c == 'b' || c == 'f';
}

char32_t HexDigit(char c) {
    if (c >= '0' && c <= '9') return static_cast<char32_t>(c - '0');
    if (c >= 'a' && c <= 'f') return static_cast<char32_t>(c - 'a' + 10);
    if (c >= 'A' && c <= 'F') return static_cast<char32_t>(c - 'A' + 10);
    return 0;
}

}  // namespace

JsonValue JsonParser::Decode() {
    if (json_.empty()) return JsonValue::NullContent();
    ReadValue();
    return std::move(values_[0]);
}

// Positions in messages count UTF-16 units, as the server's do.
void JsonParser::Fail(std::string_view message, std::size_t position) const {
    // An é before the position takes two bytes but adds 1; a character beyond U+FFFF takes four
    // and adds 2.
    throw std::runtime_error(std::string(message) +
                             std::to_string(ToUtf16(json_.substr(0, position)).size()));
}

void JsonParser::FailAtToken() {
    // ReadToken has already passed the character. Stepping over it as a whole keeps a multi-byte
    // character uncut in the message.
    std::size_t start = --index_;
    SkipCharacter();
    Fail(std::string(json_.substr(start, index_ - start)) + " Could not find token at index ", start);
}

// The token that each character starts.
struct JsonParser::Tokens {
    Token of[256];
    constexpr Tokens() {
        for (Token& token : of) token = Token::Unknown;
        for (char c : {' ', '\t', '\n', '\r'}) Set(c, Token::Space);
        for (char c : {'0', '1', '2', '3', '4', '5', '6', '7', '8', '9', '+', '-', '.'})
            Set(c, Token::Number);
        Set('{', Token::Curly_Open);
        Set('}', Token::Curly_Close);
        Set('[', Token::Squared_Open);
        Set(']', Token::Squared_Close);
        Set(':', Token::Colon);
        Set(',', Token::Comma);
        Set('"', Token::String);
        Set('t', Token::True);
        Set('f', Token::False);
        Set('n', Token::Null);
    }
    constexpr void Set(char c, Token token) { of[static_cast<unsigned char>(c)] = token; }
    Token operator[](char c) const { return of[static_cast<unsigned char>(c)]; }
};

inline JsonParser::Token JsonParser::ReadToken() {
    static constexpr Tokens tokens;
    std::size_t index = index_;
    Token token = Token::Space;
    while (token == Token::Space) {
        // The loops of ReadObject and ReadArray end through this error when a closing bracket is
        // lacking.
        if (index == json_.size()) throw std::runtime_error("Reached end of string unexpectedly");
        token = tokens[json_[index++]];
    }
    index_ = index;
    // Relies on the order of the enum: True, False, Null and Unknown come last.
    if (token >= Token::True) ReadKeyword(token);
    return token;
}

void JsonParser::ReadKeyword(Token token) {
    std::string_view rest = token == Token::True ? "rue" : token == Token::False ? "alse" : "ull";
    // substr clips at the end of the text, so a cut-off "tru" compares unequal and fails too.
    if (token == Token::Unknown || json_.substr(index_, rest.size()) != rest) FailAtToken();
    index_ += rest.size();
}

void JsonParser::ReadValue() {
    Token token = Peek();
    bool isValue = token != Token::Curly_Close && token != Token::Squared_Close && token != Token::Colon &&
                   token != Token::Comma;
    // A token that begins no value is left for the caller.
    if (isValue) next_ = Token::None;
    switch (token) {
        case Token::Curly_Open:
            return ReadObject();
        case Token::Squared_Open:
            return ReadArray();
        case Token::String:
            return ReadString();
        case Token::Number:
            return ReadNumber();
        case Token::True:
        case Token::False:
            return values_.Add(token == Token::True);
        default:
            // Serves null and a missing value alike: in {"a":} the brace stays in next_, a becomes
            // null, and ReadObject then meets the brace.
            values_.Add(JsonValue::NullContent());
    }
}

void JsonParser::ReadObject() {
    if (++depth_ > deepestNesting) throw std::runtime_error("JSON text is nested too deeply");
    // Items from here on belong to this object; those before it are parts of the enclosing ones.
    const std::size_t first = values_.size();
    for (Token token = ReadToken(); token != Token::Curly_Close; token = Peek()) {
        next_ = Token::None;
        if (token == Token::Comma) continue;
        ReadString();
        if (ReadToken() != Token::Colon) Fail("Expected colon at index ", index_);
        ReadValue();
    }
    next_ = Token::None;
    --depth_;
    // Make runs before Add stores anything, so the list is already cut back to first: for {"a":1}
    // two items, key and value, give way to one object.
    values_.Add(JsonValue::Kind::Object, JsonObjectContent::Make(values_, first));
}

void JsonParser::ReadArray() {
    if (++depth_ > deepestNesting) throw std::runtime_error("JSON text is nested too deeply");
    const std::size_t first = values_.size();
    for (Token token = Peek(); token != Token::Squared_Close; token = Peek()) {
        // Commas are merely skipped, so [1,,2] has two elements.
        if (token == Token::Comma) {
            next_ = Token::None;
            continue;
        }
        if (token == Token::Curly_Close || token == Token::Colon) Fail("Expected element at index ", index_);
        ReadValue();
    }
    next_ = Token::None;
    --depth_;
    values_.Add(JsonValue::Kind::Array, JsonArrayContent::Make(values_, first));
}

// Most escape sequences are held as they stand, so most texts are slices of the source.
void JsonParser::ReadString() {
    const std::size_t start = index_;
    for (std::size_t i = start; i < json_.size(); ++i) {
        if (json_[i] == '"') {
            index_ = i + 1;
            return values_.Add(json_.substr(start, i - start));
        }
        if (json_[i] != '\\') continue;
        if (++i == json_.size() || !StaysEscaped(json_[i])) {
            index_ = i;
            builder_.assign(json_, start, i - 1 - start);
            return ReadEscapedString();
        }
    }
    throw std::runtime_error("Unexpectedly reached end of string");
}

// Goes on after the first backslash that has to be replaced.
void JsonParser::ReadEscapedString() {
    ReadEscape();
    while (index_ < json_.size()) {
        char c = json_[index_++];
        if (c == '"') return values_.Add(builder_);
        if (c == '\\') {
            ReadEscape();
        } else {
            // The bytes of a multi-byte character pass one by one; in UTF-8 none of them can equal
            // a quote or a backslash.
            builder_ += c;
        }
    }
    throw std::runtime_error("Unexpectedly reached end of string");
}

// Reads the characters after a backslash. Escape sequences stay as they are, but a character that is given by
// its number is decoded.
void JsonParser::ReadEscape() {
    // At the end of the text there is nothing to read; the caller's loop stops at once and raises
    // the error.
    if (index_ == json_.size()) return;
    char c = json_[index_];
    if (c == 'u') {
        ++index_;
        if (auto unit = ReadCodeUnit()) AppendNumbered(*unit);
    } else if (c == '/') {
        builder_ += c;
        ++index_;
    } else if (StaysEscaped(c)) {
        builder_ += '\\';
        builder_ += c;
        ++index_;
    } else {
        // An unknown escape vanishes together with its character: a\qb gives ab.
        SkipCharacter();
    }
}

void JsonParser::AppendNumbered(char32_t character) {
    if (character == '"' || character == '\\') builder_ += '\\';
    std::size_t start = index_;
    bool isHighHalf = (character & 0xFC00) == 0xD800;
    if (isHighHalf && json_.substr(index_, 2) == "\\u") {
        index_ += 2;
        auto low = ReadCodeUnit();
        if (low && (*low & 0xFC00) == 0xDC00) {
            // The halves D83D and DE00 give 0x10000 + 0xF400 + 0x200 = 0x1F600.
            character = 0x10000 + ((character & 0x3FF) << 10) + (*low & 0x3FF);
        } else {
            // Without a matching low half, go back so that the second sequence is decoded on its
            // own.
            index_ = start;
        }
    }
    AppendUtf8(builder_, character);
}

// Reads four hexadecimal digits; other characters count as 0. None when fewer characters are left; those
// aren't read.
std::optional<char32_t> JsonParser::ReadCodeUnit() {
    std::size_t start = index_;
    char32_t unit = 0;
    for (int i = 0; i < 4; ++i) {
        if (index_ == json_.size()) {
            index_ = start;
            return {};
        }
        // Each digit shifts the earlier ones up by four bits: 00E9 gives 0xE9. A multi-byte
        // character counts as one digit.
        unit = unit << 4 | HexDigit(json_[index_]);
        SkipCharacter();
    }
    return unit;
}

void JsonParser::SkipCharacter() {
    ++index_;
    while (index_ < json_.size() && (json_[index_] & 0xC0) == 0x80) ++index_;
}

void JsonParser::ReadNumber() {
    // ReadToken has already passed the first character of the number.
    const std::size_t start = index_ - 1;
    std::size_t i = start;
    bool isInteger = true;
    bool isNegative = false;
    std::uint64_t value = 0;
    for (; i < json_.size() && IsNumberPart(json_[i]); ++i) {
        char c = json_[i];
        if (c >= '0' && c <= '9') {
            value = value * 10 + static_cast<std::uint64_t>(c - '0');
        } else if (c == '-' || c == '+') {
            isNegative = c == '-';
        } else {
            isInteger = false;
        }
    }
    index_ = i;
    // Negating as unsigned reaches -9223372036854775808 without signed overflow.
    if (isInteger) return values_.Add(static_cast<std::int64_t>(isNegative ? 0 - value : value));
    std::string_view run = json_.substr(start, index_ - start);
    // A point or an exponent makes the sum above useless, so the whole run is parsed again as
    // text.
    if (auto number = ParseNumber(run)) return values_.Add(*number);
    throw std::runtime_error("No number: " + std::string(run));
}

}  // namespace lordward
