/*
 * Lets testers change a player or the whole world without playing for it. Most commands come
 * through one request: Obey() looks up the `module` name in Commands() and hands the whole request
 * to the handler found there. Jumping in the star battlefield, joining a guild and winning a wave
 * have request numbers of their own. The handlers in the table don't look at the `testers` option
 * themselves, so whatever calls them has to do it first, as Obey() does.
 */
#include "game_config_avalon_code.pb.h"
#include "game_config_avalon_code_attr.pb.h"
#include "game_config_avalon_code_skill.pb.h"
#include "game_config_chapter_wave.pb.h"
#include "game_config_hero.pb.h"
#include "game_config_item.pb.h"
#include "net/codes/campaign.h"
#include "net/codes/login.h"
#include "net/codes/player.h"
#include "net/codes/powers.h"
#include "server/hero_growth.h"
#include "server/peak/season.h"
#include "server/powers/artifacts.h"
#include "server/requests/activities/activities.h"
#include "server/requests/arena/arena.h"
#include "server/requests/bosses/bosses.h"
#include "server/requests/campaign/campaign.h"
#include "server/requests/guild/guild.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {

constexpr int joinGuild = 24705, jumpStarBattlefield = 26307;
// The upper bound for ids and amounts. It fits into an int, so the casts below lose nothing.
constexpr std::int64_t most = 1 << 30;

void MustBeTester(const Session& session) {
    // The option belongs to the world, not to a player: while it is on, everyone on this server
    // may command.
    if (!session.world.options.testers) throw Refusal{BadRequest};
}

// Adds an item without a popup, since testers add many at once.
void AddToBag(Session& session, const Json& in, Reply& out) {
    const auto type = Number(in, "type", 1, most);
    // The row itself isn't used; the call matters only for what Row() does when no item has this
    // id.
    Row<GameConfigItem>(session.world, [&](const auto& row) { return row.id() == type; });
    out.Give(session.Player(), {{type, Number(in, "num", 1, most)}}, false);
}

void AddLordExperience(Session& session, const Json& in, Reply& out) {
    TeachLord(session, Number(in, "num", 1, most), out);
}

void Drop(Session& session, const Json& in, Reply& out) {
    const std::vector<Item> items = Drops(session.world, static_cast<int>(Number(in, "type", 1, most)));
    // A number that yields no items is refused rather than answered with an empty gift.
    if (items.empty()) throw Refusal{BadRequest};
    out.Give(session.Player(), items);
}

void WinDifficulty(Session& session, const Json& in, Reply& out) {
    const auto level = Number(in, "level", 1, 4);
    for (const auto& wave : Rows<GameConfigChapterWave>(session.world).root()) {
        // The hundreds digit of the chapter's id is its difficulty: 1101 % 1000 / 100 = 1.
        if (wave.parentid() % 1000 / 100 == level) WinStoryWave(session, wave.id(), wave.parentid(), out);
    }
}

// Moves the clock by a day; the client then asks for its new day by itself.
void PassDay(Session& session, const Json&, Reply& out) {
    // The clock is shared, so the day passes for all players of this world, and repeated commands
    // add up.
    session.world.clockOffset += day;
    out.Push(NetCall::SYNCHRO_TIME, {{"tc", session.world.Now()}});
}

void EndTrialDay(Session& session, const Json&, Reply& out) {
    out.Change(session.Player(), EndHeroTrialDay(session));
}

void AddArtifact(Session& session, const Json& in, Reply& out) {
    constexpr int artifactLevel = 7;
    const auto id = Number(in, "artifactId", 1, most);
    Row<GameConfigArtifact>(session.world, [&](const auto& row) { return row.id() == id; });
    Json artifact = NewArtifact(session.world, static_cast<int>(id));
    SetLevel(session.world, artifact, artifactLevel);
    // The list gets a copy, so the level has to be set before this line.
    Artifacts(session.Player()).push_back(artifact);
    UpdateArtifacts(out, Json::array({artifact}));
}

void SetTempleWave(Session& session, const Json& in, Reply& out) {
    const auto wave = Number(in, "waveId", 1, 1000);
    Json temple = session.Player()["timeTempleInfo"];
    for (Json& hall : temple["trialInfo"]) {
        // Only the hall that is being played changes. Wave 5 means that 4 are passed, and wave 1
        // that none is. `receivedWave` stays, so a jump back doesn't take the temple ranking's
        // score below it.
        if (hall["trialType"] == temple["currTrial"]) {
            hall.update({{"currWave", wave}, {"passedWave", wave - 1}});
        }
    }
    out.Change(session.Player(), {{"timeTempleInfo", temple}});
}

void SetMainLine(Session& session, const Json& in, Reply& out) {
    const auto id = Number(in, "mainlineId", 1, most);
    out.Change(session.Player(), {{"mainlineInfo", {{"id", id}, {"value", 0}}}});
}

// Adds all heroes that the player hasn't got.
void AddHeroes(Session& session, const Json&, Reply& out) {
    for (const HeroEntity& row : Rows<GameConfigHero>(session.world).root()) {
        // Heroes he already has keep their growth, and a second command adds nothing.
        if (!FindHero(session.Player(), row.id())) AddHero(session, row, out);
    }
}

// The highest star among the rows that fit.
template <class Table, class Fits>
int LastStar(const World& world, Fits fits) {
    // Stays 0 if no row fits.
    int last = 0;
    for (const auto& row : Rows<Table>(world).root()) {
        if (fits(row)) last = std::max(last, row.star());
    }
    return last;
}

void FillCodes(Session& session, const Json&, Reply& out) {
    Json& codes = session.Player()["avalonCode"];
    // Empties the list in the player's record first, so codes he had are replaced and not doubled.
    codes = Json::array();
    for (const auto& row : Rows<GameConfigAvalonCode>(session.world).root()) {
        Json skills = Json::array(), attributes = Json::array();
        for (int id : row.skillids()) {
            // Each skill, and below each attribute, gets the highest star that its table knows.
            const int star = LastStar<GameConfigAvalonCodeSkill>(
                session.world, [&](const auto& skill) { return skill.skillid() == id; });
            skills.push_back({{"skillId", id}, {"star", star}});
        }
        for (int id : row.attrs()) {
            const int star = LastStar<GameConfigAvalonCodeAttr>(
                session.world, [&](const auto& attribute) { return attribute.attrid() == id; });
            attributes.push_back({{"id", id}, {"star", star}});
        }
        codes.push_back({{"id", row.id()},
                         {"skillInfo", skills},
                         {"activatedAttrs", attributes},
                         {"resetCdTime", 0},
                         {"codePoint", 1000}});
        // Each code goes out in a message of its own; back() is the one just added.
        out.Push(NetCall::ON_UPDATE_AVALON_CODE_INFO, codes.back());
    }
}

// Resets the player's season in the score arena.
void ResetScoreMatch(Session& session, const Json&, Reply&) {
    Json& record = PeakRecord(session);
    // Must be a copy, as the next line overwrites the record. With the season put back, the fresh
    // record still counts for the present season in the ranking.
    const Json season = record["season"];
    record = NewPeakRecord();
    record["season"] = season;
    session.Player()["scoreArena"].update(NewScoreArenaDay());
}

// Enters the stage that the request names, or the one after the present stage.
void EnterPeakGame(Session& session, const Json& in, Reply& out) {
    const auto running = Number(in, "processStatus", -1, Champion),
               asked = Number(in, "betStatus", -1, Champion);
    // A missing stage, -1, counts as 0 and leads to stage 1; after Champion the remainder is 0, so
    // it begins again at 1. The present stage is the one that the client names, not the one that
    // the server has.
    const std::int64_t next = std::max<std::int64_t>(running, 0) % Champion + 1;
    // A `betStatus` of 0 or -1 names no stage.
    EnterPeakStage(session.world, static_cast<int>(asked > 0 ? asked : next));
    TellPeakStage(session, out);
}

// The testers' commands that change something on the server. All others are refused.
const std::map<std::string, Handler>& Commands() {
    static const std::map<std::string, Handler> commands = {
        {"addBag", AddToBag},
        {"addMainHeroExp", AddLordExperience},
        {"artifact", AddArtifact},
        {"chaotic", [](Session& session, const Json&, Reply& out) { WinChaos(session, out); }},
        {"chapterCheat", WinDifficulty},
        {"dropTest", Drop},
        {"endlessCloisterReward", [](Session& session, const Json&, Reply&) { EndCloisterDay(session); }},
        {"fullAvalonCode", Strengthening(FillCodes)},
        {"heroMax", AddHeroes},
        {"mock1Day", PassDay},
        {"refreshConfig", [](Session&, const Json&, Reply&) {}},  // the server reads changed tables by itself
        {"resetHeroTrial", EndTrialDay},
        {"resetScoreMatch", ResetScoreMatch},
        {"resetWildBoss", [](Session& session, const Json&, Reply& out) { ResetWildBoss(session, out); }},
        {"setMainlineId", SetMainLine},
        {"setTimeWave", SetTempleWave},
        {"settleServerRank", [](Session& session, const Json&, Reply&) { SettleWeekRanks(session); }},
        {"summitBattle", EnterPeakGame},
    };
    return commands;
}

void Obey(Session& session, const Json& in, Reply& out) {
    // Comes before the lookup, and both refusals are the same, so the answer doesn't tell others
    // which commands exist.
    MustBeTester(session);
    const auto command = Commands().find(Text(in, "module"));
    if (command == Commands().end()) throw Refusal{BadRequest};
    command->second(session, in, out);
}

// Opens all chapters up to this one, and wins its waves before `waveId`.
void JumpStarBattlefield(Session& session, const Json& in, Reply& out) {
    MustBeTester(session);
    const auto chapter = Number(in, "chapterId", 1, 100), wave = Number(in, "waveId", 1, 100);
    // A reference into the player's record: the changes below are stored at once, and Push() only
    // shows them to the client.
    Json& state = session.Player()["starChapter"];
    Json waves = Json::array();
    // Wave 4 gives the list 1, 2, 3, and wave 1 an empty one.
    for (int id = 1; id < wave; ++id) waves.push_back(id);
    // Counts on chapters being stored in order without gaps, so that the chapter with id n is at
    // index n - 1. With 3 chapters stored, a jump to 5 adds 4 and 5; a jump to 2 adds none.
    for (std::int64_t id = static_cast<std::int64_t>(state["chapterInfo"].size()) + 1; id <= chapter; ++id) {
        state["chapterInfo"].push_back({{"chapterId", id},
                                        {"waves", Json::array()},
                                        {"recvChapter", 0},
                                        {"recvRepeat", 0},
                                        {"canRecvRepeat", 0}});
    }
    // The loop has made sure that this entry exists. Its old waves are replaced, even if there
    // were more of them.
    state["chapterInfo"][static_cast<std::size_t>(chapter - 1)]["waves"] = waves;
    state["currChapterId"] = chapter;
    out.Push(NetCall::ON_LOAD_STAR_BATTLEFIELD_INFO, state);
}

}  // namespace

const Requests requests([](RequestTable& on) {
    on(NetProtocol::ON_CHEAT, "*") = Obey;
    on(jumpStarBattlefield, "*") = JumpStarBattlefield;
    on(joinGuild) = [](Session& session, const Json&, Reply& out) {
        MustBeTester(session);
        JoinAnyGuild(session, out);
    };
    // Testers can win waves without a battle.
    on.Share(
        NetProtocol::ON_SERVER_BATTLE_CHECK,
        [](const Session& session, const Json& in) {
            // A request with a `battleId` is about a battle that was really begun, so it isn't
            // taken here, not even from testers.
            return session.world.options.testers && !in.contains("battleId");
        },
        [](Session& session, const Json& in, Reply& out) {
            WinStoryWave(session, Number(in, "id", 1, 99), Number(in, "parentId", 1, most), out);
        });
});

}  // namespace lordward::server
