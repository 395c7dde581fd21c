/*
 * Gives the server's rules their own names for item types, with each number taken from
 * KnapsackType, so that a renumbering there needs no change here. The enum is unscoped: its names
 * convert to `int` by themselves and lie directly in the namespace, where they must not clash with
 * others, such as those of GuildLog.
 */
#pragma once

#include "items/knapsack_type.h"

namespace lordward::server {

// The items that the server's rules name.
enum ItemType {
    Diamonds = KnapsackType::Diamond,
    Coins = KnapsackType::Coin,
    Experience = KnapsackType::PlayerExp,
    LordExperience = KnapsackType::SuzerainExp,
    ArenaCoins = KnapsackType::ArenaCoin,
    // What KnapsackType calls Society is Guild here, also for the experience, activity and key
    // below.
    GuildCoins = KnapsackType::SocietyCoin,
    Stamina = KnapsackType::Power,
    SummonScrolls = KnapsackType::CallAltarReel,
    GuildExperience = KnapsackType::SocietyExp,
    AchievementPoints = KnapsackType::AchieveScore,
    RenameCard = KnapsackType::ChangNameCard,
    PurgatoryTickets = KnapsackType::PurgatoryCoin,
    GuildActivity = KnapsackType::SocietyActive,
    Prestige = KnapsackType::PrestigeCoin,
    FeastTickets = KnapsackType::Feast,
    TrialTokens = KnapsackType::HeroToken,
    Vitality = KnapsackType::Vitality,
    GuildKey = KnapsackType::SocietyBoxKey,
    PlainBall = KnapsackType::NormalBossCallTicket,
    GreatBall = KnapsackType::AdvancedBossCallTicket,
    ChaosPower = KnapsackType::ChaosPower,
    PandoraFragments = KnapsackType::PandoraFragment,
    PrayerTokens = KnapsackType::PrayCoin,
    PeakCoins = KnapsackType::PeakCoin,
    StarRating = KnapsackType::StarRating,
    LuckyCharm = KnapsackType::ArtifactStrengthTick,
};

}  // namespace lordward::server
