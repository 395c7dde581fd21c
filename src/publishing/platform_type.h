#pragma once

namespace lordward {

// The publishing editions, by their number in the build record. Names that end in IOS are the twin of the one
// before on another store.
enum class PlatformType {
    Tolvar,  // the maker's own: own accounts, no publishing kit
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
