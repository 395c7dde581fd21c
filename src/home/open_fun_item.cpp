#include "home/open_fun_item.h"

#include <algorithm>

#include "battle/ui/results/battle_end_wnd.h"
#include "campaign/story/story_manager.h"
#include "config/language_tool.h"
#include "function_entity.pb.h"
#include "player/player_manager.h"
#include "story_chapter_wave_entity.pb.h"
#include "tables/modes/story_ids.h"
#include "ui/panels/ui_manager.h"

namespace lordward {

REGISTER_COMPONENT(OpenFunItem);

namespace {

bool IsStoryDone(const FunctionEntity& row) {
    return row.ChapterParentId() == 0 ||
           StoryManager::Instance().hasCompleteStory(row.ChapterParentId(), row.ChapterWaveId());
}

// The text of the condition that isn't met yet: first the wave that has to be won, then the level.
std::string ConditionOf(const FunctionEntity& row) {
    if (IsStoryDone(row)) return LanguageTool::GetText("player_level_up_openlevel", row.OpenLevel());
    const auto& waves = StoryManager::Instance().GetWaveConfigByParentId(row.ChapterParentId());
    const auto wave = std::ranges::find(waves, row.ChapterWaveId(), &StoryChapterWaveEntity::Id);
    if (wave == waves.end()) return "";
    return LanguageTool::GetText("player_level_up_openchapter", LanguageTool::GetText(WaveTitleKey(**wave)));
}

// Leaves for a function's window, and also the battle whose result lies below the new level. The tutorial may
// keep the player there.
void LeaveFor(int function) {
    const Ref<UIComponent> result = UIManager::GetInstance().GetUIComponentByName(BattleEndWnd::PATH);
    if (result) dynamic_cast<BattleEndWnd&>(*result).QuitGame();
    if (!result || result->IsClosed()) BattleLoseWnd::GoTo(function);
}

}  // namespace

void OpenFunItem::OnCreate() { BindClick(funBg, Bind<&OpenFunItem::GoTo>(this)); }

void OpenFunItem::Init(const FunctionEntity& row, Callback<void()> close) {
    function_ = row.Id();
    close_ = std::move(close);
    const bool isOpen = IsStoryDone(row) && PlayerManager::Instance().GetPlayerLevel() >= row.OpenLevel();
    funIcon->SetSprite(row.FunctionIcon());
    funName->SetText(LanguageTool::GetText(row.FunctionName()));
    funDesc->SetText(row.Desc().empty() ? "" : LanguageTool::GetText(row.Desc()));
    conditionLab->SetText(isOpen ? LanguageTool::GetText("player_function_open") : ConditionOf(row));
    SetStatus(isOpen);
}

void OpenFunItem::InitNoFunction(Callback<void()> close) {
    function_ = 0;
    close_ = std::move(close);
    funIcon->SetSprite("fun_0");
    funName->SetText(LanguageTool::GetText("player_level_up_no_function_title"));
    funDesc->SetText("");
    conditionLab->SetText(LanguageTool::GetText("player_level_up_no_function"));
    SetStatus(false);
}

void OpenFunItem::SetStatus(bool isOpen) {
    isOpen_ = isOpen;
    unlockObj->SetActive(isOpen);
    funBg->SetSprite(isOpen ? "row_chosen" : "row");
    conditionLab->SetColor(Rgb(isOpen ? 0x86ea74 : 0x9fb2d6));
    for (const auto& label : {funName, funDesc}) label->SetAlpha(isOpen ? 1.0f : 0.6f);
    funIcon->SetAlpha(isOpen ? 1.0f : 0.6f);
}

void OpenFunItem::GoTo() const {
    // Going to the function may end this card, so the callback is copied.
    const auto close = close_;
    if (isOpen_ && function_ > 0) LeaveFor(function_);
    close();
}

}  // namespace lordward
