// A picture that was made while the game runs, from its file.
#pragma once

#include "engine/graphics/picture.h"
#include "engine/ui/picture_view.h"

namespace lordward {

class PhotoView : public PictureView {
  public:
    // With its width and height.
    void SetFile(const std::string& path, Vector2 size);

  protected:
    const Picture& FindPicture() const override { return photo_; }

  private:
    Picture photo_{.empty = true};
};

}  // namespace lordward
