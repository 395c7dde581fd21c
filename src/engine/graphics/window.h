#pragma once

#include <glm/vec4.hpp>
#include <list>
#include <memory>
#include <string>

#include "engine/graphics/input_state.h"
#include "engine/graphics/rect.h"

struct SDL_Window;
union SDL_Event;

namespace lordward {

class Canvas;
struct Image;

// The program's window. Throws std::runtime_error when none can be opened.
class Window {
  public:
    explicit Window(const std::string& title, int width = 1280, int height = 720);
    ~Window();
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;

    // The open window, or none.
    static Window* Current() { return current_; }

    Canvas& GetCanvas() { return *canvas_; }

    // The player's input since the last call.
    const InputState& PollInput();
    // An event that the next call reads after those of the display.
    void Take(const SDL_Event& event);
    // Shows where typing goes, so that an input method can open beside it.
    void StartTextInput(const Rect& area);
    void StopTextInput();
    // Copies a text for other programs to paste, and for text fields.
    void Copy(const std::string& text);

    void SetIcon(const Image& icon);
    glm::ivec2 Size() const;
    void Resize(int width, int height);
    // Makes the window smaller when the display has no room for it.
    void FitToDisplay();
    bool IsMinimized() const;
    bool HasFocus() const;
    // Frames per second that the display shows.
    float RefreshRate() const;
    void SetFullScreen(bool on);

  private:
    struct Closer {
        void operator()(SDL_Window* window) const;
    };

    static inline Window* current_ = nullptr;

    std::unique_ptr<SDL_Window, Closer> window_;
    std::unique_ptr<Canvas> canvas_;
    std::list<SDL_Event> events_;  // still to be read
    InputState input_;
    // The text that was being composed when its field was left. Some input methods hand it over later, to the
    // next field.
    std::string taken_;
    bool isShortcut_ = false;    // the last key, while it is down
    glm::ivec4 typingPlace_{0};  // in the window, as the input method knows it
};

}  // namespace lordward
