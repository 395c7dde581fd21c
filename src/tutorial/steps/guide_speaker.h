#pragma once

#include "engine/ui/widgets.h"
#include "guide_step_entity.pb.h"

namespace lordward {

// A speaker of the tutorial, with picture, name and text.
class GuideSpeaker : public Component {
  public:
    Ref<Label> mContent;
    OptionalRef<SceneObject> mHead;  // place of a model, if there is no picture
    OptionalRef<TextureView> mTexture;
    OptionalRef<Label> mTitleName;
    FIELDS(Component, mContent, mHead, mTexture, mTitleName)

    // The image "1" stands for the player himself.
    void Show(const GuideStepEntity& step);
    // Slides in from a side of the screen: -1 is the left one, 1 the right one.
    void SlideIn(int side);

    static bool IsPlayer(const GuideStepEntity& step) { return step.Image() == "1"; }
    // A text of the tutorial, with the player's name in it.
    static std::string TextOf(const std::string& key);

  private:
    void FitPicture();
    void ShowModel(const std::string& image);
};

}  // namespace lordward
