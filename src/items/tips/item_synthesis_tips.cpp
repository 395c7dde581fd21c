/*
 * Turns a material into the product named by its SpecialParam. SetRelevant finds the product and
 * its cost per piece and sets the range of the chooser, ShowNeed rewrites the amounts when the
 * count changes, and OnUse picks the request by the product's type.
 */
#include "items/tips/item_synthesis_tips.h"

#include <algorithm>

#include "artifact_entity.pb.h"
#include "base_entity.pb.h"
#include "foundation/text_format.h"
#include "heraldry_entity.pb.h"
#include "heroes/hero_manager.h"
#include "item_entity.pb.h"
#include "items/equipment/equip_manager.h"
#include "items/knapsack_manager.h"
#include "powers/artifacts/artifact_manager.h"
#include "ui/display/game_util.h"

namespace lordward {

REGISTER_COMPONENT(ItemSynthesisTips);

namespace {

BagType TypeOf(int id) { return static_cast<BagType>(KnapsackManager::Instance().GetItemBagType(id)); }

// Returns null when the product has no row or is of another type. A rune has two costs: one in
// fragments and one in other runes.
const CostList* CostOf(int product, bool isOfFragments) {
    switch (TypeOf(product)) {
        case BagType::Equip: {
            const auto* row = EquipManager::Instance().GetEquipConfigOfId(product);
            return row ? &row->CostInfo() : nullptr;
        }
        case BagType::Artifact: {
            const auto* row = ArtifactManager::Instance().GetArtifactConfig(product);
            return row ? &row->CostInfo() : nullptr;
        }
        case BagType::Rune: {
            const auto* row = HeroManager::Instance().GetHeraldryConfigById(product);
            if (!row) return nullptr;
            return isOfFragments ? &row->CostInfo() : &row->SynthesisCostInfo();
        }
        default:
            return nullptr;
    }
}

}  // namespace

void ItemSynthesisTips::OnCreate() {
    BindClick(mUseBtn, Bind<&ItemSynthesisTips::OnUse>(this));
    for (const auto& item : {material, product}) item->SetClickStatus(true, true);
}

void ItemSynthesisTips::SetRelevant(const ItemEntity& config) {
    constexpr std::int64_t mostAtOnce = 100;
    productId_ = config.SpecialParam();
    const CostList* costs = CostOf(productId_, TypeOf(itemId) == BagType::RuneFragment);
    // Only the first cost entry counts. A missing, empty or zero cost becomes 1, which keeps the
    // division below valid.
    needNumByOne_ = costs && !costs->empty() ? std::max((*costs)[0].Num(), 1) : 1;
    material->Init(itemId, 0, 1);
    product->Init(productId_, 0, 1);
    // The limit is what the stock allows, up to 100: 35 materials at 10 each allow 3, and 2500
    // allow 100 instead of 250.
    chooser->Init(1, static_cast<int>(std::min(itemNum / needNumByOne_, mostAtOnce)),
                  Bind<&ItemSynthesisTips::ShowNeed>(this));
}

void ItemSynthesisTips::ShowNeed() {
    // One factor is widened first, so the product is computed in 64 bits.
    const std::int64_t need = std::int64_t{chooser->Count()} * needNumByOne_;
    material->SetNumLab(FormatText("{0}/{1}", GameUtil::GetCustomUnit(itemNum), need), itemNum, need);
    product->SetNumLab(std::to_string(chooser->Count()));
}

void ItemSynthesisTips::OnUse() {
    constexpr int ofFragments = 1, ofRunes = 2;
    KnapsackManager& bag = KnapsackManager::Instance();
    const int num = GetSellNum();
    switch (TypeOf(productId_)) {
        case BagType::Equip:
            return bag.SynthesisByEquip(itemId, num);
        case BagType::Artifact:
            return bag.SynthesisByArtifact(itemId, num);
        case BagType::Rune:
            // The requests take the material's id, not the product's. For a rune, the type of the
            // material therefore decides whether runes or fragments are used up.
            return bag.SynthesisByRune(itemId, num, TypeOf(itemId) == BagType::Rune ? ofRunes : ofFragments);
        default:
            return;
    }
}

}  // namespace lordward
