/*
 * Shows an artifact's talents in one of two states, which Refresh picks by whether tempTalentsList
 * is empty: the present talents with the price of a new draw, or old and drawn talents side by
 * side with buttons to keep or discard. A draw or a decision goes out through Request, and its
 * onChange lets the window fill the page again in the other state.
 */
#include "powers/artifacts/pages/artifact_page_change.h"

#include <algorithm>

#include "items/knapsack_manager.h"
#include "net/codes/powers.h"
#include "ui/controls/help_controller.h"

namespace lordward {

REGISTER_COMPONENT(ArtifactPageChange);

void ArtifactPageChange::OnCreate() {
    BindClick(changeBtn, Bind<&ArtifactPageChange::OnChangeBtn>(this));
    BindClick(saveBtn, Bind(this, [this] { SendSaveStatus(1); }));
    BindClick(unSaveBtn, Bind(this, [this] { SendSaveStatus(0); }));
    BindClick(helpBtn, [] { HelpController::Create("artifact_change_desc"); });
}

// The exchange reads the flag and clears it in one step, so onChange fires only on the first
// opening after the flag was set.
void ArtifactPageChange::OnOpen() {
    if (!std::exchange(ArtifactManager::Instance().IsArtifactChangeRed, false)) return;
    onChange();
}

// Artifact() must not be none here; SetInfo tests that before it calls Refresh.
void ArtifactPageChange::Refresh() {
    const ArtifactInfo& artifact = *Artifact();
    const bool isWaiting = !artifact.tempTalentsList.empty();
    changeObj->SetActive(!isWaiting);
    saveObj->SetActive(isWaiting);
    attrs->Clear();
    if (isWaiting) {
        ShowBoth(artifact);
    } else {
        attrs->AddTitle(artifact.talentList.empty() ? "artifact_no_attr" : "artifact_change_cur_attr");
        for (const ArtifactTalenInfo& talent : artifact.talentList) attrs->AddTalent(talent, artifact.level);
    }
    attrs->Finish(Uuid());
    // The test of q_config comes first and guards the later uses of it: without a config or
    // talents the cost row is empty and the button unusable.
    const bool hasTalents = artifact.q_config && artifact.q_config->TalentCount() > 0;
    costs->Show(hasTalents ? RewardsOf(artifact.q_config->forgecost()) : std::vector<Reward>());
    changeBtn->Get<Button>()->SetUsable(
        hasTalents && KnapsackManager::Instance().IsCostEnough(artifact.q_config->ForgeCost(), false));
}

void ArtifactPageChange::ShowBoth(const ArtifactInfo& artifact) {
    const auto& old = artifact.talentList;
    const auto& drawn = artifact.tempTalentsList;
    // The lists are paired by index and may differ in length. With 3 old talents and 4 drawn ones,
    // the fourth row gets nullptr on the old side.
    for (std::size_t i = 0; i < std::max(old.size(), drawn.size()); ++i) {
        attrs->AddTalents(i < old.size() ? &old[i] : nullptr, i < drawn.size() ? &drawn[i] : nullptr,
                          artifact.level);
    }
}

void ArtifactPageChange::OnChangeBtn() {
    const ArtifactInfo* artifact = Artifact();
    if (!artifact || !artifact->q_config) return;
    if (!KnapsackManager::Instance().IsItemEnoughWithTip(artifact->q_config->ForgeCost(), true)) return;
    // The paid items change the bag, which switches the red dot on again: after the request it goes off.
    Request(NetProtocol::ON_ARTIFACT_CHANGE, {{"uuid", Uuid()}},
            [](const auto&, const auto&) { ArtifactManager::Instance().IsArtifactChangeRed = false; });
}

void ArtifactPageChange::SendSaveStatus(int isKept) {
    Request(NetProtocol::ON_ARTIFACT_CHANGE_SAVE, {{"uuid", Uuid()}, {"save", isKept}});
}

}  // namespace lordward
