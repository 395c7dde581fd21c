#pragma once

#include "engine/ui/widgets.h"
#include "heroes/hero_comments.h"

namespace lordward {

// A comment with its likes and a button to add one.
class HeroCommentItem : public Component {
  public:
    Ref<Sprite> sortIcon;  // medal of the first three
    Ref<Label> playerName, msg, likeNumber;
    Ref<SceneObject> likeBtn;
    Ref<SceneObject> moreObj;  // title above the comments that aren't among the most liked
    FIELDS(Component, sortIcon, playerName, msg, likeNumber, likeBtn, moreObj)

    void Init(int heroId, const HeroCommentInfo& comment, int place);

  private:
    void OnLike();

    int heroId_ = 0;
    std::string uuid_;
};

}  // namespace lordward
