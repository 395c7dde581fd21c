/*
 * The window in which the player bets on a match. Create notes the match and its round, Start sets
 * the range of the stake and loads the match, and Show fills in the two players. A tap on a player
 * goes to Choose, and OnSure sends the bet for the one chosen. The match that comes back runs
 * through Show again, which now finds the bet and switches to the view of a placed one.
 */
#include "arena/peak/ui_bet.h"

#include <algorithm>

#include "arena/peak/out_game_manager.h"
#include "arena/peak/peak_game_manager.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "items/knapsack_manager.h"
#include "ui/display/item_texts.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(BetPlayerItem);
REGISTER_COMPONENT(UIBet);

namespace {

constexpr int peakCoin = 10069;

std::int64_t Coins() { return KnapsackManager::Instance().GetItemNum(peakCoin); }

std::string NotEnoughCoins() {
    return LanguageTool::GetText("item_not_enough", GameUtil::GetItemNameById(peakCoin));
}

}  // namespace

// Until the player has bet, both rates are masked. The support is in hundredths of a percent: 2550
// shows as 25.50%. A bet rate of 0 is shown as unpublished too, even without the mask.
void BetPlayerItem::Init(const OutGameMatchInfo& player, bool isMasked) {
    headCtrl->Init(player.icon, player.iconFrame, player.level, false);
    areaLab->SetText(ServerName(player.areaId));
    nameLab->SetText(player.name);
    const std::string unknown = LanguageTool::GetText("unpublished");
    supportRateLab->SetText(isMasked ? unknown : FormatText("{0:N2}%", player.supportRate / 100.0));
    betRateLab->SetText(isMasked || player.betRate == 0 ? unknown : FormatText("{0}", player.betRate));
}

void UIBet::Create(const OutGameMatchId& id, int step) {
    if (id.teamId < 1) return;
    auto* panel = UIComponent::Create<UIBet>(PATH);
    panel->id_ = id;
    panel->step_ = step;
    // Comes after the id and the step are set, because Start needs them for the request and for
    // the time of bets.
    panel->Start();
}

void UIBet::OnCreate() {
    UIComponent::OnCreate();
    BindClick(mSurBtn, Bind<&UIBet::OnSure>(this));
    BindClick(notBetButton, [] { WeakTipCtrl::CreateTip("no_bet_time"); });
    for (const auto& button : {mCancelBtn, mClose}) BindClick(button, Bind<&UIBet::End>(this));
    // After a change of stage the match's round is no longer the one on which bets are taken, so
    // the window closes.
    PeakGameManager::Instance().onStage.Add(Bind<&UIBet::End>(this));
    // Reads match_ at the tap, not now, when it is still empty. Start hides both players until
    // Show has filled it.
    BindClick(attackItem->Owner(), Bind(this, [this] { Choose(match_.attack.gpId); }));
    BindClick(defendItem->Owner(), Bind(this, [this] { Choose(match_.defend.gpId); }));
}

// A player with fewer coins than the smallest stake can bet all that he has.
void UIBet::Start() {
    const std::vector<int>& range = GlobalConfig::Instance().summitBetNumRange;
    // The smaller of stake and coins is taken in 64 bits; it can't exceed the stake, so it fits an
    // int. With a range of 10 to 100, 50 coins allow 10 to 50, and 5 coins allow just 5.
    const auto affordable = [](int stake) {
        return static_cast<int>(std::min<std::int64_t>(stake, Coins()));
    };
    const int least = affordable(range.empty() ? 1 : range.front());
    count->Init(least, affordable(range.empty() ? 1 : range.back()));
    BindClick(minBtn, Bind(this, [this, least] { count->SetCount(least); }));
    mSurBtn->SetActive(IsBetTime());
    notBetButton->SetActive(!IsBetTime());
    mIntroductionLab->SetText(LanguageTool::GetText("bet_introduction", Coins()));
    placedObj->SetActive(false);
    for (const auto& item : {attackItem, defendItem}) item->Owner()->SetActive(false);
    OutGameManager::Instance().LoadMatchGameInfo(id_, Bind<&UIBet::Show>(this));
}

// The match has to belong to the present round, the server must have opened that round for bets,
// and the clock must be within the daily range.
bool UIBet::IsBetTime() const {
    const PeakGameManager& peak = PeakGameManager::Instance();
    return step_ == peak.gameState && step_ == peak.betStatus &&
           PeakGameManager::Checkime(GlobalConfig::Instance().summitBetTimeRange);
}

void UIBet::Show(const OutGameMatch& match) {
    // Stored first, since Choose and ShowBet compare ids with match_ and not with the argument.
    match_ = match;
    const auto own = std::ranges::find_if(match.myBets, [&](const OutGameBet& bet) {
        return bet.gpId == match.attack.gpId || bet.gpId == match.defend.gpId;
    });
    const bool hasBet = own != match.myBets.end();
    for (const auto& item : {attackItem, defendItem}) item->Owner()->SetActive(true);
    // Who has bet may see the rates; before that they are masked. Without a bet the attacker is
    // chosen to begin with.
    attackItem->Init(match.attack, !hasBet);
    defendItem->Init(match.defend, !hasBet);
    Choose(hasBet ? own->gpId : match.attack.gpId);
    if (hasBet) ShowBet(*own);
}

void UIBet::ShowBet(const OutGameBet& bet) {
    const std::string& name = bet.gpId == match_.attack.gpId ? match_.attack.name : match_.defend.name;
    mIntroductionLab->SetText(LanguageTool::GetText("bet_info", name, bet.betNum));
    stakeLab->SetText(std::to_string(bet.betNum));
    betObj->SetActive(false);
    placedObj->SetActive(true);
}

void UIBet::Choose(const std::string& gpId) {
    target_ = gpId;
    attackItem->chosenObj->SetActive(gpId == match_.attack.gpId);
    defendItem->chosenObj->SetActive(gpId == match_.defend.gpId);
}

void UIBet::OnSure() {
    // No target is set until the match has loaded, so an early tap does nothing.
    if (target_.empty()) return;
    // Asked again here, because the time may have run out while the window stood open; Start set
    // the buttons just once.
    if (!IsBetTime()) return (void)WeakTipCtrl::CreateTip("no_bet_time");  // the time for bets has ended
    count->ShowCount();
    // Without coins both ends of the range are 0, and so is the count.
    if (count->Count() < 1) return (void)WeakTipCtrl::Create(NotEnoughCoins());
    OutGameManager::Instance().Bet(id_, match_, target_, count->Count(), Bind<&UIBet::Show>(this));
}

}  // namespace lordward
