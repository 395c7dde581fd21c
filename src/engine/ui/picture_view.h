// The base of sprites and textures: shows a picture of the picture table.
#pragma once

#include <string>

#include "engine/graphics/canvas.h"
#include "engine/ui/widget.h"

namespace lordward {

struct Picture;

inline constexpr std::string_view lookNames[] = {"normal", "grey", "silhouette"};
constexpr std::span<const std::string_view> NamesOf(Look) { return lookNames; }
inline constexpr std::string_view fillNames[] = {"horizontal", "vertical", "radial"};
constexpr std::span<const std::string_view> NamesOf(FillMethod) { return fillNames; }

class PictureView : public Widget {
  public:
    // The part that is shown, from 0 to 1: bars, rings, cool-downs.
    float Fill() const { return fill_; }
    void SetFill(float fill) { fill_ = fill; }
    void SetFillMethod(FillMethod method) { fillMethod_ = method; }

    void SetLook(Look look) { look_ = look; }
    Look GetLook() const { return look_; }
    void SetFlip(bool horizontally, bool vertically);
    // The gradient's colours, from top to bottom, are multiplied by the widget's colour.
    void SetGradient(const Color& top, const Color& bottom);

    // Pressed, a raised shape sinks by its edge, and the widgets on it sink with it.
    void SetPressed(bool pressed) { pressed_ = pressed; }

    // The view's picture, or the one that takes its place while it can't be used.
    const Picture& ShownPicture() const;

    Vector2 NaturalSize() const override;
    Vector2 ShiftBelow() const override;
    void Draw(Canvas& canvas, const Affine& at, float alpha) override;

    FIELDS(Widget, fill_, fillMethod_, look_, flipX_, flipY_, gradient_, top_, bottom_, stretch_)

  protected:
    virtual const Picture& FindPicture() const = 0;
    void PictureChanged() { picture_ = nullptr; }
    const Picture& GetPicture() const;

  private:
    float fill_ = 1;
    FillMethod fillMethod_ = FillMethod::Horizontal;
    Look look_ = Look::Normal;
    bool flipX_ = false, flipY_ = false;
    bool gradient_ = false;
    Color top_, bottom_;
    bool stretch_ = false;
    bool pressed_ = false;
    mutable const Picture* picture_ = nullptr;
};

}  // namespace lordward
