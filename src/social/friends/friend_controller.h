#pragma once

#include <string>
#include <vector>

#include "engine/ui/widgets.h"
#include "net/ask.h"
#include "social/friend_manager.h"
#include "ui/controls/panel_page_ctrl.h"
#include "ui/lists/ui_endless_list.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// The friends window: friends, players to add, and players who ask. FriendItem names its pages.
class FriendController : public UIComponent {
  public:
    static constexpr const char* PATH = "FriendWnd";

    std::vector<Ref<PanelPageCtrl>> tabs;
    std::vector<Ref<SceneObject>> bottoms;  // the part below the list, for each page
    Ref<UIEndlessList> endList;
    Ref<SceneObject> noneObj;
    Ref<Label> noneLab;
    // The page of friends.
    Ref<SceneObject> normalBar, delBar, delBtn, delOkBtn, delBackBtn;
    Ref<Button> giveAllBtn, receiveAllBtn;
    Ref<Label> friendNumLab, giftNumLab;
    // The page of players to add.
    Ref<Input> lookForInput;
    Ref<SceneObject> lookForBtn, addAllBtn;
    Ref<Button> refreshBtn;
    Ref<Label> refreshLab;
    // The page of players who ask.
    Ref<Button> okAllBtn, noAllBtn;
    Ref<Label> applyNumLab;
    FIELDS(UIComponent, tabs, bottoms, endList, noneObj, noneLab, normalBar, delBar, delBtn, delOkBtn,
           delBackBtn, giveAllBtn, receiveAllBtn, friendNumLab, giftNumLab, lookForInput, lookForBtn,
           addAllBtn, refreshBtn, refreshLab, okAllBtn, noAllBtn, applyNumLab)

    static FriendController* Create(int page);

    void PageSelect(int page);

    void OnCreate() override;
    void ShowData() override;

  private:
    void BindButtons();
    void ShowPage();
    void AskForPlayers(int request, const RequestFields& fields = {});
    void ShowCounts();
    void ShowFriendList(const FriendManager::Friends& friends);
    void FillRow(SceneObject* row, int index);
    void SetDelBtnStatus(bool isDel);
    void DelSelectBack(const std::string& gpId);
    void onDelOk();
    void onGiveStrengthAll();
    void onReceiveStrengthAll();
    void onLookFor();
    void onRefresh();
    void SetResetBtnStatus();

    int selectPage_ = -1;
    bool isDel_ = false;
    bool isAsking_ = false;  // a request for players to add is on its way
    std::vector<std::string> delList_;
    std::vector<FriendData> list_;
};

}  // namespace lordward
