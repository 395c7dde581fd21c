// The lord who leads the player's battles: his tables, his talents, and how he looks.
#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "config/row_index.h"

class MainHeroLevelEntity;
class PlayerMainHeroEntity;
class PlayerMainTalentLevelEntity;

namespace lordward {

class JsonValue;
class PlayerMainHeroInfo;
class SceneObject;

enum SexType { Boy = 1, Girl = 2 };

class Lord {
  public:
    using TalentLevels = RowIndex<int, const PlayerMainTalentLevelEntity*>;

    Lord();
    ~Lord();

    // A new record in place of the old one.
    void LoadMainHero(const JsonValue& json);
    // None before the login; the answers below are then 0, none or empty.
    const PlayerMainHeroInfo* GetPlayerMainHeroInfo() const { return info_.get(); }
    int GetMainHeroType() const;
    int GetMainHeroSexType() const;
    std::int64_t GetMainHeroBattleSword() const;
    int GetMainHeroLevel();
    // Such as "Squire 2".
    std::string GetMainHeroTitle() const;

    const PlayerMainHeroEntity* GetMainHeroConfigByID(int id) const;
    const PlayerMainHeroEntity* GetCurMainHeroConfig() const;
    const RowIndex<int, const PlayerMainHeroEntity*>& GetMainHeroConfig() const { return lords_; }
    // Level 0 stands for the lord's own.
    const MainHeroLevelEntity* GetMainHeroLevelEntityByLevel(int level) const;

    // The lord's figure: on the layer "UI" at a scale, on any other one as it stands in the world.
    SceneObject* GetMainModel(SceneObject* parent, float scale, std::string_view layerName) const;

    // Talents that the list leaves out keep their level.
    void LoadMainHeroTalent(const JsonValue& list);
    void UpdateMainHeroTalent(const JsonValue& push);
    const std::map<int, int>& GetPlayerTalentInfo() const { return talents_; }
    int GetPlayerTalentLevelById(int id) const;
    const RowIndex<int, TalentLevels>& GetPlayerTalentLevelDic() const { return talentLevels_; }
    // The talent in each column of each row.
    const std::map<int, std::map<int, int>>& GetPlayerTalenPosDict() const { return talentGrid_; }
    const PlayerMainTalentLevelEntity* GetPlayerTalentConfig(int id, int level) const;
    const PlayerMainTalentLevelEntity* GetCurTalentConfigById(int id) const;
    int GetPlayerTalentCountById(int id) const;
    // Whether the player's level and his other talents let him learn one.
    bool IsTalentUnlocked(int id) const;
    // Whether the player may learn the next level of a talent, and can pay for it; and only the latter.
    bool CanUpgradeMainHeroTalent(int id) const;
    bool CanUpgradeMainHeroTalent(int id, int nextLevel) const;
    bool MainHeroHaveRed() const;
    // What the talents add to the health of the castle gate.
    float GetMainHeroAddHp() const;

  protected:
    void Init();
    void Clear();

  private:
    std::unique_ptr<PlayerMainHeroInfo> info_;
    std::map<int, int> talents_;

    RowIndex<int, const PlayerMainHeroEntity*> lords_;
    RowIndex<int, TalentLevels> talentLevels_;
    std::map<int, std::map<int, int>> talentGrid_;
};

}  // namespace lordward
