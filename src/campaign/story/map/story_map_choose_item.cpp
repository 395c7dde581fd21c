#include "campaign/story/map/story_map_choose_item.h"

#include "campaign/story/story_manager.h"
#include "campaign/story/waves/story_wave_choose_controller.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "story_chapter_entity.pb.h"
#include "story_chapter_wave_entity.pb.h"
#include "tables/modes/story_ids.h"
#include "ui/controls/red_point.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(StoryMapChooseItem);

namespace {

StoryManager& Story() { return StoryManager::Instance(); }

int DisplayNumber(const StoryChapterEntity& row) { return row.Id() + (row.ChapterId() - 1) * 10; }

Vector3 PlaceOf(const StoryChapterEntity& row) {
    const auto* places = Find(GlobalConfig::Instance().storyMapPosition, row.Icon());
    const Vector3* place = places ? Find(*places, row.Id()) : nullptr;
    return place ? *place : Vector3(0);
}

}  // namespace

void StoryMapChooseItem::Init(const StoryChapterEntity& row) {
    config_ = &row;
    Owner()->SetName(std::to_string(row.ChapterId()) + "_" + std::to_string(row.Id()));
    Owner()->SetLocalPosition(PlaceOf(row));
    BindClick(item, Bind<&StoryMapChooseItem::OnClick>(this));
    GameUtil::SetRedPoint(item.Get(), Story().ChapterWaveReward(row));

    const int parentId = GetParentId(row);
    starObj->SetActive(!IsLocked());
    lockObj->SetActive(IsLocked());
    icon->SetSprite(IsCurrent() ? "map_point_now" : "map_point");
    icon->SetLook(IsLocked() ? Look::Grey : Look::Normal);
    nameLab->SetText(IsLocked() ? "" : std::to_string(DisplayNumber(row)));
    starCount->SetText(std::to_string(Story().GetStartCountByParentId(parentId)) + "/" +
                       std::to_string(Story().GetChapterTotalStarCount(parentId)));
}

bool StoryMapChooseItem::IsLocked() const {
    const StoryChapterEntity* furthest = Story().curMaxStoryChapterConfig;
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
    if (config_->Level() > 1 && !Story().IsOpen(config_->Level(), parentId, 1)) {
        const std::string below = "trial_story_level_" + std::to_string(config_->Level() - 1);
        WeakTipCtrl::Create(LanguageTool::GetText("story_pass_limit_tip", LanguageTool::GetText(below),
                                                  DisplayNumber(*config_)));
        return;
    }
    Story().curStoryChapterConfig = config_;
    StoryWaveChooseController::Create(Story().GetWaveConfigByParentId(parentId), -1);
}

}  // namespace lordward
