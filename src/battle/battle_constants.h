// The numbers that the battle, its tables and the server share. Tables hold them: they never change.
#pragma once

namespace lordward {

struct BattleType {
    enum : int {
        Main = 0,  // no battle
        PveInstance = 1,
        PveEndless = 2,
        Purgatory = 3,
        PvpArena = 4,
        PvpMirror = 5,
        PvpMagic = 6,
        TrialStory = 7,
        PveWorldBoss = 8,
        PveHeroTrail = 9,
        PveGuildInstance = 10,
        PveRandomCheckpoint = 11,
        PveWildBoss = 12,
        PveChaosInstance = 13,
        PveStarBattlefieldInstance = 14,
    };
};

struct AgentType {
    enum : int { HERO = 1, MONSTER = 2, TOWERBOTTOM = 3, MIAN_HERO = 4, ASSIST_TOWER = 5 };
};

struct SkillCampType {
    enum : int { NORMAL = 0, ENEMY = 1, OUR = 2, SELF = 3 };
};

// When a skill fires. Those without a remark matter in PvP battles only.
struct SkillTriggerCondition {
    enum : int {
        ENTER_ARENA = 1,    // a lord's skill, when the battle starts
        NORMAL_ATTACK = 2,  // a hero's talent
        DEATH = 3,          // a monster's skill
        PROBABILITY = 4,    // a hero's passive skill
        ANGER = 5,
        BE_ATTACK = 6,
        BE_INITIATIVE_SKILL = 7,
        ANYONE_SKILL = 8,
        KILLER_ANYONE = 9,  // a hero's talent
        UNDER_BLOOD = 10,   // a monster's or the lord's skill
        BE_MELEE_ATTACK = 11,
        BE_REMOTE_ATTACK = 12,
        BE_CRIT_COMBAT = 13,
        ENEMY_ANYONE_DIE = 14,
        INTERVAL_TIME = 15,     // a monster's or the lord's skill, or a hero's talent
        INITIATIVE_SKILL = 16,  // a hero's talent
        SKILL_DODGE = 17,
        NORMAL_ATTACK_CRIT = 18,
        SELF_CAMP_DIE = 19,
        ANYONE_DIE = 20,
        PASSIVITY_SKILL = 21,                  // a hero's talent
        INTERVAL_DISTANCE = 22,                // a monster's skill
        BE_ATTACK_COUNT = 23,                  // a monster's skill
        OUR_USE_ANGERSKILL_INCLUDE_SELF = 24,  // a hero's talent
        OUR_USE_ANGERSKILL_EXCLUDE_SELF = 25,  // a hero's talent
        PROBABILITY_INTERVAL_LIMIT = 26,       // a hero's passive skill
    };
};

struct TriggerConditionType {
    enum : int { REAL = 1, PERCENT = 2 };
};

struct TalentType {
    enum : int {
        PROPERTY = 1,
        TOWER_PVE = 2,
        TOWER_PVP = 3,
        EQUIP_EXCEL = 4,
        PVP_PVE_COMMON = 5,
        ASSIST_TOWER = 6,
    };
};

struct BuffType {
    enum : int {
        Harm = 1,
        Cure = 2,
        Dizziness = 3,
        MotionLess = 4,
        Frozen = 5,
        RemoveBuff = 6,
        RemoveDebuff = 7,
        AbsorbHarm = 8,
        Invincible = 9,
        DecDefense = 10,
        BleedEctraHarm = 11,
        Burn = 12,
        Toxicosis = 13,
        Bleed = 14,
        Reverse = 15,
        ChangeAtk = 16,
        ChangeAngerSpeed = 17,
        ClearDebuffAndCure = 20,
        DieAddAnger = 21,
        NextNormalAttackCrit = 22,
        BountySign = 23,
        SameTargerHurtIncrease = 25,
        AddDodge = 26,
        AddDefend = 27,
        SpecialBuffExtraDamage = 28,
        TriggerSkill = 29,
        StrikeFly = 30,
        Paralysis = 31,
        Bind = 32,
        Lightning = 34,
        DamageBonus = 35,
        AttackSpeed = 36,
        DecAnger = 37,
        AttributeShield = 41,
        ReboundHarm = 42,
        ImmuneNegative = 46,
        Fear = 49,
        SureCrit = 51,
        ReboundBuff = 52,
        Crit = 53,
        AvoidCrit = 55,
        Hid = 57,
        Rage = 60,
        Ignite = 61,
        MonsterDecDefense = 62,
        MoveSpeed = 64,
        ResistSkillHarm = 65,
        ReduceHarm = 66,
        ImmuneControl = 67,
        AddAnger = 70,
        CureTriggerHp = 71,
        UnConsumeAnger = 72,
        Counterattack = 73,
        RandomMultipleHurt = 74,
        CreatMonster = 75,
        Shield = 76,
        Hit = 77,
        CureHarmHp = 78,
        CureDamageRateHp = 79,
        HurtByItself = 80,
        ThunderGlobeSelfRotate = 81,
        ExaltAttr = 82,
        Sleep = 84,
        Immobilized = 87,
        UseSkillStopMove = 88,
        StrokesReduceHarm = 101,
        AttackIgnoreDefense = 102,
        AngerSkillDamageBonus = 103,
        HeroLowLifeUpHarm = 104,
        AddAttackRange = 105,
        HeroDeadAddAttack = 106,
        RangeSpeedTimeDizziness = 107,
        HpUnderAddDamageBonus = 108,
        ImmuneSkill = 109,
        MaxHp = 130,
        CureLowestHp = 131,
    };
};

// Who receives a buff.
struct BuffTargetType {
    enum : int {
        ENEMY = 1,  // those that the skill struck
        SELF = 2,
        SELF_ENTIRE = 3,  // the caster's whole side
        ENEMY_RANDOM = 4,
        OUR_RANDOM = 5,
        ENEMY_ALL = 6,
        SELF_LOWER_HP = 7,
        ALL_SELEF_HEROS = 8,
    };
};

// What becomes of a new buff where one of its type and rule lies already.
struct BuffOverlayType {
    enum : int {
        COVER = 1,                // it takes the other's place
        TIME_PART = 2,            // both run, each with its own time
        TIME_OVERLAY = 3,         // the stronger one stays, and the times add up
        TIME_LONGER = 4,          // both run, the other at least as long as the new one
        INTERVAL_OPERANT = 5,     // one source can't repeat it before some time has passed
        HAVE_SAME_UNOPERANT = 6,  // it only counts for the other
    };
};

struct BuffSpeciesType {
    enum : int { BUFF = 1, DEBUFF = 2, RESTRAIN = 3, CANNOT_REMOVE_BUFF = 4, CANNOT_REMOVE_DEBUFF = 5 };
};

struct HurtValueType {
    enum : int { NONE = 0, REAL = 1, PERCENT = 2 };
};

struct HeroDamageType {
    enum : int { None = 0, PHYSICAL = 1, MAGIC = 2, PHYSICAL_MAGIC = 3 };
};

// The lane of a path that monsters walk.
struct PathType {
    enum : int { Middle = 0, Up = 1, Down = 2, UpAndDown = 3 };
};

struct CreatMonsterType {
    enum : int { FORTIME = 1, FORNUMBER = 2 };
};

struct BattleTeamType {
    enum : int { AreanAttack = 1, AreanDefend = 2, MirrorAttack = 3 };
};

struct FormType {
    enum : int { ROUNDNESS = 1, RECTANGLE = 2, SECTOR = 3 };
};

struct EffectOffsetType {
    enum : int { DOWN = 1, MIDDLE = 2, UP = 3 };
};

// How a number over a unit is shown.
struct DamageShowType {
    enum : int {
        None = 0,
        CureHp = 5,
        DamageBouns = 9,
        DamageReduce = 10,
        AddAnger = 11,
        physicalDamageBouns = 17,
        physicalDamageReduce = 18,
        magicDamageBouns = 19,
        magicDamageReduce = 20,
    };
};

// The moments of a battle that the tutorial waits for.
struct GuideBattleType {
    enum : int {
        StartGame = 0,
        EndGame = 1,
        SkillCanCast = 2,
        SkillPreCast = 3,
        SkillPostCast = 4,
        PlayerDeath = 5,
        FinishBattle = 6,
        Embattle = 7,
        DefaultType = 100,
    };
};

// Tags of the battle's objects; most are also the name of a layer.
struct TagType {
    static constexpr const char* TAG_TYPE_DEFAULT = "Default";
    static constexpr const char* TAG_TYPE_HERO = "Hero";
    static constexpr const char* TAG_TYPE_MONSTER = "Monster";
    static constexpr const char* TAG_TYPE_TOWERBOTTOM = "TowerBottom";
    static constexpr const char* TAG_TYPE_HOMELAND = "Homeland";
    static constexpr const char* TAG_TYPE_ASSIST_TOWER = "AssistTower";
    static constexpr const char* TAG_TYPE_MAPOBJECT = "MapObject";
    static constexpr const char* TAG_TYPE_MAPGROUND = "MapGround";
    static constexpr const char* TAG_TYPE_ANGLE = "Angle";
    static constexpr const char* TAG_TYPE_CANCELSKILL = "CancelSkill";
    static constexpr const char* TAG_TYPE_SKILL_EFFECT = "SkillEffect";
    static constexpr const char* TAG_TYPE_BACK_HAUL = "Backhaul";
    static constexpr const char* TAG_TYPE_HID = "Hid";
};

// The resources that the battle's units share.
struct ConstantPrefab {
    static constexpr const char* Shadow = "ModelPrefabs/Shadow/shadow";
    static constexpr const char* HpBar = "GUI/Fight/HpBar";
    static constexpr const char* HarmValueWnd = "GUI/Fight/HarmValueWnd";
    static constexpr const char* CountDownWnd = "GUI/Fight/CountDownWnd";
    static constexpr const char* Energy = "Effect/other/nengliangtiao_effect";
    static constexpr const char* DieEffect = "Effect/other/die_effect_1";
    static constexpr const char* EnergyTick = "Effect/other/nengliang_effect_1";
    static constexpr const char* superReadyEffect = "Effect/other/nuqizhi_yellow_effect";
    static constexpr const char* specailReadyEffect = "Effect/other/nuqizhi_blue_effect";
    static constexpr const char* angle = "GUI/Fight/Angle";
    static constexpr const char* anger = "GUI/Fight/Anger";
    static constexpr const char* gold = "ModelPrefabs/Other/gold";
    static constexpr const char* integral = "ModelPrefabs/Other/integral";
    static constexpr const char* upGrade = "Effect/guaiwu/prefab/1200_sj_effect";
    static constexpr const char* BuffCard = "GUI/Fight/buffCardItem";
    static constexpr const char* BeFire = "Effect/other/jinbishilian_shouji_effect";
    static constexpr const char* Invincible = "Effect/guaiwu/prefab/1200_wudi_effect";
    static constexpr const char* ContentWnd = "GUI/Fight/ContentWnd";
};

// Whose lords take part in a PvP battle.
struct EnterMainHero {
    enum : int { MineInEnemyIn = 1, MineOutEnemyOut = 2, MineInEnemyOut = 3, MineOutEnemyIn = 4 };
};

}  // namespace lordward
