#pragma once

#include <string>

#include "engine/graphics/image.h"
#include "engine/ui/photo_view.h"

namespace lordward {

// A picture of the screen, in a file of its own for as long as it is needed.
class Photo {
  public:
    // Of what the player sees; empty without a screen. Cut to the card in its middle, where that is all that
    // counts.
    static Photo Take(bool isCard = false);

    Photo() = default;
    Photo(Photo&& other) noexcept { *this = std::move(other); }
    Photo& operator=(Photo&& other) noexcept;
    ~Photo();

    bool IsEmpty() const { return image_.IsEmpty(); }
    void Show(PhotoView& view) const;
    // As PNG. False when the file can't be written.
    bool Save(const std::string& path) const;
    const std::string& FileName() const { return fileName_; }

  private:
    Image image_;
    std::string fileName_, path_;
};

}  // namespace lordward
