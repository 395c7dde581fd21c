// A picture of an atlas by name: icons, frames, buttons, bars. The name "null" shows nothing.
#pragma once

#include "engine/ui/picture_view.h"

namespace lordward {

enum class SpriteType { Simple, Sliced, Tiled, Filled, Advanced, Custom = 7 };
inline constexpr std::string_view spriteTypeNames[] = {"simple",   "sliced", "tiled", "filled",
                                                       "advanced", "",       "",      "custom"};
constexpr std::span<const std::string_view> NamesOf(SpriteType) { return spriteTypeNames; }

class Sprite : public PictureView {
  public:
    const std::string& SpriteName() const { return sprite_; }
    void SetSprite(std::string name);
    void SetSprite(std::string atlas, std::string name);
    const std::string& Atlas() const { return atlas_; }
    void SetAtlas(std::string atlas);
    // Whether the sprite's atlas holds a sprite of a name.
    bool HasSprite(const std::string& name) const;

    SpriteType Type() const { return type_; }
    void SetType(SpriteType type) { type_ = type; }

    FIELDS(PictureView, sprite_, atlas_, type_)

  protected:
    const Picture& FindPicture() const override;

  private:
    std::string sprite_;
    std::string atlas_;
    SpriteType type_ = SpriteType::Simple;
};

}  // namespace lordward
