#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "shop/war_token/war_token_main_item.h"
#include "ui/controls/tab_strip.h"
#include "ui/panels/panel_part.h"

namespace lordward {

// The page of one war token: its grades, their rewards, and the way to the luxury token.
class WarTokenMainCtrl : public PanelPart {
  public:
    static constexpr const char* PATH = "WarTokenMainObj";

    Ref<Label> contentLab, rebateLab, countLab, buyLab;
    Ref<TabStrip> grades;
    Ref<ScrollView> scroll;
    Ref<Grid> grid;
    Ref<WarTokenMainItem> preItem;
    Ref<SceneObject> buyBtn, boughtObj, welfareBtn;
    Ref<Sprite> picture;
    FIELDS(PanelPart, contentLab, rebateLab, countLab, buyLab, grades, scroll, grid, preItem, buyBtn,
           boughtObj, welfareBtn, picture)

    void Init(int type);

    void OnCreate() override;
    void ShowData() override;

  private:
    void OnGrade(int number);
    void ShowBuyState();
    void OnLuxury();
    void OnWelfare();

    int type_ = 0, grade_ = 0;
    std::vector<int> openGrades_;
};

}  // namespace lordward
