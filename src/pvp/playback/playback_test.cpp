// The fighters on the screen end as the battle did, in whatever order the blows land.
#include <gtest/gtest.h>

#include "battle/battle_world.h"
#include "engine/stage/animator.h"
#include "pvp/playback/pvp_action_player.h"
#include "pvp/playback/pvp_view_battle_manager.h"

namespace lordward {
namespace {

// Two fighters with 100 health each and a hand-written record, which each test extends before it
// calls Play.
struct PlaybackTest : ::testing::Test, BattleWorld {
    // The numbers follow the order in which the constructor adds the fighters: the victim attacks,
    // the winner defends.
    enum { victim, winner };

    PlaybackTest() {
        GameMgr::UiRoot();
        for (const PvpCampType type : {PvpCampType::Attack, PvpCampType::Defend}) {
            record->fighters.push_back({.campType = type, .modelId = 7001, .maxHp = 100});
        }
        Add({.state = PvpFrameActionState::AddModel, .players = {victim, winner}});
    }

    ~PlaybackTest() override {
        // Members are destroyed only after this body, so without the reset the battle would
        // outlive the assets cleared below.
        battle.reset();
        PveResources::AssetClear();
    }

    void Add(PvpRoundFrameAction action) const { record->frames.push_back({0, {std::move(action)}, {}}); }
    // The fighter loses health, which is seen after some seconds.
    void Harm(int player, int value, float left, float seconds) const {
        PvpBuffFrame harm{.type = PvpSkillActionType::DecHp, .value = value};
        // A blow that leaves 0 is the fatal one, whatever its value.
        harm.curHp = left;
        harm.delayShowTime = seconds;
        record->frames.push_back({1, {}, {{player, harm}}});
    }
    void Play() {
        battle = std::make_unique<PvpViewBattleManager>(record, 0.2f);
        // One step for each recorded frame, without Update in between, so the delays are still to
        // run when a test goes on.
        for (std::size_t i = 0; i < record->frames.size(); ++i) battle->OnUpdate();
    }
    const PvpActionPlayer& Seen(int player) const { return *battle->GetPlayer(player); }

    std::shared_ptr<PvpBattleRecord> record = std::make_shared<PvpBattleRecord>();
    std::unique_ptr<PvpViewBattleManager> battle;
};

TEST_F(PlaybackTest, NobodyStandsAfterTheFatalBlow) {
    // The earlier blow is seen at 2 seconds, the fatal one at 1. At 1.1 seconds the victim is dead
    // although only 60 of his 100 health was taken, and at 3.1 the late blow must not bring him
    // back.
    Harm(victim, 40, 60, 2);
    Harm(victim, 60, 0, 1);
    Play();
    battle->Update(0.9f);
    EXPECT_FALSE(Seen(victim).IsDead());
    battle->Update(0.2f);
    EXPECT_TRUE(Seen(victim).IsDead());
    battle->Update(2);
    EXPECT_TRUE(Seen(victim).IsDead());
}

TEST_F(PlaybackTest, AHealMayBeSeenBeforeTheBlow) {
    Harm(victim, 40, 60, 2);
    record->frames.push_back(
        {1, {}, {{victim, PvpBuffFrame{.type = PvpSkillActionType::CureHp, .cureHp = 30}}}});
    Play();
    battle->Update(1);
    battle->Update(1);
    // 100 + 30 - 40. Cutting the early heal off at 100 would leave 60.
    EXPECT_EQ(Seen(victim).CurHp(), 90);
}

TEST_F(PlaybackTest, ARoundEndsWithTheLastFallAndTakesNothingIntoTheNext) {
    Harm(winner, 30, 70, 9);
    Harm(victim, 100, 0, 2);
    // The end of the round carries the health that the fighters should have by then: 70 for the
    // winner, whose blow is due only at 9 seconds.
    Add({.state = PvpFrameActionState::ResetModelPosition,
         .staying = {{victim, 0, Vector3(0)}, {winner, 70, Vector3(0)}}});
    Play();
    // The clock reaches 1.9 and then 2.1 seconds, just before and just after the fatal blow. The
    // round's end has to wait both times.
    for (const float seconds : {1.9f, 0.2f}) {
        battle->Update(seconds);
        battle->OnUpdate();
        EXPECT_TRUE(Seen(victim).Model()->IsActive()) << "he has yet to fall, or is falling";
        EXPECT_EQ(Seen(winner).CurHp(), 100);
    }
    battle->Update(4);
    battle->OnUpdate();
    EXPECT_EQ(Seen(winner).CurHp(), 70);
    // Passes the 9 seconds of the old blow. Had it survived the round, the winner would be at 40.
    battle->Update(9);
    EXPECT_EQ(Seen(winner).CurHp(), 70);
}

TEST_F(PlaybackTest, AShortStunEnds) {
    const PvpBuffFrame stun{.number = 1, .type = PvpSkillActionType::Dizzy};
    PvpBuffFrame end = stun;
    end.isEnd = true;
    record->frames.push_back({1, {}, {{victim, stun}}});
    record->frames.push_back({2, {}, {{victim, end}}});
    // The computation lists the newest buff first.
    record->frames.push_back({3, {}, {{winner, end}, {winner, stun}}});
    Play();
    battle->Update(1);
    for (const int player : {victim, winner}) {
        EXPECT_FALSE(Seen(player).Model()->GetBelow<Animator>(true)->IsPlaying("Dizzy")) << player;
    }
}

TEST_F(PlaybackTest, NothingLandsInABattleThatIsOver) {
    Play();
    constexpr int arrow = 2;
    bool hasLanded = false;
    battle->effects.Launch(Seen(victim), Seen(winner), arrow, false, [&] { hasLanded = true; });
    // The arrow is still on its way. Its callback refers to things that may be gone with the
    // battle, so the next step of the loop must not run it.
    battle.reset();
    Loop::Step(frame);
    EXPECT_FALSE(hasLanded);
}

}  // namespace
}  // namespace lordward
