/*
 * Runs the story campaign: line-ups, battles, sweeps, chapter rewards and the line-ups recommended
 * by others. Start checks that a wave is open, takes its cost and stores the battle; End matches
 * the result against it, pays the loot, and records stars through Win. Fights are counted per wave
 * and day by UseFights, for victories and sweeps but not for defeats. Stars in chapterInfo decide
 * what else is open: later waves, higher difficulties, chests and purgatory bosses. At the end of
 * a day, EndStoryDay mails unclaimed rewards for used-up fights.
 */
#include "server/requests/campaign/story.h"

#include <algorithm>

#include "game_config_chapter.pb.h"
#include "game_config_chapter_wave.pb.h"
#include "game_config_hero.pb.h"
#include "net/codes/campaign.h"
#include "server/head_frames.h"
#include "server/requests/activities/activities.h"
#include "server/requests/campaign/campaign.h"
#include "server/requests/requests.h"
#include "server/table_rows.h"
#include "server/vip.h"
#include "ui/navigation/wnd_type.h"

namespace lordward::server {
namespace {

// Codes with which this campaign's requests are refused; the client gets them as the status.
enum StoryStatus {
    LikedBefore = 5265,
    NotOpen = 8801,
    NoFullStars = 8802,
    ChapterBoxTaken = 8803,
    NoFights = 8805,
    NoResets = 8808,
    FightsLeft = 8819
};

// Paid by PayUsedFights, BuyFights or EndStoryDay. Each of them looks at recvReward first, so that
// it's paid once per round of fights.
constexpr Item rewardForUsedFights = {Coins, 1000};

using Wave = StoryChapterWaveEntity;

// A wave's id is unique only within its chapter, so both numbers are needed.
Wave FindWave(const World& world, std::int64_t id, std::int64_t parentId) {
    return Row<GameConfigChapterWave>(
        world, [&](const Wave& row) { return row.id() == id && row.parentid() == parentId; });
}

Wave WaveOf(const Session& session, const Json& in) {
    // The limit of 99 fits HasWonWave, which packs a wave's id into two digits.
    return FindWave(session.world, Number(in, "id", 1, 99), Number(in, "parentId", 1, 1 << 30));
}

// This is the parentId of the chapter's waves. Chapter 1, level 2, id 1 gives 1201: the hundreds
// hold the difficulty, so one difficulty lower is 100 less.
int IdOf(const StoryChapterEntity& row) { return row.chapterid() * 1000 + row.level() * 100 + row.id(); }

StoryChapterEntity ChapterRow(const Session& session, std::int64_t parentId) {
    return Row<GameConfigChapter>(session.world, [&](const auto& row) { return IdOf(row) == parentId; });
}

// A new record has neither openTime nor fullStartTime. Win adds them, and their absence means that
// it hasn't happened yet.
Json& Chapter(Json& player, std::int64_t parentId) {
    return EntryOf(player["chapterInfo"], {{"chapterId", parentId}},
                   {{"waves", Json::array()}, {"recvInfo", Json::array()}});
}

int StarsOf(const Json& chapter) {
    int sum = 0;
    for (const Json& wave : chapter["waves"]) sum += wave["star"].get<int>();
    return sum;
}

// The player's stars in a wave; 0 if he hasn't won it.
int StarsOf(const Json& player, std::int64_t parentId, std::int64_t id) {
    // Only reads, and unlike Chapter leaves no empty record behind for a chapter that the player
    // hasn't fought in.
    for (const Json& chapter : player["chapterInfo"]) {
        if (chapter["chapterId"] != parentId) continue;
        for (const Json& wave : chapter["waves"]) {
            if (wave["id"] == id) return wave["star"];
        }
    }
    return 0;
}

int StarsOf(const Json& player, const Wave& wave) { return StarsOf(player, wave.parentid(), wave.id()); }

// Whether the player has won a chapter. Once he is beyond it, waves that were added to it later don't count.
bool HasWonChapter(const Session& session, int parentId) {
    const Json& player = session.Player();
    const auto isLater = [&](const Json& chapter) {
        const int id = chapter["chapterId"];
        // The digit of the hundreds must agree: 1203 is later than 1201 at the same difficulty,
        // while 1301 is larger but belongs to another one. At least one star is needed, as a
        // record alone can be empty.
        return id > parentId && id / 100 % 10 == parentId / 100 % 10 && StarsOf(chapter) > 0;
    };
    return std::ranges::any_of(player["chapterInfo"], isLater) ||
           std::ranges::all_of(Rows<GameConfigChapterWave>(session.world).root(), [&](const Wave& wave) {
               // Waves of other chapters pass, so that only those of this chapter decide.
               return wave.parentid() != parentId || StarsOf(player, wave) > 0;
           });
}

// Refuses a chapter whose difficulty isn't open. A difficulty opens with a wave of the one below and a player
// level, and each of its chapters when the same chapter was won at the difficulty below.
void RefuseClosedDifficulty(const Session& session, const StoryChapterEntity& chapter) {
    // Indexed by level - 2: level 2 takes the first name and level 4 the last. A further
    // difficulty needs a name here, or the index runs past the end.
    constexpr const char* conditions[] = {"passLevelForDifficulty", "passLevelForHell",
                                          "passLevelForNightmare"};
    if (chapter.level() < 2) return;
    const Json& player = session.Player();
    // A pair: the wave to be won, in HasWonWave's packed form, and then the player's level.
    const Json condition = Setting(session.world, conditions[chapter.level() - 2]);
    // For chapter 1201, the chapter below is 1201 - 100 = 1101.
    if (!HasWonChapter(session, IdOf(chapter) - 100) || !HasWonWave(player, condition.at(0)) ||
        PlayerLevel(session) < condition.at(1)) {
        throw Refusal{NotOpen};
    }
}

// Used by whatever shows or starts a wave. The order matters: a wave with stars stays open even if
// its conditions have been raised since.
void RefuseClosed(const Session& session, const Wave& wave) {
    if (session.world.options.veterans) return;  // veterans have been everywhere
    if (StarsOf(session.Player(), wave) > 0) return;
    const StoryChapterEntity chapter = ChapterRow(session, wave.parentid());
    // A preid of 0 marks a wave without a predecessor. Otherwise it's a packed number such as
    // 110102, wave 2 of chapter 1101.
    const bool isNext = wave.preid() == 0 || HasWonWave(session.Player(), wave.preid());
    if (!isNext || PlayerLevel(session) < chapter.levellimit()) throw Refusal{NotOpen};
    RefuseClosedDifficulty(session, chapter);
}

// The player's fights in a wave today.
Json& Fights(Json& player, const Wave& wave) {
    // The list is emptied each day, so a record made here starts the day's count at 0.
    return EntryOf(player["chapterFightInfo"], {{"id", wave.id()}, {"parentId", wave.parentid()}},
                   {{"fightCount", 0}, {"resetCount", 0}, {"recvReward", 0}});
}

void UseFights(Json& player, const Wave& wave, std::int64_t count, Reply& out) {
    Json& record = Fights(player, wave);
    const std::int64_t used = record["fightCount"].get<std::int64_t>() + count;
    // Checked on the sum before it's stored. With 2 of 3 fights used, a sweep of 2 would make 4
    // and is refused as a whole, not cut to 1.
    if (used > wave.fightcount()) throw Refusal{NoFights};
    record["fightCount"] = used;
    out.Push(NetCall::ON_UPDATE_FIGHT_COUNT, record);
}

// In spite of the field's name, the camps it lists are the ones kept out. An empty base, 0, has no
// row and is never banned.
bool IsBanned(const World& world, const StoryChapterEntity& chapter, const Json& hero) {
    const HeroEntity* row =
        FindRow<GameConfigHero>(world, [&](const auto& each) { return each.id() == hero; });
    return row && std::ranges::count(chapter.requirecamps(), row->camp()) > 0;
}

// The heroes on the tower bases, 0 for none. Heroes that the chapter doesn't admit are left out.
Json TeamFor(Session& session, std::int64_t parentId) {
    const StoryChapterEntity chapter = ChapterRow(session, parentId);
    const Json& player = session.Player();
    // The chapter's own line-up comes first, then the common one. The keys are texts, since a JSON
    // object has no numbers for keys. This is a copy, so clearing heroes below doesn't change what
    // is stored.
    Json team = player["storyTeams"].value(std::to_string(parentId), player["storyTeam"]);
    for (Json& hero : team) {
        // Set to 0 rather than erased, so that the other heroes keep their bases.
        if (IsBanned(session.world, chapter, hero)) hero = 0;
    }
    return team;
}

void SendTeam(Session& session, const Json& in, Reply& out) {
    const Wave wave = WaveOf(session, in);
    RefuseClosed(session, wave);
    out.Push(NetCall::ON_LOAD_EMBATTLE_INFO, TeamFor(session, wave.parentid()));
}

// In the tutorial, the client sends the wave's numbers as texts.
void SaveTeam(Session& session, const Json& in, Reply&) {
    Json wave = {{"id", in.at("id")}, {"parentId", in.at("parentId")}};
    // The text "1101" becomes the number 1101, which WaveOf's range check needs.
    for (Json& number : wave) {
        if (number.is_string()) number = Json::parse(number.get<std::string>());
    }
    const std::int64_t parentId = WaveOf(session, wave).parentid();
    Json& player = session.Player();
    // Chapters that don't admit all heroes keep a line-up of their own: a hero that is replaced there keeps
    // its base everywhere else.
    const bool admitsAll = ChapterRow(session, parentId).requirecamps().empty();
    // The index creates the chapter's entry when its first line-up is saved, and TeamFor prefers
    // that entry from then on.
    KeepTeam(admitsAll ? player["storyTeam"] : player["storyTeams"][std::to_string(parentId)],
             ReadTeam(player, in.at("team")));
}

// Begins a fight. It's free against a boss that the player hasn't beaten yet.
void Start(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const Wave wave = WaveOf(session, in);
    RefuseClosed(session, wave);
    // The stars tell whether the boss was beaten, so each later fight against it costs the usual
    // price.
    if (wave.isboss() == 0 || StarsOf(player, wave) > 0) out.Take(player, Price(wave.costinfo()));
    // Only a check: End counts the fight, and only if it's won. A defeat thus costs the price but
    // none of the day's fights.
    if (Fights(player, wave)["fightCount"] >= wave.fightcount()) throw Refusal{NoFights};

    // End needs all three values to recognise the battle, and takes the wave from here.
    player["storyBattle"] = {{"battleId", BeginBattle(player, TeamFor(session, wave.parentid()), out)},
                             {"id", wave.id()},
                             {"parentId", wave.parentid()}};
}

// The items of one victory, drawn by the rates of the wave's row.
std::vector<Item> Loot(World& world, const Wave& wave) {
    // A ratio of 3 gives 40 + 10 * 3 = 70 experience. The drops are drawn anew with each call.
    std::vector<Item> items = {{Experience, 40 + 10 * wave.levelratio()}};
    for (const Item& item : Drops(world, wave.rewarddropid())) items.push_back(item);
    return items;
}

// Stores a victory. Returns the chapter's record, which keeps the best result of each wave.
const Json& Win(Session& session, const Wave& wave, int star) {
    constexpr int allStars = 3;
    const std::int64_t now = session.world.Now();
    Json& chapter = Chapter(session.Player(), wave.parentid());
    // The first victory in the chapter starts the time limit of PayAllStars, so it's never
    // overwritten.
    if (!chapter.contains("openTime")) chapter["openTime"] = now;
    Json& best = EntryOf(chapter["waves"], {{"id", wave.id()}});
    // A replay with 1 star leaves an earlier 3 in place.
    best["star"] = std::max(star, best.value("star", 0));
    const auto waves =
        std::ranges::count_if(Rows<GameConfigChapterWave>(session.world).root(),
                              [&](const Wave& other) { return other.parentid() == wave.parentid(); });
    // Ten waves need 30 stars. The time is set once: neither replays nor waves added later move
    // it.
    if (StarsOf(chapter) == allStars * waves && !chapter.contains("fullStartTime")) {
        chapter["fullStartTime"] = now;
    }
    return chapter;
}

void End(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    // A copy, because the stored battle is cleared below while its numbers are still needed.
    const Json battle = player["storyBattle"];
    for (const char* key : {"battleId", "id", "parentId"}) {
        // One differing value is enough to refuse. The check for null comes first, as there would
        // be nothing to compare with.
        if (battle.is_null() || battle[key] != in.at(key)) throw Refusal{BadRequest};
    }
    player["storyBattle"] = nullptr;
    const int star = StarsOfBattle(player, in.at("remainHp"));
    Json rewards = Json::array();
    // No stars mean a defeat: nothing is paid, counted or recorded, and the client just gets the
    // result with an empty list.
    if (star > 0) {
        const Wave wave = WaveOf(session, battle);
        const std::vector<Item> won = Loot(session.world, wave);
        out.Give(player, won, false);
        rewards = RewardList(won);
        // A battle begun the day before is paid and recorded, but doesn't use up one of the new
        // day's fights.
        if (IsOfToday(battle)) UseFights(player, wave, 1, out);
        out.Push(NetCall::ON_BATTLE_END_UPDATE_CHAPTER_INFO, Win(session, wave, star));
        // Compared after Win has stored the stars, so that a frame earned by this very victory is
        // sent now.
        if (const Json frames = FramesOf(session); frames != player["unlockIconFrames"])
            out.Change(player, {{"unlockIconFrames", frames}});
        // This has to follow Win as well: an elite chapter's boss wave opens purgatory bosses
        // through the stars just stored. Only the newly opened ones are sent.
        for (const Json& boss : OpenPurgatory(session)) out.Push(NetCall::ON_UPDATE_PURGATORY, boss);
    }
    out.Push(NetCall::ON_BATTLE_END_REWARD,
             {{"battleId", battle["battleId"]}, {"star", star}, {"rewardInfo", rewards}});
}

// Wins a wave several times without a battle. No check for an open wave is needed, since three
// stars can only come from having won it.
void Sweep(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const Wave wave = WaveOf(session, in);
    const std::int64_t count = Number(in, "sweepCount", 1, 100);
    if (StarsOf(player, wave) < 3) throw Refusal{NoFullStars};
    // Covers the whole sweep at once, before the price is taken.
    UseFights(player, wave, count, out);
    out.times = count;
    out.Take(player, Price(wave.costinfo(), count));
    std::vector<Item> won;
    for (std::int64_t fight = 0; fight < count; ++fight) {
        // Each fight gets a draw of its own; one draw multiplied by the count would give other
        // odds. The items are then gathered into one list.
        for (const Item& item : Loot(session.world, wave)) AddItem(won, item);
    }
    out.Give(player, won, false);
    out.Push(NetCall::ON_SWEEP_REWARD, RewardList(won));
}

void OpenBox(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const StoryChapterEntity row = ChapterRow(session, Number(in, "parentId", 1, 1 << 30));
    // Boxes count from 1 and the table's star limits from 0: box 2 needs boxstar(1) and pays
    // reward2.
    const auto box = static_cast<int>(Number(in, "rewardNo", 1, row.boxstar_size()));
    Json& chapter = Chapter(player, IdOf(row));
    Json& taken = chapter["recvInfo"];
    if (std::find(taken.begin(), taken.end(), box) != taken.end()) throw Refusal{ChapterBoxTaken};
    // Only the lowest difficulty has these boxes; the higher ones are refused however many stars
    // there are.
    if (row.level() > 1 || StarsOf(chapter) < row.boxstar(box - 1)) throw Refusal{NoFullStars};
    // The number is stored so that a second request for the same box is refused above.
    taken.push_back(box);
    out.Give(player, Price(box == 1 ? row.reward() : box == 2 ? row.reward2() : row.reward3()));
    out.Push(NetCall::ON_BATTLE_END_UPDATE_CHAPTER_INFO, chapter);
}

// Buys new fights once today's are used up. The reward for using them up is paid, too, if the player hasn't
// claimed it.
void BuyFights(Session& session, const Json& in, Reply& out) {
    constexpr int resets = 3;  // the type of the privilege
    Json& player = session.Player();
    const Wave wave = WaveOf(session, in);
    Json& record = Fights(player, wave);
    const int bought = record["resetCount"];
    // Fights can't be bought ahead: the reset puts the count back to 0, and unused ones would be
    // lost.
    if (record["fightCount"] < wave.fightcount()) throw Refusal{FightsLeft};
    if (bought >= VipPrivilege(session, resets)) throw Refusal{NoResets};
    // The price follows the number of resets bought today, 0 for the first one.
    out.Take(player, {{Diamonds, NextPrice(session.world, "eliteChapterResetCost", std::size_t(bought))}});
    // It must be paid before the update, which sets recvReward back to 0 for the new round and
    // would forget the old claim. Using up the new fights earns the reward again.
    if (record["recvReward"] == 0) out.Give(player, {rewardForUsedFights});
    record.update({{"fightCount", 0}, {"resetCount", bought + 1}, {"recvReward", 0}});
    out.Push(NetCall::ON_UPDATE_FIGHT_COUNT, record);
}

// Pays the reward for all stars of a chapter. It's free if the last star was won in time.
void PayAllStars(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const StoryChapterEntity row = ChapterRow(session, Number(in, "parentId", 1, 1 << 30));
    Json& chapter = Chapter(player, IdOf(row));
    if (chapter.value("recvChapter", 0) > 0) throw Refusal{AlreadyReceived};
    // Win sets this time only in a chapter that already has its openTime, so the deadline below
    // can be worked out.
    if (!chapter.contains("fullStartTime")) throw Refusal{NoFullStars};
    // The limit is in hours: 48 of them make 172800 seconds after the first victory.
    const std::int64_t deadline = chapter["openTime"].get<std::int64_t>() + row.timelimit() * 3600;
    // What counts is when the last star was won, not when the reward is claimed. A star won
    // exactly at the deadline is still free.
    if (chapter["fullStartTime"] > deadline) {
        out.Take(player, Price(session.world, "replaceChapterRewardCostInfo"));
    }
    chapter["recvChapter"] = 1;
    out.Give(player, Price(row.chapterreward()));
    out.Push(NetCall::ON_BATTLE_END_UPDATE_CHAPTER_INFO, chapter);
}

void PayUsedFights(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const Wave wave = WaveOf(session, in);
    Json& record = Fights(player, wave);
    // The claim is tested first. The reward comes back with a reset by BuyFights or with a new
    // day.
    if (record["recvReward"] > 0) throw Refusal{AlreadyReceived};
    if (record["fightCount"] < wave.fightcount()) throw Refusal{FightsLeft};
    record["recvReward"] = 1;
    out.Give(player, {rewardForUsedFights});
    out.Push(NetCall::ON_UPDATE_FIGHT_COUNT, record);
}

// Line-ups with which other players have won the chapter. Their levels are at least the chapter's, and higher
// levels have more heroes.
Json WinningLineUps(const World& world, const StoryChapterEntity& chapter) {
    const int level = chapter.levellimit();
    // Level 1 shows 3 heroes, level 5 shows 3 + 2 = 5, and from level 6 on it's the full 6.
    const std::size_t most = std::min(6, 3 + level / 2);
    const auto lineUp = [&](const char* name, int icon, int levelsAbove, int likes, std::vector<int> heroes) {
        // Banned heroes go first, so that those behind them move up before the list is cut. The
        // second resize fills the empty bases with 0 up to six.
        std::erase_if(heroes, [&](int hero) { return IsBanned(world, chapter, hero); });
        heroes.resize(most);
        heroes.resize(6);
        return Json{{"playerGpId", name},       {"playerIcon", icon}, {"playerName", name},
                    {"playerIconFrame", 80000}, {"likeCount", likes}, {"playerLevel", level + levelsAbove},
                    {"embattle", heroes}};
    };
    // The result depends only on the chapter and the tables. LikeLineUp relies on this when it
    // builds the list again to find the one meant. Changed heroes also detach the likes already
    // stored for a line-up.
    return {lineUp("Mira", 2, 2, 231, {70002, 70003, 70009, 70005, 70024, 70001, 70015}),
            lineUp("Aldric", 1, 1, 180, {70009, 70003, 70002, 70026, 70005, 70015}),
            lineUp("Kesh", 1, 4, 96, {70003, 70001, 70009, 70027, 70002, 70022}),
            lineUp("Nerin", 2, 0, 12, {70003, 70002, 70005, 70009, 70032, 70025}),
            lineUp("Bram", 1, 3, 4, {70009, 70002, 70001, 70003, 70021, 70029})};
}

void SendLineUps(Session& session, const Json& in, Reply& out) {
    const Json& liked = session.Player()["likedLineUps"];
    Json lineUps = WinningLineUps(session.world, ChapterRow(session, WaveOf(session, in).parentid()));
    for (Json& lineUp : lineUps) {
        // Must have the same shape and order as the entries that LikeLineUp stores, or the
        // player's own like isn't found.
        const Json entry = {in.at("id"), in.at("parentId"), lineUp["embattle"]};
        // Adds 1 if the player has liked it and 0 otherwise, as duplicates are refused.
        AddTo(lineUp["likeCount"], std::count(liked.begin(), liked.end(), entry));
    }
    out.Push(NetCall::ON_LOAD_RECOMMEND_EMBATTLE, lineUps);
}

// Each line-up can be liked once.
void LikeLineUp(Session& session, const Json& in, Reply&) {
    const StoryChapterEntity chapter = ChapterRow(session, WaveOf(session, in).parentid());
    const auto isMeant = [&](const Json& lineUp) { return lineUp["embattle"] == in.at("embattle"); };
    // Only line-ups on offer for this chapter are accepted, so the stored list can't fill up with
    // others.
    if (std::ranges::none_of(WinningLineUps(session.world, chapter), isMeant)) throw Refusal{BadRequest};
    Json& liked = session.Player()["likedLineUps"];
    const Json entry = {in.at("id"), in.at("parentId"), in.at("embattle")};
    if (std::find(liked.begin(), liked.end(), entry) != liked.end()) throw Refusal{LikedBefore};
    liked.push_back(entry);
}

}  // namespace

// Splits the packed number: 110103 is wave 103 - 100 = 3 of chapter 1101.
bool HasWonWave(const Json& player, std::int64_t wave) { return StarsOf(player, wave / 100, wave % 100) > 0; }

// Records the wave with three stars without a battle. It pays no loot, counts no fight and opens
// no purgatory bosses; those are End's steps.
void WinStoryWave(Session& session, std::int64_t id, std::int64_t parentId, Reply& out) {
    out.Push(NetCall::ON_BATTLE_END_UPDATE_CHAPTER_INFO,
             Win(session, FindWave(session.world, id, parentId), 3));
}

// Reads the fights of the day that ends, so it has to run before the daily reset empties the list.
void EndStoryDay(Session& session) {
    std::vector<Item> left;
    for (const Json& record : session.Player()["chapterFightInfo"]) {
        const auto* wave = FindRow<GameConfigChapterWave>(session.world, [&](const Wave& row) {
            return row.id() == record["id"] && row.parentid() == record["parentId"];
        });
        // A record whose wave is no longer in the table earns nothing.
        const bool isUsedUp = wave && record["fightCount"] >= wave->fightcount();
        // Two waves with unclaimed rewards come to 2000 coins in all.
        if (isUsedUp && record["recvReward"] == 0) AddItem(left, rewardForUsedFights);
    }
    WriteLeft(session, WndType::Copy, left);
}

// Kept for good. storyTeams gets entries only for chapters that ban some camps.
const AtFirst atFirst{{"chapterInfo", Json::array()},
                      {"storyTeam", FirstTeam()},
                      {"storyTeams", Json::object()},
                      {"storyBattle", nullptr},
                      {"likedLineUps", Json::array()}};
// Emptying the list gives back the fights, the resets and the claims of every wave in one step.
const EachDay eachDay{{"chapterFightInfo", Json::array()}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::ON_STORY_FIGHT, "id parentId") = Start;
    on(NetProtocol::ON_STORY_SWEEP, "id parentId sweepCount") = Sweep;
    on(NetProtocol::ON_SERVER_BATTLE_CHECK, "id parentId remainHp:number battleId:text?") = End;
    // Takes the wave's numbers in whatever type they come, as SaveTeam turns texts into numbers
    // itself.
    on(NetProtocol::ON_UPDATE_EMBATTLE_INFO, "id:any parentId:any team:list") = SaveTeam;
    on(NetProtocol::ON_LOAD_EMBATTLE_INFO, "id parentId isGuide?") = SendTeam;
    on(NetProtocol::ON_GET_CHAPTER_RE, "parentId rewardNo") = OpenBox;
    on(NetProtocol::ON_RESET_FIGHT_COUNT, "id parentId") = BuyFights;
    on(NetProtocol::ON_GET_CHAPTER_REWARD, "parentId") = PayAllStars;
    on(NetProtocol::ON_GET_CHAPTER_WAVE_REWARD, "id parentId") = PayUsedFights;
    on(NetProtocol::ON_LOAD_RECOMMEND_EMBATTLE, "id parentId") = SendLineUps;
    on(NetProtocol::ON_LIKE_RECOMMEND_EMBATTLE, "id parentId embattle:list") = LikeLineUp;
});

}  // namespace lordward::server
