/*
 * Runs one window for founding a guild, changing its settings and picking its badge. OnCreate
 * binds the parts that the form has; Create then turns the full form to the settings when the
 * player has a guild, and to the badge page when asked. Founding leaves the window open until
 * ON_SOCIETY_CLOCES_CREATE_WND closes it. In the settings, TakeSettings runs again at each
 * ON_SOCIETY_INFO_CHANGE and uses notice_ and inNotice_ to tell the officer's own edits from old
 * text.
 */
#include "guild/founding/society_create_wnd.h"

#include "config/global_config.h"
#include "foundation/player_text.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/qz_utility.h"
#include "foundation/text_format.h"
#include "guild/founding/change_society_name_ctrl.h"
#include "guild/founding/guild_name.h"
#include "guild/guild_panel.h"
#include "guild/society_icon_ctrl.h"
#include "guild/society_manager.h"
#include "net/ask.h"
#include "net/codes/guild.h"

namespace lordward {

REGISTER_COMPONENT(SocietyCreateWnd);

namespace {

// Without both parts nothing is set up, not even the limit. 张三ab counts 6, so with a limit of 100
// the label reads 6/100. The first show is called by hand, as no change has been typed yet.
void CountLetters(const OptionalRef<Input>& input, const OptionalRef<Label>& count, int most) {
    if (!input || !count) return;
    input->characterLimit = most;
    const auto show = [count = count.Get(), most](Input* typed) {
        count->SetText(FormatText("{0}/{1}", QZUtility::GetNameLength(typed->Text()), most));
    };
    show(input.Get());
    input->onChange.Add(Bind(count.Get(), show));
}

}  // namespace

SocietyCreateWnd* SocietyCreateWnd::Create(bool isBadge) {
    auto* window = UIComponent::Create<SocietyCreateWnd>(PATH);
    window->isBadge_ = isBadge;
    if (SocietyManager::Instance().hasSociety()) window->ShowSettingsOfGuild();
    // Comes after the settings, for both set the title and the badge page's must win.
    if (isBadge) window->onChangeBadge();
    return window;
}

SocietyCreateWnd* SocietyCreateWnd::CreateSimple() {
    auto* window = UIComponent::Create<SocietyCreateWnd>(SIMPLE_PATH);
    window->nameInput->Select();
    return window;
}

void SocietyCreateWnd::OnCreate() {
    UIComponent::OnCreate();
    PrepareTexts();
    BindClick(createBtn, Bind<&SocietyCreateWnd::onCreate>(this));
    BindClick(closeBtn, Bind<&SocietyCreateWnd::onClose>(this));
    if (settingBtn) BindClick(settingBtn, Bind<&SocietyCreateWnd::OnSetting>(this));
    if (changeBadgeBtn) BindClick(changeBadgeBtn, Bind<&SocietyCreateWnd::onChangeBadge>(this));
    if (badgeChoose) badgeChoose->SetBackFun(Bind<&SocietyCreateWnd::BadgeBack>(this));
    // Hidden until the settings or the badge page bring them up; the short form lacks them, hence
    // the check.
    for (const auto& part : {badgePage, saveBtn, changeNameBtn}) {
        if (part) part->SetActive(false);
    }
    QZMsgDispatcher::RegisterMsg(SceneEvent::ON_SOCIETY_CLOCES_CREATE_WND,
                                 Bind<&SocietyCreateWnd::End>(this));
    ShowGuildNamePrice(createCost.Get());
    ShowBadge({});
}

void SocietyCreateWnd::PrepareTexts() {
    titleLab->SetTextKey("society_lsit_create_btn");
    nameLimitLab->SetText(GuildNameLimits());
    nameInput->filter = [](Input*, char32_t typed) {
        return typed == U' ' || typed == U'\n' ? U'\0' : typed;
    };
    nameInput->onChange.Add(Bind<&SocietyCreateWnd::onNameChange>(this));
    const GlobalConfig& settings = GlobalConfig::Instance();
    CountLetters(msgInput, msgNumLab, settings.societyNoticeLengthLimit);
    CountLetters(inMsgInput, inMsgNumLab, settings.societyInNoticeLengthLimit);
}

void SocietyCreateWnd::ShowBadge(const SocietyBadge& badge) {
    SocietyIconCtrl::SetSocietyBadage(badgeIcon.Get(), badgeFram.Get(), badge);
}

void SocietyCreateWnd::SetIsSetting() {
    if (badgeChoose) badgeChoose->SetIsSetting();
}

void SocietyCreateWnd::ShowSettingsOfGuild() {
    const SocietyInfo* guild = SocietyManager::Instance().GetInfo();
    // saveBtn stands for the whole full form: the other optional parts used below and in
    // TakeSettings are not checked again.
    if (!guild || !saveBtn) return;
    CloseWithDuty(this, SocietyDuty::ViceLord);
    titleLab->SetTextKey("society_create_setting");
    saveBtn->SetActive(true);
    changeNameBtn->SetActive(true);
    createBtn->SetActive(false);
    createCost->SetActive(false);
    BindClick(saveBtn, Bind<&SocietyCreateWnd::OnSaveSetting>(this));
    BindClick(changeNameBtn, [] { ChangeSocietyNameCtrl::Create(); });
    // The name is for reading here, since a change of it has a price and goes through its own
    // window.
    SetTouchable(nameInput, false);
    ShowBadge(guild->badge);
    QZMsgDispatcher::RegisterMsg(SceneEvent::ON_SOCIETY_INFO_CHANGE,
                                 Bind<&SocietyCreateWnd::TakeSettings>(this));
    // The message tells of later changes alone, so the fields are filled once by hand.
    TakeSettings();
}

// Shows what another officer has changed meanwhile, but for the fields that this officer has changed himself.
void SocietyCreateWnd::TakeSettings() {
    const SocietyInfo* guild = SocietyManager::Instance().GetInfo();
    if (!guild) return;
    // With A known and A in the field, a new B is shown. If the officer has typed C, C stays and B
    // becomes the known text. At the first run the known text is empty, so an empty field takes
    // the guild's text.
    const auto take = [](Input& input, std::string& known, const std::string& now) {
        if (input.Text() == known) input.SetText(now);
        known = now;
    };
    nameInput->SetText(guild->name);
    take(*msgInput, notice_, guild->notice);
    take(*inMsgInput, inNotice_, guild->inNotice);
    limits->Update(JoinSettings::Of(*guild));
}

// The badge's own page

void SocietyCreateWnd::onChangeBadge() {
    if (!badgePage) return;
    SetTouchable(changeBadgeBtn, false);
    mainPage->SetActive(false);
    badgePage->SetActive(true);
    titleLab->SetTextKey("society_create_dabge_change");
}

void SocietyCreateWnd::BadgeBack() {
    SetTouchable(changeBadgeBtn, true);
    mainPage->SetActive(true);
    badgePage->SetActive(false);
    // With a guild the main page shows its settings; without one it is the page for founding.
    titleLab->SetTextKey(SocietyManager::Instance().hasSociety() ? "society_create_setting"
                                                                 : "society_lsit_create_btn");
}

void SocietyCreateWnd::onClose() {
    // On the badge page of a full window the button goes back to the main page; a window opened
    // for the badge alone closes at once.
    if (isBadge_ || !badgePage || !badgePage->IsActive()) return End();
    // The guild keeps its present badge.
    if (SocietyManager::Instance().hasSociety()) badgeChoose->Reset();
    BadgeBack();
}

// Founding a guild, and saving its settings

void SocietyCreateWnd::onNameChange() { nameInput->SetText(CutGuildName(nameInput->Text())); }

// The window stays until the new guild's data is there: a second tap founds no second guild.
void SocietyCreateWnd::onCreate() {
    if (IsClosed() || SocietyManager::Instance().hasSociety() || !CanNameGuild(nameInput->Text())) return;
    SocietyBadge badge;
    if (badgeChoose) {
        const SocietyBadge chosen = badgeChoose->Badge();
        // A part of 0 or less counts as not chosen and keeps the default of SocietyBadge: icon 3
        // with frame 0 sets the icon and leaves the frame.
        if (chosen.icon > 0) badge.icon = chosen.icon;
        if (chosen.iconBg > 0) badge.iconBg = chosen.iconBg;
        if (chosen.frame > 0) badge.frame = chosen.frame;
        if (chosen.frameBg > 0) badge.frameBg = chosen.frameBg;
    }
    // The short form has no limits to choose, so it founds the guild with the lowest.
    const JoinSettings joining = limits ? limits->Chosen() : JoinSettings::Lowest();
    Ask(NetProtocol::ON_SOCIETY_CREATE, {{"name", WireText(nameInput->Text())},
                                         {"icon", badge.icon},
                                         {"iconBg", badge.iconBg},
                                         {"frame", badge.frame},
                                         {"frameBg", badge.frameBg},
                                         {"joinStatus", joining.type},
                                         {"swordLimit", joining.sword},
                                         {"levelLimit", joining.level},
                                         {"notice", msgInput ? WireText(msgInput->Text()) : ""},
                                         {"inNotice", inMsgInput ? WireText(inMsgInput->Text()) : ""}});
}

// Bound by ShowSettingsOfGuild alone, so the optional parts are there. Neither name nor badge is
// sent; the name has its own request in ChangeSocietyNameCtrl.
void SocietyCreateWnd::OnSaveSetting() {
    const JoinSettings& joining = limits->Chosen();
    Ask(NetProtocol::ON_SOCIETY_CHANGE,
        {{"notice", WireText(msgInput->Text())},
         {"inNotice", WireText(inMsgInput->Text())},
         {"joinStatus", joining.type},
         {"swordLimit", joining.sword},
         {"levelLimit", joining.level}},
        [] { SocietyManager::ShowTipsUpdateSocietyInfo(); });
}

void SocietyCreateWnd::OnSetting() {
    // Copied before End, since the field belongs to the window that closes; the full form then
    // starts with what was typed.
    const std::string name = nameInput->Text();
    End();
    Create(false)->nameInput->SetText(name);
}

}  // namespace lordward
