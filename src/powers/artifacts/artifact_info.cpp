/*
 * Turns the server's description of an artifact into table rows, talents and attribute values, and
 * derives costs, limits, unlocks, red dots and texts from them. SetInfo has to run first, since
 * the other methods work on the fields it fills. A table row may be missing, so its pointer is
 * tested before use, and the result then falls back to 0, null or something empty. Questions about
 * the next step look up the row one level, star or quality higher.
 */
#include "powers/artifacts/artifact_info.h"

#include <algorithm>

#include "artifact_talent_entity.pb.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "foundation/json_value.h"
#include "foundation/text_format.h"
#include "items/knapsack_manager.h"
#include "player/player_info.h"
#include "powers/artifacts/artifact_manager.h"
#include "ui/display/game_util.h"

namespace lordward {

namespace {

const ArtifactManager& Artifacts() { return ArtifactManager::Instance(); }

// Returns a pointer into the list itself, or null if nothing fits. The list must therefore outlive
// the result: pass a member or a reference, not a temporary. If several elements fit, the first
// one wins.
template <class List, class Fits>
auto FirstOf(const List& list, Fits fits) -> decltype(&list[0]) {
    const auto found = std::ranges::find_if(list, fits);
    return found == list.end() ? nullptr : &*found;
}

}  // namespace

ArtifactTalenInfo::ArtifactTalenInfo(int id, bool isAwake, int place)
    : talentId(id), isActivate(isAwake), unLockLevel(Artifacts().GetUnlockLevel(place)) {
    const ArtifactTalentEntity* row = Artifacts().GetArtifactTalentConfig(id);
    if (!row) return;
    // A row with attributes makes an attribute talent, and only its first entry counts; any other
    // row makes a skill talent. Users tell the two kinds apart by whether prop is null.
    if (!row->AddBattleProp().empty()) {
        prop = &row->AddBattleProp()[0];
    } else {
        skillType = LanguageTool::GetText(row->Desc());
    }
}

std::string ArtifactTalenInfo::GetAttrName(int curLevel) const {
    const std::string name = prop ? GameUtil::GetAttributeText(prop->Attr()) : skillType;
    if (unLockLevel < curLevel || isActivate) return FormatText("[42C515]{0}[-]", name);
    return LanguageTool::GetText("artifact_talen_no_level", name, unLockLevel);
}

void ArtifactInfo::SetInfo(const JsonValue& json) {
    isArtifact = true;
    uuId = json.Get("uuid").GetString();
    id = json.Get("artifactId").GetInt();
    grade = json.Get("grade").GetInt();
    heroId = json.Get("heroId").GetInt();
    level = json.Get("level").GetInt();
    maxLevel = json.Get("maxLevel").GetInt();
    starLevel = json.Get("starLevel").GetInt();

    // The order matters: the lookups need the id, grade, level and star level read above, and
    // GetQuality reads a_config, so that row must be set before q_config is looked up.
    a_config = Artifacts().GetArtifactConfig(id);
    lv_config = Artifacts().GetArtifactLevelConfig(level);
    q_config = Artifacts().GetArtifactQualityConfig(GetQuality());
    g_config = Artifacts().GetArtifactGradeConfig(grade);
    s_config = Artifacts().GetArtifactStarEntity(id, starLevel);

    talentList.clear();
    for (const JsonValue& talent : json.Get("talentList").GetElements()) {
        // The list's size before the insertion is the new talent's place, so the first talent gets
        // place 0. The place determines the unlock level.
        talentList.emplace_back(talent.Get("talentId").GetInt(), talent.Get("activate").GetInt() == 1,
                                static_cast<int>(talentList.size()));
    }
    tempTalentsList.clear();
    for (const JsonValue& talent : json.Get("tempTalents").GetElements()) {
        const int place = static_cast<int>(tempTalentsList.size());
        // Drawn talents arrive as bare ids without an activate flag, so whether they are awake is
        // worked out from the artifact's level and the unlock level of their place.
        tempTalentsList.emplace_back(talent.GetInt(), level >= Artifacts().GetUnlockLevel(place), place);
    }
    // Comes last because it needs the rows and the level set above.
    curAttrList = GetArtifactValues({a_config, g_config, s_config}, level);
}

int ArtifactInfo::GetQuality() const { return a_config ? a_config->Quality() : 0; }
int ArtifactInfo::GetBagType() const { return KnapsackManager::Instance().GetItemBagType(id); }
int ArtifactInfo::GetExclusiveHero() const { return a_config ? a_config->ExclusiveHero() : 0; }

const std::vector<ArtifactInfo::SkillInfo>& ArtifactInfo::GetExclusiveSkill() const {
    return HeroManager::Instance().GetHeroArtifacExclusiveSkill(GetExclusiveHero());
}

const ArtifactInfo::SkillInfo* ArtifactInfo::GetExclusiveSkill(int sort) const {
    return FirstOf(GetExclusiveSkill(), [&](const SkillInfo& skill) { return skill.sort == sort; });
}

// Null only where the level table ends. The artifact's own maxLevel isn't considered here, so
// callers that care about it also ask IsMaxLevel.
const ArtifactLevelEntity* ArtifactInfo::GetNextConfig() const {
    return Artifacts().GetArtifactLevelConfig(level + 1);
}

int ArtifactInfo::GetNextLevel() const { return GetNextConfig() ? level + 1 : level; }
bool ArtifactInfo::IsMaxLevelFull() const { return !Artifacts().GetArtifactLevelConfig(maxLevel + 1); }

int ArtifactInfo::GetStrengthSuccessRate() const {
    const ArtifactLevelEntity* next = GetNextConfig();
    // The table counts in tenths of a per cent: 850 becomes 85. At either limit, maxLevel or the
    // end of the table, the rate is 0.
    return IsMaxLevel() || !next ? 0 : next->SuccessRate() / 10;
}

BattlePropList ArtifactInfo::GetAttrListWithLevel(int other) const {
    // Below level 1, or once the artifact is at its highest level, the present values are the
    // answer.
    if (other < 1 || IsMaxLevel()) return curAttrList;
    // With maxLevel 40, a request for level 45 gives the values of level 40. With maxLevel 0 there
    // is no limit, and 45 stays 45.
    return GetArtifactValues({a_config, g_config, s_config},
                             maxLevel >= 1 ? std::min(other, maxLevel) : other);
}

const ArtifactTalenInfo* ArtifactInfo::GetNextUnlockAttr() const {
    return FirstOf(talentList, [](const auto& talent) { return !talent.isActivate; });
}

// The talent must also be awake, so one that has its level but isn't activated isn't reported.
const ArtifactTalenInfo* ArtifactInfo::GetUnlockAttrByLevel(int reached) const {
    return FirstOf(talentList,
                   [&](const auto& talent) { return talent.isActivate && talent.unLockLevel == reached; });
}

// Takes the first skill above the present level in list order, so it is the nearest one only if
// the list is sorted by level.
const ArtifactInfo::SkillInfo* ArtifactInfo::GetNextUnlockExclusiveSkill() const {
    return FirstOf(GetExclusiveSkill(), [&](const SkillInfo& skill) { return skill.level > level; });
}

const ArtifactInfo::SkillInfo* ArtifactInfo::GetUnlockExclusiveSkill(int reached) const {
    return FirstOf(GetExclusiveSkill(), [&](const SkillInfo& skill) { return skill.level == reached; });
}

int ArtifactInfo::GetNextQualityId() const {
    constexpr int nextQuality = 100;
    // The same artifact one quality higher has an id greater by 100: 1203 leads to 1303, if the
    // table has that row.
    return Artifacts().GetArtifactConfig(id + nextQuality) ? id + nextQuality : 0;
}

bool ArtifactInfo::IsLimiQuality() const {
    return GetQuality() >= GlobalConfig::Instance().artifactComposeQualityLimit;
}

int ArtifactInfo::GetArtifactSynthesisMaxCount() const {
    // The count stands in the row of the quality to be reached, not in that of the present one.
    // Without a higher quality it is 0.
    const ArtifactQualityEntity* next = Artifacts().GetArtifactQualityConfig(GetQuality() + 1);
    return next ? next->ComposeCount() : 0;
}

std::vector<Reward> ArtifactInfo::GetStrengthCost() const {
    std::vector<Reward> costs;
    // The price is that of the level to be reached. At the end of the table the present row stands
    // in, so there is still a cost to show.
    const ArtifactLevelEntity* row = GetNextConfig() ? GetNextConfig() : lv_config;
    if (!q_config || !row) return costs;
    // One strength point is charged whatever the level; only the base costs below are scaled by
    // quality and level.
    costs.push_back({KnapsackType::ArtifactStrengthPoint, 1});
    for (const auto& cost : GlobalConfig::Instance().artifactStrengthenBaseCost) {
        costs.push_back({cost.Type(), ScaleArtifactAmount(cost.Num(), *q_config, *row)});
    }
    return costs;
}

std::map<int, int> ArtifactInfo::GetTotalStarCostInfoByArtifactInfo() const {
    if (!a_config || !q_config || !lv_config || a_config->DecomposeReward().empty()) return {};
    // Only the first decompose reward counts. It is scaled with the row of the present level,
    // while strengthening uses the next one.
    const auto& reward = a_config->DecomposeReward()[0];
    return {{reward.Type(), ScaleArtifactAmount(reward.Num(), *q_config, *lv_config)}};
}

bool ArtifactInfo::IsStarOpen() const {
    constexpr int lowestGrade = 5;
    return grade >= lowestGrade &&
           PlayerInfo::Instance().Level >= GlobalConfig::Instance().artifactStarOpenLv;
}

const ArtifactStarEntity* ArtifactInfo::GetNextStar() const {
    return Artifacts().GetArtifactStarEntity(id, starLevel + 1);
}

bool ArtifactInfo::IsArtifactChange() const {
    return q_config && q_config->TalentCount() > 0 && Artifacts().IsArtifactChangeRed &&
           KnapsackManager::Instance().IsCostEnough(q_config->ForgeCost(), false);
}

bool ArtifactInfo::IsArtifactStrength() const {
    // Both limits are checked, because maxLevel can be reached before the table ends. Each cost
    // must then be covered on its own.
    return !IsMaxLevel() && GetNextConfig() && std::ranges::all_of(GetStrengthCost(), [](const auto& cost) {
        return KnapsackManager::Instance().IsItemEnough(cost.type, cost.num);
    });
}

// A red dot must lead to something that can be done: it doesn't show while stars are locked, even if the
// player could pay for one.
bool ArtifactInfo::IsArtifactStar() const {
    const ArtifactStarEntity* next = CanHaveStars() && IsStarOpen() ? GetNextStar() : nullptr;
    // A next star that has no cost listed shows no dot.
    return next && !next->CostInfo().empty() &&
           KnapsackManager::Instance().IsCostEnough(next->CostInfo(), false);
}

bool ArtifactInfo::IsArtifactShowRed() const {
    // The manager is asked about the single tabs only if none of the artifact's own three checks
    // has already succeeded.
    return IsArtifactChange() || IsArtifactStrength() || IsArtifactStar() ||
           std::ranges::any_of(
               std::array{ArtifactTab::StrengthLev, ArtifactTab::StrengthRand, ArtifactTab::Grade},
               [&](ArtifactTab page) { return Artifacts().IsShowRed(page, *this); });
}

std::string ArtifactInfo::GetName() const { return GameUtil::GetItemNameHasColor(id); }

std::string ArtifactInfo::GetQualityNameAndLevel(bool showMaxLevel) const {
    const std::string reached = LanguageTool::GetText("society_level_text", level);
    // With level 12 and maxLevel 40, the long form ends in "/40" after the text for level 12; the
    // short form leaves that out.
    return GetName() + (showMaxLevel ? FormatText("[FFBE00] {0}/{1}[-]", reached, maxLevel)
                                     : FormatText("[FFBE00] {0}[-]", reached));
}

std::string ArtifactInfo::GetGradeText() const {
    return g_config ? LanguageTool::GetText(g_config->Desc()) : "";
}

std::string ArtifactInfo::GetEquipStatus() const {
    // Empty for an artifact that nobody wears; ArtifactChooseItem puts a text of its own there.
    if (heroId < 1) return "";
    return LanguageTool::GetText(isExclusive() ? "artifact_equip_status_exclusive" : "artifact_equip_status",
                                 GameUtil::GetHeroName(heroId));
}

std::string ArtifactInfo::GetGetExclusiveHeroName(bool showExclusive) const {
    if (!isExclusive()) return "";
    const std::string name = GameUtil::GetHeroName(GetExclusiveHero());
    return showExclusive ? LanguageTool::GetText("artifact_exclusive_hero", name) : name;
}

}  // namespace lordward
