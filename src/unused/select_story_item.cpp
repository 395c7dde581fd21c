/*
 * Places and scales items by their horizontal distance from the middle of a scroll view, at the
 * start and whenever its clip moves.
 */
#include "unused/select_story_item.h"

#include <cmath>

#include "engine/ui/panel.h"

namespace lordward {

REGISTER_COMPONENT(SelectStoryItem);

void SelectStoryItem::OnStart() {
    mScroll->GetPanel()->onClipMoved.Add(Bind<&SelectStoryItem::Arrange>(this));
    Arrange();
}

void SelectStoryItem::Arrange() {
    const auto corners = mScroll->GetPanel()->WorldCorners();
    // Corners 0 and 2 lie diagonally opposite, so their mean x is the middle.
    const float middle = (corners[0].x + corners[2].x) / 2;
    for (const auto& item : items) {
        const Vector3 place = item->Position();
        const float distance = std::abs(place.x - middle);
        // x stays as it is, since the distance is measured from it.
        item->SetPosition({place.x, distance * yFloat, place.z});
        // With a scaleFloat of 0.5, an item 0.4 away gets 1 - 0.2 = 0.8 of full size.
        item->SetLocalScale(Vector3(1 - distance * scaleFloat));
    }
}

}  // namespace lordward
