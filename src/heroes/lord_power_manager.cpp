/*
 * Keeps the lord's power and finds the table rows and skill texts that belong to it. Init resets
 * the player's values and indexes three tables, so LordPowerInfo has to bring the server's values
 * after it. Lookups then go by quality and star, and for skills also by type. The texts follow a
 * chain from the power's skill through its skill level to the buffs, whose numbers replace the
 * signs in the text.
 */
#include "heroes/lord_power_manager.h"

#include "config/load_table.h"
#include "engine/core/checked.h"
#include "foundation/json_value.h"
#include "foundation/make_manager.h"
#include "foundation/number_text.h"
#include "foundation/qz_utility.h"
#include "game_config_buff.pb.h"
#include "game_config_lord_power.pb.h"
#include "game_config_lord_power_skill.pb.h"
#include "game_config_lord_power_star.pb.h"
#include "heroes/hero_manager.h"
#include "heroes/skill_manager.h"
#include "skill_level_entity.pb.h"

namespace lordward {

template class ISingletonManager<LordPowerManager>;

namespace {

// Packs three numbers into one key: quality 2, type 1 and star 10 give 2110. Keys stay distinct as
// long as types are below 10 and stars below 100.
int SkillKey(int quality, int type, int star) { return quality * 1000 + type * 100 + star; }

void Replace(std::string& text, const std::string& sign, const std::string& value) {
    // The search goes on behind the inserted value, so a value that contains the sign itself can't
    // cause an endless loop.
    for (std::size_t at = 0; (at = text.find(sign, at)) != text.npos; at += value.size()) {
        text.replace(at, sign.size(), value);
    }
}

// The first number tells how to read the second: with 1 it is shown as it is, otherwise as a
// share, so 0.25 becomes 25%. Without both numbers the sign is replaced by nothing.
std::string Strength(const BuffEntity& buff) {
    constexpr double absolute = 1;
    if (buff.HurtValue().size() < 2) return "";
    const double value = buff.HurtValue()[1];
    return buff.HurtValue()[0] == absolute ? NumberText(value) : NumberText(value * 100) + "%";
}

std::string Chance(const BuffEntity& buff) {
    if (buff.BuffProbability() <= 0) return "";
    // The table counts in thousandths of a per cent, so 12500 becomes 12.5%. The cast keeps the
    // fraction that a division of integers would lose.
    return NumberText(static_cast<float>(buff.BuffProbability()) / 1000) + "%";
}

}  // namespace

void LordPowerManager::Init() {
    Clear();
    for (const auto& row : LoadTable<GameConfigLordPower>().root()) powers_[row.Quality()] = &row;
    for (const auto& row : LoadTable<GameConfigLordPowerStar>().root())
        stars_[row.Quality()][row.Star()] = &row;
    for (const auto& row : LoadTable<GameConfigLordPowerSkill>().root()) {
        skills_[SkillKey(row.Quality(), row.Type(), row.Star())] = &row;
    }
}

// The data of the next player may not contain the lord's power, so the old one must go.
void LordPowerManager::Clear() {
    powers_.clear();
    stars_.clear();
    skills_.clear();
    powerQuality = powerStar = powerLucky = 0;
    powerStarExp = 0;
}

// Takes over only the keys that are present, so partial data leaves the other values as they were.
void LordPowerManager::LordPowerInfo(const JsonValue& lord) {
    if (lord.HasKey("powerQuality")) powerQuality = lord.Get("powerQuality").GetInt();
    if (lord.HasKey("powerStar")) powerStar = lord.Get("powerStar").GetInt();
    if (lord.HasKey("powerStarExp")) powerStarExp = lord.Get("powerStarExp").GetFloat();
    if (lord.HasKey("powerLucky")) powerLucky = lord.Get("powerLucky").GetInt();
}

const LordPowerEntity* LordPowerManager::GetLordPowerEntity(int quality) const {
    return powers_.Get(quality);
}

const LordPowerStarEntity* LordPowerManager::GetLordPowerStarEntity(int quality, int star) const {
    const auto* stars = Find(stars_, quality);
    const LordPowerStarEntity* row = stars ? stars->Get(star) : nullptr;
    if (row) return row;
    // The test stops the recursion when the very first row is missing itself; the result is then
    // null.
    return quality == 1 && star == 1 ? nullptr : GetLordPowerStarEntity(1, 1);
}

const LordPowerSkillEntity* LordPowerManager::GetPowerSKill(int quality, int type, int star) const {
    return skills_.Get(SkillKey(quality, type, star));
}

// At quality 3 with no star yet, and ten stars to a quality, this is the skill of quality 2, star
// 10.
const LordPowerSkillEntity* LordPowerManager::GetOwnSkill(int type) const {
    return powerStar > 0 ? GetPowerSKill(powerQuality, type, powerStar)
                         : GetPowerSKill(powerQuality - 1, type, PowerStarCount());
}

int LordPowerManager::GetLevelToatalExpWithStar(int quality, int star) const {
    int sum = 0;
    if (const auto* stars = Find(stars_, quality)) {
        // Rows with a star below 1 don't count. If stars 1 to 3 need 100, 200 and 300, the sum up
        // to star 2 is 300.
        for (const auto& [number, row] : *stars) sum += number >= 1 && number <= star ? row->Exp() : 0;
    }
    return sum;
}

// Counts the rows of quality 1, and assumes 10 when there are none.
int LordPowerManager::PowerStarCount() const {
    constexpr int usual = 10;
    const auto* stars = Find(stars_, 1);
    return stars ? static_cast<int>(stars->size()) : usual;
}

std::string LordPowerManager::GetPowerSkillDesc(std::string text, int quality, int type, int star) const {
    const LordPowerSkillEntity* skill = GetPowerSKill(quality, type, star);
    const SkillLevelEntity* level =
        skill ? SkillManager::Instance().GetSkillLevelConfig(skill->SkillId(), skill->SkillLevel()) : nullptr;
    // Without a skill or its level row, the text comes back with its signs still in it.
    return level ? WithBuffs(std::move(text), *level) : text;
}

std::string LordPowerManager::WithBuffs(std::string text, const SkillLevelEntity& skill) {
    for (int i = 0; i < skill.BuffId().size(); ++i) {
        const BuffEntity* buff = HeroManager::Instance().GetBuffConfigById(skill.BuffId()[i]);
        // The index still moves on past an unknown buff, so the signs of later buffs keep their
        // numbers.
        if (!buff) continue;
        // Buff 0 ends its signs with "#", buff 1 with "0#" and buff 2 with "1#".
        const std::string end = (i == 0 ? "" : std::to_string(i - 1)) + "#";
        Replace(text, "#A" + end, Strength(*buff));
        Replace(text, "#C" + end, Chance(*buff));
        Replace(text, "#D" + end, Strength(*buff));
        Replace(text, "#T" + end, NumberText(buff->Duration()));
    }
    return text;
}

}  // namespace lordward
