/*
 * Loads the ranking in pages of ten and merges them by rank into one list of rows. LoadPage sends
 * a request, SetInfo takes the rows from the manager's message, and FillRow asks for more when a
 * row near the end is drawn. The flag isRecv_ lets one request out at a time; an arriving page or
 * a failure lifts it.
 */
#include "campaign/cloister/ranking_info.h"

#include <algorithm>

#include "base_entity.pb.h"
#include "campaign/cloister/lost_cloister_manager.h"
#include "engine/core/checked.h"
#include "foundation/qz_msg_dispatcher.h"
#include "social/rank_manager.h"
#include "social/rankings/rank_item_ctrl.h"
#include "ui/items/reward_grid.h"

namespace lordward {

REGISTER_COMPONENT(RankingInfo);

namespace {

constexpr int pageNum = 10;

LostCloisterManager& Cloister() { return LostCloisterManager::Instance(); }

ArenaRankData ToRow(const JsonValue& json) {
    ArenaRankData row;
    row.Init(json);
    row.Value = json.Get("wave").GetLong();
    return row;
}

}  // namespace

void RankingInfo::OnStart() {
    noneObj->SetActive(false);
    QZMsgDispatcher::RegisterMsg(SceneEvent::ON_LOST_CLOISTER_BATTLE_RANKING,
                                 Bind<&RankingInfo::SetInfo>(this));
    LoadPage();
}

// The player's fights have changed the first places, too.
void RankingInfo::OnResume() {
    // Lifted by hand, or a page still on its way would block the reload. The old rows stay visible
    // until the first page replaces them.
    isRecv_ = false;
    currPage_ = 1;
    LoadPage();
}

void RankingInfo::LoadPage() {
    if (std::exchange(isRecv_, true)) return;
    Cloister().RequestRank(currPage_, pageNum, Bind(this, [this] { isRecv_ = false; }));
}

void RankingInfo::SetInfo(const Params& params) {
    const JsonValue page = params.at(0).As<JsonValue>();
    isRecv_ = false;  // the rows may ask for the next page as soon as they are filled
    // If the ranking ends on a full page, the next one comes back empty and sets this.
    isEnd_ = page.GetLength() < pageNum;
    const bool isFirst = rows_.empty();
    std::size_t place = rows_.size();
    // A page that begins with rank 11 goes to index 10, so a page that comes twice overwrites its
    // rows instead of doubling them.
    if (page.GetLength() > 0) place = std::size_t(std::max(page.Get(0).Get("rank").GetInt(), 1)) - 1;
    if (place == 0) rows_.clear();  // other players may stand on each page now
    for (const JsonValue& json : page.GetElements()) {
        place < rows_.size() ? void(rows_[place] = ToRow(json)) : rows_.push_back(ToRow(json));
        ++place;
    }
    noneObj->SetActive(rows_.empty());
    myWaveLab->SetText(std::to_string(Cloister().lostCloisterData->currWave));
    const int myRank = Cloister().lostCloisterData->myRank;
    ShowRewards(*rewardGrid,
                RewardsOf(RankManager::Instance().GetRankReward(RankType::Reincarnation, myRank)), 0.6f);
    // The list gets its fill function along with the first rows; after that only count and
    // contents change.
    if (isFirst) return list->Init(Bind<&RankingInfo::FillRow>(this), int(rows_.size()));
    list->UpdateCount(int(rows_.size()));
    list->UpdateItem();
}

void RankingInfo::FillRow(SceneObject* object, int index) {
    auto* row = object->Get<RankItemCtrl>();
    row->Init(At(rows_, index));
    row->ItemDel = Bind<&RankItemCtrl::ShowPlayer>(row);
    const int count = int(rows_.size());
    // With 20 rows, drawing index 9 asks for nothing, but index 10 finds 20 > 20 false and
    // requests page 20 / 10 + 1 = 3.
    if (isEnd_ || count > index + pageNum || count % pageNum != 0) return;
    currPage_ = count / pageNum + 1;
    LoadPage();
}

}  // namespace lordward
