#pragma once

#include <set>
#include <vector>

#include "engine/ui/widgets.h"
#include "net/server_list.h"
#include "ui/panels/ui_component.h"

namespace lordward {

class JsonValue;

// One page of the server list: the numbers of its servers.
class SelectServerTabCtrl : public Component {
  public:
    Ref<Toggle> toggle;
    Ref<Label> offLab, onLab;
    FIELDS(Component, toggle, offLab, onLab)

    void Init(const std::string& text, Callback<void()> chosen);
    void Choose() { toggle->SetValue(true); }
};

// One server.
class SelectServerListItemCtrl : public Component {
  public:
    using Chosen = Callback<void(const ServerList::Server&)>;

    Ref<Label> nameLab, statusLab;
    Ref<Sprite> status;
    FIELDS(Component, nameLab, statusLab, status)

    void Init(const ServerList::Server& server, Chosen chosen);
};

// The servers, page by page from the newest on, and those where the player last played.
class SelectServerCtrl : public UIComponent {
  public:
    Ref<Grid> tabsGrid, serverGrid;
    Ref<SceneObject> tabItem, serverItem;
    Ref<ScrollView> serversSV;
    Ref<Toggle> lastLoginBtn;
    Ref<SceneObject> closeBtn, noneObj;
    FIELDS(UIComponent, tabsGrid, serverGrid, tabItem, serverItem, serversSV, lastLoginBtn, closeBtn, noneObj)

    static SelectServerCtrl* Create();

    void OnStart() override;

  private:
    void ShowTabs();
    void ChoosePage(int page, const Ref<Toggle>& tab);
    void BackFrom(const Ref<Toggle>& tab);
    void OnPage(int page, const JsonValue& reply, const Ref<Toggle>& tab);
    void ShowPage(int page, const Ref<Toggle>& tab);
    void ShowServers(const std::vector<ServerList::Server>& servers, const Ref<Toggle>& tab);
    void Choose(const ServerList::Server& server);

    std::vector<Ref<SelectServerListItemCtrl>> itemList;
    std::set<int> hadLoadServerDic;  // the pages that this panel has fetched
    Ref<Toggle> shownTab_;           // the page that is shown
};

}  // namespace lordward
