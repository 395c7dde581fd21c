/*
 * Sorts the rows of the guild's config tables into lists, groups and indexes, and answers lookups
 * from them. LoadTables has to run first, as each getter only reads what it has stored. Rows are
 * kept as pointers into the loaded tables and not copied, so those tables must stay in place as
 * long as this object is used. A lookup that finds nothing gives null, an empty list, 0 or an
 * empty text, depending on what it returns.
 */
#include "guild/society_tables.h"

#include <algorithm>

#include "config/language_tool.h"
#include "config/load_table.h"
#include "game_config_society_boss.pb.h"
#include "game_config_society_boss_level.pb.h"
#include "game_config_society_gift.pb.h"
#include "game_config_society_item.pb.h"
#include "game_config_society_level.pb.h"
#include "game_config_society_logo.pb.h"
#include "game_config_society_sign_in.pb.h"
#include "game_config_society_war_point.pb.h"
#include "game_config_society_war_point_reward.pb.h"
#include "game_config_technology.pb.h"
#include "game_config_technology_level.pb.h"
#include "game_config_technology_speed_up.pb.h"

namespace lordward {

namespace {

// Places count from 0. A negative place or one past the end gives null, so callers can pass
// numbers from the server or from arithmetic without checking them first.
template <class Row>
const Row* AtPlace(const std::vector<const Row*>& rows, int place) {
    return place >= 0 && place < int(rows.size()) ? rows[std::size_t(place)] : nullptr;
}

template <class Row>
const std::vector<const Row*>& RowsOf(const std::map<int, std::vector<const Row*>>& groups, int key) {
    // One shared empty list stands in for missing groups. The result is a reference, so it must
    // not point to a local list.
    static const std::vector<const Row*> none;
    const auto found = groups.find(key);
    return found == groups.end() ? none : found->second;
}

template <class Table, class Row>
void List(std::vector<const Row*>& rows) {
    // The address of the row itself is stored, which is why the loop variable has to be a
    // reference; a copy would be gone after each step.
    for (const Row& row : LoadTable<Table>().root()) rows.push_back(&row);
}

}  // namespace

// Everything is emptied first. The lists are filled by appending, so a second load would otherwise
// hold each row twice.
void SocietyTables::LoadTables() {
    *this = {};
    // Level rows are later found by position, so the table has to list them in ascending order
    // from level 1 without gaps.
    List<GameConfigSocietyLevel>(levels_);
    List<GameConfigSocietySignIn>(signIns_);
    List<GameConfigTechnologySpeedUp>(speedUps_);
    List<GameConfigSocietyWarPoint>(warPoints_);
    for (const auto& row : LoadTable<GameConfigSocietyLogo>().root()) logos_[row.Type()].push_back(&row);
    for (const auto& row : LoadTable<GameConfigSocietyGift>().root()) gifts_[row.GiftId()] = &row;
    for (const auto& row : LoadTable<GameConfigTechnology>().root()) {
        // A technology is stored twice, by its number for single lookups and in the list of its
        // page for display.
        technologies_[row.TechId()] = &row;
        technologyPages_[row.Type()].push_back(&row);
    }
    for (const auto& row : LoadTable<GameConfigTechnologyLevel>().root()) {
        // Only the order within a technology counts later, not the row's own level: the first row
        // met for a technology serves as its level 1.
        technologyLevels_[row.TechId()].push_back(&row);
    }
    for (const auto& row : LoadTable<GameConfigSocietyWarPointReward>().root()) {
        warPointRewards_[row.Level()] = &row;
    }
    for (const auto& row : LoadTable<GameConfigSocietyBoss>().root()) bosses_[row.Id()] = &row;
    for (const auto& row : LoadTable<GameConfigSocietyBossLevel>().root()) bossLevels_[row.Id()] = &row;
    for (const auto& row : LoadTable<GameConfigSocietyItem>().root()) {
        items_[{row.Type(), row.Quality()}] = &row;
    }
}

const SocietyLevelEntity* SocietyTables::GetSocietyLevelEntity(int level) const {
    // Level 1 is at place 0. Level 0 becomes place -1 and so gives null.
    return AtPlace(levels_, level - 1);
}

int SocietyTables::GetMaxNumberNum(int level) const {
    const SocietyLevelEntity* row = GetSocietyLevelEntity(level);
    // A level without a row allows no members at all.
    return row ? row->MaxMemberCount() : 0;
}

const SocietyTables::Rows<SocietyLogoEntity>& SocietyTables::GetSocietyLogoListByType(int type) const {
    return RowsOf(logos_, type);
}

const SocietyLogoEntity* SocietyTables::GetSocietyLogoList(int type, int sort) const {
    return AtPlace(RowsOf(logos_, type), sort);
}

const SocietySignInEntity* SocietyTables::GetSocietySignInEntity(int place) const {
    return AtPlace(signIns_, place);
}

const SocietyTables::Rows<TechnologyEntity>& SocietyTables::GetTechnologyEntityList(int type) const {
    return RowsOf(technologyPages_, type);
}

const TechnologyLevelEntity* SocietyTables::GetTechnologyLevelEntity(int techId, int level) const {
    // An unknown technology gives an empty group, and a level of 0 or beyond the last gives no
    // place, so both end in null.
    return AtPlace(RowsOf(technologyLevels_, techId), level - 1);
}

const TechnologySpeedUpEntity* SocietyTables::GetTechnologySpeedUpEntity(int place) const {
    return AtPlace(speedUps_, place);
}

const SocietyWarPointEntity* SocietyTables::GetWarPoint(int id) const {
    // The points are kept as a list in table order, so this searches from the front and takes the
    // first match.
    const auto found = std::ranges::find_if(warPoints_, [&](const auto* row) { return row->Id() == id; });
    return found == warPoints_.end() ? nullptr : *found;
}

std::string SocietyTables::GetWarPointName(int id) const {
    const SocietyWarPointEntity* point = GetWarPoint(id);
    return point ? LanguageTool::GetText(point->Name()) : "";
}

}  // namespace lordward
