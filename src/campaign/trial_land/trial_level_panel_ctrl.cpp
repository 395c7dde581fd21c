/*
 * Shows the levels of one kind of trial story and starts a battle or a sweep in them. The panel
 * fills a cell for each level of its kind, and the cell keeps the row for its buttons. Grey
 * buttons still take clicks: the handlers check the conditions again and tell the player what is
 * missing.
 */
#include "campaign/trial_land/trial_level_panel_ctrl.h"

#include <algorithm>

#include "base_entity.pb.h"
#include "campaign/trial_land/trial_land_manager.h"
#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "player/player_info.h"
#include "trial_story_entity.pb.h"
#include "trial_story_wave_entity.pb.h"
#include "ui/items/reward_grid.h"
#include "ui/lists/cells.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(TrialLevelItemCtrl);
REGISTER_COMPONENT(TrialLevelPanelCtrl);

namespace {

constexpr int allStars = 3;

TrialLandManager& Trials() { return TrialLandManager::Instance(); }

std::string StarText(int count) {
    std::string text;
    // The stars that were won come first: a count of 2 gives "dhxx|dhxx|dbxx|".
    for (int i = 0; i < allStars; ++i) text += i < count ? "dhxx|" : "dbxx|";
    return text;
}

}  // namespace

void TrialLevelItemCtrl::OnCreate() {
    BindClick(battleBtn, Bind<&TrialLevelItemCtrl::OnBattle>(this));
    BindClick(sweepBtn, Bind<&TrialLevelItemCtrl::OnSweep>(this));
}

void TrialLevelItemCtrl::Init(const TrialStoryWaveEntity& level) {
    entity_ = &level;
    // Levels above 4 share the fourth icon.
    icon->SetSprite(FormatText("JBSL_nd_{0}", std::min(level.Level(), 4)));
    title->SetTextKey(FormatText("trial_story_level_{0}", level.Level()));
    const bool isUnlocked = Trials().IsLevelUnlocked(level);
    // The required player level is always shown; the second line appears only while the level
    // before has no star.
    openLab->SetText(LanguageTool::GetText("trial_open_level", level.OpenLevel()) +
                     (isUnlocked ? "" : "\n" + LanguageTool::GetText("pass_pre_level")));
    starLab->SetText(StarText(Stars()));
    // The number of heroes left isn't part of this, so a yellow button can still answer with a
    // tip.
    const bool canFight = isUnlocked && PlayerInfo::Instance().Level >= level.OpenLevel();
    battleBtn->SetSprite(canFight ? "btn_yellow" : "btn_gray");
    battleLab->SetColor(Rgb(canFight ? 0x4a2c05 : 0xf4f1e6));
    sweepBtn->SetSprite(Stars() >= allStars ? "btn_blue" : "btn_gray");
    ShowRewards(*rewardGrid, RewardsOf(level.RewardInfo()), 0.6f);
}

int TrialLevelItemCtrl::Stars() const {
    return Trials().GetTrialStoryWaveStar(entity_->Type(), entity_->Level());
}

// Shows a tip for the first obstacle only, in this order: the level before, the player's level,
// then a lack of heroes who haven't fought. Both buttons depend on it.
bool TrialLevelItemCtrl::CheckCanDo() const {
    if (!Trials().IsLevelUnlocked(*entity_)) {
        WeakTipCtrl::CreateTip("pass_pre_level");
    } else if (PlayerInfo::Instance().Level < entity_->OpenLevel()) {
        WeakTipCtrl::Create(LanguageTool::GetText("player_level_up_openlevel", entity_->OpenLevel()));
    } else if (Trials().HeroCount() < 1) {
        WeakTipCtrl::CreateTip("trial_no_battle_tips");
    } else {
        return true;
    }
    return false;
}

void TrialLevelItemCtrl::OnBattle() {
    if (CheckCanDo()) Trials().Fight(*entity_);
}

void TrialLevelItemCtrl::OnSweep() {
    if (!CheckCanDo()) return;
    // A sweep asks for all three stars on top of the conditions of a battle.
    if (Stars() < allStars) return (void)WeakTipCtrl::CreateTip("server_error_message_6304");
    Trials().Sweep(*entity_);
}

void TrialLevelPanelCtrl::Create(const TrialStoryEntity& kind) {
    auto* panel = UIComponent::Create<TrialLevelPanelCtrl>(PATH);
    // ShowData reads kind_, so it must not run before this line. The panel keeps the row's
    // address, and the row has to outlive it.
    panel->kind_ = &kind;
    panel->icon->SetSprite(kind.Icon());
    panel->nameLab->SetText(LanguageTool::GetText(kind.Name()));
    panel->descLab->SetText(LanguageTool::GetText(kind.Desc()));
}

void TrialLevelPanelCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&TrialLevelPanelCtrl::End>(this));
}

void TrialLevelPanelCtrl::ShowData() {
    const int all = kind_->FightCount();
    // Shows the fights left, not those made: with 3 allowed and 1 made it reads "2/3".
    countLab->SetText(FormatText("{0}/{1}", all - Trials().GetTrialStoryBattleCount(kind_->Type()), all));
    FillCells(grid, preItem, Trials().GetTrialStoryWaveList(kind_->Type()),
              [](TrialLevelItemCtrl& item, const TrialStoryWaveEntity* level) { item.Init(*level); });
}

}  // namespace lordward
