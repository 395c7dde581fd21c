#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "guild/records/society_member_info.h"
#include "social/players/player_head_ctrl.h"
#include "ui/lists/ui_endless_list.h"
#include "ui/panels/panel_part.h"

namespace lordward {

// A member of the guild. The player's own row has the button to leave.
class SocietyMemberInfoItem : public Component {
  public:
    Ref<Sprite> bg;
    Ref<PlayerHeadCtrl> headCtrl;
    Ref<Label> nameLab, dutyLab, swordLab, contributionLab, donationLab, onlineLab;
    Ref<SceneObject> detailBtn, outBtn;
    FIELDS(Component, bg, headCtrl, nameLab, dutyLab, swordLab, contributionLab, donationLab, onlineLab,
           detailBtn, outBtn)

    void SetInfo(const SocietyMemberInfo& member);

    void OnCreate() override;

  private:
    void OnDetail();

    std::string gpId_;
};

// The page of the guild's hall with all members.
class SocietyMemberController : public PanelPart {
  public:
    Ref<UIEndlessList> list;
    Ref<SceneObject> downIcon;
    FIELDS(PanelPart, list, downIcon)

    // Whether member a stands before member b: online members first, then by duty, level, power and time in
    // the guild.
    static bool SortMember(const SocietyMemberInfo& a, const SocietyMemberInfo& b);

    void ShowData() override;

  private:
    std::vector<SocietyMemberInfo> members_;
};

}  // namespace lordward
