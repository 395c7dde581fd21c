// The players whom the captain can invite into his room.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/ui/widgets.h"
#include "social/players/player_head_ctrl.h"
#include "ui/controls/tab_strip.h"
#include "ui/lists/ui_endless_list.h"
#include "ui/panels/ui_component.h"

namespace lordward {

class JsonValue;

struct InvitationMemberInfo {
    explicit InvitationMemberInfo(const JsonValue& json);
    void SetInviteTime(std::int64_t invitedAt);
    // Whether the player can be invited. The level only matters for players who are online.
    bool MayCome(int openLevel) const { return !isOnline || level >= openLevel; }

    std::string gpId, name;
    bool isOnline = true;
    int icon = 0, frame = 0, level = 1;
    std::int64_t battleSword = 0;
    std::int64_t invieteTime = 0;  // until then the player isn't invited again; on the server's clock
};

class TeamInvitationItem : public Component {
  public:
    Ref<PlayerHeadCtrl> headCtrl;
    Ref<Label> nameLab, battleSwordLab, lineLab, sendedLab;
    Ref<Button> inviteBtn;
    FIELDS(Component, headCtrl, nameLab, battleSwordLab, lineLab, sendedLab, inviteBtn)

    void SetInfo(const InvitationMemberInfo& member, int openLevel);

  private:
    void SetStatus(const InvitationMemberInfo& member, int openLevel);
};

class TeamInvitationController : public UIComponent {
  public:
    static constexpr const char* PATH = "TeamInvitationPanel";

    Ref<TabStrip> tabs;
    Ref<UIEndlessList> list;
    Ref<SceneObject> updateBtn, closeBtn, noneObj;
    Ref<Label> updateLab;
    FIELDS(UIComponent, tabs, list, updateBtn, closeBtn, noneObj, updateLab)

    static void Create() { UIComponent::Create<TeamInvitationController>(PATH); }

    void OnCreate() override;

  private:
    void Load(bool isRefresh);
    void Show(int page, const JsonValue& reply);
    void FillMember(SceneObject* cell, int index);
    void Invite(const std::string& gpId);
    void OnInvited(const std::string& gpId, const JsonValue& reply);
    void OnUpdateList();
    void Tick();
    int OpenLevel() const;

    std::vector<InvitationMemberInfo> invitationList_;
    std::int64_t nextTime_ = 0;  // when the captain can ask for other players; 0: now
};

}  // namespace lordward
