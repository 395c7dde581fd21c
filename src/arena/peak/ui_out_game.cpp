/*
 * Draws the bracket of the king or the master group and leads to the windows around it. OnCreate
 * binds the buttons, picks a page by the stage and a group by the player's own, and ShowGroup
 * loads that group's bracket, which Draw spreads over the pages. Pages and groups are independent:
 * ShowPage only switches what is visible, so a change of page needs no request.
 */
#include "arena/peak/ui_out_game.h"

#include <algorithm>

#include "arena/peak/out_game_manager.h"
#include "arena/peak/peak_game_manager.h"
#include "arena/peak/ui_bet_recording.h"
#include "arena/peak/ui_glorious_tip.h"
#include "arena/peak/ui_lineup.h"
#include "arena/peak/ui_out_game_reward_panel.h"
#include "config/language_tool.h"
#include "foundation/qz_utility.h"
#include "shop/store_types.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(PlayerGroupBtn);
REGISTER_COMPONENT(UIOutGame);

namespace {

OutGameManager& Finals() { return OutGameManager::Instance(); }
PeakGameManager& Peak() { return PeakGameManager::Instance(); }

void OpenShop() {
    GotoFucManager::Instance().GotoFunctionOfId(WndType::BlackMark, {StoreTabId::PeakGameStore});
}

void ShowTab(Sprite& tab, bool isChosen) { tab.SetSprite(isChosen ? "button_gold" : "button_blue"); }

}  // namespace

bool PlayerGroupBtn::IsOpen() const { return Peak().gameState >= gameState; }

void PlayerGroupBtn::Show(bool isChosen) {
    const int now = Peak().gameState;
    // Without a group the caption gets an empty argument, and no text is looked up for it.
    label->SetText(LanguageTool::GetText(caption, group.empty() ? "" : LanguageTool::GetText(group)));
    ground->SetSprite(isChosen ? "tts_tab_on" : "tts_tab_off");
    ground->SetLook(IsOpen() ? Look::Normal : Look::Grey);
    label->SetColor(isChosen ? QZUtility::HexToColor("4a2c05") : QZUtility::HexToColor("f4f1e6"));
    mark->SetActive(!IsOpen());
    // With gameState 3 and lastState 5 the word shows in stages 3 to 5; from 6 on the page stays
    // open without it.
    stateWord->SetActive(gameState <= now && now <= lastState);
}

void UIOutGame::OnCreate() {
    UIComponent::OnCreate();
    BindButtons();
    Clear();
    ShowNewestPage();
    const std::string& mine = Finals().myGroupName;
    // A player without a group of his own sees the one that the manager's isKingGame names;
    // otherwise his group's name decides.
    ShowGroup(mine.empty() ? Finals().isKingGame : mine == OutGameManager::GroupName(true));
    Peak().onStage.Add(Bind<&UIOutGame::End>(this));
}

void UIOutGame::BindButtons() {
    for (std::size_t page = 0; page < mLeftBtnList.size(); ++page) {
        BindClick(mLeftBtnList[page]->Owner(), Bind(this, [this, page] {
                      // Tested at the click, so a locked button can stay bound and does nothing.
                      if (mLeftBtnList[page]->IsOpen()) ShowPage(page);
                  }));
    }
    BindClick(kingBtn, Bind(this, [this] { ChangeGameType(true); }));
    BindClick(masterBtn, Bind(this, [this] { ChangeGameType(false); }));
    BindClick(shopBtn, &OpenShop);
    BindClick(rewardBtn, [] { UIComponent::Create<UIOutGameRewardPanel>(UIOutGameRewardPanel::PATH); });
    BindClick(gloryBtn, [] { UIGloriousTip::Create(); });
    BindClick(betBtn, [] { UIComponent::Create<UIBetRecording>(UIBetRecording::PATH); });
    BindClick(myGameBtn, Bind<&UIOutGame::OnMyMatch>(this));
}

void UIOutGame::ShowPage(std::size_t page) {
    for (std::size_t i = 0; i < mLeftBtnList.size(); ++i) mLeftBtnList[i]->Show(i == page);
    for (std::size_t i = 0; i < mGameWindowList.size(); ++i) mGameWindowList[i]->SetActive(i == page);
}

// Shows the last open page that isn't a mere quarter.
void UIOutGame::ShowNewestPage() {
    // The search runs from the end, so it relies on the buttons being listed in the order of their
    // stages.
    const auto newest = std::find_if(mLeftBtnList.rbegin(), mLeftBtnList.rend(), [](const auto& button) {
        return button->IsOpen() && button->group.empty();
    });
    // Turns the reverse iterator into an index: for the button at index 4 of 6, rend() - newest is
    // 5, and less 1 gives 4. If no button fits, page 0 is shown even if it is locked.
    ShowPage(newest == mLeftBtnList.rend() ? 0 : std::size_t(mLeftBtnList.rend() - newest) - 1);
}

void UIOutGame::ChangeGameType(bool isKing) {
    if (mIsKingGame_ && !Peak().HasMasters()) return (void)WeakTipCtrl::CreateTip("no_master_group");
    // Choosing the group that is already shown sends no request.
    if (mIsKingGame_ != isKing) ShowGroup(isKing);
}

void UIOutGame::ShowGroup(bool isKing) {
    // Set before the request, because the answer is compared with it. If the player taps king and
    // then master, a late king bracket finds mIsKingGame_ false and is dropped.
    mIsKingGame_ = isKing;
    ShowTab(*kingBtn, isKing);
    ShowTab(*masterBtn, !isKing);
    Clear();
    Finals().LoadOutGameInfo(isKing, Bind(this, [this, isKing](const OutGameBracket& bracket) {
                                 if (mIsKingGame_ == isKing) Draw(bracket);
                             }));
}

void UIOutGame::Clear() {
    for (const auto* parts : {&allGroup, &sortWindowItems}) {
        for (const auto& part : *parts) part->Clear();
    }
    gameSortWindowItems->Clear();
    finalTree->Clear();
    champion->Owner()->SetActive(false);
    // champion and reservedObj take turns on the throne: Clear and Draw both show exactly one of
    // them.
    reservedObj->SetActive(true);
}

// The match for the third place isn't in the tree, as no further match follows it.
void UIOutGame::Draw(const OutGameBracket& bracket) {
    const char* group = OutGameManager::GroupName(mIsKingGame_);
    // Stops at the shorter of the two lists, so neither a group without a view nor a view without
    // a group is touched; sortWindowItems may be shorter still.
    for (std::size_t i = 0; i < std::min(bracket.groups.size(), allGroup.size()); ++i) {
        allGroup[i]->Init(bracket.groups[i], group);
        if (i < sortWindowItems.size()) sortWindowItems[i]->Init(bracket.groups[i], group);
    }
    gameSortWindowItems->Init(bracket.finals, group);
    // Works on a copy, as the match for the third place must stay in bracket.finals, which
    // gameSortWindowItems shows in full.
    std::vector<BracketMatch> tree = bracket.finals;
    std::erase_if(tree, [](const BracketMatch& match) { return match.step == PeakStage::ThirdPlace; });
    finalTree->Init(tree, group);
    const auto last = std::ranges::find(tree, int(PeakStage::Final), &BracketMatch::step);
    // No final in the bracket yet counts the same as an undecided one: the throne stays reserved.
    const bool isOver = last != tree.end() && last->IsDecided();
    champion->Owner()->SetActive(isOver);
    reservedObj->SetActive(!isOver);
    if (!isOver) return;
    champion->Init(last->Winner(), OutGamePlayerHeadItem::State::Won);
    // The match is copied into the handler, since tree is gone by the time of the click.
    BindClick(champion->Owner(), [match = *last, group] {
        UILineup::Create({group, match.teamId}, match.step, match.result, match.logId);
    });
}

void UIOutGame::OnMyMatch() {
    // Both are needed, as CreateOwn builds the id of the match from them.
    if (Finals().myTeamId == 0 || Finals().myGroupName.empty())
        return (void)WeakTipCtrl::CreateTip("no_my_game");
    UILineup::CreateOwn();
}

}  // namespace lordward
