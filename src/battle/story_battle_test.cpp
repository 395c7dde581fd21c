// A story battle against the stand-in server, from the request to the result.
#include "battle/battle_test.h"
#include "battle/map/pve_scene.h"
#include "battle/map/tower_bottom.h"
#include "battle/units/agent_hero.h"
#include "campaign/story/story_manager.h"
#include "net/client_fixture.h"
#include "net/codes/arena.h"
#include "net/codes/campaign.h"
#include "net/codes/login.h"
#include "story_chapter_wave_entity.pb.h"

namespace lordward {
namespace {

const StoryChapterWaveEntity* wave;
// The showResult hook fills this; it outlives a single fight, so AwaitResult empties it before it
// waits.
std::optional<std::pair<bool, JsonValue>> result;

struct StoryBattleTest : ClientTest {
    // Points the server at the tables of the build, then picks the wave that WaveFields, Enter and
    // the tests read. The hook keeps the battle's outcome in result, where the tests can look at
    // it.
    StoryBattleTest() {
        server.Edit([](server::World& world) { world.options.tables = BINARY_DIR "/assets/Config"; });
        wave = MonsterManager::Instance().GetChapWaveConfigById("1_1101");
        StoryManager::Instance().battleStoryChapterWaveEntity = wave;
        battleHooks.showResult = [](bool isWin, const JsonValue& data) { result.emplace(isWin, data); };
    }

    // Sends one command and steps the loop until its reply comes, so the tests read as if the
    // calls were synchronous. Without a reply it records a failure that names the code and returns
    // an empty value, and the test goes on.
    JsonValue Ask(int code, const JsonValue& fields = {}) {
        std::optional<JsonValue> answer;
        SocketIOCommand command(code, [&](const JsonValue& reply) { answer = reply; });
        for (const auto& [key, value] : fields.GetDictionary()) command.AddField(key.GetString(), value);
        SocketIOManager::Instance().Send(command);
        EXPECT_TRUE(StepUntil([&] { return answer.has_value(); })) << code;
        return answer.value_or(JsonValue());
    }

    static JsonValue WaveFields() {
        JsonValue fields;
        fields.Add("id", wave->Id()).Add("parentId", wave->ParentId());
        return fields;
    }

    void LogIn() {
        Connect();
        const JsonValue player = NetReceiveManager::ExtractCommand(NetCall::SERVER_CREATE_USER_INFO,
                                                                   Ask(NetProtocol::GET_USER_INFO));
        PlayerManager::Instance().LoadMainHero(player.Get("data").Get("mainHeroInfo"));
        HeroManager::Instance().InitHeroInfo(player.Get("data").Get("heroInfo"));
    }

    // As the map is entered, up to the moment when the player may place heroes.
    void Enter() {
        BattleManager& battle = BattleManager::Instance();
        battle.battleType = BattleType::PveInstance;
        battle.Init(Ask(NetProtocol::ON_LOAD_EMBATTLE_INFO, WaveFields()));
        PveScene scene;
        scene.Init(wave->MapName());
        scene.OnPreLoad();
        scene.OnPostLoad(nullptr);
        // A failed ASSERT leaves only this helper, not the test that called it.
        ASSERT_TRUE(StepUntil([&] { return battle.canDragHero; }));
    }

    // As the deployment bar does it.
    void PlaceHero(int heroId, int towerId) {
        auto hero = HeroUnits::Of(heroId);
        hero->isBattle = true;
        hero->SetTowerId({0, 150, 0}, towerId);
        GameMgr::Instance()->CreatObj(hero);
        // The slot is the tower's number: hero 70003 on tower 2 becomes entry 2. The whole list
        // then goes to the server, since the request carries a full team and not a single change.
        GameMgr::Instance()->battleHeros[std::size_t(towerId)] = heroId;
        JsonValue fields = WaveFields(), team = JsonValue::Array();
        for (int id : GameMgr::Instance()->battleHeros) team.Add(id);
        fields.Add("team", team);
        Ask(NetProtocol::ON_UPDATE_EMBATTLE_INFO, fields);
    }

    // As the battle window does it.
    void Start() {
        BattleManager& battle = BattleManager::Instance();
        const JsonValue entry = NetReceiveManager::ExtractCommand(
            NetCall::ON_LOAD_PVP_BATTLE_INFO, Ask(NetProtocol::ON_STORY_FIGHT, WaveFields()));
        battle.battleId = entry.Get("data").Get("battleId").GetString();
        // The heroes fight with the properties that the server's reply gives them, so each hero in
        // the reply must already have an agent on the field.
        const JsonValue team = entry.Get("data").Get("attack").Get("playerList").Get(0).Get("teamHeros");
        for (const JsonValue& hero : team.GetElements()) {
            battle.agentManager->GetHeroAgentForId(hero.Get("heroId").GetInt())
                ->agentController->InitBattleProp(hero);
        }
        // The flag goes up before BattleStart and the message, and Fight runs only as long as it
        // stays up.
        battle.gameStart = true;
        GameMgr::Instance()->BattleStart();
        QZMsgDispatcher::FireMsg(SceneEvent::ON_BATTLE_START);
    }

    // On a clock of its own, frame by frame; tells what happened when.
    std::string Fight() {
        std::ostringstream events;
        BattleManager& battle = BattleManager::Instance();
        std::size_t monsters = 0;
        int frames = 0;
        // Ends with the battle or after 60 * 180 = 10800 frames, so a fight that never finishes
        // can't hang the test.
        for (; battle.gameStart && frames < 60 * 180; ++frames) {
            Loop::Step(BattleWorld::frame);
            if (!battle.agentManager) break;
            const auto& now = battle.agentManager->GetAgentList(AgentType::MONSTER);
            // Notes only changes: "240:3 " says that from frame 240 on there were three monsters.
            // With the totals below, this makes a text by which two fights can be compared.
            if (now.size() != monsters) events << frames << ":" << (monsters = now.size()) << " ";
        }
        for (const auto& hero : battle.agentManager->GetAgentList(AgentType::HERO)) {
            events << hero->id << " dealt " << hero->heroHurtVaule << ", has anger " << hero->CurAnger
                   << "; ";
        }
        events << "lord " << battle.agentManager->MainHeroAgent()->curHp;
        return events.str();
    }

    void AwaitResult() {
        // Drops the last result, so only one that arrives from here on counts.
        result.reset();
        for (int i = 0; i < 70; ++i) Loop::Step(BattleWorld::frame);
        ASSERT_TRUE(StepUntil([] { return result.has_value(); })) << LogText();
    }

    BattleWorld world;
};

// The reply to a second tap comes while the player places his heroes.
TEST_F(StoryBattleTest, ABattleIsEnteredOnce) {
    LogIn();
    Enter();
    BattleManager& battle = BattleManager::Instance();
    battle.SetIsOnBattle(true);
    // A second Enter that built the field anew would bring another manager, so the same pointer
    // shows that the first field was kept.
    const AgentManager* units = battle.agentManager.get();
    battle.Enter(battle.battleType, battle.battleJson);
    EXPECT_EQ(battle.agentManager.get(), units);
}

TEST_F(StoryBattleTest, TheSameBattleIsWonTheSameWayEveryTime) {
    LogIn();
    Enter();
    EXPECT_EQ(GameMgr::Instance()->battleHeros.size(), std::size_t(wave->tower().size()));
    PlaceHero(70003, 2);
    PlaceHero(70009, 1);
    // PlaceHero has sent the team to the server, so the field can be cleared here, and each fight
    // below enters afresh without placing heroes again.
    BattleManager::Instance().Clear(true);

    std::vector<std::string> fights;
    for (unsigned seed : {1u, 1u, 2u}) {
        Enter();
        // Seeded after Enter and before Start, so whatever entering draws from the generator
        // doesn't shift the fight.
        Random::Seed(seed);
        Start();
        fights.push_back(Fight());
        AwaitResult();
        EXPECT_TRUE(result->first) << fights.back() << LogText();
        EXPECT_EQ(result->second.Get("star").GetInt(), 3) << fights.back();
        BattleManager::Instance().Clear(true);
    }
    EXPECT_EQ(fights[0], fights[1]);
    // Another seed has to change the text, or the equality above would prove nothing about chance.
    EXPECT_NE(fights[0], fights[2]);
}

TEST_F(StoryBattleTest, TheBattleIsLostWithTheLord) {
    LogIn();
    Enter();
    // Set after Enter, when the lord's agent exists, and before the fight. The heroes are switched
    // off below, so that they don't save him.
    BattleManager::Instance().agentManager->MainHeroAgent()->curHp = 100;
    Start();
    for (const auto& hero : BattleManager::Instance().agentManager->GetAgentList(AgentType::HERO)) {
        hero->obj->SetActive(false);
    }
    Fight();
    AwaitResult();
    EXPECT_FALSE(result->first);
}

}  // namespace
}  // namespace lordward
