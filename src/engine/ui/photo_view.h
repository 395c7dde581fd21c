// Shows a picture file that was made while the game runs, such as a photo.
#pragma once

#include "engine/graphics/picture.h"
#include "engine/ui/picture_view.h"

namespace lordward {

class PhotoView : public PictureView {
  public:
    // Shows a file, whose width and height are given in `size`.
    void SetFile(const std::string& path, Vector2 size);

  protected:
    const Picture& FindPicture() const override { return photo_; }

  private:
    Picture photo_{.empty = true};
};

}  // namespace lordward
