#include "items/smithy/smithy_panel_controller.h"

#include <algorithm>

#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "items/equipment/equip_manager.h"
#include "items/smithy/smithy_list.h"
#include "player/player_info.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/navigation/wnd_type.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(SmithyPanelController);

namespace {

EquipManager& Equipment() { return EquipManager::Instance(); }

const EquipInfo* Piece(const std::string& uuid) {
    return uuid.empty() ? nullptr : Equipment().GetEquipInfoOfUUid(uuid);
}

// With a tab, and then a hero and the kind of his piece.
void OpenSmithy(const GotoFucManager::Values& values) {
    const auto tab = static_cast<SmithyFunctionType>(values.empty() ? 0 : values[0]);
    const std::string uuid =
        values.size() > 2 ? Equipment().GetEquipUuidOfEquipId(values[2], values[1]) : std::string();
    SmithyPanelController::Create(tab, uuid);
}

[[maybe_unused]] const bool opensSmithy = GotoFucManager::Register(WndType::Smithy, &OpenSmithy);

bool IsDecompose(SmithyFunctionType type) {
    return type == SmithyFunctionType::decompose || type == SmithyFunctionType::decomposeArtifact;
}

bool IsDevourOpen() {
    const int level = GlobalConfig::Instance().devourOpenLv;
    if (PlayerInfo::Instance().Level >= level) return true;
    WeakTipCtrl::Create(LanguageTool::GetText("devour_open_lv_tips", level));
    return false;
}

}  // namespace

SmithyPanelController* SmithyPanelController::Create(Type tab, const std::string& uuid) {
    auto* panel = UIComponent::Create<SmithyPanelController>(GUI_PATH);
    const EquipInfo* piece = IsDecompose(tab) ? nullptr : Piece(uuid);
    if (piece && !Equipment().CanStrength(*piece) && Equipment().CanUpgrade(*piece)) tab = Type::upgrade;
    if (tab == Type::devour && !IsDevourOpen()) tab = Type::strengthen;
    panel->chosen_ = uuid;
    panel->wasAskedFor_ = !uuid.empty();
    panel->ShowSelectObj(tab);
    if (IsDecompose(tab) && !uuid.empty()) panel->Choose(uuid);
    return panel;
}

void SmithyPanelController::OnCreate() {
    UIRootComponent::OnCreate();
    for (int i = 0; i < static_cast<int>(mTogs.size()); ++i) {
        mTogs[i]->Init(LanguageTool::GetText(FormatText("smithy_tog_{0}", i)), i,
                       Bind<&SmithyPanelController::OnTab>(this), "null");
    }
    mTogs[static_cast<int>(Type::decomposeArtifact)]->Owner()->SetActive(
        GlobalConfig::Instance().artifactSwitch == 1);
    for (const auto& tab : {strengThenCtrl, upgradeCtrl, devourCtrl}) {
        tab->onFinish.Add(Bind<&SmithyPanelController::FinishBack>(this));
    }
    decomposeCtrl->onRemove = Bind(this, [this] { endLess->UpdateItem(); });
    decomposeCtrl->onOneKeyAdd = Bind(this, [this] {
        decomposeCtrl->Fill(entries_);
        endLess->UpdateItem();
    });
    decomposeCtrl->onFinish = Bind(this, [this] { ShowSelectObj(std::exchange(curType_, Type::none)); });
}

void SmithyPanelController::OnResume() {
    UIRootComponent::OnResume();
    if (curType_ == Type::none) return;
    if (!IsDecompose(curType_)) ShowChosen();
    SetTogRed();
}

void SmithyPanelController::OnTab(int tab) {
    const auto type = static_cast<Type>(tab);
    if (type != Type::devour || IsDevourOpen()) ShowSelectObj(type);
}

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
    // What was chosen there isn't a piece that could be chosen here, or it is to be taken apart.
    if (IsDecompose(type) != IsDecompose(curType_) && curType_ != Type::none) chosen_.clear();
    curType_ = type;
    for (const auto& tab : {strengThenCtrl, upgradeCtrl, devourCtrl}) {
        tab->Owner()->SetActive(tab.Get() == CurrentTab());
    }
    decomposeCtrl->Owner()->SetActive(IsDecompose(type));
    if (IsDecompose(type)) decomposeCtrl->Clear(ofArtifacts);
    for (const auto& tab : mTogs) tab->SetSelect(tab->TabId() == static_cast<int>(type));
    notEquipLab->SetText(LanguageTool::GetText(ofArtifacts ? "dialog_not_artifact" : "dialog_not_equip"));
    SetEquipInfo();
    SetTogRed();
}

void SmithyPanelController::SetEquipInfo() {
    entries_ = GetSmithyList(curType_);
    const auto place = std::ranges::find(entries_, chosen_);
    if (place == entries_.end() && !wasAskedFor_ && !IsDecompose(curType_)) {
        chosen_ = entries_.empty() ? "" : entries_.front();
    }
    wasAskedFor_ = false;
    endLess->Init(Bind<&SmithyPanelController::FillCell>(this), static_cast<int>(entries_.size()));
    if (place != entries_.end()) endLess->RepositionNow(static_cast<int>(place - entries_.begin()) + 3);
    noneObj->SetActive(entries_.empty());
    if (IsDecompose(curType_)) {
        decomposeCtrl->SetAvailable(static_cast<int>(entries_.size()));
    } else {
        ShowChosen();
    }
}

void SmithyPanelController::FillCell(SceneObject* object, int index) {
    const std::string& uuid = At(entries_, index);
    const ItemBase* entry = FindSmithyEntry(curType_, uuid);
    if (!entry) return;
    auto* cell = object->Get<SmithyEquipItem>();
    cell->Init(*entry, curType_);
    cell->SetSelectState(IsDecompose(curType_) ? decomposeCtrl->Contains(uuid) : uuid == chosen_);
    BindClick(cell, Bind(this, [this, uuid] { Choose(uuid); }));
}

void SmithyPanelController::Choose(const std::string& uuid) {
    if (IsDecompose(curType_)) {
        decomposeCtrl->Switch(uuid);
    } else {
        chosen_ = uuid;
        ShowChosen();
    }
    endLess->UpdateItem();
}

void SmithyPanelController::ShowChosen() { CurrentTab()->SetInfo(Piece(chosen_)); }

void SmithyPanelController::FinishBack() {
    ShowChosen();
    endLess->UpdateItem();
    SetTogRed();
}

void SmithyPanelController::SetTogRed() {
    const auto any = [](auto canDo) {
        return std::ranges::any_of(Equipment().GetAllEquipInfo(),
                                   [&](const EquipInfo* piece) { return canDo(*piece); });
    };
    mTogs[0]->SetRed(any([](const EquipInfo& piece) { return Equipment().CanStrength(piece); }));
    mTogs[1]->SetRed(any([](const EquipInfo& piece) { return Equipment().CanUpgrade(piece); }));
    mTogs[4]->SetRed(any([](const EquipInfo& piece) { return Equipment().CanDevourNextLevel(piece); }));
}

}  // namespace lordward
