// The mines: pages of points that players hold for some hours, for what they yield and the boxes that fall
// due meanwhile. The player may hold a point in each of the two areas. The server decides everything; this
// manager has the tables, the player's own points and the log, and ends his time when it is over.
//
// Panels hear of a page that is to be shown (again) with MINE_PAGE.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"
#include "guild/mine/mine_info.h"

class MineEntity;

namespace lordward {

class MineManager : public ISingletonManager<MineManager>, public IBaseManager {
  public:
    using NetDelegate = SystemDelegate::NetDelegate;

    void Init() override;
    void Clear() override;

    // Today's.
    int RobCount = 0;
    int OccupyCount = 0;
    int RobCountLeft() const;

    // With the login data: asks for the player's points. The log stays for the same player only.
    void LoadMyMine();
    void LoadCounts(const JsonValue& loginData);

    const MineEntity* GetMineEntity(int id) const;
    // The mines of a page, by point; empty for a page that isn't there.
    const std::vector<int>& GetAreaPageMap(int area, int page) const;
    int GetAreaPageCount(int area) const;
    // None, and the player is told, for a point that isn't there.
    const MineEntity* GetAreaPageMineEntity(int area, int page, int index) const;
    // "Rich mines 3 Old shaft", the name of the mine in gold.
    static std::string PointName(int area, int page, const MineEntity* mine);

    const MineInfo& GetMyNorMineInfo() const { return normalMineInfo_; }
    const MineInfo& GetMySupMineInfo() const { return superMineInfo_; }
    const MineInfo& GetMyMineInfo(int area) const;
    bool HasMine() const { return normalMineInfo_.IsOccupied() || superMineInfo_.IsOccupied(); }
    bool CanOccupy() const { return !normalMineInfo_.IsOccupied(); }
    // A point that the player holds has changed.
    void UpdateMyMine(const JsonValue& point);

    const std::vector<MineLogInfo>& GetLogs() const { return loginfos_; }
    // Called after every answer about the log.
    void SetLogDel(SystemDelegate::VoidDelegate listener) { action_ = std::move(listener); }

    // The entry that each reply carries: 53000 to 53006.
    static void RequestMinePage(int area, int page, NetDelegate success, NetDelegate fail);
    void LoadMineLog() const;
    static void LoadMineEnemy(NetDelegate success);
    static void DeleteMineEnemyLog(const std::string& gpId);
    static void LoadSocietyMine(NetDelegate success);
    static void LoadMineInfo(int area, int page, int index, NetDelegate success, NetDelegate fail);
    static void UpgradeMine(const MineInfo& point, NetDelegate fail);
    static void GetBox(const MineInfo& point, int boxId, NetDelegate success, NetDelegate fail);
    static void FightMine(const MineInfo& point, NetDelegate success, NetDelegate fail);

  private:
    void RecvMyMine(const JsonValue& push);
    void RecvLog(const JsonValue& push);
    void ResetCounts();
    // Ends what is over, every second while the player holds a point.
    void Tick();
    void AddClock();

    std::map<int, const MineEntity*> mineDic_;
    std::map<int, std::map<int, std::vector<int>>> areaPageDic_;
    MineInfo normalMineInfo_, superMineInfo_;
    std::string logOwner_;
    std::int64_t loadLogTime_ = 0;
    std::vector<MineLogInfo> loginfos_;  // the newest first
    SystemDelegate::VoidDelegate action_;
};

}  // namespace lordward
