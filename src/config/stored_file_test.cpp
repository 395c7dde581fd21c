/*
 * Checks what SaveFile and StoredFileReader promise when the disk is slow, the writer is killed or
 * a write fails. Each test runs once per FileForm, and its helpers save and load files in the
 * DataLog folder under the data folder. The tests provoke the trouble with a named pipe, a forked
 * process and a limit on file size, then compare the loaded text and the number of files left.
 */
#include "config/stored_file.h"

#include <gtest/gtest.h>
#include <signal.h>
#include <sys/resource.h>
#include <sys/stat.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <optional>

#include "engine/core/test_data_folder.h"

namespace lordward {
namespace {

class StoredFileTest : public testing::TestWithParam<FileForm> {
  protected:
    static std::string PathOf(const std::string& name) { return DataFolder::Path() + "/DataLog/" + name; }
    static Executors::Future<bool> Save(const std::string& name, std::string text) {
        return SaveFile(PathOf(name), GetParam(), std::move(text));
    }
    static std::string Load(const std::string& name) {
        return StoredFileReader(PathOf(name), GetParam()).ReadAll();
    }
    // The {} becomes the end iterator. Every entry counts, so a leftover unfinished file shows up
    // as a wrong number.
    static auto CountFiles() {
        return std::distance(std::filesystem::directory_iterator(DataFolder::Path() + "/DataLog"), {});
    }

    TestDataFolder folder_;
};

INSTANTIATE_TEST_SUITE_P(Forms, StoredFileTest, testing::Values(FileForm::Plain, FileForm::Enciphered),
                         [](const auto& info) {
                             return info.param == FileForm::Plain ? "Plain" : "Enciphered";
                         });

TEST_P(StoredFileTest, NobodyWaitsForTheDiskUnlessHeAsks) {
    ASSERT_TRUE(Save("Session", "old"));
    // Opening a pipe for writing waits until it is opened for reading.
    const std::string pipe = PathOf("Slow") + "." + std::to_string(getpid()) + ".new";
    // The pipe takes the name under which this process writes its unfinished file, so it must
    // exist before the save. The thread then hangs on it, and both later saves of "Session" queue
    // up behind "Slow".
    ASSERT_EQ(mkfifo(pipe.c_str(), 0600), 0);
    std::optional<SavingThread> thread(std::in_place);
    const auto slow = Save("Slow", "never stored");
    for (const std::string text : {"newer", "newest"}) {
        Save("Session", text);
        // Nothing new has reached the disk yet, so this text can only come from what is still
        // waiting to be written.
        EXPECT_EQ(Load("Session"), text);
    }
    EXPECT_TRUE(IsStored(PathOf("Slow")));
    EXPECT_FALSE(slow.IsDone());
    // Opening the pipe for reading releases the thread. Asking for the result before this line
    // would wait forever.
    std::ifstream(pipe).ignore(1000);
    EXPECT_FALSE(slow) << "a pipe isn't safe on any disk";
    EXPECT_FALSE(IsStored(PathOf("Slow")));
    thread.reset();
    EXPECT_FALSE(IsSaving());
    EXPECT_EQ(Load("Session"), "newest");
    // Only "Session" is left: the failed save has to remove its pipe, too.
    EXPECT_EQ(CountFiles(), 1);
}

TEST_P(StoredFileTest, AKilledWriterLosesNothingThatWasWritten) {
    constexpr std::size_t size = 100000;
    for (int round = 0; round < 15; ++round) {
        int written[2];
        ASSERT_EQ(pipe(written), 0);
        const pid_t writer = fork();
        if (writer == 0) {
            // The thread is started after the fork, because a child process inherits only the
            // thread that called fork.
            const SavingThread thread;
            for (char c = 'a';; c = c == 'z' ? 'a' : c + 1) {
                Save("First", std::string(size, c));
                // Only the second result is awaited. As files are written in order, it also proves
                // that "First" is done, so each byte in the pipe reports a finished pair.
                if (!Save("Second", std::string(size, c)) || write(written[1], &c, 1) != 1) _exit(1);
            }
        }
        // The parent gives up its writing end; otherwise the reading loop below would never see
        // the end of the pipe.
        close(written[1]);
        char last;
        // Waits for one finished pair, so that the files can't be those of the round before.
        ASSERT_EQ(read(written[0], &last, 1), 1);
        usleep(500 * round);
        kill(writer, SIGKILL);
        waitpid(writer, nullptr, 0);
        while (read(written[0], &last, 1) == 1) continue;
        close(written[0]);

        // Both files are whole, and the second is never ahead of the first.
        const char next = last == 'z' ? 'a' : last + 1;
        const std::string first = Load("First"), second = Load("Second");
        // If the last report was 'c', the writer may have been killed during the 'd' pair: "First"
        // holds c or d, and "Second" holds c, or d only if "First" does.
        ASSERT_TRUE(first == std::string(size, last) || first == std::string(size, next)) << round;
        ASSERT_TRUE(second == std::string(size, last) || second == first) << round;
    }
    std::ofstream(PathOf("somebody.else.new")) << "his";
    RemoveUnfinishedFiles(DataFolder::Path());
    // "First", "Second" and the foreign file remain. The latter ends in .new, but has no process
    // number before it.
    EXPECT_EQ(CountFiles(), 3);
}

TEST_P(StoredFileTest, AFullDiskKeepsTheOldFileAndIsTold) {
    ASSERT_TRUE(Save("Session", "old"));
    rlimit former;
    getrlimit(RLIMIT_FSIZE, &former);
    rlimit small = former;
    small.rlim_cur = 10000;
    // By default this signal ends the process; ignored, it lets the write fail with an error
    // instead.
    signal(SIGXFSZ, SIG_IGN);
    setrlimit(RLIMIT_FSIZE, &small);
    const auto isWritten = Save("Session", std::string(100000, 'x'));
    // Only the soft limit was lowered, so it can be raised again, before anything else has to
    // write.
    setrlimit(RLIMIT_FSIZE, &former);

    EXPECT_FALSE(isWritten);
    EXPECT_EQ(Load("Session"), "old");
    EXPECT_EQ(CountFiles(), 1);
}

}  // namespace
}  // namespace lordward
