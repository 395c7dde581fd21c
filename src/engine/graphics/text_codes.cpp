/*
 * Turns a text into characters that carry their colour, link and picture. Reader goes through the
 * text once and tries a code first, then an inline picture, then a plain character. Codes add no
 * character but change the state that Add gives to the following ones. Offsets count bytes of the
 * original text, codes included, so callers can find each character again.
 */
#include "engine/graphics/text_codes.h"

#include "engine/graphics/picture_table.h"
#include "engine/graphics/text_layout.h"
#include "engine/graphics/utf8.h"

namespace lordward {
namespace {

constexpr std::string_view kLinkStart = "[url=", kLinkEnd = "[/url]";

class Reader {
  public:
    explicit Reader(std::string_view text) : text_(text) {}

    CodedText Read() {
        while (position_ < text_.size()) {
            if (ReadCode() || ReadPicture()) continue;
            size_t offset = position_;
            Add({NextCharacter(text_, position_), offset});
        }
        return std::move(result_);
    }

  private:
    // Colours nest, and the innermost one wins; links don't nest, so there is just the current
    // one.
    void Add(CodedCharacter character) {
        if (!colors_.empty()) character.color = colors_.back();
        character.link = link_;
        result_.characters.push_back(character);
    }

    bool ReadCode() {
        if (text_[position_] != '[') return false;
        std::string_view rest = text_.substr(position_);
        size_t end = rest.find(']');
        if (end == rest.npos) return false;

        std::string_view inside = rest.substr(1, end - 1);
        if (inside == "-") {
            // A closing code without an open colour is swallowed and does nothing.
            if (!colors_.empty()) colors_.pop_back();
        } else if (rest.starts_with(kLinkStart)) {
            // The index is taken before the link is added, so the first link gets 0.
            link_ = int(result_.links.size());
            result_.links.emplace_back(rest.substr(kLinkStart.size(), end - kLinkStart.size()));
        } else if (rest.starts_with(kLinkEnd)) {
            link_ = -1;
        } else if (auto color = inside.starts_with('#') ? std::nullopt : ParseColor(inside)) {
            colors_.push_back(*color);
        } else {
            return false;
        }
        position_ += end + 1;
        return true;
    }

    bool ReadPicture() {
        const Picture* picture = Pictures().InlineAt(text_.substr(position_));
        if (!picture) return false;
        // Add replaces the link of -1 with the current one, so pictures can be clicked like
        // letters.
        Add({kBrokenCharacter, position_, {}, -1, picture});
        position_ += picture->name.size();
        return true;
    }

    std::string_view text_;
    size_t position_ = 0;
    std::vector<Color> colors_;
    int link_ = -1;
    CodedText result_;
};

}  // namespace

CodedText ReadTextCodes(std::string_view text) { return Reader(text).Read(); }

CodedText ReadPlainText(std::string_view text) {
    CodedText result;
    for (size_t i = 0; i < text.size();) {
        size_t offset = i;
        result.characters.push_back({NextCharacter(text, i), offset});
    }
    return result;
}

std::string StripTextCodes(std::string_view text) {
    std::string plain;
    for (const CodedCharacter& character : ReadTextCodes(text).characters) {
        size_t end = character.offset;
        if (character.picture) continue;
        // Moves `end` behind the character, which gives its length in bytes; the bytes are copied
        // unchanged.
        NextCharacter(text, end);
        plain += text.substr(character.offset, end - character.offset);
    }
    return plain;
}

}  // namespace lordward
