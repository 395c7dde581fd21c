// A text with emoticons. "[12]" shows the sprite "12" of the emoticon atlas; colour codes work as in every
// label. The text breaks into lines of a fixed width, each piece a copy of one of two templates:
//
//     message->SetText("[ffd98a]Mira:[-] well done [7]");
//     bubble->SetHeight(message->GetTotalHeight() + 20);
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/ui/label.h"
#include "engine/ui/sprite.h"

namespace lordward {

class UIMixLabel : public Component {
  public:
    int ContentLength = 200;  // width of a line
    int ImgPadding = 5;       // beside an emoticon
    int LinePadding = 5;
    bool IsAllowMultiLine = true;  // off: "…" follows the first line, and the other lines are left out
    Ref<Label> BaseLabel;
    Ref<Sprite> BaseSprite;  // a sprite of the emoticons' atlas
    OptionalRef<SceneObject> RootNode;
    FIELDS(Component, ContentLength, ImgPadding, LinePadding, IsAllowMultiLine, BaseLabel, BaseSprite,
           RootNode)

    const std::string& Text() const { return text_; }
    void SetText(const std::string& text);

    // The height of the text as it was laid out last.
    int GetTotalHeight() const;
    int GetFirstLineHeight() const { return GetLineHeight(0); }
    int GetLineHeight(int line) const;
    int GetMaxWidth() const;
    int GetLineLength(int line) const;
    int SurplusLength(int line) const { return ContentLength - GetLineLength(line); }

    // Sets the colour of all words; without a colour, that of the template.
    void SetColor(const Color& color);
    void SetColor() { SetColor(oldColor_); }

    void OnCreate() override;

  private:
    struct Piece {
        Ref<Widget> widget;
        bool isEmoticon;
        int line;
        float x, width;
    };

    bool IsEnableSpriteStr(std::string_view piece) const;
    std::string TakeColorCodes(std::string_view text);
    std::vector<std::string> Split(std::string_view text) const;
    void PlaceEmoticon(const std::string& name);
    void PlaceText(std::string_view text);
    std::size_t FittingPart(std::string_view text, float room) const;
    float Measure(std::string_view text) const;
    std::string WithColors(std::string_view text);
    void AddWords(const std::string& words);
    void BreakLine();
    void Add(Widget* copy, bool isEmoticon, float width);
    bool IsLineEmpty() const { return pieces_.empty() || pieces_.back().line != line_; }

    std::string text_;
    Color oldColor_;
    std::vector<Piece> pieces_;
    int line_ = 0;
    // The colour codes of the text in their order, how many have been put back, and the one that still holds.
    std::vector<std::string> codes_;
    std::size_t nextCode_ = 0;
    std::string openCode_;
};

}  // namespace lordward
