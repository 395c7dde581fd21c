// The numbers by which the plays' table rows and the server name the kinds of battles between players.
#pragma once

namespace lordward {

struct PvpPlayId {
    enum : int {
        Arena = 10110101,
        Mine = 10110102,
        CompareNotes = 10110103,  // battles that are only watched
        ScoreArena = 10110104,
        PeakGame = 10111101,
        Mirror = 20110101,
        MagicTower = 30120101,
        TeamStory = 50110101,
        TeamArena5V5 = 90110101,
        TeamArena3V3 = 90110102,
        SocietyWar = 170110101,
        PeakGameTeam = 180110101,  // has an entry of its own, apart from the other team plays
        CampTrial = 190110101,
    };
};

// How a battle and its result are shown. S is one player, M are several; the attacking side comes first.
struct PvpPlayNum {
    enum : int {
        Arena = 1,
        Mirror = 2,
        MagicTower = 3,
        SSWheelBattle = 4,
        MSWheelBattle = 5,
        SMWheelBattle = 6,
        MMWheelBattle = 7,
        SxSWheelBattle = 8,
        MxMWheelBattle = 9,
        SBossWheelBattle = 10,
        MBossWheelBattle = 11,
        MBossSameTime = 12,
        SSWave = 13,
        MSWave = 14,
        SMWave = 15,
        MMWvae = 16,
        MMSocietyBattle = 17,
        MPeakGameScoreBattle = 18,
        CampTrial = 19,
    };
};

// How the rounds decide a battle.
struct PvpBattleType {
    enum : int {
        Pvp = 1,        // until one side has no player left
        PvpLineup = 2,  // decided like Pvp
        PveWave = 3,    // against waves of monsters
        PvpBO = 4,      // the first side to win more than half of its rounds
        PvpAllWin = 5,  // the attacker has to win every round
    };
};

// What happens to a round's winner.
struct SaveHpWay {
    enum : int {
        SaveHp = 1,     // the winner stays, with the health that is left
        NotSaveHp = 2,  // both sides bring their next player
    };
};

struct RoundEndCondition {
    enum : int { AllRoadDead = 1, MainHeroDead = 2 };
};

}  // namespace lordward
