#include <gmock/gmock.h>
#include <signal.h>
#include <sys/stat.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <thread>

#include "config/stored_file.h"
#include "config/vorn_data_manager.h"
#include "engine/core/test_data_folder.h"
#include "tools/editor/battle_editor_records.h"
#include "tools/editor/number_drag.h"

namespace lordward {
namespace {

using testing::ElementsAre;

BattleEditorSkillLevelConfig SkillLevel(int skillId, int level, float releaseTime) {
    BattleEditorSkillLevelConfig record;
    record.skillId = skillId;
    record.level = level;
    record.skillReleaseTime = releaseTime;
    return record;
}

TEST(EditorFiles, HoldWhatTheDesignerTyped) {
    TestDataFolder folder;
    BattleEditorRecords records;
    BattleEditorSkillLevelConfig& skill = records.skillLevelDic[20013][2] = SkillLevel(20013, 2, 0.4f);
    skill.damageCount = {0, 0.12f};
    skill.skillEffectString = {R"(a "quoted" \ name)"};
    skill.shakeCoefCount.emplace_back().set_intensity(12);
    skill.skillSound.emplace().add_attacksound()->set_soundname("Wuqi (1)");
    records.effectDic[7].path = R"(Effect\"7")";
    ASSERT_TRUE(records.Save());

    BattleEditorRecords read;
    read.Load();
    const auto* level = read.GetSkillLevel(20013, 2);
    ASSERT_TRUE(level);
    EXPECT_EQ(level->GetJson().ToString(), skill.GetJson().ToString());
    EXPECT_EQ(level->skillEffectString, skill.skillEffectString);
    EXPECT_EQ(level->skillSound->attacksound(0).soundname(), "Wuqi (1)");
    EXPECT_EQ(read.effectDic.begin()->second.path, R"(Effect\"7")");
}

TEST(EditorFiles, AreSetAsideWhenTheyCantBeRead) {
    TestDataFolder folder;
    const std::string name = "GameConfigEditorSkillLevel", path = "BattleEditorConfig/{0}";
    const std::string stored = VornDataManager::GetStoredPath(name, path);
    const std::string oneOdd = R"([{"skillId":5,"level":"x"},{"skillId":6,"level":1}])";
    ASSERT_TRUE(VornDataManager::WriteData(name, oneOdd, path));
    BattleEditorRecords records;
    records.Load();
    EXPECT_TRUE(records.GetSkillLevel(6, 1)) << "an odd record spoils only itself";
    EXPECT_TRUE(std::filesystem::exists(stored + ".unreadable1"));

    std::ofstream(stored) << "no such file";
    records.Load();
    ASSERT_TRUE(records.Save());
    std::ifstream aside(stored + ".unreadable2");
    std::string work;
    std::getline(aside, work);
    EXPECT_EQ(work, "no such file");
}

TEST(EditorFiles, ThoseThatBelongTogetherAreSavedTogether) {
    TestDataFolder folder;
    BattleEditorRecords records;
    for (int round = 1; round <= 10; ++round) {
        int started[2];
        ASSERT_EQ(pipe(started), 0);
        const pid_t editor = fork();
        if (editor == 0) {
            for (int version = round * 1000;; ++version) {
                records.skillLevelDic[20013][1] = SkillLevel(20013, 1, float(version));
                records.effectDic[7].path = std::to_string(version);
                records.Save();
                if (write(started[1], "", 1) != 1) _exit(1);
            }
        }
        char byte;
        ASSERT_EQ(read(started[0], &byte, 1), 1);
        usleep(300 * round);
        kill(editor, SIGKILL);
        waitpid(editor, nullptr, 0);
        close(started[0]);
        close(started[1]);

        BattleEditorRecords read;
        read.Load();
        EXPECT_EQ(std::to_string(int(read.GetSkillLevel(20013, 1)->skillReleaseTime)),
                  read.effectDic.begin()->second.path);
    }
}

TEST(EditorFiles, AKilledEditorsWorkCanBeFinishedUntilItIsWritten) {
    TestDataFolder folder;
    const std::string name = "GameConfigEditorEffect", path = "BattleEditorConfig/{0}";
    const std::string journal =
        R"([{"name":"GameConfigEditorEffect","path":"BattleEditorConfig/{0}","records":[]}])";
    ASSERT_TRUE(VornDataManager::WriteData("EditorJournal", journal, "{0}"));
    // Opening a pipe for writing waits until it is opened for reading.
    const std::filesystem::path stored = VornDataManager::GetStoredPath(name, path);
    const std::string pipe = stored.string() + "." + std::to_string(getpid()) + ".new";
    std::filesystem::create_directories(stored.parent_path());
    ASSERT_EQ(mkfifo(pipe.c_str(), 0600), 0);
    bool isKept = false;
    std::thread disk([&] {
        usleep(50000);
        isKept = std::filesystem::exists(VornDataManager::GetStoredPath("EditorJournal", "{0}"));
        std::ifstream(pipe).ignore(1000);
    });
    {
        const SavingThread saving;
        BattleEditorRecords().Load();
    }
    disk.join();
    EXPECT_TRUE(isKept);
}

TEST(EditorFiles, EffectsHaveNumbersOfTheirSkill) {
    struct {
        int type, index, id;
    } const cases[] = {{1, 1, 2301}, {3, 2, 2313}, {2, 5, 2302}, {5, 1, -1}};
    for (const auto& [type, index, id] : cases) {
        EXPECT_EQ(BattleEditorSkillLevelConfig::GetId(20013, type, index), id) << type;
    }
    BattleEditorSkillLevelConfig record = SkillLevel(20013, 1, 0);
    record.skillEffectString = {"a", "b"};
    record.prepareEffect = {30};
    record.Calculate();
    EXPECT_THAT(record.skillEffect, ElementsAre(2301, 2311));
    EXPECT_THAT(record.prepareEffect, ElementsAre(30)) << "without a name it stays";
}

TEST(NumberDrag, MovesTheNumberUnderThePointer) {
    NumberDrag drag;
    drag.least = 0;
    struct {
        const char* text;
        std::size_t offset;
        int steps;
        const char* moved;
    } const cases[] = {{"0.1,0.25;3", 5, 3, "0.1,0.4;3"},
                       {"0.1,0.25;3", 1, -9, "0,0.25;3"},
                       {"0.1,0.25;3", 99, 2, "0.1,0.25;3.1"},
                       {"name,1", 2, 5, "name,1"},
                       {"", 0, 1, ""}};
    for (const auto& [text, offset, steps, moved] : cases) {
        EXPECT_EQ(drag.Changed(text, offset, steps), moved) << text << " at " << offset;
    }
}

}  // namespace
}  // namespace lordward
