/*
 * Keeps two maps by event: the table's rows, filled by Init, and the player's reached gifts,
 * filled by UpdatePayEventInfo. Lookups return pointers into these lists, so a gift's pointer must
 * not be kept across the next update.
 */
#include "player/pay_events.h"

#include <algorithm>

#include "config/load_table.h"
#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "foundation/json_value.h"
#include "foundation/time_utility.h"
#include "game_config_pay_event.pb.h"
#include "net/game_manager.h"

namespace lordward {

void PayEvents::Init() {
    for (const PayEventEntity& row : LoadTable<GameConfigPayEvent>().root()) {
        // The table's types are one lower than the values of PayEvent, so they can't simply be
        // cast. Rows of other types are left out.
        if (row.Type() == 0) rows_[PayEvent::FIRST_RECHARGE].push_back(&row);
        if (row.Type() == 1) rows_[PayEvent::ADD_RECHARGE].push_back(&row);
    }
}

void PayEvents::Clear() {
    rows_.clear();
    infos_.clear();
}

void PayEvents::UpdatePayEventInfo(const JsonValue& list, PayEvent event) {
    // The index operator creates the event's entry, so from then on GetPayEventInfos gives a list,
    // perhaps an empty one, and no longer null.
    Refill(infos_[event], list, [event](Infos& filled, const JsonValue& gift) {
        PayEventInfo info;
        info.Load(event, gift);
        filled.push_back(info);
    });
}

const PayEvents::Infos* PayEvents::GetPayEventInfos(PayEvent event) const { return Find(infos_, event); }

const PayEventInfo* PayEvents::GetPayEvent(PayEvent event, int id) const {
    const Infos* infos = GetPayEventInfos(event);
    if (!infos) return nullptr;
    const auto found = std::ranges::find(*infos, id, &PayEventInfo::id);
    return found == infos->end() ? nullptr : &*found;
}

const PayEventInfo* PayEvents::GetCurrentPayEvent(PayEvent event) const {
    const Infos* infos = GetPayEventInfos(event);
    if (!infos || infos->empty()) return nullptr;
    const std::int64_t now = GameManager::Instance().GetCurrentTime();
    // The order of the list decides. With gifts taken yesterday, taken today and not taken, the
    // second is shown; tomorrow it will be the third.
    const auto found = std::ranges::find_if(*infos, [now](const PayEventInfo& info) {
        return info.status == 0 || TimeUtility::IsSameDay(info.time, now);
    });
    return found == infos->end() ? &infos->back() : &*found;
}

const std::vector<const PayEventEntity*>& PayEvents::GetCurPayEvent(PayEvent event) const {
    static const std::vector<const PayEventEntity*> none;
    auto* rows = Find(rows_, event);
    return rows ? *rows : none;
}

}  // namespace lordward
