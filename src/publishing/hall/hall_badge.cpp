#include "publishing/hall/hall_badge.h"

#include "publishing/game_platform.h"

namespace lordward {

REGISTER_COMPONENT(HallBadge);

void HallBadge::Show(const HallMembership& membership) {
    const bool isHall = GamePlatform::IsHalvekQQGame();
    blueLevelSpr->Owner()->SetActive(isHall && (membership.isSuper || membership.level > 0));
    blueLevelSpr->SetSprite(membership.isSuper ? "super_blue" : "blue");
    levelLab->SetText(std::to_string(membership.level));
    blueStatSpr->SetActive(isHall && membership.isYearly);
}

}  // namespace lordward
