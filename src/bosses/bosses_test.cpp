#include <algorithm>
#include <glm/geometric.hpp>

#include "battle/battle_manager.h"
#include "battle/calculate/skill_kinds.h"
#include "battle/modes/layout_of.h"
#include "bosses/wild/wild_boss_manager.h"
#include "bosses/world/world_boss_manager.h"
#include "config/load_table.h"
#include "engine/core/test_data_folder.h"
#include "foundation/text_format.h"
#include "game_config_skill_level.pb.h"
#include "game_config_society_boss.pb.h"
#include "game_config_wild_boss.pb.h"
#include "net/net_cmd_manager.h"
#include "net/net_receive_manager.h"
#include "player/player_test.h"
#include "ui/scenes/kx_scene_manager.h"

namespace lordward {
namespace {

struct BossesTest : PlayerTest {
    BossesTest() {
        SceneObject::Create("scenes")->Add<KXSceneManager>();
        World().Init();
        Wild().Init();
        NetCmdManager::Instance().InitCmd();
        Player().GpId = "me";
    }
    static WorldBossManager& World() { return WorldBossManager::Instance(); }
    static WildBossManager& Wild() { return WildBossManager::Instance(); }
    static void Receive(int code, const std::string& data) {
        const std::string text = FormatText(R"({{"notifyList":[{{"resCmd":{0},"data":{1}}}]}})", code, data);
        NetReceiveManager::Instance().HandleNormalCommand(Json(text), true);
    }
    static std::string Bag(const char* id, int age, bool isOpen) {
        return FormatText(R"({{"id":"{0}","createTime":{1},"expiredTime":{2},"status":{3}}})", id, now - age,
                          now - age + 600, int(isOpen));
    }
};

TEST_F(BossesTest, UnopenedRedBagsComeFirstAndOldOnesGo) {
    const Heard changes(SceneEvent::UPDATE_WORLD_BOSS_RED_BAG);
    Receive(56020, "[" + Bag("opened", 500, true) + "," + Bag("young", 10, false) + "," +
                       Bag("old", 100, false) + "," + Bag("expired", 600, false) + "]");
    std::vector<std::string> ids;
    for (const auto& bag : World().GetWorldBossRedBags()) ids.push_back(bag.id);
    EXPECT_EQ(ids, (std::vector<std::string>{"old", "young", "opened"}));
    EXPECT_EQ(changes.times, 0);

    Receive(56021, "[" + Bag("old", 100, true) + "]");
    EXPECT_EQ(changes.times, 1);
    EXPECT_EQ(World().GetWorldBossRedBags().front().id, "young");
    GameManager::Instance().SetCurrentTime(now + 600);
    EXPECT_TRUE(World().GetWorldBossRedBags().empty());
}

TEST_F(BossesTest, ASettlementIsToldOnceAfterTheBattleAndToItsPlayerAlone) {
    std::vector<int> ranks;
    Wild().showKilled = [&ranks](const JsonValue& killed) { ranks.push_back(killed.Get("rank").GetInt()); };
    BattleManager::Instance().SetIsOnBattle(true);
    Receive(50007, R"([{"type":23,"rank":2,"configId":1}])");
    QZMsgDispatcher::FireMsg(SceneEvent::START_NEW_SCENE);
    EXPECT_TRUE(ranks.empty());
    Wild().CreateKillPanel();  // the result is shown
    Wild().CreateKillPanel();
    EXPECT_EQ(ranks, std::vector{2});

    Receive(50007, R"([{"type":23,"rank":3,"configId":1}])");
    BattleManager::Instance().SetIsOnBattle(false);
    Player().GpId = "another";
    QZMsgDispatcher::FireMsg(SceneEvent::START_NEW_SCENE);
    EXPECT_EQ(ranks, std::vector{2});

    // A window that opens on the way to another scene ends with the old one.
    KXSceneManager::GetInstance().LoadScene(std::make_shared<KXScene>("next", KXSceneType::MainScene));
    Receive(50007, R"([{"type":23,"rank":4,"configId":1}])");
    EXPECT_EQ(ranks, std::vector{2});
    KXSceneManager::GetInstance().LoadFinished();
    EXPECT_EQ(ranks, (std::vector{2, 4}));
}

WildBossConfig News(const char* bossId, int logs, std::int64_t newest) {
    JsonValue json = JsonValue::Object(), all = JsonValue::Array();
    for (int i = 0; i < logs; ++i) {
        JsonValue log = JsonValue::Object();
        log.Add("type", 1).Add("time", newest - i);
        all.Add(log);
    }
    json.Add("id", bossId).Add("allLogs", all);
    return WildBossConfig(json);
}

TEST_F(BossesTest, EachWildBossHasALogOfItsOwnAndTheNewestStay) {
    WildBossLog& log = Wild().log;
    log.Add(News("a", 45, now - 100));
    log.Add(News("a", 10, now));
    EXPECT_EQ(log.All().size(), 50);
    EXPECT_EQ(log.LastLoadTime(), now);
    WildBossLog again;
    again.Load("a");
    EXPECT_EQ(again.All().size(), 50);

    log.ChooseBoss("b");
    EXPECT_TRUE(log.All().empty());
    EXPECT_EQ(log.LastLoadTime(), 0) << "all that happened around the other boss is asked for";
}

// Heroes hit a standing boss at any distance, but a skill that strikes around its hero has a limited range.
TEST_F(BossesTest, EverySkillReachesAStandingBossFromEveryPedestal) {
    const TestDataFolder folder;
    float reach = 100;
    for (const SkillLevelEntity& skill : LoadTable<GameConfigSkillLevel>().root()) {
        constexpr int firstOfTheArena = 6;
        const SkillKind* kind = FindSkillKind(skill.skilldamagetype());
        if (skill.skillid() % 10 >= firstOfTheArena || !kind || !(kind->traits & SkillKind::AroundCaster))
            continue;
        reach = std::min(reach, float(skill.damagerange(0)));
    }
    const auto expectNear = [reach](const auto& boss) {
        const Vector3 place = ToVector3(boss.birthtipsposition(0));
        for (const auto& pedestal : boss.tower()) {
            EXPECT_LE(glm::distance(ToVector3(pedestal), place), reach) << boss.id();
        }
    };
    std::ranges::for_each(LoadTable<GameConfigSocietyBoss>().root(), expectNear);
    std::ranges::for_each(LoadTable<GameConfigWildBoss>().root(), expectNear);
}

}  // namespace
}  // namespace lordward
