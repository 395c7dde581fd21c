// The world boss. It visits all areas at once, at the hours of the client's settings, and everybody fights
// the same one.
#pragma once

#include "server/people.h"
#include "server/requests/requests.h"

namespace lordward::server {

constexpr int worldBossId = 1200;

struct Visit {
    std::int64_t begin = 0, end = 0;
};
// The last visit that has begun.
Visit CurrentVisit(const World& world);
// Refuses the request while the boss is away.
void MustBeHere(const World& world);

// A made-up player with the strength that he has during a visit. It's the same in all areas, as they see the
// same fight.
Person Visitor(const World& world, const Person& person, const Visit& visit);

struct Hit {
    std::int64_t time;
    std::string gpId, name;
    std::int64_t injury;
};
// All damage that was dealt to the boss during a visit, the earliest first. Made-up players strike now and
// then.
std::vector<Hit> HitsOf(const World& world, const Visit& visit);

struct Kill {
    int level;
    Hit blow;
};
struct Boss {
    int level = 1;
    std::int64_t hp = 0;
    std::vector<Kill> kills;
};
// The boss as it stands now, or stood at the end of the last visit.
Boss CurrentBoss(const World& world);

// The player's record of this visit. If an earlier visit hasn't been paid yet, all who took part in it are
// paid now.
Json& OwnVisit(Session& session);

// The ranking of the lent heroes by how often they were borrowed: the strongest about once a minute, others
// less often, by their power. Of the real players, it has those who have looked at the boss during this
// visit.
Json HelpRanking(const World& world, const Visit& visit);
// The heroes that the player can borrow now.
Json Helpers(Session& session);

}  // namespace lordward::server
