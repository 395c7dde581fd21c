/*
 * Fills one row of the friends window and turns its buttons into requests. SetInfo stores the
 * player's gpId_ and a callback, and the click handlers bound in OnCreate read them at the moment
 * of the tap, so a row can be filled again for another player without new bindings. Giving and
 * receiving strength go straight to the server through SendGift, while the handlers that add,
 * accept or drop a player go through FriendManager.
 */
#include "social/friends/friend_item.h"

#include "config/language_tool.h"
#include "foundation/time_utility.h"
#include "net/ask.h"
#include "net/codes/social.h"
#include "net/game_manager.h"
#include "social/friend_manager.h"
#include "social/players/player_info_panel_controller.h"
#include "ui/display/game_texts.h"
#include "ui/taps/stake.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(FriendItem);

void FriendItem::OnCreate() {
    const auto call = [this](auto&& act) { return Bind(this, act); };
    FriendManager& friends = FriendManager::Instance();
    BindClick(Owner(), call([this] { PlayerInfoPanelController::CreateByGpId(gpId_, false); }));
    BindClick(receiveBtn, call([this] {
                  SendGift(NetProtocol::ON_FRIEND_RECEIVE_STRENGTH, "friend_receive_strength_ok");
              }));
    BindClick(giveBtn,
              call([this] { SendGift(NetProtocol::ON_FRIEND_GIVE_STRENGTH, "friend_give_strength_ok"); }));
    BindClick(addBtn, Bind<&FriendItem::onAdd>(this));
    BindClick(okBtn, call([this, &friends] { friends.onFriendAccept({gpId_}); }));
    BindClick(noBtn, call([this, &friends] { friends.onFriendDel({gpId_}); }));
    // Uses the callback stored by SetInfo, so the row has to be filled before this button is
    // tapped.
    BindClick(selectBtn, call([this] { backFun_(gpId_); }));
}

void FriendItem::SetInfo(const FriendData& data, int page, bool isDel, bool isShowGou,
                         SystemDelegate::StringDelegate fun) {
    gpId_ = data.gpid;
    applyObj->GetOrAdd<Stake>()->SetStake(gpId_);
    backFun_ = std::move(fun);
    headCtrl->Init(data.icon, data.frame, 0, false);
    nameLab->SetText(data.name);
    lvLab->SetText(LanguageTool::GetText("level_format", data.lv));
    swordLab->SetText(std::to_string(data.battleSword));
    societyLab->SetText(data.societyName);
    const std::int64_t now = GameManager::Instance().GetCurrentTime();
    lineLab->SetText(data.onLine == 1 ? LanguageTool::GetText("curr_online_on")
                                      : TimeUtility::GetTimeInfoTextOffLine(data.updateAt, now, false));
    lineLab->SetColor(data.onLine == 1 ? Rgb(0x6edb63) : Rgb(0x9fb2d6));

    // At most one of these four groups is visible. On the friends page isDel decides: false shows
    // giftObj, true shows selectObj.
    giftObj->SetActive(page == Page::Friends && !isDel);
    selectObj->SetActive(page == Page::Friends && isDel);
    addObj->SetActive(page == Page::Add);
    applyObj->SetActive(page == Page::Apply);
    // giveBtn and giveGrayBtn exclude each other: a sentEnergy of 0 shows the first, another value
    // the second.
    receiveBtn->SetActive(data.recvEnergy == 1 && FriendManager::Instance().HasGiftLeft());
    giveBtn->SetActive(data.sentEnergy == 0);
    giveGrayBtn->SetActive(data.sentEnergy != 0);
    SetSelectStatus(isShowGou);
}

// The reply can come after this call has returned. The tip is held as a bare pointer, which works
// because both callers pass string literals.
void FriendItem::SendGift(int request, const char* tip) {
    Ask(request, {{"targetGpId", gpId_}}, [tip] { WeakTipCtrl::CreateTip(tip); });
}

void FriendItem::onAdd() {
    // Somebody who is a friend already gets a tip, and no request goes out.
    if (FriendManager::Instance().IsFriend(gpId_)) return (void)WeakTipCtrl::CreateTip("friend_is_friend");
    FriendManager::Instance().onFriendAdd({gpId_});
}

}  // namespace lordward
