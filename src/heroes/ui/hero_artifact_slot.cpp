/*
 * Shows a hero's artifact or an empty place and opens the window that fits. Refresh draws from the
 * page's hero, while OnSlot reads the hero again at the tap instead of relying on what was drawn.
 */
#include "heroes/ui/hero_artifact_slot.h"

#include "config/language_tool.h"
#include "heroes/hero_manager.h"
#include "items/knapsack_manager.h"
#include "items/tips/get_path_item_tipes_ctr.h"
#include "powers/artifacts/artifact_choose_ctr.h"
#include "powers/artifacts/artifact_panel_ctr.h"
#include "ui/controls/red_point.h"
#include "ui/display/item_texts.h"
#include "ui/navigation/goto_fuc_manager.h"

namespace lordward {

REGISTER_COMPONENT(HeroArtifactSlot);

void HeroArtifactSlot::OnCreate() { BindClick(this, Bind<&HeroArtifactSlot::OnSlot>(this)); }

void HeroArtifactSlot::Refresh() {
    const HeroInfo* hero = Hero();
    // A missing hero or a level too low for artifacts hides the slot; only the missing hero also
    // ends the method, because the rest reads from it.
    Owner()->SetActive(hero && GotoFucManager::Instance().IsLevelFull(WndType::Artifact, false));
    if (!hero) return;
    const ArtifactInfo* artifact = hero->mArtifactInfo();
    icon->Owner()->SetActive(artifact != nullptr);
    emptyObj->SetActive(!artifact);
    if (artifact) icon->SetSprite(GameUtil::GetItemIconOfId(artifact->id));
    GameUtil::SetRedPoint(Owner(), hero->isRedArtifact() || hero->IsShowRed());
}

void HeroArtifactSlot::OnSlot() {
    const HeroInfo* hero = Hero();
    if (!hero) return;
    const ArtifactManager& artifacts = ArtifactManager::Instance();
    // A worn artifact opens its panel. Otherwise an empty list leads to the ways of getting one,
    // and a filled list to the choice.
    if (hero->mArtifactInfo()) {
        ArtifactPanelCtr::CreateByHero(HeroId());
    } else if (artifacts.GetArtifactList(true).empty()) {
        GetPathItemTipesCtr::Create(KnapsackManager::Instance().ArtifactPath(),
                                    LanguageTool::GetText("artifact_get_path"));
    } else {
        ArtifactChooseCtr::Create(HeroId());
    }
}

}  // namespace lordward
