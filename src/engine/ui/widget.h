// A rectangle of the interface with a size, a colour and a place in the drawing order. By itself it shows
// nothing; its alpha also fades the widgets below it.
#pragma once

#include "engine/graphics/color.h"
#include "engine/ui/drawn.h"
#include "engine/ui/pivot.h"

namespace lordward {

class Widget : public Drawn {
  public:
    Vector2 Size() const { return size_; }
    float Width() const { return Size().x; }
    float Height() const { return Size().y; }
    virtual void SetSize(Vector2 size) { size_ = size; }
    void SetWidth(float width) { SetSize({width, size_.y}); }
    void SetHeight(float height) { SetSize({size_.x, height}); }

    // The size of the picture or text by itself.
    virtual Vector2 NaturalSize() const { return size_; }
    void TakeNaturalSize() { SetSize(NaturalSize()); }

    Pivot GetPivot() const { return pivot_; }
    void SetPivot(Pivot pivot) { pivot_ = pivot; }

    const Color& GetColor() const { return color_; }
    void SetColor(const Color& color) { color_ = color; }
    float Alpha() const { return color_.a; }
    void SetAlpha(float alpha) { color_.a = alpha; }

    Rect Area() const override;
    // The middle in the world, wherever the pivot is.
    Vector3 WorldCenter() const;

    float AlphaBelow() const override { return color_.a; }
    void Draw(Canvas&, const Affine&, float) override {}

    FIELDS(Drawn, size_, pivot_, color_)

  protected:
    Vector2 size_{100, 100};
    Pivot pivot_ = Pivot::Center;
    Color color_;
};

}  // namespace lordward
