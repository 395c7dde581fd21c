#include "guild/members/society_administration.h"

#include "config/global_config.h"
#include "config/language_tool.h"
#include "foundation/qz_msg_dispatcher.h"
#include "guild/members/limit_steps.h"
#include "guild/society_icon_ctrl.h"
#include "guild/society_manager.h"
#include "net/ask.h"
#include "net/net_protocol.h"
#include "social/players/player_info_panel_controller.h"
#include "ui/display/number_texts.h"
#include "ui/lists/cells.h"

namespace lordward {

REGISTER_COMPONENT(SocietyApplyInfoItem);
REGISTER_COMPONENT(SocietyAdministration);

namespace {

std::string JoinStatusText(int type) {
    return LanguageTool::GetText("society_create_join_status_" + std::to_string(type));
}

}  // namespace

void SocietyApplyInfoItem::OnCreate() {
    BindClick(okBtn, Bind(this, [this] { Ask(NetProtocol::ON_SOCIETY_APPLY_OK, {{"targetGpId", gpId_}}); }));
    BindClick(noBtn, Bind(this, [this] { Ask(NetProtocol::ON_SOCIETY_APPLY_NO, {{"targetGpId", gpId_}}); }));
    BindClick(Owner(), Bind(this, [this] { PlayerInfoPanelController::CreateByGpId(gpId_, false); }));
}

void SocietyApplyInfoItem::SetInfo(const SocietyApplyInfo& applicant) {
    gpId_ = applicant.gpId;
    headCtrl->Init(applicant.icon, 0, applicant.level, false);
    nameLab->SetText(applicant.name);
    swordLab->SetText(GameUtil::GetCustomUnit(applicant.battleSword));
}

void SocietyAdministration::OnStart() {
    BindClick(typeLeftBtn, Bind(this, [this] { TurnType(-1); }));
    BindClick(typeRightBtn, Bind(this, [this] { TurnType(1); }));
    for (std::size_t i = 0; i < limitBtns.size(); ++i) {
        const bool isMore = i % 2 == 1;
        BindClick(limitBtns[i],
                  Bind(this, [this, i, isMore] { i < 2 ? ChangeLevel(isMore) : ChangeSword(isMore); }));
    }
    BindClick(saveBtn, Bind<&SocietyAdministration::OnSave>(this));
    BindClick(allOkBtn, [] { Ask(NetProtocol::ON_SOCIETY_APPLY_ALL_OK); });
    BindClick(allNoBtn, [] { Ask(NetProtocol::ON_SOCIETY_APPLY_ALL_NOT); });
    QZMsgDispatcher::RegisterMsg(SceneEvent::ON_SOCIETY_INFO_CHANGE,
                                 Bind<&SocietyAdministration::ShowSettings>(this));
}

void SocietyAdministration::OnShow() {
    PanelPart::OnShow();
    saved_.reset();
    ShowSettings();
}

// What the officer has chosen stays until the guild itself has other settings.
void SocietyAdministration::ShowSettings() {
    const auto* guild = SocietyManager::Instance().GetInfo();
    if (!guild) return;
    iconCtrl->Init(guild->badge, SocietyManager::Instance().IsOfficer());
    nameLab->SetText(guild->name);
    const Settings settings = {guild->joinStatus, guild->levelLimit, guild->swordLimit};
    if (std::exchange(saved_, settings) == settings) return;
    chosen_ = settings;
    ShowLimits();
}

// The last type lets nobody in: then there is nothing to limit.
void SocietyAdministration::ShowLimits() {
    const bool canLimit = chosen_.type + 1 != int(GlobalConfig::Instance().societyJoinStatus.size());
    typeLab->SetText(JoinStatusText(chosen_.type));
    levelLab->SetText(chosen_.level < 1 ? JoinStatusText(0)
                                        : LanguageTool::GetText("level_format", chosen_.level));
    swordLab->SetText(chosen_.sword > 0 ? std::to_string(chosen_.sword) : JoinStatusText(0));
    for (const auto& label : {levelLab, swordLab}) label->SetColor(canLimit ? kWhite : Rgb(0x8c93a6));
    for (const auto& button : limitBtns) {
        button->SetSprite(canLimit ? "gh_qh" : "gh_qh2");
        SetTouchable(button, canLimit);
    }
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
    moreObj->SetActive(applicants.size() > shownAtOnce);
}

void SocietyAdministration::TurnType(int step) {
    const int count = int(GlobalConfig::Instance().societyJoinStatus.size());
    if (count > 0) chosen_.type = (chosen_.type + step + count) % count;
    ShowLimits();
}

void SocietyAdministration::ChangeLevel(bool isMore) {
    chosen_.level = NextLevelLimit(chosen_.level, isMore);
    ShowLimits();
}

void SocietyAdministration::ChangeSword(bool isMore) {
    chosen_.sword = NextSwordLimit(chosen_.sword, isMore);
    ShowLimits();
}

void SocietyAdministration::OnSave() {
    Ask(NetProtocol::ON_SOCIETY_CHANGE,
        {{"joinStatus", chosen_.type}, {"swordLimit", chosen_.sword}, {"levelLimit", chosen_.level}},
        [] { SocietyManager::ShowTipsUpdateSocietyInfo(); });
}

}  // namespace lordward
