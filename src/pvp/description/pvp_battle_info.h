// A battle between players as the server describes it: the play, a seed, and two camps of players with their
// heroes. A missing field keeps its default; a value that no honest server sends raises an error.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "pvp/description/insertion_map.h"

class PvpBattleFunctionEntity;

namespace lordward {

class JsonValue;

enum class PvpCampType { None = 0, Attack = 1, Defend = 2 };

// The values of a fighter that its table row doesn't hold.
struct PvpFighterInfo {
    int modelId = 0;
    int level = 0;
    std::int64_t battleSword = 0;
    InsertionMap<int> skillMap;         // levels; a lord's skills are its talents
    InsertionMap<float> battlePropDic;  // by BaseEntity::AttributeType

    float GetAttrValue(int attribute) const { return battlePropDic.Get(attribute); }
};

struct PvpCampHeroInfo : PvpFighterInfo {
    PvpCampHeroInfo() = default;
    PvpCampHeroInfo(const JsonValue& json, PvpCampType camp);

    PvpCampType campType = PvpCampType::None;
    int heroId = 0;
    int starLevel = 0;
    int grade = 0;
    int index = 0;      // the fighter's place in the line-up; five to a road
    int roadIndex = 0;  // 1 to 3
    bool isBoss = false;
    std::string gpId;  // the player who owns the fighter
    int camp = 0;      // one of BaseEntity::HeroCamp

    int GetSkillLevel(int skillId) const { return skillMap.Get(skillId); }
};

struct PvpCampMainHeroInfo : PvpFighterInfo {
    PvpCampMainHeroInfo() = default;
    PvpCampMainHeroInfo(const JsonValue& json, const JsonValue& talents);

    int id = 0;

    int GetSkillLevel(int talentId) const { return skillMap.Get(talentId, 1); }
};

// Monsters of one kind that come one after the other.
struct PvpBattleWaveInfo {
    explicit PvpBattleWaveInfo(const JsonValue& json);

    int totalNum = 0;
    int intervalTime = 0;  // seconds between two monsters
    PvpCampHeroInfo hero;  // each monster of the wave
};

struct PvpBattleCampPlayerInfo {
    PvpBattleCampPlayerInfo(const JsonValue& json, PvpCampType camp, int index);

    PvpCampType campType;
    int index;  // the player's place in the camp's list
    std::string gpId, name;
    int level = 0;
    int icon = 0, iconFrame = 0;
    std::int64_t battleSword = 0;
    InsertionMap<PvpCampHeroInfo> heroes;  // by their place in the line-up
    std::optional<PvpCampMainHeroInfo> mainHero;
    std::optional<PvpBattleWaveInfo> wave;
    bool isSpecialRoad = false;  // all heroes start from the same place, on the second road
};

// A guild's card.
struct PvpBattleCampSocietyInfo {
    explicit PvpBattleCampSocietyInfo(const JsonValue& json);

    std::string societyId, name, lordName;
    int icon = 0, iconBg = 0, frame = 0, frameBg = 0, level = 0;
};

struct PvpBattleCampInfo {
    PvpBattleCampInfo(const JsonValue& json, PvpCampType camp);

    PvpCampType campType;
    std::vector<PvpBattleCampPlayerInfo> playerList;
    std::optional<PvpBattleCampSocietyInfo> societyInfo;
    int areaId = 0;

    bool HasPlayer(const std::string& gpId) const;
};

struct PvpBattleInfo {
    // The play's row stands in the table of plays; none for an unknown play.
    PvpBattleInfo(const JsonValue& json, const PvpBattleFunctionEntity* row);

    int id = 0;
    const PvpBattleFunctionEntity* play;
    std::string battleId;
    int timeout = 0;  // seconds that a round may last
    std::int64_t battleSeed = 0;
    bool isVideo = false;  // only watched: the server hears nothing of its end
    PvpBattleCampInfo attack, defend;

    const PvpBattleCampInfo& Camp(PvpCampType type) const {
        return type == PvpCampType::Attack ? attack : defend;
    }
};

}  // namespace lordward
