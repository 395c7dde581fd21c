/*
 * Keeps the reward box on the story map in step with the player's furthest chapter. UpdateState
 * does all the drawing from StoryManager's current rows and holds no state of its own, so the map
 * and the timer may call it at any moment. A tap on the present reward opens the list for the
 * whole difficulty.
 */
#include "campaign/story/rewards/story_target_reward_ctrl.h"

#include "campaign/story/rewards/story_limit_start_reward_ctrl.h"
#include "campaign/story/story_manager.h"
#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "story_chapter_entity.pb.h"
#include "tables/modes/story_ids.h"
#include "ui/controls/red_point.h"
#include "ui/items/item_cell.h"

namespace lordward {

REGISTER_COMPONENT(StoryTargetRewardCtrl);

namespace {

// The present reward is large, the next one small and grey.
constexpr float currentScale = 0.83f, nextScale = 0.57f;

// The old cell has to go first, because UpdateState runs again and again and cells would pile up.
// A chapter without a reward leaves the place empty, and of several rewards the first is shown.
// The cell takes no touches, so that a tap is left to the button around it.
void ShowReward(SceneObject* place, const StoryChapterEntity& chapter, float scale, Look look) {
    place->DestroyChildren(true);
    if (chapter.ChapterReward().empty()) return;
    const auto& reward = chapter.ChapterReward()[0];
    ItemCell& cell = ItemCell::Create(place, reward.Type(), reward.Num(), scale);
    for (const auto& picture : {cell.iconSp, cell.itemQuality}) picture->SetLook(look);
    SetTouchable(cell.Owner(), false);
}

// Gives the stars won and the stars to be had, such as 27/30 ★.
std::string StarsOf(const StoryChapterEntity& chapter) {
    const StoryManager& story = StoryManager::Instance();
    const int parentId = GetParentId(chapter);
    return FormatText("{0}/{1} ★", story.GetStartCountByParentId(parentId),
                      story.GetChapterTotalStarCount(parentId));
}

// A late reward reads the same whether it can still be bought or not; the list tells the two
// apart. While the reward is neither ready nor late, the text stays empty.
std::string GetDesc(StoryLimitStartRewardType state) {
    switch (state) {
        case StoryLimitStartRewardType::Get:
            return LanguageTool::GetText("story_full_start_get");
        case StoryLimitStartRewardType::Got:
            return LanguageTool::GetText("story_full_start_got");
        case StoryLimitStartRewardType::Supply:
        case StoryLimitStartRewardType::Time:
            return LanguageTool::GetText("story_full_start_time");
        default:
            return "";
    }
}

}  // namespace

void StoryTargetRewardCtrl::OnCreate() {
    nextTitle->SetText(LanguageTool::GetText("next_chapter_reward"));
    BindClick(currentReward, Bind<&StoryTargetRewardCtrl::OnClickCurrentReward>(this));
    // The time for a reward may run out while the map is open.
    CallLater(Bind<&StoryTargetRewardCtrl::UpdateState>(this), 30, 30);
}

void StoryTargetRewardCtrl::UpdateState() {
    const StoryManager& story = StoryManager::Instance();
    const StoryChapterEntity* current = story.curMaxStoryChapterConfig;
    // Without a furthest chapter the whole box is hidden. A later call switches it on again, which
    // is why this comes before the early return.
    Owner()->SetActive(current != nullptr);
    if (!current) return;
    const int number = (current->ChapterId() - 1) * 10 + current->Id();
    currentTitle->SetText(LanguageTool::GetText("chapter_reward", number));
    starLab->SetText(StarsOf(*current));
    currentDesc->SetText(GetDesc(story.RecviveStoryChapterReward(*current)));
    ShowReward(currentCell.Get(), *current, currentScale, Look::Normal);
    // This asks about the whole difficulty, not just the chapter shown. The effect and the red
    // point can therefore be on for an earlier chapter, whose reward the player finds in the list
    // that a tap opens.
    const bool hasReward = story.CanGetStoryChapterReward(current->Level());
    rewardEffect->SetActive(hasReward);
    GameUtil::SetRedPoint(Owner(), hasReward);

    const StoryChapterEntity* next = story.GetCurMaxNextStoryChapterReward();
    // After the last chapter of the difficulty there is no next reward, and its part of the box
    // disappears.
    nextReward->SetActive(next != nullptr);
    if (next) ShowReward(nextCell.Get(), *next, nextScale, Look::Grey);
}

void StoryTargetRewardCtrl::OnClickCurrentReward() {
    if (const StoryChapterEntity* current = StoryManager::Instance().curMaxStoryChapterConfig) {
        StoryLimitStartRewardCtrl::Create(current->Level());
    }
}

}  // namespace lordward
