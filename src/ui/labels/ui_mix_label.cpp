#include "ui/labels/ui_mix_label.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/core/scene_object.h"
#include "engine/graphics/picture_table.h"
#include "engine/graphics/utf8.h"

namespace lordward {

REGISTER_COMPONENT(UIMixLabel);

namespace {

constexpr int lineHeight = 30;
// Each line needs labels of its own, so the text is cut. Players don't write this much, but a server may send
// more.
constexpr std::size_t longestText = 3000;
// Stands for a colour code while the text is cut. Players can't type this character, and no text contains it.
constexpr char placeholder = '\x01';
constexpr std::string_view closingCode = "[-]";

std::size_t ColorCodeLength(std::string_view text) {
    if (text.starts_with(closingCode)) return closingCode.size();
    for (std::size_t digits : {8u, 6u}) {
        if (text.size() < digits + 2 || text[0] != '[' || text[digits + 1] != ']') continue;
        if (ParseColor(text.substr(1, digits))) return digits + 2;
    }
    return 0;
}

// The first line with a part in brackets, and nothing else; the whole text when there is none.
std::string_view ShownPart(std::string_view text) {
    for (std::size_t start = 0; start < text.size();) {
        std::size_t end = std::min(text.find('\n', start), text.size());
        std::string_view line = text.substr(start, end - start);
        std::size_t bracket = line.find('[');
        if (bracket != line.npos && line.find(']', bracket) != line.npos) return line;
        start = end + 1;
    }
    return text;
}

}  // namespace

void UIMixLabel::OnCreate() {
    oldColor_ = BaseLabel->GetColor().WithAlpha(1);
    BaseLabel->SetPivot(Pivot::Left);
    BaseLabel->SetOverflow(Overflow::Grow);
    BaseSprite->SetPivot(Pivot::Left);
    BaseLabel->Owner()->SetActive(false);
    BaseSprite->Owner()->SetActive(false);
    if (!RootNode) RootNode = Owner();
}

void UIMixLabel::SetText(const std::string& text) {
    for (const Piece& piece : std::exchange(pieces_, {})) {
        if (piece.widget) piece.widget->Owner()->DestroyNow();
    }
    text_ = text;
    line_ = 0;
    std::string plain = TakeColorCodes(std::string_view(text).substr(0, longestText));
    std::string_view shown = ShownPart(plain);
    // The colours that were opened before the shown part still hold in it.
    WithColors(std::string_view(plain).substr(0, static_cast<std::size_t>(shown.data() - plain.data())));
    // Only the width breaks lines: line ends that another player has typed would push the text out of its
    // place.
    std::ranges::replace(plain, '\n', ' ');
    for (const std::string& piece : Split(shown)) {
        if (IsEnableSpriteStr(piece)) {
            PlaceEmoticon(piece.substr(1, piece.size() - 2));
        } else {
            PlaceText(piece);
        }
    }
}

// The text with a placeholder for each colour code.
std::string UIMixLabel::TakeColorCodes(std::string_view text) {
    codes_.clear();
    nextCode_ = 0;
    openCode_.clear();
    std::string plain;
    while (!text.empty()) {
        std::size_t length = ColorCodeLength(text);
        if (length > 0) {
            codes_.emplace_back(text.substr(0, length));
            plain += placeholder;
        } else if (text[0] != placeholder) {
            plain += text[0];
        }
        text.remove_prefix(std::max<std::size_t>(length, 1));
    }
    return plain;
}

// Emoticons, and the words between them.
std::vector<std::string> UIMixLabel::Split(std::string_view text) const {
    std::vector<std::string> pieces;
    std::string words;
    while (!text.empty()) {
        std::size_t start = text.find('['), end = text.find(']', std::min(start, text.size()));
        if (end == text.npos) break;
        std::string_view inBrackets = text.substr(start, end + 1 - start);
        words += text.substr(0, start);
        if (IsEnableSpriteStr(inBrackets)) {
            pieces.push_back(std::exchange(words, {}));
            pieces.emplace_back(inBrackets);
        } else {
            words += inBrackets;
        }
        text.remove_prefix(end + 1);
    }
    pieces.push_back(words + std::string(text));
    return pieces;
}

bool UIMixLabel::IsEnableSpriteStr(std::string_view piece) const {
    return piece.size() > 2 && piece.starts_with('[') && piece.ends_with(']') &&
           Pictures().IsOnlyIn(piece.substr(1, piece.size() - 2), BaseSprite->Atlas());
}

void UIMixLabel::PlaceEmoticon(const std::string& name) {
    float width = BaseSprite->Width() * BaseSprite->Owner()->LocalScale().x;
    if (static_cast<float>(SurplusLength(line_)) < width && !IsLineEmpty()) BreakLine();
    auto* sprite = BaseSprite->Owner()->Copy(RootNode.Get())->Get<Sprite>();
    sprite->SetSprite(name);
    Add(sprite, true, width);
}

void UIMixLabel::PlaceText(std::string_view text) {
    while (!text.empty()) {
        const std::size_t part = FittingPart(text, static_cast<float>(SurplusLength(line_)));
        if (part > 0) {
            AddWords(WithColors(text.substr(0, part)));
            text.remove_prefix(part);
        }
        if (!text.empty()) BreakLine();
    }
}

void UIMixLabel::AddWords(const std::string& words) {
    auto* label = BaseLabel->Owner()->Copy(RootNode.Get())->Get<Label>();
    label->SetText(words);
    Add(label, false, label->TextSize().x * label->Owner()->LocalScale().x);
}

void UIMixLabel::BreakLine() {
    if (line_ == 0 && !IsAllowMultiLine) AddWords("…");
    ++line_;
}

// How many bytes of a text fit into the room: up to the last space, if a word would be cut, else whole
// characters. On an empty line at least one character fits, however wide it is.
std::size_t UIMixLabel::FittingPart(std::string_view text, float room) const {
    const auto fits = [&](std::size_t end) { return Measure(text.substr(0, end)) <= room; };
    std::vector<std::size_t> ends{0};  // where characters end
    std::size_t fitting = 0;
    // Measures longer and longer beginnings: a long text isn't measured whole for each of its lines.
    do {
        fitting = ends.size();
        while (ends.size() < 2 * fitting + 40 && ends.back() < text.size()) {
            std::size_t end = ends.back();
            NextCharacter(text, end);
            ends.push_back(end);
        }
    } while (ends.back() < text.size() && fits(ends.back()));
    if (fits(ends.back())) return ends.back();

    const auto firstOutside =
        std::partition_point(ends.begin() + static_cast<std::ptrdiff_t>(fitting), ends.end(), fits);
    std::size_t part = *(firstOutside - 1);
    if (part == 0 && IsLineEmpty()) part = ends[1];
    const auto isOfWord = [&](std::size_t i) {
        return text[i] != ' ' && static_cast<unsigned char>(text[i]) < 0x80;
    };
    if (part == 0 || part == text.size() || !isOfWord(part - 1) || !isOfWord(part)) return part;
    const std::size_t space = text.substr(0, part).rfind(' ');
    return space == text.npos ? part : space + 1;
}

float UIMixLabel::Measure(std::string_view text) const {
    BaseLabel->SetText(std::string(text));
    return BaseLabel->TextSize().x * BaseLabel->Owner()->LocalScale().x;
}

// Puts the colour codes back in their places, after the one that still holds from the text before.
std::string UIMixLabel::WithColors(std::string_view text) {
    std::string colored = openCode_;
    for (char c : text) {
        if (c != placeholder) {
            colored += c;
            continue;
        }
        const std::string& code = codes_[nextCode_++];
        colored += code;
        openCode_ = code == closingCode ? "" : code;
    }
    return colored;
}

void UIMixLabel::Add(Widget* copy, bool isEmoticon, float width) {
    float x = 0;
    if (!IsLineEmpty()) {
        const Piece& last = pieces_.back();
        x = last.x + last.width + static_cast<float>(last.isEmoticon || isEmoticon ? ImgPadding : 0);
    }
    copy->Owner()->SetLocalPosition({x, -line_ * (lineHeight + LinePadding), 0});
    copy->Owner()->SetActive(line_ == 0 || IsAllowMultiLine);
    pieces_.push_back({copy, isEmoticon, line_, x, width});
}

int UIMixLabel::GetTotalHeight() const {
    int lines = pieces_.empty() ? 0 : pieces_.back().line + 1;
    return lines * lineHeight + (lines - 1) * LinePadding;
}

int UIMixLabel::GetLineHeight(int line) const {
    bool hasPieces =
        std::any_of(pieces_.begin(), pieces_.end(), [&](const Piece& piece) { return piece.line == line; });
    return hasPieces ? lineHeight : 0;
}

int UIMixLabel::GetMaxWidth() const {
    if (pieces_.empty()) return 0;
    return pieces_.back().line > 0 ? ContentLength : GetLineLength(0);
}

int UIMixLabel::GetLineLength(int line) const {
    int length = -ImgPadding;
    for (const Piece& piece : std::ranges::equal_range(pieces_, line, {}, &Piece::line)) {
        length += static_cast<int>(std::nearbyint(piece.width)) + ImgPadding;
    }
    return std::max(length, 0);
}

void UIMixLabel::SetColor(const Color& color) {
    for (const Piece& piece : pieces_) {
        if (!piece.isEmoticon && piece.widget) piece.widget->SetColor(color.WithAlpha(1));
    }
}

}  // namespace lordward
