#pragma once

#include <string>
#include <vector>

#include "config/row_index.h"
#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "ui/items/item_cell.h"
#include "ui/items/reward.h"
#include "ui/panels/panel_part.h"

namespace lordward {

// A box of the guild, and the member who has opened it.
struct SocietyStoryBoxConfig {
    SocietyStoryBoxConfig() = default;
    explicit SocietyStoryBoxConfig(const JsonValue& json);

    int index = 0;
    bool isOpened = false;
    std::string gpName;
    std::vector<Reward> rewardList;
};

class SocietyStoryBoxItem : public Component {
  public:
    Ref<Sprite> boxIcon;
    Ref<ItemCell> reward;
    Ref<SceneObject> nameObj;
    Ref<Label> nameLab;
    FIELDS(Component, boxIcon, reward, nameObj, nameLab)

    // `onOpen` hears of a tap on a closed box when there is a key.
    void Init(const SocietyStoryBoxConfig& box, SystemDelegate::IntDelegate onOpen);

    void OnCreate() override;

  private:
    void OnClick();

    int index_ = 0;
    bool isOpened_ = false;
    SystemDelegate::IntDelegate onOpen_;
};

// The boxes that members open with keys of the guild's boss. When all are open, new ones take their place.
class SocietyStoryBoxCtrl : public PanelPart {
  public:
    Ref<Label> keyNumLab;
    Ref<Grid> grid;
    Ref<SocietyStoryBoxItem> cell;
    FIELDS(PanelPart, keyNumLab, grid, cell)

    void OnCreate() override;
    void OnShow() override;
    void ShowData() override;

  private:
    void LoadBoxInfo();
    void CreateItems(const JsonValue& push);
    void ShowBoxes();
    void Open(int index);
    void OnOpened(const JsonValue& reply);

    RowIndex<int, SocietyStoryBoxConfig> boxes_;
};

}  // namespace lordward
