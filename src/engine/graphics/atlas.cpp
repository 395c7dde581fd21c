/*
 * Packs many pictures into a few large textures, so that drawing seldom has to change texture. Add
 * gives a picture a clear border, looks for a page of the right kind with room on a shelf, opens a
 * new page if there is none, and uploads the pixels. Shelves are rows that fill from left to right
 * and stack downwards; space is never given back singly, only by Clear. Add doesn't check IsFull,
 * so that is up to the caller.
 */
#include "engine/graphics/atlas.h"

#include <algorithm>

#include "engine/core/log.h"

namespace lordward {
namespace {

constexpr std::size_t kMostPixels = 4 * 4096 * 4096;
// Backgrounds have pages of their own, so that icons and letters, which alternate, share theirs.
constexpr int kLarge = 360;
constexpr auto kFormat = SDL_PIXELFORMAT_ARGB8888;  // the format that every renderer draws fastest

// Adds a border of clear pixels. Clear pixels take the colour of their neighbours, which smooth scaling mixes
// in.
Image WithBorder(const Image& image) {
    // One pixel on each side; resizing fills the new pixels with zeros, which makes them clear.
    Image result{image.width + 2, image.height + 2, {}};
    result.rgba.resize(size_t(result.width) * result.height * 4);
    for (int y = 0; y < image.height; ++y) {
        std::copy_n(image.At(0, y), size_t(image.width) * 4, result.At(1, y + 1));
    }
    for (int y = 0; y < result.height; ++y) {
        for (int x = 0; x < result.width; ++x) {
            // Clear pixels inside the picture are treated like the border. Only their colour
            // changes, so they stay invisible.
            if (result.At(x, y)[3]) continue;
            int sum[3] = {}, count = 0;
            for (int ny = std::max(0, y - 1); ny <= std::min(result.height - 1, y + 1); ++ny) {
                for (int nx = std::max(0, x - 1); nx <= std::min(result.width - 1, x + 1); ++nx) {
                    const uint8_t* near = result.At(nx, ny);
                    // Pixels that were filled in earlier still have alpha 0, so colours don't
                    // spread further than one pixel.
                    if (!near[3]) continue;
                    for (int c = 0; c < 3; ++c) sum[c] += near[c];
                    ++count;
                }
            }
            // The average of the visible neighbours: 200 and 100 give 150. Without any, the colour
            // stays as it was.
            for (int c = 0; c < 3 && count; ++c) result.At(x, y)[c] = uint8_t(sum[c] / count);
        }
    }
    return result;
}

}  // namespace

Atlas::Atlas(SDL_Renderer* renderer) : renderer_(renderer) {
    // With few large pages a graphics card draws faster; without one, large pages only take memory.
    SDL_RendererInfo info{};
    SDL_GetRendererInfo(renderer, &info);
    if (info.flags & SDL_RENDERER_SOFTWARE) {
        access_ = SDL_TEXTUREACCESS_STREAMING;
    } else if (info.max_texture_width >= 4096) {
        side_ = 4096;
    }
}

// With sides of 4096, four pages are still allowed and the fifth makes it full.
bool Atlas::IsFull() const { return pages_.size() * side_ * side_ > kMostPixels; }

Atlas::Page& Atlas::AddPage(int side) {
    SDL_Texture* texture = SDL_CreateTexture(renderer_, kFormat, access_, side, side);
    if (!texture) Log::Error(std::string("no texture for pictures: ") + SDL_GetError());
    SDL_SetTextureBlendMode(texture, SDL_BLENDMODE_BLEND);
    SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear);
    // The page is added even without a texture; Add then returns an empty image.
    pages_.push_back({});
    pages_.back().texture.reset(texture);
    pages_.back().side = side;
    return pages_.back();
}

// Takes the first shelf that suits, or opens a new one under the last. Null means that the page
// has no room. The caller moves `end` on.
Atlas::Shelf* Atlas::FindShelf(Page& page, int width, int height) {
    for (Shelf& shelf : page.shelves) {
        // At least three quarters of the height must be used: a shelf of 40 takes heights from 30
        // to 40, so small pictures don't waste tall shelves.
        bool suits = height <= shelf.height && height * 4 >= shelf.height * 3;
        if (suits && shelf.end + width <= page.side) return &shelf;
    }
    int y = page.shelves.empty() ? 0 : page.shelves.back().y + page.shelves.back().height;
    if (y + height > page.side || width > page.side) return nullptr;
    // Rounded up to a multiple of 4, so that 33 becomes 36 and slightly taller pictures fit too,
    // but never past the page's edge.
    return &page.shelves.emplace_back(Shelf{y, std::min((height + 3) / 4 * 4, page.side - y), 0});
}

AtlasImage Atlas::Add(const Image& image) {
    if (image.IsEmpty()) return {};
    Image padded = WithBorder(image);
    const bool isLarge = std::max(image.width, image.height) > kLarge;

    Page* page = nullptr;
    Shelf* shelf = nullptr;
    for (Page& candidate : pages_) {
        if (candidate.isForLarge != isLarge) continue;
        shelf = FindShelf(candidate, padded.width, padded.height);
        page = &candidate;
        if (shelf) break;
    }
    if (!shelf) {
        // A picture larger than the usual side gets a page of its own size, so the search on the
        // new page always finds room.
        page = &AddPage(std::max({side_, padded.width, padded.height}));
        page->isForLarge = isLarge;
        shelf = FindShelf(*page, padded.width, padded.height);
    }
    if (!page->texture) return {};

    SDL_Rect place{shelf->end, shelf->y, padded.width, padded.height};
    shelf->end += padded.width;
    std::vector<uint8_t>& pixels = padded.rgba;
    int row = padded.width * 4;
    // Converts in place, which works because both formats take four bytes per pixel.
    SDL_ConvertPixels(padded.width, padded.height, SDL_PIXELFORMAT_RGBA32, pixels.data(), row, kFormat,
                      pixels.data(), row);
    SDL_UpdateTexture(page->texture.get(), &place, pixels.data(), row);
    float texel = 1.0f / page->side;
    // Gives the place inside the border, with the size of the original picture.
    return {page->texture.get(), place.x + 1, place.y + 1, image.width, image.height, texel, texel};
}

// The pages own their textures, so images handed out earlier must not be drawn after this.
void Atlas::Clear() { pages_.clear(); }

}  // namespace lordward
