/*
 * Lists the guild's members in a fixed order and lets the player open a member's page or leave.
 * ShowData copies the members from the manager, sorts the copy and hands the list a function that
 * fills a cell by its index. A row keeps just the member's id, which ShowMember uses to look him
 * up anew. The order is thus settled at ShowData and holds until the next one.
 */
#include "guild/hall/society_member_controller.h"

#include <algorithm>
#include <tuple>

#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/text_format.h"
#include "foundation/time_utility.h"
#include "guild/hall/leave_guild.h"
#include "guild/hall/member_actions.h"
#include "guild/society_manager.h"
#include "net/game_manager.h"
#include "player/player_info.h"

namespace lordward {

REGISTER_COMPONENT(SocietyMemberInfoItem);
REGISTER_COMPONENT(SocietyMemberController);

namespace {

struct DutyLook {
    const char *color, *ground;
};

// Duties other than lord and vice lord share the last look.
DutyLook LookOf(int duty) {
    if (duty == SocietyDuty::Lord) return {"E0AA00", "LM_lb_mzbg"};
    if (duty == SocietyDuty::ViceLord) return {"D291FF", "LM_lb_fmzbg"};
    return {"89C7FF", "LM_lb_cybg"};
}

}  // namespace

void SocietyMemberInfoItem::OnCreate() {
    BindClick(detailBtn, Bind<&SocietyMemberInfoItem::OnDetail>(this));
    BindClick(outBtn, &LeaveGuild);
}

void SocietyMemberInfoItem::SetInfo(const SocietyMemberInfo& member) {
    gpId_ = member.gpId;
    // The two buttons exclude each other. Both are set at each call, so a row can be filled again
    // with another member.
    const bool isMe = gpId_ == PlayerInfo::Instance().GpId;
    outBtn->SetActive(isMe);
    detailBtn->SetActive(!isMe);
    headCtrl->Init(member.icon, member.iconFrame, member.level, false);
    nameLab->SetText(member.name);
    const DutyLook look = LookOf(member.societyDuty);
    // The text is wrapped in a colour tag, which [-] ends, as in [E0AA00]...[-] for the lord.
    dutyLab->SetText(FormatText("[{0}]{1}[-]", look.color,
                                LanguageTool::GetText(FormatText("society_duty_{0}", member.societyDuty))));
    bg->SetSprite(look.ground);
    swordLab->SetText(std::to_string(member.battleSword));
    contributionLab->SetText(std::to_string(member.contribution));
    donationLab->SetTextKey(FormatText("donationstatus_{0}", member.donationStatus));
    onlineLab->SetText(
        member.isOnline == 1
            ? FormatText("[21FF00]{0}[-]", LanguageTool::GetText("curr_online_on"))
            : FormatText("[C0C1B3]{0}[-]",
                         TimeUtility::GetTimeInfoTextOffLine(
                             member.updatedAt, GameManager::Instance().GetCurrentTime(), false)));
}

void SocietyMemberInfoItem::OnDetail() { ShowMember(gpId_); }

bool SocietyMemberController::SortMember(const SocietyMemberInfo& a, const SocietyMemberInfo& b) {
    const auto key = [](const SocietyMemberInfo& member) {
        // Tuples compare from left to right, the smaller first. False comes before true, so online
        // members lead; the minus signs put high values first, as -30 for level 30 is less than
        // -20 for level 20. The time of joining has no minus, so of two equals the one who joined
        // earlier leads.
        return std::tuple(member.isOnline != 1, -member.societyDuty, -member.level, -member.battleSword,
                          member.joinTime);
    };
    return key(a) < key(b);
}

void SocietyMemberController::ShowData() {
    const SocietyInfo* guild = SocietyManager::Instance().GetInfo();
    if (!guild) return;
    members_.clear();
    for (const auto& [gpId, member] : guild->members) members_.push_back(member);
    // Members equal in the whole key keep the order in which the guild's record lists them.
    std::ranges::stable_sort(members_, &SocietyMemberController::SortMember);
    const auto fill = [this](SceneObject* cell, int index) {
        // Reads the sorted member copy, which outlives this call, unlike a local.
        cell->Get<SocietyMemberInfoItem>()->SetInfo(At(members_, index));
    };
    const int count = int(members_.size());
    list->Show(Bind(this, fill), count);
    constexpr int seenAtOnce = 5;
    // Five members show no arrow, six do.
    downIcon->SetActive(count > seenAtOnce);
}

}  // namespace lordward
