/*
 * Keeps the fight lines of one boss in memory and in a file per server and player. Add puts new
 * lines before the old ones and saves; ChooseBoss empties the memory when the boss changes. The
 * last load time is stored along with the lines, so that after Load the next request can go on
 * from there.
 */
#include "bosses/wild/wild_boss_log.h"

#include "config/vorn_data_manager.h"
#include "foundation/text_format.h"
#include "net/game_manager.h"
#include "net/player_file.h"
#include "net/session_manager.h"
#include "player/player_info.h"
#include "wild_boss_log_root.pb.h"

namespace lordward {

namespace {

std::string FileName() {
    return FormatText(WildBossLog::WILD_BOSS_LOG_DATA_FORMAT,
                      SessionManager::GetInstance().GetCurrentServerId(),
                      WithoutFolders(PlayerInfo::Instance().GpId));
}

void PutBefore(WildBossLogs& logs, const WildBossLogs& news) {
    logs.insert(logs.begin(), news.begin(), news.end());
    // Cuts from the end, where the oldest lines are: 48 kept lines and 5 new ones make 53, and the
    // last 3 go.
    if (logs.size() > WildBossLog::LogMaxCount) logs.resize(WildBossLog::LogMaxCount);
}

}  // namespace

void WildBossLog::Load(const std::string& bossId) {
    const auto file =
        VornDataManager::LoadExteralData<WildBossLogRoot>(FileName(), VornDataManager::DATA_LOG_FORMAT);
    if (!file) return;
    const WildBossLogEntity& kept = file->root();
    // Save writes no boss id, so the caller has to say whose lines these are.
    bossId_ = bossId;
    all_.assign(kept.alllogs().begin(), kept.alllogs().end());
    mine_.assign(kept.mylogs().begin(), kept.mylogs().end());
    lastLoadTime_ = kept.lastloadtime();
}

void WildBossLog::ChooseBoss(const std::string& bossId) {
    if (bossId == bossId_) return;
    Forget();
    bossId_ = bossId;
}

void WildBossLog::Add(const WildBossConfig& news) {
    // Comes before the check for empty news, so a change of boss drops the old lines even when no
    // new ones arrive.
    ChooseBoss(news.boss.id);
    if (news.allLogsList.empty() && news.myLogsList.empty()) return;
    PutBefore(all_, news.allLogsList);
    PutBefore(mine_, news.myLogsList);
    lastLoadTime_ = GameManager::Instance().GetCurrentTime();
    Save();
}

void WildBossLog::Clear() {
    // Forget also resets the boss id and the load time, so the file is then written with empty
    // lists and a time of 0.
    Forget();
    Save();
}

void WildBossLog::Save() {
    // The newest line's own time takes precedence; the clock time set in Add remains only when
    // all_ is empty or its first line has no time.
    if (!all_.empty() && all_.front().time() > 0) lastLoadTime_ = all_.front().time();
    WildBossLogRoot file;
    WildBossLogEntity& kept = *file.mutable_root();
    kept.mutable_alllogs()->Assign(all_.begin(), all_.end());
    kept.mutable_mylogs()->Assign(mine_.begin(), mine_.end());
    kept.set_lastloadtime(lastLoadTime_);
    VornDataManager::WriteData(FileName(), file, VornDataManager::DATA_LOG_FORMAT);
}

}  // namespace lordward
