#include "arena/peak/ui_glorious_tip.h"

#include "arena/peak/out_game_manager.h"
#include "arena/peak/ui_overload_tip.h"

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
    panel->isCur_ = false;
    panel->shown_ = overLord;
    panel->Show();
}

void UIGloriousTip::OnCreate() {
    UIComponent::OnCreate();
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
    if (!shown_ && !Finals().histioryOverLordInfo.empty()) shown_ = Finals().histioryOverLordInfo[0];
    Show();
}

void UIGloriousTip::Show() {
    infoPanel->SetActive(shown_.has_value());
    allOverLoad->SetActive(shown_.has_value());
    nonOverLoadInfoPanel->SetActive(!shown_);
    if (!shown_) return;
    sessionLab->SetTextKey(!isCur_ ? "no_session" : IsHistory() ? "last_overlord" : "this_overlord");
    headCtrl->Init(shown_->icon, shown_->iconFrame, 0, false);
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
    boxBtn->SetActive(isCur_ && shown_->isSameArea && !shown_->IsTaken(OverLord::Reward::TeamBox));
}

// He belongs to a season that is over.
bool UIGloriousTip::IsHistory() const { return !isCur_ || !Finals().curOverLordInfo; }

void UIGloriousTip::OnReward() {
    Finals().LoadOverLordReward(shown_->Kind(), shown_->id, IsHistory(), Bind(this, [this] {
                                    shown_->taken.insert(shown_->Kind());
                                    ShowRewards();
                                }));
}

void UIGloriousTip::OnBox() {
    Finals().LoadOverLordReward(OverLord::Reward::TeamBox, shown_->id, IsHistory(), Bind(this, [this] {
                                    shown_->taken.insert(OverLord::Reward::TeamBox);
                                    ShowRewards();
                                }));
}

}  // namespace lordward
