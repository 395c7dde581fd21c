// The looks of texts and buttons that code switches between.
#pragma once

#include "engine/graphics/color.h"

namespace lordward {

class Label;
class SceneObject;

// A text's colour with its outline.
struct LabelLook {
    Color color, outline;
    void Give(Label* label) const;
};

inline constexpr LabelLook CustomEffect1{Rgb(0xfffec8), Rgb(0xac732e)};
inline constexpr LabelLook CustomEffect2{Rgb(0xb6e6fd), Rgb(0x045491)};
inline constexpr LabelLook CustomEffect4{Rgb(0xffcfa1), Rgb(0x89211e)};
inline constexpr LabelLook CustomEffectGray{Rgb(0xd6d6d6), Rgb(0x535353)};
inline constexpr LabelLook CustomEffectYellow = CustomEffect1;
inline constexpr LabelLook CustomEffectBlue = CustomEffect2;

namespace GameUtil {

// Button types: 1 yellow, 2 blue, any other red. A grey button takes no touch; icons of items on it keep
// their colours.
void SetLabelState(Label* label, int btnType, bool isGray);
void SetButtonState(SceneObject* button, int btnType, bool isGray);

}  // namespace GameUtil

}  // namespace lordward
