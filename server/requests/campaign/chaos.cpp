#include <algorithm>

#include "game_config_chaotic_realm_wave.pb.h"
#include "server/requests/requests.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {

constexpr int kDiamonds = 10000;
constexpr int kChaosPower = 10058;

// As in the client's tables.
constexpr int kPrice = 10;
constexpr int kFightsADay = 3;
constexpr int kMostBought = 2;
constexpr int kFightPrice = 50;
const std::vector<Item> kRewards = {{10001, 800}, {11002, 2}, {7003, 1}};

enum ChaosStatus { kNotPassed = 8802, kNoFights = 8805, kNoMoreFights = 8815 };

struct Wave {
    std::int64_t id, parentId;
};

Wave WaveOf(const Json& in) { return {Number(in, "id", 1, 99), Number(in, "parentId", 1, 1 << 30)}; }

/// Today's fights of a wave.
Json& Today(Json& player, const Wave& wave) {
    Json& records = player["chaoticDailyCountInfo"];
    for (Json& record : records) {
        if (record["id"] == wave.id && record["parentId"] == wave.parentId) return record;
    }
    records.push_back({{"id", wave.id}, {"parentId", wave.parentId}, {"count", 0}, {"buy", 0}});
    return records.back();
}

Json& Chapter(Json& player, std::int64_t chapterId) {
    Json& chapters = player["chaoticRealmInfo"];
    for (Json& chapter : chapters) {
        if (chapter["chapterId"] == chapterId) return chapter;
    }
    chapters.push_back({{"chapterId", chapterId}, {"waves", Json::array()}});
    return chapters.back();
}

/// What the player has done in a wave.
Json& Record(Json& player, const Wave& wave) {
    Json& waves = Chapter(player, wave.parentId)["waves"];
    for (Json& record : waves) {
        if (record["id"] == wave.id) return record;
    }
    waves.push_back({{"id", wave.id}, {"star", 0}, {"fp", 0}});
    return waves.back();
}

void UseFight(Json& player, const Wave& wave, Reply& out) {
    Json& today = Today(player, wave);
    if (today["count"].get<int>() >= kFightsADay + today["buy"].get<int>()) throw Refusal{kNoFights};
    today["count"] = today["count"].get<int>() + 1;
    out.Take(player, {{kChaosPower, kPrice}});
    out.Change(player, {{"chaoticDailyCountInfo", Json(player["chaoticDailyCountInfo"])}});
}

void Start(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const Wave wave = WaveOf(in);
    UseFight(player, wave, out);
    player["chaosBattle"] = {{"battleId", BeginBattle(player, player["chaosTeam"], out)},
                             {"id", wave.id},
                             {"parentId", wave.parentId}};
}

void End(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const Json battle = player["chaosBattle"];
    if (battle.is_null() || battle["battleId"] != in.at("battleId") || !in.at("remainHp").is_number()) {
        throw Refusal{kBadRequest};
    }
    player["chaosBattle"] = nullptr;
    const int star = StarsOfBattle(session.Player(), in["remainHp"]);
    if (star > 0) {
        const Wave wave = WaveOf(battle);
        Json& record = Record(player, wave);
        record["star"] = std::max(star, record["star"].get<int>());
        out.Give(player, kRewards, false);
        out.Push(NetCall::ON_UPDATE_CHAOS_STORY_INFO, Chapter(player, wave.parentId));
    }
    out.Push(NetCall::ON_CHAOS_STORY_BATTLE_REWARD,
             {{"star", star}, {"rewardInfo", star > 0 ? RewardList(kRewards) : Json::array()}});
}

void Sweep(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const Wave wave = WaveOf(in);
    if (Record(player, wave)["star"] < 1) throw Refusal{kNotPassed};
    UseFight(player, wave, out);
    out.Give(player, kRewards, false);
    out.Push(NetCall::ON_CHAOS_STORY_SWEEP_REWARD, RewardList(kRewards));
}

void BuyFight(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    Json& today = Today(player, WaveOf(in));
    if (today["buy"] >= kMostBought) throw Refusal{kNoMoreFights};
    out.Take(player, {{kDiamonds, kFightPrice}});
    today["buy"] = today["buy"].get<int>() + 1;
    out.Change(player, {{"chaoticDailyCountInfo", Json(player["chaoticDailyCountInfo"])}});
}

void OpenBox(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const Wave wave = WaveOf(in);
    Json& record = Record(player, wave);
    if (record["star"] < 1) throw Refusal{kNotPassed};
    if (record["fp"] > 0) throw Refusal{kAlreadyReceived};
    record["fp"] = 1;
    out.Give(player, {{kDiamonds, 20 + 10 * wave.id}, {11003, 1}});
    out.Push(NetCall::ON_UPDATE_CHAOS_STORY_INFO, Chapter(player, wave.parentId));
}

}  // namespace

void WinChaos(Session& session, Reply& out) {
    constexpr int kAllStars = 3;
    Json& player = session.Player();
    for (const auto& row : Rows<GameConfigChaoticRealmWave>(session.world).root()) {
        Record(player, {row.id(), row.parentid()})["star"] = kAllStars;
    }
    for (const Json& chapter : player["chaoticRealmInfo"]) {
        out.Push(NetCall::ON_UPDATE_CHAOS_STORY_INFO, chapter);
    }
}

const Requests kRequests([](RequestTable& on) {
    on[NetProtocol::ON_CHAOS_EMBATTLE] = [](Session& session, const Json& in, Reply&) {
        session.Player()["chaosTeam"] = ReadTeam(in.at("team"));
    };
    on[NetProtocol::ON_CHAOS_BATTLE_START] = Start;
    on[NetProtocol::ON_CHAOS_BATTLE_FINISH] = End;
    on[NetProtocol::ON_CHAOS_BATTLE_SWEEP] = Sweep;
    on[NetProtocol::ON_LOAD_CHAOS_EMBATTLE_INFO] = [](Session& session, const Json&, Reply& out) {
        out.Push(NetCall::ON_LOAD_EMBATTLE_INFO, session.Player()["chaosTeam"]);
    };
    on[NetProtocol::ON_BUY_CHAOS_FIGHT_COUNT] = BuyFight;
    on[NetProtocol::ON_GET_CHAOS_FIRST_REWATD] = OpenBox;
});

}  // namespace lordward::server
