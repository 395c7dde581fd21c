/*
 * Shows a ranking that loads page by page into one growing list. Create stores the rank type and
 * asks for the first page; OnPage appends the rows and tells the list the new count. While the
 * list fills its cells, FillRow asks for the next page when the end is near. The flag
 * isCanGetNextPage_ keeps two requests from running at once.
 */
#include "arena/team/team_arena_rank_ctrl.h"

#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "foundation/text_format.h"
#include "net/ask.h"
#include "net/codes/social.h"
#include "social/rank_manager.h"

namespace lordward {

REGISTER_COMPONENT(TeamArenaRankItemctr);
REGISTER_COMPONENT(TeamArenaRankCtrl);

namespace {

constexpr int pageNum = 10;

}  // namespace

void TeamArenaRankItemctr::Init(const ArenaRankData& data) {
    RankItemCtrl::Init(data);
    ItemDel = Bind<&RankItemCtrl::ShowPlayer>(this);
    levelLab->SetText(LanguageTool::GetText("level_format", data.Level));
    bcV->SetText(std::to_string(data.BattleSword));
}

void TeamArenaRankCtrl::Create(int rankType) {
    auto* panel = UIComponent::Create<TeamArenaRankCtrl>(PATH);
    // Set before LoadPage, which sends it with the request. This is why the first page is asked
    // for here and not in OnCreate.
    panel->rankType_ = rankType;
    panel->title->SetTextKey(FormatText("seven_rank_{0}", rankType));
    panel->LoadPage();
}

void TeamArenaRankCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&TeamArenaRankCtrl::End>(this));
    BindClick(closeZone, Bind<&TeamArenaRankCtrl::End>(this));
    noneObj->SetActive(false);
}

// If the first page doesn't come, the window closes.
void TeamArenaRankCtrl::LoadPage() {
    // Cleared before the request, so that other rows filled in the meantime don't ask for the same
    // page again.
    isCanGetNextPage_ = false;
    const bool isFirst = datas_.empty();
    // The next page follows from the rows held: 0 rows give page 1, 10 give page 2, 20 give page
    // 3.
    RankManager::Instance().RequestComRankInfos(rankType_, static_cast<int>(datas_.size()) / pageNum + 1,
                                                pageNum, Bind<&TeamArenaRankCtrl::OnPage>(this),
                                                Bind(this, [this, isFirst] {
                                                    if (isFirst) End();
                                                }));
}

void TeamArenaRankCtrl::OnPage(const JsonValue& reply) {
    const JsonValue data = GameUtil::GetServerJsonToData(reply, NetCall::RANK_);
    if (data.IsNull()) return End();
    // Must be read before the rows are added, or the first page would look like a later one and
    // the list would never get its Init.
    const bool isFirst = datas_.empty();
    const JsonValue rows = data.Get("rankInfo");
    ForEachEntry(rows, [this](const JsonValue& row) {
        ArenaRankData player;
        player.Init(row);
        player.RankType = rankType_;
        datas_.push_back(std::move(player));
    });
    // A full page may have another behind it; a shorter one is the last. Set before the list is
    // updated, because FillRow reads it.
    isCanGetNextPage_ = rows.GetLength() >= pageNum;
    noneObj->SetActive(datas_.empty());
    const int count = static_cast<int>(datas_.size());
    isFirst ? list->Init(Bind<&TeamArenaRankCtrl::FillRow>(this), count) : list->UpdateCount(count);
}

void TeamArenaRankCtrl::FillRow(SceneObject* cell, int index) {
    cell->Get<TeamArenaRankItemctr>()->Init(At(datas_, index));
    const int count = static_cast<int>(datas_.size());
    // Asks once a row among the last ten is filled: with 20 rows, from index 10 on. The count must
    // be a multiple of ten, or LoadPage would work out a page that is already partly held.
    if (isCanGetNextPage_ && index + pageNum >= count && count % pageNum == 0) LoadPage();
}

}  // namespace lordward
