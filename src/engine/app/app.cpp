/*
 * Starts the program from its command line and drives the game's frames until a signal or the loop
 * ends them. App::Run reads the options, prepares pictures and scenes, and then prints a draft,
 * saves a single picture or plays the game, in a window by the real clock or headless with a fixed
 * step. A frame of either kind goes through RunFrame, where a film takes the place of the game.
 * The loop is lent functions that refer to a run's local objects, so EndRun has to take them back.
 */
#include "engine/app/app.h"

#include <chrono>
#include <csignal>
#include <cstdlib>
#include <filesystem>
#include <iostream>
#include <optional>
#include <stdexcept>
#include <thread>

#include "engine/app/options.h"
#include "engine/app/showcase.h"
#include "engine/app/steps.h"
#include "engine/core/arrivals.h"
#include "engine/core/guard.h"
#include "engine/core/loop.h"
#include "engine/core/packaged.h"
#include "engine/core/scenes.h"
#include "engine/core/time.h"
#include "engine/film/film.h"
#include "engine/graphics/canvas.h"
#include "engine/graphics/image.h"
#include "engine/graphics/picture_table.h"
#include "engine/graphics/window.h"
#include "engine/stage/camera.h"
#include "engine/stage/screen.h"
#include "engine/templates/draft.h"
#include "engine/templates/templates.h"
#include "engine/ui/input.h"
#include "engine/ui/interface.h"
#include "engine/ui/placement.h"
#include "engine/ui/touch.h"

namespace lordward {
namespace {

using Clock = std::chrono::steady_clock;

constexpr float frameSeconds = 1.0f / 60;

std::function<bool()> mayQuit = [] { return true; };
std::function<void(bool)> onPause = [](bool) {};
std::function<bool()> awaitsReply = [] { return false; };

// The signal that ends the game, or 0. The player isn't asked then, and a second signal doesn't wait for the
// frame.
volatile std::sig_atomic_t signalled = 0;

bool IsOver() { return signalled || Loop::IsQuitting(); }

std::function<std::shared_ptr<void>(AppOptions&)>& Show() {
    // A local static, because SetShow is called from initializers in other files, which may run
    // before those of this one.
    static std::function<std::shared_ptr<void>(AppOptions&)> show = [](AppOptions&) { return nullptr; };
    return show;
}

void DrawFrame(Canvas& canvas, Image* photo = nullptr) {
    if (Film::IsShown()) {
        canvas.BeginFrame(kBlack);
        Film::Draw(canvas);
    } else {
        canvas.BeginFrame(Rgb(0x0e1628));
        Camera::DrawAll(canvas, &Interface::Draw);
    }
    if (photo) *photo = canvas.Capture();
    canvas.EndFrame();
    Screen::SetComplete(canvas.IsComplete());
}

void ShowKeyboard(Window& window) {
    const Input* input = Input::Selected();
    const Widget* widget = input ? input->Owner()->Get<Widget>() : nullptr;
    if (widget) {
        window.StartTextInput(Covered(PlaceOf(*input->Owner()), widget->Area()));
    } else {
        window.StopTextInput();
    }
}

Image Photograph(Canvas& canvas) {
    Image photo;
    DrawFrame(canvas, &photo);
    return photo;
}

void WriteShot(Canvas& canvas, const std::string& file) {
    if (!SavePng(Photograph(canvas), file)) throw std::runtime_error("can't write " + file);
}

std::unique_ptr<Canvas> CreatePaper() {
    return CreateOffscreenCanvas(AppOptions::Current().width, AppOptions::Current().height);
}

// Seconds since the machine was started. They include the time for which it slept, if the system tells that.
double SinceBoot() {
#ifdef CLOCK_BOOTTIME
    timespec now;
    clock_gettime(CLOCK_BOOTTIME, &now);
    return static_cast<double>(now.tv_sec) + 1e-9 * static_cast<double>(now.tv_nsec);
#else
    return std::chrono::duration<double>(Clock::now().time_since_epoch()).count();
#endif
}

// Runs a frame of the game, or of a film in its place.
void RunFrame(const InputState& input, float seconds) {
    if (Film::IsShown()) {
        Film::Step(input, seconds);
        return Loop::StandStill(seconds);
    }
    // The function refers to this frame's input, which is gone after the call, so it is set anew
    // before each step.
    Loop::SetInput([&] { Touch::Handle(input); });
    Loop::Step(seconds);
}

void RunInWindow(std::optional<Steps>& steps) {
    Window window("Lordward", AppOptions::Current().width, AppOptions::Current().height);
    window.SetIcon(LoadDrawing(Packaged::File("pictures/landscape/castle.svg"), 64, 64));
    window.FitToDisplay();
    Canvas& canvas = window.GetCanvas();
    Loop::SetDrawing([&] {
        if (window.IsMinimized()) return;
        // A slow canvas draws only the even frames, while the game still steps in each.
        if (!canvas.IsSlow() || Time::Frame() % 2 == 0) DrawFrame(canvas);
    });
    Screen::SetPhotographer([&] { return Photograph(canvas); });
    double last = SinceBoot();
    while (!IsOver()) {
        const InputState& real = window.PollInput();
        // After the last step the player's own input counts.
        InputState input = steps && !steps->AreDone() ? steps->NextInput() : real;
        // The window's own quit counts even while steps supply the input. During a film mayQuit
        // isn't asked.
        if (real.quit && (Film::IsShown() || mayQuit())) Loop::Quit();
        // Both flags in one poll cancel out; minimized alone gives onPause(true), restored alone
        // gives onPause(false).
        if (real.minimized != real.restored) onPause(real.minimized);
        const auto begin = Clock::now();
        const double now = SinceBoot();
        // exchange stores now in last and returns the old value: with last 10.00 and now 10.02 the
        // frame gets 0.02 seconds.
        RunFrame(input, static_cast<float>(now - std::exchange(last, now)));
        ShowKeyboard(window);
        if (steps) {
            if (std::string file = steps->TakeShot(); !file.empty()) WriteShot(canvas, file);
        }
        // The seconds of a frame where the display doesn't set the pace.
        const float frame = canvas.IsSlow() ? frameSeconds : 1 / window.RefreshRate();
        // Waits until nine tenths of the frame have passed, 15 of 16.7 ms at 60 Hz, which leaves
        // the rest for the display's own wait.
        std::this_thread::sleep_until(begin + std::chrono::duration<float>(frame * 0.9f));
    }
}

// A busy machine answers late: while the steps only wait, the clock waits with them, though not for ever.
void WaitForReply(bool isPatient) {
    constexpr float patience = 5;
    static bool wasInVain = false;
    if (!awaitsReply()) {
        wasInVain = false;
    } else if (isPatient && !wasInVain) {
        // After five seconds in vain the long wait is given up, and until awaitsReply turns false
        // each frame waits only a sixtieth of a second.
        wasInVain = !Arrivals::Wait(patience);
    } else {
        Arrivals::Wait(frameSeconds);
    }
}

void RunHeadless(std::optional<Steps>& steps) {
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    auto canvas = CreateNullCanvas(AppOptions::Current().width, AppOptions::Current().height);
    std::unique_ptr<Canvas> made;
    const auto paper = [&]() -> Canvas& {
        // Made at the first photograph and then kept, so a run without pictures never creates it;
        // the regular frames go to the null canvas.
        if (!made) made = CreatePaper();
        return *made;
    };
    Screen::SetPhotographer([&] { return Photograph(paper()); });
    // Without a window nobody sees the frames; now and then one is drawn all the same, to show that drawing
    // works.
    constexpr int framesPerDrawing = 10;
    Loop::SetDrawing([&] {
        if (Time::Frame() % framesPerDrawing == 0) DrawFrame(*canvas);
    });
    while (!IsOver()) {
        InputState input = steps ? steps->NextInput() : InputState();
        RunFrame(input, frameSeconds);
        WaitForReply(steps && steps->AreWaiting());
        std::string file = steps ? steps->TakeShot() : "";
        // Written before the test for the end, so a shot asked for by the last step isn't lost.
        if (!file.empty()) WriteShot(paper(), file);
        // After the last step there is no player who could do anything more.
        if (steps && steps->AreDone()) Loop::Quit();
    }
}

// The loop keeps nothing of a run that is over, also when an error has ended it.
void EndRun() {
    Loop::Quit();
    Film::End();
    Guard("pause", [] { onPause(true); });
    // The loop and the screen still hold functions that refer to canvases local to the finished
    // run. Those are gone by now, so the functions are dropped before anything can call them.
    Loop::SetInput(nullptr);
    Loop::SetDrawing(nullptr);
    Screen::SetPhotographer(nullptr);
    Screen::SetComplete(true);
    Loop::Reset();
}

void RunGame(const AppOptions& options, const std::function<void()>& start) {
    std::optional<Steps> steps;
    if (!options.steps.empty()) steps.emplace(options.steps);
    if (options.show.empty()) {
        start();
    } else {
        Showcase::Open(options.show);
    }
    options.headless ? RunHeadless(steps) : RunInWindow(steps);
}

}  // namespace

void App::SetMayQuit(std::function<bool()> function) { mayQuit = std::move(function); }

void App::SetOnPause(std::function<void(bool)> function) { onPause = std::move(function); }

void App::SetAwaitsReply(std::function<bool()> function) { awaitsReply = std::move(function); }

bool App::SetShow(std::function<std::shared_ptr<void>(AppOptions&)> function) {
    Show() = std::move(function);
    return true;
}

void App::HearSignals() {
    for (int number : {SIGINT, SIGTERM}) {
        std::signal(number, [](int heard) {
            // Storing a flag and restoring the default action is all the handler does, as little
            // else is allowed in one; the loops see the value through IsOver.
            signalled = heard;
            std::signal(heard, SIG_DFL);
        });
    }
}

int App::Run(int count, const char* const* arguments, const std::function<void()>& start) {
    setenv("SDL_NO_SIGNAL_HANDLERS", "1", 0);  // else only SDL hears the signals
    // Declared outside the try block, so what Show sets up, such as a server and its folder,
    // outlives EndRun on both ways out.
    std::shared_ptr<void> stage;
    try {
        AppOptions& options = AppOptions::Current() = AppOptions::Parse(count, arguments);
        if (options.help) {
            std::cout << AppOptions::Help();
            return 0;
        }
        Packaged::SetFolder(options.assets);
        Pictures().Load(std::filesystem::path(Packaged::File("pictures/pictures")).parent_path());
        Scenes::SetBuilder(&Templates::BuildScene);
        // Has to come before the choices below, since the function may change the options:
        // ShowInGame turns show and shot into steps and clears them, so RunGame starts the real
        // game. With the default function both stay set, and Showcase opens the panel.
        if (!options.show.empty()) stage = Show()(options);
        if (!options.draft.empty()) {
            std::cout << DraftTemplate(options.draft);
        } else if (!options.shot.empty()) {
            Showcase::Open(options.show);
            // Three steps give the panel 0.05 seconds of game time before the picture.
            for (int i = 0; i < 3; ++i) Loop::Step(frameSeconds);
            WriteShot(*CreatePaper(), options.shot);
        } else {
            RunGame(options, start);
        }
        EndRun();
        // Follows the shell's convention: SIGINT, 2, gives 130 and SIGTERM, 15, gives 143.
        return signalled ? 128 + signalled : 0;
    } catch (const std::exception& error) {
        std::cerr << "lordward: " << error.what() << "\n";
        EndRun();
        return 1;
    }
}

}  // namespace lordward
