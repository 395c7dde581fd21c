/*
 * Lists an artifact's effects and lets the player swap it for another or take it off its hero. A
 * swap is left to ArtifactChooseCtr, which gets a callback that fires onChange, while taking off
 * goes through Request, which fires it on success.
 */
#include "powers/artifacts/pages/artifact_page_info.h"

#include "engine/ui/panel.h"
#include "engine/ui/scroll_view.h"
#include "net/codes/powers.h"
#include "powers/artifacts/artifact_choose_ctr.h"
#include "ui/controls/red_point.h"

namespace lordward {

REGISTER_COMPONENT(ArtifactPageInfo);

void ArtifactPageInfo::OnCreate() {
    BindClick(changeBtn, Bind<&ArtifactPageInfo::OnChange>(this));
    BindClick(offEquipBtn, Bind<&ArtifactPageInfo::OnOffEquip>(this));
}

void ArtifactPageInfo::HideButtons() {
    changeBtn->SetActive(false);
    offEquipBtn->SetActive(false);
    // The rows reach down to where the buttons were.
    constexpr float room = 88;
    // The centre moves by half of what the height gains, so the top edge stays: 44 down and 88
    // taller puts only the bottom edge 88 lower. Each call extends the region again.
    Panel& window = *attrs->scrollView->GetPanel();
    window.SetClipRegion(window.ClipCenter() - Vector2(0, room / 2), window.ClipSize() + Vector2(0, room));
}

void ArtifactPageInfo::Refresh() {
    const ArtifactInfo& artifact = *Artifact();
    attrs->ShowAll(artifact);
    // The dot needs a hero who wears the artifact, since the search for a better one is made for
    // that hero.
    GameUtil::SetRedPoint(
        changeBtn.Get(),
        artifact.heroId > 0 && ArtifactManager::Instance().GetArtifactHasBetter(artifact.heroId));
}

void ArtifactPageInfo::OnChange() {
    if (const ArtifactInfo* artifact = Artifact())
        ArtifactChooseCtr::Create(artifact->heroId, Bind(this, [this] { onChange(); }));
}

void ArtifactPageInfo::OnOffEquip() {
    if (const ArtifactInfo* artifact = Artifact())
        Request(NetProtocol::ON_ARTIFACT_DOWN, {{"heroId", artifact->heroId}});
}

}  // namespace lordward
