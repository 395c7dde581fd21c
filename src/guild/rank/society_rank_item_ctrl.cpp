/*
 * Shows a guild as a row of the ranking and lets a player without a guild apply to it or withdraw.
 * SetInfo has to come first, since the buttons' handlers read the copy of the guild that it
 * stores. Apply sends the request and passes the outcome to onApplied; the row's own buttons
 * change only with the next SetInfo.
 */
#include "guild/rank/society_rank_item_ctrl.h"

#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "guild/society_manager.h"
#include "net/ask.h"
#include "net/codes/guild.h"
#include "player/player_info.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(SocietyRankItemCtrl);

void SocietyRankItemCtrl::OnCreate() {
    RankItemCtrl::OnCreate();
    BindClick(addBtn, Bind<&SocietyRankItemCtrl::OnApplyBtn>(this));
    BindClick(applyBtn, Bind<&SocietyRankItemCtrl::OnApplyBtn>(this));
    BindClick(cancelBtn, Bind<&SocietyRankItemCtrl::OnCancelBtn>(this));
}

void SocietyRankItemCtrl::SetInfo(const SocietyListItem& guild, SystemDelegate::BoolDelegate onApplied) {
    societyItem_ = guild;
    onApplied_ = std::move(onApplied);
    Init(guild.rank);
    iconCtrl->Init(guild.badge);
    nameLab->SetText(guild.name);
    lordLab->SetText(guild.lordName);
    if (hallBadge) hallBadge->Show(guild.hall);
    levelLab->SetText(LanguageTool::GetText("level_format", guild.level));
    memberNumLab->SetText(FormatText("{0}/{1}", guild.memberCount, guild.GetMaxNumberNum()));
    swordLab->SetText(std::to_string(guild.totalSword));
    praiseLab->SetText(std::to_string(guild.praiseCount));
    SetApplyStatus();
}

// The text that tells why the player can't join the guild; null if he can.
const char* SocietyRankItemCtrl::Obstacle() const {
    constexpr int closed = 2;
    const PlayerInfo& player = PlayerInfo::Instance();
    // The first obstacle that applies wins, so a player below both limits is told about the level.
    return player.Level < societyItem_->levelLimit         ? "society_list_apply_level_no"
           : player.battleSword < societyItem_->swordLimit ? "sword_not_enough"
           : societyItem_->isFull()                        ? "society_apply_member_full"
           : societyItem_->joinStatus >= closed            ? "server_error_message_5202"
                                                           : nullptr;
}

void SocietyRankItemCtrl::SetApplyStatus() {
    const bool isFree = !SocietyManager::Instance().hasSociety();
    const SocietyListItem& guild = *societyItem_;
    // With joinStatus 0 a free player sees addBtn; above 0 he sees applyBtn or cancelBtn,
    // depending on applyStatus. At 2 and without an application, applyBtn still shows, but in
    // grey.
    addBtn->SetActive(isFree && guild.joinStatus == 0);
    applyBtn->SetActive(isFree && guild.joinStatus > 0 && !guild.applyStatus);
    cancelBtn->SetActive(isFree && guild.joinStatus > 0 && guild.applyStatus);
    for (const auto& button : {addBtn, applyBtn})
        button->Get<Sprite>()->SetLook(Obstacle() ? Look::Grey : Look::Normal);
}

void SocietyRankItemCtrl::OnApplyBtn() {
    if (!GotoFucManager::Instance().IsLevelFull(WndType::Guild, true)) return;
    // A grey button can still be tapped, and the tip then gives the reason.
    if (const char* obstacle = Obstacle()) return (void)WeakTipCtrl::CreateTip(obstacle);
    Apply(true);
}

void SocietyRankItemCtrl::OnCancelBtn() {
    // Obstacles aren't checked here, so an application can be taken back even when the guild has
    // become full since.
    if (GotoFucManager::Instance().IsLevelFull(WndType::Guild, true)) Apply(false);
}

// The row may show another guild when the answer comes.
void SocietyRankItemCtrl::Apply(bool isApply) {
    // The handler gets its own copy of onApplied_, because SetInfo may replace the member before
    // the answer comes.
    Ask(isApply ? NetProtocol::ON_SOCIETY_APPLY : NetProtocol::ON_SOCIETY_APPLY_CANCEL,
        {{"societyId", societyItem_->id}},
        Bind(this, [onApplied = onApplied_, isApply] { onApplied(isApply); }));
}

}  // namespace lordward
