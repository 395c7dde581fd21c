// A single large picture by name: portraits, maps, loading pictures.
#pragma once

#include "engine/ui/picture_view.h"

namespace lordward {

class TextureView : public PictureView {
  public:
    const std::string& TextureName() const { return texture_; }
    // False, and the old picture stays, when there is no picture of that name.
    bool SetTexture(const std::string& name);

    FIELDS(PictureView, texture_)

  protected:
    const Picture& FindPicture() const override;

  private:
    std::string texture_;
};

}  // namespace lordward
