// The frame loop. One step: input, fixed steps, first starts, OnFrame of every component in order of
// creation, the routines, delayed calls and tweens, OnLateFrame, the starts of what was made in between, the
// end of what was destroyed, and at last drawing. The program's main loop and the tests call Step; with
// steady seconds it runs the same way every time, without a window.
#pragma once

#include <functional>

namespace lordward {

class Component;

class Loop {
  public:
    static void Step(float realSeconds);
    // A frame in which the game stands still and the screen is drawn. The next step's Time::Passed counts it.
    static void StandStill(float realSeconds);

    // Set by the layers that read input and draw. Both functions may be empty.
    static void SetInput(std::function<void()> input);
    static void SetDrawing(std::function<void()> drawing);

    static void Quit();
    static bool IsQuitting();

    // Ends every object, routine and pending call, and sets the clocks back: the state of a fresh start.
    static void Reset();

  private:
    friend class Component;
    static void AddToSteps(Component* component);
    static void RunFixedSteps();
    static void RunStarts();
    static void RunStep(unsigned step);
};

}  // namespace lordward
