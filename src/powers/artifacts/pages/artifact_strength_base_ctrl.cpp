/*
 * Lets the player change an artifact's level with one chosen amulet. Refresh redraws the page in a
 * fixed order: the amulet list comes first because it may drop the choice in curAmuletId_, which
 * the preview and the button then read. A tap on an amulet changes that choice and refreshes
 * again. OnStrength sends the choice to the server, and TellResult reports the outcome by
 * comparing the levels before and after.
 */
#include "powers/artifacts/pages/artifact_strength_base_ctrl.h"

#include <algorithm>
#include <cstdlib>

#include "artifact_amulet_entity.pb.h"
#include "config/language_tool.h"
#include "items/knapsack_manager.h"
#include "net/codes/powers.h"
#include "powers/artifacts/artifact_growth.h"
#include "ui/controls/help_controller.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(ArtifactStrengthBaseCtrl);

namespace {

// Works from the difference in levels. Level 0 is tested before the general drop, so 5 to 0 is
// told as a reset, while 5 to 3 is told as a drop by 2.
void TellResult(const ArtifactInfo& old, const ArtifactInfo& now) {
    const int way = now.level - old.level;
    if (way > 0) {
        ShowArtifactGrowth("grow_show_up_level_success", old, now);
        WeakTipCtrl::Create(LanguageTool::GetText("artifact_strength_success_up_other", way));
    } else if (now.level == 0) {
        WeakTipCtrl::CreateTip("artifact_strength_fail_reset");
    } else if (way < 0) {
        WeakTipCtrl::Create(LanguageTool::GetText("artifact_strength_fail_down_other", -way));
    } else {
        WeakTipCtrl::CreateTip("artifact_strength_dialog_equals");
    }
}

}  // namespace

void ArtifactStrengthBaseCtrl::OnCreate() {
    BindClick(strengthBtn, Bind<&ArtifactStrengthBaseCtrl::OnStrength>(this));
    BindClick(helpBtn, Bind(this, [this] {
                  HelpController::Create(amuletType == ArtifactAmuletType::StrengthLev
                                             ? "artifact_strength_lev_desc"
                                             : "artifact_strength_lev_rand_desc");
              }));
}

// Needs an artifact, since the pointer is dereferenced without a test. OnSelectAmulet checks for
// one before it calls this.
void ArtifactStrengthBaseCtrl::Refresh() {
    const ArtifactInfo& artifact = *Artifact();
    ShowAmulets(artifact);
    ShowPreview(artifact);
    strengthBtn->Get<Button>()->SetUsable(curAmuletId_ > 0);
    if (artifact.IsMaxLevel()) strengthBtn->Get<Sprite>()->SetLook(Look::Grey);  // a tap tells the reason
}

// An amulet that the player no longer has, or that doesn't work at the new level, is no longer chosen.
void ArtifactStrengthBaseCtrl::ShowAmulets(const ArtifactInfo& artifact) {
    const auto amulets = ArtifactManager::Instance().GetArtifactAmuleByType(amuletType, artifact.level);
    if (!std::ranges::count(amulets, curAmuletId_, &ArtifactAmuletEntity::Id)) curAmuletId_ = 0;
    // Cells are reused: the list grows when there are more amulets than cells and never shrinks.
    // With 5 cells and 3 amulets, the last 2 are hidden, and the loop skips them before it would
    // read past the end of amulets.
    while (items_.size() < amulets.size()) {
        items_.push_back(amuletItem->Owner()->Copy(amuletGrid->Owner())->Get<ArtifactAmuletItem>());
    }
    for (std::size_t i = 0; i < items_.size(); ++i) {
        items_[i]->Owner()->SetActive(i < amulets.size());
        if (i >= amulets.size()) continue;
        items_[i]->Init(amulets[i]->Id(), Bind<&ArtifactStrengthBaseCtrl::OnSelectAmulet>(this));
        items_[i]->SetItemSelect(amulets[i]->Id() == curAmuletId_);
    }
    noAmuletObj->SetActive(amulets.empty());
    amuletGrid->Reposition();
    amuletView->InvalidateBounds();
}

// With an amulet that raises the artifact to a level, shows its attributes at that level.
void ArtifactStrengthBaseCtrl::ShowPreview(const ArtifactInfo& artifact) {
    const ArtifactAmuletEntity* amulet = ArtifactManager::Instance().GetArtifactAmulet(curAmuletId_);
    int level = artifact.level;
    if (amulet && amuletType == ArtifactAmuletType::StrengthLev) {
        // A maxLevel below 1 means no cap. With a cap of 10, an amulet for level 12 previews level
        // 10.
        level = artifact.maxLevel >= 1 ? std::min(amulet->UpLevel(), artifact.maxLevel) : amulet->UpLevel();
    }
    attrs->Clear();
    attrs->Add(LanguageTool::GetText("artifact_strength_level"), std::to_string(artifact.level),
               level > artifact.level ? std::to_string(level) : "");
    attrs->AddSteps(artifact.curAttrList, artifact.GetAttrListWithLevel(level));
    for (const ArtifactTalenInfo& talent : artifact.talentList) {
        // Talents are taken up to the previewed level, so at level 3 with a preview of 6 a talent
        // that unlocks at 5 is listed too. It gets the current level as well as its own data.
        if (talent.unLockLevel <= level) attrs->AddTalent(talent, artifact.level);
    }
    attrs->AddExclusive(artifact, level);
    attrs->Finish(Uuid());
}

void ArtifactStrengthBaseCtrl::OnSelectAmulet(int id) {
    // A second tap on the chosen amulet takes the choice back.
    curAmuletId_ = id == curAmuletId_ ? 0 : id;
    if (Artifact()) Refresh();
}

void ArtifactStrengthBaseCtrl::OnStrength() {
    const ArtifactInfo* artifact = Artifact();
    if (!artifact || curAmuletId_ < 1) return;
    // Refresh merely greys the sprite at the top level and leaves the button usable while an
    // amulet is chosen, so the request has to be stopped here.
    if (artifact->IsMaxLevel()) return (void)WeakTipCtrl::CreateTip("artifact_curr_level_full");
    Request(NetProtocol::ON_ARTIFACT_STRENGTH,
            {{"uuid", Uuid()}, {"luckyNum", 0}, {"amuletId", curAmuletId_}}, &TellResult);
}

}  // namespace lordward
