// The numbers of the events, by which the server names them in all messages.
#pragma once

namespace lordward {

// Lasting activities, whose steps stand in a table.
struct LongTimeActivityEventId {
    enum Id : int {
        LevelGift = 1,
        GrowthFun = 2,
        AllPlayerGift = 3,  // gifts for owners of the growth fund
        OnlineReward = 4,
        LoginTotalGift = 5,
        arenaDailyBattleReward = 6,
    };
};

struct OperateEvenType {
    enum Id : int {
        // Festivals, which begin and end.
        LimitTimeExchange = 501,
        SingleRecharge = 502,
        RechargeBonus = 503,
        CallActivity = 504,
        DiamondTurntable = 505,
        HappyLottery = 506,
        NewHeroActivity = 507,
        LuckyRollActivity = 508,
        PrayActivity = 509,
        PrayActivity2 = 510,
        PrayActivity3 = 511,
        LimitTimeExchange2 = 512,
        LimitTimeExchange3 = 513,
        RechargeBonus2 = 515,
        // Campaigns whose steps come from the server.
        SumPayMoney = 1001,
        SumCostMoney = 1002,
        SumSeniorSummon = 1003,
        sumPayMoneyRank = 2001,
        sumCostMoneyRank = 2002,
        SumPayMoneyDaily = 3001,
        SumCostMoneyDaily = 3002,
    };
    static bool IsExchange(int event) {
        return event == LimitTimeExchange || event == LimitTimeExchange2 || event == LimitTimeExchange3;
    }
    static bool IsBonus(int event) { return event == RechargeBonus || event == RechargeBonus2; }
    static bool IsRanking(int event) { return event == sumPayMoneyRank || event == sumCostMoneyRank; }
};

}  // namespace lordward
