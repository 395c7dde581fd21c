// The clocks of the frame loop, in seconds. Frame time and game time follow the time scale; real time
// doesn't.
#pragma once

#include <cstdint>

namespace lordward {

class Time {
  public:
    static float Delta() { return inFixedStep_ ? fixedStep : delta_; }
    static float UnscaledDelta() { return unscaledDelta_; }
    // The real seconds since the last frame, however long that was: the other clocks never count more than a
    // third of a second.
    static double Passed() { return passed_; }
    static double Game() { return game_; }
    static double Real() { return real_; }
    static std::int64_t Frame() { return frame_; }

    // A scale of 0 holds the game; clicks, panels and their tweens go on.
    static float Scale() { return scale_; }
    static void SetScale(float scale) { scale_ = scale; }

    static constexpr float fixedStep = 0.02f;

  private:
    friend class Loop;
    static inline float delta_ = 0;
    static inline float unscaledDelta_ = 0;
    static inline double passed_ = 0;
    static inline double game_ = 0;
    static inline double real_ = 0;
    static inline float scale_ = 1;
    static inline std::int64_t frame_ = 0;
    static inline bool inFixedStep_ = false;
};

}  // namespace lordward
