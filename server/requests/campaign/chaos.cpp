/*
 * Lets the player fight, sweep and collect rewards in the waves of the chaos. Start checks that a
 * wave is open, uses up one of today's fights and remembers the battle; End accepts only a report
 * that matches it, keeps the best stars and pays the win. Sweep pays the same rewards without a
 * battle once a wave has a star, and also uses a fight. Stars and opened boxes last in
 * chaoticRealmInfo, where they also decide which waves open next, while used and bought fights
 * start afresh each day.
 */
#include <algorithm>

#include "game_config_chaotic_realm.pb.h"
#include "game_config_chaotic_realm_wave.pb.h"
#include "net/codes/campaign.h"
#include "server/requests/campaign/campaign.h"
#include "server/requests/campaign/story.h"
#include "server/table_rows.h"
#include "ui/navigation/wnd_type.h"

namespace lordward::server {
namespace {

enum ChaosStatus { NotOpen = 8801, NotPassed = 8804, NoFights = 8805, NoMoreFights = 8815 };

using Wave = ChaoticRealmWaveEntity;

// An id alone doesn't name a wave: the same id occurs in the chapters of several difficulties, so
// parentId must match too. The stored battle uses the same keys as a request, which lets End pass
// it in here.
Wave WaveOf(const Session& session, const Json& in) {
    const auto id = Number(in, "id", 1, 99), parentId = Number(in, "parentId", 1, 1 << 30);
    return Row<GameConfigChaoticRealmWave>(
        session.world, [&](const Wave& row) { return row.id() == id && row.parentid() == parentId; });
}

// The player's fights in a wave today.
Json& Today(Json& player, const Wave& wave) {
    return EntryOf(player["chaoticDailyCountInfo"], {{"id", wave.id()}, {"parentId", wave.parentid()}},
                   {{"count", 0}, {"buy", 0}});
}

Json& Chapter(Json& player, std::int64_t chapterId) {
    return EntryOf(player["chaoticRealmInfo"], {{"chapterId", chapterId}}, {{"waves", Json::array()}});
}

// The player's results in a wave.
Json& Record(Json& player, const Wave& wave) {
    return EntryOf(Chapter(player, wave.parentid())["waves"], {{"id", wave.id()}}, {{"star", 0}, {"fp", 0}});
}

// Only reads: unlike Record, it adds no entry, and a wave without one has 0 stars.
int StarsOf(const Json& player, std::int64_t chapterId, std::int64_t waveId) {
    for (const Json& chapter : player["chaoticRealmInfo"]) {
        if (chapter["chapterId"] != chapterId) continue;
        for (const Json& wave : chapter["waves"]) {
            if (wave["id"] == waveId) return wave["star"];
        }
    }
    return 0;
}

// Refuses a wave that isn't open: the first difficulty opens with the story, and each wave of the others when
// it was won at the difficulty below.
void RefuseClosed(const Session& session, const Wave& wave) {
    if (session.world.options.veterans) return;  // veterans have been everywhere
    const Json& player = session.Player();
    const auto chapter = Row<GameConfigChaoticRealm>(
        session.world, [&](const auto& row) { return row.chapterid() == wave.parentid(); });
    // Above level 1, the same wave id is looked up in the chapter that unlockdifficultyid names.
    // At level 1, an unlockchapterid of 0 means that the chapter needs nothing from the story.
    const bool isOpen = chapter.level() > 1
                            ? StarsOf(player, chapter.unlockdifficultyid(), wave.id()) > 0
                            : chapter.unlockchapterid() == 0 || HasWonWave(player, chapter.unlockchapterid());
    // Applies in addition to the difficulty. Wave 4 with a preid of 3 at the second difficulty
    // needs a star in wave 4 of the easier chapter and one in wave 3 of its own.
    const bool isNext = wave.preid() == 0 || StarsOf(player, wave.parentid(), wave.preid()) > 0;
    if (!isOpen || !isNext) throw Refusal{NotOpen};
}

void UseFight(Json& player, const Wave& wave, Reply& out) {
    Json& today = Today(player, wave);
    // Bought fights raise the limit instead of lowering the count. With a fightcount of 3 and 1
    // bought, four fights pass and the fifth is refused, as 4 >= 4.
    if (today["count"].get<int>() >= wave.fightcount() + today["buy"].get<int>()) throw Refusal{NoFights};
    AddTo(today["count"], 1);
    out.Take(player, Price(wave.costinfo()));
    out.Change(player, {{"chaoticDailyCountInfo", Json(player["chaoticDailyCountInfo"])}});
}

void Start(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const Wave wave = WaveOf(session, in);
    // Tested before UseFight, so that a closed wave costs neither a fight nor its price.
    RefuseClosed(session, wave);
    UseFight(player, wave, out);
    // Only one battle is remembered. A new start replaces one that wasn't reported, and the fight
    // used for that one stays used.
    player["chaosBattle"] = {{"battleId", BeginBattle(player, ChosenTeam(player, player["chaosTeam"]), out)},
                             {"id", wave.id()},
                             {"parentId", wave.parentid()}};
}

void End(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    // A copy, since the player's field is cleared before the wave is looked up from it.
    const Json battle = player["chaosBattle"];
    for (const char* key : {"battleId", "id", "parentId"}) {
        // The null test must come first, because null has no keys to read. All three values must
        // match, so a client can't report a different wave from the one it started.
        if (battle.is_null() || battle[key] != in.at(key)) throw Refusal{BadRequest};
    }
    // Cleared before anything is paid: a second report of the same battle finds null and is
    // refused.
    player["chaosBattle"] = nullptr;
    // 0 stars mean a lost battle. It pays nothing, but its fight was already used up at the start.
    const int star = StarsOfBattle(player, in.at("remainHp"));
    std::vector<Item> won;
    if (star > 0) {
        const Wave wave = WaveOf(session, battle);
        won = Price(wave.rewardinfo3());
        Json& record = Record(player, wave);
        // A weaker win doesn't lower the record: 1 star after 3 leaves 3.
        record["star"] = std::max(star, record["star"].get<int>());
        out.Give(player, won, false);
        out.Push(NetCall::ON_UPDATE_CHAOS_STORY_INFO, Chapter(player, wave.parentid()));
    }
    // Sent after a defeat too, with 0 stars and an empty list.
    out.Push(NetCall::ON_CHAOS_STORY_BATTLE_REWARD, {{"star", star}, {"rewardInfo", RewardList(won)}});
}

void Sweep(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const Wave wave = WaveOf(session, in);
    // One star is enough. Whether the wave is open isn't tested again.
    if (Record(player, wave)["star"] < 1) throw Refusal{NotPassed};
    UseFight(player, wave, out);
    const std::vector<Item> won = Price(wave.rewardinfo3());
    out.Give(player, won, false);
    out.Push(NetCall::ON_CHAOS_STORY_SWEEP_REWARD, RewardList(won));
}

void BuyFight(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    Json& today = Today(player, WaveOf(session, in));
    // The range allows only a count of 1, so each request buys a single fight.
    const int bought = today["buy"].get<int>() + static_cast<int>(Number(in, "count", 1, 1));
    // Compares the number after the purchase, for this wave and today: with a limit of 2, the
    // third purchase is refused because 3 > 2.
    if (bought > NumberSetting(session.world, "chaoticBuyCountLimit")) throw Refusal{NoMoreFights};
    out.Take(player, Price(session.world, "chaoticBuyCountCost"));
    // Written after the price is taken, so that a failure there leaves the number as it was.
    today["buy"] = bought;
    out.Change(player, {{"chaoticDailyCountInfo", Json(player["chaoticDailyCountInfo"])}});
}

void OpenBox(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const Wave wave = WaveOf(session, in);
    Json& record = Record(player, wave);
    if (record["star"] < 1) throw Refusal{NotPassed};
    // The box needs a win and opens once. Setting fp to 1 is what refuses the next request.
    if (record["fp"] > 0) throw Refusal{AlreadyReceived};
    record["fp"] = 1;
    out.Give(player, Price(wave.firstrewardinfo()));
    out.Push(NetCall::ON_UPDATE_CHAOS_STORY_INFO, Chapter(player, wave.parentid()));
}

}  // namespace

// Gives each wave of the table full stars, adding the records that are missing. It pays nothing
// and leaves fp alone, so the boxes can still be opened afterwards.
void WinChaos(Session& session, Reply& out) {
    constexpr int allStars = 3;
    Json& player = session.Player();
    for (const auto& row : Rows<GameConfigChaoticRealmWave>(session.world).root()) {
        Record(player, row)["star"] = allStars;
    }
    // A loop of its own, so that each chapter is sent once, when complete, and not once for each
    // of its waves.
    for (const Json& chapter : player["chaoticRealmInfo"]) {
        out.Push(NetCall::ON_UPDATE_CHAOS_STORY_INFO, chapter);
    }
}

const AtFirst atFirst{
    {"chaoticRealmInfo", Json::array()}, {"chaosTeam", FirstTeam()}, {"chaosBattle", nullptr}};
const EachDay eachDay{{"chaoticDailyCountInfo", Json::array()}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::ON_CHAOS_EMBATTLE, "id parentId team:list") = [](Session& session, const Json& in,
                                                                     Reply&) {
        // The result isn't needed; the call only checks that the request names a wave. A single
        // team is stored and used for all of them.
        WaveOf(session, in);
        session.Player()["chaosTeam"] = ReadTeam(session.Player(), in.at("team"));
    };
    on(NetProtocol::ON_CHAOS_BATTLE_START, "id parentId", WndType::ChaosStory) = Start;
    on(NetProtocol::ON_CHAOS_BATTLE_FINISH, "id parentId remainHp:number battleId:text") = End;
    on(NetProtocol::ON_CHAOS_BATTLE_SWEEP, "id parentId") = Sweep;
    on(NetProtocol::ON_LOAD_CHAOS_EMBATTLE_INFO, "id parentId") = [](Session& session, const Json& in,
                                                                     Reply& out) {
        // A closed wave is refused here already, before the player picks his heroes for it.
        RefuseClosed(session, WaveOf(session, in));
        Json& player = session.Player();
        out.Push(NetCall::ON_LOAD_EMBATTLE_INFO, ChosenTeam(player, player["chaosTeam"]));
    };
    on(NetProtocol::ON_BUY_CHAOS_FIGHT_COUNT, "id parentId count") = BuyFight;
    on(NetProtocol::ON_GET_CHAOS_FIRST_REWATD, "id parentId") = OpenBox;
});

}  // namespace lordward::server
