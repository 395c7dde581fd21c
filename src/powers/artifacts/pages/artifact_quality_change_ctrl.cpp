/*
 * Lists every configured grade with its share of the attributes, marks the artifact's present one
 * and lets the player pay to draw another. Refresh decides whether a draw is possible and what it
 * costs. A tap then passes the check of the bag and, for high grades, a question before Change
 * sends the request. The result may be better, worse or the same, and a tip tells which.
 */
#include "powers/artifacts/pages/artifact_quality_change_ctrl.h"

#include <algorithm>

#include "config/language_tool.h"
#include "foundation/number_text.h"
#include "foundation/text_format.h"
#include "items/knapsack_manager.h"
#include "net/codes/powers.h"
#include "publishing/game_platform.h"
#include "ui/controls/help_controller.h"
#include "ui/dialogs/confirm_dlg.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(ArtifactQualityChangeCtrl);

namespace {

// All grades, the best first.
std::vector<const ArtifactGradeEntity*> AllGrades() {
    const ArtifactManager& artifacts = ArtifactManager::Instance();
    std::vector<const ArtifactGradeEntity*> grades;
    // Grades count from 1 up to MaxGrade(), and a grade without a row is left out.
    for (int grade = artifacts.MaxGrade(); grade > 0; --grade) {
        if (const ArtifactGradeEntity* row = artifacts.GetArtifactGradeConfig(grade)) grades.push_back(row);
    }
    return grades;
}

// Shows how likely each grade is.
void ShowChances() {
    int sum = 0;
    std::string chances;
    for (const ArtifactGradeEntity* row : AllGrades()) sum += row->Rate();
    for (const ArtifactGradeEntity* row : AllGrades()) {
        // Rates are weights and needn't add up to 100: weights of 1, 3 and 6 give 10%, 30% and
        // 60%. The lower bound of 1 avoids a division by zero when all rates are 0.
        const float chance = static_cast<float>(row->Rate()) * 100 / static_cast<float>(std::max(sum, 1));
        // The no-break space keeps a grade's name and its chance on the same line.
        chances +=
            FormatText("[88C7FF]{0}\u00a0{1}%[-]   ", LanguageTool::GetText(row->Desc()), NumberText(chance));
    }
    HelpController::Create("artifact_grade_is_drawn", true)->desc->SetText(chances);
}

}  // namespace

void ArtifactQualityChangeCtrl::OnCreate() {
    BindClick(changeBtn, Bind<&ArtifactQualityChangeCtrl::OnChangeBtn>(this));
    BindClick(helpBtn, &ShowChances);
    helpBtn->SetActive(GamePlatform::IsPemrick());
}

// Shows all grades, with the artifact's attributes in each.
void ArtifactQualityChangeCtrl::Refresh() {
    const ArtifactInfo& artifact = *Artifact();
    const ArtifactManager& artifacts = ArtifactManager::Instance();
    grades->Clear();
    grades->AddTitle("artifact_quality_level_title");
    for (const ArtifactGradeEntity* row : AllGrades()) {
        // The ratio is in thousandths, so 1250 becomes 125%.
        const std::string share = NumberText(static_cast<float>(row->GradeAdditionRatio()) / 10) + "%";
        const std::string name = LanguageTool::GetText(row->Desc());
        grades->Add(row->Grade() == artifact.grade ? FormatText("[FFB800]▶ {0}[-]", name) : name, share);
    }
    grades->Finish(Uuid());
    const bool isBest = artifact.grade >= artifacts.MaxGrade();
    // Exclusiveness is tested first, so an artifact that can't be drawn for at all gets that
    // reason even at the best grade.
    noteLab->SetTextKey(!artifact.isExclusive() ? "artifact_change_quality_only_exclusive"
                        : isBest                ? "artifact_max_grade_tip"
                                                : "artifact_grade_is_drawn");
    const auto [item, count] = artifacts.GetGradeCost(artifact);
    // A count of 0 or less also means that no draw is offered; the price is then hidden along with
    // the button's use.
    const bool canChange = artifact.isExclusive() && !isBest && count > 0;
    changeBtn->Get<Button>()->SetUsable(canChange);
    costs->Show(canChange ? std::vector<Reward>{{item, count}} : std::vector<Reward>());
}

void ArtifactQualityChangeCtrl::OnChangeBtn() {
    const ArtifactInfo* artifact = Artifact();
    if (!artifact) return;
    const auto [item, count] = ArtifactManager::Instance().GetGradeCost(*artifact);
    // The bag is checked before the question, so the player isn't asked to confirm a draw he can't
    // pay for.
    if (!KnapsackManager::Instance().IsItemEnoughWithTip(item, count, true)) return;
    // The two best grades are rare: the player is asked before he gives one up.
    if (artifact->grade + 1 < ArtifactManager::Instance().MaxGrade()) return Change();
    // With a MaxGrade() of 5, grades 1 to 3 have already gone straight to Change, and only 4 and 5
    // reach this question.
    ConfirmDlg::CreateTwo(Bind<&ArtifactQualityChangeCtrl::Change>(this), nullptr,
                          LanguageTool::GetText("notice"),
                          LanguageTool::GetText("artifact_grade_is_rare", artifact->GetGradeText()));
}

// Going from grade 3 to 4 picks the key that ends in "down", and from 3 to 2 the one that ends in
// "up".
void ArtifactQualityChangeCtrl::Change() {
    Request(NetProtocol::ON_ARTIFACT_QUALITY_CHANGE, {{"uuid", Uuid()}},
            [](const ArtifactInfo& old, const ArtifactInfo& now) {
                // The texts' names count from the best grade down.
                const char* key = now.grade > old.grade   ? "artifact_quality_change_dialog_down"
                                  : now.grade < old.grade ? "artifact_quality_change_dialog_up"
                                                          : "artifact_quality_change_dialog_equals";
                WeakTipCtrl::Create(LanguageTool::GetText(key, now.GetGradeText()));
            });
}

}  // namespace lordward
