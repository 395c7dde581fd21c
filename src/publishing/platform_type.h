#pragma once

namespace lordward {

// The publishing editions, by their number in the build record. An edition whose name ends in IOS is the one
// before it, for another store.
enum class PlatformType {
    Tolvar,  // the game's own publisher: own accounts, no publishing kit
    Halvek,
    HalvekYQ,
    Yyb,
    Kestrom,
    Selvora,
    Ravo,
    HalvekTW,
    GuoNei,
    HalvekBT,
    GuoNeiMajia,
    HalvekQQGame,  // in a game hall on a PC
    HalvekSteam,
    HalvekIOS,
    Halvek360,
    HalvekCW,
    HalvekYY,
    HalvekYYIOS,
    HalvekTondel,
    HalvekTondelIOS,
    HalvekVarsk,
    HalvekVarskIOS,
    HalvekCorvane,
    HalvekCorvaneIOS,
    HalvekPlessa,
    HalvekPlessaIOS,
    DravinQuick,
    Ostrel,
    QZOverseas,
    Pemrick,
};

}  // namespace lordward
