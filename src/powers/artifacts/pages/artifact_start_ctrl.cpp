/*
 * Shows what an artifact's present star and the next one add to its attributes, and sends the
 * request that raises the star. Refresh hides the content for artifacts that can't have stars, and
 * offers the button and the price only when there is a next star and stars are open. After a
 * success the growth from the old state to the new is shown.
 */
#include "powers/artifacts/pages/artifact_start_ctrl.h"

#include <cmath>

#include "config/global_config.h"
#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "items/knapsack_manager.h"
#include "net/codes/powers.h"
#include "powers/artifacts/artifact_growth.h"
#include "ui/display/stars.h"

namespace lordward {

REGISTER_COMPONENT(ArtifactStartCtrl);

namespace {

std::string ShareOf(const ArtifactStarEntity& star) {
    // A ratio of 1.15 becomes "+15%". Rounding matters, since 0.15 times 100 can come out just
    // below 15 and a plain cast would cut it to 14.
    return FormatText("+{0}%", static_cast<int>(std::lround((star.BattlePropRatio() - 1) * 100)));
}

}  // namespace

void ArtifactStartCtrl::OnCreate() { BindClick(starBtn, Bind<&ArtifactStartCtrl::OnStar>(this)); }

void ArtifactStartCtrl::Refresh() {
    const ArtifactInfo& artifact = *Artifact();
    const bool canHaveStars = artifact.CanHaveStars();
    contentObj->SetActive(canHaveStars);
    notExclusiveLab->Owner()->SetActive(!canHaveStars);
    // The fields below sit unused while the content is hidden, and s_config is read only past this
    // point.
    if (!canHaveStars) return;

    const ArtifactStarEntity* next = artifact.GetNextStar();
    const bool isOpen = artifact.IsStarOpen();
    // A full star count is tested before the level condition, so that the note about opening
    // appears only while a next star exists.
    noteLab->SetText(!next    ? LanguageTool::GetText("dialog_star_full")
                     : isOpen ? ""
                              : LanguageTool::GetText("artifact_star_open_tips",
                                                      GlobalConfig::Instance().artifactStarOpenLv));
    starBtn->SetActive(next && isOpen);
    costs->Show(next && isOpen ? RewardsOf(next->costinfo()) : std::vector<Reward>());
    // At the highest star the present row stands in for the next, so both sides show the same
    // values.
    ShowStars(artifact, next ? *next : *artifact.s_config);
}

void ArtifactStartCtrl::ShowStars(const ArtifactInfo& artifact, const ArtifactStarEntity& next) {
    curStarValueLab->SetText(GameUtil::GetStarString(artifact.starLevel));
    nextStarValueLab->SetText(GameUtil::GetStarString(next.Star()));
    curAddValueLab->SetText(ShareOf(*artifact.s_config));
    nextAddValueLab->SetText(ShareOf(next));
    attrs->Clear();
    attrs->AddTitle("star_active");
    attrs->AddStars(artifact);
    attrs->Finish(Uuid());
}

void ArtifactStartCtrl::OnStar() {
    const ArtifactInfo* artifact = Artifact();
    // There is no next star when the artifact is gone or has the highest one; the cost is read
    // only after that test.
    const ArtifactStarEntity* next = artifact ? artifact->GetNextStar() : nullptr;
    if (!next || !KnapsackManager::Instance().IsItemEnoughWithTip(next->CostInfo(), true)) return;
    // The server expects the artifact's own id in the field "artifactId".
    Request(NetProtocol::ON_ARTIFACT_STAR, {{"artifactId", Uuid()}},
            [](const ArtifactInfo& old, const ArtifactInfo& now) {
                ShowArtifactGrowth("grow_show_up_star", old, now);
            });
}

}  // namespace lordward
