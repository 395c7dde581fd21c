/*
 * Fills one cell of the smithy's list with a piece or an artifact and marks it as chosen. Init
 * takes the tab along with the entry, because the tab decides which kind of growth is written,
 * whether a red point is asked for, and whether several entries can be marked at once. That last
 * answer stays in isMulti_, which SetSelectState reads, so Init has to come first.
 */
#include "items/smithy/smithy_equip_item.h"

#include <algorithm>

#include "base_entity.pb.h"
#include "foundation/text_format.h"
#include "items/equipment/equip_manager.h"
#include "items/equipment/ui/equip_dress_item_ctrl.h"
#include "powers/artifacts/artifact_info.h"
#include "ui/controls/red_point.h"
#include "ui/display/game_util.h"

namespace lordward {

REGISTER_COMPONENT(SmithyEquipItem);

namespace {

// How far a piece was improved on this tab: its level, its stars or its blessings.
std::string Growth(const ItemBase& info, SmithyFunctionType tab) {
    // The flag decides which cast is valid: whatever isn't equipment is taken for an ArtifactInfo.
    if (info.isEquip) {
        const auto& piece = static_cast<const EquipInfo&>(info);
        if (tab == SmithyFunctionType::devour) return DevourLevel(piece);
        const std::string stars = GameUtil::GetStarString(piece.starLv);
        // For taking apart, a blessed piece shows both values: at devourStage 3 its blessing and
        // then its stars, at stage 0 the stars alone.
        const bool isForgotten = tab == SmithyFunctionType::decompose && piece.devourStage > 0;
        return isForgotten ? DevourLevel(piece) + "  " + stars : stars;
    }
    const auto& artifact = static_cast<const ArtifactInfo&>(info);
    return artifact.GetGradeText() + "  " + GameUtil::GetStarString(artifact.starLevel);
}

// The attributes of a piece or an artifact, as far as there is room.
std::string Attributes(const BattlePropList& props) {
    // An int like props.size(), since std::min needs both arguments to be of one type. Of three
    // attributes the first two are shown, with three spaces between them.
    constexpr int most = 2;
    std::string text;
    for (int i = 0; i < std::min(props.size(), most); ++i) {
        if (i > 0) text += "   ";
        text += GameUtil::GetAttributeText(props[i].Attr()) + " " +
                GameUtil::GetAttributeValue(props[i].Attr(), props[i].Value(), 2);
    }
    return text;
}

}  // namespace

void SmithyEquipItem::Init(const ItemBase& info, SmithyFunctionType tab) {
    // Several entries can be marked on the two tabs for taking apart, one on the others.
    isMulti_ = tab == SmithyFunctionType::decompose || tab == SmithyFunctionType::decomposeArtifact;
    item->HideCollider();
    item->Init(info, 0.72f);
    // The number is read after item->Init has written it and before SetNumLab empties it; in
    // another order the level would be lost.
    levelLab->SetText(item->numLab->Text());
    item->SetNumLab("");
    GameUtil::SetItemNameById(nameLab.Get(), info.id);
    // A user id of 0 means that nobody wears the entry, so there is no hero's icon.
    heroIcon->SetSprite(info.GetUserId() == 0 ? "null" : GameUtil::GetHeroIcon(info.GetUserId()));
    const auto* piece = info.isEquip ? static_cast<const EquipInfo*>(&info) : nullptr;
    levelLab->SetText(levelLab->Text() + "  " + Growth(info, tab));
    attrLab->SetText(
        Attributes(piece ? piece->GetAttr() : static_cast<const ArtifactInfo&>(info).curAttrList));
    item->SetStar(0);
    // For an artifact the piece is null, so IsRed isn't asked and the point stays off.
    GameUtil::SetRedPoint(Owner(), piece && IsRed(*piece, tab));
}

bool SmithyEquipItem::IsRed(const EquipInfo& piece, SmithyFunctionType tab) {
    const EquipManager& equipment = EquipManager::Instance();
    switch (tab) {
        case SmithyFunctionType::strengthen:
            return equipment.CanStrength(piece);
        case SmithyFunctionType::upgrade:
            return equipment.CanUpgrade(piece);
        case SmithyFunctionType::devour:
            return equipment.CanDevourNextLevel(piece);
        default:
            return false;
    }
}

void SmithyEquipItem::SetSelectState(bool isSelect) {
    selectObj->SetActive(isSelect);
    // The second mark appears on the tabs for taking apart, together with the first.
    selectObj_1->SetActive(isSelect && isMulti_);
}

}  // namespace lordward
