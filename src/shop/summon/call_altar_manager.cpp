/*
 * Joins the config tables of draws with the server's record of the player, and answers from both
 * what a draw costs, whether it is free and where red dots belong. Init fills the tables' indexes,
 * InitCallAltarInfo the record, and the getters combine them anew at each call. Draw sends the
 * request, and its reply passes through ReadResults to the caller's callback. In between,
 * isDrawing_ keeps new heroes from being announced elsewhere.
 */
#include "shop/summon/call_altar_manager.h"

#include <algorithm>

#include "base_entity.pb.h"
#include "config/load_table.h"
#include "foundation/entries.h"
#include "foundation/make_manager.h"
#include "game_config_draw_info.pb.h"
#include "game_config_draw_reward.pb.h"
#include "hero_entity.pb.h"
#include "heroes/hero_manager.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/shop.h"
#include "net/game_manager.h"
#include "net/net_receive_manager.h"
#include "ui/display/item_texts.h"
#include "ui/navigation/goto_fuc_manager.h"

namespace lordward {

template class ISingletonManager<CallAltarManager>;

namespace {

// Relies on the order of the ids: 1 and 2 are heroes, 3 and 4 equipment, and whatever lies above
// goes to the artifact request.
int RequestOf(int kind) {
    if (kind <= CallAltarType::DiamondCall) return NetProtocol::ON_CALL_ALTAR;
    return kind <= CallAltarType::DiamondMake ? NetProtocol::ON_MAKE_ALTAR : NetProtocol::ON_ARITFACT_ALTAR;
}

const HeroEntity* HeroOfItem(int itemType) {
    if (KnapsackManager::Instance().GetItemBagType(itemType) != static_cast<int>(BagType::Hero))
        return nullptr;
    return HeroManager::Instance().GetHeroConfigById(itemType);
}

}  // namespace

// While the altar draws, it shows new heroes itself.
CallAltarManager::CallAltarManager() {
    HeroManager::Instance().newHeroRules.push_back(
        Bind(this, [this] { return isDrawing_ ? HeroManager::NewHero::Hide : HeroManager::NewHero::Show; }));
}

void CallAltarManager::Init() {
    // Without this, a second Init would append each reward row again. It also drops the player's
    // record, so InitCallAltarInfo has to come after Init. The indexes hold pointers to the table
    // rows, not copies, so the tables must stay loaded.
    Clear();
    for (const DrawInfoEntity& row : LoadTable<GameConfigDrawInfo>().root()) rows_[row.Id()] = &row;
    for (const DrawRewardEntity& row : LoadTable<GameConfigDrawReward>().root()) {
        rewards_[row.Type()].push_back(&row);
    }
}

void CallAltarManager::Clear() {
    rows_.clear();
    rewards_.clear();
    infos_.clear();
    lastCosts_.clear();
    isDrawing_ = false;
}

void CallAltarManager::InitCallAltarInfo(const JsonValue& data) {
    if (data.HasKey("heroExchangeInfo")) {
        HeroManager::Instance().LoadExchangeInfo(data.Get("heroExchangeInfo"));
    }
    // Replaces only the kinds that the data lists; the others keep their record, so a partial
    // update is enough.
    ForEachEntry(data.Get("drawRewardBaseInfo"), [&](const JsonValue& entry) {
        infos_[entry.Get("id").GetInt()] = {.nextFreeTime = entry.Get("nextFreeTime").GetLong(),
                                            .usedFreeCount = entry.Get("usedFreeCount").GetInt(),
                                            .nextRareCount = entry.Get("nextRareCount").GetInt()};
    });
}

CallAltarManager::Cost CallAltarManager::GetCallCost(int kind, int count) const {
    const DrawInfoEntity* row = rows_.Get(kind);
    if (!row) return {};
    const bool isOnce = count == DrawCountType::Once;
    const CostList& reels = isOnce ? row->OnceCostInfo() : row->TenCostInfo();
    // Scrolls pay for the whole draw or for nothing: with 7 of them and a price of 10, the
    // currency is charged in full. Only the first entry of the cost list counts.
    if (!reels.empty() && KnapsackManager::Instance().IsItemEnough(reels[0].Type(), reels[0].Num())) {
        return {reels[0].Type(), reels[0].Num(), true};
    }
    const int currency = row->CostItem() > 0 ? row->CostItem() : KnapsackType::Coin;
    return {currency, isOnce ? row->OnceCostNum() : row->TenCostNum(), false};
}

bool CallAltarManager::TurnsToDiamonds(int kind, int count) const {
    // If ten draws were last paid with scrolls and too few are left for the next ten, a price in
    // diamonds gives true here. A free draw is remembered as type 0, so it counts as a change as
    // well. With no draw remembered, the answer is false.
    const auto last = lastCosts_.find({kind, count});
    return last != lastCosts_.end() && last->second != KnapsackType::Diamond &&
           GetCallCost(kind, count).type == KnapsackType::Diamond;
}

int CallAltarManager::GetMaxFreeCount(int kind) const {
    const DrawInfoEntity* row = rows_.Get(kind);
    return row ? row->FreeCount() : 0;
}

int CallAltarManager::GetHaveCallFreeCount(int kind) const {
    // Until the server's record for a kind is there, no free draw is offered, whatever the table
    // allows.
    if (!rows_.contains(kind) || !infos_.contains(kind)) return 0;
    return GetMaxFreeCount(kind) - infos_.Get(kind).usedFreeCount;
}

std::int64_t CallAltarManager::GetCallTimeSpan(int kind) const {
    const std::int64_t next = infos_.Get(kind).nextFreeTime;
    return next > GameManager::Instance().GetCurrentTime() ? next : 0;
}

int CallAltarManager::GetDiamondMustGetCount(int kind) const {
    const DrawInfoEntity* row = rows_.Get(kind);
    return row && infos_.contains(kind) ? row->MustRareCount() - infos_.Get(kind).nextRareCount : 0;
}

std::vector<const HeroEntity*> CallAltarManager::GetCallAltarRewardHeroList(int kind) const {
    std::vector<const HeroEntity*> heroes;
    for (const DrawRewardEntity* row : rewards_.Get(kind)) {
        if (const HeroEntity* hero = HeroOfItem(row->Id())) heroes.push_back(hero);
    }
    // Heroes of equal quality keep the order of the table.
    std::ranges::stable_sort(heroes, std::greater(), [](auto* hero) { return hero->Quality(); });
    return heroes;
}

// A kind without scrolls counts as if the player had enough of them.
bool CallAltarManager::HasReels(int kind) const {
    const DrawInfoEntity* row = rows_.Get(kind);
    if (!row || row->OnceCostInfo().empty()) return true;
    const auto& reels = row->OnceCostInfo()[0];
    return KnapsackManager::Instance().IsItemEnough(reels.Type(), reels.Num());
}

// Scrolls for the precious hero draw light this dot only while isNewReel is set, which the altar
// panel resets when it opens. The dot on tab 0 has no such condition and stays as long as the
// scrolls do.
bool CallAltarManager::ShowRed() const {
    return IsFree(CallAltarType::CoinCall) || HasReels(CallAltarType::CoinCall) ||
           GetCallTimeSpan(CallAltarType::DiamondCall) == 0 ||
           (HasReels(CallAltarType::DiamondCall) && KnapsackManager::Instance().isNewReel) || ShowRed(1) ||
           ShowRed(2);
}

bool CallAltarManager::ShowRed(int tab) const {
    if (tab == 1) return IsTabRed(WndType::EquipCall, CallAltarType::CoinMake);
    if (tab == 2) return IsTabRed(WndType::ArtifactCall, CallAltarType::CoinArtifact);
    return tab == 0 &&
           (IsFree(CallAltarType::CoinCall) || HasReels(CallAltarType::CoinCall) ||
            GetCallTimeSpan(CallAltarType::DiamondCall) == 0 || HasReels(CallAltarType::DiamondCall));
}

bool CallAltarManager::IsTabRed(int function, int coinKind) const {
    // The precious kind follows its plain one by number, as 3 and 4 or 5 and 6.
    return GotoFucManager::Instance().IsLevelFull(function, false) &&
           (IsFree(coinKind) || GetCallTimeSpan(coinKind + 1) == 0);
}

void CallAltarManager::Draw(int kind, int count, bool isFree, Show show) {
    isDrawing_ = true;
    const Cost cost = isFree ? Cost() : GetCallCost(kind, count);
    const int other = count == DrawCountType::Once ? DrawCountType::Ten : DrawCountType::Once;
    // Both prices are taken before the request, as the draw itself may use up the scrolls. If ten
    // draws spend the last of them, the single draw is still remembered as paid with scrolls, and
    // TurnsToDiamonds notices its change too.
    const int otherCost = GetCallCost(kind, other).type;
    Ask(RequestOf(kind),
        {{"drawType", kind}, {"isFree", isFree ? 1 : 0}, {"count", count}, {"useItem", cost.isReel ? 1 : 0}},
        Bind(this,
             [=, this](const JsonValue& reply) {
                 // Cleared before the results are shown, and in the other callback as well; if it
                 // stayed set, new heroes would go on being hidden.
                 isDrawing_ = false;
                 lastCosts_[{kind, count}] = cost.type;
                 lastCosts_[{kind, other}] = otherCost;
                 show(ReadResults(reply));
             }),
        Bind(this, [this] { isDrawing_ = false; }));
}

std::vector<DrawResult> CallAltarManager::ReadResults(const JsonValue& reply) {
    constexpr int isNew = 1, isDebris = 2;
    std::vector<DrawResult> results;
    // The reply is read under the same command for all kinds, although RequestOf sends three
    // different ones.
    const JsonValue entry = NetReceiveManager::ExtractCommand(NetCall::ON_CALL_ALTAR, reply);
    Refill(results, entry.Get("data"), [](auto& filled, const JsonValue& drawn) {
        const int type = drawn.Get("type").GetInt(), item = drawn.Get("itemType").GetInt();
        DrawResult result{.itemType = item,
                          .itemNum = drawn.Get("itemNum").GetInt(),
                          .quality = GameUtil::GetItemQuality(item),
                          .hero = HeroOfItem(item),
                          .isNew = type == isNew,
                          .isDebris = type == isDebris};
        // Only the item and its number turn into fragments. The hero stays set, so that he can
        // still be shown, and the quality remains that of the drawn hero.
        if (result.isDebris && result.hero) {
            result.itemType = result.hero->DebrisId();
            result.itemNum = HeroManager::Instance().GetDebrisInstead(item);
        }
        filled.push_back(result);
    });
    return results;
}

}  // namespace lordward
