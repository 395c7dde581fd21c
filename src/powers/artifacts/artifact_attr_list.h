#pragma once

#include <memory>
#include <string>

#include "engine/ui/widgets.h"
#include "powers/artifacts/artifact_info.h"
#include "ui/lists/object_pool.h"

namespace lordward {

// A row: what something is called and worth, and what it would be worth after the next step.
class ArtifactAttrCtr : public Component {
  public:
    Ref<Label> title, attrName, attrVal, nextVal;
    Ref<SceneObject> arrow;
    float roomForNext = 108;  // to the right of the value, when there is a next one
    FIELDS(Component, title, attrName, attrVal, nextVal, arrow, roomForNext)

    void ShowTitle(const std::string& text);
    void Show(const std::string& name, const std::string& value, const std::string& next = "");

    void OnCreate() override;

  private:
    Vector3 valuePlace_, arrowPlace_;
};

// All that an artifact gives or will give, row by row, under titles.
class ArtifactAttrList : public Component {
  public:
    Ref<Grid> grid;
    Ref<ScrollView> scrollView;
    Ref<ArtifactAttrCtr> row;
    FIELDS(Component, grid, scrollView, row)

    void Clear();
    void AddTitle(std::string_view key);
    void Add(const std::string& name, const std::string& value, const std::string& next = "");
    // Shows what was added about an artifact. The player reads on where he was if it is still the same one.
    void Finish(const std::string& uuid);

    void AddBase(const BattlePropList& attributes);
    // With the same attributes after the next step, in the same order.
    void AddSteps(const BattlePropList& now, const BattlePropList& next);
    void AddTalent(const ArtifactTalenInfo& talent, int level);
    // What stands at one place now, and what was drawn for it; one of them may be missing. Both wake at the
    // same level.
    void AddTalents(const ArtifactTalenInfo* now, const ArtifactTalenInfo* drawn, int level);
    void AddExclusiveSkill(const ArtifactInfo::SkillInfo& skill, int level);
    // What only the hero that it was made for gets, with the skills up to a level.
    void AddExclusive(const ArtifactInfo& artifact, int skillLevel);
    void AddStars(const ArtifactInfo& artifact);
    // Everything that it gives, and nothing else.
    void ShowAll(const ArtifactInfo& artifact);

    void OnCreate() override;

  private:
    ArtifactAttrCtr& Next();

    std::unique_ptr<ObjectPool> rows_;
    std::string uuid_;
};

}  // namespace lordward
