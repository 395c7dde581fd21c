/*
 * Shows the tower around the player and leads from there to battles, sweeps, resets, boxes and
 * bonuses. OnCreate binds the buttons, ShowData draws the manager's state in four steps, and the
 * handlers test that state again before they send a request or open a window. CheckAttrSelect
 * opens the choice of bonuses if the status asks for it. It runs on start, on resume, at the
 * message for a finished battle and after a successful sweep or reset, so a choice that is due
 * comes up on each of these ways.
 */
#include "campaign/magic_tower/magic_tower_panel_ctrl.h"

#include <algorithm>

#include "base_entity.pb.h"
#include "campaign/hooks.h"
#include "campaign/magic_tower/magic_tower_attr_select_ctrl.h"
#include "campaign/magic_tower/magic_tower_attr_show_ctrl.h"
#include "campaign/magic_tower/magic_tower_difficuty_ctrl.h"
#include "campaign/magic_tower/magic_tower_manager.h"
#include "campaign/magic_tower/mt_sweep_select_attr_ctrl.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/text_format.h"
#include "magic_tower_entity.pb.h"
#include "player/player_manager.h"
#include "player_main_hero_entity.pb.h"
#include "pvp/pvp_constants.h"
#include "social/rank_manager.h"
#include "social/rankings/rank_panel_ctrl.h"
#include "ui/dialogs/confirm_dlg.h"
#include "ui/display/game_texts.h"
#include "ui/items/reward_grid.h"
#include "ui/navigation/opens.h"
#include "ui/panels/ui_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(MagicTowerPanelCtrl);

namespace {

MagicTowerManager& Tower() { return MagicTowerManager::Instance(); }

// A way with a value leads to a store of the tower's own shop.
[[maybe_unused]] const bool opensTower =
    RegisterPanel<MagicTowerPanelCtrl>(WndType::MagicTower, [](const GotoFucManager::Values& values) {
        values.empty() ? OpenPanel<MagicTowerPanelCtrl>() : campaignHooks.openTowerShop(values[0]);
    });

}  // namespace

void MagicTowerPanelCtrl::OnCreate() {
    constexpr int towerPage = 5;
    UIComponent::OnCreate();
    BindClick(rankBtn, [] { RankPanelCtrl::Create(RankType::TowerOfIllusionsRank); });
    BindClick(shopBtn, [] { GotoFucManager::Instance().GotoFunctionOfId(WndType::BlackMark, {towerPage}); });
    BindClick(attrBtn, [] { UIComponent::Create<MagicTowerAttrShowCtrl>(MagicTowerAttrShowCtrl::PATH); });
    BindClick(emBattleBtn, [] { campaignHooks.editLineUp(PvpPlayId::MagicTower); });
    BindClick(resetBtn, Bind<&MagicTowerPanelCtrl::OnReset>(this));
    BindClick(sweepBtn, Bind<&MagicTowerPanelCtrl::OnSweep>(this));
    BindClick(battleBtn, Bind<&MagicTowerPanelCtrl::OnBattle>(this));
    BindClick(RewardBtn, Bind<&MagicTowerPanelCtrl::OnBox>(this));
    QZMsgDispatcher::RegisterMsg(SceneEvent::BATTLE_FINISH_ENTER,
                                 Bind<&MagicTowerPanelCtrl::CheckAttrSelect>(this));
}

void MagicTowerPanelCtrl::OnStart() {
    UIComponent::OnStart();
    CheckAttrSelect();
}

void MagicTowerPanelCtrl::OnResume() {
    UIComponent::OnResume();
    CheckAttrSelect();
}

void MagicTowerPanelCtrl::ShowData() {
    ShowStars();
    ShowStorey();
    ShowTower();
    ShowButtons();
}

void MagicTowerPanelCtrl::ShowStars() {
    curChallengeStarLab->SetText(std::to_string(Tower().curStars));
    curResidueStarLab->SetText(std::to_string(Tower().stars));
}

// Shows the next storey to fight, or the highest one.
void MagicTowerPanelCtrl::ShowStorey() {
    // After the last storey curStorey lies one above the table: with 100 storeys and curStorey
    // 101, storey 100 is shown. If the table is empty there is no row, and the labels keep their
    // text.
    const int storey = std::min(Tower().curStorey, Tower().MagicTowerMaxStoreCount());
    const MagicTowerEntity* row = Tower().StoreyRow(storey);
    if (!row) return;
    missionLab->SetText(LanguageTool::GetText("storey_mission", storey));
    curPassConditionLab->SetText(
        GameUtil::GetMagicTowerPassCondition(row->Condition(), row->ConditionParam()));
    curMonsterEff->SetTextKey(row->MonsterEfDesc());
    ShowRewards(*boxGrid, RewardsOf(row->RewardInfo()), 0.8f);
}

// The storey below the player is the lowest one, unless that would show the sky above the top.
void MagicTowerPanelCtrl::ShowTower() {
    const int shown = int(storeyItemCtrlList.size());
    // With 100 storeys and 5 items, curStorey 50 gives min(49, 96) = 49. Curstorey 100 gives
    // min(99, 96) = 96, so the items end at the top with 96 to 100. At curStorey 1 the minimum is
    // 0, which the max raises to 1.
    const int lowest =
        std::max(std::min(Tower().curStorey - 1, Tower().MagicTowerMaxStoreCount() - shown + 1), 1);
    // Hidden first, as the loop shows the marker again only when it meets the player's storey; in
    // a cleared tower it stays hidden.
    selectObj->SetActive(false);
    if (const PlayerMainHeroEntity* lord = PlayerManager::Instance().GetCurMainHeroConfig())
        lordSpr->SetSprite(FormatText("lz_{0}", lord->Icon()));
    for (int i = 0; i < shown; ++i) {
        MTStoreyItemCtrl* item = storeyItemCtrlList[std::size_t(i)].Get();
        // If the tower has fewer storeys than there are items, the upper items get a null row:
        // with 3 storeys and 5 items, the last two.
        item->SetData(Tower().StoreyRow(lowest + i));
        if (lowest + i != Tower().curStorey || Tower().IsAllCleared()) continue;
        selectObj->SetActive(true);
        selectLab->SetText(std::to_string(Tower().curStorey));
        // Only the height follows the item; the marker keeps its own x and z.
        selectObj->SetPosition(
            {selectObj->Position().x, item->Owner()->Position().y, selectObj->Position().z});
    }
}

void MagicTowerPanelCtrl::ShowButtons() {
    const MagicTowerSweepState state = Tower().SweepState();
    const bool canSweep = state == MagicTowerSweepState::CanSweep;
    const bool hasNothing = state == MagicTowerSweepState::NoSweep;
    // The two conditions are opposites, so exactly one of the buttons is shown. Sweep shows when a
    // sweep is possible, and also when it isn't but no reset is left; OnSweep then gives the
    // reason as a tip.
    resetBtn->SetActive(!canSweep && Tower().CanReset());
    sweepBtn->Owner()->SetActive(canSweep || !Tower().CanReset());
    sweepBtn->SetLook(hasNothing ? Look::Grey : Look::Normal);
    sweepLab->SetTextKey(hasNothing ? "sweep_no_info" : "sweep_lab");
    noSweepLab->SetTextKey(hasNothing ? "sweep_no_info" : "sweep_after_reset");
    resetValuse->SetText(
        FormatText("{0}/{1}", Tower().ResetsLeft(), GlobalConfig::Instance().magicTowerDefaultResetCount));
    shopBtn->Child("lock")->SetActive(!GotoFucManager::Instance().IsLevelFull(WndType::BlackMark, false));
    // A waiting box takes the place of the battle button, so on this panel the player opens it
    // before he fights on.
    const bool hasBox = Tower().GetRewardBoxStorey() > 0;
    RewardBtn->SetActive(hasBox);
    battleBtn->Owner()->SetActive(!hasBox);
    battleBtn->SetLook(Tower().IsAllCleared() ? Look::Grey : Look::Normal);
}

// If another window lies above this one, such as the rewards of a sweep, the player chooses his bonuses when
// he comes back.
void MagicTowerPanelCtrl::CheckAttrSelect() {
    if (Tower().status != MagicTowerState::ChooseBuff) return;
    // Giving up here loses nothing: the status stays as it is, and OnResume makes the check again.
    if (UIManager::GetInstance().PeakUIComponent() != this) return;
    UIComponent::CreateObject(Tower().isSweep ? MTSweepSelectAttrCtrl::PATH : MagicTowerAttrSelectCtrl::PATH);
}

void MagicTowerPanelCtrl::OnReset() {
    const int limit = GlobalConfig::Instance().magicTowerResetLayerLimit;
    // The highest storey counts, not the current one, so a climb that is still low can be reset
    // too. With a limit of 10, a maxStorey of 9 is refused and 10 goes on.
    if (Tower().maxStorey < limit) {
        return (void)WeakTipCtrl::Create(LanguageTool::GetText("magic_tower_reset_limit", limit));
    }
    // ShowButtons hides the button in this case, but the count may have changed since it last ran.
    if (!Tower().CanReset()) return (void)WeakTipCtrl::CreateTip("second_day_reset");
    // Nothing is sent until the dialog calls this; the check for bonuses waits in turn for the
    // request to succeed.
    const auto reset =
        Bind(this, [this] { Tower().MagicTowerReset(Bind<&MagicTowerPanelCtrl::CheckAttrSelect>(this)); });
    ConfirmDlg::CreateTwo(reset, nullptr, LanguageTool::GetText("notice"),
                          LanguageTool::GetText("magic_tower_reset_ask"));
}

void MagicTowerPanelCtrl::OnSweep() {
    // Without a line-up the method ends here with no tip of its own.
    if (!campaignHooks.hasLineUp(PvpPlayId::MagicTower)) return;
    const MagicTowerSweepState state = Tower().SweepState();
    if (state == MagicTowerSweepState::NoSweep) return (void)WeakTipCtrl::CreateTip("sweep_no_info");
    // The button also shows in this state once no resets are left, so the click has to be
    // answered.
    if (state == MagicTowerSweepState::StoreyOut) return (void)WeakTipCtrl::CreateTip("in_max_storey");
    Tower().MagicTowerSweep(Bind<&MagicTowerPanelCtrl::CheckAttrSelect>(this));
}

void MagicTowerPanelCtrl::OnBattle() {
    if (!campaignHooks.hasLineUp(PvpPlayId::MagicTower)) return;
    // This has to come before the difficulties open: curStorey is above the table now, and the
    // window would have no rows to show.
    if (Tower().IsAllCleared()) return (void)WeakTipCtrl::CreateTip("mirror_max_store");
    MagicTowerDifficutyCtrl::Create(Tower().curStorey);
}

void MagicTowerPanelCtrl::OnBox() {
    // Asked again at the click instead of being kept from ShowButtons, so that the request names
    // the box that is due now. 0 means that there is none.
    const int storey = Tower().GetRewardBoxStorey();
    if (storey > 0) Tower().OpenRewardBox(storey);
}

}  // namespace lordward
