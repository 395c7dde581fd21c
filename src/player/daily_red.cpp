/*
 * Keeps the tabs opened today in one record, in memory and on the device. Load empties the list
 * when the record's day of the month isn't today's. SetClick adds a tab once and writes the record
 * at once.
 */
#include "player/daily_red.h"

#include <algorithm>
#include <ctime>

#include "config/vorn_data_manager.h"
#include "net/player_file.h"

namespace lordward {

namespace {

int DayOfMonth() {
    const std::time_t now = std::time(nullptr);
    std::tm local{};
    localtime_r(&now, &local);
    return local.tm_mday;
}

}  // namespace

void DailyRed::Load() {
    if (!record_) {
        const auto stored = VornDataManager::LoadExteralData<ShopDailyRedEntity>(
            FileOfPlayer(prefix_), VornDataManager::DATA_LOG_FORMAT);
        record_ = stored ? *stored : ShopDailyRedEntity();
    }
    if (record_->day() == DayOfMonth()) return;
    // The new day and the emptied list stay in memory until SetClick writes them.
    record_->set_day(DayOfMonth());
    record_->clear_clicklist();
}

bool DailyRed::IsClicked(int tabId) const {
    return record_ && std::ranges::count(record_->clicklist(), tabId) > 0;
}

void DailyRed::SetClick(int tabId) {
    if (!record_) Load();
    if (IsClicked(tabId)) return;
    record_->add_clicklist(tabId);
    VornDataManager::WriteData(FileOfPlayer(prefix_), *record_, VornDataManager::DATA_LOG_FORMAT);
}

}  // namespace lordward
