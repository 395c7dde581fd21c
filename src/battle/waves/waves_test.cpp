/*
 * Runs a spawner inside the Arena battle and compares a log of arrivals with the expected times
 * and lanes. Rounds are written as protobuf text, where a field left out reads as 0.
 */
#include "base_entity.pb.h"
#include "battle/battle_test.h"
#include "battle/waves/monster_creat_control.h"
#include "story_chapter_wave_round_entity.pb.h"

namespace lordward {
namespace {

StoryChapterWaveRoundEntity Round(const std::string& text) {
    StoryChapterWaveRoundEntity round;
    EXPECT_TRUE(google::protobuf::TextFormat::ParseFromString(text, &round));
    return round;
}

struct WavesTest : Arena {
    // When monsters come, as SECONDS/LANE, and "end" when the last one is on its way.
    std::string Watch(float seconds) {
        std::string events;
        std::size_t count = 0;
        // Sixty steps count as a second. Times are rounded to whole seconds, which hides the few
        // frames between rounds.
        for (int frame = 1; frame <= int(seconds * 60); ++frame) {
            Loop::Step(BattleWorld::frame);
            const auto& monsters = battle.agentManager->GetAgentList(AgentType::MONSTER);
            for (; count < monsters.size(); ++count) {
                events += std::to_string(int(std::round(float(frame) / 60))) + "/" +
                          std::to_string(monsters[count]->pathType) + " ";
            }
            // Reads and clears the flag, so one callback gives one "end".
            if (std::exchange(ended, false)) events += "end ";
        }
        return events;
    }
    SystemDelegate::VoidDelegate End() {
        return [this] { ended = true; };
    }

    bool ended = false;
    MonsterCreatControl spawner;
};

TEST_F(WavesTest, MonstersComeOnTimeOnBothLanesInTurn) {
    const auto round = Round(
        "appearCondition: 1 conditionParam: 3 pathId: 1 monsterId: 1011 monsterNum: 4 intervalTime: 2 "
        "pathType: 3 hpRatio: 1");
    spawner.Init(round, End(), false);
    battle.battleStop = true;
    EXPECT_EQ(Watch(2), "");
    battle.battleStop = false;
    // The delay of 3 seconds ran on during the 2 stopped ones, so the first monster comes after 1.
    // The fourth is only queued in the tick that calls back, so "end" is logged before it shows up
    // in the list.
    EXPECT_EQ(Watch(12), "1/2 3/1 5/2 end 7/1 ");
}

// Faults of a table cost their own round only.
TEST_F(WavesTest, RoundsFollowEachOtherPastBrokenOnes) {
    const auto good = Round(
                   "appearCondition: 1 conditionParam: 1 pathId: 1 monsterId: 1011 monsterNum: 1 hpRatio: 1"),
               none = Round("appearCondition: 1 conditionParam: 1 pathId: 1 monsterId: 1011 hpRatio: 1"),
               noPath = Round("appearCondition: 1 pathId: 99 monsterId: 1011 monsterNum: 1"),
               noMonster = Round("appearCondition: 1 pathId: 1 monsterId: 99 monsterNum: 1");
    // The first round is skipped and the second sends its monster at 1. The third is skipped too,
    // and the fourth, with no monsterNum, still sends one at 2. The last is skipped, which empties
    // the queue and brings the end.
    spawner.Init(BattleLayout::Rounds{&noPath, &good, &noMonster, &none, &noPath}, End());
    EXPECT_EQ(Watch(5), "1/0 2/0 end ");
}

}  // namespace
}  // namespace lordward
