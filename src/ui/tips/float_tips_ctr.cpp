/*
 * Shows the name and description of an item in a small tip near a scene object. Create puts the
 * tip on the top layer at the object's place, and SetInfo fills the labels and then moves the tip
 * up and inside the screen.
 */
#include "ui/tips/float_tips_ctr.h"

#include <algorithm>

#include "engine/ui/interface.h"
#include "ui/display/item_texts.h"
#include "ui/panels/ui_component.h"
#include "ui/panels/ui_manager.h"

namespace lordward {

REGISTER_COMPONENT(FloatTipsCtr);

namespace {

constexpr float heightAboveItem = 150;

// The place nearest to the wanted one at which the whole thing is on the screen.
float Inside(float wanted, float size, float low, float high) {
    // Both limits are kept on their own side of 0, because std::clamp needs low <= high even when
    // the thing is larger than the screen. With a screen from -640 to 640 and a size of 200 the
    // centre stays within -540 and 540.
    return std::clamp(wanted, std::min(low + size / 2, 0.0f), std::max(high - size / 2, 0.0f));
}

}  // namespace

FloatTipsCtr* FloatTipsCtr::Create(int itemType, SceneObject* parent) {
    auto* tip = UIComponent::Create<FloatTipsCtr>("FloatTips");
    Vector3 place = parent->Position();
    UIManager::GetInstance().CreateTopLayer(tip->Owner());
    tip->Owner()->SetPosition(place);
    tip->SetInfo(itemType);
    return tip;
}

void FloatTipsCtr::SetInfo(int itemType) {
    title->SetText(GameUtil::GetItemNameHasColor(itemType));
    desc->SetText(GameUtil::GetItemDesById(itemType));
    SetOffset();
}

void FloatTipsCtr::SetOffset() {
    Rect screen = Interface::Area();
    Vector3 place = Owner()->LocalPosition();
    place.x = Inside(place.x, bg->Width(), screen.min.x, screen.max.x);
    // The height is added before the limit is applied, so near the upper edge the tip comes down
    // over the item instead of leaving the screen.
    place.y = Inside(place.y + heightAboveItem, bg->Height(), screen.min.y, screen.max.y);
    Owner()->SetLocalPosition(place);
}

}  // namespace lordward
