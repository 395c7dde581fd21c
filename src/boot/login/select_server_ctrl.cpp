/*
 * Shows the server list as tabs, one for each page, with a cell for each server of the chosen
 * page. A page is fetched when its tab is first chosen, stored in the SessionManager, and from
 * then on shown from there. The tab whose servers are visible is remembered, so that a failed
 * request can return to it. Tapping a server makes it the choice for the login and closes the
 * panel.
 */
#include "boot/login/select_server_ctrl.h"

#include "boot/login/requests.h"
#include "config/language_tool.h"
#include "foundation/json_value.h"
#include "net/codes/login.h"
#include "net/session_manager.h"

namespace lordward {

REGISTER_COMPONENT(SelectServerTabCtrl);
REGISTER_COMPONENT(SelectServerListItemCtrl);
REGISTER_COMPONENT(SelectServerCtrl);

void SelectServerTabCtrl::Init(const std::string& text, Callback<void()> chosen) {
    offLab->SetText(text);
    onLab->SetText(text);
    toggle->onChange.Set([chosen](Toggle* changed) {
        // Switching a tab off also counts as a change; only switching it on may load a page.
        if (changed->Value()) chosen();
    });
}

void SelectServerListItemCtrl::Init(const ServerList::Server& server, Chosen chosen) {
    nameLab->SetText(server->GetName());
    statusLab->SetText(server->GetStatusText());
    status->SetSprite(server->GetStatusIcon());
    // The server is captured by value, since the click comes long after the list that was passed
    // to ShowServers may have gone.
    BindClick(Owner(), [=] { chosen(server); });
}

SelectServerCtrl* SelectServerCtrl::Create() {
    auto* panel = UIComponent::Create<SelectServerCtrl>("SelectServerPanel");
    panel->ShowTabs();
    return panel;
}

void SelectServerCtrl::OnStart() {
    UIComponent::OnStart();
    BindClick(closeBtn, Bind<&SelectServerCtrl::End>(this));
}

// The newest servers come first.
void SelectServerCtrl::ShowTabs() {
    constexpr int usualNumber = 20;
    const SessionManager& session = SessionManager::GetInstance();
    // The page size comes from the version check; a value below 1 is replaced by 20.
    const std::int64_t perPage = session.serverNumPerPage < 1 ? usualNumber : session.serverNumPerPage;
    SelectServerTabCtrl* first = nullptr;
    // Three pages give the tabs 3, 2, 1. With a total of 0 the loop still runs once, for page 0,
    // so `first` is set in every case.
    for (int page = session.totalPageCount; page >= std::min(session.totalPageCount, 1); --page) {
        SceneObject* cell = tabItem->Copy(tabsGrid->Owner());
        cell->SetActive(true);
        auto* tab = cell->Get<SelectServerTabCtrl>();
        // With 20 servers per page, the tab of page 2 reads from 021 to 040.
        tab->Init(LanguageTool::GetText("server_select_tab", FormatText("{0:D3}", (page - 1) * perPage + 1),
                                        FormatText("{0:D3}", page * perPage)),
                  Bind(this, [this, page, toggle = tab->toggle] { ChoosePage(page, toggle); }));
        if (!first) first = tab;
    }
    tabsGrid->Reposition();
    lastLoginBtn->onChange.Set(Bind(this, [this](Toggle* toggle) {
        if (toggle->Value()) ShowServers(SessionManager::GetInstance().GetLastLoginServerList(), toggle);
    }));
    // Comes after the callbacks are set, because switching the tab on is what loads the newest
    // page.
    first->Choose();
}

void SelectServerCtrl::ChoosePage(int page, const Ref<Toggle>& tab) {
    // The set belongs to this panel, so a panel that is opened anew fetches its pages again.
    if (hadLoadServerDic.contains(page)) return ShowPage(page, tab);
    SocketPinponCommand command =
        LoginCommand(this, NetProtocol::ON_GET_SERVERS,
                     Bind(this, [this, page, tab](const JsonValue& reply) { OnPage(page, reply, tab); }),
                     Bind(this, [this, tab] { BackFrom(tab); }));
    command.SetDoGlobalHandle(false);
    AddServerListFields(command);
    command.AddField("page", page);
    SendToBalancer(std::move(command));
}

// When a page can't be loaded, the list keeps what it showed, and the tab can be tapped again.
void SelectServerCtrl::BackFrom(const Ref<Toggle>& tab) {
    // Both toggles are set silently; otherwise the tab that is switched back on would load its
    // page again. Before the first page has arrived there is no shown tab, and none is lit.
    tab->SetSilently(false);
    if (shownTab_) shownTab_->SetSilently(true);
}

void SelectServerCtrl::OnPage(int page, const JsonValue& reply, const Ref<Toggle>& tab) {
    // Marked only when an answer has come, so a page that failed is asked for again at the next
    // tap.
    hadLoadServerDic.insert(page);
    SessionManager::GetInstance().SetServers(reply, page);
    ShowPage(page, tab);
}

void SelectServerCtrl::ShowPage(int page, const Ref<Toggle>& tab) {
    const auto& pages = SessionManager::GetInstance().GetPageServers();
    const auto found = pages.find(page);
    // A page that the session doesn't hold is shown as an empty list, which brings up noneObj.
    ShowServers(found == pages.end() ? std::vector<ServerList::Server>() : found->second, tab);
}

// Shows servers in the cells that exist already, and adds missing ones.
void SelectServerCtrl::ShowServers(const std::vector<ServerList::Server>& servers, const Ref<Toggle>& tab) {
    shownTab_ = tab;
    // Cells are added but never removed. After a page of 20 servers, a page of 7 fills the first 7
    // cells and hides the other 13, and the next full page needs no new copies.
    while (itemList.size() < servers.size()) {
        itemList.push_back(serverItem->Copy(serverGrid->Owner())->Get<SelectServerListItemCtrl>());
    }
    for (std::size_t i = 0; i < itemList.size(); ++i) {
        itemList[i]->Owner()->SetActive(i < servers.size());
        if (i < servers.size()) itemList[i]->Init(servers[i], Bind<&SelectServerCtrl::Choose>(this));
    }
    noneObj->SetActive(servers.empty());
    serverGrid->Reposition();
    // The bounds depend on the cells' places, so they are invalidated after the grid has been
    // arranged and before the view is reset.
    serversSV->InvalidateBounds();
    serversSV->ResetPosition();
}

void SelectServerCtrl::Choose(const ServerList::Server& server) {
    ChooseServer(server);
    // The notices are asked for at once: later they would open over the loading game.
    SessionManager::GetInstance().LoadNotice(server->GetID());
    End();
}

}  // namespace lordward
