// The mines: pages of points that players hold for some hours. A point yields items, and boxes that fall due
// meanwhile. The player may hold a point in each of the two areas. The server decides everything; this
// manager has the tables, the player's own points and the log, and ends the player's hold when its time is
// over. The event MINE_PAGE tells panels to show a page, or to load theirs again.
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

    // How many boxes the player has taken, and how many points, today.
    int RobCount = 0;
    int OccupyCount = 0;
    int RobCountLeft() const;

    // Called with the login data: asks for the player's points. The log is kept only if the same player logs
    // in again.
    void LoadMyMine();
    void LoadCounts(const JsonValue& loginData);

    const MineEntity* GetMineEntity(int id) const;
    // The ids of the mines on a page, by point; empty for a page that doesn't exist.
    const std::vector<int>& GetAreaPageMap(int area, int page) const;
    int GetAreaPageCount(int area) const;
    // For a point that doesn't exist it returns null and tells the player.
    const MineEntity* GetAreaPageMineEntity(int area, int page, int index) const;
    // The name of a point, "Rich mines 3 Old shaft", with the mine's own name in gold.
    static std::string PointName(int area, int page, const MineEntity* mine);

    const MineInfo& GetMyNorMineInfo() const { return normalMineInfo_; }
    const MineInfo& GetMySupMineInfo() const { return superMineInfo_; }
    const MineInfo& GetMyMineInfo(int area) const;
    bool HasMine() const { return normalMineInfo_.IsOccupied() || superMineInfo_.IsOccupied(); }
    bool CanOccupy() const { return !normalMineInfo_.IsOccupied(); }
    // Takes over a change of a point that the player holds.
    void UpdateMyMine(const JsonValue& point);

    const std::vector<MineLogInfo>& GetLogs() const { return loginfos_; }
    // Called after every answer about the log.
    void SetLogDel(SystemDelegate::VoidDelegate listener) { action_ = std::move(listener); }

    // Each reply carries its data in an entry with a code from 53000 to 53006.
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
    // Runs every second while the player holds a point, and ends the hold when its time is over.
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
