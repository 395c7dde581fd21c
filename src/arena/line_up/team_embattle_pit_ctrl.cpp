/*
 * Shows a place as open or closed, and records it in isOpen, which the editor checks on drops.
 */
#include "arena/line_up/team_embattle_pit_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(TeamEmbattlePitCtrl);
REGISTER_COMPONENT(TeamHeroCell);

void TeamEmbattlePitCtrl::SetPitStatus(bool isClose) {
    isOpen = !isClose;
    bgIcon->SetSprite(isClose ? "BZ_bksz" : "BZ_sz");
    lock->SetActive(isClose);
}

}  // namespace lordward
