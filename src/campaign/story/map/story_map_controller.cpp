/*
 * Shows the story map for one difficulty and leads from it to the wave panels. A tab goes through
 * OnChangeLevel, which records the choice in tempLevel_ and in the shared StoryManager, then
 * redraws the progress, tabs, reward and pages from StoryManager's current rows. Panels above the
 * map share that state, so OnResume chooses tempLevel_ again, and ShowData leaves the parts that
 * depend on the difficulty alone until both agree.
 */
#include "campaign/story/map/story_map_controller.h"

#include <algorithm>

#include "campaign/chaos/chaos_story_manager.h"
#include "campaign/chaos/chaos_story_panel.h"
#include "campaign/story/story_manager.h"
#include "campaign/story/waves/story_wave_choose_controller.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "function_entity.pb.h"
#include "story_chapter_entity.pb.h"
#include "story_chapter_wave_entity.pb.h"
#include "tables/modes/story_ids.h"
#include "ui/controls/red_point.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/panels/ui_manager.h"
#include "ui/panels/wnd_panel.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(StoryMapController);

namespace {

StoryManager& Story() { return StoryManager::Instance(); }

constexpr int hell = 3;
// The functions whose titles and counters belong to the difficulties. Hell has none of its own.
constexpr int levelFunctions[] = {WndType::Copy, WndType::Copy_2, WndType::Copy, WndType::Copy_4};

// Progress in the story and the level that the function asks for must both suffice. OnChaosStory
// tests the same two conditions in the same order, so the lock picture and the tap agree.
bool IsChaosOpen() {
    return Story().IsPassId(GlobalConfig::Instance().chaosStoryOpenCondition) &&
           GotoFucManager::Instance().IsLevelFull(WndType::ChaosStory, false);
}

void TellWhatOpens(int level) {
    const GlobalConfig& settings = GlobalConfig::Instance();
    const std::vector<int>& condition = level == 2   ? settings.passLevelForDifficulty
                                        : level == 3 ? settings.passLevelForHell
                                                     : settings.passLevelForNightmare;
    // The first value is a full wave id: the chapter's parent id times 100, plus the wave. For
    // 110305 the parent id is 1103 (page 1, difficulty 1, chapter 3) and the wave is 5.
    const int wave = At(condition, 0);
    const StoryPlace place = UnpackParentId(wave / 100);
    WeakTipCtrl::Create(
        LanguageTool::GetText("pass_level_for_difficulty_tip", place.levelId, wave % 100, At(condition, 1),
                              LanguageTool::GetText("story_level_" + std::to_string(place.difficult))));
}

}  // namespace

StoryMapController* StoryMapController::Create(int level) {
    // Only one map is open at a time: the player returns to it from the panels above.
    UIManager& panels = UIManager::GetInstance();
    while (panels.GetOpen<StoryMapController>()) panels.PeakUIComponent()->CloseImmediately();
    auto* panel = UIComponent::Create<StoryMapController>(PATH);
    panel->Init(level);
    return panel;
}

// Values that the caller leaves out keep their defaults, and more than four are ignored. {2, 3}
// becomes 2, 3, 1, -1: difficulty 2, page 3, its chapter 1, and -1 for no particular wave.
StoryMapController* StoryMapController::Create(const std::vector<int>& functionValue) {
    std::vector<int> values{1, 1, 1, -1};
    std::copy_n(functionValue.begin(), std::min(functionValue.size(), values.size()), values.begin());
    StoryMapController* panel = Create(values[0]);
    panel->OpenChapter(values[1], values[2], values[3]);
    return panel;
}

void StoryMapController::OnCreate() {
    UIRootComponent::OnCreate();
    for (const auto& button : levelBtn) BindClick(button, Bind<&StoryMapController::OnLevel>(this));
    BindClick(chaosStoryBtn, Bind<&StoryMapController::OnChaosStory>(this));
    chaosStoryBtn->SetActive(GlobalConfig::Instance().chaosStorySwitch == 1);
}

// A difficulty that is still locked falls back to the first. The map already goes to the furthest
// chapter here, so the flag is cleared; otherwise the next OnResume would go there again and play
// the opening effect.
void StoryMapController::Init(int level) {
    if (!Story().IsOpenLevel(level)) level = 1;
    OnChangeLevel(level);
    Story().lastDefaulStoryChapterConfig = Story().curMaxStoryChapterConfig;
    Story().IsUnlockNewChapter = false;
}

void StoryMapController::OnLevel(SceneObject* button) {
    const auto found = std::ranges::find(levelBtn, button, &Ref<SceneObject>::Get);
    OnChangeLevel(int(found - levelBtn.begin()) + 1);
}

// A locked tab only gives a tip, and the tab already shown does nothing. tempLevel_ starts at 0,
// so the first call gets past that test. ChooseLevel must come before the redrawing, which reads
// StoryManager's current difficulty and rows.
void StoryMapController::OnChangeLevel(int level) {
    if (!Story().IsOpenLevel(level)) return TellWhatOpens(level);
    if (level == tempLevel_) return;
    tempLevel_ = level;
    Story().ChooseLevel(level);
    ShowProgress();
    const FunctionEntity* row =
        GotoFucManager::Instance().GetFunctionConfigOfId(levelFunctions[std::size_t(level - 1)]);
    if (row && GetWndPanel()) {
        GetWndPanel()->SetConfig(*row);
        // Hell borrows the function row of difficulty 1, so its own title has to be set after
        // SetConfig.
        if (level == hell) GetWndPanel()->SetTitle(LanguageTool::GetText("story_hell_title"));
        GetWndPanel()->titleIcon->SetSprite("menu_item_12");
    }
    SetStoryChapterMap();
}

void StoryMapController::ShowProgress() {
    const StoryChapterWaveEntity* wave = Story().curMaxStoryChapterWaveConfig;
    if (!wave) return progressLab->SetText("");
    // A wave with parent id 1203 and id 4 reads 1-3-4: page, chapter, wave. The difficulty is left
    // out.
    const StoryPlace place = UnpackParentId(wave->ParentId());
    progressLab->SetText(LanguageTool::GetText("process") +
                         FormatText("{0}-{1}-{2}", place.chapterId, place.levelId, wave->Id()));
}

// The four picture lists run parallel to levelBtn and need an entry for each tab. Just one of the
// three pictures is on: locked, chosen or open. The red point hangs on the picture of an open tab
// that is not chosen.
void StoryMapController::ShowTabs() {
    for (std::size_t i = 0; i < levelBtn.size(); ++i) {
        const int level = int(i) + 1;
        const bool isOpen = Story().IsOpenLevel(level), isChosen = level == Story().curChapterLevel;
        btnlock[i]->SetActive(!isOpen);
        btnActive[i]->SetActive(isOpen && isChosen);
        btnUnactive[i]->SetActive(isOpen && !isChosen);
        const bool hasReward = Story().CanGetRewardForLv(level) || Story().CanGetStoryChapterReward(level);
        GameUtil::SetRedPoint(btnUnactive[i].Get(), hasReward);
    }
}

void StoryMapController::SetStoryChapterMap() {
    ShowTabs();
    targetReward->UpdateState();
    // GotoChapter also refills the pages, so the chapters of the new difficulty appear without a
    // separate Refresh.
    if (Story().curMaxStoryChapterConfig)
        pageCtrl->GotoChapter(Story().curMaxStoryChapterConfig->ChapterId());
}

// Page 2, chapter 3 at difficulty 1 gives parent id 2103. A chapter counts as open once its first
// wave is. The map turns to the page and the current chapter is set before the wave panel is
// created on top.
void StoryMapController::OpenChapter(int chapterId, int id, int waveId) {
    const int level = Story().curChapterLevel, parentId = chapterId * 1000 + level * 100 + id;
    if (!Story().IsOpen(level, parentId, 1)) {
        WeakTipCtrl::CreateTip("story_not_open");
        return;
    }
    pageCtrl->GotoChapter(chapterId);
    Story().curStoryChapterConfig = Story().GetStoryChapterEntity(parentId);
    StoryWaveChooseController::Create(Story().GetWaveConfigByParentId(parentId), waveId);
}

void StoryMapController::OnResume() {
    UIRootComponent::OnResume();
    Story().ChooseLevel(tempLevel_);
    // The exchange reads and clears the flag in one step, so a new chapter is celebrated once and
    // not at each return to the map.
    if (!std::exchange(Story().IsUnlockNewChapter, false)) return;
    Story().lastDefaulStoryChapterConfig = Story().curMaxStoryChapterConfig;
    // GotoChapter has to come first: it creates the page if it is new and makes it the one that
    // CurrentPage returns.
    pageCtrl->GotoChapter(Story().curMaxStoryChapterConfig->ChapterId());
    pageCtrl->CurrentPage().effect->ShowOpenEffect();
}

// The chaos button does not depend on the difficulty, so it is refreshed before the early return.
void StoryMapController::ShowData() {
    chaosStoryBtn->Child("lock")->SetActive(!IsChaosOpen());
    GameUtil::SetRedPoint(chaosStoryBtn.Get(), ChaosStoryManager::Instance().HasBox());
    // A panel above the map may have chosen another difficulty; the map waits until it has its own again.
    if (Story().curChapterLevel != tempLevel_) return;
    ShowTabs();
    ShowProgress();
    pageCtrl->Refresh();
    targetReward->UpdateState();
}

void StoryMapController::OnChaosStory() {
    const int condition = GlobalConfig::Instance().chaosStoryOpenCondition;
    if (Story().IsPassId(condition)) {
        if (GotoFucManager::Instance().IsLevelFull(WndType::ChaosStory, true)) ChaosStoryPanel::Open();
        return;
    }
    const StoryPlace place = UnpackParentId(condition / 100);
    WeakTipCtrl::Create(LanguageTool::GetText(
        "story_pass_limit_tip", LanguageTool::GetText("story_level_" + std::to_string(place.difficult)),
        place.levelId));
}

}  // namespace lordward
