/*
 * Shows one champion with his teams and the rewards to take for him, or a separate panel when
 * there is none. The two Create methods differ in the source of shown_: the manager's data once
 * loaded, or the champion handed in. Both lead to Show, which fills the window and leaves the
 * reward buttons to ShowRewards; Take calls that again once a reward has been taken.
 */
#include "arena/peak/ui_glorious_tip.h"

#include "arena/peak/out_game_manager.h"
#include "arena/peak/ui_out_game_player_info.h"
#include "arena/peak/ui_overload_tip.h"
#include "ui/display/hero_texts.h"

namespace lordward {

REGISTER_COMPONENT(UIGloriousTip);

namespace {
OutGameManager& Finals() { return OutGameManager::Instance(); }
}  // namespace

void UIGloriousTip::Create() {
    auto* panel = UIComponent::Create<UIGloriousTip>(PATH);
    Finals().LoadOverLordInfo(Bind<&UIGloriousTip::ShowNewest>(panel));
}

void UIGloriousTip::Create(const OverLord& overLord) {
    auto* panel = UIComponent::Create<UIGloriousTip>(PATH);
    // Must be cleared before Show, which chooses the session's text by it and, through
    // ShowRewards, hides the box.
    panel->isCur_ = false;
    panel->shown_ = overLord;
    panel->Show();
}

void UIGloriousTip::OnCreate() {
    UIComponent::OnCreate();
    // The panels stay hidden until Show, as the champion may arrive later than the window.
    infoPanel->SetActive(false);
    nonOverLoadInfoPanel->SetActive(false);
    allOverLoad->SetActive(false);
    BindClick(back, Bind<&UIGloriousTip::End>(this));
    BindClick(allOverLoad, Bind(this, [this] {
                  End();
                  UIComponent::Create<UIOverloadTip>(UIOverloadTip::PATH);
              }));
    BindClick(worShip, Bind<&UIGloriousTip::OnReward>(this));
    BindClick(boxBtn, Bind<&UIGloriousTip::OnBox>(this));
}

void UIGloriousTip::ShowNewest() {
    shown_ = Finals().curOverLordInfo;
    // With neither a current nor an earlier champion shown_ stays empty, and Show turns to
    // nonOverLoadInfoPanel.
    if (!shown_ && !Finals().histioryOverLordInfo.empty()) shown_ = Finals().histioryOverLordInfo[0];
    Show();
}

void UIGloriousTip::Show() {
    infoPanel->SetActive(shown_.has_value());
    allOverLoad->SetActive(shown_.has_value());
    nonOverLoadInfoPanel->SetActive(!shown_);
    if (!shown_) return;
    sessionLab->SetTextKey(!isCur_ ? "no_session" : IsHistory() ? "last_overlord" : "this_overlord");
    headCtrl->Init(GameUtil::GetIconString(shown_->icon), GameUtil::GetHeroIconFrame(shown_->iconFrame), 0,
                   true, [gpId = shown_->gpId] { UIOutGamePlayerInfo::Create(gpId); });
    playerNameLab->SetText(shown_->name);
    areaLab->SetText(ServerName(shown_->areaId));
    levelValueLab->SetText(std::to_string(shown_->level));
    for (std::size_t team = 0; team < teamList.size(); ++team) {
        teamList[team]->Show(int(team), shown_->teamInfo, shown_->heroes);
    }
    ShowRewards();
}

void UIGloriousTip::ShowRewards() {
    const bool isTaken = shown_->IsTaken(shown_->Kind());
    for (const auto& label : {worShipLab, noWorShipLab}) {
        label->SetTextKey(shown_->IsMe() ? "overload_reward" : "worship_overload");
    }
    worShip->SetActive(!isTaken);
    noWorShip->SetActive(isTaken);
    // isCur_ stays true also when ShowNewest has fallen back to an earlier champion, so the box
    // can appear for him too.
    boxBtn->SetActive(isCur_ && shown_->isSameArea && !shown_->IsTaken(OverLord::Reward::TeamBox));
}

// Whether the champion is of a season that is over.
bool UIGloriousTip::IsHistory() const { return !isCur_ || !Finals().curOverLordInfo; }

void UIGloriousTip::OnReward() { Take(shown_->Kind()); }

void UIGloriousTip::OnBox() { Take(OverLord::Reward::TeamBox); }

// Takes a reward, and loads the list of champions anew, which shows the taken ones.
void UIGloriousTip::Take(OverLord::Reward reward) {
    Finals().LoadOverLordReward(reward, shown_->id, IsHistory(), Bind(this, [this, reward] {
                                    // shown_ is the window's own copy, so the reward is entered
                                    // here for ShowRewards to swap worShip for noWorShip or to
                                    // hide the box. The reload below renews the manager's data and
                                    // leaves shown_ as it is.
                                    shown_->taken.insert(reward);
                                    ShowRewards();
                                    Finals().LoadOverLordInfo(nullptr);
                                }));
}

}  // namespace lordward
