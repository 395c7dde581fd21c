/*
 * Declares the panel that joins the tabs, the turning picture, the attributes and the purifying of
 * the hallows. Its parts share one chosen row, and most of its methods read that row, so they rely
 * on a hallow having been set.
 */
#pragma once

#include "config/row_ref.h"
#include "engine/ui/widgets.h"
#include "powers/hallows/count_up.h"
#include "powers/hallows/hallow_attribute.h"
#include "powers/hallows/hallow_purify.h"
#include "powers/hallows/hallow_rotation_point.h"
#include "ui/controls/tab_item.h"
#include "ui/panels/ui_root_component.h"

// Declared outside the namespace on purpose of lookup: inside lordward this line would name a
// different class.
class HolyDeviceEntity;

namespace lordward {

// The hallows, one for each camp: to be woken, raised and purified.
class HallowsController : public UIRootComponent {
  public:
    static constexpr const char* PATH = "HallowsPanel";

    Ref<Grid> tabGrid, attrGrid;
    // The cell from which FillCells fills tabGrid; attrItem serves attrGrid in the same way.
    Ref<TabItem> tabItem;
    Ref<Sprite> hallow, campIcon;
    Ref<Label> nameLab, levelLab, desc, campDesc, ratioLab;
    Ref<HallowRotationPoint> turner;
    Ref<SceneObject> effect;
    // Shown while the hallow sleeps.
    Ref<SceneObject> summonObj, summonBtn;
    Ref<Label> summonCondition, summonLab, summonBtnLab;
    // Shown once the hallow is awake.
    Ref<SceneObject> unlockObj, levelObj, levelBtn, levelUnBtn;
    Ref<Label> addLevelCondition;
    Ref<HallowsLevelAddPropCtrl> attrItem;
    Ref<HallowPurify> purify;
    // Set at once when another hallow is chosen, and counted up or down when the same one changes.
    Ref<CountUp> power;
    FIELDS(UIRootComponent, tabGrid, attrGrid, tabItem, hallow, campIcon, nameLab, levelLab, desc, campDesc,
           ratioLab, turner, effect, summonObj, summonBtn, summonCondition, summonLab, summonBtnLab,
           unlockObj, levelObj, levelBtn, levelUnBtn, addLevelCondition, attrItem, purify, power)

    void OnCreate() override;

  private:
    void OnTab(int camp);
    void SetCurEntity(const HolyDeviceEntity& hallow);
    void ShowData() override;
    void ShowTabs();
    void ShowSleeping(int heroes);
    // Call this only for an awake hallow; for a sleeping one there is no level to start from.
    void ShowAwake(int stars);
    void ShowAttributes();
    void OnSummon();
    void OnLevel();

    // Unset until OnCreate chooses the first hallow, and still unset after it if there are none.
    RowRef<HolyDeviceEntity> row_;
};

}  // namespace lordward
