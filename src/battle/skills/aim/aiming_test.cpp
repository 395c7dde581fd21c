#include "battle/battle_test.h"
#include "battle/map/map_manger.h"
#include "engine/stage/camera.h"
#include "engine/stage/model.h"
#include "engine/stage/screen.h"
#include "engine/ui/touch.h"
#include "game_config_skill_level.pb.h"

namespace lordward {
namespace {

struct AimingTest : Arena {
    AimingTest() {
        battleHooks.fightWnd.setEnemyCount = [](int, int count, bool selectEnd) {
            if (!selectEnd) marked = count;
        };
        QZMsgDispatcher::RegisterMsg(SceneEvent::ON_ATTACK_HIT, [this](const Params& params) {
            const AttackHit& hit = params.at(0).As<AttackHit>();
            struck.insert(hit.gpids.begin(), hit.gpids.end());
        });
    }

    void PointTo(Vector3 place, bool down) {
        const Vector2 pixels(Camera::Main()->WorldToScreen(place));
        input.pointer.pressed = down && !input.pointer.held;
        input.pointer.released = !down && input.pointer.held;
        input.pointer.held = down;
        input.pointer.pixels = pixels;
        input.pointer.position = Screen::ToCanvas(pixels);
        Touch::Handle(input);
        Loop::Step(BattleWorld::frame);
    }

    // A hero whose small skill is ready, and three monsters on their way.
    void PlaceUnits(const char* skill) {
        AddRows<GameConfigSkillLevel>(
            std::string("root { skillId: 30003 level: 1 skillPower: 100 skillReleaseTime: 0.3 "
                        "skillEffect: 1 damageCount: 0 angerConsume: 10 attackRange: 5 ") +
            skill + " }");
        SkillManager::Instance().Init();
        Begin(BattleType::Main);
        hero = &AddHero(70003, {0, 0, 0});
        dynamic_cast<AgentHeroController&>(*hero->agentController).SetCurAttackTime(1e6f);
        monsters.clear();
        for (float x : {-1.5f, 0.0f, 1.5f}) {
            monsters.push_back(&AddMonster(1011, {x, 0, 3}));
            monsters.back()->InitWorlfBossHp(1e6f);
        }
        struck.clear();
        hero->SetAnger(hero->skillAnger, false);
        MapManger::OnMouseClick(TagType::TAG_TYPE_HERO, hero->gpid);
    }

    // Which monsters were struck, in their order.
    std::string Struck() const {
        std::string which;
        for (const AgentMonster* monster : monsters) which += struck.contains(monster->gpid) ? 'x' : '.';
        return which;
    }

    static inline int marked = 0;
    InputState input;
    AgentHero* hero = nullptr;
    std::vector<AgentMonster*> monsters;
    std::set<std::string> struck;
};

TEST_F(AimingTest, TheBattleStandsWhileThePlayerAimsAndGoesOnWithHisSkill) {
    struct Case {
        const char* skill;
        Vector3 aim;
        int marked;
        const char* struck;
    };
    const Case cases[] = {
        {"skillDamageType: 1", {1.5f, 0.8f, 3}, 1, "..x"},
    };
    for (const Case& test : cases) {
        PlaceUnits(test.skill);
        battle.SetBattleTimeScale(1.5f);
        PointTo(hero->obj->Position(), true);
        PointTo(test.aim, true);
        const Vector3 place = monsters[0]->obj->Position();
        BattleWorld::Run(1);
        EXPECT_EQ(Time::Scale(), 0);
        EXPECT_EQ(monsters[0]->obj->Position(), place);
        EXPECT_EQ(marked, test.marked) << test.skill;
        PointTo(test.aim, false);
        EXPECT_EQ(Time::Scale(), 1.5f);
        EXPECT_EQ(hero->CurAnger, hero->skillAnger - 10);
        BattleWorld::Run(2);
        EXPECT_EQ(Struck(), test.struck) << test.skill;
    }
}

}  // namespace
}  // namespace lordward
