// The team copies: a wheel to choose one, its difficulties and rewards, and the ways to a team.
#pragma once

#include <vector>

#include "arena/team/team_chapter_item.h"
#include "ui/panels/ui_component.h"

namespace lordward {

class TeamChapterController : public UIComponent {
  public:
    static constexpr const char* PATH = "TeamChapterPanel";

    std::vector<Ref<TeamChapterItem>> TeamCopyItemList;
    Ref<Label> desc, openTime, difficulty, battleCount;
    Ref<Grid> rewardGrid;
    Ref<SceneObject> createBtn, createBtnGray, teamListBtn, battleTeam, d_nextBtn, d_lastBtn, c_nextBtn,
        c_lastBtn;
    Ref<SceneObject> showObj, openObj, unOpenObj, bgClick;
    FIELDS(UIComponent, TeamCopyItemList, desc, openTime, difficulty, battleCount, rewardGrid, createBtn,
           createBtnGray, teamListBtn, battleTeam, d_nextBtn, d_lastBtn, c_nextBtn, c_lastBtn, showObj,
           openObj, unOpenObj, bgClick)

    void OnCreate() override;
    void ShowData() override;

  private:
    void BindButtons();
    void MoveChange(int step);
    void ItemMoveOver();
    void ShowItem(std::size_t slot);
    void SelectChapter();
    void TurnDifficulty(int step);
    void SetInfo();
    void OnRelease();

    std::vector<int> places_;  // the place of each slot on the wheel
    int centre_ = 0;           // the centred copy's place in the list
    int chapterId_ = 0;
    int difficultySort_ = 0;
    bool isMoveItem_ = false;
};

}  // namespace lordward
