#include <algorithm>
#include <map>

#include "game_config_chapter.pb.h"
#include "game_config_chapter_wave.pb.h"
#include "game_config_hero.pb.h"
#include "server/requests/requests.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {

constexpr int kDiamonds = 10000;
constexpr int kCoins = 10001;
constexpr int kExperience = 10004;
constexpr int kStamina = 10010;

// As in the client's tables.
constexpr int kStaminaPrice = 6;
constexpr int kWaves = 3;  // of each chapter; the last one is a boss
const std::vector<Item> kBoxes[] = {
    {{kDiamonds, 20}, {kCoins, 2000}}, {{kDiamonds, 30}, {10012, 1}}, {{kDiamonds, 50}, {7015, 10}}};
constexpr int kBoxStars[] = {3, 6, 9};
constexpr int kResetPrices[] = {20, 40, 60};
constexpr int kLatePrice = 50;
constexpr int kChapterHours = 72;

enum StoryStatus { kNoFullStars = 8802, kBoxTaken = 8803, kNoFights = 8805, kNoResets = 8808 };

struct Wave {
    std::int64_t id, parentId;
    bool IsBoss() const { return id == kWaves; }
    int FightsADay() const { return IsBoss() || parentId % 1000 >= 200 ? 3 : 10; }
};

Wave WaveOf(const Json& in) { return {Number(in, "id", 1, 99), Number(in, "parentId", 1, 1 << 30)}; }

/// The entry of a list that has these values; a new one with them if there is none.
Json& Entry(Json& list, const Json& key) {
    const auto found = std::find_if(list.begin(), list.end(), [&](const Json& entry) {
        return std::all_of(key.items().begin(), key.items().end(),
                           [&](const auto& field) { return entry.at(field.key()) == field.value(); });
    });
    if (found != list.end()) return *found;
    list.push_back(key);
    return list.back();
}

Json& Chapter(Json& player, std::int64_t parentId) {
    Json& chapter = Entry(player["chapterInfo"], {{"chapterId", parentId}});
    if (!chapter.contains("waves")) chapter.update({{"waves", Json::array()}, {"recvInfo", Json::array()}});
    return chapter;
}

int StarsOf(const Json& chapter) {
    int sum = 0;
    for (const Json& wave : chapter["waves"]) sum += wave["star"].get<int>();
    return sum;
}

int StarsOf(Json& player, const Wave& wave) {
    for (const Json& known : Chapter(player, wave.parentId)["waves"]) {
        if (known["id"] == wave.id) return known["star"];
    }
    return 0;
}

/// Today's fights of a wave.
Json& Fights(Json& player, const Wave& wave) {
    Json& record = Entry(player["chapterFightInfo"], {{"id", wave.id}, {"parentId", wave.parentId}});
    if (!record.contains("fightCount")) {
        record.update({{"fightCount", 0}, {"resetCount", 0}, {"recvReward", 0}});
    }
    return record;
}

void UseFights(Json& player, const Wave& wave, std::int64_t count, Reply& out) {
    Json& record = Fights(player, wave);
    const std::int64_t used = record["fightCount"].get<std::int64_t>() + count;
    if (used > wave.FightsADay()) throw Refusal{kNoFights};
    record["fightCount"] = used;
    out.Push(NetCall::ON_UPDATE_FIGHT_COUNT, record);
}

/// The heroes on the tower bases, 0 for none. Those whom a chapter doesn't admit stay at home.
Json TeamFor(Session& session, std::int64_t parentId) {
    Json team = session.Player()["storyTeam"];
    const StoryChapterEntity* chapter = FindRow<GameConfigChapter>(session.world, [&](const auto& row) {
        return row.chapterid() * 1000 + row.level() * 100 + row.id() == parentId;
    });
    if (!chapter || chapter->requirecamps().empty()) return team;
    for (Json& hero : team) {
        const HeroEntity* row =
            FindRow<GameConfigHero>(session.world, [&](const auto& each) { return each.id() == hero; });
        if (row && std::ranges::count(chapter->requirecamps(), row->camp()) > 0) hero = 0;
    }
    return team;
}

void SendTeam(Session& session, const Json& in, Reply& out) {
    out.Push(NetCall::ON_LOAD_EMBATTLE_INFO, TeamFor(session, WaveOf(in).parentId));
}

void SaveTeam(Session& session, const Json& in, Reply&) {
    session.Player()["storyTeam"] = ReadTeam(in.at("team"));
}

void Start(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const Wave wave = WaveOf(in);
    if (!wave.IsBoss() || StarsOf(player, wave) > 0) out.Take(player, {{kStamina, kStaminaPrice}});
    if (Fights(player, wave)["fightCount"] >= wave.FightsADay()) throw Refusal{kNoFights};

    player["storyBattle"] = {{"battleId", BeginBattle(player, TeamFor(session, wave.parentId), out)},
                             {"id", wave.id},
                             {"parentId", wave.parentId}};
}

/// What a wave brings once, by its row's rates.
std::vector<Item> Loot(World& world, const Wave& wave) {
    if (world.options.tables.empty()) return {{kCoins, 300}, {kExperience, 50}};
    const StoryChapterWaveEntity row = Row<GameConfigChapterWave>(
        world, [&](const auto& all) { return all.id() == wave.id && all.parentid() == wave.parentId; });
    std::vector<Item> items = {{kExperience, 40 + 10 * row.levelratio()}};
    for (const Item& item : Drops(world, row.rewarddropid())) items.push_back(item);
    return items;
}

/// The chapter's record with the best result of a wave.
const Json& Win(Json& player, const Wave& wave, int star, std::int64_t now) {
    Json& chapter = Chapter(player, wave.parentId);
    if (!chapter.contains("openTime")) chapter["openTime"] = now;
    Json& best = Entry(chapter["waves"], {{"id", wave.id}});
    best["star"] = std::max(star, best.value("star", 0));
    if (StarsOf(chapter) == 3 * kWaves && !chapter.contains("fullStartTime")) chapter["fullStartTime"] = now;
    return chapter;
}

void End(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const Json battle = player["storyBattle"];
    if (battle.is_null() || battle["battleId"] != in.at("battleId") || !in.at("remainHp").is_number()) {
        throw Refusal{kBadRequest};
    }
    player["storyBattle"] = nullptr;
    const int star = StarsOfBattle(session.Player(), in["remainHp"]);
    Json rewards = Json::array();
    if (star > 0) {
        const Wave wave = WaveOf(battle);
        const std::vector<Item> won = Loot(session.world, wave);
        out.Give(player, won, false);
        rewards = RewardList(won);
        UseFights(player, wave, 1, out);
        out.Push(NetCall::ON_BATTLE_END_UPDATE_CHAPTER_INFO, Win(player, wave, star, session.world.Now()));
        for (const Json& boss : OpenPurgatory(session)) out.Push(NetCall::ON_UPDATE_PURGATORY, boss);
    }
    out.Push(NetCall::ON_BATTLE_END_REWARD,
             {{"battleId", battle["battleId"]}, {"star", star}, {"rewardInfo", rewards}});
}

void Sweep(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const Wave wave = WaveOf(in);
    const std::int64_t count = Number(in, "sweepCount", 1, 100);
    if (StarsOf(player, wave) < 3) throw Refusal{kNoFullStars};
    UseFights(player, wave, count, out);
    out.Take(player, {{kStamina, kStaminaPrice * count}});
    std::map<std::int64_t, std::int64_t> sum;
    for (std::int64_t fight = 0; fight < count; ++fight) {
        for (const Item& item : Loot(session.world, wave)) sum[item.type] += item.num;
    }
    std::vector<Item> won;
    for (const auto& [type, num] : sum) won.push_back({type, num});
    out.Give(player, won, false);
    out.Push(NetCall::ON_SWEEP_REWARD, RewardList(won));
}

void OpenBox(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    Json& chapter = Chapter(player, Number(in, "parentId", 1, 1 << 30));
    const auto box = Number(in, "rewardNo", 1, std::size(kBoxes));
    Json& taken = chapter["recvInfo"];
    if (std::find(taken.begin(), taken.end(), box) != taken.end()) throw Refusal{kBoxTaken};
    if (StarsOf(chapter) < kBoxStars[box - 1]) throw Refusal{kNoFullStars};
    taken.push_back(box);
    out.Give(player, kBoxes[box - 1]);
    out.Push(NetCall::ON_BATTLE_END_UPDATE_CHAPTER_INFO, chapter);
}

void BuyFights(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    Json& record = Fights(player, WaveOf(in));
    const std::size_t bought = record["resetCount"];
    if (bought >= std::size(kResetPrices)) throw Refusal{kNoResets};
    out.Take(player, {{kDiamonds, kResetPrices[bought]}});
    record.update({{"fightCount", 0}, {"resetCount", bought + 1}, {"recvReward", 0}});
    out.Push(NetCall::ON_UPDATE_FIGHT_COUNT, record);
}

/// Free for those who won the last star in time.
void PayAllStars(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    Json& chapter = Chapter(player, Number(in, "parentId", 1, 1 << 30));
    if (chapter.value("recvChapter", 0) > 0) throw Refusal{kAlreadyReceived};
    if (!chapter.contains("fullStartTime")) throw Refusal{kNoFullStars};
    const std::int64_t deadline = chapter["openTime"].get<std::int64_t>() + kChapterHours * 3600;
    if (chapter["fullStartTime"] > deadline) out.Take(player, {{kDiamonds, kLatePrice}});
    chapter["recvChapter"] = 1;
    out.Give(player, {{kDiamonds, 100}});
    out.Push(NetCall::ON_BATTLE_END_UPDATE_CHAPTER_INFO, chapter);
}

void PayUsedFights(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const Wave wave = WaveOf(in);
    Json& record = Fights(player, wave);
    if (record["recvReward"] > 0) throw Refusal{kAlreadyReceived};
    if (record["fightCount"] < wave.FightsADay()) throw Refusal{kBadRequest};
    record["recvReward"] = 1;
    out.Give(player, {{kCoins, 1000}});
    out.Push(NetCall::ON_UPDATE_FIGHT_COUNT, record);
}

/// What other players have won with.
void SendLineUps(Session&, const Json&, Reply& out) {
    const auto lineUp = [](const char* name, int icon, int level, int likes, const Json& heroes) {
        return Json{{"playerGpId", name}, {"playerIcon", icon},   {"playerIconFrame", 80000},
                    {"playerName", name}, {"playerLevel", level}, {"likeCount", likes},
                    {"embattle", heroes}};
    };
    out.Push(NetCall::ON_LOAD_RECOMMEND_EMBATTLE,
             {lineUp("Mira", 2, 14, 231, {70002, 70003, 70009, 0, 0, 0}),
              lineUp("Aldric", 1, 12, 180, {0, 70003, 70015, 70002, 0, 0}),
              lineUp("Kesh", 1, 9, 96, {70009, 0, 70002, 0, 0, 0}),
              lineUp("Nerin", 2, 8, 12, {70003, 70002, 0, 0, 0, 0}),
              lineUp("Bram", 1, 7, 4, {0, 70009, 70003, 0, 0, 0})});
}

}  // namespace

void WinStoryWave(Session& session, std::int64_t id, std::int64_t parentId, Reply& out) {
    out.Push(NetCall::ON_BATTLE_END_UPDATE_CHAPTER_INFO,
             Win(session.Player(), {id, parentId}, 3, session.world.Now()));
}

void AddStoryRequests(RequestTable& on) {
    on[NetProtocol::ON_STORY_FIGHT] = Start;
    on[NetProtocol::ON_STORY_SWEEP] = Sweep;
    on[NetProtocol::ON_SERVER_BATTLE_CHECK] = End;
    on[NetProtocol::ON_UPDATE_EMBATTLE_INFO] = SaveTeam;
    on[NetProtocol::ON_LOAD_EMBATTLE_INFO] = SendTeam;
    on[NetProtocol::ON_GET_CHAPTER_RE] = OpenBox;
    on[NetProtocol::ON_RESET_FIGHT_COUNT] = BuyFights;
    on[NetProtocol::ON_GET_CHAPTER_REWARD] = PayAllStars;
    on[NetProtocol::ON_GET_CHAPTER_WAVE_REWARD] = PayUsedFights;
    on[NetProtocol::ON_LOAD_RECOMMEND_EMBATTLE] = SendLineUps;
}

}  // namespace lordward::server
