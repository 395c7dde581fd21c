// The numbers of the items that code knows by name, and the kinds of items.
#pragma once

namespace lordward {

struct KnapsackType {
    enum Id : int {
        Diamond = 10000,
        Coin = 10001,
        HeroExp = 10003,
        PlayerExp = 10004,
        SuzerainExp = 10005,
        ArenaCoin = 10006,
        SocietyCoin = 10007,
        CourageCoin = 10008,
        AncientCoin = 10009,
        Power = 10010,  // stamina
        Sweep = 10011,
        CallAltarReel = 10012,
        HolyWater = 10013,
        SocietyExp = 10014,
        AchieveScore = 10018,
        ChangNameCard = 10019,
        PurgatoryCoin = 10020,
        SocietyActive = 10022,
        PrestigeCoin = 10032,
        Feast = 10035,
        HeroToken = 10039,
        Vitality = 10043,
        Start = 10044,
        SocietyBoxKey = 10045,
        ArtifactStrengthPoint = 10046,
        ArtifactChangeItem = 10047,
        ScoreArenaToken = 10048,
        NormalBossCallTicket = 10049,
        AdvancedBossCallTicket = 10052,
        ChaosPower = 10058,
        PandoraFragment = 10059,
        PrayCoin = 10068,
        PeakCoin = 10069,
        DivineStone = 10073,
        StarRating = 10074,
        ArtifactStrengthTick = 14007,
        HuntTreasureKey = 14219,
        PowerLittleKnapsack = 60001,
        PowerBigKnapsack = 60002,

        // The first and the last numbers of some kinds of items.
        StartHeroDebrisID = 7000,
        EndHeroDebrisID = 7999,
        StarHeroId = 70000,
        EndHeroId = 79999,
        StartIconFrame = 80000,
        EndIconFrame = 89999,
    };
};

// The kind of an item: `type` in its row.
enum class BagType {
    Null = -1,
    All = 0,     // the page with everything, no kind of items
    NoShwo = 1,  // currencies, which are on no page
    HeroFragment = 2,
    EquipFragment = 3,
    Equip = 4,
    Hero = 5,
    RuneFragment = 6,
    Rune = 7,
    SkillStone = 8,
    Material = 9,
    Package = 10,
    Box = 11,
    IconFrame = 14,
    Artifact = 15,
    ArtifactFragment = 17,
    PandoraFragment = 18,
    PandoraBox = 19,
    LifeSoul = 20,
    Default = 50,
    Other = 99,  // a page, no kind of items
    Auto = 100,
};

}  // namespace lordward
