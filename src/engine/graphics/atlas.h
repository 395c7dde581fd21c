// Small images side by side in large textures, so that many of them are drawn with one call.
#pragma once

#include <SDL.h>

#include <memory>
#include <vector>

#include "engine/graphics/image.h"

namespace lordward {

struct AtlasImage {
    SDL_Texture* texture = nullptr;  // none: the image is empty
    int x = 0, y = 0, width = 0, height = 0;
    float texelX = 0, texelY = 0;  // size of a pixel in texture coordinates
    int left = 0, top = 0;         // for glyphs: see GlyphImage
};

class Atlas {
  public:
    explicit Atlas(SDL_Renderer* renderer);

    // Places an image with a clear border around it; one that is too large gets a texture of its own.
    AtlasImage Add(const Image& image);
    void Clear();
    bool IsFull() const;

  private:
    struct FreeTexture {
        void operator()(SDL_Texture* texture) const { SDL_DestroyTexture(texture); }
    };
    struct Shelf {
        int y, height, end;
    };
    struct Page {
        std::unique_ptr<SDL_Texture, FreeTexture> texture;
        int side;
        bool isForLarge = false;
        std::vector<Shelf> shelves;
    };

    Page& AddPage(int side);
    static Shelf* FindShelf(Page& page, int width, int height);

    SDL_Renderer* renderer_;
    int side_ = 2048;  // of a page, in pixels
    SDL_TextureAccess access_ = SDL_TEXTUREACCESS_STATIC;
    std::vector<Page> pages_;
};

}  // namespace lordward
