/*
 * Plays whole aims in an arena, from the press to the strike. PlaceUnits must come first: it adds
 * the skill, begins a battle and clicks the hero. PointTo then feeds one pointer frame at a time,
 * pressing, dragging and letting go, and BattleWorld::Run gives the skill time to strike. The
 * tests compare what was marked during the aim with what was struck after it, and watch the time
 * scale and the hero's anger.
 */
#include "battle/battle_hold.h"
#include "battle/battle_test.h"
#include "battle/map/map_manger.h"
#include "engine/core/scenes.h"
#include "engine/stage/box_collider.h"
#include "engine/stage/camera.h"
#include "engine/stage/model.h"
#include "engine/stage/screen.h"
#include "engine/ui/panel.h"
#include "engine/ui/touch.h"
#include "game_config_skill_level.pb.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {
namespace {

struct AimingTest : Arena {
    AimingTest() {
        // The call that ends a selection is passed over, so marked keeps the last count of the aim
        // itself.
        battleHooks.fightWnd.setEnemyCount = [](int, int count, bool selectEnd) {
            if (!selectEnd) marked = count;
        };
        // Counts hits of the tested skill alone, so other attacks don't blur the result. A monster
        // hit several times is in the set once.
        QZMsgDispatcher::RegisterMsg(SceneEvent::ON_ATTACK_HIT, [this](const Params& params) {
            const AttackHit& hit = params.at(0).As<AttackHit>();
            if (hit.skillEntity->SkillId() == 30003) struck.insert(hit.gpids.begin(), hit.gpids.end());
        });
    }

    // Pressed and released are edges, taken from the old value of held, so held must be set after
    // both. Down, down, up therefore gives a press, a drag and a release, with one loop step for
    // each.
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
        // The part of the row that the cases share: a reach of 5 and a price of 10 anger. The
        // caller's text adds the kind of damage and its ranges.
        AddRows<GameConfigSkillLevel>(
            std::string("root { skillId: 30003 level: 1 skillPower: 100 skillReleaseTime: 0.3 "
                        "skillEffect: 1 damageCount: 0 angerConsume: 10 attackRange: 5 ") +
            skill + " }");
        SkillManager::Instance().Init();
        Begin(BattleType::Main);
        hero = &AddHero(70003, {0, 0, 0});
        dynamic_cast<AgentHeroController&>(*hero->agentController).SetCurAttackTime(1e6f);
        monsters.clear();
        // From left to right, which is also the order of the letters in Struck: "..x" means that
        // only the monster at x = 1.5 was hit.
        for (float x : {-1.5f, 0.0f, 1.5f}) {
            monsters.push_back(&AddMonster(1011, {x, 0, 3}));
            monsters.back()->InitWorlfBossHp(1e6f);
        }
        // PlaceUnits runs once for each case, so hits of the case before must not count. The
        // marked number is not reset here; the next aim has to report it.
        struck.clear();
        // Full anger makes the skill ready. The tests measure its price against this same value.
        hero->SetAnger(hero->skillAnger, false);
        MapManger::OnMouseClick(TagType::TAG_TYPE_HERO, hero->gpid);
    }

    // Which monsters were struck, in their order.
    std::string Struck() const {
        std::string which;
        for (const AgentMonster* monster : monsters) which += struck.contains(monster->gpid) ? 'x' : '.';
        return which;
    }

    // Drawables that are not models give a null cast and add nothing.
    static int Bright() {
        int count = 0;
        for (const Drawable* drawable : Drawable::All()) {
            const auto* model = dynamic_cast<const Model*>(drawable);
            count += model && model->highlighted;
        }
        return count;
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
    // Two rows in numbers: an aim at z = 12 is drawn back to the reach of 5, which is 2 from the
    // middle monster but 2.5 from the outer ones, so a radius of 2.2 takes one. The sector towards
    // (3, 6) points 26.6 degrees to the right; half of 60 degrees covers the right monster at 0
    // and the middle one at 26.6 degrees from its axis, but not the left one at 53.
    const Case cases[] = {
        {"skillDamageType: 1", {1.5f, 0.8f, 3}, 1, "..x"},
        {"skillDamageType: 9 damageRange: 1", {0, 0, 3}, 1, ".x."},
        // As far as the skill reaches.
        {"skillDamageType: 9 damageRange: 2.2", {0, 0, 12}, 1, ".x."},
        {"skillDamageType: 3 damageRange: [30, 3]", {7, 0, 3}, 3, "xxx"},
        {"skillDamageType: 4 damageRange: [5, 1]", {3, 0, 6}, 1, "..x"},
        {"skillDamageType: 6 damageRange: [5, 60]", {3, 0, 6}, 2, ".xx"},
        // Over a monster's body the ground lies far behind him.
        {"skillDamageType: 3 damageRange: [30, 2]", {1.5f, 2, 3}, 3, "xxx"},
        {"skillDamageType: 4 damageRange: [5, 1]", {1.5f, 2, 3}, 1, "..x"},
        {"skillDamageType: 9 damageRange: 1", {1.5f, 2, 3}, 1, "..x"},
        // What sweeps along its way strikes on both sides of it.
        {"skillDamageType: 12 damageRange: [5, 2.2]", {0, 0, 3}, 3, "xxx"},
        {"skillDamageType: 5", {3, 0, -6}, 3, "xxx"},
        {"skillDamageType: 7 damageRange: 3.2", {3, 0, -6}, 1, ".x."},
        {"skillDamageType: 10 campType: 3", {3, 0, -6}, 1, "..."},
    };
    for (const Case& test : cases) {
        PlaceUnits(test.skill);
        // Not 1, so that the check after the release shows that the former speed comes back and
        // not just a default.
        battle.SetBattleTimeScale(1.5f);
        PointTo(hero->obj->Position(), true);
        PointTo(test.aim, true);
        // Taken once the aim runs. A whole second of frames must then leave the monster where he
        // is.
        const Vector3 place = monsters[0]->obj->Position();
        BattleWorld::Run(1);
        EXPECT_EQ(Time::Scale(), 0);
        EXPECT_EQ(monsters[0]->obj->Position(), place);
        EXPECT_EQ(marked, test.marked) << test.skill;
        EXPECT_EQ(hero->CurAnger, hero->skillAnger);
        PointTo(test.aim, false);
        EXPECT_EQ(Time::Scale(), 1.5f);
        // The price is paid at the release; during the aim the anger was still full.
        EXPECT_EQ(hero->CurAnger, hero->skillAnger - 10);
        EXPECT_EQ(Bright(), 0);
        BattleWorld::Run(2);
        EXPECT_EQ(Struck(), test.struck) << test.skill;
    }
}

// As when a battle between players takes its place. The client crashed, as heroes outlast their battles.
TEST_F(AimingTest, TheBattleMayEndWhileThePlayerAims) {
    PlaceUnits("skillDamageType: 1");
    PointTo(hero->obj->Position(), true);
    PointTo(monsters[0]->obj->Position(), true);
    // Read before the battle is cleared, as the monsters may be gone afterwards.
    const Vector3 next = monsters[1]->obj->Position();
    // This copy of the list keeps the hero alive beyond Clear, because his anger is read at the
    // end.
    const auto heroes = battle.agentManager->GetAgentList(AgentType::HERO);
    battle.Clear(true);
    PointTo(next, true);
    EXPECT_EQ(hero->CurAnger, hero->skillAnger) << "nothing was cast";
}

TEST_F(AimingTest, AnAimThatIsCancelledOrMeetsNobodyCostsNothing) {
    SceneObject* cancel = SceneObject::Create("cancel", SceneObject::Create("window")->Add<Panel>()->Owner());
    cancel->SetTag(TagType::TAG_TYPE_CANCELSKILL);
    auto* collider = cancel->Add<BoxCollider>();
    collider->center = {-600, -300, 0};
    collider->size = {80, 80, 1};
    // PointTo turns places of the world into pixels, so the pixel over the cancelling box is first
    // turned into such a place. The other end lies behind the hero, far from all three monsters.
    const Vector3 overCancel = Camera::Main()->ScreenToWorld({40, 60, 75}), nobody(0, 0, -4);

    // The cancelled aim goes first: it must show no tip, and one left over from the aim at nobody
    // would spoil that check.
    for (Vector3 end : {overCancel, nobody}) {
        PlaceUnits("skillDamageType: 1");
        PointTo(hero->obj->Position(), true);
        PointTo(monsters[1]->obj->Position(), true);
        EXPECT_EQ(Time::Scale(), 0);
        PointTo(end, true);
        PointTo(end, false);
        EXPECT_EQ(Time::Scale(), 1);
        EXPECT_EQ(hero->CurAnger, hero->skillAnger);
        BattleWorld::Run(1);
        EXPECT_EQ(Struck(), "...");
        // Letting go over nobody tells the player why nothing happened; cancelling on purpose
        // stays silent.
        EXPECT_EQ(Scenes::FindComponent<WeakTipCtrl>() != nullptr, end == nobody);

        // And the player may try again.
        MapManger::OnMouseClick(TagType::TAG_TYPE_HERO, hero->gpid);
        // The anger is not filled up again for this second try, so it also proves that the first
        // one cost nothing.
        PointTo(hero->obj->Position(), true);
        PointTo(monsters[1]->obj->Position() + Vector3(0, 0.8f, 0), true);
        PointTo(monsters[1]->obj->Position() + Vector3(0, 0.8f, 0), false);
        BattleWorld::Run(1);
        EXPECT_EQ(Struck(), ".x.");
    }
}

TEST_F(AimingTest, ASkillForAPlaceMayBeLaidAheadOfThoseWhoAreComing) {
    PlaceUnits("skillDamageType: 9 damageRange: 1 damageCount: 0.4");
    // 1.8 beside the right monster is outside the radius of 1, so nobody is marked at the release.
    // The cast must be accepted all the same, and strikes him once he has walked in.
    const Vector3 ahead = monsters[2]->obj->Position() + Vector3(1.8f, 0, 0);
    PointTo(hero->obj->Position(), true);
    PointTo(ahead, true);
    EXPECT_EQ(marked, 0);
    PointTo(ahead, false);
    BattleWorld::Run(3);
    EXPECT_EQ(Struck(), "..x");
}

// Aiming at himself marks the caster like any other target. When the aim moves on, taking that
// mark away must not darken him, so one model is still bright while nobody is marked.
TEST_F(AimingTest, TheCasterStaysBrightWhenTheAimMovesOnFromHimself) {
    PlaceUnits("skillDamageType: 11 campType: 2");
    PointTo(hero->obj->Position() + Vector3(0, 0.8f, 0), true);
    EXPECT_EQ(marked, 1);
    PointTo({0, 0, -4}, true);
    EXPECT_EQ(marked, 0);
    EXPECT_EQ(Bright(), 1);
}

// It holds the battle until the player has done what it wants.
TEST_F(AimingTest, TheTutorialTakesOnlyTheAimThatItWants) {
    static GuidedAim wish;
    battleHooks.guidedAim = [] { return wish; };
    // A second hold beside that of the aim. It is released by SKILL_CAST, so after a refused aim
    // the time scale is still 0, and after the accepted one it is 1.
    BattleHold lesson;
    QZMsgDispatcher::RegisterMsg(SceneEvent::SKILL_CAST, [&lesson](const Params&) { lesson.Release(); });
    struct Case {
        const char* skill;
        Vector3 wrong, nearly;
        const char* struck;
    };
    // The near aims miss the wanted point (1.5, 3) by little: the first by 0.92, the second by
    // 0.71, and the third by about 5 degrees of direction. The wrong ones are clearly off; the
    // lane's, for example, by 53 degrees.
    const Case cases[] = {
        {"skillDamageType: 1", {0, 0, -4}, {0.8f, 0, 3.6f}, "..x"},
        {"skillDamageType: 9 damageRange: 1", {0, 0, 3}, {1, 0, 3.5f}, "..x"},
        {"skillDamageType: 4 damageRange: [5, 1]", {-1.5f, 0, 3}, {2.5f, 0, 4}, "..x"},
    };
    const Vector3 wanted(1.5f, 0, 3), chest(1.5f, 2.4f, 3);
    for (const Case& test : cases) {
        for (Vector3 right : {test.nearly, chest}) {
            SCOPED_TRACE(std::string(test.skill) + (right == chest ? ", on his body" : ""));
            PlaceUnits(test.skill);
            // An id of his own, so that the wish fits this monster and not the other two.
            monsters[2]->id = 1999;
            wish = {.isGuiding = true, .isCast = true, .monsterId = 1999, .point = wanted};
            lesson.Take();
            MapManger::OnMouseClick(TagType::TAG_TYPE_HERO, hero->gpid);
            input.pointer.held = true;  // A quick tap: the next frame brings its end.
            PointTo(hero->obj->Position(), false);
            EXPECT_EQ(hero->CurAnger, hero->skillAnger);
            for (Vector3 aim : {test.wrong, right}) {
                MapManger::OnMouseClick(TagType::TAG_TYPE_HERO, hero->gpid);
                PointTo(hero->obj->Position(), true);
                PointTo(aim, true);
                PointTo(aim, false);
                EXPECT_EQ(Time::Scale(), aim == test.wrong ? 0 : 1);
            }
            BattleWorld::Run(1);
            EXPECT_EQ(Struck(), test.struck);
        }
    }
}

TEST_F(AimingTest, ThePlayerAimsAsHeLikesOnceTheTutorialHasGivenUp) {
    static GuidedAim wish;
    battleHooks.guidedAim = [] { return wish; };
    PlaceUnits("skillDamageType: 4 damageRange: [5, 1]");
    wish = {.isGuiding = true, .isCast = true, .point = {1.5f, 0, 3}};
    // The first round aims at the left monster, 53 degrees away from the wish, and is refused. The
    // second repeats it without a wish and strikes him, with the anger that the refusal left
    // untouched.
    for (bool isGuided : {true, false}) {
        if (!isGuided) wish = {};
        BattleWorld::Run(0.1f);
        const Vector3 another = monsters[0]->obj->Position();
        MapManger::OnMouseClick(TagType::TAG_TYPE_HERO, hero->gpid);
        PointTo(hero->obj->Position(), true);
        PointTo(another, true);
        PointTo(another, false);
        BattleWorld::Run(1);
        EXPECT_EQ(Struck(), isGuided ? "..." : "x..");
    }
}

}  // namespace
}  // namespace lordward
