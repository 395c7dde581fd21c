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
    bool isForPlayer;  // else he would have to be a member
    bool isReached;
    bool isTaken;
    int request;
    RequestFields fields = {};
};

struct HallGifts {
    // Of the membership.
    static std::vector<HallGift> BlueNovice();
    static std::vector<HallGift> BlueGrowup();
    static std::vector<HallGift> BlueDay();
    static std::vector<HallGift> BlueHero();
    // For everybody.
    static std::vector<HallGift> Novice();
    static std::vector<HallGift> Day();
    static std::vector<HallGift> Growup();
};

}  // namespace lordward
