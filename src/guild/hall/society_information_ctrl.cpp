/*
 * Fills the guild's page in the hall from the manager's present record, anew at each ShowData.
 * Officers also get the button that opens the founding window as a settings window. The experience
 * has a method of its own, because the highest level has no next goal and needs another text and a
 * full bar.
 */
#include "guild/hall/society_information_ctrl.h"

#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "guild/founding/society_create_wnd.h"
#include "guild/society_manager.h"
#include "social/rank_manager.h"
#include "social/rankings/rank_panel_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(SocietyInformationCtrl);

void SocietyInformationCtrl::OnCreate() {
    BindClick(settingBtn, Bind<&SocietyInformationCtrl::OnSetting>(this));
    BindClick(rankBtn, [] { RankPanelCtrl::Create(RankType::SocietyRank); });
}

void SocietyInformationCtrl::ShowData() {
    const SocietyManager& manager = SocietyManager::Instance();
    const SocietyInfo* guild = manager.GetInfo();
    // ShowExperience reads the record without a check of its own, so it relies on this return.
    if (!guild) return;
    iconCtrl->Init(guild->badge, manager.IsOfficer());
    nameLab->SetText(guild->name);
    lordLab->SetText(guild->lordName);
    // A rank of zero or less means that the guild has none, and a text stands in its place.
    rankLab->SetText(guild->societyRank > 0 ? std::to_string(guild->societyRank)
                                            : LanguageTool::GetText("none_rank"));
    memberNumLab->SetText(FormatText("{0}/{1}", guild->members.size(), guild->GetMaxNumberNum()));
    swordLab->SetText(std::to_string(guild->totalSword));
    levelLab->SetText(std::to_string(guild->level));
    const std::string none = LanguageTool::GetText("society_no_notify");
    msgLab->SetText(guild->notice.empty() ? none : guild->notice);
    inMsgLab->SetText(guild->inNotice.empty() ? none : guild->inNotice);
    settingBtn->SetActive(manager.IsOfficer());
    ShowExperience();
}

void SocietyInformationCtrl::ShowExperience() {
    const SocietyManager& manager = SocietyManager::Instance();
    const std::int64_t exp = manager.GetInfo()->exp, most = manager.GetSocietyLevelExp();
    expLab->SetText(most > 0 ? FormatText("{0}/{1}", exp, most)
                             : LanguageTool::GetText("society_level_full"));
    // With 150 of 600 the bar stands at 0.25. A maximum of zero marks the last level: the bar is
    // full, and nothing is divided by zero.
    expBar->SetValue(most > 0 ? float(exp) / float(most) : 1);
}

void SocietyInformationCtrl::OnSetting() {
    // The duty is checked again at the tap, since the button shows the state of the last ShowData.
    if (SocietyManager::Instance().IsOfficer()) SocietyCreateWnd::Create(false)->SetIsSetting();
}

}  // namespace lordward
