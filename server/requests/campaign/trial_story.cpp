/*
 * Runs the trial fights, which are open on certain weekdays and limited in number for each type.
 * OpenLevel decides whether a level may be fought, and Start, Sweep and the request for the
 * line-up all go through it. Start notes the battle in the player, and End takes it from there,
 * pays the reward and only then counts the fight and the heroes as used. Sweep pays a level with
 * full stars at once, without a battle. Stars last, while the counts and the used heroes begin
 * anew each day.
 */
#include <algorithm>
#include <string>

#include "game_config_trial_story.pb.h"
#include "game_config_trial_story_wave.pb.h"
#include "net/codes/campaign.h"
#include "net/codes/player.h"
#include "publishing/videos/gg_type.h"
#include "server/profile.h"
#include "server/requests/guild/guild_features.h"
#include "server/table_rows.h"
#include "ui/navigation/wnd_type.h"

namespace lordward::server {
namespace {

enum TrialStatus { NoFights = 8805, NotOpen = 8801, NoFullStars = 6304, UsedHero = 6305, ClosedToday = 6306 };

// Takes the client's request as well as the battle noted by Start, since both hold a type and a
// level.
TrialStoryWaveEntity LevelOf(const Session& session, const Json& in) {
    const auto type = Number(in, "type", 1, 100), level = Number(in, "level", 1, 100);
    return Row<GameConfigTrialStoryWave>(
        session.world, [&](const auto& row) { return row.type() == type && row.level() == level; });
}

// 0 means that the level was never won: a lost fight leaves no entry.
int StarsOf(const Json& player, int type, int level) {
    for (const Json& entry : player["trialStoryStar"]) {
        if (entry["type"] == type && entry["level"] == level) return entry["star"];
    }
    return 0;
}

// Keeps one entry for each type and level, with the best result: 2 stars after 3 leave the 3.
void Win(Json& player, const TrialStoryWaveEntity& row, int star) {
    Json& stars = player["trialStoryStar"];
    const auto known = std::find_if(stars.begin(), stars.end(), [&](const Json& entry) {
        return entry["type"] == row.type() && entry["level"] == row.level();
    });
    if (known == stars.end()) {
        stars.push_back({{"type", row.type()}, {"level", row.level()}, {"star", star}});
    } else {
        (*known)["star"] = std::max(star, (*known)["star"].get<int>());
    }
}

// Today's fights in this kind of trial.
Json& Today(Json& player, const TrialStoryWaveEntity& level) {
    return EntryOf(player["trialStoryCount"], {{"type", level.type()}}, {{"fightCount", 0}});
}

// Counts a fight. The client counts it, too, so it isn't told.
void UseFight(Json& player, const TrialStoryWaveEntity& level) {
    Json& count = Today(player, level)["fightCount"];
    AddTo(count, 1);
}

// The level that the player wants to fight; refuses it if he may not fight it today.
TrialStoryWaveEntity OpenLevel(const Session& session, const Json& in) {
    const Json& player = session.Player();
    const TrialStoryWaveEntity level = LevelOf(session, in);
    // The first level of a type is always reached; level 4 needs at least one star in level 3.
    const bool isReached = level.level() == 1 || StarsOf(player, level.type(), level.level() - 1) > 0;
    if (!isReached || PlayerLevel(session) < level.openlevel()) throw Refusal{NotOpen};
    const auto kind =
        Row<GameConfigTrialStory>(session.world, [&](const auto& row) { return row.type() == level.type(); });
    const auto& days = kind.opentime();
    if (std::find(days.begin(), days.end(), session.world.Weekday()) == days.end())
        throw Refusal{ClosedToday};
    // Only reads the list, since a mere check should add no entry. A type without an entry has had
    // no fight today.
    for (const Json& count : player["trialStoryCount"]) {
        if (count["type"] == level.type() && count["fightCount"] >= kind.fightcount()) {
            throw Refusal{NoFights};
        }
    }
    return level;
}

void Start(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    // Called only for its refusals; the level itself isn't needed here.
    OpenLevel(session, in);
    const Json team = player["trialStoryTeam"];
    // The used heroes contain no 0, so empty places in the team never match.
    for (const Json& hero : player["trialStoryUsedHero"]) {
        if (std::find(team.begin(), team.end(), hero) != team.end()) throw Refusal{UsedHero};
    }
    // Replaces a battle that was still open, whose id End then refuses. Neither the fight nor its
    // heroes are counted yet; End does that.
    player["trialStoryBattle"] = {
        {"battleId", BeginBattle(player, team, out)}, {"type", in["type"]}, {"level", in["level"]}};
}

// Marks the team's heroes as used: each can fight here once a day.
void UseTeam(Json& player, Reply& out) {
    Json used = player["trialStoryUsedHero"];
    for (const Json& hero : player["trialStoryTeam"]) {
        // An empty place mustn't be noted, or Start would refuse every later team that has one.
        if (hero != 0) used.push_back(hero);
    }
    // These heroes can't fight here again today, so the next fight needs a new line-up.
    player["trialStoryTeam"] = Json::array();
    out.Change(player, {{"trialStoryUsedHero", used}});
}

// The guild's technology raises the coins that were won.
std::vector<Item> WithBonus(const Session& session, std::vector<Item> won) {
    constexpr int trialCoins = 5;
    // Other items stay as they are. The bonus is reckoned from the number won and added to it.
    for (Item& item : won) {
        if (item.type == Coins) item.num += GuildBonus(session, trialCoins, item.num);
    }
    return won;
}

void End(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const Json battle = player["trialStoryBattle"];
    // The test for null comes first, as there may be no open battle whose id could be compared.
    if (battle.is_null() || battle["battleId"] != in.at("battleId") || !in.at("remainHp").is_number() ||
        !in.at("dogShit").is_number()) {
        throw Refusal{BadRequest};
    }
    // Closed before anything is paid, so a second report of the same battle is refused.
    player["trialStoryBattle"] = nullptr;
    // Uses the type and level noted at the start, not those sent with the result, so the reward
    // belongs to the level that was really begun.
    const TrialStoryWaveEntity level = LevelOf(session, battle);
    const int star = StarsOfBattle(session.Player(), in["remainHp"]);
    std::vector<Item> won;
    if (star > 0) {
        Win(player, level, star);
        player["filmBattle"] = GGType::CoinTrail;
        won = Price(level.rewardinfo());
    } else {
        // A lost fight still brings the coins that the client reports, but no more than the
        // level's first reward. If that is 500, a report of 800 gives 500 and one of -5 gives 0. A
        // level without rewards gives 0.
        const auto most = level.rewardinfo_size() > 0 ? level.rewardinfo(0).num() : 0;
        won = {{Coins, std::clamp<std::int64_t>(in["dogShit"].get<std::int64_t>(), 0, most)}};
    }
    // Comes after the limit, so the guild's bonus may raise the coins above it.
    won = WithBonus(session, std::move(won));
    // A battle begun on an earlier day uses up neither a fight nor heroes of today, though its
    // stars and reward count.
    if (IsOfToday(battle)) {
        UseFight(player, level);
        UseTeam(player, out);
    } else {  // the client has counted the fight for today: tells it the right number
        Tell(session.world, session.gpId, NetCall::ON_PLAYER_ADD,
             {{"trialStoryCount", Today(player, level)}});
    }
    out.Give(player, won, false);
    Json result = {{"star", star}, {"rewardInfo", RewardList(won)}};
    // After a loss the list has exactly one item, the coins, so the first one exists; after a win
    // it might be empty, which is why the stars are tested first.
    if (star == 0 && won[0].num > 0) result["coin"] = won[0].num;
    out.Push(NetCall::LOAD_TRIAL_STORY_RESULT, result);
}

void Sweep(Session& session, const Json& in, Reply& out) {
    const TrialStoryWaveEntity level = OpenLevel(session, in);
    // Only three stars will do. The limits of the day hold as for a fight, but no heroes are used
    // up.
    if (StarsOf(session.Player(), level.type(), level.level()) < 3) throw Refusal{NoFullStars};
    UseFight(session.Player(), level);
    out.Give(session.Player(), WithBonus(session, Price(level.rewardinfo())));
}

}  // namespace

const AtFirst atFirst{
    {"trialStoryStar", Json::array()}, {"trialStoryTeam", Json::array()}, {"trialStoryBattle", nullptr}};
// The open battle isn't among these, so a fight begun before the day changed can still be ended
// after it.
const EachDay eachDay{{"trialStoryUsedHero", Json::array()}, {"trialStoryCount", Json::array()}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::TRIAL_STORY_FIGHT, "type level", WndType::TrialStory) = Start;
    on(NetProtocol::TRIAL_STORY_SWEEP, "type level") = Sweep;
    on(NetProtocol::TRIAL_STORY_SUBMIT, "type level remainHp:number battleId:text dogShit:number") = End;
    on(NetProtocol::TRIAL_STORY_EMBATTLE, "type level team:list") = [](Session& session, const Json& in,
                                                                       Reply&) {
        // Only makes sure that the level exists: there is one team for all trials, and used heroes
        // are refused at the start of a fight.
        LevelOf(session, in);
        session.Player()["trialStoryTeam"] = ReadTeam(session.Player(), in.at("team"));
    };
    on(NetProtocol::TRIAL_STORY_BATTLE_INFO, "type level") = [](Session& session, const Json& in,
                                                                Reply& out) {
        OpenLevel(session, in);
        out.Push(NetCall::LOAD_TRIAL_STORY_EMBATTLE, session.Player()["trialStoryTeam"]);
    };
});

}  // namespace lordward::server
