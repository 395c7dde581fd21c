/*
 * Checks the two sorting functions of the war records with small lists made by hand. The ranking
 * test covers a guild that is missing from the list and one that is in it; the member test sorts
 * the same list twice, so its second result builds on the first.
 */
#include "guild/war/war_records.h"

#include <gtest/gtest.h>

#include "foundation/json_utility.h"
#include "foundation/text_format.h"

namespace lordward {
namespace {

WarSocirtyInfo Guild(const char* id, std::int64_t score, int rank = 0) {
    WarSocirtyInfo guild;
    guild.SocietyId = id;
    guild.Score = score;
    guild.Rank = rank;
    return guild;
}

TEST(WarRanking, OnesOwnGuildTakesThePlaceThatItDeserves) {
    struct Case {
        std::int64_t score;
        int place;
        std::vector<int> others;
    };
    // The listed guilds score 100, 80 and 50. A score of 70 takes place 3 from the last one, 40
    // passes nobody and keeps the 12 it came with, and 200 pushes all three down.
    for (const Case& expected : {Case{70, 3, {1, 2, 4}}, Case{40, 12, {1, 2, 3}}, Case{200, 1, {2, 3, 4}}}) {
        std::vector<WarSocirtyInfo> guilds{Guild("a", 80), Guild("b", 100), Guild("c", 50)};
        WarSocirtyInfo mine = Guild("me", expected.score, 12);
        EXPECT_FALSE(RankSocieties(guilds, mine));
        EXPECT_EQ(mine.Rank, expected.place);
        std::vector<int> others;
        for (const auto& guild : guilds) others.push_back(guild.Rank);
        EXPECT_EQ(others, expected.others);
    }
    // The list still has the old score of 10 for the player's guild. It can only come first if the
    // 90 is copied into its entry before sorting.
    std::vector<WarSocirtyInfo> guilds{Guild("a", 80), Guild("me", 10)};
    WarSocirtyInfo mine = Guild("me", 90);
    EXPECT_TRUE(RankSocieties(guilds, mine));
    EXPECT_EQ(guilds.front().SocietyId, "me");
}

TEST(WarMembers, WhoCanFightComesFirst) {
    std::vector<SocietyWarMemberInfo> members;
    const auto add = [&](const char* id, int status, int fights, std::int64_t power) {
        members.emplace_back(JsonUtility::ToObject(
            FormatText(R"({{"gpId":"{0}","status":{1},"availableCount":{2},"battleSword":{3}}})", id, status,
                       fights, power)));
    };
    // This power doesn't fit in 32 bits, so the test also notices a value that is cut short on the
    // way. With no fights left, even this power doesn't keep the member from the last place.
    add("tired", -10, 0, 9'000'000'000);
    add("guard", 3, 5, 100);
    add("team", -5, 5, 100);
    add("weak", -10, 1, 100);
    add("strong", -10, 1, 9'000'000'000);
    const auto order = [&] {
        std::string ids;
        for (const auto& member : members) ids += member.GpId + " ";
        return ids;
    };
    SortWarMembers(members, false);
    EXPECT_EQ(order(), "strong weak team guard tired ");
    SortWarMembers(members, true);
    // "team" and "guard" tie with 5 fights and a power of 100 each. "guard" was added first, but
    // the sort before this one put "team" ahead, and the stable sort keeps that.
    EXPECT_EQ(order(), "team guard strong weak tired ");
}

}  // namespace
}  // namespace lordward
