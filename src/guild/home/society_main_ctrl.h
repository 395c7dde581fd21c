#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "guild/guild_panel.h"
#include "guild/home/society_entry.h"
#include "guild/society_icon_ctrl.h"

namespace lordward {

// The guild's yard, with a building for each thing that members do together.
class SocietyMainCtrl : public GuildPanel {
  public:
    static constexpr const char* PATH = "SocietyMainPanel";

    Ref<SceneObject> center;  // holds the buildings
    Ref<SocietyIconCtrl> iconCtrl, hallIconCtrl;
    Ref<Label> nameLab, levelLab, memberNumLab;
    Ref<SocietyEntry> societyMatchBtn, shopBtn, signInBtn, scienceTechBtn, societyCopyBtn, nfBtn,
        societyInfoBtn;
    Ref<SceneObject> nfBtn1;  // a building without a use yet
    Ref<SceneObject> bossBtn, freeObj;
    Ref<SceneObject> giftBtn, chatBtn, msgDMBtn;
    Ref<SceneObject> count;  // of unread private messages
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

    std::vector<Vector3> places_;  // where the buildings stand on a 16:9 screen
    float form_ = 0;               // the window's width by height, compared with 16:9
};

}  // namespace lordward
