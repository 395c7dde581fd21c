// Buttons, tasks and tips lead to functions by their numbers. Without this test, a number that leads nowhere
// would first be noticed by a player.
#include <gmock/gmock.h>

#include "boot/startup/start_client.h"
#include "config/load_table.h"
#include "config/vorn_data_config_manager.h"
#include "engine/app/options.h"
#include "engine/core/data_folder.h"
#include "engine/core/test_data_folder.h"
#include "game_config_function.pb.h"
#include "ui/navigation/goto_fuc_manager.h"

namespace lordward {
namespace {

// The main screen itself, windows of the login screen, a page of the shop, and names without a window.
constexpr int nowhere[] = {WndType::Main, WndType::ServerList, WndType::VipPanel, WndType::Monster,
                           WndType::MonsterPalace};

TEST(Functions, LeadToAWindow) {
    TestDataFolder folder;
    AppOptions::Current().data = DataFolder::Path();
    StartClient();
    VornDataConfigManager::GetInstance().Init();
    GotoFucManager::Instance().Init();
    std::vector<std::string> lost;
    for (const FunctionEntity& row : LoadTable<GameConfigFunction>().root()) {
        if (std::ranges::count(nowhere, row.Id())) continue;
        const auto way = GotoFucManager::Instance().FindWay(row.Id());
        if (!way || !GotoFucManager::Registered().openers.contains(way->Id)) {
            lost.push_back(std::to_string(row.Id()) + " " + row.FunctionName());
        }
    }
    EXPECT_THAT(lost, testing::IsEmpty());
}

}  // namespace
}  // namespace lordward
