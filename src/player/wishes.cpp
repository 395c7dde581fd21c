/*
 * Follows the player's present wish and steps to the next id once it is fulfilled. SetDesireInfo
 * takes the server's state and may step on at once; GetDesireOpen tries the step again, so asking
 * can change the present wish. Both need the rows from Init.
 */
#include "player/wishes.h"

#include "config/load_table.h"
#include "engine/core/checked.h"
#include "foundation/json_value.h"
#include "game_config_desire.pb.h"
#include "player/player_info.h"
#include "ui/navigation/goto_fuc_manager.h"

namespace lordward {

namespace {

constexpr int isFulfilled = 1;

}  // namespace

void Wishes::Init() {
    for (const DesireEntity& row : LoadTable<GameConfigDesire>().root()) rows_[row.Id()] = &row;
}

const DesireEntity* Wishes::GetDesire(int id) const {
    auto* row = Find(rows_, id);
    return row ? *row : nullptr;
}

void Wishes::SetDesireInfo(const JsonValue& json) {
    current_ = {json.Get("id").GetInt(), json.Get("item").GetInt(), json.Get("status").GetInt()};
    // Id 0 stands before the first wish, so GoOn then leads to id 1.
    if (current_.status == isFulfilled || current_.id == 0) GoOn();
}

// Goes on to the next wish. False when the present one was the last.
bool Wishes::GoOn() {
    // Ids have to be consecutive: a gap ends the series.
    const int next = current_.id + 1;
    if (!GetDesire(next)) return false;
    current_ = {next, 0, 0};
    return true;
}

bool Wishes::GetDesireOpen() {
    if (!GotoFucManager::Instance().IsLevelFull(WndType::Desire, false)) return false;
    return current_.status != isFulfilled || GoOn();
}

bool Wishes::DesireRed() const {
    // Without a wish or an item the mark shows whatever the battle power is.
    if (current_.id == 0 || current_.item == 0) return true;
    if (current_.status != 0) return false;
    const DesireEntity* row = GetDesire(current_.id);
    return row && PlayerInfo::Instance().battleSword >= row->Value();
}

}  // namespace lordward
