/*
 * Builds the record of the player's guild from server data and keeps it up to date. The
 * constructor passes the guild through UpdateInfo, which also serves pushes that carry a few
 * values, and then fills the members, the applications and the bag. The level is not read from the
 * data: SetSocietyExp works it out from the experience item in the bag, so the bag must be filled
 * first.
 */
#include "guild/records/society_info.h"

#include "foundation/entries.h"
#include "foundation/json_utility.h"
#include "foundation/player_text.h"
#include "guild/society_manager.h"
#include "player/player_info.h"
#include "society_level_entity.pb.h"

namespace lordward {

namespace {

template <class Record>
void Put(RowIndex<std::string, Record>& records, const Record& record) {
    // try_emplace leaves an existing record alone, so that one is overwritten by hand. A member
    // who arrives twice keeps one entry, with the later data.
    const auto [place, isNew] = records.try_emplace(record.gpId, record);
    if (!isNew) place->second = record;
}

// A value without a key in the data stays as it is.
template <class Number>
void Take(const JsonValue& data, std::string_view key, Number& number) {
    const JsonValue value = data.Get(key);
    // The size of the field picks the reader: the 64-bit swordLimit goes through GetLong, an int
    // through GetInt.
    if (!value.IsNull()) number = sizeof(Number) > sizeof(int) ? Number(value.GetLong()) : value.GetInt();
}
void Take(const JsonValue& data, std::string_view key, std::string& text) {
    const JsonValue value = data.Get(key);
    if (!value.IsNull()) text = PlayerText(value);
}

}  // namespace

SocietyInfo::SocietyInfo(const JsonValue& guild)
    : id(guild.Get("id").GetString()),
      name(PlayerText(guild.Get("name"))),
      badge(SocietyBadge::Read(guild)),
      lordName(PlayerText(guild.Get("lordName"))),
      totalSword(guild.Get("totalSword").GetLong()),
      createTime(guild.Get("createTime").GetLong()) {
    UpdateInfo(guild);
    ForEachEntry(guild.Get("members"), [&](const JsonValue& json) { AddMember(SocietyMemberInfo(json)); });
    ForEachEntry(guild.Get("applyInfo"), [&](const JsonValue& json) { AddApply(SocietyApplyInfo(json)); });
    ForEachEntry(guild.Get("bagInfo"), [&](const JsonValue& item) {
        bagInfo[item.Get("type").GetInt()] = item.Get("num").GetLong();
    });
    // An empty bag gets an entry with no experience, so that the level is still looked up in the
    // table.
    if (bagInfo.empty()) bagInfo[EXP_ITEM] = 0;
    if (bagInfo.contains(EXP_ITEM)) SetSocietyExp();
}

void SocietyInfo::UpdateInfo(const JsonValue& data) {
    // This count belongs to the player and not to the guild, so it goes straight into PlayerInfo.
    Take(data, "societyDonationCount", PlayerInfo::Instance().SocietyDonationCount);
    Take(data, "societyActiveValue", societyActiveValue);
    Take(data, "icon", badge.icon);
    Take(data, "iconBg", badge.iconBg);
    Take(data, "frame", badge.frame);
    Take(data, "frameBg", badge.frameBg);
    Take(data, "notice", notice);
    Take(data, "inNotice", inNotice);
    Take(data, "joinStatus", joinStatus);
    Take(data, "swordLimit", swordLimit);
    Take(data, "levelLimit", levelLimit);
    Take(data, "lord", lord);
    Take(data, "societyRank", societyRank);
    Take(data, "signInCount", signInCount);
    Take(data, "signInStatus", signInStatus);
    if (!data.Get("viceLord").IsNull()) JsonUtility::CopyJsonToStrList(data.Get("viceLord"), viceLord);
}

void SocietyInfo::UpdateAssets(const JsonValue& items, bool isAdd) {
    ForEachEntry(items, [&](const JsonValue& item) {
        const int type = item.Get("type").GetInt();
        const std::int64_t num = item.Get("num").GetLong();
        if (!isAdd) {
            // Taking away works on items that the bag holds; an unknown type gets no entry.
            if (const auto held = bagInfo.find(type); held != bagInfo.end()) held->second -= num;
            return;
        }
        // A type that is new to the bag starts from 0. More experience may lift the level, so that
        // is worked out again.
        bagInfo[type] += num;
        if (type == EXP_ITEM) SetSocietyExp();
    });
}

void SocietyInfo::AddMember(const SocietyMemberInfo& member) { Put(members, member); }
void SocietyInfo::AddApply(const SocietyApplyInfo& apply) { Put(applyInfo, apply); }

void SocietyInfo::AddMyContribution(const std::string& gpId, std::int64_t value) {
    if (SocietyMemberInfo* member = GetMemberInfo(gpId)) member->contribution += value;
}

void SocietyInfo::SetSignInStatus(const std::string& gpId, int status) {
    SocietyMemberInfo* member = GetMemberInfo(gpId);
    // With 2 stored, a 1 changes nothing and a 3 replaces it. An id that is not a member's is
    // ignored.
    if (member && member->donationStatus < status) member->donationStatus = status;
}

// Null if nobody in the guild has this id. The pointer goes into members, so changes through it
// change the record.
SocietyMemberInfo* SocietyInfo::GetMemberInfo(const std::string& gpId) {
    const auto found = members.find(gpId);
    return found == members.end() ? nullptr : &found->second;
}

std::int64_t SocietyInfo::GetSocietyAssetsNum(int itemId) const {
    const auto found = bagInfo.find(itemId);
    return found == bagInfo.end() ? 0 : found->second;
}

int SocietyInfo::GetMaxNumberNum() const { return SocietyManager::Instance().GetMaxNumberNum(level); }
bool SocietyInfo::IsMemberFull() const { return int(members.size()) >= GetMaxNumberNum(); }

// Finds the last row whose experience is covered. The rows must rise by Exp, as the loop stops at
// the first one out of reach. If levels 1, 2 and 3 need 0, 100 and 300, then 150 gives level 2
// with exp 50.
void SocietyInfo::SetSocietyExp() {
    exp = 0;
    const auto& rows = SocietyManager::Instance().GetSocietyLevelEntityList();
    // A level that already equals the number of rows has nothing above it, so exp stays 0.
    if (level >= int(rows.size())) return;
    const std::int64_t count = GetSocietyAssetsNum(EXP_ITEM);
    for (const SocietyLevelEntity* row : rows) {
        if (row->Exp() > count) break;
        level = row->Level();
        exp = count - row->Exp();
    }
}

}  // namespace lordward
