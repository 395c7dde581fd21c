/*
 * Fills a grid with an icon and a name for each camp that the chapter's row lists.
 */
#include "campaign/story/waves/story_camp_limit_ctrl.h"

#include "config/language_tool.h"
#include "story_chapter_entity.pb.h"
#include "ui/display/colors.h"
#include "ui/lists/object_pool.h"

namespace lordward {

REGISTER_COMPONENT(StoryCampLimitCtrl);
REGISTER_COMPONENT(CampItemCtrl);

StoryCampLimitCtrl::StoryCampLimitCtrl() = default;
StoryCampLimitCtrl::~StoryCampLimitCtrl() = default;

void StoryCampLimitCtrl::Init(const StoryChapterEntity& chapter) {
    // The pool is created once and kept for later chapters.
    if (!campPool_) campPool_ = ObjectPool::Create(campPreObj.Get());
    // Takes back the cells of the former chapter first; otherwise a second Init would add to them.
    campPool_->RecycleItems();
    for (int camp : chapter.RequireCamps()) campPool_->GetItem(campGrid)->Get<CampItemCtrl>()->Init(camp);
    campGrid->Reposition();
}

void CampItemCtrl::Init(int campId) {
    campIcon->SetSprite(GameUtil::GetCampSpriteName(campId));
    campName->SetText(LanguageTool::GetText("hero_camp_" + std::to_string(campId)));
}

}  // namespace lordward
