#pragma once

#include <map>
#include <string>
#include <utility>
#include <vector>

#include "engine/ui/widgets.h"
#include "social/arena_rank_data.h"
#include "ui/controls/panel_page_ctrl.h"
#include "ui/lists/ui_endless_list.h"
#include "ui/panels/ui_component.h"

namespace lordward {

class JsonValue;
class RankItemCtrl;

// The rankings: a tab for each that the settings offer, its rows, the player's own place, and the chosen
// player.
class RankPanelCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "RankPanel";

    Ref<Grid> tabParent;
    Ref<SceneObject> tabItem;
    Ref<UIEndlessList> list;
    Ref<SceneObject> noneObj, playerObj, modelPos, praiseObj;
    Ref<Label> curRankVal, title1, value1, title2, value2;
    Ref<Sprite> titleIcon;  // of the player's own division or title
    Ref<Label> playerName, playerLevel, battleValue, praiseLab;
    Ref<Button> praiseBtn;
    Ref<SceneObject> playersPage, guildsPage;  // guilds have a page of their own
    FIELDS(UIComponent, tabParent, tabItem, list, noneObj, playerObj, modelPos, praiseObj, curRankVal, title1,
           value1, title2, value2, titleIcon, playerName, playerLevel, battleValue, praiseLab, praiseBtn,
           playersPage, guildsPage)

    static RankPanelCtrl* Create(int rankType);

    void OnCreate() override;
    void ShowData() override;

  private:
    // The loaded pages of a ranking, and the player's own place in it.
    struct Ranking {
        std::vector<ArenaRankData> rows;
        bool isLoaded = false;
        bool hasMore = true;  // there are more pages, and none is on its way
        int myRank = 0;
        std::int64_t myScore = 0;
        int myRound = 0;
    };

    void Init();
    void SetCurRank(int rankType);
    void GetNextPage(int rankType);
    void OnPage(int rankType, const JsonValue& reply);
    void ShowHeader();
    std::pair<std::string, std::string> OwnValues(const Ranking& ranking) const;
    void FillRow(SceneObject* row, int index);
    void SelectItem(RankItemCtrl* row);
    void ShowPlayer(const ArenaRankData& player);
    void ShowPraise();
    void OnPraise();
    void PraiseSucc(int rankType, std::size_t place);

    std::map<int, Ref<PanelPageCtrl>> tabs_;
    std::map<int, Ranking> rankings_;
    int curRanType_ = 0;
    std::size_t selected_ = 0;
    int modelId_ = 0;
};

}  // namespace lordward
