// The gifts of the game hall as its windows list them.
#pragma once

#include <string>
#include <vector>

#include "net/ask.h"
#include "ui/items/reward.h"

namespace lordward {

struct HallGift {
    std::string title;
    std::vector<Reward> rewards;
    bool isForPlayer;  // false: the player has to become a member first
    bool isReached;
    bool isTaken;
    int request;
    RequestFields fields = {};
};

struct HallGifts {
    // The gifts for members.
    static std::vector<HallGift> BlueNovice();
    static std::vector<HallGift> BlueGrowup();
    static std::vector<HallGift> BlueDay();
    static std::vector<HallGift> BlueHero();
    // The gifts for everybody.
    static std::vector<HallGift> Novice();
    static std::vector<HallGift> Day();
    static std::vector<HallGift> Growup();
};

}  // namespace lordward
