/*
 * Draws matches of the bracket: each has two heads, sometimes a winner's, and taps that open the
 * line-up window. BracketMatches hands each match to an item, which works out the state of both
 * heads.
 */
#include "arena/peak/bracket_match_item.h"

#include "arena/peak/ui_lineup.h"

namespace lordward {

REGISTER_COMPONENT(OutGamePlayerHeadItem);
REGISTER_COMPONENT(BracketMatchItem);
REGISTER_COMPONENT(BracketMatches);

void OutGamePlayerHeadItem::Init(const OutGamePlayer& player, State state) {
    headCtrl->Init(player.icon, player.iconFrame, 0, false);
    headCtrl->headIcon->SetLook(state == State::Lost ? Look::Grey : Look::Normal);
    if (playerNameLab) playerNameLab->SetText(player.name);
    if (areaLab) areaLab->SetText(ServerName(player.areaId));
    if (light) light->SetActive(player.IsMe());
    if (way) way->SetActive(state == State::Won);
}

void BracketMatchItem::Init(const BracketMatch& match, const char* groupName) {
    using State = OutGamePlayerHeadItem::State;
    const auto stateOf = [&match](MatchResult won) {
        // Until the match is decided both sides are open; then one has won and the other lost.
        return !match.IsDecided() ? State::Open : match.result == won ? State::Won : State::Lost;
    };
    attack->Init(match.attack, stateOf(MatchResult::AttackerWon));
    defend->Init(match.defend, stateOf(MatchResult::DefenderWon));
    if (winner) {
        winner->Owner()->SetActive(match.IsDecided());
        // Drawn as open, so the winner's head is neither grey nor marked with a way.
        winner->Init(match.Winner(), State::Open);
    }
    // The match is copied because the tap comes after Init has returned. Of groupName only the
    // pointer is copied, so its text must live as long as the buttons.
    const auto open = [match, groupName] {
        if (match.teamId < 1) return;
        UILineup::Create({groupName, match.teamId}, match.step, match.result, match.logId);
    };
    for (const auto& head : {attack, defend}) BindClick(head->Owner(), open);
    if (seeTheGameBtn) BindClick(seeTheGameBtn, open);
}

void BracketMatches::Init(const std::vector<BracketMatch>& shown, const char* groupName) {
    for (std::size_t i = 0; i < matches.size(); ++i) {
        // Items without a match are hidden; matches beyond the number of items aren't drawn.
        matches[i]->Owner()->SetActive(i < shown.size());
        if (i < shown.size()) matches[i]->Init(shown[i], groupName);
    }
}

}  // namespace lordward
