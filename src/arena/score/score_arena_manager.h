// The score arena, in which the peak game begins: a few opponents at a time, victories bring score, the score
// a division, and fights open the boxes of the day.
//
//     ScoreArenaManager::Instance().StartScoreBattle(opponent.GpId);
//
// Each list of opponents brings the player's own numbers, too.
#pragma once

#include <cstdint>
#include <memory>
#include <set>
#include <string>
#include <vector>

#include "arena/opponents/opponent_hero.h"
#include "engine/core/signal.h"
#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"
#include "foundation/system_delegate.h"

class ScoreMatchDivisionEntity;
class SummitActiveRewardEntity;
class VornScoreArenaRecordDatas;

namespace lordward {

// An opponent whom the player can challenge.
struct ScoreArenaEnemyInfo {
    explicit ScoreArenaEnemyInfo(const JsonValue& json);

    int Level = 0;
    std::int64_t BattleSword = 0;
    std::int64_t Score = 0;
    std::string PlayerName;
    std::string GpId;
    int Icon = 0;
    int Frame = 0;
    std::int64_t areaId = 0;
    std::vector<int> teamList;  // heroes by place, five to a team
    OpponentHeroes heroList;
    int hideIndex = -1;  // the hidden team; -1: none
    int fightCount = 0;  // how often the player has fought this opponent already

    // The opponent's first team that isn't hidden.
    int ShownTeam() const { return hideIndex == 0 ? 1 : 0; }
};

class ScoreArenaManager : public ISingletonManager<ScoreArenaManager>, public IBaseManager {
  public:
    using Division = const ScoreMatchDivisionEntity*;
    using Box = const SummitActiveRewardEntity*;
    static constexpr int noRank = -1;

    void Init() override;
    void Clear() override;

    std::int64_t MyCurScore = 0;
    std::int64_t MyHighestScore = 0;
    int MyCurRank = noRank;
    int MyBuyCount = 0, MyFightCount = 0;  // today's purchases and fights
    int MyLastCount = 0;                   // fights left today; 0 until the server has sent the number
    int MyActivityScore = 0;               // today's activity
    std::set<int> openedBoxes;
    std::vector<ScoreArenaEnemyInfo> enemies;

    const std::vector<Division>& GetScoreMatchDivisionList() const { return divisions_; }
    const std::vector<Box>& GetSummitActiveRewardList() const { return boxes_; }
    // The division of a score; none only when there are no divisions. A score outside all of them is in the
    // last or in the first one.
    Division GetScoreMatchDivision(std::int64_t score) const;
    std::string DivisionName(std::int64_t score) const;
    std::string DivisionIcon(std::int64_t score) const;
    // How far today's activity fills the bar with the boxes, which stand at equal distances: 0 to 1.
    float ActivityProgress() const;

    void LoadScoreMatchEnemyInfo();
    void UpdateScoreMatchEnemyInfo();  // asks for other opponents
    void StartScoreBattle(const std::string& gpId);
    void BuyFight();
    void OpenBox(int id);

    // The last battles, newest first. They are read once the player is logged in.
    void ReadLogFromFile();
    void LoadLog();
    const VornScoreArenaRecordDatas& GetRecordDatas() const;

  private:
    static int FightsLeft(int bought, int fought);
    void LoadInfoSuccess(const JsonValue& reply);
    void TakeEnemies(const JsonValue& push);
    void ReceiveDefendTip(const JsonValue& push);

    std::vector<Division> divisions_;
    std::vector<Box> boxes_;
    std::shared_ptr<VornScoreArenaRecordDatas> log_;
    bool isBattleNet_ = false;  // a request for a fight is on its way
};

}  // namespace lordward
