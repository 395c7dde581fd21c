// The open rooms of the team plays that can be fought now.
#pragma once

#include <string>
#include <vector>

#include "engine/ui/widgets.h"
#include "ui/controls/tab_strip.h"
#include "ui/lists/ui_endless_list.h"
#include "ui/panels/ui_component.h"

class PvpBattleFunctionEntity;

namespace lordward {

class JsonValue;

struct TeamListItemInfo {
    explicit TeamListItemInfo(const JsonValue& json);

    std::string roomId, captainName;
    int instanceId = 0, level = 0;  // number of the team copy, and its difficulty
    int gamerCountlimit = 0, currentGameCount = 0;
    int WarPointId = 0;
    bool IsAttack = false;
};

class TeamListItem : public Component {
  public:
    Ref<Label> chapterName, difficulty, recommendTip, recommendLevel, memberNum, captainName;
    Ref<SceneObject> joinBtn;
    FIELDS(Component, chapterName, difficulty, recommendTip, recommendLevel, memberNum, captainName, joinBtn)

    void SetInfo(int playId, const TeamListItemInfo& room);
};

class TeamListController : public UIComponent {
  public:
    static constexpr const char* PATH = "TeamListPanel";

    Ref<TabStrip> tabs;
    Ref<UIEndlessList> list;
    Ref<Button> fastJoinBtn;
    Ref<SceneObject> closeBtn, noneObj;
    FIELDS(UIComponent, tabs, list, fastJoinBtn, closeBtn, noneObj)

    // Opens the window with the rooms of a play.
    static void Create(int playId);

    void OnCreate() override;
    void OnResume() override;
    void RecoveryUI() override;

  private:
    int PlayId() const;
    void LoadAnew();
    void OnTab(int number);
    void LoadPage(int page);
    void LoadNextPage();
    void ShowPage(int playId, int page, const JsonValue& reply);
    void FillRoom(SceneObject* cell, int index);
    void Join(const std::string& roomId);

    std::vector<const PvpBattleFunctionEntity*> plays_;
    std::vector<TeamListItemInfo> teamInfoList_;
    int askedPage_ = 0, currPage_ = 0;  // the last page that was asked for, and the last one that has come
    int totalNum_ = 0;
};

}  // namespace lordward
