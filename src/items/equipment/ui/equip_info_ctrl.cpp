/*
 * Shows the details of a piece that the player owns, found by uuid, or of a new piece made from an
 * equipment id. ShowPiece and ShowKind store the opening window, the uuid and the delegate, and
 * both then draw through Show. An empty uuid_ marks a piece that isn't owned: Piece() then gives
 * null, so a refresh, the forge buttons and the take-off button do nothing. The opening window
 * decides which group of buttons is visible.
 */
#include "items/equipment/ui/equip_info_ctrl.h"

#include <utility>

#include "base_entity.pb.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/text_format.h"
#include "items/equipment/equip_manager.h"
#include "items/equipment/ui/suit_lines.h"
#include "items/smithy/smithy_panel_controller.h"
#include "ui/controls/red_point.h"
#include "ui/display/game_util.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/navigation/wnd_type.h"

namespace lordward {

REGISTER_COMPONENT(EquipInfoCtrl);

namespace {

EquipManager& Equipment() { return EquipManager::Instance(); }

// A new piece, which the player doesn't have.
EquipInfo NewPiece(int equipId) {
    EquipInfo piece;
    piece.SetValue(JsonValue().Add("equipId", equipId).Add("level", 1));
    return piece;
}

}  // namespace

void EquipInfoCtrl::OnCreate() {
    BindClick(kDressBtn, [](SceneObject*) { GotoFucManager::Instance().GotoFunctionOfId(WndType::Hero); });
    const auto forge = Bind(this, [this] {
        // The piece is tested first, so without an owned piece neither the level check nor the
        // smithy is reached.
        if (Piece() && GotoFucManager::Instance().IsLevelFull(WndType::Smithy, true))
            SmithyPanelController::Create(SmithyFunctionType::strengthen, uuid_);
    });
    for (const auto& button : {kForgeBtn, hForgeBtn}) BindClick(button, forge);
    BindClick(hChangeBtn, Bind(this, [this] { Tell(ButtonType::Change); }));
    BindClick(hGetoffBtn, Bind(this, [this] {
                  if (const EquipInfo* piece = Piece()) Equipment().TakeOff(*piece);
              }));
    // The button is optional, so a layout may lack it and each use has to test it first.
    if (mCloseBtn) BindClick(mCloseBtn, Bind(this, [this] { Tell(ButtonType::None); }));
}

// The piece is looked up at each call and not stored, so callers must expect null when the manager
// no longer knows the uuid.
EquipInfo* EquipInfoCtrl::Piece() const {
    return uuid_.empty() ? nullptr : Equipment().GetEquipInfoOfUUid(uuid_);
}

void EquipInfoCtrl::Tell(ButtonType button) { onButton_(button, Piece()); }

void EquipInfoCtrl::ShowPiece(OpenType from, const std::string& uuid,
                              TipsController::PieceDelegate onButton) {
    // The lookup comes before any field is set, so an unknown uuid leaves the panel showing what
    // it showed before.
    const EquipInfo* piece = Equipment().GetEquipInfoOfUUid(uuid);
    if (!piece) return;
    from_ = from;
    uuid_ = uuid;
    onButton_ = std::move(onButton);
    Show(*piece);
    lines->scrollView->ResetPosition();
}

void EquipInfoCtrl::ShowKind(OpenType from, int equipId, TipsController::PieceDelegate onButton) {
    from_ = from;
    uuid_.clear();
    onButton_ = std::move(onButton);
    // The new piece lives only until Show returns, so nothing in Show may keep a pointer to it.
    Show(NewPiece(equipId));
    lines->scrollView->ResetPosition();
}

// Draws the owned piece again after a change and doesn't reset the scroll position, unlike
// ShowPiece and ShowKind.
void EquipInfoCtrl::ShowData() {
    if (const EquipInfo* piece = Piece()) Show(*piece);
}

void EquipInfoCtrl::Show(const EquipInfo& piece) {
    // The steps below read the config row without testing it, so a piece without one must stop
    // here.
    if (!piece.config) return;
    stage->Show(piece.id);
    levelLab->SetText(GameUtil::GetEquipIntensifyLv(piece.intensifyLv));
    starLab->SetText(GameUtil::GetStarString(piece.starLv));
    ShowTexts(piece);
    // The old lines have to go before new ones are added, and LayOut comes after the last of them.
    // The order of the calls between is the order on the panel: attributes, extras, then the suit.
    lines->Clear();
    ShowAttributes(piece);
    const int suit = piece.config->SuitId();
    lines->AddTitle(suit > 0 ? GameUtil::GetSuitName(suit) : LanguageTool::GetText("none_suit"));
    AddSuitLines(*lines, piece);
    lines->LayOut();

    knapsackBtnPart->SetActive(from_ == OpenType::KnapsackOpen);
    heroBtnPart->SetActive(from_ == OpenType::HeroOpen);
    // Without a delegate nobody would hear of the tap, so the close button is hidden.
    if (mCloseBtn) mCloseBtn->SetActive(static_cast<bool>(onButton_));
    // A new piece can't be forged or compared with what is worn, so red points need a uuid.
    GameUtil::SetRedPoint(hForgeBtn.Get(), !uuid_.empty() && piece.isEquipForging());
    GameUtil::SetRedPoint(hChangeBtn.Get(), !uuid_.empty() && piece.isEquipBetter());
}

void EquipInfoCtrl::ShowTexts(const EquipInfo& piece) {
    const EquipEntity& config = *piece.config;
    equipName->SetText(GameUtil::GetEquipNameOfId(config.Id()));
    equipName->SetColor(ParseColor(GameUtil::GetQualityColorStr(config.Quality())).value());
    // Materials start at 1. For a piece with material 0 the name of its type stands in.
    const std::string kind = config.Material() >= 1 ? GameUtil::GetEquipMaterName(config.Material())
                                                    : GameUtil::GetEquipTypeName(config.Type());
    equipTypeName->SetText(FormatText("{0} · {1} · {2} {3}", GameUtil::GetEquipQualityName(config.Quality()),
                                      kind, LanguageTool::GetText("equip_weight"), piece.weight));

    // Red pieces suit every hero, as in the list of pieces to wear, so they get no advice about
    // who should wear them. Types above 2 get none either.
    const bool hasMasters = config.Quality() != EquipManager::RedEquipQuality && config.Type() <= 2;
    const char* advice =
        config.Type() == EquipPartType::Weapon ? "weapon_recommend_desc" : "equip_recommend_desc";
    recommendDesc->SetText(hasMasters ? LanguageTool::GetText(advice, kind, kind) : "");
}

void EquipInfoCtrl::ShowAttributes(const EquipInfo& piece) {
    // An attribute that is missing from a map counts as 0, so the intensify and master maps need
    // not hold every base attribute.
    const auto value = [](const EquipValues::Map& part, int attribute) {
        const float* found = Find(part, attribute);
        return found ? *found : 0;
    };
    const EquipValues& values = piece.Values();
    for (const auto& [attribute, base] : values.base) {
        // An attribute without a positive base gets no line, even if intensifying or mastery adds
        // to it.
        if (base <= 0) continue;
        lines->Add().SetData(attribute, base, value(values.intensify, attribute),
                             value(values.master, attribute), 0);
    }
    bool isFirst = true;
    for (const auto& [attribute, extra] : values.star) {
        if (extra <= 0) continue;
        // The exchange gives true just once, so extras of 0, 12 and 5 put one title above the 12.
        // Without a positive extra there is no title.
        if (std::exchange(isFirst, false)) lines->AddTitle(LanguageTool::GetText("extral_property"));
        lines->Add().SetData(attribute, extra, "+", 0);
    }
}

}  // namespace lordward
