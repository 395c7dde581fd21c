/*
 * Shows one picture by its name alone, without an atlas; setting the same name again still calls
 * PictureChanged.
 */
#include "engine/ui/texture_view.h"

#include "engine/graphics/picture_table.h"

namespace lordward {

REGISTER_COMPONENT(TextureView);

bool TextureView::SetTexture(const std::string& name) {
    if (!Pictures().Has(name)) return false;
    texture_ = name;
    PictureChanged();
    return true;
}

const Picture& TextureView::FindPicture() const { return Pictures().Find(texture_); }

}  // namespace lordward
