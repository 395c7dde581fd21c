// The lord who leads the player's battles: its tables, its talents, and its look.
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

    // Takes a new record, which replaces the old one.
    void LoadMainHero(const JsonValue& json);
    // None before the login; the answers below are then 0, none or empty.
    const PlayerMainHeroInfo* GetPlayerMainHeroInfo() const { return info_.get(); }
    int GetMainHeroType() const;
    int GetMainHeroSexType() const;
    std::int64_t GetMainHeroBattleSword() const;
    int GetMainHeroLevel();
    // The lord's title, such as "Squire 2".
    std::string GetMainHeroTitle() const;

    const PlayerMainHeroEntity* GetMainHeroConfigByID(int id) const;
    const PlayerMainHeroEntity* GetCurMainHeroConfig() const;
    const RowIndex<int, const PlayerMainHeroEntity*>& GetMainHeroConfig() const { return lords_; }
    // The row of a level; 0 stands for the lord's own level.
    const MainHeroLevelEntity* GetMainHeroLevelEntityByLevel(int level) const;

    // Makes the lord's figure: on the layer "UI" at a scale, on any other layer in the world's size.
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
    // Whether the player's level and the lord's other talents allow a talent.
    bool IsTalentUnlocked(int id) const;
    // Whether the player may learn the next level of a talent, and can pay for it; the second function only
    // tells whether he can pay for a level.
    bool CanUpgradeMainHeroTalent(int id) const;
    bool CanUpgradeMainHeroTalent(int id, int nextLevel) const;
    bool MainHeroHaveRed() const;
    // The health that the talents add to the castle gate.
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
