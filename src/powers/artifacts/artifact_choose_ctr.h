#pragma once

#include <string>
#include <vector>

#include "engine/ui/widgets.h"
#include "powers/artifacts/artifact_manager.h"
#include "ui/items/item_cell.h"
#include "ui/lists/ui_endless_list.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// An artifact that a hero may wear, with the button that puts it on.
class ArtifactChooseItem : public Component {
  public:
    Ref<ItemCell> item;
    Ref<Label> artifactName, artifactGrade, artifactEquipStatus, artifactExclusive, starLab, attrLab;
    Ref<SceneObject> equipBtn, equipRobBtn;
    FIELDS(Component, item, artifactName, artifactGrade, artifactEquipStatus, artifactExclusive, starLab,
           attrLab, equipBtn, equipRobBtn)

    void SetInfo(const ArtifactInfo& artifact, SystemDelegate::StringDelegate onEquip);

    void OnCreate() override;

  private:
    std::string uuid_;
    SystemDelegate::StringDelegate onEquip_;
};

// A row of the list: up to two artifacts, under the name of their group if they are its first.
class ArtifactChooseLine : public Component {
  public:
    Ref<Label> title;
    std::vector<Ref<ArtifactChooseItem>> items;
    FIELDS(Component, title, items)
};

// The artifacts that one hero may wear: free ones first, then those of other heroes.
class ArtifactChooseCtr : public UIComponent {
  public:
    Ref<SceneObject> closeBtn, showStatusBtn, showStatusObj, noneObj;
    Ref<UIEndlessList> list;
    FIELDS(UIComponent, closeBtn, showStatusBtn, showStatusObj, noneObj, list)

    // Calls back once the hero wears the chosen artifact.
    static ArtifactChooseCtr* Create(int heroId, SystemDelegate::VoidDelegate fun = nullptr);

    void OnCreate() override;

  private:
    struct Line {
        const char* titleKey;  // none: the line belongs to the group above
        std::vector<std::string> artifacts;
    };

    void ShowData() override;
    void AddLines(const char* titleKey, const ArtifactManager::List& artifacts);
    void FillLine(SceneObject* cell, int index);
    void OnStatus();
    void OnEquip(const std::string& uuid);
    void OnEquipOver();

    int heroId_ = 0;
    bool isShow_ = false;  // hides the artifacts of other heroes
    std::vector<Line> lines_;
    SystemDelegate::VoidDelegate backFun_;
};

}  // namespace lordward
