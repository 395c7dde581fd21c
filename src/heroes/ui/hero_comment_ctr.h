/*
 * Ties an endless list to a vector of comments that pushes from the server fill. Create is the way
 * in, as Init and the handlers are private. Init sets heroId_, which the cells need for their
 * likes.
 */
#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "heroes/hero_comments.h"
#include "ui/lists/ui_endless_list.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// The comments of players about a hero, and a text field for the player's own.
class HeroCommentCtr : public UIComponent {
  public:
    static constexpr const char* PATH = "HeroCommentPanel";

    Ref<Sprite> heroIcon;
    Ref<Label> heroQuality, heroName;
    Ref<UIEndlessList> commetLess;
    Ref<Input> commetMsg;
    Ref<SceneObject> commetBtn, closeBtn, noneObj;
    FIELDS(UIComponent, heroIcon, heroQuality, heroName, commetLess, commetMsg, commetBtn, closeBtn, noneObj)

    static HeroCommentCtr* Create(int heroId);

    void OnCreate() override;

  private:
    void Init(int heroId);
    void OnLoad(const JsonValue& push);
    void OnUpdate(const JsonValue& push);
    void ShowList();
    void FillItem(SceneObject* item, int index);
    void OnSend();

    int heroId_ = 0;
    // Its order and size must match what commetLess was last told, because cells find their
    // comments by index.
    std::vector<HeroCommentInfo> heroCommentList_;
};

}  // namespace lordward
