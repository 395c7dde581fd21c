/*
 * Runs the smithy window: which tab is open, which entries it lists, and which one is chosen. A
 * change of tab goes from OnTab through ShowSelectObj to SetEquipInfo, which loads the list,
 * settles the choice and passes it to the tab. When a tab has finished its work, ShowData takes
 * the list up again and keeps its order where it can. Entries and choice are held as ids and
 * looked up at each use, so a piece that is gone is found as null.
 */
#include "items/smithy/smithy_panel_controller.h"

#include <algorithm>
#include <utility>

#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "items/equipment/equip_manager.h"
#include "items/smithy/smithy_list.h"
#include "player/player_info.h"
#include "ui/navigation/opens.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(SmithyPanelController);

namespace {

EquipManager& Equipment() { return EquipManager::Instance(); }

const EquipInfo* Piece(const std::string& uuid) {
    return uuid.empty() ? nullptr : Equipment().GetEquipInfoOfUUid(uuid);
}

// The window's values: the tab, and then a hero and the kind of its piece.
SmithyFunctionType TabOf(const GotoFucManager::Values& values) {
    // Without values the window opens on tab 0, which is strengthening.
    return static_cast<SmithyFunctionType>(values.empty() ? 0 : values[0]);
}
// The lookup takes the kind before the hero: values of {1, 7, 305} mean the upgrade tab and piece
// 305 of hero 7. With fewer than three values no piece is named.
std::string PieceOf(const GotoFucManager::Values& values) {
    return values.size() > 2 ? Equipment().GetEquipUuidOfEquipId(values[2], values[1]) : "";
}

// Asks whether the piece has a further step on this tab, without looking at what that step costs.
bool CanGrow(const EquipInfo& piece, SmithyFunctionType tab) {
    if (tab == SmithyFunctionType::upgrade) return piece.upLevelExp > 0;
    if (tab == SmithyFunctionType::devour) {
        // The entity of the following stage is null after the last blessing, which makes this
        // false.
        return Equipment().GetEquipDevourEntity(piece.id, piece.devourStage + 1);
    }
    return piece.intensifyLv < PlayerInfo::Instance().Level;
}

OPENS(Smithy, SmithyPanelController, TabOf(values), PieceOf(values));

bool IsDecompose(SmithyFunctionType type) {
    return type == SmithyFunctionType::decompose || type == SmithyFunctionType::decomposeArtifact;
}

// A refusal also shows the player a tip, so this should be asked only when the devour tab is
// really about to open.
bool IsDevourOpen() {
    const int level = GlobalConfig::Instance().devourOpenLv;
    if (PlayerInfo::Instance().Level >= level) return true;
    WeakTipCtrl::Create(LanguageTool::GetText("devour_open_lv_tips", level));
    return false;
}

}  // namespace

SmithyPanelController* SmithyPanelController::Create(Type tab, const std::string& uuid) {
    auto* panel = UIComponent::Create<SmithyPanelController>(PATH);
    // The tabs for taking apart look up no piece here, so the switch to the upgrade tab can't lead
    // away from them.
    const EquipInfo* piece = IsDecompose(tab) ? nullptr : Piece(uuid);
    if (piece && !Equipment().CanStrength(*piece) && Equipment().CanUpgrade(*piece)) tab = Type::upgrade;
    if (tab == Type::devour && !IsDevourOpen()) tab = Type::strengthen;
    // The choice and its flags are set before the tabs, because SetEquipInfo reads them when it
    // builds the first list.
    panel->chosen_ = uuid;
    panel->isNamed_ = panel->wasAskedFor_ = !uuid.empty();
    panel->ShowTabs(tab);
    // This has to follow ShowTabs: Choose acts by curType_, and ShowSelectObj clears the decompose
    // control, which would drop an entry added earlier.
    if (IsDecompose(tab) && !uuid.empty()) panel->Choose(uuid);
    return panel;
}

void SmithyPanelController::OnCreate() {
    UIRootComponent::OnCreate();
    for (const auto& tab : {strengThenCtrl, upgradeCtrl, devourCtrl}) {
        tab->onFinish.Add(Bind<&SmithyPanelController::ShowData>(this));
    }
    decomposeCtrl->onRemove = Bind(this, [this] { endLess->UpdateItem(); });
    decomposeCtrl->onOneKeyAdd = Bind(this, [this] {
        decomposeCtrl->Fill(entries_);
        endLess->UpdateItem();
    });
    // Resetting curType_ to none gets past the check for the same tab in ShowSelectObj, so the tab
    // is built anew with a fresh list. As none also skips the clearing of chosen_, this counts as
    // no change of tab.
    decomposeCtrl->onFinish = Bind(this, [this] { ShowSelectObj(std::exchange(curType_, Type::none)); });
}

void SmithyPanelController::ShowTabs(Type chosen) {
    std::vector<TabStrip::Tab> tabs;
    // The first three are present whatever the settings, and SetTogRed relies on their places 0, 1
    // and 2. The artifact tab can be left out because it comes last.
    for (Type type :
         {Type::strengthen, Type::upgrade, Type::devour, Type::decompose, Type::decomposeArtifact}) {
        if (type == Type::decomposeArtifact && GlobalConfig::Instance().artifactSwitch != 1) continue;
        tabs_.push_back(type);
        tabs.push_back({FormatText("smithy_tog_{0}", static_cast<int>(type))});
    }
    // A tab that isn't shown, such as the one for artifacts when it is switched off, gives way to
    // the first.
    const auto place = std::ranges::find(tabs_, chosen);
    mTogs->Init(tabs, Bind<&SmithyPanelController::OnTab>(this),
                place == tabs_.end() ? 0 : static_cast<int>(place - tabs_.begin()));
}

void SmithyPanelController::OnTab(int tab) {
    const Type type = At(tabs_, tab);
    if (type != Type::devour || IsDevourOpen()) return ShowSelectObj(type);
    // The strip has already moved to the refused tab, so it is put back to the one still open.
    mTogs->Choose(static_cast<int>(std::ranges::find(tabs_, curType_) - tabs_.begin()));
}

// Null on the tabs for taking apart, so a caller must rule those out before using the result.
SmithyTab* SmithyPanelController::CurrentTab() const {
    if (curType_ == Type::strengthen) return strengThenCtrl.Get();
    if (curType_ == Type::upgrade) return upgradeCtrl.Get();
    return curType_ == Type::devour ? devourCtrl.Get() : nullptr;
}

void SmithyPanelController::ShowSelectObj(Type type) {
    if (type == curType_) return;
    const bool ofArtifacts = type == Type::decomposeArtifact;
    constexpr int courageCoin = 10008, changeStone = 10047;
    AddCostInfo({ofArtifacts ? changeStone : courageCoin});
    // When the player goes to or from a tab for taking apart, the old choice doesn't count: that tab has
    // other entries, or would take the piece apart.
    if (IsDecompose(type) != IsDecompose(curType_) && curType_ != Type::none) chosen_.clear();
    // From here on the new type counts: CurrentTab, SetEquipInfo and the cells all read it.
    curType_ = type;
    for (const auto& tab : {strengThenCtrl, upgradeCtrl, devourCtrl}) {
        tab->Owner()->SetActive(tab.Get() == CurrentTab());
    }
    decomposeCtrl->Owner()->SetActive(IsDecompose(type));
    if (IsDecompose(type)) decomposeCtrl->Clear(ofArtifacts);
    notEquipLab->SetText(LanguageTool::GetText(ofArtifacts ? "dialog_not_artifact" : "dialog_not_equip"));
    SetEquipInfo();
    SetTogRed();
}

void SmithyPanelController::SetEquipInfo() {
    entries_ = GetSmithyList(curType_);
    // The opener's choice gets this treatment once, for the first list. If the list lacks it,
    // nothing is chosen, and KeepChosen isn't called to put another piece in its place.
    if (std::exchange(wasAskedFor_, false)) {
        if (!std::ranges::count(entries_, chosen_)) chosen_.clear();
    } else {
        // A piece that the window picked by itself is dropped, so that KeepChosen can find the
        // best one for this tab. A piece that was named stays.
        if (!isNamed_) chosen_.clear();
        KeepChosen();
    }
    const auto place = std::ranges::find(entries_, chosen_);
    endLess->Init(Bind<&SmithyPanelController::FillCell>(this), static_cast<int>(entries_.size()));
    if (place != entries_.end()) endLess->RepositionNow(static_cast<int>(place - entries_.begin()) + 3);
    ShowChosen();
}

void SmithyPanelController::ShowData() {
    // Until a tab has been opened there is no list to refresh.
    if (curType_ == Type::none) return;
    UpdateEntries();
    endLess->Show(Bind<&SmithyPanelController::FillCell>(this), static_cast<int>(entries_.size()));
    ShowChosen();
    SetTogRed();
}

// As long as the entries are the same they keep their order, though one of them may have grown past another:
// the player is working with them.
void SmithyPanelController::UpdateEntries() {
    std::vector<std::string> entries = GetSmithyList(curType_);
    // If A, B, C would now be sorted as B, A, C, the old order stays. If C is gone or D has come,
    // the new list replaces it and the choice is checked.
    if (std::ranges::is_permutation(entries, entries_)) return;
    entries_ = std::move(entries);
    KeepChosen();
}

// A piece that was chosen on another tab stays chosen, even if it isn't in this list. Otherwise the first
// piece that can be improved is chosen, or else the first one of the list. Worn pieces come first there.
void SmithyPanelController::KeepChosen() {
    if (IsDecompose(curType_) || Piece(chosen_)) return;
    if (entries_.empty()) return chosen_.clear();
    // The lookup can't fail for ids just loaded, and both callers fill entries_ right before this
    // when the list is a new one.
    const auto growing = std::ranges::find_if(
        entries_, [this](const std::string& uuid) { return CanGrow(*Piece(uuid), curType_); });
    chosen_ = growing != entries_.end() ? *growing : entries_.front();
}

void SmithyPanelController::FillCell(SceneObject* object, int index) {
    const std::string& uuid = At(entries_, index);
    const ItemBase* entry = FindSmithyEntry(curType_, uuid);
    if (!entry) return;
    auto* cell = object->Get<SmithyEquipItem>();
    cell->Init(*entry, curType_);
    cell->SetSelectState(IsDecompose(curType_) ? decomposeCtrl->Contains(uuid) : uuid == chosen_);
    // The click keeps its own copy of the id, because entries_ may be replaced while the cell is
    // still on screen.
    BindClick(cell, Bind(this, [this, uuid] { Choose(uuid); }));
}

void SmithyPanelController::Choose(const std::string& uuid) {
    if (IsDecompose(curType_)) {
        // Here a click adds the entry or takes it out again, and chosen_ isn't touched.
        decomposeCtrl->Switch(uuid);
    } else {
        chosen_ = uuid;
        isNamed_ = true;
        ShowChosen();
    }
    // Draws the cells again, as the mark has moved from one to another.
    endLess->UpdateItem();
}

void SmithyPanelController::ShowChosen() {
    noneObj->SetActive(entries_.empty());
    if (IsDecompose(curType_)) return decomposeCtrl->SetAvailable(static_cast<int>(entries_.size()));
    // With no choice the tab gets null and has to show itself empty.
    CurrentTab()->SetInfo(Piece(chosen_));
}

void SmithyPanelController::SetTogRed() {
    const auto any = [](auto canDo) {
        // Looks at all equipment and not at entries_, since the points also concern tabs that
        // aren't open.
        return std::ranges::any_of(Equipment().GetAllEquipInfo(),
                                   [&](const EquipInfo* piece) { return canDo(*piece); });
    };
    mTogs->SetRed(0, any([](const EquipInfo& piece) { return Equipment().CanStrength(piece); }));
    mTogs->SetRed(1, any([](const EquipInfo& piece) { return Equipment().CanUpgrade(piece); }));
    mTogs->SetRed(2, any([](const EquipInfo& piece) { return Equipment().CanDevourNextLevel(piece); }));
}

}  // namespace lordward
