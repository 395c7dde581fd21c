#pragma once

#include <string>

#include "engine/core/tween.h"
#include "engine/ui/widgets.h"

namespace lordward {

// One number over a unit: it pops up, rises and goes back to its pool.
class HarmValueWnd : public Component {
  public:
    Ref<Label> valueLab, tipLab;
    FIELDS(Component, valueLab, tipLab)

    // How a number looks. Its colours run from the top of the digits to their bottom.
    struct Style {
        Color top, bottom, outline;
        float size = 24;
        const char* sign = "";
        const char* tipKey = "";  // the word beside the number
    };

    // `kind` is a DamageShowType.
    void Init(float value, bool isCrit, int kind);
    void Show(const Style& style, const std::string& number, bool isCrit);
    Vector2 Size() const;

  private:
    static const Style& StyleOf(bool isCrit, int kind);
    static void SetLabFont(Label& label, const Style& style, const std::string& text);
    float Gap() const;  // distance between the word and the number
    void PutSideBySide();
    void Play(bool isCrit);
    void Rise();
    void SetAlpha(float alpha);
    void Reclaim();

    Tween motion_, fade_;
};

}  // namespace lordward
