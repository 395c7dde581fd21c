// Heroes that players lend each other against the world boss: the heroes that the player can borrow, and the
// ranking of the most borrowed ones.
#pragma once

#include <string>
#include <vector>

#include "engine/ui/widgets.h"
#include "foundation/json_value.h"
#include "heroes/hero_item_ctrl.h"
#include "ui/lists/ui_endless_list.h"

namespace lordward {

struct HelpHero {
    std::string gpId, ownerName, battleSword;
    int heroId = 0, level = 0, grade = 0, starLevel = 0;
    std::string assistCount, rank;  // only in the ranking

    explicit HelpHero(const JsonValue& json);
};

class HelpHeroItem : public Component {
  public:
    Ref<HeroItemCtrl> hero;
    Ref<Label> nameLab, ownerLab, valueLab;
    Ref<SceneObject> select;
    FIELDS(Component, hero, nameLab, ownerLab, valueLab, select)

    void Init(const HelpHero& help, const std::string& value, bool isSelected);
};

class HelpHeroSelectCtr : public Component {
  public:
    Ref<UIEndlessList> list;
    FIELDS(Component, list)

    void Init(const JsonValue& heroes);
    // The id of the player whose hero helps in the next fight; empty for none. The choice is a place in the
    // list: after a reload it's the hero who stands there then.
    std::string ChosenGpId() const;
    void Forget();

  private:
    void FillRow(SceneObject* row, int index);
    void OnRow(int index);

    std::vector<HelpHero> heroes_;
    int chosen_ = -1;
};

class HelpRankCtr : public Component {
  public:
    Ref<UIEndlessList> list;
    FIELDS(Component, list)

    void Init(const JsonValue& ranking);

  private:
    void FillRow(SceneObject* row, int index);

    std::vector<HelpHero> heroes_;
};

}  // namespace lordward
