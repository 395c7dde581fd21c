/*
 * Declares the panel for one technology's research and the cell for one item that shortens it. The
 * panel hands each cell its speed-up row together with the technology. Both classes point to
 * configuration rows, and work out the state of the research from them when they draw.
 */
#pragma once

#include "config/row_ref.h"
#include "engine/ui/widgets.h"
#include "guild/guild_panel.h"
#include "ui/items/item_cell.h"

class TechnologyEntity;
class TechnologySpeedUpEntity;

namespace lordward {

// An item that shortens a research, the time that it saves, and the reward of the member who uses it.
class AccelerateItem : public Component {
  public:
    Ref<ItemCell> item;
    Ref<Label> nameLab, descLab, ownedLab, timeLab;
    Ref<Grid> rewardGrid;
    // SetInfo leaves one of these active, so a change to one condition needs a look at the other
    // two.
    Ref<SceneObject> useBtn, greyUseBtn, buyBtn;
    FIELDS(Component, item, nameLab, descLab, ownedLab, timeLab, rewardGrid, useBtn, greyUseBtn, buyBtn)

    void SetInfo(const TechnologySpeedUpEntity& way, const TechnologyEntity& technology);

    void OnCreate() override;

  private:
    void onButton();
    void onBuy();

    // Both are set by SetInfo and read when the use button is tapped, so a cell needs SetInfo
    // before it can be used.
    RowRef<TechnologySpeedUpEntity> way_;
    RowRef<TechnologyEntity> technology_;
};

class SocietyTechnologyAcceleratePanel : public GuildPanel {
  public:
    static constexpr const char* PATH = "SocietyTechnologyAcceleratePanel";

    Ref<Sprite> icon;
    Ref<Label> nameLab, levelLab, currentLab, nextLab, timeLab, overLab;
    Ref<Slider> bar;
    Ref<Grid> grid;
    Ref<AccelerateItem> cell;
    Ref<SceneObject> closeBtn;
    FIELDS(GuildPanel, icon, nameLab, levelLab, currentLab, nextLab, timeLab, overLab, bar, grid, cell,
           closeBtn)

    static void Create(const TechnologyEntity& technology);

    void OnCreate() override;
    void ShowData() override;

  private:
    void DownTime();

    // Set by Create; ShowData and DownTime dereference it without a test.
    RowRef<TechnologyEntity> technology_;
};

}  // namespace lordward
