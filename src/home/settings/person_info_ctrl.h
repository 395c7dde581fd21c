// The player's data, and his places in the game's rankings.
#pragma once

#include <memory>
#include <vector>

#include "engine/ui/widgets.h"
#include "foundation/json_value.h"
#include "ui/panels/panel_part.h"

namespace lordward {

class ObjectPool;
class PropertyCtr;

// One row of the rankings. PersonInfoCtrl takes it from its pool and fills it through SetData.
class PersonInfoRankItemCtrl : public Component {
  public:
    Ref<Sprite> iconSp;
    Ref<Label> nameLab, rankLab;
    FIELDS(Component, iconSp, nameLab, rankLab)

    // A rank below 1 means that the player has none.
    void SetData(int type, int rank);
};

class PersonInfoCtrl : public PanelPart {
  public:
    Ref<Sprite> headIcon, headIconFrame;
    Ref<Label> nameLab, vipLab;
    Ref<SceneObject> changeNameBtn, changeHeadBtn, redPoint;
    // Matched by position with the six rows of ShowProperties, where index 1 is the experience.
    std::vector<Ref<PropertyCtr>> propertyCtrlArr;
    Ref<SceneObject> rankItemPrefab;
    Ref<ScrollView> rankSV;
    Ref<Grid> rankGrid;
    Ref<SceneObject> noRankObj;
    FIELDS(PanelPart, headIcon, headIconFrame, nameLab, vipLab, changeNameBtn, changeHeadBtn, redPoint,
           propertyCtrlArr, rankItemPrefab, rankSV, rankGrid, noRankObj)

    PersonInfoCtrl();
    // Defined in the source file, because the unique_ptr below can only destroy an ObjectPool
    // whose full type is known.
    ~PersonInfoCtrl() override;
    void OnCreate() override;
    void OnShow() override;
    void ShowData() override;

  private:
    void ShowProperties();
    void ShowRanks(const JsonValue& reply);

    // Made in OnCreate, which therefore has to run before an answer reaches ShowRanks.
    std::unique_ptr<ObjectPool> ranks_;
};

}  // namespace lordward
