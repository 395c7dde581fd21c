#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "guild/records/society_list_item.h"
#include "ui/lists/ui_endless_list.h"
#include "ui/panels/panel_part.h"

namespace lordward {

class RankItemCtrl;

// The page of the rankings that lists guilds. A player without a guild can ask to join one here, and every
// player may praise one guild a day. More rows load while he scrolls.
class SocietyRankPage : public PanelPart {
  public:
    Ref<UIEndlessList> list;
    Ref<Label> myRankLab, myLevelLab;
    Ref<Button> praiseBtn;
    Ref<SceneObject> noneObj;
    FIELDS(PanelPart, list, myRankLab, myLevelLab, praiseBtn, noneObj)

    void OnStart() override;
    void ShowData() override;

  private:
    void GetNextPage();
    void OnPage(const JsonValue& reply);
    void FillRow(SceneObject* row, int index);
    void Select(RankItemCtrl* row);
    void OnPraise();
    void OnPraised(const std::string& id);
    void OnApplied(const std::string& id, bool isApply);
    SocietyListItem* Find(const std::string& id);
    void OnGuild();

    std::vector<SocietyListItem> guilds_;
    std::string chosen_;    // the id of the chosen guild
    bool hasMore_ = true;   // false while a page is being loaded, too
    bool wasFree_ = false;  // whether the player had no guild when the page opened
};

}  // namespace lordward
