// The program around the game: window or none, the loop, the steps of a test.
#pragma once

#include <functional>
#include <memory>

namespace lordward {

struct AppOptions;

class App {
  public:
    // Reads the options, starts the game and runs it to its end.
    static int Run(int count, const char* const* arguments, const std::function<void()>& start);
    // From now on a signal ends the run in order. Tests, which run many, end at once.
    static void HearSignals();

    // The function is asked when the player closes the window; false keeps the game running.
    static void SetMayQuit(std::function<bool()> mayQuit);
    // The function is told that the window was minimised (true) or came back (false), and that the run ends
    // (true).
    static void SetOnPause(std::function<void(bool isPaused)> onPause);
    // Without a window the clock doesn't wait, but while the function gives true each frame waits for what
    // arrives from outside: at most as long as a real one, or some seconds where the steps only wait, too.
    static void SetAwaitsReply(std::function<bool()> awaitsReply);
    // How --show shows a template: the function may turn the options into those of a run that shows it, and
    // give an object that lives as long as the run. Without a function, or where it changes nothing, the
    // template stands by itself.
    static bool SetShow(std::function<std::shared_ptr<void>(AppOptions&)> show);
};

}  // namespace lordward
