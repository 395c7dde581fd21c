/*
 * Shows the guild ranking as a list that grows page by page. OnStart asks for the first page,
 * OnPage appends the rows to guilds_, and FillRow asks for the next page when a row near the end
 * is filled. Praise and join requests remember a guild's id, and their handlers look the guild up
 * again with Find, change it in place and redraw the list.
 */
#include "guild/rank/society_rank_page.h"

#include <algorithm>

#include "config/language_constant.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "foundation/qz_msg_dispatcher.h"
#include "guild/home/society_main_ctrl.h"
#include "guild/rank/society_rank_item_ctrl.h"
#include "guild/society_manager.h"
#include "net/ask.h"
#include "net/codes/guild.h"
#include "social/rank_manager.h"

namespace lordward {

REGISTER_COMPONENT(SocietyRankPage);

namespace {
constexpr int pageNum = 10;
}

void SocietyRankPage::OnStart() {
    wasFree_ = !SocietyManager::Instance().hasSociety();
    // Stays hidden until the first reply, so that a list still loading does not look like an empty
    // one.
    noneObj->SetActive(false);
    BindClick(praiseBtn, Bind<&SocietyRankPage::OnPraise>(this));
    QZMsgDispatcher::RegisterMsg(SceneEvent::ON_SOCIETY_CREATE_OK, Bind<&SocietyRankPage::OnGuild>(this));
    GetNextPage();
}

void SocietyRankPage::ShowData() {
    praiseBtn->SetUsable(RankManager::Instance().GetPraiseRed(RankType::SocietyRank));
}

void SocietyRankPage::GetNextPage() {
    // Taking the flag here keeps rows filled in quick succession from asking for the same page
    // twice. OnPage or the second handler below sets it again.
    if (!std::exchange(hasMore_, false)) return;
    // The page follows from the rows held: with 20 guilds, 20 / 10 + 1 asks for page 3.
    Ask(NetProtocol::SOCIETY_RANK, {{"page", int(guilds_.size()) / pageNum + 1}, {"pageNum", pageNum}},
        Bind<&SocietyRankPage::OnPage>(this), Bind(this, [this] { hasMore_ = true; }));
}

void SocietyRankPage::OnPage(const JsonValue& reply) {
    const JsonValue data = GameUtil::GetServerJsonToData(reply, NetCall::SOCIETY_RANK);
    const JsonValue rows = data.Get("rankInfo");
    const bool isFirst = guilds_.empty();
    // A short page is the last one. If the total is exactly 20, page 3 comes back empty and ends
    // the loading. This must be set before the list is touched, since FillRow reads it through
    // GetNextPage.
    hasMore_ = rows.GetLength() == pageNum;
    ForEachEntry(rows, [&](const JsonValue& json) { guilds_.emplace_back(json); });
    if (isFirst && !guilds_.empty()) chosen_ = guilds_.front().id;
    const JsonValue mine = data.Get("mySocietyRank");
    const int rank = mine.Get("rank").GetInt();
    myRankLab->SetText(rank > 0 ? std::to_string(rank) : LanguageTool::GetText("none_rank"));
    myLevelLab->SetText(SocietyManager::Instance().hasSociety()
                            ? LanguageTool::GetText("level_format", mine.Get("level").GetInt())
                            : LanguageTool::GetText(LanguageConstant::NO_SOCIETY));
    noneObj->SetActive(guilds_.empty());
    if (isFirst) return list->Init(Bind<&SocietyRankPage::FillRow>(this), int(guilds_.size()));
    list->UpdateCount(int(guilds_.size()));
}

void SocietyRankPage::FillRow(SceneObject* object, int index) {
    const SocietyListItem& guild = At(guilds_, index);
    auto* row = object->Get<SocietyRankItemCtrl>();
    // The id is captured by value, because guilds_ can move its items when a later page is
    // appended.
    row->SetInfo(guild, Bind(this, [this, id = guild.id](bool isApply) { OnApplied(id, isApply); }));
    row->ItemDel = Bind<&SocietyRankPage::Select>(this);
    row->selectObj->SetActive(guild.id == chosen_);
    // With 10 guilds, filling the row at index 8 already asks for the next page.
    if (index + 2 >= int(guilds_.size())) GetNextPage();
}

void SocietyRankPage::Select(RankItemCtrl* row) {
    chosen_ = static_cast<SocietyRankItemCtrl*>(row)->Id();
    list->UpdateItem();
}

void SocietyRankPage::OnPraise() {
    if (chosen_.empty()) return;
    // The id is fixed at the click: choosing another row before the handler runs does not move the
    // praise to that guild.
    RankManager::Instance().OnPraise(RankType::SocietyRank, chosen_,
                                     Bind(this, [this, id = chosen_] { OnPraised(id); }), nullptr);
}

void SocietyRankPage::OnPraised(const std::string& id) {
    if (SocietyListItem* guild = Find(id)) ++guild->praiseCount;
    list->UpdateItem();
}

void SocietyRankPage::OnApplied(const std::string& id, bool isApply) {
    if (SocietyListItem* guild = Find(id)) guild->applyStatus = isApply;
    list->UpdateItem();
}

// The pointer goes into guilds_, so use it at once: the next page may move the items. It is null
// for an id that is not loaded.
SocietyListItem* SocietyRankPage::Find(const std::string& id) {
    const auto guild = std::ranges::find(guilds_, id, &SocietyListItem::id);
    return guild == guilds_.end() ? nullptr : &*guild;
}

// A player who gets into a guild while this page is open is taken to the guild's yard.
void SocietyRankPage::OnGuild() {
    // Clearing the flag makes the jump happen once at most, and a player who had a guild at the
    // start stays here.
    if (!std::exchange(wasFree_, false)) return;
    if (auto* window = Owner()->GetAbove<UIComponent>()) window->End();
    SocietyMainCtrl::Create();
}

}  // namespace lordward
