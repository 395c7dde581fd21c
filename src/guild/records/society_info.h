#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "config/row_index.h"
#include "guild/members/society_apply_info.h"
#include "guild/records/society_badge.h"
#include "guild/records/society_member_info.h"

namespace lordward {

// The record of the player's guild. Each load of the guild makes a new record: ask the manager for it, don't
// keep it.
class SocietyInfo {
  public:
    static constexpr int EXP_ITEM = 10014;  // the item that stands for experience in the guild's bag

    explicit SocietyInfo(const JsonValue& guild);

    std::string id;
    std::string name;
    SocietyBadge badge;
    int level = 0;
    std::int64_t exp = 0;  // since the guild's last level
    std::string lord;      // the lord's id
    std::string lordName;
    std::vector<std::string> viceLord;  // the vice lords' ids
    std::string notice;                 // for everybody
    std::string inNotice;               // for the members
    int joinStatus = 0;
    std::int64_t swordLimit = 0;
    int levelLimit = 0;
    std::int64_t totalSword = 0;
    int societyRank = 0;
    std::int64_t createTime = 0;
    int societyActiveValue = 0;  // what the members have done today; it opens boxes
    int signInCount = 0;
    int signInStatus = 0;
    RowIndex<std::string, SocietyMemberInfo> members;   // by id
    RowIndex<std::string, SocietyApplyInfo> applyInfo;  // by id
    std::map<int, std::int64_t> bagInfo;

    // Takes over the values that a push contains.
    void UpdateInfo(const JsonValue& data);
    void UpdateAssets(const JsonValue& items, bool isAdd);

    void AddMember(const SocietyMemberInfo& member);
    void AddApply(const SocietyApplyInfo& apply);
    void AddMyContribution(const std::string& gpId, std::int64_t value);
    // Keeps the best way in which the member has signed in today.
    void SetSignInStatus(const std::string& gpId, int status);
    SocietyMemberInfo* GetMemberInfo(const std::string& gpId);

    std::int64_t GetSocietyAssetsNum(int itemId) const;
    int GetMaxNumberNum() const;
    bool IsMemberFull() const;

  private:
    void SetSocietyExp();
};

}  // namespace lordward
