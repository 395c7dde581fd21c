// A rectangle of the interface with a size, a colour and a place in the drawing order. A plain widget shows
// nothing; its alpha also fades the widgets below it in the tree.
//
// What comes later in the tree covers what comes earlier. Depths change that: the panel's sorting order
// counts first, then the panel's depth, then the widget's own.
#pragma once

#include "engine/core/component.h"
#include "engine/graphics/color.h"
#include "engine/graphics/rect.h"
#include "engine/ui/pivot.h"

namespace lordward {

class Canvas;
struct Affine;

class Widget : public Component {
  public:
    Vector2 Size() const { return size_; }
    float Width() const { return size_.x; }
    float Height() const { return size_.y; }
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

    int Depth() const { return depth_; }
    void SetDepth(int depth);
    // The widget's number in the drawing order of the last frame, 0 before it was drawn. Neighbours lie ten
    // apart: an effect in the same panel whose queue is one higher is drawn right after it.
    int Queue() const { return queue_; }

    // The area that the widget covers, in its own space.
    virtual Rect Area() const;

    virtual void Draw(Canvas& /*canvas*/, const Affine& /*at*/, float /*alpha*/) {}
    // How far the widget moves everything below it in the tree. Only the drawing moves, not the objects.
    virtual Vector2 ShiftBelow() const { return {0, 0}; }

    FIELDS(Component, size_, pivot_, color_, depth_)

  protected:
    Vector2 size_{100, 100};
    Pivot pivot_ = Pivot::Center;
    Color color_;

  private:
    friend class Interface;
    int depth_ = 0;
    int queue_ = 0;
};

}  // namespace lordward
