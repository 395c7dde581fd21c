#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "guild/guild_panel.h"
#include "guild/home/society_entry.h"
#include "guild/society_icon_ctrl.h"

namespace lordward {

// The guild's yard: a building for everything that members do together.
class SocietyMainCtrl : public GuildPanel {
  public:
    static constexpr const char* PATH = "SocietyMainPanel";

    Ref<SceneObject> center;  // the buildings
    Ref<SocietyIconCtrl> iconCtrl, hallIconCtrl;
    Ref<Label> nameLab, levelLab, memberNumLab;
    Ref<SocietyEntry> societyMatchBtn, shopBtn, signInBtn, scienceTechBtn, societyCopyBtn, nfBtn,
        societyInfoBtn;
    Ref<SceneObject> nfBtn1;  // for what is still to come
    Ref<SceneObject> bossBtn, freeObj;
    Ref<SceneObject> giftBtn, chatBtn, msgDMBtn;
    Ref<SceneObject> count;  // of unread private lines
    Ref<Sprite> danmuIcon;
    FIELDS(GuildPanel, center, iconCtrl, hallIconCtrl, nameLab, levelLab, memberNumLab, societyMatchBtn,
           shopBtn, signInBtn, scienceTechBtn, societyCopyBtn, nfBtn, societyInfoBtn, nfBtn1, bossBtn,
           freeObj, giftBtn, chatBtn, msgDMBtn, count, danmuIcon)

    // Does nothing while the guild isn't known.
    static void Create();

    void OnCreate() override;
    void OnLateFrame() override;

  private:
    void BindButtons();
    void ShowData() override;
    void ShowRed();
    void ShowUnread();
    void CheckFunc();
    void OnMatch();

    std::vector<Vector3> places_;  // of the buildings, on the usual screen
    float form_ = 0;               // of the window, against the usual one
};

}  // namespace lordward
