/*
 * Holds one constant row for each known edition and finds the row of the running build. The type
 * is read again at each call and nothing is cached, so both forms of Edition::Is follow the build
 * record.
 */
#include "publishing/edition.h"

#include <algorithm>

#include "net/platform_meta_data.h"

namespace lordward {
namespace {

constexpr unsigned partner = Edition::publishers | Edition::partners;
// Contains the partner flags, so these editions also count as publishers' and partners' editions:
// 1 + 2 + 8 = 11.
constexpr unsigned zeroPointOne = partner | Edition::zeroPointOne;
constexpr int leastVip = 6;

// A row without families answers no to every family question but still matches its own type.
// Without a third value, the player's own level decides about talking, as for Tondel. The search
// takes the first match, so a second row for a type would have no effect.
constexpr Edition editions[] = {
    {PlatformType::Tolvar},
    {PlatformType::Halvek, Edition::publishers},
    {PlatformType::HalvekYQ},
    {PlatformType::Yyb},
    {PlatformType::Kestrom},
    {PlatformType::Selvora},
    {PlatformType::Ravo},
    {PlatformType::HalvekTW},
    {PlatformType::GuoNei, Edition::quick},
    {PlatformType::HalvekBT},
    {PlatformType::GuoNeiMajia, Edition::quick},
    {PlatformType::HalvekQQGame, Edition::pc},
    {PlatformType::HalvekSteam, Edition::pc},
    {PlatformType::HalvekIOS, partner, leastVip},
    {PlatformType::Halvek360, Edition::pc},
    {PlatformType::HalvekCW, partner, leastVip},
    {PlatformType::HalvekYY, partner | Edition::yy, leastVip},
    {PlatformType::HalvekYYIOS, partner | Edition::yy, leastVip},
    {PlatformType::HalvekTondel, zeroPointOne | Edition::tondel},
    {PlatformType::HalvekTondelIOS, zeroPointOne | Edition::tondel},
    {PlatformType::HalvekVarsk, zeroPointOne | Edition::varsk, 11},
    {PlatformType::HalvekVarskIOS, zeroPointOne | Edition::varsk, 11},
    {PlatformType::HalvekCorvane, zeroPointOne | Edition::corvane, leastVip},
    {PlatformType::HalvekCorvaneIOS, zeroPointOne | Edition::corvane, leastVip},
    {PlatformType::HalvekPlessa, zeroPointOne | Edition::plessa, leastVip},
    {PlatformType::HalvekPlessaIOS, zeroPointOne | Edition::plessa, leastVip},
    {PlatformType::DravinQuick},
    {PlatformType::Ostrel},
    {PlatformType::QZOverseas},
    {PlatformType::Pemrick},
};

}  // namespace

// An unknown number counts as an edition without special rules.
const Edition& Edition::Current() {
    static constexpr Edition unknown{PlatformType{-1}};
    const auto type = static_cast<PlatformType>(PlatformMetaData::Instance().platformType);
    const auto row = std::ranges::find(editions, type, &Edition::type);
    // Both the table and the fallback live as long as the program, so the returned reference stays
    // valid.
    return row == std::end(editions) ? unknown : *row;
}

}  // namespace lordward
