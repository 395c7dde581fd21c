#include <algorithm>
#include <string>

#include "server/challengers.h"
#include "server/peak/rivals.h"
#include "server/requests/social/ranking.h"

namespace lordward::server {
namespace {

enum Ranking {
    kPower = 0,  // in the player's own window alone
    kLevels = 2,
    kArena = 3,
    kTower = 5,
    kMirror = 6,
    kHeroes = 7,
    kTeams = 14,
    kStars = 15,
    kScoreArena = 18,
    kTemple = 21
};
constexpr int kStorey = 10000;  // and the stars

/// What a ranking goes by.
std::int64_t ScoreOf(const Person& person, std::int64_t ranking) {
    switch (ranking) {
        case kLevels:
            return person.level;
        case kHeroes:
            return person.battleSword / 30;
        case kStars:
            return 3 * person.level + 5;
        case kTemple:
            return person.level / 2;
        case kMirror:
            return person.level * person.level / 2;
        case kScoreArena:
            return PeakScore(person);
        case kTeams:
            return person.level * 30;
        case kTower:
            return person.level / 3 * kStorey + person.level;
        default:
            return person.battleSword;
    }
}

std::int64_t ScoreOf(const Session& session, std::int64_t ranking) {
    const Json& player = session.Player();
    if (ranking == kLevels) return PlayerLevel(session);
    if (ranking == kTeams) return player.value("teamArenaScore", std::int64_t{0});
    if (ranking == kTower) {
        const Json& tower = player["magicTowerInfo"];
        return tower["maxStorey"].get<std::int64_t>() * kStorey + tower["maxStars"].get<std::int64_t>();
    }
    if (ranking == kMirror) return player["mirrorTrialInfo"]["score"];
    if (ranking == kScoreArena) return player["peakGame"]["score"];
    std::int64_t stars = 0;
    if (ranking == kTemple) {
        for (const Json& camp : player["timeTempleInfo"]["trialInfo"]) stars += camp["passedWave"].get<int>();
        return stars;
    }
    if (ranking == kHeroes) {
        std::int64_t best = 0;
        for (const Json& hero : player["heroInfo"])
            best = std::max(best, hero["battleSword"].get<std::int64_t>());
        return best;
    }
    if (ranking != kStars) return player["battleSword"];
    for (const Json& chapter : player["chapterInfo"]) {
        for (const Json& wave : chapter["waves"]) stars += wave["star"].get<int>();
    }
    return stars;
}

/// As they stand in the arena, whatever their power: they fight for their places there.
Json ArenaLadder(const Session& session) {
    const std::int64_t own = session.Player()["currentArenaRank"];
    const auto last = static_cast<std::int64_t>(Challengers().size());
    const auto placeOf = [&](const Person& person) {
        const std::int64_t place = &person - Challengers().data() + 1;
        return own > 0 && place >= own ? place + 1 : place;
    };
    Json ladder = RankPeople(
        session, own > 0 ? -own : -last - 1, [&](const Person& person) { return -placeOf(person); },
        Challengers());
    if (own < 1) ladder.erase(ladder.size() - 1);
    for (Json& row : ladder) {
        const Person* person = FindPerson(row["gpId"]);
        if (person) row["battleSword"] = PowerOf(*person, session.world);
        row["value"] = row["battleSword"];
    }
    return ladder;
}

Json Ranked(const Session& session, std::int64_t type) {
    if (type == kArena) return ArenaLadder(session);
    return RankPeople(
        session, ScoreOf(session, type), [&](const Person& person) { return ScoreOf(person, type); },
        type == kScoreArena ? Rivals() : People());
}

/// The player's window numbers them in its own way.
void SendOwnPlaces(Session& session, const Json&, Reply& out) {
    Json places = Json::array();
    for (const auto& [number, type] : {std::pair{1, kLevels}, {2, kHeroes}, {3, kArena}, {5, kPower}}) {
        places.push_back({{"type", number}, {"rank", PlaceOf(session.Player(), Ranked(session, type))}});
    }
    out.Push(NetCall::ON_MYSELF_RANK_INFOS, places);
}

void SendPage(Session& session, const Json& in, Reply& out) {
    const Json& player = session.Player();
    const auto type = Number(in, "rankType", 1, 1000);
    const std::int64_t score = ScoreOf(session, type);
    Json ranking = Ranked(session, type);
    for (Json& row : ranking) {
        const Person* person = FindPerson(row["gpId"]);
        if (person && type == kTeams) {
            for (int heroId : person->heroes) {
                row["teamHeros"].push_back({{"heroId", heroId}, {"level", person->level}, {"starLevel", 2}});
            }
        }
        if (person) row["praiseCount"] = person->level * 7 % 40 + player["praised"].value(person->gpId, 0);
    }
    const Json page = PageOf(ranking, Number(in, "page", 1, 50), Number(in, "pageNum", 1, 50));
    out.Push(NetCall::RANK_, {{"myRank", PlaceOf(player, ranking)}, {"myScore", score}, {"rankInfo", page}});
}

/// Once a day in each ranking.
void Praise(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const auto ranking = Number(in, "rankType", 1, 1000);
    Json given = player["dailyPraiseRankInfo"];
    for (Json& entry : given) {
        if (entry["rankType"] != ranking) continue;
        if (entry["count"] != 0) throw Refusal{kDailyLimit};
        entry["count"] = 1;
        Json& praised = player["praised"][Text(in, "targetId")];
        praised = praised.is_null() ? 1 : praised.get<int>() + 1;
        return out.Change(player, {{"dailyPraiseRankInfo", given}});
    }
    throw Refusal{kBadRequest};
}

}  // namespace

const Requests kRequests([](RequestTable& on) {
    on[NetProtocol::GET_COMMON_RANK_INFO] = SendPage;
    on[NetProtocol::GET_MYSELF_RANK_INFO] = SendOwnPlaces;
    on[NetProtocol::ON_PRAISE] = Praise;
});

}  // namespace lordward::server
