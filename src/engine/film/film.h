// A film on the whole screen. While it is shown it has the place of the game, which stands still and hears no
// touch.
#pragma once

#include <functional>
#include <string>

namespace lordward {

class Canvas;
struct InputState;

struct FilmOptions {
    bool endsOnTouch = false;
    bool isMute = false;
    std::function<void()> onFailure = [] {};
};

class Film {
  public:
    // An Ogg file: Theora and, where it has sound, Vorbis. The film begins with the next frame.
    static void Show(const std::string& file, FilmOptions options);
    static bool IsShown();
    static void End();

    // Called in place of the game's own step while a film is shown.
    static void Step(const InputState& input, float seconds);
    static void Draw(Canvas& canvas);
};

}  // namespace lordward
