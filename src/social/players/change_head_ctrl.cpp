/*
 * Fills the two lists from which the player picks a head and a frame, and sends the pair to the
 * server. OnShow rebuilds both lists, which also selects the present head and frame. A click on a
 * cell goes through SelectHead or ChooseFrame, which update the preview and remember the row.
 * Nothing changes for the player until OnChange sends the two remembered rows; the owner hears of
 * it through the onChanged delegate after success.
 */
#include "social/players/change_head_ctrl.h"

#include <algorithm>

#include "config/language_tool.h"
#include "heroes/hero_manager.h"
#include "icon_entity.pb.h"
#include "icon_frame_entity.pb.h"
#include "net/game_manager.h"
#include "player/player_info.h"
#include "player/player_manager.h"
#include "social/players/head_frame_detail.h"
#include "ui/controls/red_point.h"
#include "ui/models/view_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(ChangeHeadCtrl);

namespace {

constexpr int defaultFrame = 80000;

PlayerInfo& Player() { return PlayerInfo::Instance(); }

// A HeadFrame of 0 or less means that none is set, and the plain frame stands in for it.
int FrameOfPlayer() { return Player().HeadFrame > 0 ? Player().HeadFrame : defaultFrame; }

// An end below 1 means no time limit. With an end of 500, the frame is still good at 499 and has
// expired at 500.
bool HasExpired(int frame) {
    const std::int64_t end = Player().LimitTime(frame);
    return end >= 1 && end <= GameManager::Instance().GetCurrentTime();
}

bool IsUsable(int frame) { return Player().IsUnlockIconFrame(frame) && !HasExpired(frame); }

// The player's present frame, or the plain one if the time of that frame is over.
int FrameToKeep() { return IsUsable(FrameOfPlayer()) ? FrameOfPlayer() : defaultFrame; }

void Mark(const Grid& grid, const std::string& chosen) {
    for (const SceneObject* cell : grid.ChildList())
        cell->Child("selectObj")->SetActive(cell->Name() == chosen);
}

}  // namespace

void ChangeHeadCtrl::OnCreate() {
    // The two items are only templates. They stay hidden, and so each copy has to be switched on.
    headItem->SetActive(false);
    frameItem->SetActive(false);
    headTab->Init(LanguageTool::GetText("player_head_tap_1"), Bind(this, [this] { SelectTab(false); }));
    frameTab->Init(LanguageTool::GetText("player_head_tap_2"), Bind(this, [this] { SelectTab(true); }));
    BindClick(changeBtn, Bind<&ChangeHeadCtrl::OnChange>(this));
}

void ChangeHeadCtrl::OnShow() {
    RefreshInfo();
    RefreshFrames();
    SelectTab(false);
}

void ChangeHeadCtrl::SelectTab(bool isFrames) {
    headTab->SetIsSelect(!isFrames);
    frameTab->SetIsSelect(isFrames);
    headView->Owner()->SetActive(!isFrames);
    frameView->Owner()->SetActive(isFrames);
    (isFrames ? frameView : headView)->ResetPosition();
}

// The lord's heads, then those of the player's heroes, then the others.
void ChangeHeadCtrl::RefreshInfo() {
    const PlayerManager& tables = PlayerManager::Instance();
    headGrid->Owner()->DestroyChildren(true);
    for (const auto& [icon, row] : tables.GetPlayerHeadSuzerainByType(tables.GetMainHeroSexType()))
        AddHead(row, true);
    for (bool isOwned : {true, false}) {
        for (const auto& [icon, row] : tables.GetPlayerHeadHero()) {
            const bool has = HeroManager::Instance().GetHeroInfoById(row->UnlockValue()) != nullptr;
            if (has == isOwned) AddHead(row, isOwned);
        }
    }
    headGrid->Reposition();
    // Comes after the cells are made, because SelectHead marks the chosen one among them.
    if (const IconEntity* current = tables.GetPlayerHeadConfig(Player().Icon)) SelectHead(current);
}

void ChangeHeadCtrl::AddHead(const IconEntity* row, bool isOwned) {
    SceneObject* cell = headItem->Copy(headGrid->Owner());
    cell->SetName(std::to_string(row->Icon()));
    cell->SetActive(true);
    auto* head = cell->GetBelow<PlayerHeadCtrl>(true);
    head->Init(row, 0, 0, isOwned,
               isOwned ? Bind<&ChangeHeadCtrl::SelectHead>(this) : PlayerHeadCtrl::IconClick());
    // Has to follow Init, which sets a frame of its own for the 0 passed to it.
    head->SetHeadFrame("null");
    if (!isOwned) head->SetGrayIcon();
    if (std::ranges::count(Player().headRed, row->UnlockValue()) > 0)
        GameUtil::SetRedPoint(head->Owner(), true, false, RedPoint::news);
}

void ChangeHeadCtrl::SelectHead(const IconEntity* row) {
    // A selected head counts as seen, so the next RefreshInfo gives it no red point.
    std::erase(Player().headRed, row->UnlockValue());
    curHeadEntity_ = row;
    preview->SetHeadSp(row->FileName());
    Mark(*headGrid, std::to_string(row->Icon()));
    const int model = PlayerManager::Instance().GetModelIdFromIcon(row->Icon());
    // The exchange stores the new model and returns the old one. Heads that share a model leave
    // the one on show alone instead of building it again.
    if (model == std::exchange(modelId_, model)) return;
    modelPos->DestroyChildren(true);
    ViewManager::Instance().CreateUIModel(model, modelPos.Get(), 1, "UI", "HeroView");
}

void ChangeHeadCtrl::RefreshFrames() {
    frameGrid->Owner()->DestroyChildren(true);
    std::vector<const IconFrameEntity*> frames;
    for (const auto& [id, row] : PlayerManager::Instance().GetIconFrameDic()) frames.push_back(row);
    // False sorts before true, so unlocked frames come first, each group by id: 5 and 7 unlocked
    // and 3 locked give 5, 7, 3. A frame that is unlocked but expired stays in the first group,
    // though its cell shows the lock.
    std::ranges::sort(frames, {}, [](const IconFrameEntity* row) {
        return std::pair(!Player().IsUnlockIconFrame(row->Id()), row->Id());
    });
    for (const IconFrameEntity* row : frames) {
        SceneObject* cell = frameItem->Copy(frameGrid->Owner());
        cell->SetName(std::to_string(row->Id()));
        cell->SetActive(true);
        cell->Child("frame")->Get<Sprite>()->SetSprite(row->Pic());
        cell->Child("lock")->SetActive(!IsUsable(row->Id()));
        cell->Child("limited")->SetActive(row->ExpireTime() > 0);
        BindClick(cell, Bind(this, [this, row] { ChooseFrame(row); }));
        // Each rebuild drops a choice that wasn't sent and returns to the frame the player has, or
        // to the plain one if that can't be used.
        if (row->Id() == FrameToKeep()) SelectFrame(row);
    }
    frameGrid->Reposition();
}

// A frame that can't be used tells how to get it.
void ChangeHeadCtrl::ChooseFrame(const IconFrameEntity* row) {
    IsUsable(row->Id()) ? SelectFrame(row) : (void)PlayerHeadFrameDetailCtrl::Create(*row);
}

void ChangeHeadCtrl::SelectFrame(const IconFrameEntity* row) {
    curFrameEntity_ = row;
    preview->SetHeadFrame(row->Pic());
    Mark(*frameGrid, std::to_string(row->Id()));
    // When the time runs out the list is built anew, so the lock and the selection follow the
    // expiry.
    timeLab->Begin(Player().LimitTime(row->Id()), Bind<&ChangeHeadCtrl::RefreshFrames>(this));
}

void ChangeHeadCtrl::OnChange() {
    if (!curHeadEntity_ || !curFrameEntity_) return;
    // FrameOfPlayer is compared, not HeadFrame, so a player without a frame who keeps 80000 counts
    // as unchanged.
    if (curHeadEntity_->Icon() == Player().Icon && curFrameEntity_->Id() == FrameOfPlayer()) {
        WeakTipCtrl::CreateTip("using_head_no_change");
        return;
    }
    Player().SendChangeHeadMsg(curHeadEntity_->Icon(), curFrameEntity_->Id(),
                               Bind<&ChangeHeadCtrl::OnChanged>(this), nullptr);
}

void ChangeHeadCtrl::OnChanged() {
    WeakTipCtrl::CreateTip("change_head_succed");
    onChanged();
}

}  // namespace lordward
