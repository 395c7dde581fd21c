#pragma once

#include <array>
#include <memory>
#include <vector>

#include "engine/core/boxed.h"
#include "engine/ui/widgets.h"
#include "guild/mine/mine_area_card.h"
#include "guild/mine/mine_point_item_ctrl.h"
#include "guild/mine/mine_top_addtion_item_ctrl.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// The panel of the mines: a page of nine points, the player's own points, the guilds that hold points of the
// page, and the log.
class MinePanelCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "MinePanel";

    std::vector<Ref<MinePointItemCtrl>> items;
    std::vector<Ref<MineAreaCard>> areas;
    Ref<Label> pageLab, robCountLab;
    Ref<SceneObject> lastTenBtn, lastBtn, nextBtn, nextTenBtn;
    Ref<SceneObject> societyBtn, enemyBtn, embattleBtn;
    // The guilds of the page: the first one is always shown, the others when the player asks for them.
    Ref<MineTopAddtionItemCtrl> firstGuild, guildCell;
    Ref<SceneObject> moreGuildsObj, guildMask;
    Ref<Grid> guildGrid, logGrid;
    Ref<ScrollView> logView;
    Ref<Label> logCell;
    FIELDS(UIComponent, items, areas, pageLab, robCountLab, lastTenBtn, lastBtn, nextBtn, nextTenBtn,
           societyBtn, enemyBtn, embattleBtn, firstGuild, guildCell, moreGuildsObj, guildMask, guildGrid,
           logGrid, logView, logCell)

    static MinePanelCtrl* Create();

    void OnCreate() override;
    void ShowData() override;

  private:
    void RequestMine(int area, int page);
    void ShowPage(const JsonValue& reply);
    void ShowPlace(int area, int page);
    void ShowGuilds();
    void ShowLog();
    void Tick();

    void OnMinePage(const Params& params);
    void RecvPoint(const JsonValue& push);
    void OnArea(int area);
    void Turn(int pages);
    void OnSociety();
    void OnEnemy();

    int area_ = 1;
    int page_ = 1;
    bool isLoading_ = false;
    int secondsSinceLoad_ = 0;
    std::array<std::shared_ptr<MineInfo>, MineInfo::pointsOfPage> points_;
};

}  // namespace lordward
