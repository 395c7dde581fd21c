/*
 * Turns drawing calls in units, with the origin in the middle and y up, into triangles in pixels
 * with y down. The triangles gather in `batch_`, which sends them to SDL's renderer or, when
 * `parts_` is set, to that object, which draws without a graphics card. Clips, frame start, frame
 * end and capture therefore each have two branches. A frame runs from BeginFrame to EndFrame, and
 * on the renderer the batch must be flushed before anything that changes or reads the state its
 * triangles depend on.
 */
#include "engine/graphics/sdl_canvas.h"

#include <cmath>
#include <glm/geometric.hpp>
#include <stdexcept>

#include "engine/core/log.h"
#include "engine/graphics/film_frame.h"
#include "engine/graphics/picture.h"

namespace lordward {
namespace {

constexpr glm::vec2 kDesign(1280, 720);

SDL_Vertex PlainVertex(glm::vec2 position, const Color& color, const AtlasImage& white) {
    // The point is the centre of a texel in the middle of the image, so that smoothing doesn't mix
    // in neighbours from the atlas: x 10 and width 4 give 12.5, the centre of texel 12.
    glm::vec2 middle((white.x + white.width / 2 + 0.5f) * white.texelX,
                     (white.y + white.height / 2 + 0.5f) * white.texelY);
    return {{position.x, position.y}, ToBytes(color), {middle.x, middle.y}};
}

// Whether the processor only imitates a graphics card, which takes several times as long as drawing without
// one.
bool IsEmulated() {
    constexpr unsigned kRendererName = 0x1F01;
    using GetString = const char* (*)(unsigned);
    const auto getString = reinterpret_cast<GetString>(SDL_GL_GetProcAddress("glGetString"));
    // Without a current OpenGL context, as when SDL draws by another interface, the name stays
    // empty and the answer is false.
    const char* name = getString && SDL_GL_GetCurrentContext() ? getString(kRendererName) : nullptr;
    const std::string_view renderer = name ? name : "";
    return renderer.starts_with("llvmpipe") || renderer.starts_with("softpipe");
}

}  // namespace

SdlCanvas::SdlCanvas(SDL_Renderer* renderer) : renderer_(renderer), images_(renderer), batch_(renderer) {
    UpdateSize();
}

// The surface of one pixel is there only because a software renderer needs a target; frames are
// drawn by `parts_`. Width and height count only without a window, since UpdateSize asks a window
// for its own.
SdlCanvas::SdlCanvas(SDL_Window* window, int width, int height)
    : window_(window),
      surface_(SDL_CreateRGBSurfaceWithFormat(0, 1, 1, 32, SDL_PIXELFORMAT_ARGB8888)),
      renderer_(surface_ ? SDL_CreateSoftwareRenderer(surface_.get()) : nullptr),
      images_(renderer_.get()),
      batch_(renderer_.get()),
      parts_(std::make_unique<ChangedParts>(window)),
      width_(width),
      height_(height) {
    if (!renderer_) throw std::runtime_error(std::string("nothing can be drawn: ") + SDL_GetError());
    batch_.DrawTo(parts_.get());
    UpdateSize();
}

void SdlCanvas::UpdateSize() {
    // A canvas in memory fits neither branch and keeps the size it was made with.
    if (window_) {
        SDL_GetWindowSizeInPixels(window_, &width_, &height_);
    } else if (!parts_) {
        SDL_GetRendererOutputSize(renderer_.get(), &width_, &height_);
    }
    // The smaller ratio lets the whole design fit, and the longer side of the screen shows more:
    // 1600 by 720 pixels give scale 1 and an area 1600 units wide. The lower bound keeps the
    // divisions by the scale from meeting zero.
    scale_ = std::max(0.05f, std::min(width_ / kDesign.x, height_ / kDesign.y));
    // The y axis is negated to turn y up into y down. At 1280 by 720 the point (0, 360) lands on
    // (640, 0), the middle of the upper edge.
    screen_ = {{scale_, 0}, {0, -scale_}, {width_ / 2.0f, height_ / 2.0f}};
}

Rect SdlCanvas::Area() const { return Rect::Centered({0, 0}, glm::vec2(width_, height_) / scale_); }

void SdlCanvas::BeginFrame(const Color& background) {
    const bool isEmpty = images_.DropIfFull();
    // The last frame was drawn with images that are now gone, so what is remembered of it can't be
    // built upon.
    if (isEmpty && parts_) parts_->Forget();
    // A picture in memory is complete at once, and so is the first frame after the images were forgotten.
    const bool isInMemory = parts_ && !window_;
    images_.StartFrame(std::chrono::milliseconds(isInMemory || isEmpty ? 100'000 : 8), isInMemory);
    UpdateSize();
    // A clip left over from the last frame must not cut this one; SDL also keeps its own clip
    // between frames, hence the reset below.
    clips_.clear();
    if (parts_) return parts_->Begin(width_, height_, ToBytes(background.WithAlpha(1)));
    SDL_RenderSetClipRect(renderer_.get(), nullptr);
    SDL_Color color = ToBytes(background);
    SDL_SetRenderDrawColor(renderer_.get(), color.r, color.g, color.b, 255);
    SDL_RenderClear(renderer_.get());
}

void SdlCanvas::EndFrame() {
    if (parts_) return parts_->Show();
    // Triangles still waiting in the batch would otherwise miss this frame.
    batch_.Flush();
    SDL_RenderPresent(renderer_.get());
}

Image SdlCanvas::Capture() {
    Image image{width_, height_, std::vector<uint8_t>(size_t(width_) * height_ * 4)};
    int failure = 0;
    if (parts_) {
        const SDL_Surface& frame = parts_->Draw();
        failure = SDL_ConvertPixels(width_, height_, frame.format->format, frame.pixels, frame.pitch,
                                    SDL_PIXELFORMAT_RGBA32, image.rgba.data(), width_ * 4);
    } else {
        // Waiting triangles belong to the picture too. With a graphics card the capture has to
        // come before EndFrame, since SDL leaves the back buffer undefined once it has been
        // presented.
        batch_.Flush();
        failure = SDL_RenderReadPixels(renderer_.get(), nullptr, SDL_PIXELFORMAT_RGBA32, image.rgba.data(),
                                       width_ * 4);
    }
    if (failure) {
        Log::Error(std::string("the frame can't be read: ") + SDL_GetError());
        return {};
    }
    // The frame counts as opaque whatever alpha the drawing left behind, so each fourth byte is
    // set to full.
    for (size_t i = 3; i < image.rgba.size(); i += 4) image.rgba[i] = 255;
    return image;
}

void SdlCanvas::PushClip(const Affine& at, const Rect& area) {
    Affine toPixels = ToPixels(at);
    // The y axis flips on the way to pixels, so the two corners have to be sorted again before
    // they make a rectangle.
    glm::vec2 a = toPixels * area.min, b = toPixels * area.max;
    glm::ivec2 low = glm::round(glm::min(a, b)), high = glm::round(glm::max(a, b));
    SDL_Rect clip{low.x, low.y, std::max(0, high.x - low.x), std::max(0, high.y - low.y)};
    // SDL takes an empty clip for no clip at all, so a pixel outside the picture stands for an empty one.
    SDL_Rect around = clips_.empty() ? SDL_Rect{0, 0, width_, height_} : clips_.back();
    if (!SDL_IntersectRect(&clip, &around, &clip)) clip = {-2, -2, 1, 1};
    // Even a clip that shows nothing is pushed, so that each PopClip finds its partner. Each entry
    // is already cut by the one below it, which makes the last one enough to restore a state.
    clips_.push_back(clip);
    if (parts_) return parts_->SetClip(clip);
    // Triangles gathered so far belong to the old clip and have to be drawn before it changes.
    batch_.Flush();
    SDL_RenderSetClipRect(renderer_.get(), &clip);
}

void SdlCanvas::PopClip() {
    if (clips_.empty()) return;
    clips_.pop_back();
    if (parts_) return parts_->SetClip(clips_.empty() ? SDL_Rect{0, 0, width_, height_} : clips_.back());
    batch_.Flush();
    SDL_RenderSetClipRect(renderer_.get(), clips_.empty() ? nullptr : &clips_.back());
}

bool SdlCanvas::IsVisible(const Affine& toScreen, const Rect& area) const {
    glm::vec2 center = toScreen * area.Center(), half = area.Size() * 0.5f;
    // Half the size of the upright box around a turned area: 100 by 20 turned by a right angle
    // reaches 10 sideways and 50 up and down. The extra 16 units leave room for what is drawn
    // beyond the area.
    glm::vec2 reach = glm::abs(toScreen.x * half.x) + glm::abs(toScreen.y * half.y) + 16.0f * scale_;
    SDL_Rect clip = clips_.empty() ? SDL_Rect{0, 0, width_, height_} : clips_.back();
    return center.x + reach.x > clip.x && center.x - reach.x < clip.x + clip.w &&
           center.y + reach.y > clip.y && center.y - reach.y < clip.y + clip.h;
}

void SdlCanvas::AddBand(std::span<const glm::vec2> inner, std::span<const glm::vec2> outer,
                        const VerticalColors& innerColors, const VerticalColors& outerColors) {
    const AtlasImage& white = images_.White();
    std::vector<SDL_Vertex> corners;
    std::vector<int> indices;
    int count = int(inner.size());
    for (int i = 0; i < count; ++i) {
        corners.push_back(PlainVertex(inner[i], innerColors.At(inner[i].y), white));
        corners.push_back(PlainVertex(outer[i], outerColors.At(outer[i].y), white));
        // Inner corners have even indices and outer ones odd. The remainder closes the ring: with
        // four corners the last pair, 6 and 7, joins 0 and 1. Both outlines need the same number
        // of corners.
        int a = i * 2, b = (i + 1) % count * 2;
        indices.insert(indices.end(), {a, a + 1, b + 1, a, b + 1, b});
    }
    batch_.AddTriangles(parts_ ? nullptr : white.texture, corners, indices);
}

void SdlCanvas::FillSmooth(std::span<const glm::vec2> corners, const VerticalColors& colors, float softness) {
    if (corners.size() < 3) return;
    // The edge is softened by a band that lies half inside and half outside the true outline and
    // fades to clear. Softness 1 thus fades over one pixel.
    std::vector<glm::vec2> inner = Offset(corners, -softness / 2), outer = Offset(corners, softness / 2);
    const AtlasImage& white = images_.White();
    std::vector<SDL_Vertex> vertices;
    for (glm::vec2 corner : inner) vertices.push_back(PlainVertex(corner, colors.At(corner.y), white));
    batch_.AddTriangles(parts_ ? nullptr : white.texture, vertices, Triangulate(inner));

    AddBand(inner, outer, colors, colors.Clear());
}

void SdlCanvas::FillPolygon(const Affine& at, std::span<const glm::vec2> corners, const Color& top,
                            const Color& bottom) {
    Affine toPixels = ToPixels(at);
    std::vector<glm::vec2> pixels;
    for (glm::vec2 corner : corners) pixels.push_back(toPixels * corner);
    // With y down the smaller y is higher on the screen, so `first` is the top corner after any
    // turn and gets the top colour.
    auto higher = [](glm::vec2 a, glm::vec2 b) { return a.y < b.y; };
    auto [first, last] = std::minmax_element(pixels.begin(), pixels.end(), higher);
    // Both are the same for an empty list or a single corner, and nothing is drawn.
    if (first != last) FillSmooth(pixels, {first->y, last->y, top, bottom}, 1);
}

void SdlCanvas::DrawLine(const Affine& at, glm::vec2 from, glm::vec2 to, float width, const Color& color) {
    Affine toPixels = ToPixels(at);
    glm::vec2 a = toPixels * from, b = toPixels * to;
    // The width grows by the geometric mean of both axes, since a line has just one width even
    // when the transform stretches unevenly.
    float length = glm::distance(a, b),
          pixels = width * std::sqrt(glm::length(toPixels.x) * glm::length(toPixels.y));
    if (length == 0 || pixels <= 0) return;

    glm::vec2 across = glm::vec2(a.y - b.y, b.x - a.x) / length;
    // A line of 3 pixels is solid up to 1 from its middle and clear at 2. One of 0.4 pixels has no
    // core, reaches 0.7 and is drawn at 0.4 of its alpha, so thin lines grow faint instead of
    // breaking up.
    float strength = std::min(1.0f, pixels), core = std::max(0.0f, pixels / 2 - 0.5f),
          rim = pixels / 2 + 0.5f;
    const AtlasImage& white = images_.White();
    std::vector<SDL_Vertex> corners;
    for (float side : {-rim, -core, core, rim}) {
        const Color shade = color.WithAlpha(std::abs(side) == rim ? 0 : color.a * strength);
        for (glm::vec2 end : {a, b}) corners.push_back(PlainVertex(end + across * side, shade, white));
    }
    // Each of the four sides adds its corner at `a` and then at `b`, so even indices lie at one
    // end and odd ones at the other. The list joins neighbouring sides into three bands: fade,
    // core, fade.
    static constexpr int kBands[] = {0, 1, 3, 0, 3, 2, 2, 3, 5, 2, 5, 4, 4, 5, 7, 4, 7, 6};
    batch_.AddTriangles(parts_ ? nullptr : white.texture, corners, kBands);
}

void SdlCanvas::DrawTriangles(const Affine& at, std::span<const Vertex> vertices,
                              std::span<const int> indices, const Picture* picture) {
    Affine toPixels = ToPixels(at);
    bool plain = !picture || picture->empty;
    const AtlasImage& image =
        plain ? images_.White()
              : images_.Picture(picture->file, picture->glyph, int(picture->size.x * scale_),
                                int(picture->size.y * scale_), picture->grey ? Look::Grey : Look::Normal);
    if (!image.texture) return;
    std::vector<SDL_Vertex> corners;
    for (const Vertex& vertex : vertices) {
        corners.push_back(PlainVertex(toPixels * vertex.position, vertex.color, image));
        if (plain) continue;
        // The picture's own 0 to 1 is mapped into its place in the atlas. Plain triangles skip
        // this and keep the point in the middle of the white image.
        corners.back().tex_coord = {(image.x + vertex.uv.x * image.width) * image.texelX,
                                    (image.y + vertex.uv.y * image.height) * image.texelY};
    }
    batch_.AddTriangles(plain && parts_ ? nullptr : image.texture, corners, indices);
}

void SdlCanvas::DrawFilm(const Rect& area, const FilmFrame& frame) {
    // The size stays zero without a texture, so the first frame makes one, and later frames reuse
    // it until the film's size changes.
    SDL_Rect size{};
    if (film_) SDL_QueryTexture(film_.get(), nullptr, nullptr, &size.w, &size.h);
    if (size.w != frame.width || size.h != frame.height) {
        film_.reset(SDL_CreateTexture(renderer_.get(), SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STREAMING,
                                      frame.width, frame.height));
        if (!film_) return Log::Error(std::string("no texture for a film: ") + SDL_GetError());
        SDL_SetTextureScaleMode(film_.get(), SDL_ScaleModeLinear);
    }
    const std::vector<uint8_t> planes = frame.Joined();
    void* pixels = nullptr;
    int pitch = 0;
    if (SDL_LockTexture(film_.get(), nullptr, &pixels, &pitch)) return;
    SDL_ConvertPixels(frame.width, frame.height, SDL_PIXELFORMAT_IYUV, planes.data(), frame.width,
                      SDL_PIXELFORMAT_ARGB8888, pixels, pitch);
    SDL_UnlockTexture(film_.get());
    // The film's pixels change while its texture stays the same, so the last frame can't tell
    // whether this part needs drawing again.
    if (parts_) parts_->Forget();
    // The upper left corner on the screen comes from the smallest x and the largest y, because y
    // points up in `area`.
    const glm::vec2 low = screen_ * glm::vec2(area.min.x, area.max.y), high = low + area.Size() * scale_;
    const SDL_Color white{255, 255, 255, 255};
    const SDL_Vertex corners[] = {{{low.x, low.y}, white, {0, 0}},
                                  {{high.x, low.y}, white, {1, 0}},
                                  {{high.x, high.y}, white, {1, 1}},
                                  {{low.x, high.y}, white, {0, 1}}};
    batch_.AddConvex(film_.get(), corners);
}

std::unique_ptr<Canvas> CreateCanvas(SDL_Window* window) {
    // SDL would show a picture in memory by way of an emulated graphics card. On Wayland it has no other way.
    const bool isWayland = SDL_GetCurrentVideoDriver() == std::string_view("wayland");
    SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, isWayland ? "1" : "0");
    SDL_Renderer* renderer =
        SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED | SDL_RENDERER_PRESENTVSYNC);
    // A driver that was chosen by the environment variable is kept even when it is emulated.
    if (renderer && !SDL_getenv("SDL_RENDER_DRIVER") && IsEmulated()) {
        // SDL doesn't allow a window's surface to be used together with a renderer on that window,
        // so the renderer has to go first.
        SDL_DestroyRenderer(renderer);
        renderer = nullptr;
    }
    if (renderer) return std::make_unique<SdlCanvas>(renderer);
    if (!SDL_GetWindowSurface(window))
        throw std::runtime_error(std::string("nothing can draw to the window: ") + SDL_GetError());
    return std::make_unique<SdlCanvas>(window, 0, 0);
}

std::unique_ptr<Canvas> CreateOffscreenCanvas(int width, int height) {
    return std::make_unique<SdlCanvas>(nullptr, width, height);
}

}  // namespace lordward
