#pragma once

#include <memory>
#include <string>

#include "engine/ui/widgets.h"
#include "powers/artifacts/artifact_info.h"
#include "ui/lists/object_pool.h"

namespace lordward {

// A row: a name with its value, and the value after the next step.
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

// All effects of an artifact, present and future ones, row by row under titles.
class ArtifactAttrList : public Component {
  public:
    Ref<Grid> grid;
    Ref<ScrollView> scrollView;
    Ref<ArtifactAttrCtr> row;
    FIELDS(Component, grid, scrollView, row)

    void Clear();
    void AddTitle(std::string_view key);
    void Add(const std::string& name, const std::string& value, const std::string& next = "");
    // Shows the added rows. If they are about the same artifact as before, the list stays where the player
    // has scrolled it to.
    void Finish(const std::string& uuid);

    void AddBase(const BattlePropList& attributes);
    // Adds attributes together with their values after the next step, in the same order.
    void AddSteps(const BattlePropList& now, const BattlePropList& next);
    void AddTalent(const ArtifactTalenInfo& talent, int level);
    // Adds the present talent at a place and the newly drawn one; one of them may be missing. Both awake at
    // the same level.
    void AddTalents(const ArtifactTalenInfo* now, const ArtifactTalenInfo* drawn, int level);
    void AddExclusiveSkill(const ArtifactInfo::SkillInfo& skill, int level);
    // Adds the bonuses that only the artifact's own hero gets, with the skills up to a level.
    void AddExclusive(const ArtifactInfo& artifact, int skillLevel);
    void AddStars(const ArtifactInfo& artifact);
    // Shows all effects of an artifact, and nothing else.
    void ShowAll(const ArtifactInfo& artifact);

    void OnCreate() override;

  private:
    ArtifactAttrCtr& Next();

    std::unique_ptr<ObjectPool> rows_;
    std::string uuid_;
};

}  // namespace lordward
