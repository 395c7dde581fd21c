/*
 * Drives the friends window with its three pages: friends, suggested or searched players, and
 * applications. PageSelect switches pages, and ShowData redraws the counts and passes the page's
 * table from FriendManager to ShowFriendList. That copies it into list_, sorts it and lets FillRow
 * fill the rows by index. In removal mode the marked ids gather in delList_ until the player
 * confirms. Requests go out through FriendManager or Ask, and their results are read back from its
 * tables.
 */
#include "social/friends/friend_controller.h"

#include <algorithm>
#include <tuple>

#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/player_text.h"
#include "net/codes/social.h"
#include "social/friends/friend_item.h"
#include "ui/dialogs/confirm_dlg.h"
#include "ui/navigation/opens.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(FriendController);
OPENS(Friend, FriendController, At(values, 0));

namespace {

using Page = FriendItem::Page;

FriendManager& Friends() { return FriendManager::Instance(); }

}  // namespace

FriendController* FriendController::Create(int page) {
    auto* panel = UIComponent::Create<FriendController>(PATH);
    // The page number serves as an index into the tabs, so a number below Friends opens Friends
    // and one above Apply opens Apply.
    panel->PageSelect(std::clamp<int>(page, Page::Friends, Page::Apply));
    Friends().onLoadFriend();  // no push tells when friends come online or leave
    return panel;
}

void FriendController::OnCreate() {
    UIComponent::OnCreate();
    // The order must match the values of Page, because the index is passed to PageSelect as the
    // page.
    constexpr const char* names[] = {"friend_page_myfriend", "friend_page_add", "friend_page_apply"};
    for (std::size_t i = 0; i < std::size(names); ++i) {
        At(tabs, i)->Init(LanguageTool::GetText(names[i]),
                          Bind(this, [this, i] { PageSelect(static_cast<int>(i)); }));
        At(tabs, i)->SetIsSelect(false);
        At(bottoms, i)->SetActive(false);
    }
    BindButtons();
}

void FriendController::BindButtons() {
    // Makes the click handler for entering or leaving removal mode. The page is shown anew because
    // each mode sorts the list differently.
    const auto setDel = [this](bool isDel) {
        return Bind(this, [this, isDel] {
            SetDelBtnStatus(isDel);
            ShowPage();
        });
    };
    BindClick(delBtn, setDel(true));
    BindClick(delBackBtn, setDel(false));
    BindClick(delOkBtn, Bind<&FriendController::onDelOk>(this));
    BindClick(giveAllBtn, Bind<&FriendController::onGiveStrengthAll>(this));
    BindClick(receiveAllBtn, Bind<&FriendController::onReceiveStrengthAll>(this));
    BindClick(lookForBtn, Bind<&FriendController::onLookFor>(this));
    lookForInput->onSubmit.Set(Bind<&FriendController::onLookFor>(this));
    BindClick(refreshBtn, Bind<&FriendController::onRefresh>(this));
    BindClick(addAllBtn, [] { Friends().onFriendAddAll(); });
    BindClick(okAllBtn, [] { Friends().onFriendAcceptAll(); });
    BindClick(noAllBtn, [] { Friends().onFriendApplyDeltAll(); });
}

void FriendController::PageSelect(int page) {
    // A click on the open tab changes nothing: the search text and marks stay, and no new request
    // goes out.
    if (page == selectPage_) return;
    for (int i = 0; i < static_cast<int>(tabs.size()); ++i) {
        tabs[static_cast<std::size_t>(i)]->SetIsSelect(i == page);
        At(bottoms, i)->SetActive(i == page);
    }
    lookForInput->SetText("");
    selectPage_ = page;
    // Must come before ShowPage, which sorts by the mode and reads the marks.
    SetDelBtnStatus(false);
    ShowPage();
    if (page == Page::Add) AskForPlayers(NetProtocol::ON_FRIEND_RECOMMEND);
}

// Only the answer tells whether there are any players to show.
void FriendController::AskForPlayers(int request, const RequestFields& fields) {
    // Serves success and failure alike; otherwise a failed request would keep the hint for an
    // empty list hidden.
    const auto done = Bind(this, [this] { isAsking_ = false; });
    // Set before the request, so that done can't be overruled, and before ShowData, which reads
    // it.
    isAsking_ = true;
    Ask(request, fields, done, done);
    ShowData();
}

// Shows the page from its start.
void FriendController::ShowPage() {
    ShowData();
    endList->RepositionNow();
}

void FriendController::ShowData() {
    // A player who isn't a friend any more can't be removed again.
    std::erase_if(delList_, [](const std::string& gpId) { return !Friends().IsFriend(gpId); });
    ShowCounts();
    if (selectPage_ == Page::Friends) return ShowFriendList(Friends().GetMyFriendDict());
    if (selectPage_ == Page::Apply) return ShowFriendList(Friends().GetApplyDict());
    SetResetBtnStatus();
    ShowFriendList(Friends().GetRecommendDict());
}

void FriendController::ShowCounts() {
    const GlobalConfig& settings = GlobalConfig::Instance();
    friendNumLab->SetText(FormatText("{0}/{1}", Friends().GetMyFriendDict().size(), settings.friendLimit));
    // Shows what is left for today: a limit of 10 with 3 collected gives 7.
    giftNumLab->SetText(std::to_string(settings.recvEnergyLimit - Friends().friendGiftRecvedCount));
    applyNumLab->SetText(std::to_string(Friends().GetApplyDict().size()));
    const auto showDot = [&](int page, int count) {
        const auto& tab = At(tabs, page);
        tab->SetRed(count > 0);
        tab->redObj->GetBelow<Label>(true)->SetText(std::to_string(count));
    };
    // Once the daily limit is reached the count is 0, even if gifts wait, so the dot doesn't call
    // for something the player can't do.
    showDot(Page::Friends, Friends().HasGiftLeft() ? Friends().GetStrengthNum() : 0);
    showDot(Page::Apply, static_cast<int>(Friends().GetApplyDict().size()));
    delBtn->SetActive(Friends().HasFriend());
    giveAllBtn->SetUsable(Friends().CanGiveStrength());
    receiveAllBtn->SetUsable(Friends().HasGiftLeft() && Friends().CanRecvStrength());
    for (const auto& button : {okAllBtn, noAllBtn}) button->SetUsable(!Friends().GetApplyDict().empty());
}

void FriendController::ShowFriendList(const FriendManager::Friends& friends) {
    list_.clear();
    // The map runs in order of gpId and the sorts below are stable, so players who tie stay in
    // that order and don't jump about between redraws.
    for (const auto& [gpId, data] : friends) list_.push_back(data);
    if (isDel_) {
        // For removal, the friends who have been away longest come first.
        std::ranges::stable_sort(list_, {}, &FriendData::updateAt);
    } else {
        std::ranges::stable_sort(list_, std::greater(), [](const FriendData& data) {
            // Compared from left to right, the greater first: an offline friend with a waiting
            // gift stands above an online one without, whatever their battleSword. Only among
            // equals does the next value count.
            return std::tuple(data.recvEnergy == 1, data.onLine, data.battleSword, data.lv, data.updateAt);
        });
    }
    // The list must be complete and sorted by now, since FillRow looks players up by index.
    endList->Show(Bind<&FriendController::FillRow>(this), static_cast<int>(list_.size()));
    // While a request for players is under way, an empty page doesn't yet mean that there are
    // none.
    noneObj->SetActive(list_.empty() && !(selectPage_ == Page::Add && isAsking_));
    noneLab->SetTextKey(FormatText("friend_not_body_{0}", selectPage_));
}

void FriendController::FillRow(SceneObject* row, int index) {
    const FriendData& data = At(list_, index);
    // The mark is looked up in delList_, not remembered by the row, so a row filled anew still
    // shows it.
    row->Get<FriendItem>()->SetInfo(data, selectPage_, isDel_, std::ranges::count(delList_, data.gpid) > 0,
                                    Bind<&FriendController::DelSelectBack>(this));
}

void FriendController::SetDelBtnStatus(bool isDel) {
    isDel_ = isDel;
    // Both entering and leaving the mode drop the marks, so each removal starts with nobody
    // chosen.
    delList_.clear();
    normalBar->SetActive(!isDel);
    delBar->SetActive(isDel);
}

void FriendController::DelSelectBack(const std::string& gpId) {
    // Works as a toggle: erase returns 0 if the id wasn't marked, and then it is added; otherwise
    // it has just been taken out.
    const bool isNew = std::erase(delList_, gpId) == 0;
    if (isNew) delList_.push_back(gpId);
    // Changes only the matching row instead of showing the list again.
    for (const SceneObject* row : endList->containerObj->Children()) {
        auto* item = row->Get<FriendItem>();
        if (item->GpId() == gpId) item->SetSelectStatus(isNew);
    }
}

void FriendController::onDelOk() {
    if (delList_.empty()) return;
    // The ids are read on confirmation, not when the dialog opens. ShowData may have dropped some
    // in between because they ceased to be friends.
    ConfirmDlg::CreateTwo(Bind(this, [this] { Friends().onFriendDel(delList_); }), nullptr,
                          LanguageTool::GetText("friend_del"), LanguageTool::GetText("do_you_del_friends"));
}

void FriendController::onGiveStrengthAll() {
    // Also stops here when there are no friends at all, since CanGiveStrength is false for an
    // empty table.
    if (!Friends().CanGiveStrength()) return;
    Ask(NetProtocol::ON_FRIEND_GIVE_STRENGTH_ALL, {},
        [] { WeakTipCtrl::CreateTip("friend_give_strength_ok"); });
}

void FriendController::onReceiveStrengthAll() {
    if (!Friends().HasGiftLeft() || !Friends().CanRecvStrength()) return;
    Ask(NetProtocol::ON_FRIEND_RECEIVE_STRENGTH_ALL, {},
        [] { WeakTipCtrl::CreateTip("friend_receive_strength_ok"); });
}

void FriendController::onLookFor() {
    if (lookForInput->Text().empty()) return;
    // The players found take the place of the suggestions, as FriendManager hands both pushes to
    // Recommend.
    AskForPlayers(NetProtocol::ON_FRIEND_SEARCH, {{"inviteCode", WireText(lookForInput->Text())}});
}

void FriendController::onRefresh() {
    if (Friends().GetResetDisTime() > 0) return;
    // The pause starts only on success, so a failed request can be repeated at once.
    Ask(NetProtocol::ON_FRIEND_RECOMMEND, {}, [] { Friends().UpdateResetBtnTime(); });
}

// Counts down until the player may ask for other suggestions.
void FriendController::SetResetBtnStatus() {
    const std::int64_t left = Friends().GetResetDisTime();
    const std::string text = LanguageTool::GetText("friend_refresh");
    refreshLab->SetText(left > 0 ? FormatText("{0} ({1})", text, left) : text);
    refreshBtn->SetUsable(left == 0);
    const auto again = Bind<&FriendController::SetResetBtnStatus>(this);
    // ShowData calls this too, so a countdown may already be running. Without the cancel each
    // redraw would start another one beside it. At 0 no further call is made.
    CancelCall(again);
    if (left > 0) CallLater(again, 1);
}

}  // namespace lordward
