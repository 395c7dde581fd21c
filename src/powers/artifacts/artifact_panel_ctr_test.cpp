/*
 * Fills the player's artifacts through a server message, scrolls the lists of two pages to their
 * end and checks that further news doesn't send them back to the start.
 */
#include "powers/artifacts/artifact_panel_ctr.h"

#include "net/net_cmd_manager.h"
#include "net/net_receive_manager.h"
#include "player/player_test.h"

namespace lordward {
namespace {

// The window is filled again whenever the server sends something.
TEST_F(PlayerTest, NewsLeaveTheListsOfTheArtifactWindowWhereTheyStand) {
    ArtifactManager::Instance().Init();
    NetCmdManager::Instance().InitCmd();
    // Ten artifacts, enough to scroll. The first is worn by hero 70003, so CreateByHero finds
    // something to show; the other nine are free and can be given up.
    std::string artifacts;
    for (int i = 0; i < 10; ++i) {
        artifacts += std::string(i > 0 ? "," : "") + R"({"uuid":")" + std::to_string(i) +
                     R"(","artifactId":40309,"grade":1,"maxLevel":10,"heroId":)" + (i > 0 ? "0" : "70003") +
                     R"(,"talentList":[{"talentId":1},{"talentId":2},{"talentId":3},{"talentId":4}]})";
    }
    NetReceiveManager::Instance().HandleNormalCommand(
        Json(R"({"notifyList":[{"resCmd":62001,"data":[)" + artifacts + "]}]}"), true);
    auto* window = ArtifactPanelCtr::CreateByHero(70003);
    for (const ArtifactTab tab : {ArtifactTab::Info, ArtifactTab::Breach}) {
        const auto place = static_cast<std::size_t>(tab);
        window->tabBtns[place]->SetValue(true);
        // Gives the page time to lay out its list before it is scrolled.
        Run(0.5f);
        auto* list = window->pages[place]->Owner()->GetBelow<ScrollView>();
        list->SetDragAmount(0, 1);
        NetReceiveManager::Instance().onData();
        Run(0.1f);
        // Fails if the refill puts the list back at its beginning.
        EXPECT_FALSE(list->IsAtStart());
    }
}

}  // namespace
}  // namespace lordward
