/*
 * Shows the guilds a player can join, loaded page by page, and sends his applications. GetNextPage
 * asks, OnPage appends to guilds_, and OnInit asks again when a drawn row comes near the end. A
 * search puts its result into found_ and leaves guilds_ alone, so an empty search can bring the
 * long list back. OnApplied keeps both in step with the server's answers and pushes.
 */
#include "guild/founding/society_list_wnd.h"

#include <algorithm>

#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "foundation/player_text.h"
#include "foundation/qz_msg_dispatcher.h"
#include "guild/founding/society_create_wnd.h"
#include "guild/founding/society_item.h"
#include "guild/home/society_main_ctrl.h"
#include "guild/society_manager.h"
#include "net/ask.h"
#include "net/codes/guild.h"
#include "net/net_receive_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(SocietyListWnd);

namespace {

constexpr int pageNum = 10;

std::vector<SocietyListItem> ReadGuilds(const JsonValue& reply) {
    std::vector<SocietyListItem> guilds;
    ForEachEntry(GameUtil::GetServerJsonToData(reply, NetCall::ON_LOAD_SOCIETY_LIST),
                 [&](const JsonValue& json) { guilds.emplace_back(json); });
    return guilds;
}

}  // namespace

void SocietyListWnd::OnCreate() {
    UIComponent::OnCreate();
    noneObj->SetActive(false);
    BindClick(lookForBtn, Bind<&SocietyListWnd::onLookFor>(this));
    lookForInput->onSubmit.Set(Bind<&SocietyListWnd::onLookFor>(this));
    BindClick(createBtn, [] { SocietyCreateWnd::CreateSimple(); });
    QZMsgDispatcher::RegisterMsg(SceneEvent::ON_SOCIETY_CREATE_OK, Bind<&SocietyListWnd::CloseWnd>(this));
    // The server sends a guild's entry again when the guild has turned the player down.
    NetReceiveManager::Instance().AddHandler(NetCall::ON_LOAD_SOCIETY_LIST,
                                             Bind<&SocietyListWnd::OnNews>(this));
    GetNextPage();
}

// Of a pushed entry, just the id and applyStatus are taken over.
void SocietyListWnd::OnNews(const JsonValue& push) {
    ForEachEntry(push.Get("data"), [this](const JsonValue& json) {
        const SocietyListItem guild(json);
        OnApplied(guild.id, guild.applyStatus);
    });
}

void SocietyListWnd::GetNextPage() {
    // One request at a time; both handlers below free the flag again.
    if (!std::exchange(isCanRequest_, false)) return;
    // 0 guilds ask for page 1, 10 for page 2. guilds_ must hold whole pages here, which the test
    // in OnInit sees to.
    Ask(NetProtocol::ON_SOCIETY_LIST, {{"page", int(guilds_.size()) / pageNum + 1}, {"pageNum", pageNum}},
        Bind<&SocietyListWnd::OnPage>(this), Bind(this, [this] { isCanRequest_ = true; }));
}

void SocietyListWnd::OnPage(const JsonValue& reply) {
    // Freed before the list is drawn, since OnInit may ask for the next page.
    isCanRequest_ = true;
    const std::vector<SocietyListItem> page = ReadGuilds(reply);
    const bool isFirst = guilds_.empty();
    // With exactly 20 guilds the third page comes back empty and ends the loading.
    isEnd_ = int(page.size()) < pageNum;
    guilds_.insert(guilds_.end(), page.begin(), page.end());
    // During a search the page is stored but not drawn.
    if (found_) return;
    noneObj->SetActive(guilds_.empty());
    if (isFirst) return list->Init(Bind<&SocietyListWnd::OnInit>(this), int(guilds_.size()));
    list->UpdateCount(int(guilds_.size()));
}

// A guild that is in the list already is found without a request.
void SocietyListWnd::onLookFor() {
    const std::string name = lookForInput->Text();
    if (name.empty()) return Show(std::nullopt);
    const auto known = std::ranges::find(guilds_, name, &SocietyListItem::name);
    if (known != guilds_.end()) return Show(Guilds{*known});
    Ask(NetProtocol::ON_SOCIETY_LIST, {{"name", WireText(name)}}, Bind<&SocietyListWnd::OnFound>(this));
}

void SocietyListWnd::OnFound(const JsonValue& reply) {
    Guilds found = ReadGuilds(reply);
    if (found.size() > 1) found.erase(found.begin() + 1, found.end());
    Show(std::move(found));
}

void SocietyListWnd::Show(std::optional<Guilds> found) {
    found_ = std::move(found);
    noneObj->SetActive(Shown().empty());
    list->Init(Bind<&SocietyListWnd::OnInit>(this), int(Shown().size()));
}

void SocietyListWnd::OnInit(SceneObject* cell, int index) {
    const SocietyListItem& guild = At(Shown(), index);
    // The handler keeps the id, not the entry or its index: guilds_ may move its entries as it
    // grows, and a search swaps the list.
    cell->Get<SocietyItem>()->SetInfo(
        guild, Bind(this, [this, id = guild.id](bool isApply) { Select(id, isApply); }));
    const int count = int(guilds_.size());
    // Asks a page ahead: with 10 guilds row 0 is enough, with 20 it takes row 10. A count such as
    // 13 means that the last page was short.
    if (!found_ && !isEnd_ && count <= index + pageNum && count % pageNum == 0) GetNextPage();
}

// The player may still tap on the list after he has joined a guild: it closes only once the guild's data is
// there.
void SocietyListWnd::Select(const std::string& id, bool isApply) {
    if (SocietyManager::Instance().hasSociety()) return;
    const auto guild = std::ranges::find(Shown(), id, &SocietyListItem::id);
    if (guild == Shown().end()) return;
    // The grey button of a full guild still leads here.
    if (guild->isFull()) return (void)WeakTipCtrl::CreateTip("society_apply_member_full");
    Ask(isApply ? NetProtocol::ON_SOCIETY_APPLY : NetProtocol::ON_SOCIETY_APPLY_CANCEL, {{"societyId", id}},
        Bind(this, [this, id, isApply] { OnApplied(id, isApply); }));
}

void SocietyListWnd::OnApplied(const std::string& id, bool isApply) {
    // A found guild may be a copy of one in guilds_, so both lists are brought up to date.
    for (Guilds* guilds : {&guilds_, found_ ? &*found_ : nullptr}) {
        if (!guilds) continue;
        const auto guild = std::ranges::find(*guilds, id, &SocietyListItem::id);
        if (guild == guilds->end()) continue;
        guild->applyStatus = isApply;
        for (SocietyItem* cell : list->containerObj->GetAllBelow<SocietyItem>()) {
            if (cell->Id() == id) cell->SetApplyStatus(*guild);
        }
    }
}

// The player has a guild now.
void SocietyListWnd::CloseWnd() {
    // Closes a founding window that is still open, before the guild's main window appears.
    QZMsgDispatcher::FireMsg(SceneEvent::ON_SOCIETY_CLOCES_CREATE_WND);
    End();
    SocietyMainCtrl::Create();
}

}  // namespace lordward
