#pragma once

#include <string>

#include "engine/graphics/image.h"
#include "engine/ui/photo_view.h"

namespace lordward {

// A picture of the screen, in a file that lasts as long as the object.
class Photo {
  public:
    // Takes a picture of what the player sees; empty without a screen. With isCard, only the card in the
    // middle.
    static Photo Take(bool isCard = false);

    Photo() = default;
    Photo(Photo&& other) noexcept { *this = std::move(other); }
    Photo& operator=(Photo&& other) noexcept;
    ~Photo();

    bool IsEmpty() const { return image_.IsEmpty(); }
    void Show(PhotoView& view) const;
    // Saves the picture as PNG. False when the file can't be written.
    bool Save(const std::string& path) const;
    const std::string& FileName() const { return fileName_; }

  private:
    Image image_;
    std::string fileName_, path_;
};

}  // namespace lordward
