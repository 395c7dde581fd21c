#include "items/tips/get_path_item.h"

#include <algorithm>

#include "campaign/story/story_manager.h"
#include "campaign/story/sweep/story_sweep_result_controller.h"
#include "campaign/story/waves/story_wave_choose_controller.h"
#include "config/language_tool.h"
#include "get_path_entity.pb.h"
#include "items/knapsack_manager.h"
#include "story_chapter_wave_entity.pb.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/navigation/wnd_type.h"

namespace lordward {

REGISTER_COMPONENT(GetPathItem);

namespace {

// How often a wave of the campaign can still be fought today; empty for other ways.
std::string FightsLeft(const GetPathEntity& path) {
    const auto& values = path.Params();
    if (path.Function() != WndType::Copy || values.size() < 4) return "";
    const int parentId = (values[1] * 100000 + values[0] * 10000 + values[2] * 100 + values[3]) / 100;
    const auto& waves = StoryManager::Instance().GetWaveConfigByParentId(parentId);
    const auto wave =
        std::ranges::find_if(waves, [&](const auto& entry) { return entry->Id() == values[3]; });
    if (wave == waves.end()) return "";
    return LanguageTool::GetText("get_path_copy_cout", StoryManager::Instance().GetElitesStoryCount(**wave));
}

}  // namespace

void GetPathItem::SetConfig(const GetPathEntity& path, SystemDelegate::VoidDelegate onGone, Wanted wanted) {
    config_ = &path;
    onGone_ = std::move(onGone);
    wanted_ = std::move(wanted);
    const bool isOpen = KnapsackManager::IsOpen(path);
    gotoDesc->SetText(LanguageTool::GetText(path.Desc()));
    gotoDesc->SetAlpha(isOpen ? 1 : 0.5f);
    openMark->SetActive(isOpen);
    lockMark->SetActive(!isOpen);
    disCount->SetText(isOpen ? FightsLeft(path) : "");
    BindClick(this, Bind<&GetPathItem::onClick>(this));
}

void GetPathItem::onClick() {
    if (config_->Function() == 0) return;
    StorySweepResultController::ShowHasItems = wanted_.has_value();
    if (wanted_) StoryManager::Instance().SetStorySweepBag(*wanted_);
    StoryWaveChooseController::createTip = config_->Function() == WndType::Copy;
    const std::vector<int> values(config_->Params().begin(), config_->Params().end());
    if (GotoFucManager::Instance().GotoFunctionOfId(config_->Function(), values)) {
        onGone_();
    } else {
        StoryWaveChooseController::createTip = false;
    }
}

}  // namespace lordward
