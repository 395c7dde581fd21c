/*
 * Photographs the screen, cuts out the card on request, and keeps the picture both in memory and
 * as a PNG in the data folder. Take sets the path only once the file is written; Show and the
 * destructor work from that path, while Save writes further copies from memory.
 */
#include "player/sharing/photo.h"

#include <algorithm>
#include <filesystem>
#include <utility>

#include "engine/core/data_folder.h"
#include "engine/stage/screen.h"
#include "foundation/guid.h"

namespace lordward {

namespace {

// The design fits into a window of any form, and the card into the design: so the card is cut from the
// middle, at the design's scale.
Image CutCard(const Image& screen) {
    // A 2560x1080 screen gives min(2, 1.5) = 1.5, so the card is 1218x685 pixels with its corner
    // at (671, 197).
    const float scale =
        std::min(static_cast<float>(screen.width) / 1280, static_cast<float>(screen.height) / 720);
    const int width = static_cast<int>(812 * scale), height = static_cast<int>(457 * scale);
    return Cut(screen, (screen.width - width) / 2, (screen.height - height) / 2, width, height);
}

}  // namespace

Photo Photo::Take(bool isCard) {
    Photo photo;
    photo.image_ = Screen::Photograph();
    if (photo.IsEmpty()) return photo;
    if (isCard) photo.image_ = CutCard(photo.image_);
    photo.fileName_ = NewGuid() + ".png";
    const std::string path = DataFolder::Path() + "/" + photo.fileName_;
    if (photo.Save(path)) photo.path_ = path;
    return photo;
}

Photo& Photo::operator=(Photo&& other) noexcept {
    // Swapping hands over the file as well: the other object gets this one's old path and removes
    // that file when it dies. After the move constructor that path is empty, so nothing is
    // removed.
    std::swap(image_, other.image_);
    std::swap(fileName_, other.fileName_);
    std::swap(path_, other.path_);
    return *this;
}

Photo::~Photo() {
    std::error_code ignored;
    if (!path_.empty()) std::filesystem::remove(path_, ignored);
}

void Photo::Show(PhotoView& view) const {
    view.SetFile(path_, {static_cast<float>(image_.width), static_cast<float>(image_.height)});
}

bool Photo::Save(const std::string& path) const {
    std::error_code failure;
    std::filesystem::create_directories(std::filesystem::path(path).parent_path(), failure);
    return SavePng(image_, path);
}

}  // namespace lordward
