// What the server hears of a battle's end, and what each battle makes of its answer.
#include "battle/modes/fought_battles_test.h"
#include "battle/ui/drops/show_gold_manager.h"
#include "battle/units/agent_main_hero.h"
#include "campaign/cloister/cards/endless_buff_card_panel.h"
#include "campaign/cloister/lost_cloister_manager.h"
#include "foundation/text_format.h"
#include "player_main_hero_entity.pb.h"

namespace lordward {
namespace {

struct ModesTest : FoughtBattles {
    // A lord with 400 of his health left, and a hero that has dealt some damage.
    void Fight(int battleType) {
        Begin(battleType);
        battle.battleId = "f00d";
        auto lord = NewUnit<AgentMainHero>();
        lord->Init(AgentType::MIAN_HERO, true, 0);
        lord->SetConfig(*PlayerManager::Instance().GetCurMainHeroConfig());
        GameMgr::Instance()->CreatObj(lord);
        // Set after SetConfig, so that requests report this 400 and not a health from the row.
        lord->curHp = 400;
        // Together 201.2, which the boss battles report as 201.
        AddHero().AddHeroHurtValue(120.4f);
        AddHero().AddHeroHurtValue(80.8f);
        // Turns up as the last number in the request of the trial story.
        ShowGoldManager::Instance().allTrailHurtGold = 40;
    }
};

TEST_F(ModesTest, TheServerHearsOfTheEnd) {
    // Fight() dereferences the current lord's row, so a lord has to be loaded first.
    PlayerManager::Instance().LoadMainHero(JsonUtility::ToObject(R"({"id":1000})"));
    // Code 0 with empty fields means that the mode sends no request.
    struct Case {
        int battleType, code;
        const char* fields;
    };
    // The codes are written as numbers, so a changed protocol constant shows up here. The fields
    // are compared as text, so their order counts too, not just their values.
    const Case cases[] = {
        {BattleType::PveInstance, 20803, R"({"id":3,"parentId":1101,"remainHp":400,"battleId":"f00d"})"},
        {BattleType::Purgatory, 23301, R"({"id":12,"ratio":3,"reduceHp":400})"},
        {BattleType::TrialStory, 23602,
         R"({"type":2,"level":5,"remainHp":400,"battleId":"f00d","dogShit":40})"},
        {BattleType::PveWorldBoss, 23707, R"({"injury":201,"assistantid":""})"},
        {BattleType::PveGuildInstance, 22556, R"({"injury":201,"battleId":"f00d"})"},
        {BattleType::PveRandomCheckpoint, 20020, R"({"damageInfo":{"killPercent":0},"battleId":"f00d"})"},
        {BattleType::PveWildBoss, 24404, R"({"bossId":"b-1","damage":201,"battleId":"f00d"})"},
        {BattleType::PveChaosInstance, 24872, R"({"id":3,"parentId":1101,"remainHp":400,"battleId":"f00d"})"},
        {BattleType::PveStarBattlefieldInstance, 26303,
         R"({"waveId":3,"chapterId":7,"isWin":1,"battleId":"f00d"})"},
        {BattleType::PveHeroTrail, 0, ""},
        {BattleType::PvpArena, 0, ""},
    };
    for (const Case& test : cases) {
        // Each case begins a new battle in the same fixture. The 201 of the later boss cases
        // depends on Begin leaving no harm from the earlier ones.
        Fight(test.battleType);
        const auto request = BattleMode::Current().EndRequest();
        EXPECT_EQ(request ? request->code : 0, test.code) << test.battleType;
        EXPECT_EQ(request ? JsonUtility::ToString(request->fields) : "", test.fields);
    }
}

TEST_F(ModesTest, AnEndlessBattleGoesOnWhereItWasLeft) {
    LostCloisterData& run = LostCloisterManager::Instance().lostCloisterData.emplace();
    run.battleArray = {70003, 0, 70003, 70002};
    run.buffInfo = {4, 2};
    Begin(BattleType::PveEndless);
    // The request takes its cards from the fight window's hook, so the card panel is made and gets
    // a moment to run before the request is asked for.
    Templates::Create("EndlessBuffCardPanel");
    BattleWorld::Run(0.1f);
    battle.battleId = "f00d";
    const auto lineUp = BattleMode::Current().GetLineUp(nullptr, 0);
    EXPECT_EQ(lineUp.heroes, (std::vector{70003, 0, 0, 70002}));
    // EndRequest walks over battleHeros for the anger, so the cleaned line-up has to be put there.
    // 70002 is on the fourth base, hence the 25 in fourth place.
    GameMgr::Instance()->battleHeros = lineUp.heroes;
    HeroUnits::Of(70002)->CurAnger = 25;
    AgentMonster& monster = AddMonster(1011, {1, 0, 2});
    // The fraction is cut off on the way out: the request says 99.
    monster.curHp = 99.5f;
    monster.obj->SetLocalEuler({0, 90, 0});
    EXPECT_EQ(JsonUtility::ToString(BattleMode::Current().EndRequest()->fields),
              R"({"energyArray":[0,0,0,25],"monsterInfo":[{"monsterId":1011,"pos":{"x":1,"y":0,"z":2},)"
              R"("dir":{"x":0,"y":90,"z":0},"hp":99,"pathId":1,"pathIndex":0,"pathType":0}],)"
              R"("buffInfo":[4,2],"battleId":"f00d"})");
}

TEST_F(ModesTest, TheAnswerTellsWhoHasWon) {
    // An empty isWin means that the mode takes no result from the reply.
    struct Case {
        int battleType;
        const char* entry;
        std::optional<bool> isWin;
    };
    // Story, trial and chaos need a star, endless and star battlefield go by isWin, and purgatory
    // and the guild boss win even with empty data. The second endless case has no entry with the
    // code that the mode looks for.
    const Case cases[] = {
        {BattleType::PveInstance, R"("resCmd":50602,"data":{"star":1})", true},
        {BattleType::PveInstance, R"("resCmd":50602,"data":{"star":0})", false},
        {BattleType::PveEndless, R"("resCmd":51501,"data":{"isWin":0})", false},
        {BattleType::PveEndless, R"("resCmd":1)", std::nullopt},
        {BattleType::Purgatory, R"("resCmd":51901,"data":{})", true},
        {BattleType::TrialStory, R"("resCmd":54001,"data":{"star":0})", false},
        {BattleType::PveGuildInstance, R"("resCmd":50602,"data":{})", true},
        {BattleType::PveChaosInstance, R"("resCmd":64002,"data":{"star":2})", true},
        {BattleType::PveStarBattlefieldInstance, R"("resCmd":68002,"data":{"isWin":0})", false},
        {BattleType::PveHeroTrail, "", std::nullopt},
    };
    for (const Case& test : cases) {
        Begin(test.battleType);
        // Doubled braces stand for single ones, so the entry "resCmd":1 becomes
        // {"notifyList":[{"resCmd":1}]}, and an empty entry leaves one empty object in the list.
        const JsonValue reply =
            JsonUtility::ToObject(FormatText(R"({{"notifyList":[{{{0}}}]}})", test.entry));
        const auto result = BattleMode::Current().TakeResult(reply);
        EXPECT_EQ(result ? std::optional(result->isWin) : std::nullopt, test.isWin) << test.entry;
    }
}

}  // namespace
}  // namespace lordward
