#include "foundation/json_parser.h"

#include <stdexcept>

#include "foundation/json_content.h"
#include "foundation/number_text.h"
#include "foundation/utf16.h"

namespace lordward {
namespace {

constexpr int deepestNesting = 256;

bool IsNumberPart(char c) {
    return (c >= '0' && c <= '9') || c == '.' || c == '-' || c == '+' || c == 'e' || c == 'E';
}

char32_t HexDigit(char c) {
    if (c >= '0' && c <= '9') return static_cast<char32_t>(c - '0');
    if (c >= 'a' && c <= 'f') return static_cast<char32_t>(c - 'a' + 10);
    if (c >= 'A' && c <= 'F') return static_cast<char32_t>(c - 'A' + 10);
    return 0;
}

}  // namespace

JsonValue JsonParser::Decode() { return json_.empty() ? JsonValue::NullContent() : ReadValue(); }

// Positions in messages count UTF-16 units, as the server's do.
void JsonParser::Fail(std::string_view message, std::size_t position) const {
    throw std::runtime_error(std::string(message) +
                             std::to_string(ToUtf16(json_.substr(0, position)).size()));
}

JsonParser::Token JsonParser::ReadToken() {
    while (index_ < json_.size()) {
        char c = json_[index_++];
        switch (c) {
            case ' ':
            case '\t':
            case '\n':
            case '\r':
                continue;
            case '{':
                return Token::Curly_Open;
            case '}':
                return Token::Curly_Close;
            case '[':
                return Token::Squared_Open;
            case ']':
                return Token::Squared_Close;
            case ':':
                return Token::Colon;
            case ',':
                return Token::Comma;
            case '"':
                return Token::String;
            case 't':
                return ReadKeyword("rue", Token::True);
            case 'f':
                return ReadKeyword("alse", Token::False);
            case 'n':
                return ReadKeyword("ull", Token::Null);
            default:
                if (IsNumberPart(c) && c != 'e' && c != 'E') return Token::Number;
                return ReadKeyword("", Token::None);
        }
    }
    throw std::runtime_error("Reached end of string unexpectedly");
}

JsonParser::Token JsonParser::ReadKeyword(std::string_view rest, Token token) {
    if (token != Token::None && json_.substr(index_, rest.size()) == rest) {
        index_ += rest.size();
        return token;
    }
    std::size_t start = index_ - 1;
    --index_;
    SkipCharacter();
    Fail(std::string(json_.substr(start, index_ - start)) + " Could not find token at index ", start);
}

JsonValue JsonParser::ReadValue() {
    switch (Peek()) {
        case Token::Curly_Open:
            return ReadObject();
        case Token::Squared_Open:
            return ReadArray();
        case Token::String:
            next_ = Token::None;
            return ReadString();
        case Token::Number:
            next_ = Token::None;
            return ReadNumber();
        case Token::True:
        case Token::False:
            return std::exchange(next_, Token::None) == Token::True;
        case Token::Null:
            next_ = Token::None;
            break;
        default:
            // The token stays for the caller.
            break;
    }
    return JsonValue::NullContent();
}

JsonValue JsonParser::ReadObject() {
    next_ = Token::None;
    if (++depth_ > deepestNesting) throw std::runtime_error("JSON text is nested too deeply");
    std::size_t first = members_.size();
    for (Token token = Peek(); token != Token::Curly_Close; token = Peek()) {
        next_ = Token::None;
        if (token == Token::Comma) continue;
        JsonValue key = ReadString();
        if (ReadToken() != Token::Colon) Fail("Expected colon at index ", index_);
        JsonValue value = ReadValue();
        members_.push_back({std::move(key), std::move(value)});
    }
    next_ = Token::None;
    --depth_;

    JsonValue object;
    auto* content = object.Load<JsonObjectContent*>();
    content->members.reserve(members_.size() - first);
    for (std::size_t i = first; i < members_.size(); ++i) {
        content->Set(std::move(members_[i].key), std::move(members_[i].value));
    }
    members_.resize(first);
    return object;
}

JsonValue JsonParser::ReadArray() {
    next_ = Token::None;
    if (++depth_ > deepestNesting) throw std::runtime_error("JSON text is nested too deeply");
    std::size_t first = elements_.size();
    for (Token token = Peek(); token != Token::Squared_Close; token = Peek()) {
        if (token == Token::Comma) {
            next_ = Token::None;
            continue;
        }
        if (token == Token::Curly_Close || token == Token::Colon) Fail("Expected element at index ", index_);
        elements_.push_back(ReadValue());
    }
    next_ = Token::None;
    --depth_;

    JsonValue array = JsonValue::Array();
    auto start = std::make_move_iterator(elements_.begin() + static_cast<std::ptrdiff_t>(first));
    array.Load<JsonArrayContent*>()->elements.assign(start, std::make_move_iterator(elements_.end()));
    elements_.resize(first);
    return array;
}

JsonValue JsonParser::ReadString() {
    std::size_t start = index_;
    for (; index_ < json_.size(); ++index_) {
        if (json_[index_] == '"') return json_.substr(start, index_++ - start);
        if (json_[index_] == '\\') return ReadEscapedString(start);
    }
    throw std::runtime_error("Unexpectedly reached end of string");
}

JsonValue JsonParser::ReadEscapedString(std::size_t start) {
    builder_.assign(json_, start, index_ - start);
    while (index_ < json_.size()) {
        char c = json_[index_++];
        if (c == '"') return builder_;
        if (c == '\\') {
            ReadEscape();
        } else {
            builder_ += c;
        }
    }
    throw std::runtime_error("Unexpectedly reached end of string");
}

// Reads what follows a backslash. The wire form stays, but a character by its number becomes that character.
void JsonParser::ReadEscape() {
    if (index_ == json_.size()) return;
    char c = json_[index_];
    if (c == 'u') {
        ++index_;
        if (auto unit = ReadCodeUnit()) AppendNumbered(*unit);
    } else if (c == '/') {
        builder_ += c;
        ++index_;
    } else if (std::string_view("\"\\bfnrt").find(c) != std::string_view::npos) {
        builder_ += '\\';
        builder_ += c;
        ++index_;
    } else {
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
            character = 0x10000 + ((character & 0x3FF) << 10) + (*low & 0x3FF);
        } else {
            index_ = start;
        }
    }
    AppendUtf8(builder_, character);
}

// Four hexadecimal digits; what is none counts as 0. None when fewer characters are left, which then stay.
std::optional<char32_t> JsonParser::ReadCodeUnit() {
    std::size_t start = index_;
    char32_t unit = 0;
    for (int i = 0; i < 4; ++i) {
        if (index_ == json_.size()) {
            index_ = start;
            return {};
        }
        unit = unit << 4 | HexDigit(json_[index_]);
        SkipCharacter();
    }
    return unit;
}

void JsonParser::SkipCharacter() {
    ++index_;
    while (index_ < json_.size() && (json_[index_] & 0xC0) == 0x80) ++index_;
}

JsonValue JsonParser::ReadNumber() {
    std::size_t start = --index_;
    bool isInteger = true;
    bool isNegative = false;
    std::uint64_t value = 0;
    for (; index_ < json_.size() && IsNumberPart(json_[index_]); ++index_) {
        char c = json_[index_];
        if (c >= '0' && c <= '9') {
            value = value * 10 + static_cast<std::uint64_t>(c - '0');
        } else if (c == '-' || c == '+') {
            isNegative = c == '-';
        } else {
            isInteger = false;
        }
    }
    if (isInteger) return static_cast<std::int64_t>(isNegative ? 0 - value : value);
    std::string_view run = json_.substr(start, index_ - start);
    if (auto number = ParseNumber(run)) return *number;
    throw std::runtime_error("No number: " + std::string(run));
}

}  // namespace lordward
