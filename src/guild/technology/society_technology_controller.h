#pragma once

#include "config/row_ref.h"
#include "engine/ui/widgets.h"
#include "guild/guild_panel.h"
#include "ui/controls/tab_strip.h"

class TechnologyEntity;

namespace lordward {

// A technology of the guild: its bonus now and at the next level, and the button to research it.
class TechnologyItem : public Component {
  public:
    Ref<Sprite> icon, costIcon;
    Ref<Label> nameLab, levelLab, currentLab, nextLab, timeLab, costLab, noteLab;
    Ref<Slider> bar;
    Ref<SceneObject> timeObj, studyBtn, accelerateBtn;
    FIELDS(Component, icon, costIcon, nameLab, levelLab, currentLab, nextLab, timeLab, costLab, noteLab, bar,
           timeObj, studyBtn, accelerateBtn)

    void SetInfo(const TechnologyEntity& row);

    void OnCreate() override;

  private:
    void UpdateData();
    void ShowStudy();
    void DownTime();
    void onStudy();

    RowRef<TechnologyEntity> config_;
};

class SocietyTechnologyController : public GuildPanel {
  public:
    static constexpr const char* PATH = "SocietyTechnologyPanel";

    Ref<TabStrip> tabs;
    Ref<Grid> grid;
    Ref<TechnologyItem> cell;
    Ref<SceneObject> speedLogBtn;
    Ref<Label> disAccelerate;
    FIELDS(GuildPanel, tabs, grid, cell, speedLogBtn, disAccelerate)

    // Null if the guild's level is too low; then the player is told so.
    static SocietyTechnologyController* Create();

    void OnCreate() override;
    void ShowData() override;
};

}  // namespace lordward
