// The requests about items alone. Their results come with the next push.
#include "artifact_entity.pb.h"
#include "base_entity.pb.h"
#include "config/language_tool.h"
#include "equip_entity.pb.h"
#include "foundation/qz_debug.h"
#include "foundation/text_format.h"
#include "heraldry_entity.pb.h"
#include "heroes/hero_manager.h"
#include "item_entity.pb.h"
#include "items/equipment/equip_manager.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/heroes.h"
#include "net/codes/items.h"
#include "net/codes/player.h"
#include "net/codes/powers.h"
#include "powers/artifacts/artifact_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

namespace {

// The item row's SpecialParam is the id of what the material turns into; an unknown material gives
// 0.
int TargetOf(int material) {
    const ItemEntity* row = KnapsackManager::Instance().GetItem_tab(material);
    return row ? row->SpecialParam() : 0;
}

// Hands the row through unchanged and logs when it is null, so that callers can look up and report
// in one expression. The id in the log is the material's, not the target's.
template <class Row>
const Row* Known(const Row* row, int material, const char* kind) {
    if (!row) QZDebug::LogCG(FormatText("*********<id:{0}>{1}不存在", material, kind));
    return row;
}

}  // namespace

void KnapsackManager::KnapsackGet(int id, int num) {
    Ask(NetProtocol::ON_KNAPSACK_GET, {{"type", id}, {"num", num}});
}

bool KnapsackManager::IsNeedItemFull(const CostList& costs, int times) const {
    for (const auto& cost : costs) {
        // The price is widened to 64 bits before it is multiplied. 50000 times 50000 is
        // 2500000000, which is more than an int can hold.
        if (IsItemEnough(cost.Type(), std::int64_t{cost.Num()} * times)) continue;
        WeakTipCtrl::Create(
            LanguageTool::GetText("item_not_enough", LanguageTool::GetText(GetName(cost.Type()))));
        return false;
    }
    return true;
}

void KnapsackManager::SynthesisByEquip(int fragment, int num) {
    const auto* row =
        Known(EquipManager::Instance().GetEquipConfigOfId(TargetOf(fragment)), fragment, "装备");
    // The row is tested before its price is read. A player who lacks something gets the message
    // from IsNeedItemFull and no request is sent.
    if (!row || !IsNeedItemFull(row->CostInfo(), num)) return;
    // Equipment is asked for by the id of the fragment, while runes and artifacts are asked for by
    // the id of the target's row.
    Ask(NetProtocol::ON_EQUIP_COMPOUND, {{"debrisId", fragment}, {"num", num}});
}

void KnapsackManager::SynthesisByRune(int material, int num, int type) {
    constexpr int ofFragments = 1;
    const auto* row =
        Known(HeroManager::Instance().GetHeraldryConfigById(TargetOf(material)), material, "符石");
    // Type 1 pays with CostInfo, any other type with SynthesisCostInfo. The same type goes into
    // the request, so the check here and the request speak of the same way to combine.
    if (!row || !IsNeedItemFull(type == ofFragments ? row->CostInfo() : row->SynthesisCostInfo(), num))
        return;
    Ask(NetProtocol::ON_HERO_COMPOSE_HERALDRY,
        {{"heraldryId", row->HeraldryId()}, {"num", num}, {"combineType", type}});
}

void KnapsackManager::SynthesisByArtifact(int fragment, int num) {
    const auto* row =
        Known(ArtifactManager::Instance().GetArtifactConfig(TargetOf(fragment)), fragment, "神器");
    if (!row || !IsNeedItemFull(row->CostInfo(), num)) return;
    // The artifact's id is taken from its own row, so the request doesn't carry the fragment's id.
    Ask(NetProtocol::ON_ARTIFACT_FRAGMENT_SYNTHESIS, {{"artifactId", row->Id()}, {"num", num}});
}

}  // namespace lordward
