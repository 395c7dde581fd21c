#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "shop/war_token/war_token_main_item.h"
#include "ui/controls/tab_strip.h"
#include "ui/panels/panel_part.h"

namespace lordward {

// The page of one war token: its grades, their rewards, and the way to the luxury token.
class WarTokenMainCtrl : public PanelPart {
  public:
    static constexpr const char* PATH = "WarTokenMainObj";

    Ref<Label> titleLab, backLab, contentLab, rebateLab, countLab, buyLab;
    Ref<TabStrip> grades;
    Ref<Grid> grid;
    Ref<WarTokenMainItem> preItem;
    Ref<SceneObject> buyBtn, boughtObj, welfareBtn;
    Ref<Sprite> picture, normalPicture;
    FIELDS(PanelPart, titleLab, backLab, contentLab, rebateLab, countLab, buyLab, grades, grid, preItem,
           buyBtn, boughtObj, welfareBtn, picture, normalPicture)

    // Makes the page in a window, which `onOrdered` closes. The page shows once the server has sent the
    // token's progress.
    static void Create(SceneObject* parent, int type, SystemDelegate::VoidDelegate onOrdered);
    void Init(int type);

    void OnCreate() override;
    void ShowData() override;

  private:
    void ShowGrades();
    void OnGrade(int number);
    void ScrollToNext();
    void ShowBuyState();
    void OnLuxury();
    void OnWelfare();

    int type_ = 0, grade_ = 0;
    bool isBought_ = false;
    std::vector<int> openGrades_;
    SystemDelegate::VoidDelegate onOrdered_;
};

}  // namespace lordward
