/*
 * Lists the guild's members with their sign-ins, in order of merit. Create opens the panel first
 * and then asks for the statistics, so the rows come only with the reply. SuccessFun picks the
 * member array out of the reply, turns its entries into records and sorts them; the list then
 * calls FillRow with an index into that sorted vector.
 */
#include "guild/members/society_sign_in_look_controller.h"

#include <algorithm>
#include <tuple>

#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "foundation/player_text.h"
#include "net/ask.h"
#include "net/codes/guild.h"

namespace lordward {

REGISTER_COMPONENT(SocietySignInLookItem);
REGISTER_COMPONENT(SocietySignInLookController);

namespace {

enum SocietySignInStatus { signIn = 1, goldSignIn = 2, jewelSignIn = 3 };

// The reply may hold other entries, too.
JsonValue FindMembers(const JsonValue& reply) {
    // The member array is known by its shape: the first array whose first element is an object
    // with a "signInStatus". Only that element is tested, so an empty member array isn't
    // recognised and gives null.
    for (const JsonValue& entry : reply.Get("notifyList").GetElements()) {
        const JsonValue data = entry.Get("data");
        if (data.IsArray() && data.GetLength() > 0 && data.Get(0).IsObject() &&
            data.Get(0).HasKey("signInStatus")) {
            return data;
        }
    }
    return nullptr;
}

}  // namespace

SocietySignInLookInfo::SocietySignInLookInfo(const JsonValue& json)
    : name(PlayerText(json.Get("name"))),
      signInStatus(json.Get("signInStatus").GetInt()),
      totalCount(json.Get("totalCount").GetInt()) {
    // Turns the list of ways into a map from status to count. If a status came twice, the later
    // count would replace the earlier one.
    ForEachEntry(json.Get("signInInfo"), [this](const JsonValue& way) {
        signInInfo[way.Get("status").GetInt()] = way.Get("count").GetInt();
    });
}

int SocietySignInLookInfo::GetSignInInfo(int status) const {
    const int* count = Find(signInInfo, status);
    // A way that the member has never used has no entry in the map and counts as 0.
    return count ? *count : 0;
}

void SocietySignInLookItem::SetInfo(const SocietySignInLookInfo& member) {
    nameLab->SetText(member.name);
    todayLab->SetText(LanguageTool::GetText("society_sign_in_type_" + std::to_string(member.signInStatus)));
    totalLab->SetText(std::to_string(member.totalCount));
    jewelLab->SetText(std::to_string(member.GetSignInInfo(jewelSignIn)));
    goldLab->SetText(std::to_string(member.GetSignInInfo(goldSignIn)));
    freeLab->SetText(std::to_string(member.GetSignInInfo(signIn)));
}

void SocietySignInLookController::Create() {
    auto* panel = UIComponent::Create<SocietySignInLookController>(PATH);
    Ask(NetProtocol::ON_SOCIETY_SIGN_IN_STATISTICS, {},
        Bind<&SocietySignInLookController::SuccessFun>(panel));
}

void SocietySignInLookController::OnCreate() {
    GuildPanel::OnCreate();
    BindClick(closeBtn, Bind(this, [this] { End(); }));
}

void SocietySignInLookController::SuccessFun(const JsonValue& reply) {
    members_.clear();
    ForEachEntry(FindMembers(reply), [this](const JsonValue& json) { members_.emplace_back(json); });
    // Sorts from high to low, field by field: today's way decides first, so status 3 with 5
    // sign-ins in total stands above status 2 with 40. The total and then the diamond, gold and
    // free counts only break ties. Members equal in all five keep the order of the reply.
    std::ranges::stable_sort(members_, std::greater(), [](const SocietySignInLookInfo& member) {
        return std::tuple(member.signInStatus, member.totalCount, member.GetSignInInfo(jewelSignIn),
                          member.GetSignInInfo(goldSignIn), member.GetSignInInfo(signIn));
    });
    // Must follow the sort, as FillRow finds a row's member by its position in members_.
    list->Init(Bind<&SocietySignInLookController::FillRow>(this), int(members_.size()));
}

void SocietySignInLookController::FillRow(SceneObject* row, int index) {
    row->Get<SocietySignInLookItem>()->SetInfo(At(members_, index));
}

}  // namespace lordward
