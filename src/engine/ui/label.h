// A text, with colours, links and small pictures inside (see TextLayout for the codes).
//
// A text from a template may be the key of a text: it is shown in the player's language and changes with it.
#pragma once

#include <optional>
#include <string>

#include "engine/graphics/text_layout.h"
#include "engine/ui/widget.h"

namespace lordward {

// What happens to a text that is larger than its label.
enum class Overflow {
    Shrink,    // gets smaller until it fits
    Cut,       // ends where the label does
    Grow,      // the label takes the size of the text
    GrowDown,  // the label keeps its width and takes the height of the text
};
inline constexpr std::string_view overflowNames[] = {"shrink", "cut", "grow", "grow-down"};
constexpr std::span<const std::string_view> NamesOf(Overflow) { return overflowNames; }

inline constexpr std::string_view textEffectNames[] = {"none", "shadow", "outline"};
constexpr std::span<const std::string_view> NamesOf(TextEffect) { return textEffectNames; }

class Label : public Widget {
  public:
    const std::string& Text() const;
    void SetText(std::string text);
    // Shows the text of a key, in the new language when that changes.
    void SetTextKey(std::string key);
    // The key of the shown text; empty for a text without a key.
    std::string Key() const { return isKey_ ? text_ : ""; }

    float FontSize() const { return fontSize_; }
    void SetFontSize(float size);
    void SetOverflow(Overflow overflow);
    Overflow GetOverflow() const { return overflow_; }
    void SetMaxLines(int lines);

    // The gradient runs from the top of each line to its bottom, and is multiplied by the label's colour.
    void SetGradient(const Color& top, const Color& bottom);
    void SetEffect(TextEffect effect, const Color& color = kBlack, float size = 2);
    // Off: codes in the text are shown as they stand.
    void SetCodes(bool on);

    // The size of the text itself, whatever the size of the label.
    Vector2 TextSize() const;
    const TextLayout& Layout() const;
    // Where the layout's upper left corner stands, in the label's own space.
    Vector2 TextCorner() const;
    // The key of the link at a point of the world; empty when there is none.
    std::string LinkAt(Vector3 world) const;

    void SetSize(Vector2 size) override;
    Vector2 NaturalSize() const override { return TextSize(); }
    Rect Area() const override;
    void Draw(Canvas& canvas, const Affine& at, float alpha) override;

    // Finds the text of a key; the key itself when there is none. Set by the layer that has the texts.
    using Translate = std::string (*)(const std::string& key);
    static void SetTranslate(Translate translate);
    // Called when the language has changed: the texts of all keys are looked up again.
    static void Retranslate();

    FIELDS(Widget, text_, fontSize_, bold_, overflow_, maxLines_, lineSpacing_, gradient_, top_, bottom_,
           effect_, effectColor_, effectSize_, codes_, isKey_)

  private:
    void Changed() { layoutIsStale_ = true; }

    TextStyle Style() const;

    std::string text_;
    float fontSize_ = 22;
    bool bold_ = false;
    Overflow overflow_ = Overflow::Shrink;
    int maxLines_ = 0;
    float lineSpacing_ = 0;
    bool gradient_ = false;
    Color top_, bottom_;
    TextEffect effect_ = TextEffect::None;
    Color effectColor_ = kBlack;
    float effectSize_ = 2;
    bool codes_ = true;
    bool isKey_ = false;

    mutable std::string shown_;
    mutable int language_ = -1;  // the number of the language that the shown text is in
    mutable std::optional<std::string> laidOutText_;
    mutable Color laidOutColor_;
    mutable TextLayout layout_;
    mutable bool layoutIsStale_ = true;
};

}  // namespace lordward
