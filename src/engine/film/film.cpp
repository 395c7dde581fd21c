#include "engine/film/film.h"

#include <algorithm>
#include <filesystem>
#include <memory>
#include <optional>
#include <stdexcept>

#include "engine/audio/film_sound.h"
#include "engine/core/guard.h"
#include "engine/core/log.h"
#include "engine/film/film_pictures.h"
#include "engine/graphics/canvas.h"
#include "engine/graphics/input_state.h"

namespace lordward {
namespace {

// Nobody can leave a film without controls, so it must end by itself.
constexpr double mostSeconds = 600;
constexpr std::uintmax_t mostBytes = 512 << 20;
// After a stall the film goes on where it was.
constexpr float longestFrame = 0.33f;

struct Running {
    std::string file;
    FilmOptions options;
    std::unique_ptr<FilmPictures> pictures;
    std::optional<FilmSound> sound;
    double time = 0;

    void Open() {
        if (std::filesystem::file_size(file) > mostBytes) throw std::runtime_error("it is too large");
        pictures = std::make_unique<FilmPictures>(file);
        sound.emplace(file, options.isMute);
    }

    // False once the film is over.
    bool GoOn(float seconds) {
        if (!pictures) Open();
        time += std::min(seconds, longestFrame);
        if (time > mostSeconds) throw std::runtime_error("it doesn't end");
        sound->GoTo(time);
        return pictures->GoTo(time);
    }
};

std::unique_ptr<Running> running;

}  // namespace

void Film::Show(const std::string& file, FilmOptions options) {
    running = std::make_unique<Running>(file, std::move(options));
}

bool Film::IsShown() { return running != nullptr; }
void Film::End() { running.reset(); }

void Film::Step(const InputState& input, float seconds) {
    try {
        const bool isLeft = running->options.endsOnTouch && input.pointer.pressed;
        if (isLeft || !running->GoOn(seconds)) End();
    } catch (const std::exception& error) {
        Log::Warning("can't play the film " + running->file + ": " + error.what());
        const auto onFailure = std::move(running->options.onFailure);
        End();
        Guard("film", onFailure);
    }
}

// The film fills the screen: the parts of its picture that are too wide or too high lie outside.
void Film::Draw(Canvas& canvas) {
    if (!running->pictures) return;
    const FilmFrame frame = running->pictures->Frame();
    const glm::vec2 size(frame.width, frame.height), screen = canvas.Area().Size();
    canvas.DrawFilm(Rect::Centered({0, 0}, size * std::max(screen.x / size.x, screen.y / size.y)), frame);
}

}  // namespace lordward
