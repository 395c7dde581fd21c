/*
 * Takes a player from the choice of an area into the game and keeps him up to date there.
 * ChooseArea tells whether the login has a player in the area, CreateRole makes one if needed, and
 * Enter brings his data up to the present and sends it whole. After that the heartbeat sends what
 * has changed, and BeginDay handles a reset during play. Enter and BeginDay share EndDay, so that
 * a day ends alike in both cases.
 */
#include "net/codes/login.h"

#include <string>

#include "net/codes/heroes.h"
#include "net/codes/player.h"
#include "net/codes/social.h"
#include "server/clock.h"
#include "server/head_frames.h"
#include "server/hero_growth.h"
#include "server/new_player.h"
#include "server/peak/season.h"
#include "server/progress.h"
#include "server/requests/activities/activities.h"
#include "server/requests/arena/arena.h"
#include "server/requests/boot/new_day.h"
#include "server/requests/bosses/bosses.h"
#include "server/requests/campaign/campaign.h"
#include "server/requests/guild/guild.h"
#include "server/requests/powers/powers.h"
#include "server/requests/requests.h"
#include "server/requests/shop/shop.h"
#include "server/requests/social/social.h"
#include "server/table_files.h"
#include "server/veteran.h"
#include "server/vip.h"
#include "server/week.h"

namespace lordward::server {
namespace {

void SendTableDigests(Session& session, const Json&, Reply& out) {
    const Options& options = session.world.options;
    out.Push(NetCall::GET_CONFIG_DOWN_LIST,
             {{"downloadUrl", "http://127.0.0.1:" + std::to_string(options.httpPort) + "/"},
              {"configs", TableDigests(options.tables)}});
}

// Whether a server has made this id for an account (RandomHex). Any other id is fixed in a developer's build.
bool IsDrawn(const std::string& loginId) {
    // Capital letters don't count: an id with A to F isn't taken as drawn.
    return loginId.size() == 16 && loginId.find_first_not_of("0123456789abcdef") == loginId.npos;
}

void ChooseArea(Session& session, const Json& in, Reply& out) {
    const std::string loginId = Text(in, "loginId", 64);
    auto& accounts = session.world.accounts;
    if (session.world.options.testers && !loginId.empty() && !IsDrawn(loginId)) {
        // An account that already exists under this id is left untouched. A drawn id never gets an
        // account here, so an unknown one is refused below.
        accounts.try_emplace(loginId, Json{{"loginAccounts", Json::array()}});
    }
    // Without an account, no later login could lead to the player's lord.
    if (!accounts.contains(loginId)) throw Refusal{LoginAgain};
    const Json* player = session.world.PlayerOf(loginId, Number(in, "areaId", 1, 1 << 30));
    out["exist"] = player ? 1 : 0;
    if (player) out["gpId"] = player->at("gpId");
}

// Sends two messages of the same kind: the first also carries what the prayer and hunt calls add,
// the second has just the clock and fr.
void SendTime(const World& world, Reply& out) {
    Json time = {{"tz", world.TimeZone()}, {"tc", world.Now()}};
    TellOpenPrayer(world, time);
    TellHuntTimes(world, time);
    out.Push(NetCall::ON_TIME_SYNC, time);
    out.Push(NetCall::ON_TIME_SYNC, {{"tz", world.TimeZone()}, {"tc", world.Now()}, {"fr", 1}});
}

// Ends the player's day. Returns the changes of his data for his client.
Json EndDay(Session& session) {
    // Later updates win when two steps return the same key. The caller must still bring the result
    // into the player's data: Enter merges it, BeginDay passes it to Change.
    Json day = NewDay(session.world);
    day.update(CountLogin(session));
    day.update(EndChallengeDay(session));
    return day;
}

// Works on the stored player first and copies him for the client at the end. A new step that
// changes what the client should see belongs before that copy.
void Enter(Session& session, Reply& out) {
    FitToClock(session.world);
    const World& world = session.world;
    Json& player = session.Player();
    if (IsDayOver(world, player["nextResetTime"])) {
        player.update(EndDay(session));
        EndFriendDay(session);
        RestHallows(player);
    }
    KeepWaitingHallows(session);
    // At the end of a day EndChallengeDay has already called EndActivityDay. This call serves a
    // player whose loginDays is still 0.
    if (player["loginDays"] == 0) EndActivityDay(session);
    player["lastHeard"] = world.Now();
    BeginHunts(session);
    FillTavern(session);
    GrowStamina(world, player);
    GrowChaosPower(player, world.Now());
    OpenStarAtlases(world, player);
    Reply told;  // not sent: the whole player follows below
    GrowVitality(session, told);
    WelcomeHeroes(session, told);
    CountHeroes(world, player);
    OpenPurgatory(session);
    FitCheckpoint(session);
    DealStores(session);
    MeetTrader(session, 0, told);
    DealStarTask(session);
    MeasureProgress(world, player);
    player["physicPowerTimeInfo"] = StaminaGifts(world);
    TakeDownFrames(session);
    player["summitBattleInfo"] = PeakState(world);

    SendTime(world, out);
    // A copy, so the keys erased below stay in the stored player, and the guild's technology is
    // added for the client alone.
    Json data = player;
    // The client doesn't need these: they hold whole battles and rankings.
    for (const char* key : {"arena", "scoreArena", "peakGame", "weekRankPlaces"}) data.erase(key);
    if (IsInGuild(session)) data["technologyInfo"] = GuildOf(session)["technology"];
    // Reset after the copy, so data still holds the old score.
    player["dailyVipScore"] = 0;  // shown at one login only
    out.Push(NetCall::SERVER_CREATE_USER_INFO, data);
}

void CreateRole(Session& session, const Json& in, Reply& out) {
    World& world = session.world;
    const std::string loginId = Text(in, "loginId", 64);
    const int areaId = Number(in, "areaId", 1, 1 << 30);
    const auto hero = Number(in, "heroId", 1, 1 << 30);
    const auto icon = Number(in, "icon", 0, 1 << 30);
    if (loginId.empty()) throw Refusal{BadRequest};

    // A login has one player per area. If the request comes again, the existing player enters and
    // the hero and icon sent with it are ignored.
    if (const Json* player = world.PlayerOf(loginId, areaId)) {
        session.gpId = player->at("gpId");
    } else {
        Json created = NewPlayer(world, loginId, areaId);
        created["icon"] = icon;
        created["mainHeroInfo"]["id"] = hero;
        created["friends"]["p2"] = {{"sentEnergyCount", 0}, {"recvEnergyCount", 1}};
        if (world.options.veterans) MakeVeteran(world, created);
        session.gpId = created["gpId"];
        // Stores a copy, so later changes to created would be lost. MakeVeteran therefore runs
        // before this line, while LeadGuild works through the session and needs the stored player.
        world.players[session.gpId] = created;
        if (world.options.veterans) LeadGuild(session);
    }
    Enter(session, out);
}

// The client asks for the new day when its reset time has passed. If its clock runs ahead of the server's, it
// asks once more.
void BeginDay(Session& session, const Json&, Reply& out) {
    Json& player = session.Player();
    if (!IsDayOver(session.world, player["nextResetTime"])) {
        out.Push(NetCall::ON_TIME_SYNC, {{"tc", session.world.Now()}});
        return out.Change(player, {{"nextResetTime", session.world.NextDay()}});
    }
    // The day must end before the stores are dealt. Their new contents are then copied into day,
    // so that they reach the client with the other changes.
    Json day = EndDay(session);
    DealStores(session);
    for (const char* key : {"mallStoreInfo", "fixedTimeStoreInfo"}) day[key] = player[key];
    out.Change(player, day);
    player["dailyVipScore"] = 0;
    TellGuildDay(session, out);
    out.Push(NetCall::ON_FRIEND_ALL, EndFriendDay(session));
    RestHallows(player);
    BeginHunts(session);
    SendActivities(session, out);
    SendTime(session.world, out);
    // RestHallows has already run, so each message carries a hallow's state after the rest.
    for (const Json& hallow : player["holyDeviceInfo"]) out.Push(NetCall::UPDATE_PYX, hallow);
    TellNewMail(session, out);
}

}  // namespace

// Enter checks loginDays for 0, and the heartbeat checks isAtLogin for false.
const AtFirst atFirst{{"isAtLogin", false}, {"loginDays", 0}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::ON_GET_SAME_TIME, "*") = ChooseArea;
    on(NetProtocol::GET_USER_INFO, "*") = [](Session& session, const Json&, Reply& out) {
        Enter(session, out);
    };
    on(NetProtocol::CREATE_USER_INFO, "*") = CreateRole;
    on(NetProtocol::ON_SYNC_CONFIG_HTTP, "*") = SendTableDigests;
    on(NetProtocol::HEART) = [](Session& session, const Json&, Reply& out) {
        out.Push(NetCall::SYNCHRO_TIME, {{"tc", session.world.Now()}});
        FitToClock(session.world);
        // A session may have no player yet. It still gets the time above, but none of the updates
        // below.
        if (Json* player = session.world.Player(session.gpId)) {
            // A copy from before the growth calls, which may change the station. Comparing the
            // power with it afterwards avoids a message when nothing has changed.
            const Json store = player->at("chargingStation");
            // Sent again and again, as summer time may begin or end during play.
            out.Push(NetCall::ON_TIME_SYNC, {{"tz", session.world.TimeZone()},
                                             {"pp", GrowStamina(session.world, *player)},
                                             {"cc", GrowChaosPower(*player, session.world.Now())}});
            if (player->at("chargingStation")["power"] != store["power"]) {
                out.Push(NetCall::ON_PLAYER_ADD, {{"chargingStation", player->at("chargingStation")}});
            }
            GrowVitality(session, out);
            RemindOfPayments(*player, out);
            AwaitGuild(session, out);
            Overhear(session, out);
            TellPeakStage(session, out);
            AwaitPeakStage(session);
            PayPeakBets(session);
            ChallengePlayer(session, out);
            HearOfArena(session, out);
            HearOfStarTasks(session, out);
            TellRedBags(session, out);
            TellWildBosses(session, out);
            TellNewMail(session, out);
            // ListAreas sets isAtLogin to true, and while it stays so no online time is counted.
            if (player->at("isAtLogin") == false) CountOnlineTime(session, out);
        }
    };
    on(NetProtocol::ON_TIME_RESET) = BeginDay;
});

}  // namespace lordward::server
