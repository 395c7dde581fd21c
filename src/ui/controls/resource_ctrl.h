#pragma once

#include <cstdint>

#include "engine/ui/widgets.h"
#include "ui/taps/stake.h"

namespace lordward {

// The price of something: an item's icon and the amount needed, red while the player has less.
class ResourceCtrl : public Stake {
  public:
    // Adds the component to an object with a label and a sprite below it. None when one of them is missing.
    static ResourceCtrl* BindResourceController(SceneObject* parent, int type, std::int64_t targetNum);
    // Takes the label and the sprite themselves, for objects that have several.
    static ResourceCtrl* BindResourceController(Label& label, Sprite& sprite, int type,
                                                std::int64_t targetNum);
    // Shows the whole number, however long it is: the player is asked to agree to this price.
    static void ShowInFull(Label& label, Sprite& sprite, int type, std::int64_t targetNum);
    // Shows how many the player has before the price: "3/10". The first number doesn't change by itself:
    // beside a wheel that is turning, it would give away the prize.
    static void ShowOwnedAndNeeded(SceneObject* parent, int type, std::int64_t targetNum);

    void SetTargetNum(int type, std::int64_t targetNum);
    void SetNormalColor(const Color& color);

  private:
    static ResourceCtrl* Bind(SceneObject& owner, Label& label, Sprite& sprite, int type,
                              std::int64_t targetNum);
    void Listen(bool on);
    void CheckColor();

    Ref<Sprite> sprite_;
    Ref<Label> label_;
    Color normalCol_;
    int type_ = 0;
    std::int64_t targetNum_ = 0;
};

}  // namespace lordward
