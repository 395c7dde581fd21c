/*
 * Draws one wave of a chapter with its title, stars, boss and chapter reward, and shows whether it
 * is locked or selected. Init stores the row and the boss flag first, because the later steps read
 * them. Refresh and SetSelect both end in SetItemStatus, which derives the whole look from the
 * lock, the selection and the boss flag.
 */
#include "campaign/story/waves/story_chapter_wave_item.h"

#include "base_entity.pb.h"
#include "campaign/story/story_manager.h"
#include "config/language_tool.h"
#include "story_chapter_entity.pb.h"
#include "story_chapter_wave_entity.pb.h"
#include "tables/modes/story_ids.h"
#include "ui/display/colors.h"
#include "ui/display/item_texts.h"
#include "ui/hooks.h"
#include "ui/items/item_cell.h"

namespace lordward {

REGISTER_COMPONENT(StoryChapterWaveItem);

void StoryChapterWaveItem::Init(const StoryChapterWaveEntity& config) {
    config_ = &config;
    isSelect_ = false;
    const int model = config.IsBoss() > 0 ? uiHooks.modelOfMonster(config.IsBoss()) : 0;
    // A boss without a model is shown as an ordinary wave, since there would be no picture for it.
    isBoss_ = model > 0;
    Owner()->SetName("wave_" + std::to_string(config.Id()));
    waveTitle->SetText(isBoss_ ? LanguageTool::GetText("story_boss_lab")
                               : LanguageTool::GetText("story_chapter_check", config.Id()));
    nameLab->SetText(LanguageTool::GetText(WaveTitleKey(config)));
    bossLabObj->SetActive(isBoss_);
    if (isBoss_) bossIcon->SetSprite("monster_" + std::to_string(model));
    ShowChapterReward();
    Refresh();
}

void StoryChapterWaveItem::ShowChapterReward() {
    const StoryChapterEntity* chapter = StoryManager::Instance().GetStoryChapterEntity(config_->ParentId());
    // The reward appears once per chapter, at a boss, and only in difficulty 1. The test for an
    // empty list also protects the access to its first entry below.
    const bool isShown = isBoss_ && chapter && chapter->Level() == 1 && !chapter->ChapterReward().empty();
    chapterRewardObj->SetActive(isShown);
    if (!isShown) return;
    const int item = chapter->ChapterReward()[0].Type();
    ItemCell::Create(chapterReward.Get(), item, 0, 0.55f);
    chapterRewardName->SetText(GameUtil::GetItemNameById(item));
    chapterRewardName->SetColor(GameUtil::GetItemQualityColor(item));
}

// Asked anew each time and not stored, so a wave that has opened meanwhile looks open after the
// next Refresh.
bool StoryChapterWaveItem::IsLock() const {
    return !StoryManager::Instance().IsOpen(GetStoryChapterWaveId(*config_));
}

void StoryChapterWaveItem::Refresh() {
    const int won = StoryManager::Instance().GetStartCountByParentIdAndId(config_->ParentId(), config_->Id());
    for (std::size_t i = 0; i < stars.size(); ++i) stars[i]->SetSprite(int(i) < won ? "star2" : "unstar");
    SetItemStatus();
}

void StoryChapterWaveItem::SetSelect(bool isSelect) {
    // A locked wave ignores deselecting too, so isSelect_ keeps its value.
    if (IsLock()) return;
    isSelect_ = isSelect;
    SetItemStatus();
}

void StoryChapterWaveItem::SetItemStatus() {
    const bool isLocked = IsLock();
    lockObj->SetActive(isLocked);
    starObj->SetActive(!isLocked);
    const std::string kind = isBoss_ ? "FB_jy_" : "FB_pt_";
    // The lock wins over the selection: a selected boss wave has FB_jy_xz when open, but FB_jy_wjs
    // when locked.
    bg->SetSprite(kind + (isLocked ? "wjs" : isSelect_ ? "xz" : "mr"));
    bossIcon->SetLook(isLocked ? Look::Grey : Look::Normal);
    // The text must follow the same rule as the background, or a locked wave would get the dark
    // colours meant for the selected one.
    const bool isOnGold = isSelect_ && !isLocked;
    waveTitle->SetColor(Rgb(isOnGold ? 0x4a2c05 : isLocked ? 0x9fb2d6 : 0xf4f1e6));
    nameLab->SetColor(Rgb(isOnGold ? 0x6d4715 : 0x9fb2d6));
}

}  // namespace lordward
