#include "engine/graphics/window.h"

#include <SDL.h>

#include <algorithm>
#include <stdexcept>
#include <utility>

#include "engine/graphics/canvas.h"
#include "engine/graphics/image.h"
#include "engine/graphics/utf8.h"

// Only builds that look for leaks have these functions.
extern "C" {
[[gnu::weak]] void __lsan_disable();
[[gnu::weak]] void __lsan_enable();
}

namespace lordward {
namespace {

// The display's libraries never free some of what they allocate, and are unloaded before the leak checker
// could tell them by their names.
struct LeaksAllowed {
    LeaksAllowed() {
        if (__lsan_disable) __lsan_disable();
    }
    ~LeaksAllowed() {
        if (__lsan_enable) __lsan_enable();
    }
};

static_assert(key::kLeft == SDLK_LEFT && key::kHome == SDLK_HOME && key::kPageDown == SDLK_PAGEDOWN);
static_assert(key::kDelete == SDLK_DELETE && key::kEnter == SDLK_RETURN && key::kUp == SDLK_UP);

// With Ctrl a key means its Latin letter, also on a Russian or Greek keyboard.
SDL_Keycode MeaningOf(const SDL_Keysym& key) {
    if (key.sym == SDLK_KP_ENTER) return SDLK_RETURN;
    const bool isLetter = key.scancode >= SDL_SCANCODE_A && key.scancode <= SDL_SCANCODE_Z;
    const bool isForeign = key.sym > SDLK_DELETE && !(key.sym & SDLK_SCANCODE_MASK);
    if (!isLetter || !isForeign || !(key.mod & (KMOD_CTRL | KMOD_GUI))) return key.sym;
    return SDLK_a + (key.scancode - SDL_SCANCODE_A);
}

bool Pastes(const SDL_Keysym& key) {
    return (MeaningOf(key) == SDLK_v && key.mod & (KMOD_CTRL | KMOD_GUI)) ||
           (key.sym == SDLK_INSERT && key.mod & KMOD_SHIFT);
}

// Ctrl with Alt is AltGr, which types letters of its own.
bool IsShortcut(const SDL_Event& event) {
    return event.type == SDL_KEYDOWN && (event.key.keysym.mod & KMOD_CTRL) &&
           !(event.key.keysym.mod & KMOD_ALT);
}

// The text that another program has copied, as one line that fits into a field.
std::string Copied() {
    constexpr std::size_t most = 1000;
    const std::unique_ptr<char, decltype(&SDL_free)> copied(SDL_GetClipboardText(), &SDL_free);
    std::string text = copied ? copied.get() : "";
    std::size_t end = 0;
    while (end < std::min(most, text.size())) NextCharacter(text, end);
    text.resize(end);
    const auto isBlank = [](char c) { return static_cast<unsigned char>(c) <= ' '; };
    text.erase(std::find_if_not(text.rbegin(), text.rend(), isBlank).base(), text.end());
    std::ranges::replace_if(text, isBlank, ' ');
    return text;
}

// Turns SDL's events into one frame's input.
class EventReader {
  public:
    EventReader(SDL_Window* window, const Canvas& canvas, InputState& input)
        : window_(window), input_(input), area_(canvas.Area()) {
        SDL_GetWindowSize(window, &size_.x, &size_.y);
        pixels_ = area_.Size() * canvas.PixelsPerUnit();
    }

    void Read(const SDL_Event& event) {
        switch (event.type) {
            case SDL_QUIT:
                input_.quit = true;
                break;
            case SDL_MOUSEMOTION:
                MovePointer(float(event.motion.x) / size_.x, float(event.motion.y) / size_.y);
                break;
            case SDL_MOUSEBUTTONDOWN:
            case SDL_MOUSEBUTTONUP:
                if (event.button.button != SDL_BUTTON_LEFT) break;
                MovePointer(float(event.button.x) / size_.x, float(event.button.y) / size_.y);
                PressButton(event.type == SDL_MOUSEBUTTONDOWN);
                break;
            case SDL_MOUSEWHEEL:
                input_.wheel += event.wheel.preciseY;
                input_.sideWheel += event.wheel.preciseX;
                break;
            case SDL_FINGERDOWN:
            case SDL_FINGERMOTION:
            case SDL_FINGERUP:
                Touch(event.tfinger);
                break;
            case SDL_KEYDOWN:
                PressKey(event.key);
                break;
            case SDL_TEXTINPUT:
                input_.text += event.text.text;
                input_.composition.clear();
                break;
            case SDL_TEXTEDITING:
                input_.composition = event.edit.text;
                break;
            case SDL_WINDOWEVENT:
                input_.focusLost |= event.window.event == SDL_WINDOWEVENT_FOCUS_LOST;
                input_.focusGained |= event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED;
                input_.minimized |= event.window.event == SDL_WINDOWEVENT_MINIMIZED;
                // When the button is let go outside the window, no event tells of it.
                if (input_.minimized || input_.focusLost) input_.pointer.held = false;
                input_.restored |= event.window.event == SDL_WINDOWEVENT_RESTORED;
                break;
        }
    }

  private:
    // Turns parts of the window, counted from its upper left corner, into units.
    glm::vec2 ToUnits(float x, float y) const {
        return {area_.min.x + x * area_.Width(), area_.max.y - y * area_.Height()};
    }
    glm::vec2 ToPixels(float x, float y) const { return {x * pixels_.x, (1 - y) * pixels_.y}; }

    void MovePointer(float x, float y) {
        input_.pointer.position = ToUnits(x, y);
        input_.pointer.pixels = ToPixels(x, y);
    }

    void PressButton(bool down) {
        if (!down && !input_.pointer.held) {
            // The button has been held since before the player went to another window.
            if (!(SDL_GetWindowFlags(window_) & SDL_WINDOW_INPUT_FOCUS)) return;
            // SDL doesn't tell of the first press after a release that it has missed.
            input_.pointer.pressed = true;
        }
        (down ? input_.pointer.pressed : input_.pointer.released) = true;
        input_.pointer.held = down;
    }

    void PressKey(const SDL_KeyboardEvent& pressed) {
        const SDL_Keysym& key = pressed.keysym;
        // Held down, these keys mean the same as pressed once.
        const bool isOnce = key.sym == SDLK_ESCAPE || key.sym == SDLK_TAB || key.sym == SDLK_RETURN ||
                            key.sym == SDLK_KP_ENTER;
        if (isOnce && pressed.repeat) return;
        // The modifier keys as they were at the moment of the event: in a slow frame they may have been let
        // go since.
        input_.control |= (key.mod & KMOD_CTRL) != 0;
        input_.shift |= (key.mod & KMOD_SHIFT) != 0;
        input_.keysDown.push_back(MeaningOf(key));
        if (Pastes(key)) input_.text += Copied();
    }

    void Touch(const SDL_TouchFingerEvent& finger) {
        using Phase = InputState::Touch::Phase;
        Phase phase = finger.type == SDL_FINGERDOWN ? Phase::Began
                      : finger.type == SDL_FINGERUP ? Phase::Ended
                                                    : Phase::Moved;
        input_.touches.push_back(
            {finger.fingerId, phase, ToUnits(finger.x, finger.y), ToPixels(finger.x, finger.y)});
    }

    SDL_Window* window_;
    InputState& input_;
    Rect area_;
    glm::ivec2 size_{1, 1};
    glm::vec2 pixels_{1, 1};
};

// Whether a key without a letter, such as Backspace or Ctrl+A, comes before typed letters.
bool IsBeforeLetters(const SDL_Event& event, const std::list<SDL_Event>& later) {
    if (event.type != SDL_KEYDOWN) return false;
    const SDL_Keycode key = event.key.keysym.sym;
    const bool hasLetter = key >= SDLK_SPACE && key != SDLK_DELETE && !(key & SDLK_SCANCODE_MASK) &&
                           !(event.key.keysym.mod & KMOD_CTRL);
    return !hasLetter && std::ranges::count(later, SDL_TEXTINPUT, &SDL_Event::type) > 0;
}

}  // namespace

void Window::Closer::operator()(SDL_Window* window) const {
    SDL_DestroyWindow(window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

Window::Window(const std::string& title, int width, int height) {
    const LeaksAllowed whileItOpens;
    // A click that brings the window to the front also counts for the button that it hits.
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO))
        throw std::runtime_error(std::string("no display: ") + SDL_GetError());
    // Where there is no display, SDL would open an invisible window that nobody can close.
    if (!SDL_getenv("SDL_VIDEODRIVER") && std::string(SDL_GetCurrentVideoDriver()) == "offscreen") {
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
        throw std::runtime_error("there is no display to open a window on; --headless needs none");
    }
    constexpr int kPlace = SDL_WINDOWPOS_CENTERED;
    window_.reset(SDL_CreateWindow(title.c_str(), kPlace, kPlace, width, height,
                                   SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI));
    if (!window_) throw std::runtime_error(std::string("no window: ") + SDL_GetError());
    SDL_StopTextInput();
    canvas_ = CreateCanvas(window_.get());
    // A canvas may open the window anew, without the limit that it had.
    SDL_SetWindowMinimumSize(window_.get(), 640, 360);
    current_ = this;
}

Window::~Window() { current_ = nullptr; }

void Window::Take(const SDL_Event& event) { events_.push_back(event); }

const InputState& Window::PollInput() {
    input_.NextFrame();
    for (SDL_Event event; SDL_PollEvent(&event);) Take(event);
    EventReader reader(window_.get(), *canvas_, input_);
    while (!events_.empty()) {
        const SDL_Event event = events_.front();
        events_.pop_front();
        // A player who clicks has typed the text that he saw, including what an input method is still
        // composing.
        if (event.type == SDL_MOUSEBUTTONDOWN && !input_.composition.empty()) {
            input_.text += input_.composition;
            StopTextInput();
        }
        if (event.type == SDL_TEXTEDITING && *event.edit.text) taken_.clear();
        if (event.type == SDL_TEXTINPUT && event.text.text == std::exchange(taken_, "")) continue;
        if (event.type == SDL_KEYDOWN || event.type == SDL_KEYUP) isShortcut_ = IsShortcut(event);
        if (event.type == SDL_TEXTINPUT && isShortcut_) continue;  // some systems type its letter, too
        reader.Read(event);
        // The events after a click are for the next frame: the pointer may leave what was clicked, and in a
        // frame letters come before keys.
        if (event.type == SDL_MOUSEBUTTONDOWN || event.type == SDL_MOUSEBUTTONUP) break;
        if (IsBeforeLetters(event, events_)) break;
    }
    return input_;
}

void Window::StartTextInput(const Rect& area) {
    Rect seen = canvas_->Area();
    glm::vec2 unit = glm::vec2(Size()) / seen.Size();
    const glm::ivec4 place((area.min.x - seen.min.x) * unit.x, (seen.max.y - area.max.y) * unit.y,
                           area.Width() * unit.x, area.Height() * unit.y);
    if (std::exchange(typingPlace_, place) != place) {
        const SDL_Rect rect{place.x, place.y, place.z, place.w};
        SDL_SetTextInputRect(&rect);
    }
    if (!SDL_IsTextInputActive()) SDL_StartTextInput();
}

void Window::StopTextInput() {
    if (!SDL_IsTextInputActive()) return;
    SDL_StopTextInput();
    taken_ = std::exchange(input_.composition, "");
}

void Window::Copy(const std::string& text) { SDL_SetClipboardText(text.c_str()); }

void Window::SetIcon(const Image& icon) {
    if (icon.IsEmpty()) return;
    void* pixels = const_cast<uint8_t*>(icon.rgba.data());
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(pixels, icon.width, icon.height, 32,
                                                              icon.width * 4, SDL_PIXELFORMAT_RGBA32);
    SDL_SetWindowIcon(window_.get(), surface);
    SDL_FreeSurface(surface);
}

glm::ivec2 Window::Size() const {
    glm::ivec2 size;
    SDL_GetWindowSize(window_.get(), &size.x, &size.y);
    return size;
}

void Window::Resize(int width, int height) { SDL_SetWindowSize(window_.get(), width, height); }

void Window::FitToDisplay() {
    constexpr int titleBar = 40;
    int top = 0;  // of the frame, once it is there
    SDL_Rect room;
    // An invisible display puts no frame around its windows.
    const bool hasFrames = SDL_GetWindowBordersSize(window_.get(), &top, nullptr, nullptr, nullptr) == 0;
    const int display = std::max(0, SDL_GetWindowDisplayIndex(window_.get()));
    if (!hasFrames || SDL_GetDisplayUsableBounds(display, &room)) return;
    room.h -= titleBar;
    const glm::vec2 size = Size();
    const float part = std::min(float(room.w) / size.x, float(room.h) / size.y);
    if (part >= 1) return;
    const glm::ivec2 fitting = size * part;
    Resize(fitting.x, fitting.y);
    SDL_SetWindowPosition(window_.get(), room.x + (room.w - fitting.x) / 2, room.y + top);
}

bool Window::IsMinimized() const { return SDL_GetWindowFlags(window_.get()) & SDL_WINDOW_MINIMIZED; }

bool Window::HasFocus() const { return SDL_GetWindowFlags(window_.get()) & SDL_WINDOW_INPUT_FOCUS; }

float Window::RefreshRate() const {
    SDL_DisplayMode mode{};
    SDL_GetCurrentDisplayMode(std::max(0, SDL_GetWindowDisplayIndex(window_.get())), &mode);
    return float(mode.refresh_rate > 0 ? mode.refresh_rate : 60);
}

void Window::SetFullScreen(bool on) {
    SDL_SetWindowFullscreen(window_.get(), on ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0);
}

}  // namespace lordward
