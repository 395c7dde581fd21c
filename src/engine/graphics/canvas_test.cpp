/*
 * Draws small scenes and reads single pixels back, comparing each with a three-digit colour.
 * `CanvasTest` starts a frame on a plain blue ground in memory, so "009" means that nothing was
 * drawn at that place. `CanvasWindowTest` uses the same probes on a canvas that belongs to a
 * window, and there some tests draw many frames in a row, because pictures may be missing at first
 * and earlier frames are reused.
 */
#include "engine/graphics/canvas.h"

#include <SDL.h>
#include <gtest/gtest.h>

#include <filesystem>

#include "engine/graphics/image.h"
#include "engine/graphics/picture.h"
#include "engine/graphics/text_layout.h"

namespace lordward {
namespace {

// A canvas of half the design's size: one pixel for two units.
class CanvasTest : public testing::Test {
  protected:
    CanvasTest() { canvas_->BeginFrame(Rgb(0x0000ff)); }

    // The colour of a pixel, as a digit for each of red, green and blue: 0 (none) to 9 (full).
    std::string ColorAt(float x, float y) {
        // Captures the whole frame for each probe. Units become pixels from the middle of 640×360,
        // with y turned over: (150, 180) reads pixel (395, 90).
        Image image = canvas_->Capture();
        const uint8_t* pixel = image.At(int(320 + x / 2), int(180 - y / 2));
        std::string digits;
        // Rounds to the nearest of ten steps: 128 gives (1152 + 127) / 255 = 5. Alpha is left out.
        for (int c = 0; c < 3; ++c) digits += char('0' + (pixel[c] * 9 + 127) / 255);
        return digits;
    }

    static Picture Plain(uint32_t top, uint32_t bottom) {
        Picture picture;
        picture.hasShape = true;
        picture.shape.fill = {{Rgb(top), 0}, {Rgb(bottom), 1}};
        return picture;
    }

    std::unique_ptr<Canvas> canvas_ = CreateOffscreenCanvas(640, 360);
    const Rect area_{{0, 0}, {200, 200}};
};

TEST_F(CanvasTest, DrawsRaisedShapes) {
    Picture button = Plain(0xff0000, 0x000000);
    button.shape.radius = 60;
    button.shape.border = kWhite;
    button.shape.borderWidth = 8;
    button.shape.edge = Rgb(0x00ff00);
    button.shape.edgeHeight = 20;
    canvas_->DrawPicture(Affine::Place({50, 0}), area_, button);
    // At 180 of 200 the gradient is nine tenths red, 8.1 of 9, and at 20 it is one tenth. 197 lies
    // in the border of 8, and -10 in the edge, which hangs below the area.
    EXPECT_EQ(ColorAt(150, 180), "800");
    EXPECT_EQ(ColorAt(150, 20), "100");
    EXPECT_EQ(ColorAt(150, 197), "999");
    EXPECT_EQ(ColorAt(150, -10), "090");
    EXPECT_EQ(ColorAt(54, 196), "009");  // outside the round corner
}

TEST_F(CanvasTest, DrawsPartsAndLooks) {
    PictureStyle style;
    style.fill = 0.25f;
    style.fillMethod = FillMethod::Radial;
    canvas_->DrawPicture({}, area_, Plain(0xff0000, 0xff0000), style);
    EXPECT_EQ(ColorAt(150, 150), "900");
    EXPECT_EQ(ColorAt(150, 50), "009");
    EXPECT_EQ(ColorAt(50, 150), "009");

    style = {};
    style.look = Look::Silhouette;
    style.tint = kWhite.WithAlpha(0.5f);
    canvas_->DrawPicture({}, area_, Plain(0xff0000, 0xff0000), style);
    // The point lies outside the quarter drawn before, so half of white mixes with pure blue: red
    // and green reach half, blue stays full.
    EXPECT_EQ(ColorAt(50, 50), "559");
}

TEST_F(CanvasTest, KeepsInsideNestedClips) {
    canvas_->PushClip({}, {{0, 0}, {100, 200}});
    canvas_->PushClip({}, {{50, 0}, {200, 100}});
    canvas_->FillRect({}, area_, Rgb(0xff0000));
    // The clips overlap in x 50 to 100 and y 0 to 100; the next two points are inside the first
    // clip but outside the second.
    EXPECT_EQ(ColorAt(75, 50), "900");
    EXPECT_EQ(ColorAt(25, 50), "009");
    EXPECT_EQ(ColorAt(75, 150), "009");
    canvas_->PopClip();
    canvas_->PopClip();
    canvas_->FillRect({}, area_, Rgb(0xff0000));
    EXPECT_EQ(ColorAt(150, 150), "900");
}

TEST_F(CanvasTest, FillsHollowPolygonsAndTurnedPictures) {
    glm::vec2 arrow[] = {{-200, 0}, {0, 50}, {-200, 100}, {-100, 50}};
    canvas_->FillPolygon({}, arrow, Rgb(0xff0000), Rgb(0xff0000));
    // The fourth corner cuts a notch into the left side that reaches x = -100 at this height; -180
    // lies in it and must stay blue.
    EXPECT_EQ(ColorAt(-80, 50), "900");
    EXPECT_EQ(ColorAt(-180, 50), "009");

    canvas_->DrawPicture(Affine::Place({0, -200}, 45), Rect::Centered({0, 0}, {100, 100}),
                         Plain(0xff0000, 0xff0000));
    // Turned by 45 degrees, the square reaches 50 * √2, about 71, above its centre, so 60 above is
    // inside. The point 45 right and 45 up would be inside only if it weren't turned.
    EXPECT_EQ(ColorAt(0, -140), "900");
    EXPECT_EQ(ColorAt(45, -155), "009");

    Picture frame = Plain(0xff0000, 0xff0000);
    frame.shape.radius = 30;
    frame.shape.border = Rgb(0x00ff00);
    frame.shape.borderWidth = 8;
    canvas_->DrawPicture(Affine::Place({300, 0}, 90), Rect::Centered({0, 0}, {100, 200}), frame);
    EXPECT_EQ(ColorAt(204, 0), "090");
    EXPECT_EQ(ColorAt(216, 0), "900");
}

TEST_F(CanvasTest, WritesText) {
    TextStyle style;
    style.size = 200;
    style.color = Rgb(0xff0000);
    canvas_->DrawText({}, TextLayout("■", style));  // a filled square
    EXPECT_EQ(ColorAt(80, -140), "900");
    EXPECT_EQ(ColorAt(80, 10), "009");
}

// A window without a graphics card draws only what has changed, part by part.
class CanvasWindowTest : public CanvasTest {
  protected:
    CanvasWindowTest() {
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "dummy");
        EXPECT_EQ(SDL_InitSubSystem(SDL_INIT_VIDEO), 0);
        window_ = SDL_CreateWindow("", 0, 0, 640, 360, SDL_WINDOW_HIDDEN);
        // Replaces the canvas in memory that the base class made, so the frame begun there is lost
        // and a new one must begin.
        canvas_ = CreateCanvas(window_);
        canvas_->BeginFrame(Rgb(0x0000ff));
    }
    ~CanvasWindowTest() override {
        // The base class would free the canvas only after this destructor, when its window is
        // gone.
        canvas_.reset();
        SDL_DestroyWindow(window_);
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
        std::filesystem::remove_all(folder_);
    }

    Picture RedFile(int number) {
        Image image{8, 8, {}};
        for (int i = 0; i < 64; ++i) image.rgba.insert(image.rgba.end(), {255, 0, 0, 255});
        return File(number, image);
    }

    Picture File(int number, const Image& image) {
        Picture picture;
        picture.file = folder_ / (std::to_string(number) + ".png");
        picture.fileSize = {image.width, image.height};
        std::filesystem::create_directories(folder_);
        EXPECT_TRUE(SavePng(image, picture.file));
        return picture;
    }

    SDL_Window* window_;
    const std::filesystem::path folder_ =
        std::filesystem::temp_directory_path() / ("canvas" + std::to_string(getpid()));
};

TEST_F(CanvasWindowTest, BordersAreWholeOnAllSides) {
    Picture frame = Plain(0xff0000, 0xff0000);
    frame.shape.radius = 28;
    frame.shape.border = Rgb(0x00ff00);
    frame.shape.borderWidth = 8;
    canvas_->DrawPicture({}, area_, frame);
    for (float side : {7, 193}) {
        EXPECT_EQ(ColorAt(side, 100), "090") << side;
        EXPECT_EQ(ColorAt(100, side), "090") << side;
    }
}

// What rests at the bottom is kept as a picture, which is used only while it fits.
TEST_F(CanvasWindowTest, AShakenGroundComesBack) {
    const Color red = Rgb(0xff0000), green = Rgb(0x00ff00);
    // The row of small squares ends at x = -10 and never covers the probe at 20. That shows `high`
    // when unshifted, but blue at a shift of 60, where the area starts at 60.
    const auto seen = [&](float shift, const Color& low, const Color& high) {
        canvas_->BeginFrame(Rgb(0x0000ff));
        for (const Color& color : {low, high}) canvas_->FillRect(Affine::Place({shift, 0}), area_, color);
        for (float x = -600; x < 0; x += 50)
            canvas_->FillRect(Affine::Place({x, 0}), {{0, 0}, {40, 40}}, red);
        return ColorAt(20, 100);
    };
    // Longer than the 20 calm frames after which `ChangedParts` keeps a ground.
    for (int frame = 0; frame < 50; ++frame) ASSERT_EQ(seen(0, green, red), "900");
    EXPECT_EQ(seen(60, green, red), "009") << "shaken";
    EXPECT_EQ(seen(0, green, red), "900") << "back";
    EXPECT_EQ(seen(0, red, green), "090") << "in another order";
    EXPECT_EQ(seen(0, green, red), "900");
}

// Each frame draws the pictures in another size, until the texture pages are full.
TEST_F(CanvasWindowTest, GrowingPicturesStay) {
    std::vector<Picture> pictures;
    for (int i = 0; i < 6; ++i) pictures.push_back(RedFile(i));
    const auto draw = [&](float size) {
        canvas_->BeginFrame(Rgb(0x0000ff));
        for (int i = 0; i < 6; ++i) {
            const float left = float(i) * 200 - 600;
            canvas_->DrawPicture({}, {{left, -size / 2}, {left + size, size / 2}}, pictures[std::size_t(i)]);
            // Hides all but a strip 190 wide of each picture, so the six large ones can be probed
            // side by side at `left + 100`.
            canvas_->FillRect({}, {{left + 190, -360}, {640, 360}}, Rgb(0x0000ff));
        }
    };
    do draw(1100);
    while (!canvas_->IsComplete());
    for (float size = 1102; size < 1160; size += 2) {
        draw(size);
        for (float x = -500; x < 600; x += 200) ASSERT_EQ(ColorAt(x, 0), "900") << size << " " << x;
    }
}

// Until a growing picture rests, it is drawn from an earlier size.
TEST_F(CanvasWindowTest, GrowingPicturesKeepTheirLook) {
    const Picture picture = RedFile(0);
    PictureStyle white;
    white.look = Look::Silhouette;
    do {
        canvas_->BeginFrame(Rgb(0x0000ff));
        canvas_->DrawPicture({}, area_, picture);
        canvas_->DrawPicture({}, area_, picture, white);
        EXPECT_NE(ColorAt(100, 100), "009");
    } while (!canvas_->IsComplete());
    EXPECT_EQ(ColorAt(100, 100), "999");
    canvas_->BeginFrame(Rgb(0x0000ff));
    // The larger size must come out red, although the white look of the same file was drawn last.
    canvas_->DrawPicture({}, area_.Grow(20), picture);
    EXPECT_EQ(ColorAt(100, 100), "900");
}

// A picture that pops up begins as a spot, which would be a blur when enlarged.
TEST_F(CanvasWindowTest, GrowingPicturesAreSharp) {
    Image halves{64, 64, {}};
    for (int i = 0; i < 64 * 64; ++i) {
        const uint8_t red = i % 64 < 32 ? 255 : 0;
        halves.rgba.insert(halves.rgba.end(), {red, uint8_t(255 - red), 0, 255});
    }
    const Picture picture = File(0, halves);
    for (float size = 16; size <= 400; size += 16) {
        canvas_->BeginFrame(Rgb(0x0000ff));
        canvas_->DrawPicture({}, Rect::Centered({0, 0}, {size, size}), picture);
    }
    // At 400 units the picture is 200 pixels wide. The first size had 8 pixels, so enlarging that
    // would spread each over 25, and the points 5 pixels from the middle would mix red and green.
    EXPECT_EQ(ColorAt(-10, 0), "900");
    EXPECT_EQ(ColorAt(10, 0), "090");
}

}  // namespace
}  // namespace lordward
