#include "engine/ui/label.h"

#include "engine/graphics/canvas.h"
#include "engine/graphics/picture.h"
#include "engine/ui/placement.h"
#include "engine/ui/sprite.h"

namespace lordward {
namespace {

Label::Translate translate = nullptr;
int language = 0;

// On a button that can't be used, a text takes the ink of the button's picture, whatever its own colour: dark
// letters that stand on gold could not be read there.
Color InkOf(const Label& label) {
    constexpr int mostBetween = 2;
    const SceneObject* place = label.Owner()->Parent();
    for (int i = 0; place && i < mostBetween; ++i, place = place->Parent()) {
        const auto* ground = place->Get<Sprite>();
        if (!ground) continue;
        if (const Color ink = ground->ShownPicture().ink; ink.a > 0) return ink;
        break;
    }
    return label.GetColor().WithAlpha(1);
}

}  // namespace

REGISTER_COMPONENT(Label);

void Label::SetTranslate(Translate function) {
    translate = function;
    Retranslate();
}

void Label::Retranslate() { ++language; }

const std::string& Label::Text() const {
    if (!isKey_ || !translate) return text_;
    if (language_ != language) {
        language_ = language;
        shown_ = translate(text_);
        layoutIsStale_ = true;
    }
    return shown_;
}

void Label::SetText(std::string text) {
    if (!isKey_ && text == text_) return;
    isKey_ = false;
    text_ = std::move(text);
    Changed();
}

void Label::SetTextKey(std::string key) {
    if (isKey_ && key == text_) return;
    isKey_ = true;
    text_ = std::move(key);
    language_ = -1;
    Changed();
}

void Label::SetFontSize(float size) {
    fontSize_ = size;
    Changed();
}

void Label::SetOverflow(Overflow overflow) {
    overflow_ = overflow;
    Changed();
}

void Label::SetMaxLines(int lines) {
    maxLines_ = lines;
    Changed();
}

void Label::SetGradient(const Color& top, const Color& bottom) {
    gradient_ = true;
    top_ = top;
    bottom_ = bottom;
    Changed();
}

void Label::SetEffect(TextEffect effect, const Color& color, float size) {
    effect_ = effect;
    effectColor_ = color;
    effectSize_ = size;
    Changed();
}

void Label::SetCodes(bool on) {
    codes_ = on;
    Changed();
}

void Label::SetSize(Vector2 size) {
    if (size == size_) return;
    size_ = size;
    Changed();
}

TextStyle Label::Style() const {
    TextStyle style;
    style.size = fontSize_;
    style.bold = bold_;
    style.color = laidOutColor_ = InkOf(*this);
    if (gradient_) {
        style.bottomColor = style.color * bottom_;
        style.color = style.color * top_;
    }
    style.effect = effect_;
    style.effectColor = effectColor_;
    style.effectSize = effectSize_;
    style.align = static_cast<TextAlign>(static_cast<int>(GetPivot()) % 3);
    style.lineSpacing = lineSpacing_;
    style.maxLines = maxLines_;
    style.codes = codes_;
    if (overflow_ != Overflow::Grow) style.width = size_.x;
    if (overflow_ == Overflow::Shrink || overflow_ == Overflow::Cut) style.height = size_.y;
    style.shrink = overflow_ == Overflow::Shrink;
    return style;
}

const TextLayout& Label::Layout() const {
    const std::string& text = Text();
    // Fading needs no new layout; another colour does, because codes in the text may colour other parts of
    // it.
    if (!layoutIsStale_ && laidOutColor_ == InkOf(*this)) return layout_;
    layoutIsStale_ = false;
    // The cells of a list change their texts and get them back within a frame: then the old layout still
    // fits.
    const TextStyle style = Style();
    if (laidOutText_ == text && layout_.Style() == style) return layout_;
    laidOutText_ = text;
    layout_ = TextLayout(text, style);
    return layout_;
}

Vector2 Label::TextSize() const { return Layout().Size(); }

Rect Label::Area() const {
    Vector2 size = size_;
    if (overflow_ == Overflow::Grow) size = TextSize();
    if (overflow_ == Overflow::GrowDown) size.y = TextSize().y;
    Vector2 min = -PartOf(GetPivot()) * size;
    return {min, min + size};
}

// The pivot tells whether the text stands at a side of its area or in the middle. Lines that were given a
// width have their places in it already.
Vector2 Label::TextCorner() const {
    Rect area = Area();
    Vector2 pivot = PartOf(GetPivot()), free = area.Size() - TextSize();
    if (Layout().Style().width > 0) free.x = 0;
    return {area.min.x + free.x * pivot.x, area.max.y - free.y * (1 - pivot.y)};
}

std::string Label::LinkAt(Vector3 world) const {
    return std::string(Layout().LinkAt(Vector2(Owner()->ToLocal(world)) - TextCorner()));
}

void Label::Draw(Canvas& canvas, const Affine& at, float alpha) {
    if (Layout().LineCount() == 0) return;
    canvas.DrawText(at * Affine::Place(TextCorner()), Layout(), kWhite.WithAlpha(alpha));
}

}  // namespace lordward
