// Folders, archives, checksums and helpers on the scene tree.
#include <gtest/gtest.h>

#include <fstream>

#include "engine/core/loop.h"
#include "engine/core/test_data_folder.h"
#include "engine/ui/target.h"
#include "ui/interface_test.h"
#include "unused/archive.h"
#include "unused/checksummed_files.h"
#include "unused/currency_utility.h"
#include "unused/dir_function.h"
#include "unused/go_destroy.h"
#include "unused/qz_android_file_utility.h"
#include "unused/qz_data_event.h"
#include "unused/target_follower.h"
#include "unused/toggle_page.h"

namespace lordward {
namespace {

namespace fs = std::filesystem;

// Lays out three files and an empty folder below root before each test.
struct FolderTest : ::testing::Test {
    FolderTest() {
        Write("from/a.txt", "a");
        Write("from/sub/b.txt", "b");
        Write("from/sub/c.manifest", "c");
        fs::create_directories(root / "from/empty");
    }
    ~FolderTest() override { Loop::Reset(); }
    // Makes missing parent folders, so tests can name nested paths at once, and overwrites a file
    // that exists.
    void Write(const fs::path& path, std::string_view text) {
        fs::create_directories((root / path).parent_path());
        std::ofstream(root / path) << text;
    }
    // A file that can't be opened reads as an empty string, so a comparison with expected text
    // fails without an exception.
    std::string Read(const fs::path& path) {
        std::ifstream file(root / path);
        return {std::istreambuf_iterator<char>(file), {}};
    }
    // Must stay ahead of root: members are initialised in this order, and root is built from
    // DataFolder::Path().
    TestDataFolder folder;
    fs::path root = DataFolder::Path() + "/root";
};

TEST_F(FolderTest, ArchivesBringAFolderBack) {
    FileZipUnZip::PackFiles(root / "all.zip", root / "from");
    int calls = 0;
    FileZipUnZip::UnpackFiles(Read("all.zip"), root / "to", [&](int written, int) { calls = written; });
    // The callback stores the latest figure and doesn't count its calls, so 3 is the final number
    // written, one for each file of the fixture.
    EXPECT_EQ(calls, 3);
    EXPECT_EQ(Read("to/sub/b.txt"), "b");

    Write("later/old.txt", "old");
    auto* host = SceneObject::Create("host")->Add<Component>();
    host->StartRoutine(FileZipUnZip::UnpackFilesAsync(Read("all.zip"), root / "later", {}));
    // The routine works across frames, so the loop has to be stepped before the results are there.
    for (int i = 0; i < 9; ++i) Loop::Step(0.1f);
    EXPECT_EQ(Read("later/sub/b.txt"), "b");
    // Unlike a plain overwrite, the routine clears out what the target held before, and it leaves
    // out the manifest.
    EXPECT_FALSE(fs::exists(root / "later/old.txt"));
    EXPECT_FALSE(fs::exists(root / "later/sub/c.manifest"));
    EXPECT_THROW(FileZipUnZip::UnpackFiles("no archive", root / "to", {}), std::runtime_error);
}

TEST_F(FolderTest, AnArchiveCannotWriteOutsideItsFolder) {
    FileZipCompress::PackFiles(root, root / "from");
    std::string bytes = Read("data.zip");
    // Both names of the entry, in front of its content and in the list at the end, lead upwards.
    for (std::size_t at = 0; (at = bytes.find("sub/b.txt", at)) != std::string::npos; ++at) {
        // Both names are nine characters long, so the lengths and offsets stored in the archive
        // still hold. Two levels up from x/to is root, which is why b.t is looked for there.
        bytes.replace(at, 9, "../../b.t");
    }
    FileZipUnZip::UnpackFiles(bytes, root / "x/to", {});
    // The entry that leads outside is skipped, while the rest of the archive is still unpacked.
    EXPECT_TRUE(fs::exists(root / "x/to/a.txt"));
    EXPECT_FALSE(fs::exists(root / "b.t"));
}

TEST_F(FolderTest, FoldersAreCopiedAndRefreshed) {
    Write("from/.DS_Store", "x");
    DirFunction::CopyDirectory(root / "from", root / "to");
    EXPECT_EQ(Read("to/sub/b.txt"), "b");
    EXPECT_FALSE(fs::exists(root / "to/.DS_Store"));
    // A plain copy refuses a target that already has the files.
    EXPECT_THROW(DirFunction::CopyDirectory(root / "from", root / "to"), fs::filesystem_error);
    Write("from/a.txt", "new");
    Write("from/d.txt", "d");
    // Refreshes what the target already holds: a.txt gets its new text, but d.txt, which the
    // target lacks, isn't brought over.
    DirFunction::NewCopyDirectory(root / "from", root / "to");
    EXPECT_EQ(Read("to/a.txt"), "new");
    EXPECT_FALSE(fs::exists(root / "to/d.txt"));
    DirFunction::DeleteFolder(root / "to");
    // The folder itself must remain, as is_empty throws for a path that doesn't exist.
    EXPECT_TRUE(fs::is_empty(root / "to"));
}

TEST_F(FolderTest, DataGoIntoTheFirstFolderThatTakesThem) {
    fs::create_directories(root / "data/data/game");
    fs::create_directories(root / "engine");
    QZAndroidFileUtility utility(root, "game", root / "engine");
    EXPECT_EQ(utility.persistentDataPath(), root / "data/data/game/files");
    EXPECT_TRUE(utility.SaveData("save/a", "1"));
    EXPECT_EQ(Read("data/data/game/files/save/a"), "1");
    // A file of this name in the engine folder draws the save there, whereas save/a, which had
    // none, went to the persistent folder.
    Write("engine/b", "0");
    EXPECT_TRUE(utility.SaveData("b", "2"));
    EXPECT_EQ(Read("engine/b"), "2");
}

TEST(CurrencyUtility, ShortensAmounts) {
    EXPECT_EQ(CurrencyUtility::CutDownNum(999), "999");
    // One below a million stays in thousands and isn't rounded up to 1m.
    EXPECT_EQ(CurrencyUtility::CutDownNum(999999), "999.999k");
    EXPECT_EQ(CurrencyUtility::CutDownNum(2500000), "2.5m");
    // Here the unit is ten thousand: 12345 / 10000 is 1.2345.
    EXPECT_EQ(CurrencyUtility::CutDownNumByW(12345), "1.2345w");
    EXPECT_EQ(CurrencyUtility::CutDownNumIntByK(123456), "123k");
    EXPECT_EQ(CurrencyUtility::GetCommaNum(-1234), "-1,234");
}

struct ObjectHelpersTest : ::testing::Test {
    ~ObjectHelpersTest() override { Loop::Reset(); }
    SceneObject* a = SceneObject::Create("a");
    SceneObject* b = SceneObject::Create("b");
};

TEST_F(ObjectHelpersTest, AFollowerSettlesBehindItsTarget) {
    TargetFollower::Get(b)->SetFollowTarget(a);
    // Twenty seconds in steps of 0.1, enough for the follower to come to rest. The target isn't
    // moved, so the expected position is the follower's offset from it.
    for (int i = 0; i < 200; ++i) Loop::Step(0.1f);
    EXPECT_NEAR(glm::distance(b->Position(), Vector3(0, -1.5f, -2)), 0, 1e-3f);
}

TEST_F(ObjectHelpersTest, TheEndOfAnObjectCallsBack) {
    std::string journal;
    // Create returns the component, so the second callback joins the same list and has to run
    // after the first.
    GoDestroy::Create(a, [&] { journal += 'a'; })->Init([&] { journal += 'b'; });
    a->DestroyNow();
    EXPECT_EQ(journal, "ab");
}

TEST(Crc32, MatchesThePublishedValue) {
    PN::v1::Crc32 checksum;
    // Fed in two parts to show that the state carries over between updates; the result must equal
    // that of "123456789" in one go.
    checksum.Update("1234");
    checksum.Update("56789");
    EXPECT_EQ(checksum.Value, 0xCBF43926);
}

TEST(ScrambledFiles, AreReadBack) {
    using PN::v1::FileReadWrite;
    TestDataFolder folder;
    const std::filesystem::path path = DataFolder::Path() + "/below/file";
    FileReadWrite::WriteAllBytes(path, "some text", true);
    EXPECT_EQ(FileReadWrite::ReadAllBytes(path, true), "some text");
    // Reading without the flag must give something else, or the flag would have had no effect on
    // the stored bytes.
    EXPECT_NE(FileReadWrite::ReadAllBytes(path, false), "some text");
    FileReadWrite::WriteAllBytes(path, {}, false);
    // An empty file counts as no content and doesn't come back as an empty string.
    EXPECT_FALSE(FileReadWrite::ReadAllBytes(path, false));
}

TEST(QZDataEvent, ANumberAndItsTextNameOneEvent) {
    std::string journal;
    const QZEventBase::Handler hear = [&](const JsonValue& json) { journal += json.GetString(); };
    QZDataEvent::RegisterEvent(5, hear);
    QZDataEvent::FireEvent("5", "x");
    // Net events keep handlers apart from data events, so the same number is not heard here and
    // "y" stays out of the journal.
    QZNetEvent::FireEvent(5, "y");
    QZDataEvent::RemoveEvent(5, hear);
    QZDataEvent::FireEvent(5, "z");
    EXPECT_EQ(journal, "x");
}

TEST(QZDataEvent, DataEventsHaveNumbersOfTheirOwn) {
    std::string journal;
    const QZEventBase::Handler hear = [&](const JsonValue&) { journal += 'j'; };
    const EventData::Handler hearData = [&](const Params& values) { journal += values[1].Text(); };
    QZDataEvent::RegisterEvent(6, hear);
    QZDataEvent::RegisterEventData(6, hearData);
    // Reaches hearData alone, which notes the second value, 4. The next call reaches hear alone
    // and adds the j, hence "4j".
    QZDataEvent::FireEventData(6, {3, 4});
    QZDataEvent::FireEventParas(6, {3, 4});
    QZDataEvent::RemoveEvent(6, hear);
    QZDataEvent::RemoveEventData(6, hearData);
    EXPECT_EQ(journal, "4j");
}

TEST_F(InterfaceTest, APageTellsEachTimeThatItIsChosen) {
    auto* page = SceneObject::Create("page", Open("panel")->Owner())->Add<TogglePage>();
    int times = 0;
    page->onChange.Add([&] { ++times; });
    Touch::Click(page);
    // The page is already chosen by now, yet the click counts again. Switching it off by SetValue
    // adds nothing, so the total stays 2.
    Touch::Click(page);
    page->SetValue(false);
    EXPECT_EQ(times, 2);
}

}  // namespace
}  // namespace lordward
