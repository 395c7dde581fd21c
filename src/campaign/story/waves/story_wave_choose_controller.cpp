/*
 * Runs the panel for the waves of one chapter: it builds a row for each wave, keeps one selected,
 * and shows that wave's rewards, prices and remaining fights. Create builds the rows through Init
 * and chooses the first selection, while ShowData brings the title, rows and buttons up to date
 * from the story manager. Taps and finished fights both lead to Select, the one place that sets
 * selected_. Wave() reads the selected row, so it and the methods built on it need a selection
 * first.
 */
#include "campaign/story/waves/story_wave_choose_controller.h"

#include <algorithm>

#include "base_entity.pb.h"
#include "campaign/story/story_manager.h"
#include "campaign/story/story_ways.h"
#include "campaign/story/sweep/story_sweep_result_controller.h"
#include "campaign/story/waves/elites_story_ctrl.h"
#include "config/language_tool.h"
#include "drop_entity.pb.h"
#include "engine/core/checked.h"
#include "foundation/qz_msg_dispatcher.h"
#include "player/player_info.h"
#include "player/player_manager.h"
#include "story_chapter_entity.pb.h"
#include "story_chapter_wave_entity.pb.h"
#include "tables/modes/story_ids.h"
#include "ui/controls/weak_guide_point.h"
#include "ui/items/item_cell.h"
#include "ui/panels/ui_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(StoryWaveChooseController);

namespace {
StoryManager& Story() { return StoryManager::Instance(); }
}  // namespace

StoryWaveChooseController* StoryWaveChooseController::Create(const Waves& waves, int waveId) {
    // The first wave later stands for the whole chapter, so an empty list is refused before a
    // panel is created.
    if (waves.empty()) throw MissingData("a story chapter without waves");
    auto* panel = UIComponent::Create<StoryWaveChooseController>(PATH);
    // Opening the panel again replaces the one opened before it.
    if (lastPanel) lastPanel->End();
    lastPanel = panel;
    panel->Init(waves, waveId);
    return panel;
}

void StoryWaveChooseController::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&StoryWaveChooseController::End>(this));
    BindClick(battleBtn, Bind<&StoryWaveChooseController::OnFight>(this));
    BindClick(sweepBtn, Bind<&StoryWaveChooseController::OnSweep>(this));
    BindClick(allSweepBtn, Bind<&StoryWaveChooseController::OnAllSweep>(this));
    BindClick(getRewardBtn, Bind<&StoryWaveChooseController::OnGetChapterReward>(this));
    QZMsgDispatcher::RegisterMsg(SceneEvent::REFRESH_STORY_SCHEDULE,
                                 Bind<&StoryWaveChooseController::OnFought>(this));
}

void StoryWaveChooseController::OnDestroy() {
    // These values live outside the panel and would outlast it, so they are put back here. IsDelay
    // may still be set by a reward request from OnGetChapterReward.
    createTip = false;
    PlayerInfo::Instance().IsDelay = false;
    StorySweepResultController::ShowHasItems = false;
    Story().SetStorySweepBag({});
    UIComponent::OnDestroy();
}

void StoryWaveChooseController::Init(const Waves& waves, int waveId) {
    Story().ChooseLevel(UnpackParentId(waves.front()->ParentId()).difficult);
    ShowWaves(waves);
    ChooseWave(waveId == -1 ? FurthestOpenWave() : waveId);
    ShowTip();
}

void StoryWaveChooseController::ShowWaves(const Waves& waves) {
    chapterRows->DestroyChildren(true);
    chapterList_.clear();
    // Each row is placed by the heights of those above it: heights of 100 and 160 put the third
    // row at -260. Height is read after Init, because it depends on whether the row shows the
    // chapter reward.
    float y = 0;
    for (const StoryChapterWaveEntity* wave : waves) {
        SceneObject* cell = chapterPre->Copy(chapterRows.Get());
        cell->SetActive(true);
        BindClick(cell, Bind<&StoryWaveChooseController::ChapterClickBack>(this));
        chapterList_.push_back(cell->Get<StoryChapterWaveItem>());
        chapterList_.back()->Init(*wave);
        cell->SetLocalPosition({0, y, 0});
        y -= chapterList_.back()->Height();
    }
    scrP->InvalidateBounds();
}

void StoryWaveChooseController::ShowChapter() {
    const int parentId = chapterList_.front()->GetConfig().ParentId();
    const StoryChapterEntity* chapter = Story().GetStoryChapterEntity(parentId);
    if (!chapter) throw MissingData("no story chapter " + std::to_string(parentId));
    // The number runs on in steps of ten for each thousand in the id: 1005 gives 5 + 10 - 10 = 5,
    // and 2003 gives 3 + 20 - 10 = 13.
    title_1->SetText(
        LanguageTool::GetText("story_chapter_title", parentId % 100 + parentId / 1000 * 10 - 10));
    title_2->SetText(LanguageTool::GetText(ChapterNameKey(*chapter)));
    const bool isTooHard = PlayerInfo::Instance().Level < chapter->LevelLimit();
    levelLimit->SetText(isTooHard ? LanguageTool::GetText("story_chapter_level_limit", chapter->LevelLimit())
                                  : "");
    boxes->Init(*chapter);
    // A chapter that requires certain camps shows the camp limit in place of the description.
    chapterDesc->Owner()->SetActive(chapter->RequireCamps().empty());
    campLimitCtrl->Owner()->SetActive(!chapter->RequireCamps().empty());
    campLimitCtrl->Init(*chapter);
}

void StoryWaveChooseController::ShowTip() {
    // The flag is cleared as it is read, so the pointer appears for one panel only.
    if (!std::exchange(createTip, false)) return;
    SceneObject* button = (CanSweep() ? sweepBtn : battleBtn)->Owner();
    WeakGuidePoint::Create(button, button);
}

// Stops at the first locked row, so a later open one doesn't count. If even the first row is
// locked the result is -1; ChooseWave then falls back to that row, Select refuses it, and nothing
// is selected.
int StoryWaveChooseController::FurthestOpenWave() const {
    int waveId = -1;
    for (const auto& cell : chapterList_) {
        if (cell->IsLock()) break;
        waveId = cell->GetConfig().Id();
    }
    return waveId;
}

// The player comes back to the battle that he has just opened, which may begin the next chapter, or else to
// the one that he fought.
void StoryWaveChooseController::OnFought() {
    const StoryChapterWaveEntity* next = Story().curMaxStoryChapterWaveConfig;
    const StoryPlace place = UnpackParentId(next->ParentId());
    // next_ holds the value from the last ShowData, so a different wave now means that the player
    // has moved on since. Once ShowData runs again, this difference is gone.
    const bool hasOpened =
        next != next_ && IsOpenStory({place.difficult, place.chapterId, place.levelId, next->Id()}, false);
    const StoryChapterWaveEntity& wave = hasOpened ? *next : *Story().battleStoryChapterWaveEntity;
    if (wave.ParentId() != chapterList_.front()->GetConfig().ParentId())
        ShowWaves(Story().GetWaveConfigByParentId(wave.ParentId()));
    // The window of an elite battle may be about another one.
    auto* elite = UIManager::GetInstance().GetOpen<ElitesStoryCtrl>();
    if (elite && !elite->IsAbout(wave)) elite->CloseImmediately();
    ChooseWave(wave.Id());
}

// An id that isn't in the list falls back to the first row. The scroll position treats ids as
// places counted from 1: id 4 among 10 rows gives 3 / 9, a third of the way down.
void StoryWaveChooseController::ChooseWave(int waveId) {
    for (const auto& cell : chapterList_) {
        if (cell->GetConfig().Id() != waveId) continue;
        Select(*cell);
        // A long list is scrolled until the chosen battle is seen.
        if (scrP->CanScroll()) scrP->SetDragAmount(0, float(waveId - 1) / float(chapterList_.size() - 1));
        return;
    }
    Select(*chapterList_.front());
}

// The first tap on an open row selects it; only a tap on the row already selected can open the
// elite panel.
void StoryWaveChooseController::ChapterClickBack(SceneObject* object) {
    auto* cell = object->Get<StoryChapterWaveItem>();
    if (cell->IsLock()) {
        WeakTipCtrl::CreateTip("story_not_open");
    } else if (cell != selected_.Get()) {
        Select(*cell);
    } else if (UnpackParentId(Wave().ParentId()).difficult == 2) {
        ElitesStoryCtrl::Create(Wave());  // an elite battle has a panel of its own
    }
}

void StoryWaveChooseController::Select(StoryChapterWaveItem& cell) {
    // Refusing the selected row saves rebuilding its reward cells for nothing.
    if (&cell == selected_.Get() || cell.IsLock()) return;
    if (selected_) selected_->SetSelect(false);
    // This must precede the calls below, since they read the new wave through Wave().
    selected_ = &cell;
    cell.SetSelect(true);
    chapterDesc->SetText(LanguageTool::GetText(WaveDescKey(Wave())));
    InitReward();
    RefreshWave();
}

const StoryChapterWaveEntity& StoryWaveChooseController::Wave() const { return selected_->GetConfig(); }
int StoryWaveChooseController::FightsLeft() const { return Story().GetElitesStoryCount(Wave()); }
// Only the stars count here; Sweep itself checks the remaining fights and the cost.
bool StoryWaveChooseController::CanSweep() const {
    return Story().GetStartCountByParentIdAndId(Wave().ParentId(), Wave().Id()) > 2;
}

void StoryWaveChooseController::RefreshWave() {
    if (!selected_) return;
    SetChanllgeTime();
    SetCostInfo();
}

// While fights are left, the fight and sweep buttons show; at zero the reward button takes their
// place. Its text then tells whether the reward is still to be collected or the fights can be
// reset.
void StoryWaveChooseController::SetChanllgeTime() {
    const int left = FightsLeft(), parentId = Wave().ParentId(), waveId = Wave().Id();
    for (const auto& button : {battleBtn, sweepBtn, allSweepBtn}) button->Owner()->SetActive(left != 0);
    getRewardBtn->SetActive(left == 0);
    for (const auto& button : {sweepBtn, allSweepBtn}) button->SetGrey(!CanSweep());

    const auto count = [](const char* key, int rest, int all) {
        return LanguageTool::GetText(key) + FormatText(" ({0}/{1})", rest, all);
    };
    if (left != 0) {
        chanllgeTimeLab->SetText(count("challenge_count_lab", left, Wave().FightCount()));
        return;
    }
    getRewardBtnLab->SetText(
        LanguageTool::GetText(Story().IsRevChapterReward(parentId, waveId) ? "reset_label" : "get_reward"));
    // The label now counts resets instead of fights, with the allowance of the player's VIP level
    // as the total.
    chanllgeTimeLab->SetText(
        count("reset_count_lab", Story().GetElitesResetCount(parentId, waveId),
              PlayerManager::Instance().GetVipItemValue(PlayerManager::ResetStoryFights)));
}

void StoryWaveChooseController::InitReward() {
    // The cells of the previous wave go first, so a wave without a drop row ends with an empty
    // grid.
    gropGrid->Owner()->DestroyChildren(true);
    if (const DropEntity* drop = Story().GetDropEntityById(Wave().RewardDropId())) {
        for (const auto& entry : drop->DropInfo()) {
            ItemCell::Create(gropGrid->Owner(), entry.Type(), 0, 0.8f);
        }
    }
    gropGrid->Reposition();
}

void StoryWaveChooseController::SetCostInfo() {
    const bool isCharged = Story().IsCost(Wave());
    firstFreeLab->Owner()->SetActive(!isCharged);
    // Only the first cost entry is shown; a wave without any gets type 0 and price 0.
    const int type = Wave().CostInfo().empty() ? 0 : Wave().CostInfo()[0].Type();
    const int num = Wave().CostInfo().empty() ? 0 : Wave().CostInfo()[0].Num();
    const bool hasPrice = isCharged && num > 0;
    // A fight shows as free when it isn't charged or its price is 0, but the sweep buttons show
    // the price in either case.
    hasPrice ? battleBtn->SetCost(type, num) : battleBtn->SetFree();
    sweepBtn->SetCost(type, num);
    // Five fights left at a price of 6 show 30. With none left, the price of one fight is shown
    // rather than 0.
    allSweepBtn->SetCost(type, std::max(FightsLeft(), 1) * num);
}

void StoryWaveChooseController::ShowData() {
    // ShowChapter takes the chapter from the first row, so there must be one.
    if (chapterList_.empty()) return;
    next_ = Story().curMaxStoryChapterWaveConfig;
    ShowChapter();
    for (const auto& cell : chapterList_) cell->Refresh();
    RefreshWave();
}

void StoryWaveChooseController::OnResume() {
    UIComponent::OnResume();
    // Another panel may have chosen a different difficulty in the meantime, so this chapter's is
    // set again.
    Story().ChooseLevel(UnpackParentId(chapterList_.front()->GetConfig().ParentId()).difficult);
}

}  // namespace lordward
