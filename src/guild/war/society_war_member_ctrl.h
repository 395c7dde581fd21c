#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "guild/guild_panel.h"
#include "guild/war/war_records.h"
#include "social/players/player_head_ctrl.h"
#include "social/players/player_icon_ctr.h"
#include "ui/lists/ui_endless_list.h"

namespace lordward {

class SocietyWarMemberItemCtr : public Component {
  public:
    Ref<PlayerHeadCtrl> headCtrl;
    Ref<Label> nameLab, swordLab, countLab, stateLab;
    Ref<Grid> heroGrid;
    Ref<PlayerIconCtr> heroCell;
    Ref<SceneObject> inviteBtn;
    FIELDS(Component, headCtrl, nameLab, swordLab, countLab, stateLab, heroGrid, heroCell, inviteBtn)

    void Init(const SocietyWarMemberInfo& member, bool isInRoom);

  private:
    void Invite(const std::string& gpId);
};

// What the guild's members do in the war. The captain of a team invites members here.
class SocietyWarMemberCtrl : public GuildPanel {
  public:
    static constexpr const char* PATH = "SocietyWarMemberPanel";

    Ref<UIEndlessList> list;
    Ref<SceneObject> refreshBtn, closeBtn, noneObj;
    Ref<Button> waitBtn;  // replaces refreshBtn until more members can be loaded
    Ref<Label> waitLab;
    FIELDS(GuildPanel, list, refreshBtn, closeBtn, noneObj, waitBtn, waitLab)

    static void Create(bool isInRoom);

    void OnCreate() override;

  private:
    void LoadPage();
    void ShowPage(const JsonValue& reply);
    void FillRow(SceneObject* row, int index);
    void OnRefreshList();
    void Tick();

    bool isInRoom_ = false;
    bool isLast_ = false;  // whether the last page was loaded
    int page_ = 0;
    int secondsToWait_ = 0;
    std::vector<SocietyWarMemberInfo> members_;
};

}  // namespace lordward
