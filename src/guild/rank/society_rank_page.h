#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "guild/records/society_list_item.h"
#include "ui/lists/ui_endless_list.h"
#include "ui/panels/panel_part.h"

namespace lordward {

class RankItemCtrl;

// The guilds' page of the rankings. Whoever is in none can ask to join one here, and everybody praises one a
// day. More rows come while the player scrolls.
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
    std::string chosen_;    // by id
    bool hasMore_ = true;   // and no page is on its way
    bool wasFree_ = false;  // of any guild, when the page was opened
};

}  // namespace lordward
