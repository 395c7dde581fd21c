/*
 * Runs the officers' page, which has two halves that are refreshed apart. ShowSettings draws
 * badge, name and limits, both when the page is shown and when the guild's record changes;
 * ShowData fills the list of applicants. Each applicant's cell sends its own decision, while
 * OnSave sends the limits as they stand in JoinLimits. Both halves read the record from
 * SocietyManager and leave the page as it is while there is none.
 */
#include "guild/members/society_administration.h"

#include "config/global_config.h"
#include "foundation/qz_msg_dispatcher.h"
#include "guild/society_icon_ctrl.h"
#include "guild/society_manager.h"
#include "net/ask.h"
#include "net/codes/guild.h"
#include "social/players/player_info_panel_controller.h"
#include "ui/display/number_texts.h"
#include "ui/lists/cells.h"
#include "ui/taps/stake.h"

namespace lordward {

REGISTER_COMPONENT(SocietyApplyInfoItem);
REGISTER_COMPONENT(SocietyAdministration);

void SocietyApplyInfoItem::OnCreate() {
    for (const auto& [button, request] :
         {std::pair(okBtn, NetProtocol::ON_SOCIETY_APPLY_OK), {noBtn, NetProtocol::ON_SOCIETY_APPLY_NO}}) {
        // The request is copied, since the loop's variable is gone by the time of the click. gpId_
        // is read at the click instead, so a cell that was filled again decides on the applicant
        // it shows now.
        BindClick(button, Bind(this, [this, request = request] { SocietyManager::Decide(request, gpId_); }));
    }
    BindClick(Owner(), Bind(this, [this] { PlayerInfoPanelController::CreateByGpId(gpId_, false); }));
}

void SocietyApplyInfoItem::SetInfo(const SocietyApplyInfo& applicant) {
    gpId_ = applicant.gpId;
    Owner()->GetOrAdd<Stake>()->SetStake(gpId_);
    headCtrl->Init(applicant.icon, 0, applicant.level, false);
    nameLab->SetText(applicant.name);
    swordLab->SetText(GameUtil::GetCustomUnit(applicant.battleSword));
}

void SocietyAdministration::OnStart() {
    BindClick(saveBtn, Bind<&SocietyAdministration::OnSave>(this));
    BindClick(allOkBtn, [] { Ask(NetProtocol::ON_SOCIETY_APPLY_ALL_OK); });
    BindClick(allNoBtn, [] { Ask(NetProtocol::ON_SOCIETY_APPLY_ALL_NOT); });
    // Leads to ShowSettings and not to OnShow, whose Init would throw away limits that the officer
    // hasn't saved yet.
    QZMsgDispatcher::RegisterMsg(SceneEvent::ON_SOCIETY_INFO_CHANGE,
                                 Bind<&SocietyAdministration::ShowSettings>(this));
}

void SocietyAdministration::OnShow() {
    PanelPart::OnShow();
    // Drops what was left unsaved at an earlier visit. The Update in ShowSettings then finds no
    // changed values to keep.
    if (const auto* guild = SocietyManager::Instance().GetInfo()) limits->Init(JoinSettings::Of(*guild));
    ShowSettings();
}

void SocietyAdministration::ShowSettings() {
    const auto* guild = SocietyManager::Instance().GetInfo();
    if (!guild) return;
    iconCtrl->Init(guild->badge, SocietyManager::Instance().IsOfficer());
    nameLab->SetText(guild->name);
    limits->Update(JoinSettings::Of(*guild));
}

void SocietyAdministration::ShowData() {
    constexpr std::size_t shownAtOnce = 5;
    const auto* guild = SocietyManager::Instance().GetInfo();
    if (!guild) return;
    const auto& applicants = guild->applyInfo;
    applyNumLab->SetText(std::to_string(applicants.size()) + "/" +
                         std::to_string(GlobalConfig::Instance().societyMaxApplyCount));
    FillCells(grid, cell, applicants,
              [](SocietyApplyInfoItem& item, const auto& applicant) { item.SetInfo(applicant.second); });
    noApplyObj->SetActive(applicants.empty());
    // With 5 applicants the hint stays hidden, with 6 it appears.
    moreObj->SetActive(applicants.size() > shownAtOnce);
}

void SocietyAdministration::OnSave() {
    // JoinLimits isn't told of the save. Its saved values follow when the changed record arrives
    // and ShowSettings calls Update.
    const JoinSettings& chosen = limits->Chosen();
    Ask(NetProtocol::ON_SOCIETY_CHANGE,
        {{"joinStatus", chosen.type}, {"swordLimit", chosen.sword}, {"levelLimit", chosen.level}},
        [] { SocietyManager::ShowTipsUpdateSocietyInfo(); });
}

}  // namespace lordward
