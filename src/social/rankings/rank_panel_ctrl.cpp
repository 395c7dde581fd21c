/*
 * Shows the rankings as tabs and loads their rows page by page while the player scrolls. Create
 * builds the tabs and picks one; SetCurRank then draws what rankings_ already holds for it and
 * asks for the first page if nothing has loaded. OnPage stores each reply under its own ranking
 * and redraws only if that tab is still open. Filling rows near the end of the list asks for the
 * next page. curRanType_ and selected_ tie the parts together: the header, the rows, the chosen
 * player and the praise all read them, so they must be set before anything is drawn.
 */
#include "social/rankings/rank_panel_ctrl.h"

#include <algorithm>

#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "foundation/json_value.h"
#include "net/ask.h"
#include "net/codes/social.h"
#include "player/player_manager.h"
#include "social/rank_manager.h"
#include "social/rankings/rank_item_ctrl.h"
#include "ui/models/view_manager.h"
#include "ui/navigation/opens.h"

namespace lordward {

REGISTER_COMPONENT(RankPanelCtrl);
OPENS(Rank, RankPanelCtrl, At(values, 0));

namespace {

// Used both to ask for a page and to tell from its length whether another may follow, so the two
// must stay equal.
constexpr int pageNum = 10;
// The last place that is shown as the player's own.
int LastPlace(int type) { return type == RankType::ScoreArenaRank ? 64 : 50; }

// The rankings in the order of their tabs, each with the captions of the player's own values.
struct RankList {
    int type;
    const char* caption;
    // Empty if the ranking has no second value to name.
    const char* caption2 = "";
};
// ShowHeader looks up the open ranking here without a check for a miss. That holds because Init
// makes tabs from these entries alone.
constexpr RankList lists[] = {
    {RankType::SingleHeroBattleSword, "hero_battle_sword"},
    {RankType::SocietyRank, ""},
    {RankType::ArenaRank, "cur_battle_sword"},
    {RankType::LevelRank, "seven_ranking_2"},
    {RankType::ScoreArenaRank, "score_arena_rank_my_step", "my_arena_score"},
    {RankType::StoryStarRank, "tower_max_star"},
    {RankType::TowerOfIllusionsRank, "tower_max_step", "tower_max_star"},
    {RankType::ReincarnationHigh, "max_round_num", "cur_round_num"},
    {RankType::MirrorRank, "my_title", "mirror_my_score"},
    {RankType::CampTrial, "total_pass_level"},
};

bool CanPraise(int type) { return type == RankType::ArenaRank || type == RankType::SingleHeroBattleSword; }

}  // namespace

RankPanelCtrl* RankPanelCtrl::Create(int rankType) {
    auto* panel = UIComponent::Create<RankPanelCtrl>(PATH);
    panel->Init();
    if (!panel->tabs_.empty()) {
        // A ranking that is not offered falls back to the lowest type number, not to the leftmost
        // tab: with tabs 7, 100 and 3 it opens 3.
        panel->SetCurRank(panel->tabs_.contains(rankType) ? rankType : panel->tabs_.begin()->first);
    }
    return panel;
}

void RankPanelCtrl::OnCreate() {
    UIComponent::OnCreate();
    // This is the template that Init copies, which is why the copies are switched on there.
    tabItem->SetActive(false);
    noneObj->SetActive(false);
    playerObj->SetActive(false);
    guildsPage->SetActive(false);
    BindClick(praiseBtn, Bind<&RankPanelCtrl::OnPraise>(this));
}

void RankPanelCtrl::Init() {
    for (const RankList& rankList : lists) {
        const int type = rankList.type;
        // The settings decide which tabs exist, while their order comes from the table above.
        if (std::ranges::count(GlobalConfig::Instance().rankingList, type) == 0) continue;
        SceneObject* object = tabItem->Copy(tabParent->Owner());
        object->SetActive(true);
        auto* tab = object->Get<PanelPageCtrl>();
        tab->Init(LanguageTool::GetText(FormatText("rank_title_{0}", type)),
                  Bind(this, [this, type] { SetCurRank(type); }));
        tabs_[type] = tab;
    }
    tabParent->Reposition();
}

void RankPanelCtrl::ShowData() {
    for (const auto& [type, tab] : tabs_) tab->SetRed(RankManager::Instance().GetPraiseRed(type));
    // The button follows the same rule as the tab's red dot, so it is usable only while the praise
    // count is known and 0.
    praiseBtn->SetUsable(RankManager::Instance().GetPraiseRed(curRanType_));
}

void RankPanelCtrl::SetCurRank(int rankType) {
    // curRanType_ starts at 0, which no ranking uses, so the first call gets through.
    if (rankType == curRanType_) return;
    curRanType_ = rankType;
    selected_ = 0;
    // Reads curRanType_ for the praise button, so it has to follow the assignment.
    ShowData();
    for (const auto& [type, tab] : tabs_) tab->SetIsSelect(type == rankType);
    const bool isGuilds = rankType == RankType::SocietyRank;
    playersPage->SetActive(!isGuilds);
    guildsPage->SetActive(isGuilds);
    // Guilds have their own page, so no Ranking is created and no rows are requested for them
    // here.
    if (isGuilds) return;
    const Ranking& ranking = rankings_[rankType];
    ShowHeader();
    playerObj->SetActive(!ranking.rows.empty());
    list->Init(Bind<&RankPanelCtrl::FillRow>(this), static_cast<int>(ranking.rows.size()));
    // Before the first reply the list is empty as well, but then the notice would be premature.
    noneObj->SetActive(ranking.isLoaded && ranking.rows.empty());
    if (!ranking.isLoaded) GetNextPage(rankType);
}

void RankPanelCtrl::GetNextPage(int rankType) {
    Ranking& ranking = rankings_[rankType];
    // Clearing the flag marks a request as under way, so repeated calls while rows are drawn send
    // one request. OnPage sets it again. If the manager refuses the page, no reply comes and the
    // flag stays false, which ends the ranking.
    if (!std::exchange(ranking.hasMore, false)) return;
    // Pages count from 1: 0 rows give page 1, 10 rows page 2, 20 rows page 3. This relies on the
    // earlier pages having been full.
    const int page = static_cast<int>(ranking.rows.size()) / pageNum + 1;
    const auto take = [this, rankType](const JsonValue& reply) { OnPage(rankType, reply); };
    RankManager::Instance().RequestComRankInfos(rankType, page, pageNum, Bind(this, take), Bind(this, take));
}

// A page that failed has no entry: the next look at this ranking asks again.
void RankPanelCtrl::OnPage(int rankType, const JsonValue& reply) {
    Ranking& ranking = rankings_[rankType];
    const JsonValue data = GameUtil::GetServerJsonToData(reply, NetCall::RANK_);
    // Taken before the new rows are added, because it decides below whether the list is started or
    // extended.
    const bool isFirst = ranking.rows.empty();
    ranking.isLoaded = !data.IsNull() || !isFirst;
    // A full page may have a successor, so a ranking of exactly 10 players costs one more request
    // that brings no rows. After a failure, only a ranking that is still empty may ask again;
    // otherwise it ends with the rows it has.
    ranking.hasMore = data.IsNull() ? isFirst : data.Get("rankInfo").GetLength() == pageNum;
    if (!data.IsNull()) {
        ranking.myRank = data.Get("myRank").GetInt();
        ranking.myScore = data.Get("myScore").GetLong();
        ranking.myRound = data.Get("currWave").GetInt();
    }
    ForEachEntry(data.Get("rankInfo"), [&](const JsonValue& row) {
        ArenaRankData player;
        player.Init(row);
        // Set here because the row's titles, score text and server prefix all depend on it.
        player.RankType = rankType;
        ranking.rows.push_back(std::move(player));
    });
    // The player may have changed tabs meanwhile. The rows are kept for his return, but the open
    // tab is left alone.
    if (rankType != curRanType_) return;
    ShowHeader();
    noneObj->SetActive(ranking.rows.empty());
    const int count = static_cast<int>(ranking.rows.size());
    isFirst ? list->Init(Bind<&RankPanelCtrl::FillRow>(this), count) : list->UpdateCount(count);
}

void RankPanelCtrl::ShowHeader() {
    const Ranking& ranking = rankings_[curRanType_];
    // Place 0 or one beyond the limit counts as unranked: 51 is unranked in the arena, but still a
    // place in the score arena.
    const bool isRanked = ranking.myRank >= 1 && ranking.myRank <= LastPlace(curRanType_);
    curRankVal->SetText(!ranking.isLoaded ? ""
                        : isRanked        ? std::to_string(ranking.myRank)
                                          : LanguageTool::GetText("none_rank"));
    const RankList& shown = *std::ranges::find(lists, curRanType_, &RankList::type);
    title1->SetTextKey(shown.caption);
    title2->SetText(*shown.caption2 ? LanguageTool::GetText(shown.caption2) : "");
    const RankTitle title =
        ranking.isLoaded ? RankManager::TitleOf(curRanType_, ranking.myScore) : RankTitle();
    titleIcon->SetSprite(title.icon);
    titleIcon->Owner()->SetActive(!title.name.empty());
    const auto [first, second] = OwnValues(ranking);
    value1->SetText(first);
    value2->SetText(second);
}

std::pair<std::string, std::string> RankPanelCtrl::OwnValues(const Ranking& ranking) const {
    if (!ranking.isLoaded) return {};
    const std::string score = std::to_string(ranking.myScore);
    switch (curRanType_) {
        case RankType::ScoreArenaRank:
        case RankType::MirrorRank:
            return {RankManager::TitleOf(curRanType_, ranking.myScore).name, score};
        case RankType::TowerOfIllusionsRank:
            // A score of 120037 gives storey 12 and 37 stars.
            return {std::to_string(ranking.myScore / RankManager::storey),
                    std::to_string(ranking.myScore % RankManager::storey)};
        case RankType::ReincarnationHigh:
            return {score, std::to_string(ranking.myRound)};
        default:
            return {score, ""};
    }
}

void RankPanelCtrl::FillRow(SceneObject* object, int index) {
    const auto& rows = rankings_[curRanType_].rows;
    auto* row = object->Get<RankItemCtrl>();
    row->Init(At(rows, index));
    row->ItemDel = Bind<&RankPanelCtrl::SelectItem>(this);
    const bool isSelected = static_cast<std::size_t>(index) == selected_;
    row->selectObj->SetActive(isSelected);
    // Drawing the selected row also fills the player's side of the page, so a fresh tab shows its
    // first player without a tap.
    if (isSelected) ShowPlayer(rows[selected_]);
    // Asks early, from the last but one row on: with 10 rows, drawing index 8 is enough. The sum
    // stands on the left because size() - 2 would wrap around for a single row.
    if (static_cast<std::size_t>(index) + 2 >= rows.size()) GetNextPage(curRanType_);
}

void RankPanelCtrl::SelectItem(RankItemCtrl* row) {
    // Takes the place as the position in the list, so place 7 is index 6. This needs rows that run
    // from place 1 without gaps.
    selected_ = static_cast<std::size_t>(std::max(row->Rank() - 1, 0));
    // Updates the rows that exist now; FillRow sets the mark for those drawn later.
    for (auto* other : list->containerObj->GetAllBelow<RankItemCtrl>())
        other->selectObj->SetActive(other == row);
    ShowPlayer(row->Data());
}

void RankPanelCtrl::ShowPlayer(const ArenaRankData& player) {
    playerObj->SetActive(true);
    playerName->SetText(player.PLayerName);
    playerLevel->SetText(LanguageTool::GetText("level_format", player.Level));
    battleValue->SetText(std::to_string(player.BattleSword));
    // Reads the row at selected_, not the player passed in, so callers must set selected_ first.
    ShowPraise();
    const int model = PlayerManager::Instance().GetModelIdFromIcon(player.Icon);
    // The selected row is drawn again on scrolling and after praise; the model is rebuilt only if
    // its id differs from the last one.
    if (model == std::exchange(modelId_, model)) return;
    modelPos->DestroyChildren(true);
    ViewManager::Instance().CreateUIModel(model, modelPos.Get(), 1, "HeroView", "HeroView");
}

void RankPanelCtrl::ShowPraise() {
    praiseObj->SetActive(CanPraise(curRanType_));
    praiseLab->SetText(std::to_string(At(rankings_[curRanType_].rows, selected_).PraiseCount));
}

void RankPanelCtrl::OnPraise() {
    const ArenaRankData& player = At(rankings_[curRanType_].rows, selected_);
    // Ranking and position are copied now, so a late reply still counts for the praised player
    // after a change of tab or selection.
    const auto done = [this, rankType = curRanType_, place = selected_] { PraiseSucc(rankType, place); };
    RankManager::Instance().OnPraise(curRanType_, player.GpId, Bind(this, done), nullptr);
}

void RankPanelCtrl::PraiseSucc(int rankType, std::size_t place) {
    // Raises the stored count instead of loading the page again. The position is still right
    // because rows are only ever appended.
    ++At(rankings_[rankType].rows, place).PraiseCount;
    if (rankType != curRanType_) return;
    ShowPraise();
    list->UpdateItem();
}

}  // namespace lordward
