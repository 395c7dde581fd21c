#pragma once

#include "engine/ui/widgets.h"
#include "guild/members/join_limits.h"
#include "guild/members/society_badge_choose.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// The window that founds a guild, with its name, its badge, and the limits for joining. The short form asks
// for the name alone, the full one for everything. Officers also use the full form to change their guild, or
// only its badge.
class SocietyCreateWnd : public UIComponent {
  public:
    static constexpr const char* PATH = "SocietyCreateWnd";
    static constexpr const char* SIMPLE_PATH = "SocietyCreateSimpleWnd";

    Ref<Label> titleLab, nameLimitLab;
    Ref<Input> nameInput;
    Ref<Sprite> badgeIcon, badgeFram;  // the badge as it is chosen so far
    Ref<SceneObject> mainPage, createBtn, closeBtn;
    Ref<SceneObject> createCost;
    // Only the full window has these.
    OptionalRef<SceneObject> badgePage, changeBadgeBtn, saveBtn, changeNameBtn, settingBtn;
    OptionalRef<SocietyBadgeChoose> badgeChoose;
    OptionalRef<Input> msgInput, inMsgInput;
    OptionalRef<Label> msgNumLab, inMsgNumLab;
    OptionalRef<JoinLimits> limits;
    FIELDS(UIComponent, titleLab, nameLimitLab, nameInput, badgeIcon, badgeFram, mainPage, createBtn,
           closeBtn, createCost, badgePage, changeBadgeBtn, saveBtn, changeNameBtn, settingBtn, badgeChoose,
           msgInput, inMsgInput, msgNumLab, inMsgNumLab, limits)

    static SocietyCreateWnd* Create(bool isBadge);
    static SocietyCreateWnd* CreateSimple();

    // The full form changes the officer's guild instead of founding one.
    void SetIsSetting();

    void OnCreate() override;

  private:
    void PrepareTexts();
    void ShowBadge(const SocietyBadge& badge);
    void ShowSettingsOfGuild();
    void TakeSettings();

    void onNameChange();
    void onChangeBadge();
    void BadgeBack();
    void onClose();
    void onCreate();
    void OnSaveSetting();
    void OnSetting();

    bool isBadge_ = false;
    std::string notice_, inNotice_;  // the guild's own texts when the fields were last filled
};

}  // namespace lordward
