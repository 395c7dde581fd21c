/*
 * Answers requests for a page of a ranking and for praising somebody in it. The rows are built and
 * sorted anew for each page from People and the player, so no ranking is stored. Praise raises a
 * count in the player's own data, which Rows adds to that person's praiseCount on the next page.
 */
#include <algorithm>
#include <string>

#include "server/people.h"
#include "server/requests/requests.h"

namespace lordward::server {
namespace {

// Other numbers are accepted as well and go by power, through the default case of the first
// ScoreOf and the second check of the other.
enum Ranking { kLevels = 2, kPower = 3, kHeroes = 7, kStars = 15 };

/// What a ranking goes by.
std::int64_t ScoreOf(const Person& person, std::int64_t ranking) {
    switch (ranking) {
        case kLevels:
            return person.level;
        case kHeroes:
            return person.battleSword / 3;
        case kStars:
            return 3 * person.level + 5;
        default:
            return person.battleSword;
    }
}

std::int64_t ScoreOf(const Json& player, std::int64_t ranking) {
    if (ranking == kLevels) return 1;
    if (ranking != kStars) return player["battleSword"];
    // The stars of all waves in all chapters are added up at each call, so there is no stored
    // total to keep in step.
    std::int64_t stars = 0;
    for (const Json& chapter : player["chapterInfo"]) {
        for (const Json& wave : chapter["waves"]) stars += wave["star"].get<int>();
    }
    return stars;
}

/// Everybody, the best first; the player is one of them.
Json Rows(const Json& player, std::int64_t ranking) {
    std::vector<Json> rows;
    for (const Person& person : People()) {
        Json row = Describe(person);
        row["value"] = ScoreOf(person, ranking);
        // The first part depends only on the level and stays the same between requests: level 12
        // gives 84 % 40 = 4. The player's own praises come on top.
        row["praiseCount"] = person.level * 7 % 40 + player["praised"].value(person.gpId, 0);
        rows.push_back(row);
    }
    rows.push_back({{"gpId", player["gpId"]},
                    {"name", player["name"]},
                    {"icon", player["icon"]},
                    {"iconFrame", player["iconFrame"]},
                    {"level", 1},
                    {"battleSword", player["battleSword"]},
                    {"value", ScoreOf(player, ranking)}});
    // The player was added last and the sort is stable, so he stands behind everybody with the
    // same value. Equal values still get different ranks.
    std::stable_sort(rows.begin(), rows.end(),
                     [](const Json& a, const Json& b) { return a["value"] > b["value"]; });
    for (std::size_t place = 0; place < rows.size(); ++place) rows[place]["rank"] = place + 1;
    return rows;
}

void SendPage(Session& session, const Json& in, Reply& out) {
    const Json& player = session.Player();
    const auto ranking = Number(in, "rankType", 1, 1000);
    const auto size = Number(in, "pageNum", 1, 50);
    // Here pageNum is the number of rows on a page and page is the one wanted, counted from 1.
    // Page 3 with 20 rows begins after 40 and brings places 41 to 60.
    const auto begin = (Number(in, "page", 1, 50) - 1) * size;
    Json page = Json::array();
    std::int64_t own = 0;
    for (const Json& row : Rows(player, ranking)) {
        const std::int64_t place = row["rank"];
        // Looked for in all rows, so the player's rank is sent even if he isn't on this page, or
        // the page lies past the end and is empty.
        if (row["gpId"] == player["gpId"]) own = place;
        if (place > begin && place <= begin + size) page.push_back(row);
    }
    out.Push(NetCall::RANK_, {{"myRank", own}, {"myScore", ScoreOf(player, ranking)}, {"rankInfo", page}});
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
        // A person who was never praised gets a new null entry here, which becomes 1 in the next
        // line. This count is changed in place and isn't part of what is sent below.
        Json& praised = player["praised"][Text(in, "targetId")];
        praised = praised.is_null() ? 1 : praised.get<int>() + 1;
        return out.Change(player, {{"dailyPraiseRankInfo", given}});
    }
    // Only rankings that have an entry in the daily list can be praised.
    throw Refusal{kBadRequest};
}

}  // namespace

void AddRankRequests(RequestTable& on) {
    on[NetProtocol::GET_COMMON_RANK_INFO] = SendPage;
    on[NetProtocol::ON_PRAISE] = Praise;
}

}  // namespace lordward::server
