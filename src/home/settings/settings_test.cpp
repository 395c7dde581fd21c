/*
 * Tests the settings windows through real clicks on their buttons. The cases cover a switch that
 * survives a new Init, the turning of pages, the experience text at a middle and at the top level,
 * and the room that the templates give to the words of another language.
 */
#include "config/language_tool.h"
#include "config/vorn_data_config_manager.h"
#include "engine/templates/templates.h"
#include "engine/ui/touch.h"
#include "game_config_player_level.pb.h"
#include "home/settings/game_set_page.h"
#include "home/settings/language_ctrl.h"
#include "home/settings/person_info_ctrl.h"
#include "home/settings/player_info_set_panel_ctrl.h"
#include "net/session_manager.h"
#include "net/socket_io_manager.h"
#include "player/player_test.h"
#include "ui/controls/lock_toggle_ctrl.h"
#include "ui/controls/property_ctr.h"
#include "ui/start_interface.h"

namespace lordward {
namespace {

// Each test gets a fixture of its own, whose constructor puts a SocketIOManager into the scene
// before the test body runs.
struct SettingsTest : PlayerTest {
    SettingsTest() { SceneObject::Create("net")->Add<SocketIOManager>(); }
};

TEST_F(SettingsTest, SwitchesAreKeptAndPagesTurn) {
    SessionManager& session = SessionManager::GetInstance();
    session.Init();
    auto* window = PlayerInfoSetPanelCtrl::Create(PlayerInfoSetPanelCtrl::PageType::GameSet);
    Run(0.3f);
    auto* page = window->gameSetPart->Get<GameSetPage>();
    ASSERT_TRUE(page);

    const bool wasOn = session.IsMusicOn();
    Touch::Click(page->musicCtrl->Owner());
    // Init runs again before the comparison, so the test also fails if a fresh Init brings the old
    // value back.
    session.Init();
    EXPECT_NE(session.IsMusicOn(), wasOn);

    Touch::Click(window->pageCtrl[0]->Owner());
    EXPECT_FALSE(window->gameSetPart->IsActive());
    EXPECT_TRUE(window->personInfoPart->IsActive());
}

TEST_F(SettingsTest, ShowsTheWayToTheNextLevel) {
    // Level 2 starts at 1000 and level 3 at 1500. There is no level 4, which makes level 3 the
    // highest.
    GiveTable<GameConfigPlayerLevel>(
        "root { level: 1 } root { level: 2 exp: 1000 } root { level: 3 exp: 1500 }");
    LoadTables();
    PlayerInfo::Instance().Level = 2;
    PlayerInfo::Instance().Exp = 1200;
    auto* window = PlayerInfoSetPanelCtrl::Create(PlayerInfoSetPanelCtrl::PageType::PersonInfo);
    auto* person = window->personInfoPart->Get<PersonInfoCtrl>();
    person->ShowData();
    // 1200 - 1000 = 200 of the 1500 - 1000 = 500 that level 2 takes.
    EXPECT_EQ(person->propertyCtrlArr[1]->propertyValueLab->Text(), "200/500");
    PlayerInfo::Instance().Level = 3;
    person->ShowData();
    EXPECT_EQ(person->propertyCtrlArr[1]->propertyValueLab->Text(), LanguageTool::GetText("full_level_text"));
}

TEST_F(SettingsTest, ANewLanguageHasRoomForItsWords) {
    VornDataConfigManager::GetInstance().Init();
    StartInterface();
    const auto choose = [](Ref<SceneObject> LanguageCtrl::*button) {
        auto* panel = LanguageCtrl::Create([] {});
        // The buttons are bound in OnStart, so the panel gets some time to start before the click.
        Run(0.3f);
        Touch::Click((panel->*button).Get());
    };
    // The row that tells when the day's rewards are sent is as long as its text.
    const auto room = [] {
        float width = 0;
        for (Label* label : Templates::Find("LostCloisterPanel")->GetAllBelow<Label>(true))
            width += label->Width();
        return width;
    };
    // Chinese is chosen explicitly, so that the first width does not depend on the language that
    // was set before.
    choose(&LanguageCtrl::chBtn);
    const float before = room();
    choose(&LanguageCtrl::enBtn);
    EXPECT_GT(room(), before);
    // Goes back to Chinese, so that the English texts do not carry over into later tests.
    choose(&LanguageCtrl::chBtn);
}

}  // namespace
}  // namespace lordward
