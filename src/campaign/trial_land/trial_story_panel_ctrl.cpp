/*
 * Lists the kinds of trials with their open days and leads from each to its difficulties. ShowData
 * fills the grid from the manager's list, and each cell keeps its row for later clicks. Whether a
 * kind is open is asked when the cell is filled and again at each click, so a panel left on the
 * screen doesn't act on an old answer.
 */
#include "campaign/trial_land/trial_story_panel_ctrl.h"

#include "campaign/trial_land/trial_land_manager.h"
#include "campaign/trial_land/trial_level_panel_ctrl.h"
#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "trial_story_entity.pb.h"
#include "ui/lists/cells.h"
#include "ui/navigation/opens.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(TrialStoryItemCtrl);
REGISTER_COMPONENT(TrialStoryPanelCtrl);

OPENS(TrialStory, TrialStoryPanelCtrl);

namespace {

// Days 1, 3 and 7 are joined with "list_comma" after the first and "list_and" before the last; two
// days get only "list_and". Without days just the text of "every" remains.
std::string OpenDays(const TrialStoryEntity& kind) {
    std::string days = LanguageTool::GetText("every");
    const int count = kind.OpenTime().size();
    for (int i = 0; i < count; ++i) {
        if (i > 0) days += LanguageTool::GetText(i + 1 < count ? "list_comma" : "list_and");
        days += LanguageTool::GetText(FormatText("week_{0}", kind.OpenTime()[i]));
    }
    return days;
}

}  // namespace

void TrialStoryItemCtrl::OnCreate() { BindClick(bg, Bind<&TrialStoryItemCtrl::OnClick>(this)); }

void TrialStoryItemCtrl::Init(const TrialStoryEntity& kind) {
    // The row must be set before ShowState, which reads it.
    entity_ = &kind;
    title->SetText(LanguageTool::GetText(kind.Name()));
    bg->SetSprite(kind.Bg());
    icon->SetSprite(kind.Icon());
    timeLab->SetText(OpenDays(kind));
    ShowState();
}

bool TrialStoryItemCtrl::ShowState() {
    const bool isOpen = TrialLandManager::Instance().IsOpen(*entity_);
    lockObj->SetActive(!isOpen);
    fightLab->SetTextKey(isOpen ? "trial_story_fight_tip" : "trial_story_open_tip");
    for (const auto& label : {title, fightLab}) label->SetAlpha(isOpen ? 1.0f : 0.4f);
    return isOpen;
}

void TrialStoryItemCtrl::OnClick() {
    // ShowState also redraws the cell, so the lock and the texts agree with what the click does.
    if (ShowState()) return TrialLevelPanelCtrl::Create(*entity_);
    WeakTipCtrl::Create(LanguageTool::GetText("open_format", OpenDays(*entity_)));
}

void TrialStoryPanelCtrl::ShowData() {
    FillCells(grid, preItem, TrialLandManager::Instance().trialStoryList,
              [](TrialStoryItemCtrl& item, const TrialStoryEntity* kind) { item.Init(*kind); });
}

}  // namespace lordward
