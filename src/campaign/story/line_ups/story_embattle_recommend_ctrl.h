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

    // With the line-ups that are known, or with new ones of the wave that is fought.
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

    // The line-up at a place of the manager's list.
    void Init(int place, bool showLookBtn, bool hot);

  private:
    void OnLook();
    void OnLike();

    int place_ = 0;
};

// The first of them after a battle that was lost, where its picture stands else.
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

// While it is open, another line-up stands on the field.
class StoryEmbattleRecommendLookCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "StoryEmbattleRecLookPanel";

    Ref<SceneObject> closeBtn;
    FIELDS(UIComponent, closeBtn)

    void OnCreate() override;
    void OnDestroy() override;
};

}  // namespace lordward
