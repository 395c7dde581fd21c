/*
 * Ends the player's day across the game's modes. Some steps change the stored player directly,
 * others return changes, which EndChallengeDay merges into one object for its caller to apply and
 * send.
 */
#include "server/requests/boot/new_day.h"

#include "server/peak/season.h"
#include "server/requests/activities/activities.h"
#include "server/requests/arena/arena.h"
#include "server/requests/campaign/campaign.h"
#include "server/requests/guild/guild.h"
#include "server/requests/shop/shop.h"

namespace lordward::server {
namespace {

void AgeBattles(Json& player) {
    for (const char* key :
         {"storyBattle", "trialStoryBattle", "purgatoryBattle", "cloisterBattle", "pvpBattle"}) {
        // A key without a battle isn't an object and is skipped.
        if (player[key].is_object()) player[key]["isOfYesterday"] = true;
    }
}

}  // namespace

Json EndChallengeDay(Session& session) {
    AgeBattles(session.Player());
    EndStoryDay(session);
    EndCloisterDay(session);
    EndStarDay(session);
    Json changes = EndHeroTrialDay(session);
    changes.update(EndTempleDay(session));
    changes.update(EndArenaDay(session));
    changes.update(EndStarTask(session));
    changes.update(EndGuildDay(session));
    changes.update(EndSummonDay(session));
    changes.update(EndActivityDay(session));
    EndScoreArenaDay(session);
    EndTaskDay(session);
    changes.update(EndPaymentDay(session));
    Json& player = session.Player();
    FillTickets(player);
    // Read after FillTickets, so that the client gets the refilled bag.
    changes["bagInfo"] = player["bagInfo"];
    // Resets the counts of today's fights. The client needs each entry by name, as it keeps the counts of all
    // others.
    for (const char* key : {"teamChapterAwardCountInfo", "trialStoryCount", "chaoticDailyCountInfo"}) {
        for (Json& entry : player[key]) {
            for (const char* count : {"count", "buy", "fightCount"}) {
                // An entry with count 3 and fightCount 2 gets 0 in both, and no buy is added to
                // it.
                if (entry.contains(count)) entry[count] = 0;
            }
        }
        changes[key] = player[key];
    }
    return changes;
}

}  // namespace lordward::server
