/*
 * Numbers the kinds of skill, so that an action class can register for one or more of them and
 * ActionTypes::Create can find the class again by number.
 */
#pragma once

namespace lordward {

// How a skill strikes: its action and its aiming control.
struct SkillDamageType {
    // A plain enum over int converts by itself to the int that Register and Create take; the
    // struct around it keeps the names apart.
    enum : int {
        NORMAL = 0,
        ALONE = 1,
        PARABOLA_ROUNDNESS = 2,
        LINE = 3,
        DIRLINE = 4,
        FULLSCREEN = 5,
        SECTOR = 6,
        SELFROUNDNESS = 7,
        LINE_HERO_MOVE = 8,
        TARGET_POINT_ROUNDNESS = 9,
        SELEF_GAIN = 10,
        ALONE_TARGET_POINT = 11,
        DIR_LINE_MOVE = 12,
        ALONE_MULTI_BULLET = 13,
        DIR_LINE_MULTI_BULLET = 14,
        ROUNDNESS_LINERENDER = 15,
        ALONE_PARABOLA = 16,
        ALONE_LINERENDER = 17,
        REMOTE_MELEE = 18,
        SLERP_BULLTE_ROUNDNESS = 19,
        RANGE_TARGET = 20,  // in PvP battles only
        ALONE_MULTI_BULLET_AIM = 21,
        DIR_HERO_MOVE = 22,
        OBJECT_ROTATION = 23,
        // The numbers jump here from 23 to 100, and later from 108 to 200, so they can't serve as
        // places in a dense array.
        COWBLOCK = 100,
        TRANSFER_ALONE = 101,
        TRANSFER_GROUP = 102,
        DIRECTION_DIFFUSE = 103,
        DAISY_SKIP = 104,
        ROUNDNESS_VORTEX = 105,
        HERO_ONRUSH = 106,
        MULTI_BULLET_ROUNDNESS = 107,
        HERO_DROP_FIGHT = 108,
        MONSTER_SKILL = 200,  // no action of its own
    };
};

}  // namespace lordward
