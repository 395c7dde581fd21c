/*
 * Shows one artifact's details and leads from its buttons to the panels where it can be worn,
 * strengthened or taken apart. Init keeps only the uuid, not the artifact, and ShowData uses it to
 * look up the current state and draw it again. The button handlers read the same uuid, so Init has
 * to come before any click.
 */
#include "powers/artifacts/artifact_info_tips.h"

#include "heroes/hero_manager.h"
#include "heroes/ui/hero_detail_panel_ctrl.h"
#include "items/smithy/smithy_panel_controller.h"
#include "powers/artifacts/artifact_manager.h"
#include "powers/artifacts/artifact_panel_ctr.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(ArtifactInfoTips);

void ArtifactInfoTips::OnCreate() {
    BindClick(equipBtn, Bind<&ArtifactInfoTips::OnEquip>(this));
    BindClick(forgeBtn, Bind(this, [this] { ArtifactPanelCtr::CreateForge(uuid_); }));
    BindClick(decomposeBtn, Bind(this, [this] {
                  // The smithy opens only if its level requirement is met.
                  if (GotoFucManager::Instance().IsLevelFull(WndType::Smithy, true))
                      SmithyPanelController::Create(SmithyFunctionType::decomposeArtifact, uuid_);
              }));
}

void ArtifactInfoTips::Init(const ArtifactInfo& artifact, bool isShowBtn) {
    uuid_ = artifact.uuId;
    // The three buttons are shown or hidden together; a later ShowData leaves them as they are.
    for (const auto& button : {equipBtn, forgeBtn, decomposeBtn}) button->SetActive(isShowBtn);
    Show(artifact);
}

void ArtifactInfoTips::Show(const ArtifactInfo& artifact) {
    item->Init(artifact.id, 1, 1);
    nameLab->SetText(artifact.GetName());
    gradeLab->SetText(artifact.GetGradeText());
    exclusiveHero->SetText(artifact.GetGetExclusiveHeroName(true));
    attrs->ShowAll(artifact);
}

void ArtifactInfoTips::ShowData() {
    // If the artifact is gone, for example after being taken apart, the last details stay on
    // display.
    if (const ArtifactInfo* artifact = ArtifactManager::Instance().GetArtifact(uuid_)) Show(*artifact);
}

// An artifact that was made for one hero goes to that hero; for any other one the player chooses a hero.
void ArtifactInfoTips::OnEquip() {
    const ArtifactInfo* artifact = ArtifactManager::Instance().GetArtifact(uuid_);
    // Before this function opens, heroes have no place for an artifact.
    if (!artifact || !GotoFucManager::Instance().IsLevelFull(WndType::Artifact, true)) return;
    if (!artifact->isExclusive()) {
        GotoFucManager::Instance().GotoFunctionOfId(WndType::HeroList);
    } else if (!HeroManager::Instance().IsOwnHero(artifact->GetExclusiveHero())) {
        // The hero the artifact was made for isn't owned yet, so there is no hero panel to open
        // and a tip says so.
        WeakTipCtrl::CreateTip("knapsack_user_artifact_no_hero");
    } else {
        HeroDetailPanelCtrl::Create(artifact->GetExclusiveHero(), HeroDetailPanelCtrl::Attributes);
    }
}

}  // namespace lordward
