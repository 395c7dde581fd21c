#pragma once

#include <cstdint>

#include "engine/ui/widgets.h"
#include "ui/taps/stake.h"

namespace lordward {

// The price of something: an item's icon and the amount needed, red while the player has less.
class ResourceCtrl : public Stake {
  public:
    // Adds it to any object with a label and a sprite below it. None when one of them is missing.
    static ResourceCtrl* BindResourceController(SceneObject* parent, int type, std::int64_t targetNum);
    // For a label and a sprite that have other things beside them.
    static ResourceCtrl* BindResourceController(Label& label, Sprite& sprite, int type,
                                                std::int64_t targetNum);
    // In full, however long: the player is asked whether he agrees to it.
    static void ShowInFull(Label& label, Sprite& sprite, int type, std::int64_t targetNum);
    // With how many the player has before it: "3/10". That stays until it is shown anew: beside a wheel that
    // turns it would tell what the wheel will bring.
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
