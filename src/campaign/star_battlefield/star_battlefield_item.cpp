/*
 * Draws one chapter of the list and handles its chest. Init picks one of four looks from the
 * manager's progress data, and ShowState applies it, with a countdown where something is still to
 * happen. A click on the chest either claims it or previews its contents, depending on whether the
 * chapter is passed.
 */
#include "campaign/star_battlefield/star_battlefield_item.h"

#include "base_entity.pb.h"
#include "campaign/star_battlefield/star_battlefield_mgr.h"
#include "config/language_tool.h"
#include "star_chapter_entity.pb.h"
#include "ui/rewards/show_reward_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(StarBattlefieldItem);

namespace {
StarBattlefieldMgr& Stars() { return StarBattlefieldMgr::Instance(); }
}  // namespace

void StarBattlefieldItem::OnCreate() { BindClick(rewardObj, Bind<&StarBattlefieldItem::OnChest>(this)); }

void StarBattlefieldItem::Init(const StarChapterEntity& chapter, Callback<void()> onTimeOver) {
    // Both members have to be set before ShowState, which reads the chapter's id and hands the
    // callback to the countdown.
    chapter_ = &chapter;
    onTimeOver_ = std::move(onTimeOver);
    nameLab->SetText(LanguageTool::GetText("chapter_name_format", chapter.ChapterId()));
    const StarChapterWaveInfo* info = Stars().GetChapterWaveInfo(chapter.ChapterId());
    ShowChest(info);
    // After the last chapter there is no next one to wait for, so it shows the waiting look
    // itself. This has to be tested before the plain passed look, which would also match.
    const bool isLastPassed = info && info->isPassed && chapter.ChapterId() == Stars().LastChapterId();
    // No progress entry means that the chapter hasn't opened. The current chapter can be in that
    // state too, and is then shown as waiting rather than locked.
    const bool isNext = !info && Stars().starChapterInfo->currChapterId == chapter.ChapterId();
    if (isNext || isLastPassed)
        return ShowState("star_waiting", LanguageTool::GetText("waiting_txt"), "open_txt");
    if (!info) return ShowState("star_locked", LanguageTool::GetText("skill_tips_not_stady"), nullptr);
    if (info->isPassed) return ShowState("star_passed", LanguageTool::GetText("chapter_passed"), nullptr);
    ShowState("star_open", LanguageTool::GetText("left_chapter_wave_format", info->leftWave), "reset_txt");
}

// `after`: the text key of what happens when the time is over, or none if no time is shown.
void StarBattlefieldItem::ShowState(const char* picture, const std::string& state, const char* after) {
    ground->SetSprite(picture);
    stateLab->SetText(state);
    // A passed chapter has no countdown either, so the missing progress entry is what tells a
    // locked one apart.
    lockObj->SetActive(!after && !Stars().GetChapterWaveInfo(chapter_->ChapterId()));
    timeObj->SetActive(after);
    if (!after) return;
    afterLab->SetTextKey(after);
    timeLab->Begin(Stars().starChapterInfo->refreshTime, onTimeOver_);
}

void StarBattlefieldItem::ShowChest(const StarChapterWaveInfo* info) {
    const bool isThere = info && Stars().CanReceiveReward(*info);
    rewardObj->SetActive(isThere);
    // CanReceiveReward doesn't look at whether the chapter is passed, so the effect checks it
    // here: an open chapter shows its chest without the effect.
    effectObj->SetActive(isThere && info->isPassed);
}

// Until the chapter is passed, its chest only shows what is in it.
void StarBattlefieldItem::OnChest() {
    const int id = chapter_->ChapterId();
    const StarChapterWaveInfo* info = Stars().GetChapterWaveInfo(id);
    if (info && info->isPassed) return Stars().ReceiveReward(id);
    // In the last chapter the preview switches to the repeat reward once the server allows it.
    const bool isRepeated = id == Stars().LastChapterId() && info && info->canRecvRepeat;
    ShowRewardCtrl::Create(RewardsOf(isRepeated ? chapter_->RepeatReward() : chapter_->ChapterReward()),
                           LanguageTool::GetText("chapter_passed_box"), "", "", ShowRewardCtrl::FirstButton);
}

}  // namespace lordward
