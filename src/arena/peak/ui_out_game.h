// The bracket of the finals, one group at a time: an overview of its four quarters, the matches of each
// quarter, those of the last eight, and the tree that leads to the throne. A new stage of the peak game
// closes the window.
#pragma once

#include <vector>

#include "arena/peak/bracket_match_item.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// A button that chooses a page. It is open from a certain stage on.
class PlayerGroupBtn : public Component {
  public:
    int gameState = 0;    // the stage from which on the page is open
    int lastState = 0;    // the last stage whose matches the page shows
    std::string caption;  // text key of the caption
    std::string group;    // name of a group, for captions with a place for it
    Ref<Label> label;
    Ref<Sprite> ground;
    Ref<SceneObject> mark, stateWord;  // a lock; and a word that says that the page's matches are on
    FIELDS(Component, gameState, lastState, caption, group, label, ground, mark, stateWord)

    bool IsOpen() const;
    void Show(bool isChosen);
};

class UIOutGame : public UIComponent {
  public:
    static constexpr const char* PATH = "OutGamePanel";

    std::vector<Ref<PlayerGroupBtn>> mLeftBtnList;
    std::vector<Ref<SceneObject>> mGameWindowList;  // the page for each button
    std::vector<Ref<BracketMatches>> allGroup, sortWindowItems;
    Ref<BracketMatches> gameSortWindowItems, finalTree;
    Ref<OutGamePlayerHeadItem> champion;
    Ref<SceneObject> reservedObj;  // shown on the throne while there is no champion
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
