#pragma once

#include <vector>

#include "activities/boxes/slider_box_ctrl.h"
#include "engine/ui/widgets.h"
#include "guild/guild_panel.h"
#include "guild/members/society_sign_in_item.h"

namespace lordward {

// A line of the log about a member who has signed in.
class SignInLogLine : public Component {
  public:
    Ref<Label> timeLab, nameLab, wayLab;
    FIELDS(Component, timeLab, nameLab, wayLab)
};

// Signing in to the guild, in one of three ways. The score of all members together opens the boxes of the
// day.
class SocietySignInController : public GuildPanel {
  public:
    static constexpr const char* PATH = "SocietySignIn";

    Ref<Label> remainLab, memberLab;
    Ref<SliderBoxCtrl> boxes;
    std::vector<Ref<SocietySignInItem>> ways;
    Ref<Grid> logGrid;
    Ref<SignInLogLine> logLine;
    Ref<SceneObject> lookBtn, noLogObj;
    Ref<Sprite> progressIcon;
    FIELDS(GuildPanel, remainLab, memberLab, boxes, ways, logGrid, logLine, lookBtn, noLogObj, progressIcon)

    // Opens the panel, or tells the player at which guild level it opens.
    static void Create();

    void OnCreate() override;
    void ShowData() override;

  private:
    void InitBox();
    void InitLog();
    void OnClickBox(int id);
    void TakeBox(int id);
    void RefreshBox();
};

}  // namespace lordward
