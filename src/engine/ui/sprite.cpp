/*
 * Holds a sprite name and an atlas name and calls PictureChanged only when one of them differs
 * from before, so setting the same names again does nothing; FindPicture looks the pair up in the
 * picture table.
 */
#include "engine/ui/sprite.h"

#include "engine/graphics/picture_table.h"

namespace lordward {

REGISTER_COMPONENT(Sprite);

void Sprite::SetSprite(std::string name) {
    if (name == sprite_) return;
    sprite_ = std::move(name);
    PictureChanged();
}

void Sprite::SetSprite(std::string atlas, std::string name) {
    SetAtlas(std::move(atlas));
    SetSprite(std::move(name));
}

void Sprite::SetAtlas(std::string atlas) {
    if (atlas == atlas_) return;
    atlas_ = std::move(atlas);
    PictureChanged();
}

bool Sprite::HasSprite(const std::string& name) const { return Pictures().Has(name, atlas_); }

const Picture& Sprite::FindPicture() const { return Pictures().Find(sprite_, atlas_); }

}  // namespace lordward
