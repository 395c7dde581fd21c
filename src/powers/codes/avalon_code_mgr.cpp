/*
 * Joins the config tables of codes, attributes and skills with the state that the server sends,
 * and derives lists, sums and red points from both. Init fills the table indexes, then
 * LoadCodeInfo takes the login's state, and later pushes replace single codes. Most questions go
 * through the present star: notActive is -1, so star + 1 is the next row to reach, from the
 * activation at star 0 up to the last. Nothing derived is stored, so each call sees the latest
 * state and bag.
 */
#include "powers/codes/avalon_code_mgr.h"

#include <algorithm>

#include "base_entity.pb.h"
#include "config/load_table.h"
#include "engine/core/checked.h"
#include "foundation/json_value.h"
#include "foundation/make_manager.h"
#include "game_config_avalon_code.pb.h"
#include "game_config_avalon_code_attr.pb.h"
#include "game_config_avalon_code_skill.pb.h"
#include "items/knapsack_manager.h"
#include "net/codes/powers.h"
#include "net/net_cmd_manager.h"
#include "ui/navigation/goto_fuc_manager.h"

namespace lordward {

template class ISingletonManager<AvalonCodeMgr>;

namespace {

bool CanPay(const CostList& costs) { return KnapsackManager::Instance().IsCostEnough(costs, false); }

// Gives null for an unknown id as well as for a star without a row. The callers depend on it: a
// null row for star + 1 means that nothing is left to raise.
template <class Rows>
auto RowOf(const Rows& rows, int id, int star) {
    const auto* stars = Find(rows, id);
    return stars ? stars->Get(star) : nullptr;
}

AttributeSum KnownKinds() {
    using B = BaseEntity;
    AttributeSum sum;
    for (int kind : {B::MaxHp, B::Attack, B::MaxHpPer, B::AttackPer, B::Exterminate1, B::Resist1,
                     B::Exterminate2, B::Resist2, B::Exterminate3, B::Resist3, B::Exterminate4, B::Resist4,
                     B::Exterminate5, B::Resist5, B::Exterminate6, B::Resist6}) {
        // Adding 0 enters the kind before any real bonus does, so the totals must start from this
        // sum and not from an empty one.
        sum.Add(kind, 0);
    }
    return sum;
}

}  // namespace

void AvalonCodeMgr::Init() {
    // Empties the indexes first, so that a second Init leaves no rows of the former tables.
    Clear();
    NetCmdManager::Register(NetCall::ON_UPDATE_AVALON_CODE_INFO, Bind<&AvalonCodeMgr::UpdateCodeInfo>(this));
    // The indexes hold pointers to the rows, not copies, so the loaded tables must live as long as
    // these.
    for (const AvalonCodeEntity& row : LoadTable<GameConfigAvalonCode>().root()) codes_[row.Id()] = &row;
    for (const auto& row : LoadTable<GameConfigAvalonCodeAttr>().root()) {
        attrs_[row.AttrId()][row.Star()] = &row;
    }
    for (const auto& row : LoadTable<GameConfigAvalonCodeSkill>().root()) {
        skills_[row.SkillId()][row.Star()] = &row;
    }
}

void AvalonCodeMgr::Clear() {
    codes_.clear();
    attrs_.clear();
    skills_.clear();
    infos_.clear();
    likes_.clear();
}

void AvalonCodeMgr::LoadCodeInfo(const JsonValue& login) {
    if (login.HasKey("avalonCode")) {
        // The login's list replaces the whole state: a code that it leaves out has no info
        // afterwards.
        infos_.clear();
        for (const JsonValue& code : login.Get("avalonCode").GetElements()) {
            const AvalonCodeInfo info(code);
            infos_[info.id] = info;
        }
    }
    LoadLikeData();
}

// A push carries the full state of one code, which replaces the old one; attributes missing from
// it count as not active from then on. Other codes stay as they are, and a push without data is
// ignored.
void AvalonCodeMgr::UpdateCodeInfo(const JsonValue& push) {
    const JsonValue code = push.Get("data");
    if (code.IsNull()) return;
    const AvalonCodeInfo info(code);
    infos_[info.id] = info;
}

const AvalonCodeInfo* AvalonCodeMgr::GetAvalonCodeInfo(int codeId) const { return Find(infos_, codeId); }

const AvalonCodeAttrEntity* AvalonCodeMgr::GetAttrEntity(int attrId, int star) const {
    return RowOf(attrs_, attrId, star);
}

const AvalonCodeSkillEntity* AvalonCodeMgr::GetSkillEntity(int skillId, int star) const {
    return RowOf(skills_, skillId, star);
}

const AvalonCodeMgr::AttrStars& AvalonCodeMgr::GetAttrEntityList(int attrId) const {
    // The empty index is static because a reference is returned; callers can loop over it without
    // a null check.
    static const AttrStars none;
    const AttrStars* stars = Find(attrs_, attrId);
    return stars ? *stars : none;
}

// Adds the points of all stars of each attribute, as each star brings its own. Stars 0 to 2 with
// 5, 5 and 10 points give 20; a further attribute without rows counts as 1, which makes 21. An
// unknown code gives 1.
int AvalonCodeMgr::GetTotalCodeVal(int codeId) const {
    const AvalonCodeEntity* code = codes_.Get(codeId);
    int total = 0;
    if (code) {
        for (int attrId : code->Attrs()) {
            const AttrStars& stars = GetAttrEntityList(attrId);
            if (stars.empty()) ++total;
            for (const auto& [star, row] : stars) total += row->RewardPoint();
        }
    }
    return std::max(total, 1);
}

int AvalonCodeMgr::CodePoint(int codeId) const {
    const AvalonCodeInfo* info = GetAvalonCodeInfo(codeId);
    return info ? info->codePoint : 0;
}

// A code without an info reads like one with nothing raised, so its attributes start at -1.
int AvalonCodeMgr::AttrStar(int codeId, int attrId) const {
    const AvalonCodeInfo* info = GetAvalonCodeInfo(codeId);
    return info ? info->AttrStar(attrId) : AvalonCodeInfo::notActive;
}

int AvalonCodeMgr::SkillStar(int codeId, int skillId) const {
    const AvalonCodeInfo* info = GetAvalonCodeInfo(codeId);
    return info ? info->SkillStar(skillId) : AvalonCodeInfo::notActive;
}

// Walks the index and not the code's own list: this sets the order, leaves out attributes without
// rows and gives none twice. The parameter isShown makes this a template, so it can only be called
// where this body is visible.
std::vector<int> AvalonCodeMgr::FilterAttrs(const AvalonCodeEntity& code, auto isShown) const {
    std::vector<int> attrs;
    for (const auto& [attrId, stars] : attrs_) {
        if (std::ranges::count(code.Attrs(), attrId) > 0 && isShown(attrId)) attrs.push_back(attrId);
    }
    return attrs;
}

// For an attribute that isn't active there may be no row: then the row of its activation tells its kind.
std::vector<int> AvalonCodeMgr::GetAllAvalonCode(const AvalonCodeEntity& code, int attribute) const {
    return FilterAttrs(code, [&](int attrId) {
        const int star = AttrStar(code.Id(), attrId);
        const AvalonCodeAttrEntity* row = GetAttrEntity(attrId, star);
        // For an attribute that isn't active, star is -1 and this asks for star 0.
        if (!row) row = GetAttrEntity(attrId, star + 1);
        return attribute == allKinds || (row && row->Attr() == attribute);
    });
}

std::vector<int> AvalonCodeMgr::GetLikeAvalonCode(const AvalonCodeEntity& code) const {
    return FilterAttrs(code, [&](int attrId) { return GetLike(code.Id(), attrId); });
}

std::vector<int> AvalonCodeMgr::GetSkillList(const AvalonCodeEntity& code) const {
    std::vector<int> skills;
    for (const auto& [skillId, stars] : skills_) {
        const bool isOfCode = std::ranges::count(code.SkillIds(), skillId) > 0;
        // The row must exist for the present star, so a skill that isn't active is listed only if
        // the table has a row for star -1.
        if (isOfCode && GetSkillEntity(skillId, SkillStar(code.Id(), skillId))) skills.push_back(skillId);
    }
    return skills;
}

AttributeSum AvalonCodeMgr::GetAttrTotalProp(int codeId) const {
    AttributeSum sum = KnownKinds();
    if (const AvalonCodeInfo* info = GetAvalonCodeInfo(codeId)) info->GetTotalProp(sum);
    return sum;
}

AttributeSum AvalonCodeMgr::GetTotalProp() const {
    AttributeSum sum = KnownKinds();
    for (const auto& [id, info] : infos_) info.GetTotalProp(sum);
    return sum;
}

// An attribute counts by being in the map, a skill by its star, since an info can list a skill
// with star -1. A code with no attributes and one skill at -1 can't be reset; at star 0 it can.
bool AvalonCodeMgr::IsCanReset(int codeId) const {
    const AvalonCodeInfo* info = GetAvalonCodeInfo(codeId);
    return info && (!info->activatedAttrs.empty() || std::ranges::any_of(info->skills, [](const auto& skill) {
               return skill.second.star >= 0;
           }));
}

bool AvalonCodeMgr::IsAttrRed(int codeId, int attrId) const {
    // At star 2 this is row 3; at the highest star there is none, and the answer is false.
    const AvalonCodeAttrEntity* next = GetAttrEntity(attrId, AttrStar(codeId, attrId) + 1);
    return next && CanPay(next->CostInfo());
}

bool AvalonCodeMgr::IsSkillRed(int codeId, int skillId) const {
    const AvalonCodeSkillEntity* next = GetSkillEntity(skillId, SkillStar(codeId, skillId) + 1);
    // The info is tested on its own, because CodePoint gives 0 without one, and a skill that needs
    // 0 points would pass.
    return next && GetAvalonCodeInfo(codeId) && CodePoint(codeId) >= next->CodePoint() &&
           CanPay(next->CostInfo());
}

bool AvalonCodeMgr::IsRedByCode(const AvalonCodeEntity& code) const {
    return std::ranges::any_of(GetAllAvalonCode(code), [&](int id) { return IsAttrRed(code.Id(), id); }) ||
           std::ranges::any_of(GetSkillList(code), [&](int id) { return IsSkillRed(code.Id(), id); });
}

// The level is checked first, so a locked feature shows no red point and the codes aren't
// searched. The search ends at the first code with something to raise.
bool AvalonCodeMgr::GetRed() const {
    return GotoFucManager::Instance().IsLevelFull(WndType::AvalonCode, false) &&
           std::ranges::any_of(codes_, [&](const auto& code) { return IsRedByCode(*code.second); });
}

}  // namespace lordward
