#pragma once

#include <memory>

#include "engine/ui/widgets.h"

namespace lordward {

class ObjectPool;
struct NoticeNode;

// The news of the chosen server: a tab for each notice on the left, its text on the right.
class NoticePage : public Component {
  public:
    Ref<SceneObject> pageItemPrefab;
    Ref<Grid> pageGrid;
    Ref<Label> notifytTitleLab, contentLab;
    Ref<ScrollView> contentSV;
    FIELDS(Component, pageItemPrefab, pageGrid, notifytTitleLab, contentLab, contentSV)

    NoticePage();
    ~NoticePage() override;
    void OnShow() override;

  private:
    void Select(std::size_t index);

    std::unique_ptr<ObjectPool> tabs_;
};

}  // namespace lordward
