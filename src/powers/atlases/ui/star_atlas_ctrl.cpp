/*
 * Shows the star atlases as tabs, with the map, the rating and the reset button of the chosen one.
 * Everything is drawn for atlasId_: a tab changes it and calls ShowData, which redraws all parts
 * from StarAtlasMgr. The map consists of position cells and of line pieces that AddWay works out.
 * A reset is sent to the server after the player confirms it.
 */
#include "powers/atlases/ui/star_atlas_ctrl.h"

#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/text_format.h"
#include "foundation/time_utility.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/powers.h"
#include "net/game_manager.h"
#include "powers/atlases/star_atlas_mgr.h"
#include "powers/atlases/ui/star_atlas_info_ctrl.h"
#include "star_atlas_entity.pb.h"
#include "star_position_entity.pb.h"
#include "ui/dialogs/basic_widget_factory.h"
#include "ui/lists/cells.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/navigation/opens.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(StarAtlasCtrl);
OPENS(StarAtlas, StarAtlasCtrl);

namespace {

constexpr int starShop = 11;

}  // namespace

void StarAtlasCtrl::OnCreate() {
    UIRootComponent::OnCreate();
    BindClick(shopBtn, [] { GotoFucManager::Instance().GotoFunctionOfId(WndType::BlackMark, {starShop}); });
    BindClick(resetBtn, Bind<&StarAtlasCtrl::OnReset>(this));
    BindClick(curRatingObj, Bind(this, [this] { StarAtlasInfoCtrl::Create(atlasId_); }));
    // Scheduled separately because the time left changes with the clock, without new data that
    // would call for a redraw.
    CallLater(Bind<&StarAtlasCtrl::ShowReset>(this), 1, 1);
}

void StarAtlasCtrl::ShowData() {
    const auto& atlases = StarAtlasMgr::Instance().GetStarAtlasList();
    // An empty table ends here. Otherwise front() would have no element to read, and ShowRating no
    // row for the atlas.
    if (atlases.empty()) return;
    // 0 means that no tab has been chosen yet. Later redraws keep the player's choice.
    if (atlasId_ == 0) atlasId_ = atlases.front()->Id();
    ShowTabs();
    ShowMap();
    ShowRating();
    ShowReset();
}

void StarAtlasCtrl::OnTab(int atlasId) {
    atlasId_ = atlasId;
    ShowData();
}

// The tab of a locked atlas can be chosen, too, to look at its map.
void StarAtlasCtrl::ShowTabs() {
    const StarAtlasMgr& atlases = StarAtlasMgr::Instance();
    FillCells(tabGrid, tabItem, atlases.GetStarAtlasList(), [&](TabItem& tab, const StarAtlasEntity* atlas) {
        tab.Init(LanguageTool::GetText(atlas->Desc()), atlas->Id(), Bind<&StarAtlasCtrl::OnTab>(this),
                 FormatText("boll_{0}_{1}", atlas->Id(), static_cast<int>(StarAtlasMgr::senior)),
                 atlases.IsOpenTab(*atlas));
        tab.SetSelect(atlas->Id() == atlasId_);
        // A position in a locked atlas can't cause a red mark, as the tab must be open first.
        tab.SetRed(atlases.IsOpenTab(*atlas) && atlases.IsStarAtlasRedById(atlas->Id()));
    });
}

void StarAtlasCtrl::ShowMap() {
    const StarAtlasMgr& atlases = StarAtlasMgr::Instance();
    bgTexture->SetSprite(FormatText("star_atlas_{0}", atlasId_));
    const auto& positions = atlases.GetStarPositions(atlasId_);
    ShowCells(atlasParent, bollItem, positions,
              [](StarAtlasBollItem& ball, const auto& position) { ball.Init(*position.second); });
    std::vector<Line> lines;
    for (const auto& [id, position] : positions) {
        for (int nextId : position->NextPositions()) {
            // Ids of next positions that have no row in this atlas are passed over.
            if (const auto* next = atlases.GetStarPositionEntity(atlasId_, nextId))
                AddWay(lines, *position, *next);
        }
    }
    // A piece is centred between its ends and made longer by the thickness, so that pieces meet at
    // corners without a gap. From (0, 0) to (100, 0) with thickness 4 it sits at (50, 0) and
    // measures 104 by 4. The thickness is read once, before the sizes of the pieces are set.
    ShowCells(lineParent, lineSpr, lines, [thickness = lineSpr->Size().y](Sprite& piece, const Line& line) {
        piece.Owner()->SetLocalPosition({(line.from + line.to) / 2.0f, 0});
        piece.SetColor(line.color);
        piece.SetSize(glm::abs(line.from - line.to) + thickness);
    });
}

// Adds the way between two positions: along the row of the first to the column of the second, then up or
// down. The way to a dark position is faint.
void StarAtlasCtrl::AddWay(std::vector<Line>& lines, const StarPositionEntity& from,
                           const StarPositionEntity& to) const {
    constexpr std::uint32_t colors[] = {0xffffff, 0x8fd0ff, 0xc9a2ff, 0xffcf7a};
    constexpr std::uint32_t locked = 0x6b7691;
    const StarAtlasInfo* atlas = StarAtlasMgr::Instance().GetStarAtlasInfo(atlasId_);
    const bool isLit = atlas && atlas->IsLit(to.StarPositionId());
    const bool hasColor = atlasId_ > 0 && atlasId_ < static_cast<int>(std::size(colors));
    // Atlases 1 to 3 have their own colors; other ids fall back to the first entry, white. An
    // atlas that isn't open uses the locked color, and its ways are faint because none of its
    // positions counts as lit.
    const Color color = Rgb(!atlas ? locked : colors[hasColor ? atlasId_ : 0], isLit ? 1.0f : 0.35f);
    const Vector2 corner(to.X(), from.Y());
    // From (0, 0) to (100, 50) the corner is (100, 0), which gives two pieces. Positions in one
    // row or column need one piece, and the test leaves out the other, which would have no length.
    if (from.X() != to.X()) lines.push_back({{from.X(), from.Y()}, corner, color});
    if (from.Y() != to.Y()) lines.push_back({corner, {to.X(), to.Y()}, color});
}

void StarAtlasCtrl::ShowRating() {
    const StarAtlasMgr& atlases = StarAtlasMgr::Instance();
    const std::int64_t owned = KnapsackManager::Instance().GetItemNum(KnapsackType::StarRating);
    const StarAtlasInfo* atlas = atlases.GetStarAtlasInfo(atlasId_);
    // The row is used without a test, so atlasId_ must be in the table. It is, because it comes
    // from the first row or from a tab made for a row.
    const int needed = atlases.GetStarAtlasEntity(atlasId_)->CostInfo();
    // With 10 owned and 25 spent on all atlases the total is 35. The label for the current atlas
    // shows the rating spent on it if it is open, and otherwise the 25 against the rating needed
    // to open it.
    totalRatingLab->SetText(FormatText("{0}: {1}", LanguageTool::GetText("atlas_total_num_title"),
                                       owned + atlases.starPositionCost));
    leftRatingLab->SetText(LanguageTool::GetText("left_rating_num", owned));
    curRatingLab->SetText(
        atlas ? LanguageTool::GetText("input_num_format", atlas->ratingNum)
              : LanguageTool::GetText("lock_need_input_num_format", atlases.starPositionCost, needed));
    curRatingLab->SetColor(Rgb(atlas ? 0xffffff : 0x8df07f));
    curRatingContentLab->Owner()->SetActive(atlas != nullptr);
}

void StarAtlasCtrl::ShowReset() {
    const std::int64_t left =
        StarAtlasMgr::Instance().resetAtlasCdTime - GameManager::Instance().GetCurrentTime();
    resetBtnLab->SetText(
        left > 0 ? LanguageTool::GetText("after_time_reset_format", TimeUtility::GetDaysAndClock(left))
                 : LanguageTool::GetText("reset_txt"));
    // Usable from the moment when nothing is left, which agrees with the test in OnReset.
    resetBtn->Get<Button>()->SetUsable(left <= 0);
}

void StarAtlasCtrl::OnReset() {
    const StarAtlasMgr& atlases = StarAtlasMgr::Instance();
    const StarAtlasInfo* atlas = atlases.GetStarAtlasInfo(atlasId_);
    // The button shows the state of the last ShowReset, so the time is compared again at the tap.
    if (GameManager::Instance().GetCurrentTime() < atlases.resetAtlasCdTime) return;
    if (!atlas) {
        // The list includes the origin, so a single entry means that there is nothing to take
        // back.
        WeakTipCtrl::CreateTip("cur_star_atlas_not_active");
    } else if (atlas->positionsList.size() <= 1) {
        WeakTipCtrl::CreateTip("not_active_any_position_txt");
    } else {
        // The lambda holds the page and not a copy of the id, so atlasId_ is read when the player
        // confirms.
        const auto reset = [this] { Ask(NetProtocol::ON_RESET_START_ATLAS, {{"starAtlasId", atlasId_}}); };
        BasicWidgetFactory::CreateConfirmDlg(
            Bind(this, reset), nullptr,
            LanguageTool::GetText("cur_star_atlas_reset_content_format",
                                  GlobalConfig::Instance().resetStarAtlasCdTime));
    }
}

}  // namespace lordward
