/*
 * Lists the player's bets on the finals, each as a sentence with a time and a button for the
 * replay. OnCreate asks OutGameManager for the history, whose answer calls Show to size the list;
 * the cells then read the records from the manager, so the window keeps no copy of them.
 */
#include "arena/peak/ui_bet_recording.h"

#include "arena/peak/out_game_manager.h"
#include "arena/peak/peak_game_manager.h"
#include "config/language_tool.h"
#include "foundation/time_utility.h"
#include "peak_bet_record_datas.pb.h"

namespace lordward {

REGISTER_COMPONENT(OutGameRecordItem);
REGISTER_COMPONENT(UIBetRecording);

// An iswin below 0 means that the match is open, and 1 that the attacker won. The bet wins when
// both comparisons agree: on the defender with iswin 0, false == false gives a win. While the
// match is open, hasWon has no meaning, so isOpen is tested first.
std::string OutGameRecordItem::Sentence(const PeakBetInfoEntity& bet) {
    const bool isOnAttacker = bet.betid() == bet.attackgpid();
    const bool isOpen = bet.iswin() < 0, hasWon = isOnAttacker == (bet.iswin() == 1);
    const char* key = isOpen ? "stake_record" : hasWon ? "stake_record_win" : "stake_record_lose";
    return LanguageTool::GetText(
        key, LanguageTool::GetText("out_game"), LanguageTool::GetText(bet.groupname() + "_game"),
        bet.attackname(), bet.defendname(), isOnAttacker ? bet.attackname() : bet.defendname(), bet.betnum(),
        isOpen ? "" : LanguageTool::GetText(hasWon ? "win_lab" : "lose_lab"), bet.winnum());
}

void OutGameRecordItem::Init(const PeakBetInfoEntity& bet) {
    msg->SetText(Sentence(bet));
    timeLab->SetText(TimeUtility::GetTimeShortText(bet.createat()));
    button->SetActive(bet.logid() > 0);
    BindClick(button, [logId = bet.logid()] { OutGameManager::WatchFight(logId); });
}

void UIBetRecording::OnCreate() {
    UIComponent::OnCreate();
    BindClick(mClose, Bind<&UIBetRecording::End>(this));
    PeakGameManager::Instance().onStage.Add(Bind<&UIBetRecording::End>(this));
    nullObj->SetActive(false);
    OutGameManager::Instance().LoadBetHistory(Bind<&UIBetRecording::Show>(this));
}

void UIBetRecording::Show() {
    const int count = OutGameManager::Instance().GetBetRecordDatas().betinfologs_size();
    nullObj->SetActive(count == 0);
    list->Init(
        [](SceneObject* cell, int index) {
            const auto& bets = OutGameManager::Instance().GetBetRecordDatas().betinfologs();
            // The count dates from Show, so the index is checked against the records as they are
            // now.
            if (index < bets.size()) cell->Get<OutGameRecordItem>()->Init(bets[index]);
        },
        count);
}

}  // namespace lordward
