/*
 * Shows one page of mine points and keeps it up to date. Taps, MINE_PAGE messages, pushes about
 * the page and the timer lead to RequestMine, which lets one request run at a time. Its answer
 * goes to ShowPage, which refills the shared points and hands them to the items. Tick runs every
 * second for the countdowns and the regular reload. The log takes its own way, from the manager's
 * listener to ShowLog.
 */
#include "guild/mine/mine_panel_ctrl.h"

#include <algorithm>

#include "arena/line_up/team_embattle_controller.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "foundation/qz_msg_dispatcher.h"
#include "guild/mine/mine_enemy_panel_ctrl.h"
#include "guild/mine/mine_manager.h"
#include "guild/mine/society_mine_panel_ctrl.h"
#include "mine_entity.pb.h"
#include "net/ask.h"
#include "net/codes/guild.h"
#include "net/net_receive_manager.h"
#include "pvp/pvp_constants.h"
#include "ui/lists/cells.h"
#include "ui/navigation/opens.h"

namespace lordward {

REGISTER_COMPONENT(MinePanelCtrl);

OPENS(Mine, MinePanelCtrl);

namespace {

MineManager& Mines() { return MineManager::Instance(); }

// The text of a line of the log; empty for types that the panel doesn't show.
std::string TextOf(const MineLogInfo& line) {
    if (line.Type_ == MineLogInfo::Driven) {
        return LanguageTool::GetText("mine_log_3", line.Name, line.TargetName);
    }
    if (line.Type_ != MineLogInfo::Robbed) return "";
    const std::vector<int>& mines = Mines().GetAreaPageMap(line.Area, line.Page);
    // The index comes with the line of the log and may not fit the tables: a page that doesn't
    // exist gives an empty list. The line is then shown without the mine's name.
    const bool isThere = line.Index >= 0 && std::cmp_less(line.Index, mines.size());
    const MineEntity* mine = isThere ? Mines().GetMineEntity(mines[std::size_t(line.Index)]) : nullptr;
    return LanguageTool::GetText("mine_log_2", line.Name, line.TargetName,
                                 LanguageTool::GetText("mine_area_" + std::to_string(line.Area)), line.Page,
                                 mine ? LanguageTool::GetText(mine->Name()) : "");
}

}  // namespace

MinePanelCtrl* MinePanelCtrl::Create() {
    auto* panel = UIComponent::Create<MinePanelCtrl>(PATH);
    panel->RequestMine(MineArea::Normal, 1);
    return panel;
}

void MinePanelCtrl::OnCreate() {
    UIComponent::OnCreate();
    // The points are made once and only refilled later, since the items share them. ShowGuilds
    // below reads them, so they have to exist before it runs.
    std::ranges::generate(points_, [] { return std::make_shared<MineInfo>(); });
    for (const auto& [button, pages] :
         {std::pair(&lastTenBtn, -10), {&lastBtn, -1}, {&nextBtn, 1}, {&nextTenBtn, 10}}) {
        BindClick(*button, Bind(this, [this, pages] { Turn(pages); }));
    }
    for (const auto& card : areas) {
        BindClick(card->Owner(), Bind(this, [this, area = card->area] { OnArea(area); }));
    }
    const auto showGuilds = [this](bool shown) {
        return Bind(this, [this, shown] { moreGuildsObj->SetActive(shown); });
    };
    BindClick(firstGuild->Owner(), showGuilds(true));
    BindClick(guildMask, showGuilds(false));
    BindClick(societyBtn, Bind<&MinePanelCtrl::OnSociety>(this));
    BindClick(enemyBtn, Bind<&MinePanelCtrl::OnEnemy>(this));
    BindClick(embattleBtn, [] { TeamEmbattleController::Create(PvpPlayId::Mine); });

    QZMsgDispatcher::RegisterMsg(SceneEvent::MINE_PAGE, Bind<&MinePanelCtrl::OnMinePage>(this));
    NetReceiveManager::Instance().AddHandler(NetCall::UPDATE_CUR_MINE, Bind<&MinePanelCtrl::RecvPoint>(this));
    Mines().SetLogDel(Bind<&MinePanelCtrl::ShowLog>(this));
    Mines().LoadMineLog();
    ShowGuilds();
    CallLater(Bind<&MinePanelCtrl::Tick>(this), 1, 1);
}

void MinePanelCtrl::RequestMine(int area, int page) {
    // The count restarts even if the request is dropped below, so Tick tries again 16 seconds
    // later and not at every tick.
    secondsSinceLoad_ = 0;
    if (std::exchange(isLoading_, true)) return;
    // The failure handler copies area_ and page_ before ShowPlace below overwrites them, so a
    // failed request leads back to the place shown before. On success they already name the
    // requested page, which ShowPage relies on.
    MineManager::RequestMinePage(area, page, Bind<&MinePanelCtrl::ShowPage>(this),
                                 Bind(this, [this, area = area_, page = page_] {
                                     isLoading_ = false;
                                     ShowPlace(area, page);
                                 }));
    ShowPlace(area, page);
}

void MinePanelCtrl::ShowPlace(int area, int page) {
    area_ = area;
    page_ = page;
    pageLab->SetText(std::to_string(page));
    for (const auto& card : areas) card->Choose(card->area == area);
}

void MinePanelCtrl::ShowPage(const JsonValue& reply) {
    isLoading_ = false;
    // Points that the reply leaves out have no holder, so all are freed before the entries fill
    // some of them. Otherwise a holder from the previous page would stay.
    for (int i = 0; i < MineInfo::pointsOfPage; ++i) At(points_, i)->SetFree(area_, page_, i);
    ForEachEntry(GameUtil::GetServerJsonToData(reply, NetCall::LOAD_MINE_PAGE),
                 [this](const JsonValue& point) { At(points_, point.Get("index").GetInt())->Init(point); });
    const std::vector<int>& mines = Mines().GetAreaPageMap(area_, page_);
    for (std::size_t i = 0; i < std::min(items.size(), points_.size()); ++i) {
        // Init draws the item from its point at once, so the points have to be filled before this
        // loop.
        items[i]->Init(points_[i], i < mines.size() ? Mines().GetMineEntity(mines[i]) : nullptr);
    }
    ShowGuilds();
}

// The guilds stand in the order of their first points on the page.
void MinePanelCtrl::ShowGuilds() {
    std::vector<MineMemberNum> guilds;
    for (const auto& point : points_) {
        const std::string& name = point->Player.Society;
        if (!point->IsOccupied() || name.empty()) continue;
        // Points held by guilds A, B and A again give A 2 and B 1. Free points and holders without
        // a guild have been skipped above.
        auto guild = std::ranges::find(guilds, name, &MineMemberNum::SocietyName);
        if (guild == guilds.end()) {
            // Adding an element may move the vector's storage, so the iterator that emplace
            // returns replaces the old one.
            guild = guilds.emplace(guilds.end());
            guild->SocietyName = name;
        }
        ++guild->Num;
    }
    firstGuild->Owner()->SetActive(!guilds.empty());
    if (!guilds.empty()) firstGuild->SetInfo(guilds.front());
    FillCells(guildGrid, guildCell, guilds,
              [](auto& cell, const MineMemberNum& guild) { cell.SetInfo(guild); });
}

void MinePanelCtrl::ShowLog() {
    std::vector<std::string> texts;
    for (const MineLogInfo& line : Mines().GetLogs()) {
        if (std::string text = TextOf(line); !text.empty()) texts.push_back(std::move(text));
    }
    FillCells(logGrid, logCell, texts, [](Label& label, const std::string& text) { label.SetText(text); });
    logView->InvalidateBounds();
}

void MinePanelCtrl::ShowData() {
    robCountLab->SetText(std::to_string(Mines().RobCountLeft()));
    for (const auto& card : areas) card->ShowTime();
}

void MinePanelCtrl::Tick() {
    constexpr int reloadTime = 16;
    if (++secondsSinceLoad_ >= reloadTime) RequestMine(area_, page_);
    for (const auto& point : points_) {
        if (point->IsOver()) point->refreshDel();  // the holder's time is over
    }
    ShowData();
}

void MinePanelCtrl::OnMinePage(const Params& params) {
    if (params.size() < 2) return RequestMine(area_, page_);
    RequestMine(params[0].As<int>(), params[1].As<int>());
}

// A point has a new holder.
void MinePanelCtrl::RecvPoint(const JsonValue& push) {
    const JsonValue point = push.Get("data");
    // The push isn't applied to the point itself: the whole page is loaded again, and pushes for
    // other pages are ignored.
    if (point.Get("area").GetInt() == area_ && point.Get("page").GetInt() == page_) RequestMine(area_, page_);
}

// A tap on the area that is shown already leads to the page with the player's own point.
void MinePanelCtrl::OnArea(int area) {
    const MineInfo& mine = Mines().GetMyMineInfo(area);
    // With a point of his own on page 4, the player's tap from the other area opens page 1, and a
    // second tap opens page 4.
    RequestMine(area, area == area_ && mine.IsOccupied() ? mine.Page : 1);
}

void MinePanelCtrl::Turn(int pages) {
    // std::clamp needs an upper bound that isn't below the lower one, hence at least 1 for an area
    // without pages. With 12 pages, a turn by 10 from page 5 leads to 12, and by -10 to 1. At
    // either end the page stays the same and nothing is requested.
    const int last = std::max(Mines().GetAreaPageCount(area_), 1);
    const int page = std::clamp(page_ + pages, 1, last);
    if (page != page_) RequestMine(area_, page);
}

void MinePanelCtrl::OnSociety() {
    MineManager::LoadSocietyMine(Bind(this, [](const JsonValue& reply) {
        std::vector<MineMemberNum> mines;
        ForEachEntry(GameUtil::GetServerJsonToData(reply, NetCall::LOAD_SOCIETY_MINE),
                     [&](const JsonValue& entry) { mines.emplace_back(entry); });
        SocietyMinePanelCtrl::Create(mines);
    }));
}

void MinePanelCtrl::OnEnemy() {
    MineManager::LoadMineEnemy(Bind(this, [](const JsonValue& reply) {
        std::vector<MineOccupyInfo> enemies;
        ForEachEntry(GameUtil::GetServerJsonToData(reply, NetCall::LOAD_MINE_ENEMY),
                     [&](const JsonValue& entry) { enemies.emplace_back(entry); });
        MineEnemyPanelCtrl::Create(std::move(enemies));
    }));
}

}  // namespace lordward
