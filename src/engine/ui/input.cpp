#include "engine/ui/input.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <utility>

#include "engine/core/handlers.h"
#include "engine/core/time.h"
#include "engine/graphics/utf8.h"
#include "engine/graphics/window.h"
#include "engine/stage/box_collider.h"
#include "engine/ui/box.h"
#include "engine/ui/panel.h"
#include "engine/ui/pending_click.h"
#include "engine/ui/placement.h"

namespace lordward {
namespace {

Ref<Input> selected;
// How many bytes before the caret the next character replaces.
std::size_t marked = 0;
double clickedAt = 0;

// A click into a number marks the number, also within a list of numbers; the caret goes behind it.
void MarkNumber(const std::string& text, std::size_t& caret) {
    constexpr std::string_view digits = "-.0123456789", separators = ",;|";
    if (text.find_first_not_of(std::string(digits).append(separators)) != text.npos) return;
    const std::size_t before = caret == 0 ? text.npos : text.find_last_of(separators, caret - 1);
    const std::size_t begin = before == text.npos ? 0 : before + 1;
    caret = std::min(text.find_first_of(separators, begin), text.size());
    marked = caret - begin;
}

bool IsFollowing(char byte) { return (static_cast<unsigned char>(byte) & 0xC0) == 0x80; }

std::size_t Before(const std::string& text, std::size_t position) {
    if (position > 0) --position;
    while (position > 0 && IsFollowing(text[position])) --position;
    return position;
}

std::size_t After(const std::string& text, std::size_t position) {
    if (position < text.size()) ++position;
    while (position < text.size() && IsFollowing(text[position])) ++position;
    return position;
}

int CountCharacters(const std::string& text) {
    return static_cast<int>(text.size() - std::count_if(text.begin(), text.end(), IsFollowing));
}

std::string Utf8(char32_t c) {
    auto byte = [](char32_t bits) { return static_cast<char>(bits); };
    if (c < 0x80) return {byte(c)};
    if (c < 0x800) return {byte(0xC0 | c >> 6), byte(0x80 | (c & 63))};
    if (c < 0x10000) return {byte(0xE0 | c >> 12), byte(0x80 | (c >> 6 & 63)), byte(0x80 | (c & 63))};
    return {byte(0xF0 | c >> 18), byte(0x80 | (c >> 12 & 63)), byte(0x80 | (c >> 6 & 63)),
            byte(0x80 | (c & 63))};
}

// The start of the line that lies `above` lines above a place in the text.
std::size_t LineStart(const std::string& text, std::size_t at, int above) {
    while (at > 0) {
        const std::size_t end = text.rfind('\n', at - 1);
        if (end == text.npos) return 0;
        if (above-- == 0) return end + 1;
        at = end;
    }
    return 0;
}

// The start of the first line that a field shows when it has room for so many lines. The caret's line is
// among them, and the field scrolls no further than it must.
std::size_t FirstShown(const std::string& text, std::size_t caret, std::size_t before, int lines) {
    return std::clamp(LineStart(text, std::min(before, text.size()), 0), LineStart(text, caret, lines - 1),
                      LineStart(text, caret, 0));
}

// The start of the longest part of the text that ends at `end` and is no wider than the width.
std::size_t FirstWithin(const std::string& text, std::size_t end, float width, const TextStyle& style) {
    std::vector<std::size_t> starts;
    for (std::size_t at = 0; at < end; at = After(text, at)) starts.push_back(at);
    const auto first = std::ranges::partition_point(starts, [&](std::size_t at) {
        return TextLayout(std::string_view(text).substr(at, end - at), style).Size().x > width;
    });
    return first == starts.end() ? end : *first;
}

std::string LinesFrom(const std::string& text, std::size_t start, int lines) {
    std::size_t end = text.find('\n', start);
    while (--lines > 0 && end != text.npos) end = text.find('\n', end + 1);
    return text.substr(start, end - start);
}

}  // namespace

REGISTER_COMPONENT(Input);

Input* Input::Selected() { return selected.Get(); }

void Input::OnCreate() { ShowText(); }

void Input::OnPress(bool down) {
    if (!down) return;
    Select();
    if (!label) return;
    // The click sets the caret.
    Vector2 point = Vector2(label->Owner()->ToLocal({Touch::Position(), 0})) - label->TextCorner();
    caret_ = password ? text_.size() : std::min(start_ + label->Layout().OffsetAt(point), text_.size());
    constexpr double doubleClick = 0.3;  // a second click within this time marks the number again
    const bool isLater = Time::Real() - std::exchange(clickedAt, Time::Real()) > doubleClick;
    const bool wasMarked = std::exchange(marked, 0) > 0;
    if (!password && !(wasMarked && isLater)) MarkNumber(text_, caret_);
    ShowText();
}

void Input::Select() {
    if (IsSelected()) return;
    if (selected) selected->Leave();
    selected = this;
    marked = 0;
    caret_ = text_.size();
    ShowText();
}

void Input::SelectNext(bool backwards) {
    const Panel* window = Owner()->GetAbove<Panel>();
    if (!window) return;
    std::vector<Input*> fields = window->Owner()->GetAllBelow<Input>();
    std::erase_if(fields, [](const Input* field) {
        const auto* collider = field->Owner()->Get<BoxCollider>();
        return !collider || !collider->IsEnabled();  // a field whose collider is off can only be read
    });
    const auto here = std::ranges::find(fields, this);
    if (here == fields.end()) return;
    const std::size_t step = backwards ? fields.size() - 1 : 1;
    fields[(std::size_t(here - fields.begin()) + step) % fields.size()]->Select();
}

void Input::Leave() {
    if (!IsSelected()) return;
    selected = nullptr;
    ShowText();
    onLeave(this);
}

void Input::OnHide() { Leave(); }

void Input::SetText(std::string text) {
    if (text == text_) return;
    text_ = std::move(text);
    caret_ = text_.size();
    if (IsSelected()) marked = 0;
    Changed();
}

void Input::Changed() {
    ShowText();
    if (isTelling_) return;
    isTelling_ = true;
    onChange(this);
    if (!change.empty()) Handlers::CallByName(Owner(), change);
    isTelling_ = false;
}

void Input::Type(std::string_view typed) {
    std::string taken;
    int count = CountCharacters(text_) - CountCharacters(text_.substr(caret_ - marked, marked));
    for (std::size_t at = 0; at < typed.size();) {
        char32_t character = NextCharacter(typed, at);
        if (filter) character = filter(this, character);
        if (character == 0 || (characterLimit > 0 && count >= characterLimit)) continue;
        taken += Utf8(character);
        ++count;
    }
    if (taken.empty()) return;
    const std::string before = text_;
    const std::size_t caretBefore = caret_;
    caret_ -= marked;
    text_.replace(caret_, std::exchange(marked, 0), taken);
    caret_ += taken.size();
    const std::string whole = text_;
    const bool isAtEnd = caret_ == whole.size();
    Changed();
    if (isAtEnd || text_.size() >= whole.size() || !whole.starts_with(text_)) return;
    // A listener has cut the text to its longest length. Then the old text stays, and the character that was
    // typed into its middle is dropped.
    text_ = before;
    caret_ = caretBefore;
    Changed();
}

void Input::Erase(std::size_t from, std::size_t to) {
    if (from == to) return;
    text_.erase(from, to - from);
    caret_ = from;
    Changed();
}

// Copies the marked part or, when nothing is marked, the whole text.
void Input::Copy() const {
    if (password || text_.empty() || !Window::Current()) return;
    Window::Current()->Copy(marked > 0 ? text_.substr(caret_ - marked, marked) : text_);
}

// Enter counts as a click: until the request that it sends is answered, the next one does nothing.
void Input::Submit() {
    PendingClick::Handle(Owner(), [this] {
        Leave();
        onSubmit(this);
        if (!submit.empty()) Handlers::CallByName(Owner(), submit);
    });
}

void Input::HandleKeys() {
    constexpr std::array moves{key::kLeft, key::kRight, key::kHome, key::kEnd};
    int back = key::kLeft, forth = key::kRight;
    // Hebrew and Arabic texts begin on the right, so the arrow keys change places.
    if (label && label->Layout().CaretAt(0).x > label->Layout().CaretAt(text_.npos).x) std::swap(back, forth);
    for (int pressed : Touch::Input().keysDown) {
        const bool isControl = Touch::Input().control, isCutting = isControl && pressed == 'x' && !password;
        if (isControl && pressed == 'a') caret_ = marked = text_.size();
        if (isCutting || (isControl && pressed == 'c')) Copy();
        const bool isErasing = pressed == key::kBackspace || pressed == key::kDelete || isCutting;
        // Only these keys take the mark away; Shift, for example, may belong to the character that replaces
        // the marked part.
        const bool isMoving = std::ranges::find(moves, pressed) != moves.end();
        const std::size_t before = isErasing || isMoving ? std::exchange(marked, 0) : 0;
        if (isErasing && before > 0) return Erase(caret_ - before, caret_);
        if (pressed == key::kBackspace) Erase(Before(text_, caret_), caret_);
        if (pressed == key::kDelete) Erase(caret_, After(text_, caret_));
        if (pressed == back) caret_ = Before(text_, caret_);
        if (pressed == forth) caret_ = After(text_, caret_);
        if (pressed == key::kHome) caret_ = 0;
        if (pressed == key::kEnd) caret_ = text_.size();
        if (pressed == key::kEscape) Leave();
        if (pressed == key::kEnter) HasLines() && !onSubmit.IsHeard() ? Type("\n") : Submit();
    }
}

void Input::OnFrame() {
    if (!IsSelected()) return;
    const InputState& input = Touch::Input();
    if (!input.text.empty() || !input.keysDown.empty()) {
        // A request that a change of the text sends counts as the player's own, as with a click.
        PendingClick::GoOn(std::make_shared<PendingClick>(Owner()), [&] {
            if (!input.text.empty()) Type(input.text);
            if (!input.keysDown.empty()) HandleKeys();
        });
    }
    ShowText();
}

bool Input::HasLines() const { return label && label->Height() > 2.5f * label->FontSize(); }

// Shows the text; of a line that is too long, the part around the caret.
void Input::ShowText() {
    // The text that an input method is still composing is shown at the caret.
    composed_ = IsSelected() && !password ? Touch::Input().composition : "";
    if (hint) hint->Owner()->SetActive(text_.empty() && composed_.empty());
    if (!label) return;
    std::string shown = text_;
    shown.insert(caret_, composed_);
    if (password) {
        shown.clear();
        for (int i = CountCharacters(text_); i > 0; --i) shown += "•";
    }
    label->SetCodes(false);
    if (!password && HasLines()) {
        const int room = static_cast<int>(label->Height() / label->FontSize());
        start_ = IsSelected() ? FirstShown(shown, caret_, start_, room) : 0;
        label->SetText(LinesFrom(shown, start_, room));
        return ShowCaret();
    }
    label->SetOverflow(Overflow::Cut);
    label->SetMaxLines(1);
    if (password) {
        start_ = 0;
    } else {
        TextStyle style = label->Layout().Style();
        style.width = 0;
        const auto first = [&](std::size_t end) { return FirstWithin(shown, end, label->Width(), style); };
        // The field scrolls back when it has room for more of the text on the left.
        start_ = std::max(first(caret_ + composed_.size()), std::min({start_, caret_, first(shown.size())}));
    }
    label->SetText(shown.substr(start_));
    ShowCaret();
}

// Shows the caret, or a veil over the marked part.
void Input::ShowCaret() {
    const std::size_t veiled = !IsSelected() || marked == 0 ? 0 : password ? text_.npos : marked;
    const bool isOn = IsSelected() && (veiled > 0 || std::fmod(Time::Real(), 1.0) < 0.6);
    if (!caretMark_) {
        if (!isOn) return;
        caretMark_ = SceneObject::Create("caret", label->Owner());
        caretMark_->Add<Box>();
    }
    caretMark_->SetActive(isOn);
    if (!isOn) return;
    const float height = label->FontSize() * 1.1f;
    Vector2 place = label->TextCorner();
    float width = 2, linesAbove = 0;
    if (label->Text().empty()) {
        place.y = -height / 2;
    } else {
        const std::size_t end = password ? label->Text().size() : caret_ + composed_.size() - start_;
        Vector2 last = label->Layout().CaretAt(end);
        Vector2 begin = label->Layout().CaretAt(end - std::min(veiled, end));
        linesAbove = begin.y - last.y;
        // A part of more than one line is marked: the veil covers whole lines.
        if (linesAbove > 0) begin = {0, last.y};
        if (begin.x > last.x) std::swap(begin, last);  // the text runs to the left
        width += linesAbove > 0 ? label->Width() : last.x - begin.x;
        place += begin;
    }
    Box* mark = caretMark_->Get<Box>();
    mark->SetPivot(Pivot::BottomLeft);
    mark->SetSize({width, height + linesAbove});
    mark->SetColor(veiled > 0 ? label->GetColor().WithAlpha(0.35f) : label->GetColor());
    caretMark_->SetLocalPosition({place, 0});
}

}  // namespace lordward
