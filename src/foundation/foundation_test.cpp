// Managers, events, logging and the texts of numbers.
#include <gtest/gtest.h>

#include <thread>

#include "engine/core/log.h"
#include "engine/core/loop.h"
#include "foundation/hooks.h"
#include "foundation/make_manager.h"
#include "foundation/qz_debug.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/qz_object.h"

namespace lordward {
namespace {

// Stands in for a real manager; its sum shows which events arrived, and at which instance.
class CountingManager : public ISingletonManager<CountingManager> {
  public:
    void OnEvent(const Params& params) { sum += params.at(0).As<int>(); }
    int sum = 0;
};

TEST(SingletonManager, ADisposedOneHearsNothingMore) {
    CountingManager& old = CountingManager::Instance();
    EXPECT_EQ(&old, &CountingManager::Instance());
    // The callback outlives the Dispose below, so the second call shows whether it still reaches
    // the disposed manager.
    SystemDelegate::WithParams callback = Bind<&CountingManager::OnEvent>(&old);
    callback({5});
    EXPECT_EQ(old.sum, 5);
    CountingManager::Dispose();
    callback({5});
    // The old instance is read after Dispose, so it has to outlive that call; Loop::Step comes
    // after the last read.
    EXPECT_EQ(old.sum, 5);
    // A sum of 0, not 5, shows that Instance made a new manager.
    EXPECT_EQ(CountingManager::Instance().sum, 0);
    Loop::Step(0.1f);
}

TEST(SingletonManager, ThreadsMakeOneTogether) {
    // Drops an instance left by an earlier test, so that the threads have to make one.
    CountingManager::Dispose();
    CountingManager* seen[4] = {};
    {
        // The threads join at the end of this block, so every slot of seen is filled before it is
        // compared.
        std::vector<std::jthread> threads;
        for (auto& manager : seen)
            threads.emplace_back([&manager] { manager = &CountingManager::Instance(); });
    }
    for (auto* manager : seen) EXPECT_EQ(manager, &CountingManager::Instance());
}

struct Listener : Object {
    Listener(std::string& journal, char name) : journal(journal), name(name) {}
    void Hear() { journal += name; }
    // Unregisters itself while FireMsg is calling it. Bind makes a new callback here, so RemoveMsg
    // has to match by object and method.
    void HearOnce() {
        Hear();
        QZMsgDispatcher::RemoveMsg("news", Bind<&Listener::HearOnce>(this));
    }
    std::string& journal;
    char name;
};

TEST(MsgDispatcher, CallsTheNewestHandlerFirst) {
    std::string journal;
    Listener a(journal, 'a'), b(journal, 'b');
    auto c = std::make_unique<Listener>(journal, 'c');
    QZMsgDispatcher::RegisterMsg("news", Bind<&Listener::Hear>(&a));
    QZMsgDispatcher::RegisterMsg("news", Bind<&Listener::HearOnce>(&b));
    QZMsgDispatcher::RegisterMsg("news", Bind<&Listener::Hear>(c.get()));
    QZMsgDispatcher::RegisterMsg("news", Bind<&Listener::Hear>(&a));  // the pair is registered already
    QZMsgDispatcher::FireMsg("news");
    // Registered as a, b, c and called in reverse. The repeated registration of a adds no second
    // letter.
    EXPECT_EQ(journal, "cba");
    // c goes without RemoveMsg; the next round has to pass over its handler. HearOnce has removed
    // b as well, so just one a is added.
    c.reset();
    QZMsgDispatcher::FireMsg("news");
    EXPECT_EQ(journal, "cbaa");
    QZMsgDispatcher::RemoveMsg("news", Bind<&Listener::Hear>(&a));
    QZMsgDispatcher::FireMsg("news");
    QZMsgDispatcher::FireMsg("unknown");
    EXPECT_EQ(journal, "cbaa");
}

TEST(MsgDispatcher, ForgetsListenersThatAreGoneButNotWhileItCallsThem) {
    std::string journal;
    Listener a(journal, 'a'), b(journal, 'b');
    auto gone = std::make_unique<Listener>(journal, 'c');
    // The use count tells whether the handler that captured a copy still exists.
    const auto held = std::make_shared<int>();
    QZMsgDispatcher::RegisterMsg("news", Bind<&Listener::Hear>(&a));
    QZMsgDispatcher::RegisterMsg("news", Bind(gone.get(), [held] {}));
    QZMsgDispatcher::RegisterMsg("news", Bind<&Listener::Hear>(&b));
    // Registered last, so it runs first: it destroys a listener whose turn is still to come and
    // adds a handler during the round.
    QZMsgDispatcher::RegisterMsg("news", Bind(&b, [&] {
                                     gone.reset();
                                     QZMsgDispatcher::RegisterMsg("news", Bind<&Listener::HearOnce>(&a));
                                 }));
    QZMsgDispatcher::FireMsg("news");
    // The handler added during the round has to wait for the next one, or a second a would appear.
    EXPECT_EQ(journal, "ba");
    // Back to 1: the dead listener's handler, with its copy of held, is gone once FireMsg returns.
    EXPECT_EQ(held.use_count(), 1);
    QZMsgDispatcher::Clear();
}

struct LogTest : ::testing::Test {
    LogTest() {
        Log::SetListener([this](Log::Level, std::string_view text) { lines.emplace_back(text); });
    }
    // The listener captures this, so it must not stay set after the fixture is gone.
    ~LogTest() override { Log::SetListener({}); }
    std::vector<std::string> lines;
};

TEST_F(LogTest, WritesWhenTheBuildAsksForIt) {
    // Both switches are still off: EnableDebug for QZDebug, and for Debug the isLogEnabled hook,
    // whose default answers false.
    QZDebug::LogError("silent");
    Debug::Log("silent");
    QZDebug::EnableDebug = true;
    QZDebug::LogCR("abc");
    QZDebug::Log(CountingManager::Instance(), "Clear");
    hooks.isLogEnabled = [] { return true; };
    Debug::LogFormat("{0}:{1:D2}", 7, 5);
    EXPECT_EQ(lines,
              (std::vector<std::string>{"<color=#d04545>abc</color>", "[CountingManager] Clear", "7:05"}));
}

TEST_F(LogTest, BoxedNumbersAreReadFromTheirText) {
    QZDebug::EnableDebug = true;
    EXPECT_EQ(QZObject::GetInt(12), 12);
    EXPECT_EQ(QZObject::GetInt(" -7 "), -7);
    EXPECT_TRUE(lines.empty());
    // Each of these three calls returns 0 and logs one line: a fraction, a number one above the
    // largest int, and null.
    EXPECT_EQ(QZObject::GetInt(12.5), 0);
    EXPECT_EQ(QZObject::GetInt("2147483648"), 0);
    EXPECT_EQ(QZObject::GetInt(nullptr), 0);
    EXPECT_EQ(lines, std::vector<std::string>(3, "int wrong object"));
    EXPECT_EQ(QZObject::GetLong("2147483648"), 2147483648);
}

TEST(TextFormat, PutsValuesIntoTexts) {
    // Doubled braces give single ones, so {{{0}}} is a brace, the value and a brace.
    EXPECT_EQ(FormatText("{{{0}}} {1:X2} {1:D3}", "a", 10), "{a} 0A 010");
    // -1234.25 lies halfway between two results and is rounded away from zero, to .3.
    EXPECT_EQ(FormatText("{0:N0} {1:N1} {1:F1}", 1234567, -1234.25), "1,234,567 -1,234.3 -1234.3");
    EXPECT_EQ(FormatText("{0:00}:{1:0.00} {2} {3}", 5, 0.125, 12345678.0f, true),
              "05:0.13 1.234568E+07 True");
    // The suffix after the colon is left out for one, whether given as the number 1 or the text
    // "1".
    EXPECT_EQ(FormatText("{0} day{0:s}, {1} hero{1:es}, {2} day{2:s}", 1, 2, "1"), "1 day, 2 heroes, 1 day");
    EXPECT_EQ(FormatText("{0:off}% off", 7), "30% off");
    // In turn: an index without a value, a missing closing brace, a lone closing brace, no index,
    // and an unknown format.
    for (const char* malformed : {"{1}", "{0", "0}", "{}", "{0:Q}"}) {
        EXPECT_THROW(FormatText(malformed, 1), std::runtime_error) << malformed;
    }
}

}  // namespace
}  // namespace lordward
