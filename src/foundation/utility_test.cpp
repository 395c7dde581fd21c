// Text, time, chance, and the scene tree.
#include <gtest/gtest.h>

#include <limits>

#include "engine/core/loop.h"
#include "engine/core/scene_object.h"
#include "engine/graphics/color.h"
#include "engine/stage/camera.h"
#include "engine/ui/target.h"
#include "foundation/hooks.h"
#include "foundation/qz_random.h"
#include "foundation/qz_utility.h"
#include "foundation/time_utility.h"

namespace lordward {
namespace {

// Wide characters count 2 and plain letters 1: 中文ab is 2+2+1+1 = 6. The measures part at é, which
// is 1 for GetStringByteCounts and 2 for CalStandardLength.
TEST(QZUtility, MeasuresAndCutsTextsByTheirWidth) {
    EXPECT_EQ(QZUtility::GetStringByteCounts("中文ab"), 6);
    EXPECT_EQ(QZUtility::GetStringByteCounts("é"), 1);
    EXPECT_EQ(QZUtility::CalStandardLength("é"), 2);
    EXPECT_EQ(QZUtility::GetNameLength("张三ab"), 6);
    EXPECT_FALSE(QZUtility::IsOnlyChar("é"));
    EXPECT_EQ(QZUtility::CutByteString("中文ab", 3, false), "中");
    EXPECT_EQ(QZUtility::CutByteString("ab😀😀", 8, false), "ab😀");
    // With true a tag stays whole or goes whole, and its characters count: ab and [e01] make 7,
    // more than 5. The cut ends there, though cd alone would still fit.
    EXPECT_EQ(QZUtility::CutByteString("ab[e01]cd", 5, true), "ab");
    EXPECT_EQ(QZUtility::CutByteString("[1]abc[2]", 5, true), "[1]ab");
    EXPECT_EQ(QZUtility::CutByteString("ab[e01]cd", 5, false), "ab[e0");
    EXPECT_EQ(QZUtility::CutByteString("[a]cd", 9, true), "[a]cd");
    // With a number in third place, the second is the start and the third the width. 中 covers the
    // places 2 and 3, so a start at 3 still gives it whole.
    EXPECT_EQ(QZUtility::CutByteString("ab中cd", 3, 2), "中");
    EXPECT_EQ(QZUtility::CutByteString("ab中cd", 2, 2), "中");
    EXPECT_EQ(QZUtility::CutByteString("ab中cd", 2, 99), "中cd");
    EXPECT_EQ(QZUtility::CutByteString("ab中cd", 6, 2), "");
}

TEST(QZUtility, ReplacesLanguageTags) {
    hooks.languageText = [](const std::string& key) { return "<" + key + ">"; };
    EXPECT_EQ(QZUtility::CutString(" Get [m:item_1] and [m:item_1]! "), "Get <item_1> and <item_1>!");
    // Brackets without m: are dropped with no lookup, which would have added angle brackets; those
    // without a partner stay.
    EXPECT_EQ(QZUtility::CutString("a] [b] [c"), "a] b [c");
}

TEST(QZUtility, ConvertsTextsAndNumbers) {
    EXPECT_EQ(QZUtility::Format("{1}", 1), "");
    EXPECT_EQ(QZUtility::DailogFormat("{0}{1}", {"a", "b"}), "ab");
    EXPECT_EQ(QZUtility::DecodeBase64(QZUtility::EncodeBase64("中文")), "中文");
    EXPECT_EQ(QZUtility::DecodeBase64("plain"), "plain");
    EXPECT_EQ(QZUtility::UrlEncode("a \n"), "%61%20%0a");
    EXPECT_EQ(QZUtility::EscapeSpecialString(" \"a\" "), "\u201ca\u201c");
    EXPECT_EQ(QZUtility::ColorToHex({1, 0.5f, 0, 1}), "FF8000FF");
    EXPECT_EQ(QZUtility::HexToColor("FF8000AA"), Rgb(0xFF8000));
    // A value a hair below a whole number rises to it, others lose their fraction towards zero,
    // and 10 is a bound that is not reached: 12.5 gives 9.
    EXPECT_EQ(QZUtility::DoubleToInt(2.9996, 10), 3);
    EXPECT_EQ(QZUtility::DoubleToInt(12.5, 10), 9);
    EXPECT_EQ(QZUtility::DoubleToInt(-1.7, 10), -1);
    EXPECT_EQ(QZUtility::ParseStringToInt("12a"), -1);
    EXPECT_EQ(QZUtility::GetPathWithoutParam("Btn(2)"), "Btn");
    EXPECT_EQ(QZUtility::GetPathWithoutParam("Bag(1)(Clone)"), "Bag(1)(Clone)");
    std::vector<int> pair{1, 2};
    QZUtility::RandomizeBuiltinArray(pair);
    EXPECT_EQ(pair, (std::vector{2, 1}));
}

TEST(QZRandom, DrawsAsTheServerDoes) {
    QZRandom random(1);
    // These are the numbers of java.util.Random with the seed 1; a change to the order or the
    // number of the draws breaks the match.
    for (int expected : {85, 88, 47, 13, 54}) EXPECT_EQ(random.NextInt(100), expected);
    // Bits of the seed above the lowest 48 are ignored, so this is the seed 1 again. For 16, a
    // power of two, the result comes from the high bits: the first 31-bit draw, 1569548985, gives
    // 11 when divided by 2^27, while its remainder by 16 would be 9.
    random.Init(1 + (std::uint64_t{1} << 48));
    for (int expected : {11, 1, 6, 6, 3}) EXPECT_EQ(random.NextInt(16), expected);
    random.Init(1);
    for (double expected : {0.7308781907032909, 0.41008081149220166, 0.20771484130971707}) {
        EXPECT_EQ(random.NextDouble(), expected);
    }
    EXPECT_THROW(random.NextInt(0), std::invalid_argument);
}

// The server's clock stands at a time of the week that began on Monday, 2024-04-29, in UTC+8.
struct TimeUtilityTest : ::testing::Test {
    // The clock and the texts come in through hooks. The text hook gives back its key with {0}
    // left open, so an expected text shows which key was chosen and whether a number was filled
    // in.
    TimeUtilityTest() {
        hooks.serverTimeZone = [] { return 8; };
        hooks.serverTime = [] { return now; };
        hooks.languageText = [](const std::string& key) { return key + "{0}"; };
    }
    static void Set(const char* time) { now = TimeUtility::GetTime(TimeUtility::GetDateByString(time)); }
    static std::string Clock(std::int64_t time) {
        return time == 0 ? "none" : TimeUtility::ConvertIntDateTime(time).Text("dd HH:mm");
    }
    // Static, since the hook reads it without a capture; it therefore keeps its value from one
    // test to the next.
    static inline std::int64_t now = 0;
};

TEST_F(TimeUtilityTest, ReadsDatesOnTheServersClock) {
    EXPECT_EQ(TimeUtility::ConvertIntDateTime(0).Text("yyyy-MM-dd HH:mm:ss"), "1970-01-01 08:00:00");
    EXPECT_EQ(TimeUtility::GetSomeDayUnix(0), -28800);
    EXPECT_EQ(TimeUtility::GetTime({.hour = 8}), 0);
    Set("2024-05-01 12:30:05");
    EXPECT_EQ(TimeUtility::GetTimeFormat(), "2024-05-01 12:30:05");
    EXPECT_EQ(TimeUtility::GetDateByString("20240502000000").Text("MM.dd"), "05.02");
    // A date that does not exist gives the present day, 1 May.
    EXPECT_EQ(TimeUtility::GetDateByString("2024-02-30 00:00:00").Text("MM.dd"), "05.01");
    // The 90 minutes count from midnight, not from 12:30.
    EXPECT_EQ(Clock(TimeUtility::GetSpecificTime(now, 90, enuTimeFormat::Minute)), "01 01:30");
    auto at = [](const char* time) { return TimeUtility::GetTime(TimeUtility::GetDateByString(time)); };
    EXPECT_EQ(TimeUtility::ConvertIntDateTime(std::numeric_limits<std::int64_t>::max()).year, 9999);
    EXPECT_TRUE(TimeUtility::IsSameWeek(at("2024-04-29"), at("2024-05-05 23:59:59")));
    // In UTC both moments fall on 5 May, at 15:00 and 16:30; it is the server's zone that puts a
    // new day and week between them.
    EXPECT_FALSE(TimeUtility::IsSameWeek(at("2024-05-05 23:00"), at("2024-05-06 00:30")));
    EXPECT_FALSE(TimeUtility::IsSameDay(at("2024-05-05 23:00"), at("2024-05-06 00:30")));
}

TEST_F(TimeUtilityTest, TellsSpansByTheirParts) {
    Set("2024-05-01 12:00");
    EXPECT_EQ(TimeUtility::ConvertTimeFromTimeSpan(360000), "100:00:00");
    EXPECT_EQ(TimeUtility::ConvertTimeFromTimeSpan2(3725), "62:05");
    EXPECT_EQ(TimeUtility::GetTimeShortText(now - 45 * 86400), "arena_time_day30");
    EXPECT_EQ(TimeUtility::GetTimeShortText(now), "");
    EXPECT_EQ(TimeUtility::GetTimeShortText2(now - 90), "just_now{0}");
    // 150 seconds are told as 2 whole minutes, while 90 still count as just now.
    EXPECT_EQ(TimeUtility::GetTimeShortText2(now - 150), "arena_time_min2");
    EXPECT_EQ(TimeUtility::GetTimeInfoText(0, 100 * 86400), "arena_info_time_uncount{0}");
    EXPECT_EQ(TimeUtility::GetTimeInfoTextOffLine(0, 0, true), "curr_online_off_second1");
    EXPECT_EQ(TimeUtility::GetTimeInfoTextOffLine(0, 7200, true), "some_hour2");
    EXPECT_EQ(TimeUtility::GetTimeText(86401), "some_day1some_second1");
    EXPECT_EQ(TimeUtility::GetTimeHMS(3661), "1hour_text{0}1minute_text{0}1second_text{0}");
    EXPECT_EQ(TimeUtility::GetTimeSingle(7300), "2hour_text{0}");
}

TEST_F(TimeUtilityTest, FindsTheNextOpening) {
    const TimeUtility::Window evening{20, 0, 20, 30};
    const TimeUtility::OpenDays everyDay;
    // The entries run from Monday, so the sixth is Saturday.
    const TimeUtility::OpenDays saturday{0, 0, 0, 0, 0, 1, 0};
    const TimeUtility::Schedule schedule{{12, 0, 12, 30}, evening};
    struct Case {
        const char* now;
        TimeUtility::OpenDays days;
        // The moment of the next change: the start of the next opening, or the end of the present
        // one.
        const char* window;
        const char* schedule;
        bool isOpen;
        // True from 600 seconds before the start, and also while the window is open.
        bool opensSoon;
    };
    const Case cases[] = {
        {"2024-05-01 13:00", everyDay, "01 20:00", "01 20:00", false, false},
        {"2024-05-01 19:55", everyDay, "01 20:00", "01 20:00", false, true},
        {"2024-05-01 20:10", everyDay, "01 20:30", "01 20:30", true, true},
        {"2024-05-01 21:00", everyDay, "02 20:00", "02 12:00", false, false},
        {"2024-05-01 13:00", saturday, "04 20:00", "04 12:00", false, false},
        {"2024-05-04 21:00", saturday, "11 20:00", "11 12:00", false, false},
        {"2024-05-05 13:00", saturday, "none", "none", false, false},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.now);
        Set(c.now);
        EXPECT_EQ(Clock(TimeUtility::GetEffectiveTime(evening, c.days)), c.window);
        // The overload for a schedule gives seconds from now, the one for a window a point in
        // time, so now is added here.
        EXPECT_EQ(Clock(now + TimeUtility::GetEffectiveTime(schedule, c.days)), c.schedule);
        EXPECT_EQ(TimeUtility::IsOpenTime(schedule, c.days), c.isOpen);
        EXPECT_EQ(TimeUtility::IsDisTime(evening, 600, c.days), c.opensSoon);
    }
    Set("2024-05-01 19:00");
    EXPECT_EQ(TimeUtility::GetDisTime(evening), "01:00:00");
    Set("2024-05-01 21:00");
    EXPECT_EQ(TimeUtility::GetDisTime_1(evening), "00:00");
}

struct TreeTest : ::testing::Test {
    ~TreeTest() override { Loop::Reset(); }
    // Members are made in the order they are declared, so each parent must stand above its
    // children.
    SceneObject* parent = SceneObject::Create("parent");
    SceneObject* a = SceneObject::Create("a", parent);
    SceneObject* b = SceneObject::Create("b", parent);
    SceneObject* c = SceneObject::Create("c", a);
};

TEST_F(TreeTest, ChildrenAreListedLevelByLevel) {
    // c lies below a but comes after b: the walk finishes a level before it goes deeper.
    EXPECT_EQ(QZUtility::GetChildList(parent, true, true), (std::vector{parent, a, b, c}));
    EXPECT_EQ(QZUtility::GetChildList(parent, false, false), (std::vector{a, b}));
}

TEST_F(TreeTest, ANewParentKeepsTheRotationInTheWorld) {
    a->SetLocalEuler({0, 90, 0});
    b->SetLocalPosition({1, 2, 3});
    QZUtility::SetParent(b, a);
    // The local numbers stay, so b moves in the world. Its rotation is corrected against the 90
    // degrees of a; otherwise Forward would lie along x and its z would be about 0.
    EXPECT_EQ(b->LocalPosition(), Vector3(1, 2, 3));
    EXPECT_NEAR(b->Forward().z, 1, 1e-5f);
}

TEST_F(TreeTest, ACameraFindsThePointOnThePlane) {
    Camera* camera = MakeBattleCamera();
    Vector3 screen = camera->WorldToScreen({3, 0, -2});
    // A round trip: the screen point of a spot on the plane y = 0 must lead back to that spot.
    Vector3 point = QZUtility::ScreenPointToWorldPointOnPlane({screen.x, screen.y}, {0, 1, 0}, 0, *camera);
    EXPECT_NEAR(glm::distance(point, Vector3(3, 0, -2)), 0, 1e-3f);
}

}  // namespace
}  // namespace lordward
