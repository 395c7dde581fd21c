// The base of tests about the player's data: the managers with the sample tables, and a clock.
#pragma once

#include <google/protobuf/text_format.h>

#include "config/global_config.h"
#include "config/vorn_data_manager.h"
#include "engine/core/test_data_folder.h"
#include "foundation/json_utility.h"
#include "foundation/qz_msg_dispatcher.h"
#include "heroes/hero_manager.h"
#include "home/feature_hooks.h"
#include "items/equipment/equip_manager.h"
#include "items/knapsack_manager.h"
#include "net/game_manager.h"
#include "net/hooks.h"
#include "player/player_info.h"
#include "player/player_manager.h"
#include "publishing/mobile_sdk.h"
#include "ui/interface_test.h"
#include "ui/navigation/goto_fuc_manager.h"

namespace lordward {

struct PlayerTest : InterfaceTest {
    // A fixed time, so that tests can expect exact results for moments before and after it.
    static constexpr std::int64_t now = 1797940000;

    PlayerTest() {
        // The clock is a component, so it is put on an object before Instance() is used to set the
        // time.
        SceneObject::Create("clock")->Add<GameManager>();
        GameManager::Instance().SetCurrentTime(now);
        FillHooksOfLowerLayers();
        FillFeatureHooks();
        MobileSDK::Init();
        LoadTables();
    }

    // Can be called again within a test. PlayerManager then drops what it held, so new tables
    // belong before the login whose data are checked.
    static void LoadTables() {
        GlobalConfig::Instance().Init();
        GotoFucManager::Instance().Init();
        PlayerManager::Instance().Init();
        HeroManager::Instance().Init();
        EquipManager::Instance().Init();
        KnapsackManager::Instance().Init();
    }

    // Replaces a table's rows, given as text. They count from the next LoadTables on.
    template <class Table>
    static void GiveTable(const std::string& rows) {
        Table table;
        // A failed ASSERT leaves only this function; the test itself goes on with the old rows.
        ASSERT_TRUE(google::protobuf::TextFormat::ParseFromString(rows, &table));
        // The table is stored under the name of its message type.
        VornDataManager::WriteData(Table::descriptor()->name(), table, VornDataManager::CONFIG_FILE_FORMAT);
    }

    static JsonValue Json(const std::string& text) { return JsonUtility::ToObject(text); }
    // Takes the whole path of a login, so fields that the text leaves out may lose what an earlier
    // login set.
    static void Login(const std::string& text) { Player().NetLoadInfo(Json(text)); }
    // The data must be JSON text themselves, as they are put into the message unchanged.
    static void Push(const std::string& data) { Player().PlayerInfoAdd(Json(R"({"data":)" + data + "}")); }

    static PlayerInfo& Player() { return PlayerInfo::Instance(); }
    static PlayerManager& Tables() { return PlayerManager::Instance(); }
    static KnapsackManager& Bag() { return KnapsackManager::Instance(); }

    // Counts how often an event is fired during the object's life.
    struct Heard {
        // Members are initialized before the body runs, so count is ready here although it is
        // declared further down.
        explicit Heard(std::string_view name) : event(name) { QZMsgDispatcher::RegisterMsg(event, count); }
        // Without this the dispatcher would keep a delegate whose captured this points to a dead
        // object. For the same reason a Heard mustn't be copied or moved.
        ~Heard() { QZMsgDispatcher::RemoveMsg(event, count); }
        std::string event;
        int times = 0;
        std::vector<int> numbers;  // numbers of the last event
        SystemDelegate::WithParams count = [this](const Params& params) {
            ++times;
            numbers.clear();
            for (const Boxed& param : params) {
                // Both integer types go into one list in the order of the parameters; other types
                // are left out, so positions in numbers may differ from those in params.
                if (const int* number = param.If<int>()) numbers.push_back(*number);
                if (const auto* number = param.If<std::int64_t>()) numbers.push_back(int(*number));
            }
        };
    };

  private:
    // Members exist before the constructor's body runs, so the folder is there for the first
    // LoadTables and lasts as long as the test object.
    TestDataFolder folder_;
};

}  // namespace lordward
