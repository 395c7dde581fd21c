/*
 * Describes a file as a picture of its own, without a look-up in the table.
 */
#include "engine/ui/photo_view.h"

namespace lordward {

REGISTER_COMPONENT(PhotoView);

void PhotoView::SetFile(const std::string& path, Vector2 size) {
    photo_ = {.name = path, .file = path, .fileSize = size, .size = size};
    PictureChanged();
}

}  // namespace lordward
