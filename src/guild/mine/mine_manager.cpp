/*
 * Keeps the mines' config, the player's own point in each of the two areas, the daily counts and
 * the log, and sends the mines' requests. Pushes from the server fill the points and the log.
 * While a point has an end time, a clock on GameManager calls Tick, which clears a point whose
 * time is up, asks for its yield and stops the clock when neither area needs it. Init must run
 * before the lookups can find anything.
 */
#include "guild/mine/mine_manager.h"

#include <algorithm>

#include "config/global_config.h"
#include "config/language_tool.h"
#include "config/load_table.h"
#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "foundation/make_manager.h"
#include "foundation/qz_msg_dispatcher.h"
#include "game_config_mine.pb.h"
#include "game_config_mine_map.pb.h"
#include "net/ask.h"
#include "net/codes/guild.h"
#include "net/game_manager.h"
#include "net/net_cmd_manager.h"
#include "player/player_info.h"
#include "ui/scenes/kx_scene_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

template class ISingletonManager<MineManager>;

namespace {

// The three numbers that name a point in the requests about a single point.
RequestFields PlaceOf(int area, int page, int index) {
    return {{"area", area}, {"page", page}, {"index", index}};
}
RequestFields PlaceOf(const MineInfo& point) { return PlaceOf(point.Area, point.Page, point.Index); }

}  // namespace

void MineManager::Init() {
    Clear();
    // The map holds pointers into the loaded table, so the table has to stay in memory as long as
    // they are used.
    for (const MineEntity& row : LoadTable<GameConfigMine>().root()) mineDic_[row.Id()] = &row;
    for (const MineMapEntity& row : LoadTable<GameConfigMineMap>().root()) {
        areaPageDic_[row.Area()][row.Page()] = {row.Map().begin(), row.Map().end()};
    }
    NetCmdManager::Register(NetCall::UPDATE_MY_MINE, Bind<&MineManager::RecvMyMine>(this));
    NetCmdManager::Register(NetCall::UPDATE_MINE_LOG, Bind<&MineManager::RecvLog>(this));
    // Removing the handler first keeps it single when Init runs again.
    QZMsgDispatcher::RemoveMsg(SceneEvent::NEW_DAY_UPDATE, Bind<&MineManager::ResetCounts>(this));
    QZMsgDispatcher::RegisterMsg(SceneEvent::NEW_DAY_UPDATE, Bind<&MineManager::ResetCounts>(this));
}

void MineManager::Clear() {
    // The log isn't emptied here; LoadMyMine does that when the account has changed. A running
    // clock needs no stop either, as the next Tick that gets to its end finds both end times at 0
    // and cancels it.
    ResetCounts();
    mineDic_.clear();
    areaPageDic_.clear();
    normalMineInfo_.Clear();
    superMineInfo_.Clear();
}

void MineManager::ResetCounts() { RobCount = OccupyCount = 0; }

// Can fall below 0 if the count exceeds the limit, so callers should test for more than 0.
int MineManager::RobCountLeft() const { return GlobalConfig::Instance().minePlunderTimes - RobCount; }

void MineManager::LoadMyMine() {
    // The log belongs to one account. For another one it is emptied, and the time goes back to 0
    // so that the next request doesn't leave out lines older than the last player's visit.
    if (logOwner_ != PlayerInfo::Instance().GpId) {
        logOwner_ = PlayerInfo::Instance().GpId;
        loadLogTime_ = 0;
        loginfos_.clear();
    }
    Ask(NetProtocol::LOAD_MY_MINE);
}

void MineManager::LoadCounts(const JsonValue& loginData) {
    OccupyCount = loginData.Get("mineOccupyCount").GetInt();
    RobCount = loginData.Get("minePlunderCount").GetInt();
}

const MineEntity* MineManager::GetMineEntity(int id) const {
    const auto* row = Find(mineDic_, id);
    return row ? *row : nullptr;
}

const std::vector<int>& MineManager::GetAreaPageMap(int area, int page) const {
    // Returned for an unknown area or page. It is static because the caller gets a reference,
    // which must outlive this call.
    static const std::vector<int> none;
    const auto* pages = Find(areaPageDic_, area);
    const auto* mines = pages ? Find(*pages, page) : nullptr;
    return mines ? *mines : none;
}

int MineManager::GetAreaPageCount(int area) const {
    const auto* pages = Find(areaPageDic_, area);
    return pages ? int(pages->size()) : 0;
}

const MineEntity* MineManager::GetAreaPageMineEntity(int area, int page, int index) const {
    const std::vector<int>& mines = GetAreaPageMap(area, page);
    // The index counts from 0 within the page: if the page lists the mines 7 and 9, index 1 gives
    // mine 9, and index 2 gives null and a tip. Negative numbers are ruled out before the cast to
    // an unsigned type.
    const bool isThere = index >= 0 && std::cmp_less(index, mines.size());
    const MineEntity* mine = isThere ? GetMineEntity(mines[std::size_t(index)]) : nullptr;
    if (!mine) WeakTipCtrl::CreateTip("mine_not_found");
    return mine;
}

// `mine` may be null; the text then has the area and page but an empty name.
std::string MineManager::PointName(int area, int page, const MineEntity* mine) {
    const std::string name = mine ? LanguageTool::GetText(mine->Name()) : "";
    return LanguageTool::GetText("mine_area_" + std::to_string(area)) + " " + std::to_string(page) +
           " [ffb700]" + name + "[-]";
}

const MineInfo& MineManager::GetMyMineInfo(int area) const {
    // An area other than Normal gives the Super point, here and in UpdateMyMine, whereas
    // RecvMyMine passes over areas it doesn't know.
    return area == MineArea::Normal ? normalMineInfo_ : superMineInfo_;
}

// For points that the player holds; the caller checks that, as the holder isn't looked at here.
void MineManager::UpdateMyMine(const JsonValue& point) {
    (point.Get("area").GetInt() == MineArea::Normal ? normalMineInfo_ : superMineInfo_).Init(point);
    AddClock();
}

void MineManager::RecvMyMine(const JsonValue& push) {
    // Both are cleared first, so an area that the push doesn't mention ends up without a point.
    normalMineInfo_.Clear();
    superMineInfo_.Clear();
    ForEachEntry(push.HasKey("data") ? push.Get("data") : push, [this](const JsonValue& point) {
        const int area = point.Get("area").GetInt();
        if (area == MineArea::Normal) normalMineInfo_.Init(point);
        if (area == MineArea::Super) superMineInfo_.Init(point);
    });
    // Deals at once with a point that has run out already; AddClock then starts the clock only if
    // an end time is left.
    Tick();
    AddClock();
}

void MineManager::AddClock() {
    // The end of a battle drops all timers but those of lasting components, so the clock belongs to
    // GameManager.
    GameManager& clock = GameManager::Instance();
    const auto tick = Bind<&MineManager::Tick>(this);
    const bool isHolding = normalMineInfo_.endTime > 0 || superMineInfo_.endTime > 0;
    // The test for a pending call keeps a second push from starting a second clock.
    if (isHolding && !clock.IsCallPending(tick)) clock.CallLater(tick, 1, 1);
}

void MineManager::Tick() {
    // Nothing is lost by leaving early: the point stays over until it is cleared, so a later tick
    // finds it again.
    if (KXSceneManager::GetInstance().IsLoadingScene()) return;  // the player wouldn't see the tip
    for (auto [area, mine] :
         {std::pair(MineArea::Normal, &normalMineInfo_), {MineArea::Super, &superMineInfo_}}) {
        if (!mine->IsOver()) continue;
        // The name must be read before Clear(), which sets the page and index to 0.
        const MineEntity* row = GetAreaPageMineEntity(area, mine->Page, mine->Index);
        const std::string name = row ? LanguageTool::GetText(row->Name()) : "";
        // After this IsOver() is false, so the request below is sent only once for each point.
        mine->Clear();
        // The answer brings what the mine has yielded, and the tip shows on any screen.
        Ask(NetProtocol::GET_MINE_MSG, {{"area", int(area)}},
            [name] { WeakTipCtrl::Create(LanguageTool::GetText("mine_is_over", name)); });
    }
    // A point that is still running has its end time and keeps the clock alive.
    if (normalMineInfo_.endTime > 0 || superMineInfo_.endTime > 0) return;
    GameManager::Instance().CancelCall(Bind<&MineManager::Tick>(this));
}

void MineManager::RecvLog(const JsonValue& push) {
    constexpr std::size_t most = 50;
    // Sent as "lastLoadTime" with the next request for the log.
    loadLogTime_ = GameManager::Instance().GetCurrentTime();
    ForEachEntry(push.Get("data"), [this](const JsonValue& json) {
        MineLogInfo line(json);
        const bool isShown = line.Type_ == MineLogInfo::Robbed || line.Type_ == MineLogInfo::Driven;
        // The same line may arrive again, so lines are told apart by their id; types other than
        // Robbed and Driven are dropped.
        const bool isKnown = std::ranges::find(loginfos_, line.Id, &MineLogInfo::Id) != loginfos_.end();
        if (isShown && !isKnown) loginfos_.push_back(std::move(line));
    });
    // Newest first, and before the cut, so that the oldest lines are the ones to go: 48 known
    // lines and 5 new ones lose the 3 oldest.
    std::ranges::stable_sort(loginfos_, std::greater(), &MineLogInfo::CreateAt);
    if (loginfos_.size() > most) loginfos_.erase(loginfos_.begin() + most, loginfos_.end());
    // Called last, when the list is sorted and cut.
    action_();
}

void MineManager::RequestMinePage(int area, int page, NetDelegate success, NetDelegate fail) {
    Ask(NetProtocol::LOAD_MINE_PAGE, {{"area", area}, {"page", page}}, std::move(success), std::move(fail));
}

void MineManager::LoadMineLog() const { Ask(NetProtocol::LOAD_MINE_LOG, {{"lastLoadTime", loadLogTime_}}); }

void MineManager::LoadMineEnemy(NetDelegate success) {
    AskWithMask(NetProtocol::LOAD_MINE_ENEMY, {}, std::move(success));
}

void MineManager::DeleteMineEnemyLog(const std::string& gpId) {
    Ask(NetProtocol::DELETE_ENEMY_LOG, {{"targetGpid", gpId}});
}

void MineManager::LoadSocietyMine(NetDelegate success) {
    AskWithMask(NetProtocol::LOAD_SOCIETY_MINE, {}, std::move(success));
}

void MineManager::LoadMineInfo(int area, int page, int index, NetDelegate success, NetDelegate fail) {
    Ask(NetProtocol::LOAD_MINE_INFO, PlaceOf(area, page, index), std::move(success), std::move(fail));
}

void MineManager::UpgradeMine(const MineInfo& point, NetDelegate fail) {
    // There is no success callback; the panel learns of an upgrade through the push about its
    // point.
    Ask(NetProtocol::UPGRADE_MINE, PlaceOf(point), nullptr, std::move(fail));
}

void MineManager::GetBox(const MineInfo& point, int boxId, NetDelegate success, NetDelegate fail) {
    RequestFields fields = PlaceOf(point);
    fields.object.Add("boxId", boxId);
    Ask(NetProtocol::GET_BOX_REWARD, fields, std::move(success), std::move(fail));
}

void MineManager::FightMine(const MineInfo& point, NetDelegate success, NetDelegate fail) {
    // Sends only the place and not the expected holder, which is why the panel compares holders
    // itself before it calls this.
    AskWithMask(NetProtocol::MINE_FIGHT, PlaceOf(point), std::move(success), std::move(fail));
}

}  // namespace lordward
