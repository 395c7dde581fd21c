// The end of a day of the guild war: the ranking of the guilds, and the rewards for it.
#include <algorithm>

#include "game_config_rank_reward.pb.h"
#include "game_config_society_war_point.pb.h"
#include "game_config_society_war_point_reward.pb.h"
#include "net/codes/guild.h"
#include "server/requests/guild/guild_features.h"
#include "server/requests/guild/guild_war.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {

// These select the bands of GameConfigRankReward, which holds both kinds of reward.
constexpr int rankReward = 8, joinReward = 9;
// Zero, the default, means that there is nothing to claim.
constexpr int claimable = 10, claimed = 20;

// All guilds of the war, ranked by score.
Json Ranking(const Session& session) {
    // War brings owners and scores up to date first, so the ranking is that of the present moment,
    // or of the end if the war is over.
    const Json& war = War(session);
    Json rows = Json::array();
    for (const auto& [id, score] : war["scores"].items()) {
        std::int64_t speed = 0;
        for (const auto& row : Rows<GameConfigSocietyWarPoint>(session.world).root()) {
            if (war["points"][std::to_string(row.id())]["owner"] == id) speed += row.productivity();
        }
        Json guild = Standing(session, id);
        guild.update({{"credit", score}, {"productivity", speed}});
        rows.push_back(guild);
    }
    // Guilds with equal scores keep their order and still get different ranks: 500, 300 and 300
    // become 1, 2 and 3.
    std::stable_sort(rows.begin(), rows.end(),
                     [](const Json& a, const Json& b) { return a["credit"] > b["credit"]; });
    for (std::size_t i = 0; i < rows.size(); ++i) rows[i]["rank"] = i + 1;
    return rows;
}

Json MyStanding(const Session& session) {
    const std::string mine = MyGuild(session);
    for (const Json& row : Ranking(session)) {
        if (row["societyId"] == mine) return row;
    }
    return {{"rank", -1}};
}

bool IsPaymentDue(const Json& player) {
    return player.value("societyBattleRankReward", 0) == claimable ||
           player.value("joinSocietyBattleReward", 0) == claimable;
}

// The rewards' window first asks for all guilds, and then for the player's own. Both answers are about the
// last war as long as the player can claim something for it.
void SendAllRanks(Session& session, const Json&, Reply& out) {
    Json& player = session.Player();
    const Json last = player.value("lastWar", Json::array());
    const bool isLast = IsPaymentDue(player) && !last.empty();
    // Tells SendMyRank, which comes next, which war this answer was about.
    player["looksAtLastWar"] = isLast;
    out.Push(NetCall::SOCIETY_WAR_RANK, isLast ? last : Ranking(session));
}

void SendMyRank(Session& session, const Json&, Reply& out) {
    Json& player = session.Player();
    Json standing = MyStanding(session);
    // Only the rank is taken from the last war; the rest of the row is the present standing.
    if (player.value("looksAtLastWar", false)) standing["rank"] = player["lastWarRank"];
    // The note holds for one answer, so asking again without the list gives the present rank.
    player["looksAtLastWar"] = false;
    out.Push(NetCall::SOCIETY_WAR_RANK, standing);
}

// Raises only the guild coins, by what GuildBonus returns for their number. Other items pass
// unchanged.
std::vector<Item> WithBonus(const Session& session, std::vector<Item> rewards) {
    for (Item& reward : rewards) {
        if (reward.type == GuildCoins) reward.num += GuildBonus(session, warCoins, reward.num);
    }
    return rewards;
}

// Both ends of a band belong to it: one from 4 to 10 covers ranks 4 and 10. A rank outside all
// bands gives an empty list.
std::vector<Item> RankReward(Session& session, int type) {
    const int rank = session.Player().value("lastWarRank", 0);
    const auto* row = FindRow<GameConfigRankReward>(session.world, [&](const auto& band) {
        return band.type() == type && band.rankstart() <= rank && rank <= band.rankend();
    });
    return row ? WithBonus(session, Price(row->rewardinfo())) : std::vector<Item>{};
}

void Claim(Session& session, const char* key, int type, Reply& out) {
    Json& player = session.Player();
    // A missing state counts as zero and is refused like a claimed one. The change to claimed
    // below makes a second request fail here.
    if (player.value(key, 0) != claimable) throw Refusal{AlreadyReceived};
    out.Give(player, RankReward(session, type));
    out.Change(player, {{key, claimed}});
}

// Sends the reward by mail but leaves the state as it is, so the caller must set a new one, or the
// next call would pay again.
void PayUnclaimed(Session& session, const char* key, int type, const std::string& title) {
    if (session.Player().value(key, 0) != claimable) return;
    const std::vector<Item> reward = RankReward(session, type);
    if (!reward.empty()) Write(session, "goals", reward, "[mail:function_name_50]: [mail:" + title + "]");
}

// Pays a reward for each point that the guild holds at the end of the war.
void PayPoints(Session& session) {
    const Json& war = War(session);
    std::vector<Item> rewards;
    for (const auto& point : Rows<GameConfigSocietyWarPoint>(session.world).root()) {
        if (war["points"][std::to_string(point.id())]["owner"] != MyGuild(session)) continue;
        // The reward depends on the level of the point, and a level without a row brings nothing.
        const auto* row = FindRow<GameConfigSocietyWarPointReward>(
            session.world, [&](const auto& each) { return each.level() == point.level(); });
        if (!row) continue;
        for (const Item& item : Price(row->rewardinfo())) AddItem(rewards, item);
    }
    // All points share one mail, and the bonus is applied to the collected items. A guild without
    // points gets no mail.
    if (!rewards.empty()) Write(session, "war", WithBonus(session, rewards));
}

}  // namespace

void PayWarRewardsLeft(Session& session) {
    PayUnclaimed(session, "societyBattleRankReward", rankReward, "society_rank_reward");
    PayUnclaimed(session, "joinSocietyBattleReward", joinReward, "society_join_reward");
}

// The ranking and rank of the first player are stored for all, so the players must belong to the
// same guild.
void PayWar(std::vector<Session>& players) {
    if (players.empty()) return;
    const Json ranking = Ranking(players[0]), rank = MyStanding(players[0])["rank"];
    for (Session& session : players) {
        Json& player = session.Player();
        // RankReward reads lastWarRank, so this must run before the new rank is stored. A player
        // who was second and is now fifth still gets the old reward for second place.
        PayWarRewardsLeft(session);  // the new rewards take their place
        player["lastWar"] = ranking;
        player["lastWarRank"] = rank;
        PayPoints(session);
        // The rank reward is open to each player here, but the one for joining needs at least one
        // battle in societyBattleCount.
        player.update({{"societyBattleRankReward", claimable},
                       {"joinSocietyBattleReward", player["societyBattleCount"] > 0 ? claimable : 0},
                       {"currentSocietyPointId", 0}});
    }
}

const AtFirst atFirst{{"lastWar", Json::array()},
                      {"lastWarRank", 0},
                      {"looksAtLastWar", false},
                      {"joinSocietyBattleReward", 0},
                      {"societyBattleRankReward", 0}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::JOIN_SOCIETY_BATTL_EREWARD) = [](Session& session, const Json&, Reply& out) {
        Claim(session, "joinSocietyBattleReward", joinReward, out);
    };
    on(NetProtocol::SOCIETY_BATTLE_RANK_REWARD) = [](Session& session, const Json&, Reply& out) {
        Claim(session, "societyBattleRankReward", rankReward, out);
    };
    on(NetProtocol::SOCIETY_WAR_TIME_RANK) = [](Session& session, const Json&, Reply& out) {
        // The ranking is sorted, so cutting from its end leaves the best four, or all if there are
        // fewer.
        constexpr std::size_t topCount = 4;
        Json top = Ranking(session);
        while (top.size() > topCount) top.erase(top.size() - 1);
        out.Push(NetCall::SOCIETY_WAR_RANK, top);
    };
    on(NetProtocol::SOCIETY_WAR_RANK) = SendAllRanks;
    on(NetProtocol::SOCIETY_WAR_MY_RANK) = SendMyRank;
});

}  // namespace lordward::server
