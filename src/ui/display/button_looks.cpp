/*
 * Puts a label or a whole button into the look of its type or into grey. SetButtonState goes
 * through the sprites below the button, then hands the label to SetLabelState and switches the
 * collider, so look and touch change in one call.
 */
#include "ui/display/button_looks.h"

#include "engine/core/scene_object.h"
#include "engine/stage/box_collider.h"
#include "engine/ui/label.h"
#include "engine/ui/sprite.h"
#include "ui/display/icon_atlases.h"

namespace lordward {

void LabelLook::Give(Label* label) const {
    label->SetColor(color);
    label->SetEffect(TextEffect::Outline, outline);
}

namespace GameUtil {

namespace {

constexpr const char* itemAtlas = "ItemAtlas";
// A plain white ground that takes the colour of its button.
constexpr const char* whiteSprite = "TY_floorl_Right angle";

}  // namespace

void SetLabelState(Label* label, int btnType, bool isGray) {
    if (!label) return;
    const LabelLook& colored = btnType == 1 ? CustomEffect1 : btnType == 2 ? CustomEffect2 : CustomEffect4;
    (isGray ? CustomEffectGray : colored).Give(label);
}

void SetButtonState(SceneObject* button, int btnType, bool isGray) {
    if (!button) return;
    for (Sprite* sprite : button->GetAllBelow<Sprite>()) {
        // The test is for a part of the atlas name, so longer names that contain it count too.
        if (sprite->Atlas().find(itemAtlas) != std::string::npos) continue;
        if (sprite->SpriteName() == whiteSprite)
            sprite->SetColor(Rgb(!isGray && btnType == 1 ? 0xa16a00 : 0x035bab));
        SetSpriteState(sprite, isGray);
    }
    // A button without a label is fine, as SetLabelState returns on null.
    SetLabelState(button->GetBelow<Label>(), btnType, isGray);
    if (auto* collider = button->GetBelow<BoxCollider>()) collider->SetEnabled(!isGray);
}

}  // namespace GameUtil

}  // namespace lordward
