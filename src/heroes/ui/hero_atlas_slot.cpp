/*
 * Draws a hero's atlas entry from the atlas manager; the page supplies the hero id for both the
 * drawing and the tap.
 */
#include "heroes/ui/hero_atlas_slot.h"

#include "config/language_tool.h"
#include "powers/atlases/star_atlas_mgr.h"
#include "powers/atlases/ui/atlas_active_and_up_ctrl.h"
#include "ui/controls/red_point.h"
#include "ui/display/icon_atlases.h"
#include "ui/navigation/goto_fuc_manager.h"

namespace lordward {

REGISTER_COMPONENT(HeroAtlasSlot);

void HeroAtlasSlot::OnCreate() {
    // The id is read at the tap, so this one binding also serves a hero shown later.
    BindClick(this, Bind(this, [this] { AtlasActiveAndUpCtrl::Create(HeroId(), nullptr); }));
}

void HeroAtlasSlot::Refresh() {
    const StarAtlasMgr& atlases = StarAtlasMgr::Instance();
    Owner()->SetActive(Hero() && GotoFucManager::Instance().IsLevelFull(WndType::StarAtlas, false));
    const int level = atlases.HeroAtlasLevel(HeroId());
    GameUtil::SetSpriteState(icon.Get(), level == StarAtlasMgr::notActive);
    levelLab->SetText(level > 0 ? LanguageTool::GetText("level_format", level) : "");
    // The dot marks an entry that isn't active yet as well as one that can be raised.
    GameUtil::SetRedPoint(Owner(), !atlases.IsHeroActive(HeroId()) || atlases.IsHeroCanStarUp(HeroId()));
}

}  // namespace lordward
