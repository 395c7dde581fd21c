/*
 * Draws one chapter on the story map and opens its waves when it is tapped. Init stores the row,
 * and the questions whether the chapter is locked or current are answered from that row and the
 * story manager's furthest chapter and wave, so Init has to come before them. On two chapters a
 * guide hero with a speech bubble may stand beside the place, depending on the tutorial and on
 * what has been passed. A tap checks the lock first, then the difficulty level, and then hands the
 * chapter over to the wave window.
 */
#include "campaign/story/map/story_map_choose_item.h"

#include "battle/ui/view_hooks.h"
#include "campaign/hooks.h"
#include "campaign/story/story_manager.h"
#include "campaign/story/waves/story_wave_choose_controller.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "engine/core/tween.h"
#include "story_chapter_entity.pb.h"
#include "story_chapter_wave_entity.pb.h"
#include "tables/modes/story_ids.h"
#include "ui/controls/red_point.h"
#include "ui/models/view_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(StoryMapChooseItem);

namespace {

constexpr int stargazer = 7015, duellist = 7020;  // models
constexpr Vector3 guidePlace{54.5f, -28.5f, -300};
constexpr float guideSize = 40;

StoryManager& Story() { return StoryManager::Instance(); }

// Numbers run on across chapters in steps of ten: place 4 of chapter 3 is shown as 24.
int DisplayNumber(const StoryChapterEntity& row) { return row.Id() + (row.ChapterId() - 1) * 10; }

// Looks up the picture first and then the place on it. If either is missing, the item goes to the
// origin of its parent.
Vector3 PlaceOf(const StoryChapterEntity& row) {
    const auto* places = Find(GlobalConfig::Instance().storyMapPosition, row.Icon());
    const Vector3* place = places ? Find(*places, row.Id()) : nullptr;
    return place ? *place : Vector3(0);
}

}  // namespace

void StoryMapChooseItem::Init(const StoryChapterEntity& row) {
    // Keeps the address, not a copy, so the row has to outlive the item. The calls below that take
    // no row depend on this pointer.
    config_ = &row;
    Owner()->SetName(std::to_string(row.ChapterId()) + "_" + std::to_string(row.Id()));
    Owner()->SetLocalPosition(PlaceOf(row));
    BindClick(item, Bind<&StoryMapChooseItem::OnClick>(this));
    GameUtil::SetRedPoint(item.Get(), Story().ChapterWaveReward(row));

    BindClick(guideBtn, Bind<&StoryMapChooseItem::OnGuideHero>(this));
    ShowGuideHero();

    const int parentId = GetParentId(row);
    starObj->SetActive(!IsLocked());
    lockObj->SetActive(IsLocked());
    icon->SetSprite(IsCurrent() ? "map_point_now" : "map_point");
    icon->SetLook(IsLocked() ? Look::Grey : Look::Normal);
    nameLab->SetText(IsLocked() ? "" : std::to_string(DisplayNumber(row)));
    starCount->SetText(std::to_string(Story().GetStartCountByParentId(parentId)) + "/" +
                       std::to_string(Story().GetChapterTotalStarCount(parentId)));
}

int StoryMapChooseItem::GuideHero() const {
    constexpr int lastTask = 27;  // the last task of the tutorial for new players
    const auto isPassed = [](int parentId) {
        const auto& waves = Story().GetWaveConfigByParentId(parentId);
        // A chapter without waves counts as not passed, and the test also keeps back() from being
        // called on an empty list. Passed means that its last wave is passed on level 1.
        return !waves.empty() && Story().IsPass(1, parentId, waves.back()->Id());
    };
    // The hero at 1104 shows while the guide is on, from the end of 1102 until the first wave of
    // 1105 opens. The one at 1107 needs that wave passed and a main task below 27: task 26 shows
    // him, 27 doesn't.
    switch (GetParentId(*config_)) {
        case 1104:
            return battleViewHooks.isGuideOn() && isPassed(1102) && !Story().IsOpen(1, 1105, 1) ? stargazer
                                                                                                : 0;
        case 1107:
            return campaignHooks.mainLineTask() < lastTask && Story().IsPass(1, 1105, 1) ? duellist : 0;
        default:
            return 0;
    }
}

void StoryMapChooseItem::ShowGuideHero() {
    constexpr int showsHim = 442;
    // During this task everything stays as it is: the bubble is neither shown nor hidden, and a
    // model already there remains.
    if (campaignHooks.tutorialTask() == showsHim) return;
    const int hero = GuideHero();
    dialogObj->SetActive(hero != 0);
    guideBtn->SetActive(hero != 0);
    if (hero == 0) return modelPos->DestroyChildren(true);
    // The hero stands behind the lord, or alone once the lord has gone on to the next place.
    const bool isPassed = !IsLocked() && !IsCurrent();
    dialogObj->SetLocalPosition({isPassed ? -36 : 158, 145, 0});
    dialogLab->SetTextKey(hero == stargazer ? "story_map_dialog_guide_hero"
                                            : "story_map_dialog_guide_hero_7020");
    // A model that is already there is kept, so a repeated Init neither doubles it nor pulls it
    // out of its flight.
    if (!modelPos->Children().empty()) return;
    modelPos->SetLocalPosition(guidePlace);
    modelPos->SetLocalScale(Vector3(guideSize));
    ViewManager::Instance().CreateUIModel(hero, modelPos.Get(), 1, "UI", "Hero");
}

// The hero comes flying from the corner.
void StoryMapChooseItem::OnGuideHero() {
    constexpr float seconds = 1;
    // Starts at the far place with size 100 and shrinks to 40 on the way to guidePlace. The depth
    // is the same at both ends, so the model keeps its layer, and both movements take one second
    // of real time, so they arrive together.
    modelPos->SetLocalPosition({-556, -312, guidePlace.z});
    modelPos->SetLocalScale(Vector3(100));
    Tween::MoveLocalTo(modelPos.Get(), guidePlace, seconds).RealTime();
    Tween::ScaleTo(modelPos.Get(), guideSize, seconds).RealTime();
}

bool StoryMapChooseItem::IsLocked() const {
    const StoryChapterEntity* furthest = Story().curMaxStoryChapterConfig;
    // With the furthest chapter at 1105, the places 1104 and 1105 are open and 1106 is locked.
    // While no furthest chapter is known, all are locked.
    return !furthest || GetParentId(*config_) > GetParentId(*furthest);
}

bool StoryMapChooseItem::IsCurrent() const {
    const StoryChapterWaveEntity* next = Story().curMaxStoryChapterWaveConfig;
    // After the last battle of all there is no next one.
    return next && next->ParentId() == GetParentId(*config_) &&
           Story().GetStartCountByParentIdAndId(next->ParentId(), next->Id()) == 0;
}

void StoryMapChooseItem::OnClick() {
    const int parentId = GetParentId(*config_);
    if (IsLocked()) {
        WeakTipCtrl::CreateTip("server_error_message_8801");
        return;
    }
    // Reaching the chapter isn't enough on a higher level: its first wave must be open there too.
    // The tip names the level below, so on level 2 it uses story_level_1.
    if (config_->Level() > 1 && !Story().IsOpen(config_->Level(), parentId, 1)) {
        const std::string below = "story_level_" + std::to_string(config_->Level() - 1);
        WeakTipCtrl::Create(LanguageTool::GetText("story_pass_limit_tip", LanguageTool::GetText(below),
                                                  DisplayNumber(*config_)));
        return;
    }
    // Set before the window is created, so that the window finds the chosen chapter in the
    // manager.
    Story().curStoryChapterConfig = config_;
    StoryWaveChooseController::Create(Story().GetWaveConfigByParentId(parentId), -1);
}

}  // namespace lordward
