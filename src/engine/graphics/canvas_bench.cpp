// 2,000 sprites a frame: the canvas beside SDL's own calls on one sheet of sprites. Both draw with the
// fastest renderer there is, to an invisible window.
#include <SDL.h>
#include <benchmark/benchmark.h>

#include "engine/graphics/canvas.h"
#include "engine/graphics/picture.h"

namespace lordward {
namespace {

constexpr int kSprites = 2000;
constexpr const char* kSymbols[] = {"🧙", "🧝", "👹", "🐺", "🏰", "💎", "📜", "🎁"};

struct HiddenWindow {
    SDL_Window* window;

    HiddenWindow() {
        // SDL picks its video driver during the initialisation below, so the hint has to come
        // first.
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
        SDL_InitSubSystem(SDL_INIT_VIDEO);
        window = SDL_CreateWindow("", 0, 0, 1280, 720, SDL_WINDOW_HIDDEN);
    }
    ~HiddenWindow() {
        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
    }
};

// Spreads the sprites over the window; the remainders stop at 1239 and 679, so a sprite 40 wide
// and high ends within 1280×720.
glm::vec2 PlaceOf(int sprite) { return {sprite * 37 % 1240, sprite * 53 % 680}; }

void DrawWithCanvas(benchmark::State& state) {
    // Declared first so that it is destroyed last: the canvas goes before its window.
    HiddenWindow hidden;
    auto canvas = CreateCanvas(hidden.window);
    std::vector<Picture> pictures;
    for (const char* symbol : kSymbols) pictures.emplace_back().glyph = symbol;

    for (auto _ : state) {
        canvas->BeginFrame();
        for (int i = 0; i < kSprites; ++i) {
            // `PlaceOf` gives a corner counted from the window's own corner, the canvas wants a
            // centre counted from the middle: 0 becomes -620, and 20 to the left of that is the
            // edge at -640.
            Affine at = Affine::Place(PlaceOf(i) - glm::vec2(620, 340));
            canvas->DrawPicture(at, Rect::Centered({0, 0}, {40, 40}), pictures[i % pictures.size()]);
        }
        canvas->EndFrame();
    }
    state.SetItemsProcessed(state.iterations() * kSprites);
}
BENCHMARK(DrawWithCanvas)->Unit(benchmark::kMillisecond)->UseRealTime();

void DrawWithBareSdl(benchmark::State& state) {
    HiddenWindow hidden;
    SDL_Renderer* renderer = SDL_CreateRenderer(hidden.window, -1, SDL_RENDERER_ACCELERATED);
    constexpr int kSheet = 40 * int(std::size(kSymbols));
    // Half transparent white, so blending has work to do once it is switched on below.
    std::vector<uint32_t> pixels(kSheet * 40, 0x80FFFFFF);
    SDL_Texture* sheet =
        SDL_CreateTexture(renderer, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STATIC, kSheet, 40);
    SDL_UpdateTexture(sheet, nullptr, pixels.data(), kSheet * 4);
    SDL_SetTextureBlendMode(sheet, SDL_BLENDMODE_BLEND);
    for (auto _ : state) {
        SDL_RenderClear(renderer);
        for (int i = 0; i < kSprites; ++i) {
            SDL_FRect place{PlaceOf(i).x, PlaceOf(i).y, 40, 40};
            // Takes the eight cells in turn: sprite 11 reads the cell at 11 % 8 * 40 = 120.
            SDL_Rect picture{i % int(std::size(kSymbols)) * 40, 0, 40, 40};
            SDL_RenderCopyF(renderer, sheet, &picture, &place);
        }
        SDL_RenderPresent(renderer);
    }
    state.SetItemsProcessed(state.iterations() * kSprites);
    // Frees the sheet too, since SDL destroys a renderer's textures with it.
    SDL_DestroyRenderer(renderer);
}
BENCHMARK(DrawWithBareSdl)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace
}  // namespace lordward
