/*
 * Shows the guild ranking in a window of its own, where rows are just displayed. OnCreate asks for
 * the first page, OnPage appends the reply to guilds_, and FillRow asks for more as the end comes
 * near.
 */
#include "guild/rank/society_rank_panel.h"

#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "guild/rank/society_rank_item_ctrl.h"
#include "net/ask.h"
#include "net/net_call.h"
#include "net/net_protocol.h"
#include "net/net_receive_manager.h"

namespace lordward {

REGISTER_COMPONENT(SocietyRankPanel);

namespace {
constexpr int pageNum = 10;
}

void SocietyRankPanel::OnCreate() {
    UIComponent::OnCreate();
    noneObj->SetActive(false);
    GetNextPage();
}

void SocietyRankPanel::GetNextPage() {
    // The flag is taken before the request goes out, so that further rows cannot start a second
    // one for the same page.
    if (!std::exchange(hasMore_, false)) return;
    Ask(NetProtocol::SOCIETY_RANK, {{"page", int(guilds_.size()) / pageNum + 1}, {"pageNum", pageNum}},
        Bind<&SocietyRankPanel::OnPage>(this), Bind(this, [this] { hasMore_ = true; }));
}

void SocietyRankPanel::OnPage(const JsonValue& reply) {
    const JsonValue data = NetReceiveManager::ExtractCommand(NetCall::SOCIETY_RANK, reply).Get("data");
    const JsonValue rows = data.Get("rankInfo");
    const bool isFirst = guilds_.empty();
    // Fewer than 10 rows mean the end. It is set before the list is updated, because FillRow may
    // ask for a page again.
    hasMore_ = rows.GetLength() == pageNum;
    ForEachEntry(rows, [&](const JsonValue& json) { guilds_.emplace_back(json); });
    const int myRank = data.Get("mySocietyRank").Get("rank").GetInt();
    myRankLab->SetText(myRank > 0 ? std::to_string(myRank) : LanguageTool::GetText("none_rank"));
    noneObj->SetActive(guilds_.empty());
    // The first reply gives the list its row filler, even if there are no rows; later replies just
    // raise the count.
    if (isFirst) return list->Init(Bind<&SocietyRankPanel::FillRow>(this), int(guilds_.size()));
    list->UpdateCount(int(guilds_.size()));
}

void SocietyRankPanel::FillRow(SceneObject* row, int index) {
    row->Get<SocietyRankItemCtrl>()->SetInfo(At(guilds_, index));
    if (index + 2 >= int(guilds_.size())) GetNextPage();
}

}  // namespace lordward
