/*
 * Plays the guild's windows from end to end. A test hands Play a script of taps, typed text, waits
 * and server commands, and expects 0 back; several tests then read SocietyManager or PlayerInfo to
 * see what the script has led to. GuildPlay prepares the player's data through the function it
 * gives to ChallengeTest. In the scripts, server hold and server release delay an answer, and
 * server push sends a change that the player hasn't asked for.
 */
#include "campaign/challenge_test.h"
#include "guild/society_manager.h"
#include "player/player_info.h"

namespace lordward {
namespace {

constexpr char toTheGuild[] = "tap guildBtn\nsleep 0.5\n";

SocietyManager& Guild() { return SocietyManager::Instance(); }

struct GuildPlay : ChallengeTest {
    // Changes the player's record on the server's side: both his experience and his number of the
    // items of type 10004 are set to the same high value.
    GuildPlay()
        : ChallengeTest([](server::Json& player) {
              constexpr int levelEnough = 200000;  // places the player above members who join meanwhile
              player["exp"] = levelEnough;
              for (server::Json& item : player["bagInfo"]) {
                  if (item["type"] == 10004) item["num"] = levelEnough;
              }
          }) {}
};

// The search for a guild's name works before the list of guilds has come.
TEST_F(GuildPlay, FromTheListIntoTheYardAndOutAgain) {
    // The hold ends only after the search has been tapped, so the name is looked up while the list
    // is still missing.
    ASSERT_EQ(
        Play("server hold 22502\n" + std::string(toTheGuild) +
             "type lookForInput Copper\ntap lookForBtn\nsleep 0.5\nserver release\nsleep 3\n"
             "tap addBtn\nwait SocietyMainPanel\n"
             "sleep 0.5\ntap signInBtn\nsleep 0.5\ntap ways_0/signInBtn\nsleep 1\ntap sureBtn\nsleep 0.5\n"),
        0);
    EXPECT_EQ(Guild().GetInfo()->name, "The Copper Kettle");
    EXPECT_EQ(PlayerInfo::Instance().SocietyDonationCount, 1);
    // The second script goes on from the state of the first: guildBtn leads into the guild at
    // first, and to SocietyListWnd once the player has left.
    EXPECT_EQ(Play(std::string(toTheGuild) +
                   "tap societyInfoBtn\nsleep 0.5\ntap tabs_2\nsleep 0.5\ntap tabs_1\nsleep 0.5\n"
                   "tap outBtn\nsleep 0.5\ntap confirmBtn\nsleep 1\ntap guildBtn\nwait SocietyListWnd\n"),
              0);
    EXPECT_FALSE(Guild().hasSociety());
}

TEST_F(GuildPlay, WhoTapsTwiceHasAskedToJoin) {
    const std::string tap = "tap @1108,242\nsleep 0.2\n";
    // The taps aim at a point and not at a button's name, so the second lands on whatever the
    // first has left there. The script must then find cancelBtn, and applyBtn again after the
    // cancelling.
    EXPECT_EQ(Play(toTheGuild + ("sleep 1\n" + tap) + tap + "tap cancelBtn\nsleep 2\ntap applyBtn\n"), 0);
}

TEST_F(GuildPlay, AGuildIsFounded) {
    // The list window has a createBtn too, so #2 picks the one in the window that founds the
    // guild.
    ASSERT_EQ(
        Play(std::string(toTheGuild) + "tap createBtn\nsleep 0.5\ntype nameInput Wanderers\ntap createBtn#2\n"
                                       "wait SocietyMainPanel\nsleep 0.5\ntap giftBtn\nsleep 0.5\n"),
        0);
    EXPECT_EQ(Guild().GetInfo()->name, "Wanderers");
    EXPECT_EQ(Guild().GetMySocietyDuty(), SocietyDuty::Lord);
}

// After the windows have closed, the panel below them takes taps again.
TEST_F(GuildPlay, NothingStaysOpenToWhoHasLostHisDutyOrHisGuild) {
    // The first push takes the duty while an officer's window is open, the second takes the guild
    // while the question about leaving is open. The taps on tabs_1 and guildBtn show that the
    // windows beneath are free again.
    EXPECT_EQ(
        Play(std::string(toTheGuild) +
             "tap createBtn\nsleep 0.5\ntype nameInput Wanderers\ntap createBtn#2\n"
             "wait SocietyMainPanel\nsleep 0.5\ntap societyInfoBtn\nsleep 0.5\ntap settingBtn\nsleep 0.5\n"
             "tap changeNameBtn\nwait ChangeSocietyNamePanel\nserver push 50002 {\"societyDuty\":0}\n"
             "sleep 0.5\ntap tabs_1\nsleep 0.5\ntap outBtn\nwait ConfirmDlgTwo\n"
             "server push 50002 {\"societyId\":\"\"}\nsleep 0.5\ntap guildBtn\nwait SocietyListWnd\n"),
        0);
}

// The field stayed empty, and nothing led away from it.
TEST_F(GuildPlay, WhoIsSentAwayOnHisWayToTheBossCanStillLeaveTheField) {
    // The guild is lost 0.2 seconds after the tap on battleBtn, while the battle is still being
    // entered. Its quitBattleBtn must come all the same and lead back to storyBtn.
    EXPECT_EQ(Play(std::string(toTheGuild) +
                   "tap createBtn\nsleep 0.5\ntype nameInput Wanderers\ntap createBtn#2\n"
                   "wait SocietyMainPanel\nsleep 0.5\ntap bossBtn\nwait battleBtn\nsleep 0.5\ntap battleBtn\n"
                   "sleep 0.2\nserver push 50002 {\"societyId\":\"\"}\nwait quitBattleBtn 60\nsleep 1\n"
                   "tap quitBattleBtn\nwait storyBtn 60\n"),
              0);
}

TEST_F(GuildPlay, OfficersDontWriteOverEachOther) {
    // The push comes between the typing and the saving. Saving may send what was changed here, but
    // must not put back the old notice and level limit that the window was opened with.
    EXPECT_EQ(
        Play(std::string(toTheGuild) +
             "tap createBtn\nsleep 0.5\ntype nameInput Wanderers\ntap createBtn#2\n"
             "wait SocietyMainPanel\nsleep 0.5\ntap societyInfoBtn\nsleep 0.5\ntap settingBtn\nsleep 0.5\n"
             "type inMsgInput Mine\ntap typeRightBtn\n"
             "server push 51206 {\"notice\":\"Theirs\",\"inNotice\":\"Theirs\",\"levelLimit\":20}\n"
             "sleep 0.5\ntap saveBtn\nsleep 0.5\n"),
        0);
    EXPECT_EQ(Guild().GetInfo()->joinStatus, 1);
    EXPECT_EQ(Guild().GetInfo()->levelLimit, 20);
    EXPECT_EQ(Guild().GetInfo()->notice, "Theirs");
    EXPECT_EQ(Guild().GetInfo()->inNotice, "Mine");
}

// Taps are ignored until the window has opened, so no second window opens over it.
TEST_F(GuildPlay, WhoAsksForAWindowWaitsForIt) {
    // The last tap on enemyBtn shows that taps are taken again after the wait.
    EXPECT_EQ(Play("open MinePanel\nsleep 0.5\nserver hold 23504\ntap enemyBtn\nsleep 0.2\n"
                   "tap @1228,39\nsleep 0.2\nserver release\nwait MineEnemyPanel\nsleep 0.5\n"
                   "tap MineEnemyPanel/closeBtn\nsleep 0.5\ntap enemyBtn\n"),
              0);
}

TEST_F(GuildPlay, WhoAttacksAPointOfTheWarGathersATeam) {
    // The war's panel is opened by its name, not by taps from the yard.
    EXPECT_EQ(Play(std::string(toTheGuild) +
                   "tap createBtn\nsleep 0.5\ntype nameInput Wanderers\ntap createBtn#2\n"
                   "wait SocietyMainPanel\nopen SocietyWarPanel\nsleep 4\ntap points_0/icon\n"
                   "wait SocietyWarPointPanel\nsleep 4\ntap fightBtn\nwait MyTeamPanel\n"),
              0);
}

}  // namespace
}  // namespace lordward
