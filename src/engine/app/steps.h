// Plays the steps of a file (see AppOptions::Help) as the player's input, frame by frame.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/core/math.h"
#include "engine/graphics/input_state.h"

namespace lordward {

class SceneObject;

class Steps {
  public:
    // Throws std::runtime_error when the file can't be read or a line is no step.
    explicit Steps(const std::string& file);

    // Called before each frame: what the player does in it. Throws std::runtime_error, with the step in its
    // message, when a step can't be done in time.
    const InputState& NextInput();
    bool AreDone() const { return next_ == steps_.size(); }
    // Whether the player does nothing but wait.
    bool AreWaiting() const { return !AreDone() && (steps_[next_].verb == "sleep" || !trouble_.empty()); }
    // Sets the function that the step "open" calls with its name.
    static void SetOpen(std::function<void(const std::string&)> open);
    // The function that passes the lines of the step "server" on.
    static void SetServer(std::function<void(const std::string& line)> tell);
    // The file that the frame is to be written to; empty otherwise.
    std::string TakeShot();

  private:
    struct Step {
        std::string text, verb;
        std::vector<std::string> words;
        double limit = 10;
    };
    static Step Read(const std::string& line);

    // Each of these functions carries out a kind of step and tells whether it is done.
    bool Run(const Step& step);
    bool Tap(const std::string& name);
    bool Press(const std::string& name);
    bool MoveTo(const std::string& name);
    void Glide();
    bool Drag(const std::string& from, const std::string& to);
    void TellServer(const std::string& line);
    bool Type(const std::string& name, const std::string& text);
    bool Find(const std::string& name, Vector2& point);
    void Point(Vector2 to, bool down);

    std::vector<Step> steps_;
    std::size_t next_ = 0;
    int phase_ = 0;  // of a step that takes several frames
    double since_ = 0;
    Vector2 from_{0, 0}, to_{0, 0};
    std::string trouble_;
    std::string shot_;
    InputState input_;
};

}  // namespace lordward
