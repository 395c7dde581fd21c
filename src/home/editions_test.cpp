// The publishing editions, each from its first start to the main screen.
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <filesystem>

#include "engine/core/test_data_folder.h"
#include "engine/graphics/image.h"
#include "home/edition_steps.h"
#include "home/play_steps.h"
#include "net/session_manager.h"
#include "publishing/hall/qq_game_mgr.h"
#include "publishing/sdk_type.h"

namespace lordward {
namespace {

// One run of the test below: the start settings that choose an edition, the steps to play in it,
// and the account type the session must have at the end. The name becomes part of the test's name,
// so it must be unique and made of letters and digits.
struct Edition {
    std::string name;
    std::vector<std::string> settings;
    std::string steps;
    int accountType;
};

// Settings for an edition whose login goes through a kit. Kit("8", "late") gives platformType=8
// and kitAnswer=late; without a second argument the kit answers now.
const std::vector<std::string> Kit(const std::string& edition, const std::string& answer = "now") {
    return {"platformType=" + edition, "isThirdSDK=true", "SdkType=303", "kitAnswer=" + answer};
}

class EditionsTest : public testing::TestWithParam<Edition> {};

// Each edition gets an empty data folder and a server of its own, so that it really is a first
// start. Checking the account type as well catches a run that reaches the main screen through the
// wrong way to log in.
TEST_P(EditionsTest, LogInAndReachTheMainScreen) {
    const TestDataFolder folder;
    server::GameServer server;
    server.Start();
    EXPECT_EQ(PlaySteps(server, GetParam().steps, nullptr, GetParam().settings), 0);
    EXPECT_EQ(SessionManager::GetInstance().GetAccountType(), GetParam().accountType);
}

std::vector<Edition> AllEditions() {
    // The editions with a way of their own, written out by hand. The late kit plays the ordinary
    // steps of edition 8 with six seconds of sleep put in before the start button is awaited.
    std::vector<Edition> editions = {
        {"Own", {"platformType=0"}, EnterEdition(0), SdkType::QuickGame},
        {"StoreWithTwoWays", Kit("3"), EnterEdition(3), SdkType::WX},
        {"PartnerWithThreeWays", Kit("6"), EnterEdition(6), SdkType::Ravo},
        {"GameHall", {"platformType=11"}, EnterEdition(11), SdkType::QQGame},
        {"AbroadAsAGuest", Kit("28"), EnterEdition(28), SdkType::QuickGame},
        {"AbroadWithANetworkOnSecondThoughts", Kit("28"),
         readNews + "wait guestBtn 30\nsleep 0.5\ntap closeBtn\nsleep 0.5\ntap againLoginBtn\n" +
             "wait googleBtn 30\nsleep 0.5\ntap googleBtn\n" + startGame + enterMainScreen,
         SdkType::Google},
        {"KitThatIsLate", Kit("8", "late"), readNews + "sleep 6\n" + startGame + enterMainScreen,
         SdkType::GuoNei},
    };
    // These are the numbers from 1 to 29 without 3, 6, 11 and 28, which the list above covers
    // along with 0. Edition 8 is in both, here with a kit that answers at once.
    for (const int number :
         {1, 2, 4, 5, 7, 8, 9, 10, 12, 13, 14, 15, 16, 17, 18, 19, 20, 21, 22, 23, 24, 25, 26, 27, 29}) {
        const std::string edition = std::to_string(number);
        // EnterEdition picks the steps: 16 lies between 15 and 25 and taps checkBoxBtn first,
        // while 14 goes straight to the start button.
        editions.push_back({"Kit" + edition, Kit(edition), EnterEdition(number), SdkType::GuoNei});
    }
    return editions;
}

INSTANTIATE_TEST_SUITE_P(, EditionsTest, testing::ValuesIn(AllEditions()),
                         [](const auto& info) { return info.param.name; });

// A guest in the edition for other countries binds an account, gets the reward for it, and is known by that
// account from then on.
TEST(OverseasTest, AGuestBindsAnAccountAndComesBackWithIt) {
    const TestDataFolder folder;
    server::GameServer server({.tables = BINARY_DIR "/assets/Config"});
    server.Start();
    // The way through giftsBtn is taken twice. The first time, the button in the reward panel
    // leads to OverseasBindPanel, where the account is bound; the second time, it claims the
    // reward.
    const std::string bind =
        "wait giftsBtn 10\ntap giftsBtn\nsleep 0.5\ntap bindBtn\nwait OverseasBindRewardPanel\nsleep "
        "0.5\ntap "
        "bindBtn#2\n"
        "wait OverseasBindPanel\nsleep 0.5\ntap googleBtn\nsleep 1\n"
        "tap giftsBtn\nsleep 0.5\ntap bindBtn\nwait OverseasBindRewardPanel\nsleep 0.5\ntap bindBtn#2\nsleep "
        "1\n";
    // Switches the account and logs in again from the news onwards. The last steps wait for
    // storyBtn without enterGameBtn, which only a new player taps.
    const std::string leave =
        "open OverseasBindPanel\nsleep 0.5\ntap switchBtn\nsleep 0.5\ntap confirmBtn\n" + readNews +
        "wait guestBtn\nsleep 0.5\ntap guestBtn\nwait OverseasLoginInfoPanel 10\nsleep 0.5\ntap sureBtn\n" +
        startGame + "wait storyBtn 60\nsleep 0.5\n";
    EXPECT_EQ(PlaySteps(server, EnterEdition(28) + bind + leave, nullptr, Kit("28")), 0);
    // The guest button was tapped on the way back too, yet the session must have the type of the
    // bound account.
    EXPECT_EQ(SessionManager::GetInstance().GetAccountType(), SdkType::Google);
    server.Edit([](server::World& world) {
        // A second player would mean that the return had made a new lord. The assertion also
        // guards begin() on the next line against an empty map.
        ASSERT_EQ(world.players.size(), 1u);
        EXPECT_EQ(world.players.begin()->second["accountRewardInfo"].size(), 1u);
    });
}

TEST(OwnAccountTest, AGuestBindsAnAddressAndFindsHisLordOnAnotherMachine) {
    server::GameServer server({.tables = BINARY_DIR "/assets/Config"});
    server.Start();
    const std::string account = "type accountInput ada@home\ntype passwordInput secret\n";
    const std::string bind = "open BindRewardPanel\nsleep 0.5\ntap bindBtn\nwait signUpBtn\nsleep 0.5\n" +
                             account + "type repasswordInput secret\ntap signUpBtn\nsleep 1\n";
    {
        // The first machine's folder is gone at the end of this scope, while the server lives on.
        // The lord can therefore only come back through the account.
        const TestDataFolder machine;
        EXPECT_EQ(PlaySteps(server, enterAsNewPlayer + bind), 0);
    }
    const TestDataFolder another;
    const std::string logIn = readNews + "wait loginBtn 30\nsleep 0.5\n" + account + "tap loginBtn\n";
    const std::string claim = "open BindRewardPanel\nsleep 0.5\ntap bindBtn\nsleep 1\n";
    EXPECT_EQ(PlaySteps(server, logIn + startGame + "wait storyBtn 60\nsleep 0.5\n" + claim), 0);
    server.Edit([](server::World& world) {
        ASSERT_EQ(world.players.size(), 1u);
        EXPECT_EQ(world.players.begin()->second["accountRewardInfo"].size(), 1u);
        // Makes the server forget everyone while the second machine still remembers its login,
        // which sets up the refusal played below.
        world.accounts.clear();
        world.players.clear();
    });
    // The server no longer accepts the player's login.
    const std::string back = "wait confirmBtn 30\nsleep 0.5\ntap confirmBtn\nsleep 0.5\n";
    EXPECT_EQ(PlaySteps(server, readNews + startGame + back + enterAsNewPlayer), 0);
}

// The shared picture is the card in the middle of the screen.
TEST(SharingTest, ANewHeroGoesIntoThePhotoFolder) {
    const TestDataFolder folder;
    const std::string photos = DataFolder::Path() + "/photos";
    server::GameServer server;
    server.Start();
    // The server pushes a new hero to the client, which opens the panel to share from, so no hero
    // has to be summoned first.
    const std::string share =
        "server push 50300 {\"heroId\":70024,\"level\":1,\"starLevel\":1,\"grade\":1}\n"
        "wait NewHeroPanel 10\nsleep 0.5\ntap shareBtn\nwait SocialSharePanel 10\nsleep 0.5\n"
        "tap saveBtn\nsleep 0.5\ntap shareBtn\nsleep 0.5\n";
    EXPECT_EQ(PlaySteps(server, enterAsNewPlayer + share, nullptr, {"photoFolder=" + photos}), 0);
    const std::filesystem::directory_iterator files(photos);
    // Checked before files is dereferenced, which an iterator at its end doesn't allow.
    ASSERT_NE(files, std::filesystem::directory_iterator());
    EXPECT_EQ(LoadImage(files->path()).width, 812);
}

// A part of a key that looks like another argument doesn't count.
TEST(HallArgumentsTest, KeysAreTakenAsTheyAre) {
    // The path of the program contains "port" too and must not be read as one, and the empty
    // "port=" at the end must leave 10086 in place.
    const HallArguments read = HallArguments::Read(
        {"/opt/port42/game", "port=10086", "appid=123", "id=ABC", "key=port7id=", "pfkey=key=9", "port="});
    EXPECT_EQ(read.port, 10086);
    EXPECT_EQ(read.openId, "ABC");
    EXPECT_EQ(read.key, "port7id=");
    EXPECT_EQ(read.pfKey, "key=9");
}

}  // namespace
}  // namespace lordward
