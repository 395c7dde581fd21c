/*
 * Lets an officer give the guild another name. The text is cut while it is typed, then checked on
 * OK for its length, the price and a real change before the request goes out. The name in
 * SocietyManager changes when the server has answered, not before.
 */
#include "guild/founding/change_society_name_ctrl.h"

#include "foundation/player_text.h"
#include "guild/founding/guild_name.h"
#include "guild/society_manager.h"
#include "net/ask.h"
#include "net/codes/guild.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(ChangeSocietyNameCtrl);

void ChangeSocietyNameCtrl::Create() { UIComponent::Create<ChangeSocietyNameCtrl>(PATH); }

void ChangeSocietyNameCtrl::OnCreate() {
    OfficerPanel::OnCreate();
    nameLimitLab->SetText(GuildNameLimits());
    ShowGuildNamePrice(cost.Get());
    if (const SocietyInfo* guild = SocietyManager::Instance().GetInfo()) nameInput->SetText(guild->name);
    // A text that fits comes back unchanged, so a further run on the cut text alters nothing.
    nameInput->onChange.Add(Bind(this, [this] { nameInput->SetText(CutGuildName(nameInput->Text())); }));
    BindClick(okBtn, Bind<&ChangeSocietyNameCtrl::OnOk>(this));
    BindClick(cancelBtn, Bind<&ChangeSocietyNameCtrl::End>(this));
    nameInput->Select();
}

void ChangeSocietyNameCtrl::OnOk() {
    const std::string name = nameInput->Text();
    if (IsClosed() || !CanNameGuild(name)) return;
    const SocietyInfo* guild = SocietyManager::Instance().GetInfo();
    if (guild && guild->name == name) return (void)WeakTipCtrl::CreateTip("society_same_name");
    // The name is captured by value: the field may hold another text by the time the answer comes.
    Ask(NetProtocol::CHANGE_SOCIETY_NAME, {{"name", WireText(name)}},
        Bind(this, [this, name] { OnChanged(name); }));
}

void ChangeSocietyNameCtrl::OnChanged(const std::string& name) {
    WeakTipCtrl::CreateTip("change_name_success");
    End();
    SocietyManager::Instance().SetName(name);
}

}  // namespace lordward
