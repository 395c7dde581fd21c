// Line-ups of other players: to look at on the field, and to like.
#pragma once

#include <memory>

#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

namespace lordward {

class StoryEmbattleRecommendItem;

class StoryEmbattleRecommendCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "StoryEmbattleRecommendPanel";

    Ref<Grid> hotGrid, recentGrid;
    Ref<StoryEmbattleRecommendItem> itemPre;
    Ref<SceneObject> closeBtn;
    FIELDS(UIComponent, hotGrid, recentGrid, itemPre, closeBtn)

    // Opens the window. `isLoaded`: with the known line-ups; otherwise new ones are loaded for the present
    // wave.
    static void Open(bool isLoaded);

    void OnCreate() override;
    void ShowData() override;

  private:
    static inline Ref<StoryEmbattleRecommendCtrl> panel_;
};

class StoryEmbattleRecommendItem : public Component {
  public:
    Ref<Sprite> bg, playerIcon, playerFrame;
    Ref<Label> nameLab, levelLab, likeLab;
    Ref<SceneObject> lookBtn, likeBtn;
    Ref<Grid> heroGrid;
    FIELDS(Component, bg, playerIcon, playerFrame, nameLab, levelLab, likeLab, lookBtn, likeBtn, heroGrid)

    // Shows the line-up at a place of the manager's list.
    void Init(int place, bool showLookBtn, bool hot);

  private:
    void OnLook();
    void OnLike();

    int place_ = 0;
};

// The best line-ups after a lost battle. They take the place of a picture.
class StoryBattleEndRecommendCtrl : public Component {
  public:
    Ref<SceneObject> content, picture, moreBtn;
    Ref<Grid> grid;
    Ref<StoryEmbattleRecommendItem> itemPre;
    FIELDS(Component, content, picture, moreBtn, grid, itemPre)

    void OnStart() override;

  private:
    void RefreshData();
};

// While this panel is open, another player's line-up stands on the field.
class StoryEmbattleRecommendLookCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "StoryEmbattleRecLookPanel";

    Ref<SceneObject> closeBtn;
    FIELDS(UIComponent, closeBtn)

    void OnCreate() override;
    void OnDestroy() override;
};

}  // namespace lordward
