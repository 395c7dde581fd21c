/*
 * Shows a player's membership in the game hall as a badge beside the name, and offers a button to
 * join or renew. The badge is given the membership, while the button asks QQGameMgr for it.
 */
#include "publishing/hall/hall_badge.h"

#include "publishing/game_platform.h"

namespace lordward {

REGISTER_COMPONENT(HallBadge);
REGISTER_COMPONENT(HallJoinButton);

bool HallBadge::Show(const HallMembership& membership) {
    const bool isHall = GamePlatform::IsHalvekQQGame();
    // A super member has a badge even at level 0.
    const bool hasBadge = isHall && (membership.isSuper || membership.level > 0);
    blueLevelSpr->Owner()->SetActive(hasBadge);
    blueLevelSpr->SetSprite(membership.isSuper ? "super_blue" : "blue");
    levelLab->SetText(std::to_string(membership.level));
    blueStatSpr->SetActive(isHall && membership.isYearly);
    return hasBadge;
}

void HallBadge::StandBeside(const Label& name) {
    constexpr float gap = 52;  // with half of the badge's width
    const Rect area = name.Area();
    // A label that reaches left from its place gets the badge on its left. With the place at 300,
    // an area from -100 to 0 gives 300 - 100 - 52 = 148, and one from 0 to 100 gives 452.
    const bool isFromRight = area.max.x < 1;
    const Vector3 place = name.Owner()->LocalPosition();
    Owner()->SetLocalPosition(
        {place.x + (isFromRight ? area.min.x - gap : area.max.x + gap), place.y, place.z});
}

void HallJoinButton::OnCreate() {
    Owner()->SetActive(GamePlatform::IsHalvekQQGame());
    BindClick(Owner(), [] { QQGameMgr::Instance().OpenBlueVip(); });
}

void HallJoinButton::ShowData() {
    blueLab->SetTextKey(QQGameMgr::Instance().Membership().isMember ? "hall_renew" : "hall_join");
}

}  // namespace lordward
