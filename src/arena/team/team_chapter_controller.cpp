/*
 * Runs a wheel of team copies, with the chosen one in the centre and its details beside it.
 * centre_ is the index of that copy in the manager's sorted list, and places_ holds the wheel
 * position of each slot. A move shifts both in opposite directions, so a slot keeps its copy while
 * it slides. The details are hidden during a move and return when the slot that reaches the centre
 * calls ItemMoveOver. SelectChapter and TurnDifficulty set what SetInfo then shows.
 */
#include "arena/team/team_chapter_controller.h"

#include <algorithm>
#include <cmath>

#include "arena/line_up/team_embattle_controller.h"
#include "arena/team/team_chapter_manager.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "player/player_info.h"
#include "pvp/pvp_constants.h"
#include "team_chapter_entity.pb.h"
#include "ui/display/colors.h"
#include "ui/display/game_texts.h"
#include "ui/items/reward_grid.h"
#include "ui/navigation/opens.h"

namespace lordward {

REGISTER_COMPONENT(TeamChapterController);

OPENS(TeamCopy, TeamChapterController);

namespace {

// The number of wheel positions, 0 to 4. MoveChange wraps the slots' places by it, whatever the
// number of copies.
constexpr int slots = 5;

TeamChapterManager& Teams() { return TeamChapterManager::Instance(); }

// Wraps a number into 0 to count - 1, also one below 0.
int Wrap(int number, int count) { return count < 1 ? 0 : (number % count + count) % count; }

}  // namespace

void TeamChapterController::OnCreate() {
    UIComponent::OnCreate();
    BindButtons();
    // Sorted before the slots are filled, because ShowItem and SelectChapter look up copies by
    // their index in this order.
    Teams().TeamCopyListSort();
    for (std::size_t slot = 0; slot < TeamCopyItemList.size(); ++slot) {
        // The place must be added before ShowItem, which reads places_ at this slot.
        places_.push_back(static_cast<int>(slot));
        ShowItem(slot);
        TeamCopyItemList[slot]->PutTo(places_[slot]);
    }
    SelectChapter();
}

void TeamChapterController::BindButtons() {
    BindClick(createBtn, Bind(this, [this] {
                  TeamChapterManager::CreateTeam(chapterId_,
                                                 At(Teams().GetDifficulty(chapterId_), difficultySort_));
              }));
    BindClick(teamListBtn, [] { Teams().showRooms(PvpPlayId::TeamStory); });
    BindClick(battleTeam, [] { TeamEmbattleController::Create(PvpPlayId::TeamStory); });
    // Step -1 moves the slots one place down and centre_ one copy ahead; step 1 does the reverse.
    BindClick(c_nextBtn, Bind(this, [this] { MoveChange(-1); }));
    BindClick(c_lastBtn, Bind(this, [this] { MoveChange(1); }));
    BindClick(d_nextBtn, Bind(this, [this] { TurnDifficulty(1); }));
    BindClick(d_lastBtn, Bind(this, [this] { TurnDifficulty(-1); }));
    TouchListener::Of(bgClick).onDragStart = [](SceneObject*) {};
    TouchListener::Of(bgClick).onDragEnd = Bind<&TeamChapterController::OnRelease>(this);
}

void TeamChapterController::ShowData() {
    for (std::size_t slot = 0; slot < places_.size(); ++slot) ShowItem(slot);
    SetInfo();
}

void TeamChapterController::OnRelease() {
    constexpr float shortestPull = 50;
    const float way = Touch::Total().x;
    // A pull of 50 or less counts as a slip. One to the left gives -1 and so brings the next copy.
    if (std::abs(way) > shortestPull) MoveChange(way < 0 ? -1 : 1);
}

void TeamChapterController::ShowItem(std::size_t slot) {
    const int count = static_cast<int>(Teams().GetTeamCopyList().size());
    // The place on the wheel becomes an offset from the centre, and the sum wraps around the list:
    // with 3 copies, centre 0 and offset -1 it is 2. If there are fewer copies than slots, a copy
    // appears more than once.
    int place = Wrap(centre_ + TeamChapterItem::OffsetOf(places_[slot]), count);
    const TeamChapterEntity* row = Teams().GetTeamChapterEntityBySort(place);
    // A slot without a copy is hidden.
    TeamCopyItemList[slot]->Owner()->SetActive(row);
    if (row) TeamCopyItemList[slot]->SetInfo(*row);
}

// The slot that jumps from one hidden end of the wheel to the other gets the copy that belongs there.
void TeamChapterController::MoveChange(int step) {
    const int count = static_cast<int>(Teams().GetTeamCopyList().size());
    // Further moves are ignored until the running one ends, so the places can't change under the
    // animation.
    if (isMoveItem_ || count == 0) return;
    isMoveItem_ = true;
    showObj->SetActive(false);
    centre_ = Wrap(centre_ - step, count);
    for (std::size_t slot = 0; slot < places_.size(); ++slot) {
        // With step 1 a slot at place 4 goes to 0; with step -1 one at 0 goes to 4.
        const int place = places_[slot] = Wrap(places_[slot] + step, slots);
        ShowItem(slot);
        const bool jumps = place == (step > 0 ? TeamChapterItem::FarLeft : TeamChapterItem::FarRight);
        if (jumps) {
            TeamCopyItemList[slot]->PutTo(place);
        } else {
            // One slot arrives at the centre in a move, and that one alone gets the callback, so
            // ItemMoveOver runs once.
            TeamCopyItemList[slot]->MoveTo(place, place == TeamChapterItem::Centre
                                                      ? Bind<&TeamChapterController::ItemMoveOver>(this)
                                                      : SystemDelegate::VoidDelegate());
        }
    }
}

void TeamChapterController::ItemMoveOver() {
    // Cleared before SelectChapter, since SetInfo keeps the details hidden while this is set.
    isMoveItem_ = false;
    SelectChapter();
}

void TeamChapterController::SelectChapter() {
    const auto& copies = Teams().GetTeamCopyList();
    // Without copies the chapter is 0, and nothing is read from the empty list.
    chapterId_ = copies.empty() ? 0 : At(copies, centre_);
    // Back to the first difficulty, because the old index may not exist in the new chapter's list.
    difficultySort_ = 0;
    SetInfo();
}

void TeamChapterController::TurnDifficulty(int step) {
    const int count = static_cast<int>(Teams().GetDifficulty(chapterId_).size());
    if (count < 2) return;
    // Turns in a circle: with 3 difficulties, one step back from 0 leads to 2.
    difficultySort_ = Wrap(difficultySort_ + step, count);
    SetInfo();
}

void TeamChapterController::SetInfo() {
    const auto& difficulties = Teams().GetDifficulty(chapterId_);
    const TeamChapterEntity* row = difficulties.empty() ? nullptr
                                                        : Teams().GetTeamChapterEntityByDifficulty(
                                                              chapterId_, At(difficulties, difficultySort_));
    // ShowData can call this during a move, so the flag is tested here as well as in MoveChange.
    showObj->SetActive(row && !isMoveItem_);
    if (!row) return;
    const bool isOpen = Teams().IsOpenTime(chapterId_);
    openTime->SetText(GameUtil::SetOpenWeek({row->OpenTime().begin(), row->OpenTime().end()}));
    desc->SetText(LanguageTool::GetText("team_copy_desc", row->BattleCount()));
    openObj->SetActive(isOpen);
    unOpenObj->SetActive(!isOpen);
    createBtn->SetActive(isOpen);
    createBtnGray->SetActive(!isOpen);
    const std::string name = LanguageTool::GetText(FormatText("team_copy_difficulty_{0}", row->Difficulty()));
    difficulty->SetText(LanguageTool::GetText("team_copy_open_level", name, row->OpenLevel()));
    // Red tells that the player's level is too low; otherwise the colour follows the difficulty,
    // one quality step above its number.
    difficulty->SetColor(PlayerInfo::Instance().Level < row->OpenLevel()
                             ? Color(1, 0.055f, 0.055f)
                             : GameUtil::GetQualityColor(row->Difficulty() + 1));
    const int limit = row->AwardCountLimit();
    // Shows the awards left out of the limit, never below zero: with a limit of 3, one taken gives
    // "2/3" and four taken give "0/3".
    battleCount->SetText(
        FormatText("{0}/{1}", std::max(limit - Teams().GetTeamChapterAwardCountInfo(chapterId_), 0), limit));
    ShowRewards(*rewardGrid, RewardsOf(row->ShowReward()));
}

}  // namespace lordward
