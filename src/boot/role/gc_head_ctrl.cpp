/*
 * Shows one lord as a clickable portrait; Init has to come first, since it stores the row that the
 * click passes on and SetSelected reads.
 */
#include "boot/role/gc_head_ctrl.h"

#include "foundation/text_format.h"
#include "player_main_hero_entity.pb.h"

namespace lordward {

REGISTER_COMPONENT(GCHeadCtrl);

void GCHeadCtrl::Init(const PlayerMainHeroEntity& lord, Chosen chosen) {
    curEntity = &lord;
    BindClick(Owner(), Bind(this, [this, chosen] { chosen(curEntity); }));
    SetSelected(false);
}

void GCHeadCtrl::SetSelected(bool selected) {
    // For an icon 7 this is "lz_7" when selected and "lz_gray_7" otherwise.
    head->SetSprite(FormatText(selected ? "lz_{0}" : "lz_gray_{0}", curEntity->Icon()));
    selectedObj->SetActive(selected);
}

}  // namespace lordward
