#include "items/smithy/smithy_list.h"

#include <algorithm>
#include <array>
#include <cstdint>

#include "heroes/hero_manager.h"
#include "items/equipment/equip_manager.h"
#include "powers/artifacts/artifact_manager.h"

namespace lordward {

namespace {

// Worn pieces come first, by the power of their heroes; then it goes by quality, part, and how far a piece
// was improved. Devoured fragments don't come back: in the list for taking apart, they count before the part.
std::array<std::int64_t, 9> Rank(const EquipInfo& piece, SmithyFunctionType tab) {
    constexpr std::array partOrder = {1, 2, 3, 6, 4, 5};
    const auto part = std::ranges::find(partOrder, piece.Part()) - partOrder.begin();
    const HeroInfo* hero = piece.userId > 0 ? HeroManager::Instance().GetHeroInfoById(piece.userId) : nullptr;
    if (piece.userId > 0 && tab == SmithyFunctionType::devour)
        return {1, piece.devourStage, piece.intensifyLv};
    return {piece.userId > 0,
            hero ? hero->battleSword : 0,
            piece.GetQuality(),
            tab == SmithyFunctionType::decompose ? piece.devourStage : 0,
            -part,
            piece.starLv,
            piece.intensifyLv,
            piece.starExp,
            piece.id};
}

EquipManager::List Pieces(SmithyFunctionType tab) {
    const EquipManager& equipment = EquipManager::Instance();
    switch (tab) {
        case SmithyFunctionType::upgrade:
            return equipment.GetUpStarEquipInfoList();
        case SmithyFunctionType::decompose:
            return equipment.GetUndressEquipInfoList();
        case SmithyFunctionType::devour:
            return equipment.GetDevourEquipInfoList();
        default:
            return equipment.GetAllEquipInfo();
    }
}

}  // namespace

std::vector<std::string> GetSmithyList(SmithyFunctionType tab) {
    std::vector<std::string> list;
    if (tab == SmithyFunctionType::decomposeArtifact) {
        for (const auto* artifact : ArtifactManager::Instance().GetArtifactIdleList(true)) {
            list.push_back(artifact->uuId);
        }
        return list;
    }
    EquipManager::List pieces = Pieces(tab);
    std::ranges::stable_sort(pieces, std::greater(),
                             [&](const EquipInfo* piece) { return Rank(*piece, tab); });
    for (const EquipInfo* piece : pieces) list.push_back(piece->uuid);
    // For taking apart, the least valuable piece comes first.
    if (tab == SmithyFunctionType::decompose) std::ranges::reverse(list);
    return list;
}

const ItemBase* FindSmithyEntry(SmithyFunctionType tab, const std::string& uuid) {
    if (tab == SmithyFunctionType::decomposeArtifact) return ArtifactManager::Instance().GetArtifact(uuid);
    return EquipManager::Instance().GetEquipInfoOfUUid(uuid);
}

}  // namespace lordward
