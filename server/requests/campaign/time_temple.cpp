/*
 * Runs the time temple, whose halls take turns by the day, and the daily trainings beside it.
 * Fight builds a battle from the open hall's current wave, and End, called when that battle is
 * over, pays the wave and moves the hall on. PayBoxes then pays for the bosses among the passed
 * waves. In each hall currWave is the next wave to fight, passedWave the last one won and
 * receivedWave the last boss whose box was opened. EndTempleDay changes the open hall and sets the
 * day's counters back.
 */
#include <algorithm>

#include "game_config_time_cultivation.pb.h"
#include "game_config_time_temple.pb.h"
#include "game_config_time_temple_wave.pb.h"
#include "net/codes/campaign.h"
#include "pvp/pvp_constants.h"
#include "server/line_ups.h"
#include "server/requests/campaign/campaign.h"
#include "server/table_rows.h"
#include "server/week.h"
#include "ui/navigation/wnd_type.h"

namespace lordward::server {
namespace {

// Returns a reference into the player's own data, so End and PayBoxes change the stored hall
// through it.
Json& Hall(const Session& session, const Json& type) {
    for (Json& hall : session.Player()["timeTempleInfo"]["trialInfo"]) {
        if (hall["trialType"] == type) return hall;
    }
    throw Refusal{BadRequest};
}

Json& OpenHall(const Session& session) {
    return Hall(session, session.Player()["timeTempleInfo"]["currTrial"]);
}

// A wave number occurs in more than one hall, so the row is found by hall and number together.
TimeTempleWaveEntity WaveOf(const Session& session, const Json& hall, const Json& number) {
    return Row<GameConfigTimeTempleWave>(session.world, [&](const auto& row) {
        return row.trialtype() == hall["trialType"] && row.id() == number;
    });
}

// The callers have already changed the halls in place; this passes on the values as they now
// stand.
void Tell(Session& session, Reply& out) {
    Json& player = session.Player();
    const Json temple = player["timeTempleInfo"], passed = player["timeTemplePassedWave"];
    out.Change(player, {{"timeTempleInfo", temple}, {"timeTemplePassedWave", passed}});
}

void Fight(Session& session, const Json&, Reply& out) {
    Json& player = session.Player();
    const Json& hall = OpenHall(session);
    const TimeTempleWaveEntity wave = WaveOf(session, hall, hall["currWave"]);
    // Counts waves won today in whichever hall, so lost fights don't use up the limit.
    if (player["timeTemplePassedWave"] >= NumberSetting(session.world, "timeTempleMaxBattleCount")) {
        throw Refusal{DailyLimit};
    }
    // A row's numbers are the guards' level, their strength in percent, and their heroes, who spread over the
    // roads.
    constexpr int places[] = {4, 1, 7, 3, 5, 8};
    const int level = wave.enemy(0);
    // 150 percent becomes 1.5.
    const double gear = wave.enemy(1) / 100.0;
    // Nine places, all empty at first, since the highest index used is 8. The first hero of the
    // row goes to place 4, the second to place 1. With six places to fill, a row may hold at most
    // eight numbers.
    Json guards(std::vector<int>(9));
    for (int i = 2; i < wave.enemy_size(); ++i) guards[places[i - 2]] = wave.enemy(i);
    const Person keeper = {"temple", "Time temple", 1, 80000, level, 0, 0, "", true, {}, gear};
    SendPvpBattle(player, PvpPlayId::CampTrial,
                  Json::array({PvpPlayer(player, NeededLineUp(player, PvpPlayId::CampTrial), session.world)}),
                  Json::array({PvpPlayer(keeper, session.world, OnRoads(guards))}), out);
    // There is one such field for all halls, so End pays for the hall of the latest fight.
    player["templeFight"] = hall["trialType"];
}

// The fight counts for the hall in which it began: by now another one may be open.
void End(Session& session, const Json& battle, bool isWin, Reply& out) {
    // A lost fight changes nothing, and the same wave can be fought again.
    if (!isWin) return;
    Json& player = session.Player();
    Json& hall = Hall(session, player["templeFight"]);
    // Has to come before currWave moves on, or the reward would be that of the next wave.
    out.Give(player, Price(WaveOf(session, hall, hall["currWave"]).clientrewardinfo()), false);
    // After a win in wave 5, passedWave is 5 and currWave 6.
    hall["passedWave"] = hall["currWave"];
    AddTo(hall["currWave"], 1);
    // A fight begun before the day changed still moves its hall on, but it doesn't count against
    // the new day's limit.
    if (IsOfToday(battle)) {
        AddTo(player["timeTemplePassedWave"], 1);
    }
    Tell(session, out);
}

// Opens the boxes of all bosses beaten since the last opened box.
void PayBoxes(Session& session, const Json&, Reply& out) {
    // Only the open hall pays; boxes in the others wait until their day comes round.
    Json& hall = OpenHall(session);
    std::vector<Item> won;
    // With receivedWave 5 and passedWave 12 this looks at waves 6 to 12. If only 10 is a boss,
    // receivedWave becomes 10, and 11 and 12 are looked at again next time.
    for (int wave = hall["receivedWave"].get<int>() + 1; wave <= hall["passedWave"]; ++wave) {
        const TimeTempleWaveEntity row = WaveOf(session, hall, wave);
        if (row.isboss() == 0) continue;
        hall["receivedWave"] = wave;
        for (const Item& item : Price(row.rewardinfo())) AddItem(won, item);
    }
    // Also the answer when no boss has been beaten yet.
    if (won.empty()) throw Refusal{AlreadyReceived};
    out.Give(session.Player(), won);
    Tell(session, out);
}

// Gives 0 if the table is empty. Refresh passes the present training as the one to replace, while
// Train passes none.
int NewTraining(World& world, std::int64_t before = 0) {
    const auto& rows = Rows<GameConfigTimeCultivation>(world).root();
    return rows.empty() ? 0 : DrawOther(world, rows, before)->id();
}

void Refresh(Session& session, const Json&, Reply& out) {
    Json& player = session.Player();
    // Works on a copy and stores it at the end, so a refusal on the way leaves the training and
    // its count as they were.
    Json training = player["timeCultivationInfo"];
    const std::size_t count = training["refreshCount"];
    if (count >= std::size_t(NumberSetting(session.world, "timeCultivationDailyRefreshCount"))) {
        throw Refusal{DailyLimit};
    }
    // The first refresh of the day is free, and the price of later ones depends on how many came
    // before.
    if (count > 0) {
        out.Take(player, {{Diamonds, NextPrice(session.world, "timeCultivationRefreshCostMoney", count)}});
    }
    training.update({{"id", NewTraining(session.world, training["id"])}, {"refreshCount", count + 1}});
    out.Change(player, {{"timeCultivationInfo", training}});
}

void Train(Session& session, const Json&, Reply& out) {
    Json& player = session.Player();
    Json training = player["timeCultivationInfo"];
    const int count = training["cultivationCount"];
    if (count >= NumberSetting(session.world, "timeCultivationMaxCount")) throw Refusal{DailyLimit};
    const auto row = Row<GameConfigTimeCultivation>(
        session.world, [&](const auto& offer) { return offer.id() == training["id"]; });
    // Pays the present training before a new one takes its place. The refresh count stays, so
    // training brings no new free refresh.
    out.Give(player, Price(row.rewardinfo()));
    training.update({{"id", NewTraining(session.world)}, {"cultivationCount", count + 1}});
    out.Change(player, {{"timeCultivationInfo", training}});
}

// Begins a cleared hall anew once its last box was opened. Each box can be opened only the first time.
void Reopen(const Session& session, Json& hall) {
    // No row for the next wave means that the last one was won: in a hall of 30 waves, currWave is
    // then 31.
    const bool isCleared = !FindRow<GameConfigTimeTempleWave>(session.world, [&](const auto& row) {
        return row.trialtype() == hall["trialType"] && row.id() == hall["currWave"];
    });
    if (isCleared && hall["receivedWave"] == hall["passedWave"]) {
        // receivedWave stays, at 30 for instance, so PayBoxes starts at 31 and finds nothing in
        // the second round. When passedWave reaches 30 again, the hall can begin anew once more.
        hall.update({{"passedWave", 0}, {"currWave", 1}});
    }
}

Json NewHall(int type) {
    return {{"trialType", type}, {"passedWave", 0}, {"currWave", 1}, {"receivedWave", 0}};
}

}  // namespace

Json EndTempleDay(Session& session) {
    Json temple = session.Player()["timeTempleInfo"];
    // One step for each night, so halls are passed over on days when the player stayed away: from
    // hall 2, two nights lead by way of 3 to 1. The nights are counted from nextResetTime, so this
    // has to run before that is moved on.
    for (auto nights = NightsPassed(session.world, session.Player()["nextResetTime"]); nights > 0; --nights) {
        const auto* open = FindRow<GameConfigTimeTemple>(
            session.world, [&](const auto& row) { return row.id() == temple["currTrial"]; });
        if (open) temple["currTrial"] = open->nextid();
    }
    for (Json& hall : temple["trialInfo"]) {
        // Only the hall that opens now may begin anew; the others keep their waves until their own
        // turn.
        if (hall["trialType"] == temple["currTrial"]) Reopen(session, hall);
    }
    const Json changes = {
        {"timeTempleInfo", temple},
        {"timeTemplePassedWave", 0},
        {"timeCultivationInfo",
         {{"id", NewTraining(session.world)}, {"refreshCount", 0}, {"cultivationCount", 0}}}};
    session.Player().update(changes);
    return changes;
}

const AtFirst atFirst{
    {"timeTempleInfo", {{"currTrial", 1}, {"trialInfo", {NewHall(1), NewHall(2), NewHall(3)}}}},
    {"timeTemplePassedWave", 0},
    {"timeCultivationInfo", {{"id", 1}, {"refreshCount", 0}, {"cultivationCount", 0}}}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::ON_BATTLE_TIME_TEMPLE, "", WndType::TimeTemple) = Fight;
    on(NetProtocol::ON_RECEIVE_TIME_TEMPLE_REWARD) = PayBoxes;
    on(NetProtocol::ON_TIME_TRIAL_REFRESH) = Refresh;
    on(NetProtocol::ON_TIME_TRIAL) = Train;
    // End is no request of the client's. It is tied to the same play id that Fight gives to
    // SendPvpBattle, so the two must agree.
    OnPvpBattleEnd(PvpPlayId::CampTrial, End);
});

}  // namespace lordward::server
