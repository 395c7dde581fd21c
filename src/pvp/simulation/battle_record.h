// What the computation of a battle gives: its verdict, and frames for the playback. The record doesn't refer
// to the computation, so it can be kept, compared and played again.
#pragma once

#include <cstdint>
#include <string>
#include <variant>
#include <vector>

#include "engine/core/math.h"
#include "pvp/description/pvp_battle_info.h"

namespace lordward {

// A fighter who took part. Frames name it by its place in the record's list.
struct PvpFighter {
    PvpCampType campType = PvpCampType::None;
    int teamIndex = 0;  // the player of the camp who owns the fighter
    bool isLord = false;
    bool isBoss = false;
    int id = 0;  // of the hero or lord
    int modelId = 0;
    float maxHp = 0;
    Vector3 startPos{0, 0, 0};
};

enum class PvpActionType { None, Move, NormalSkill, PassiveSkill, StrokesSkill, Die, Attacked, Buff };

// What a hit or a buff does, and how its number is shown.
enum class PvpSkillActionType {
    None = 0,
    Dodge = 1,
    Crit = 2,
    ResistSkillHarm = 3,
    CureHp = 5,
    DecHp = 6,
    Dizzy = 7,
    AbsorbHarm = 8,
    Hid = 13,
    Miss = 14,
    MotionLess = 16,
};

struct PvpHit {
    std::int64_t damage = 0;
    PvpSkillActionType type = PvpSkillActionType::None;
};

// All hits of one skill on one fighter.
struct PvpDamagePlayerInfo {
    int player = 0;
    std::vector<PvpHit> hits;
    float curHp = 0;  // the target's health after the last hit
};

struct PvpNoneFrame {};

struct PvpMoveFrame {
    Vector3 targetPos{0, 0, 0};
};

struct PvpSkillFrame {
    PvpActionType type = PvpActionType::NormalSkill;
    int skillId = 0;
    int skillLevel = 0;
    int target = 0;          // the fighter at whom the skill was aimed
    float intervalTime = 0;  // seconds between two attacks of the attacker
    std::vector<PvpDamagePlayerInfo> damages;
};

struct PvpBuffFrame {
    int buffId = 0;
    int skillId = 0;
    int number = 0;  // the same for all frames of one buff
    PvpSkillActionType type = PvpSkillActionType::None;
    std::int64_t value = 0;   // the number that is shown
    bool isEffect = false;    // the buff's own effect appears, or goes
    bool isEnd = false;       // the buff, or the state that it shows, ends
    bool isNewMaxHp = false;  // the fighter's health has a new limit
    int damageIndex = 0;      // the hit of a skill that a heal answers
    float delayShowTime = 0;  // seconds until the number is seen
    float cureHp = 0;         // the health that a heal has really brought
    float curHp = 0, maxHp = 0;
};

struct PvpBattleFrame {
    int player = 0;  // the fighter who acts, or has the buff
    std::variant<PvpNoneFrame, PvpMoveFrame, PvpSkillFrame, PvpBuffFrame> action;
};

enum class PvpFrameActionState {
    AddModel = 1,
    DeleteModel = 2,
    ResetModelPosition = 3,
    ShowBeforeBattleCampInfo = 4,
    ShowBattleCampInfo = 5,
    ShowKillTip = 6,
};

// A change of the scene between two rounds, or when a monster comes.
struct PvpRoundFrameAction {
    struct Stay {
        int player;
        float curHp;
        Vector3 position;
    };
    struct Tip {
        PvpCampType campType;
        int teamIndex;
        int killNum;
    };

    PvpFrameActionState state;
    std::vector<int> players = {};         // the fighters who come or go, lords included
    std::vector<Stay> staying = {};        // the fighters who stay for the next round
    int attackIndex = 0, defendIndex = 0;  // the places of the players who meet
    Tip winner = {}, loser = {};
};

// One step of the playback. A step with actions holds no frames of fighters.
struct PvpRoundFrame {
    int index = 0;  // from 1; 0 for steps with actions
    std::vector<PvpRoundFrameAction> actions;
    std::vector<PvpBattleFrame> frames;  // frames of the attacking camp come first
};

struct PvpBattleRecord {
    // The sides' own results.
    struct Camp {
        std::vector<int> killNums;                                  // rounds that each player has won
        int current = 0;                                            // the place of the player who fought last
        std::vector<std::pair<std::string, std::int64_t>> damages;  // by the player who owns the heroes

        int LeftPlayers() const { return int(killNums.size()) - current; }
    };

    bool isAttackWin = false;
    int totalTime = 0;  // seconds, rounded up
    std::vector<PvpFighter> fighters;
    std::vector<PvpRoundFrame> frames;
    Camp attack, defend;

    const Camp& Of(PvpCampType type) const { return type == PvpCampType::Attack ? attack : defend; }
    Camp& Of(PvpCampType type) { return type == PvpCampType::Attack ? attack : defend; }
};

}  // namespace lordward
