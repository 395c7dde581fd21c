// A picture of an atlas by name: icons, frames, buttons, bars. The name "null" shows nothing.
#pragma once

#include "engine/ui/picture_view.h"

namespace lordward {

class Sprite : public PictureView {
  public:
    const std::string& SpriteName() const { return sprite_; }
    void SetSprite(std::string name);
    void SetSprite(std::string atlas, std::string name);
    const std::string& Atlas() const { return atlas_; }
    void SetAtlas(std::string atlas);
    // Whether the sprite's atlas holds a sprite of a name.
    bool HasSprite(const std::string& name) const;

    FIELDS(PictureView, sprite_, atlas_)

  protected:
    const Picture& FindPicture() const override;

  private:
    std::string sprite_;
    std::string atlas_;
};

}  // namespace lordward
