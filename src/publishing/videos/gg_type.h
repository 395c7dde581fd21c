#pragma once

namespace lordward::GGType {

// The kinds of rewards for films, as the server, the kits and the tables number them. Numbers up to 99 are
// battles, whose extra rewards are in the trial land's row of that id.
inline constexpr int Arena = 1;
inline constexpr int CoinTrail = 3;
inline constexpr int MirrorTrail = 7;
inline constexpr int Random = 13;
inline constexpr int Trail = 100;  // the number that the kits get for all of the battles
inline constexpr int PandoraBox = 101;
inline constexpr int PubTask = 102;
inline constexpr int VideoStore = 103;
inline constexpr int ResSupply = 104;

inline constexpr bool IsBattle(int kind) { return kind < Trail; }

}  // namespace lordward::GGType
