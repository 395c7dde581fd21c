/*
 * Turns a row of the goods table or a good dealt by the server into the same kind of offer, with
 * the purchases already made taken off its limit. The offer itself is a copy, but Obstacle reads
 * the player's present progress at each call.
 */
#include "shop/store_offer.h"

#include "config/language_constant.h"
#include "config/language_tool.h"
#include "player/player_info.h"
#include "publishing/videos/gg_mgr.h"
#include "publishing/videos/gg_type.h"
#include "shop/hooks.h"
#include "shop/store_data.h"
#include "shop/store_types.h"
#include "store_good_entity.pb.h"

namespace lordward {

StoreOffer StoreOffer::Of(const StoreGoodEntity& row) {
    StoreOffer offer;
    offer.storeType = row.Type();
    offer.goodId = row.Id();
    offer.reward = {row.RewardType(), row.RewardNum()};
    offer.cost = {row.CostType(), row.CostNum()};
    // A limit of 0 leaves `left` unset, which means unlimited. A limit of 5 with 5 bought gives 0,
    // which means sold out.
    if (row.LimitBuyCount() > 0) {
        const bool isForFilms = row.Type() == StoreType::VideoStore;
        offer.left =
            row.LimitBuyCount() - (isForFilms ? GGMgr::Instance().GetCount(GGType::VideoStore, row.Id())
                                              : PlayerInfo::Instance().GetStoreBuyedNum(row.Id()));
    }
    offer.storey = row.LimitStorey();
    offer.guildLevel = row.LimitSocietyLevel();
    return offer;
}

std::optional<StoreOffer> StoreOffer::Of(const GoodItemData& good, int storeType) {
    if (good.rewardInfo.empty() || good.costInfo.empty()) return {};
    StoreOffer offer;
    offer.storeType = storeType;
    offer.goodId = good.goodId;
    offer.reward = good.rewardInfo[0];
    offer.cost = good.costInfo[0];
    // Set for every dealt good, so an allowBuyCount of 0 means sold out here, not unlimited.
    offer.left = good.allowBuyCount - good.hasBoughtCount;
    offer.discount = good.discount;
    return offer;
}

// Whole-number division rounds down: a cost of 85 at discount 9 gives 850 / 9 = 94.
std::int64_t StoreOffer::OldPrice() const { return discount > 0 ? cost.num * 10 / discount : 0; }

std::string StoreOffer::Obstacle() const {
    if (shopHooks.towerStorey() < storey) return LanguageTool::GetText("need_pass_store_format", storey);
    // Without a required guild level the player needs no guild, so this comes before the question
    // about his own.
    if (guildLevel < 1) return "";
    const int own = shopHooks.guildLevel();
    if (own < 1) return LanguageTool::GetText(LanguageConstant::NO_SOCIETY);
    return own < guildLevel ? LanguageTool::GetText("need_society_level_format", guildLevel) : "";
}

}  // namespace lordward
