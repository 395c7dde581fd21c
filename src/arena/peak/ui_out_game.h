// The bracket of the finals, one group at a time: an overview of its four quarters, the matches of each one,
// those of the last eight, and the tree that leads to the throne. A new stage of the peak game closes it.
#pragma once

#include <vector>

#include "arena/peak/bracket_match_item.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// Chooses a page. It opens with a stage.
class PlayerGroupBtn : public Component {
  public:
    int gameState = 0;    // from which on it is open
    int lastState = 0;    // the last one whose matches it shows
    std::string caption;  // a text key
    std::string group;    // whose name stands in the caption, if it has a place for one
    Ref<Label> label;
    Ref<Sprite> ground;
    Ref<SceneObject> mark, stateWord;  // a lock; and that its matches are on
    FIELDS(Component, gameState, lastState, caption, group, label, ground, mark, stateWord)

    bool IsOpen() const;
    void Show(bool isChosen);
};

class UIOutGame : public UIComponent {
  public:
    static constexpr const char* PATH = "OutGamePanel";

    std::vector<Ref<PlayerGroupBtn>> mLeftBtnList;
    std::vector<Ref<SceneObject>> mGameWindowList;  // one for each of them
    std::vector<Ref<BracketMatches>> allGroup, sortWindowItems;
    Ref<BracketMatches> gameSortWindowItems, finalTree;
    Ref<OutGamePlayerHeadItem> champion;
    Ref<SceneObject> reservedObj;  // on the throne while nobody sits there
    Ref<Sprite> kingBtn, masterBtn;
    Ref<SceneObject> shopBtn, rewardBtn, gloryBtn, betBtn, myGameBtn;
    FIELDS(UIComponent, mLeftBtnList, mGameWindowList, allGroup, sortWindowItems, gameSortWindowItems,
           finalTree, champion, reservedObj, kingBtn, masterBtn, shopBtn, rewardBtn, gloryBtn, betBtn,
           myGameBtn)

    void OnCreate() override;

  private:
    void BindButtons();
    void ShowPage(std::size_t page);
    void ShowNewestPage();
    void ChangeGameType(bool isKing);
    void ShowGroup(bool isKing);
    void Clear();
    void Draw(const OutGameBracket& bracket);
    void OnMyMatch();

    bool mIsKingGame_ = false;
};

}  // namespace lordward
