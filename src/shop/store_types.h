// The stores, and the tabs of the store window.
#pragma once

namespace lordward {

struct StoreType {
    enum Id : int {
        None = 0,
        Shop = 1,
        KarlStore = 2,
        RuinStore = 3,
        NobodyStreetStore = 4,  // a trader who comes for a while; always there for a high VIP level
        ReincarnationStore = 5,
        MagicTowerShopTab1 = 6,
        MagicTowerShopTab2 = 7,
        MagicTowerShopTab3 = 8,
        MagicTowerShopTab4 = 9,
        ArenaStore = 10,
        SpecialPriceGoods = 11,
        SocietyHeroShop = 12,
        SocietyRnueShop = 13,
        SocietyTalentShop = 14,
        RenownStore = 15,
        PeakStore = 16,
        StarStore = 17,
        VideoStore = 18,
        MonthCard = 200,
    };
};

struct StoreTabId {
    enum Id : int {
        None = -1,  // stores that have no tab in the store window
        KarlStore = 1,
        RuinStore = 2,
        NobodyStreetStore = 3,
        ReincarnationStore = 4,
        MagicTowerShop = 5,
        ArenaStore = 6,
        SocietyShop = 7,
        PromotionShop = 8,
        ReputationShop = 9,
        PeakGameStore = 10,
        StarStore = 11,
        VideoStore = 12,
    };
};

}  // namespace lordward
