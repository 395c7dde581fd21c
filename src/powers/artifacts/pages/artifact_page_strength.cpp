/*
 * Runs the strengthening of an artifact: it shows the gain, the chance, the points and the price,
 * sends the attempt and reports how it ended. The player's choices, curAmuletId_ and isUseTick_,
 * live on the page and go out with the request; Refresh drops those that no longer fit before it
 * draws anything. Points and the flags for the warnings are kept in ArtifactManager, so they
 * outlast the page's own state. Tick keeps the countdown to the next point moving and asks the
 * server when one is due.
 */
#include "powers/artifacts/pages/artifact_page_strength.h"

#include <algorithm>

#include "artifact_amulet_entity.pb.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "foundation/time_utility.h"
#include "items/knapsack_manager.h"
#include "net/codes/powers.h"
#include "net/game_manager.h"
#include "powers/artifacts/artifact_amulet_choose_ctrl.h"
#include "powers/artifacts/artifact_growth.h"
#include "ui/controls/help_controller.h"
#include "ui/dialogs/confirm_dlg_select_notice_ctr.h"
#include "ui/dialogs/cost_confirm_dlg.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(ArtifactPageStrength);

namespace {

ArtifactManager& Artifacts() { return ArtifactManager::Instance(); }
KnapsackManager& Bag() { return KnapsackManager::Instance(); }
const GlobalConfig& Settings() { return GlobalConfig::Instance(); }

// The text that tells what a failure costs.
std::string FailText(const ArtifactInfo& artifact) {
    // Empty means that a failure costs no level, and OnStrengthBtn then skips its warning. A least
    // loss of maxLevel() or more gets a text without numbers. Otherwise a loss of 2 to 2 names one
    // number, and 1 to 3 names both.
    const ArtifactLevelEntity* row = artifact.lv_config;
    if (!row || row->FailDeclineMin() < 1) return "";
    const int least = row->FailDeclineMin(), most = row->FailDeclineMax();
    if (least >= Artifacts().maxLevel()) return LanguageTool::GetText("artifact_strength_fail_tip_2");
    return least == most ? LanguageTool::GetText("artifact_strength_fail_tip_1", least)
                         : LanguageTool::GetText("artifact_strength_fail_tip_1_1", least, most);
}

int CharmsNeeded(const ArtifactInfo& artifact) {
    // Without a next level the answer is 0, which makes Refresh clear the tick and ShowChance hide
    // the box.
    const ArtifactLevelEntity* next = artifact.GetNextConfig();
    return next ? next->MaxLuckyCharmNum() : 0;
}

}  // namespace

void ArtifactPageStrength::OnCreate() {
    SetTouchable(amulet, false);
    BindClick(strengthBtn, Bind<&ArtifactPageStrength::OnStrengthBtn>(this));
    BindClick(buyPointBtn, Bind<&ArtifactPageStrength::OnBuyPoint>(this));
    BindClick(tickObj, Bind<&ArtifactPageStrength::OnUseTick>(this));
    BindClick(amuletObj, Bind<&ArtifactPageStrength::OnSelectAmulet>(this));
    BindClick(helpBtn, [] { HelpController::Create("artifact_strength_success_rate_desc"); });
    CallLater(Bind<&ArtifactPageStrength::Tick>(this), 1, 1);
}

void ArtifactPageStrength::OnShow() {
    // The points are asked for each time the page is shown, and the reply fires onChange so that
    // they are drawn.
    if (Artifact()) Artifacts().LoadArtifaceStrengthPoint(Bind(this, [this] { onChange(); }));
}

void ArtifactPageStrength::Refresh() {
    const ArtifactInfo& artifact = *Artifact();
    // Both choices are noted before the checks below can clear them; otherwise a dropped choice
    // would look like one never made.
    const bool hadAmulet = curAmuletId_ > 0, hadCharms = isUseTick_;
    const ArtifactAmuletEntity* chosen = Artifacts().GetArtifactAmulet(curAmuletId_);
    // An amulet serves up to its LevelMin: one with 5 is kept at level 5 and dropped at level 6.
    // It is also dropped when the bag holds none. If no amulet was chosen, the id is 0 already and
    // either result leaves it so.
    if ((chosen && chosen->LevelMin() < artifact.level) || !Bag().IsItemEnough(curAmuletId_, 1))
        curAmuletId_ = 0;
    const int charms = CharmsNeeded(artifact);
    if (charms < 1 || !Bag().IsItemEnough(KnapsackType::ArtifactStrengthTick, charms)) isUseTick_ = false;
    const bool isLeftAlone = (hadAmulet && curAmuletId_ == 0) || (hadCharms && !isUseTick_);
    // The player is asked once more before he goes on without them.
    if (isLeftAlone) Artifacts().strengthTipsShow = true;
    // The parts are drawn only now because they read curAmuletId_ and isUseTick_, which are
    // settled above.
    ShowAttrs(artifact);
    ShowChance();
    ShowPoints();
    ShowAmulet();
    // At the highest level the button is only greyed, and OnStrengthBtn answers a tap with a tip.
    strengthBtn->Get<Sprite>()->SetLook(artifact.IsMaxLevel() ? Look::Grey : Look::Normal);
    costs->Show(artifact.IsMaxLevel() ? std::vector<Reward>() : artifact.GetStrengthCost());
}

void ArtifactPageStrength::ShowAttrs(const ArtifactInfo& artifact) {
    attrs->Clear();
    // When the level can't rise, the column for the next level stays empty.
    const bool canRise = !artifact.IsMaxLevel() && artifact.GetNextConfig();
    attrs->Add(LanguageTool::GetText("artifact_strength_level"),
               FormatText("{0}/{1}", artifact.level, artifact.maxLevel),
               canRise ? FormatText("{0}/{1}", artifact.GetNextLevel(), artifact.maxLevel) : "");
    attrs->AddSteps(artifact.curAttrList, artifact.GetNextAttrList());
    if (const auto* talent = artifact.GetNextUnlockAttr()) attrs->AddTalent(*talent, artifact.level);
    if (const auto* skill = artifact.GetNextUnlockExclusiveSkill()) {
        attrs->AddExclusiveSkill(*skill, artifact.level);
    }
    attrs->Finish(Uuid());
}

void ArtifactPageStrength::ShowChance() {
    const ArtifactInfo& artifact = *Artifact();
    const float chance = static_cast<float>(artifact.GetStrengthSuccessRate());
    // The charm rate is in thousandths of the chance itself, not points added to it: a chance of
    // 40 with a rate of 250 gives a bonus of 10, not 25.
    const float bonus = chance * static_cast<float>(Settings().artifactLuckyCharmRate) / 1000;
    ring->Show(chance, isUseTick_ ? bonus : 0);
    const int needed = CharmsNeeded(artifact);
    const std::int64_t owned = Bag().GetItemNum(KnapsackType::ArtifactStrengthTick);
    tickObj->SetActive(needed > 0 && !artifact.IsMaxLevel());
    tickMark->SetActive(isUseTick_);
    tickNumLab->SetText(FormatText(owned < needed ? "[ff0000]{0}[-]/{1}" : "{0}/{1}", owned, needed));
}

void ArtifactPageStrength::ShowPoints() {
    const int points = Artifacts().mStrengthPoint, most = Settings().maxArtifactStrengthenPoint;
    pointLab->SetText(FormatText("{0}/{1}", points, most));
    recoveryLab->Owner()->SetActive(points < most);
    // The due time is worked out as in Tick, so the countdown ends when Tick begins to ask.
    const std::int64_t due =
        TimeUtility::Later(Artifacts().mStrengthRecoveryTime, Settings().autoRecoverSpeedInfo_10046);
    // The time left is held at 1 or more, so the label never shows zero or a negative time while
    // the server's answer is awaited.
    const std::int64_t left = std::max<std::int64_t>(due - GameManager::Instance().GetCurrentTime(), 1);
    recoveryLab->SetText(
        LanguageTool::GetText("artifact_strength_point_recovery", TimeUtility::GetTimeSingle(left)));
}

void ArtifactPageStrength::ShowAmulet() {
    // The warning is left out when an amulet is chosen or when no further attempt can be made.
    const bool isSafe = curAmuletId_ > 0 || Artifact()->IsMaxLevel();
    failLab->SetText(isSafe ? "" : FailText(*Artifact()));
    amulet->Owner()->SetActive(curAmuletId_ > 0);
    amuletEmpty->SetActive(curAmuletId_ < 1);
    if (curAmuletId_ > 0) amulet->Init(curAmuletId_, 1, 0.55f);
}

// When a point is due, the client asks the server, which counts the points.
void ArtifactPageStrength::Tick() {
    // Nothing is due once the points are full, so neither the label nor the server is bothered.
    if (!Artifact() || Artifacts().mStrengthPoint >= Settings().maxArtifactStrengthenPoint) return;
    ShowPoints();
    const std::int64_t due =
        TimeUtility::Later(Artifacts().mStrengthRecoveryTime, Settings().autoRecoverSpeedInfo_10046);
    // Only one question is open at a time; without the flag, every tick after the due time would
    // send another.
    if (isAskingForPoints_ || GameManager::Instance().GetCurrentTime() < due) return;
    isAskingForPoints_ = true;
    const auto end = Bind(this, [this] {
        isAskingForPoints_ = false;
        ShowPoints();
    });
    // The same function is given for both callbacks, so the flag is cleared whichever runs. If it
    // stayed set, this page would not ask from Tick again.
    Artifacts().LoadArtifaceStrengthPoint(end, end);
}

void ArtifactPageStrength::OnStrengthBtn() {
    const ArtifactInfo* artifact = Artifact();
    if (!artifact) return;
    // The checks run from the cheapest answer to the last question: highest level, then each cost,
    // then the risk. The player is thus not warned about an attempt he can't pay for.
    if (artifact->IsMaxLevel()) return (void)WeakTipCtrl::CreateTip("artifact_curr_level_full");
    for (const Reward& cost : artifact->GetStrengthCost()) {
        if (!Bag().IsItemEnoughWithTip(cost.type, cost.num, true)) return;
    }
    const std::string risk = FailText(*artifact);
    // The question is skipped if the player has turned it off, if a failure costs no level, or if
    // an amulet is chosen.
    if (!Artifacts().strengthTipsShow || risk.empty() || curAmuletId_ > 0) return OnStrength();
    const auto go = [this](bool isTicked) {
        // A tick in the dialog turns the question off for later attempts, until Refresh drops an
        // amulet or charms and turns it on again.
        Artifacts().strengthTipsShow = !isTicked;
        OnStrength();
    };
    ConfirmDlgSelectNoticeCtr::Create(
        Bind(this, go), nullptr, false, LanguageTool::GetText("artifact_strength_destroy_tip_title"),
        LanguageTool::GetText("artifact_strength_destroy_tip_keep", risk), "",
        LanguageTool::GetText("artifact_strength_no_show_tip"), LanguageTool::GetText("continue"));
}

void ArtifactPageStrength::OnStrength() {
    Request(NetProtocol::ON_ARTIFACT_STRENGTH,
            {{"uuid", Uuid()}, {"luckyNum", isUseTick_ ? 1 : 0}, {"amuletId", curAmuletId_}},
            [this](const ArtifactInfo& old, const ArtifactInfo& now) { OnStrengthened(old, now); });
}

void ArtifactPageStrength::OnStrengthened(const ArtifactInfo& old, const ArtifactInfo& now) {
    // The outcome is read from the levels before and after. A fall from 7 to 5 is reported as 2
    // levels, while a fall to 0 has a text of its own.
    if (now.level > old.level) return ShowArtifactGrowth("grow_show_up_level_success", old, now);
    if (now.level == 0) {
        WeakTipCtrl::CreateTip("artifact_strength_fail_reset");
    } else if (now.level == old.level) {
        WeakTipCtrl::CreateTip("artifact_strength_fail");
    } else {
        WeakTipCtrl::Create(LanguageTool::GetText("artifact_strength_fail_down", old.level - now.level));
    }
}

void ArtifactPageStrength::OnBuyPoint() {
    const std::vector<int>& offer = Settings().artifactStrengthenPointBuyInfo;
    // The offer holds the price in diamonds first and then the number shown in the dialog's text;
    // with fewer than two entries nothing is for sale.
    if (offer.size() < 2) return (void)WeakTipCtrl::CreateTip("not_open_for_now");
    if (!Artifacts().strengthTipsShowByBuyPoint) return BuyPoint(false);
    CostConfirmDlg::Create(KnapsackType::Diamond, offer[0], true, Bind<&ArtifactPageStrength::BuyPoint>(this),
                           nullptr, LanguageTool::GetText("artifact_strength_point_buy"),
                           LanguageTool::GetText("artifact_strength_point_buy_desc", offer[1]), "",
                           LanguageTool::GetText("artifact_strength_no_show_tip"));
}

void ArtifactPageStrength::BuyPoint(bool askAgain) {
    // The first entry is read without a test, so callers must have checked the offer's size, as
    // OnBuyPoint does.
    const int price = Settings().artifactStrengthenPointBuyInfo[0];
    if (!Bag().IsItemEnoughWithTip(KnapsackType::Diamond, price, true)) return;
    // The flag is stored only once the diamonds suffice. The direct call from OnBuyPoint passes
    // false, which leaves the question off.
    Artifacts().strengthTipsShowByBuyPoint = askAgain;
    Request(NetProtocol::ON_ARTIFACT_BUY_POINT, {});
}

void ArtifactPageStrength::OnUseTick() {
    const ArtifactInfo* artifact = Artifact();
    if (!artifact ||
        !Bag().IsItemEnoughWithTip(KnapsackType::ArtifactStrengthTick, CharmsNeeded(*artifact), true)) {
        return;
    }
    // The tick is only a local choice until the attempt is sent, so redrawing the chance and the
    // box is enough.
    isUseTick_ = !isUseTick_;
    ShowChance();
}

void ArtifactPageStrength::OnSelectAmulet() {
    const ArtifactInfo* artifact = Artifact();
    if (!artifact) return;
    // A tap on a filled slot empties it; the list of amulets opens only from an empty one.
    if (curAmuletId_ > 0) {
        curAmuletId_ = 0;
        return ShowAmulet();
    }
    const auto amulets = Artifacts().GetArtifactAmuleByType(ArtifactAmuletType::StrengthMin, artifact->level);
    if (amulets.empty()) return (void)WeakTipCtrl::CreateTip("artifact_amulet_3_no_has");
    ArtifactAmuletChooseCtrl::Create(amulets, Bind(this, [this](int id) {
                                         curAmuletId_ = id;
                                         // The artifact may be gone by the time an amulet is
                                         // picked, and ShowAmulet needs one.
                                         if (Artifact()) ShowAmulet();
                                     }));
}

}  // namespace lordward
