/*
 * Fills a list of past champions from the finals' history, one copied cell for each, and lets the
 * player collect a reward from a champion or open his line-up. The cells don't keep the champion
 * they show. Their clicks hold an id or an index and look the entry up again in the shared
 * history.
 */
#include "arena/peak/ui_overload_tip.h"

#include <algorithm>

#include "arena/peak/out_game_manager.h"
#include "arena/peak/ui_glorious_tip.h"
#include "engine/core/checked.h"

namespace lordward {

REGISTER_COMPONENT(PeakGameOverLordItem);
REGISTER_COMPONENT(UIOverloadTip);

namespace {
OutGameManager& Finals() { return OutGameManager::Instance(); }
}  // namespace

void PeakGameOverLordItem::SetInfo(const OverLord& overLord, bool isLastSeason) {
    sessionLab->SetTextKey(isLastSeason ? "last_overlord" : "no_session");
    headCtrl->Init(overLord.icon, overLord.iconFrame, overLord.level, false);
    playerName->SetText(overLord.name);
    areaLab->SetText(ServerName(overLord.areaId));
    ShowReward(overLord);
}

void PeakGameOverLordItem::ShowReward(const OverLord& overLord) {
    // Runs when the cell is filled and again after a reward, so it sets both the open and the
    // taken state.
    const bool isTaken = overLord.IsTaken(overLord.Kind());
    for (const auto& label : {worShipLab, noWorShipLab}) {
        label->SetTextKey(overLord.IsMe() ? "overload_reward" : "worship_overload");
    }
    worShip->SetActive(!isTaken);
    noWorShip->SetActive(isTaken);
    // The click copies the id and the kind, since the reference may not outlast this call.
    BindClick(worShip, Bind(this, [this, id = overLord.id, kind = overLord.Kind()] {
                  Finals().LoadOverLordReward(kind, id, true, Bind(this, [this, id] {
                                                  auto& all = Finals().histioryOverLordInfo;
                                                  // Searches by id, as the history may have changed by
                                                  // the time of the reply. If the champion is gone,
                                                  // the cell stays as it is.
                                                  const auto found =
                                                      std::ranges::find(all, id, &OverLord::id);
                                                  if (found != all.end()) ShowReward(*found);
                                              }));
              }));
}

void UIOverloadTip::OnCreate() {
    UIComponent::OnCreate();
    BindClick(back, Bind<&UIOverloadTip::End>(this));
    const auto& all = Finals().histioryOverLordInfo;
    // Without a current champion the newest entry is left out: of 3 entries, 1 and 2 are shown,
    // and none is marked as last season's.
    const std::size_t first = Finals().curOverLordInfo ? 0 : 1;
    for (std::size_t i = first; i < all.size(); ++i) {
        SceneObject* object = cell->Owner()->Copy(grid->Owner());
        object->SetActive(true);
        auto* item = object->Get<PeakGameOverLordItem>();
        item->SetInfo(all[i], i == 0);
        BindClick(item->lineUpBtn, Bind(this, [this, i] {
                      End();
                      UIGloriousTip::Create(At(Finals().histioryOverLordInfo, i));
                  }));
    }
    grid->Reposition();
    // With one entry and no current champion, 1 <= 1 holds and the empty notice appears.
    noHaveOverLoadObj->SetActive(all.size() <= first);
}

}  // namespace lordward
