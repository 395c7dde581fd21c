// The player's guild: whether he is in one, its record, and what it does together: gifts, signing in,
// technology, the war and the boss. Guild panels hold nothing of that themselves.
//
// The login and later pushes tell the guild's id; the record then comes by itself. Every change fires one of
// the ON_SOCIETY events:
//
//     if (const SocietyInfo* guild = SocietyManager::Instance().GetInfo()) nameLab->SetText(guild->name);
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"
#include "foundation/system_delegate.h"
#include "guild/records/society_gift_info.h"
#include "guild/records/society_info.h"
#include "guild/records/society_log_info.h"
#include "guild/society_tables.h"
#include "guild/technology/society_technology_info.h"
#include "guild/war/society_war_log_info.h"

namespace lordward {

// The lines of the guild's log that were written on one day.
struct SocietyLogDay {
    int year, month, day;
    std::vector<SocietyLogInfo> lines;
};

// What a technology adds to.
struct societyTechnologyProp {
    enum Id : int {
        accateCoin = 1,
        teamCopyCoin = 2,
        societyBattleCoin = 3,
        teamPvpCoin = 4,
        coinBattleCoin = 5,
        strongEnemyAttack = 6,
        worldBossAttack = 7,
        endlessAttack = 8,
    };
};

class SocietyManager : public ISingletonManager<SocietyManager>, public IBaseManager, public SocietyTables {
  public:
    using NetDelegate = SystemDelegate::NetDelegate;
    using VoidDelegate = SystemDelegate::VoidDelegate;

    void Init() override;
    void Clear() override;

    // The login's data, and later changes of them.
    void LoadLogin(const JsonValue& login);
    void LoadSociety(const JsonValue& societyId);
    void LoadSocietyKey(const JsonValue& data);

    // Loads the record anew; the callback may open the guild's windows.
    void LoadSociety(NetDelegate success);
    void LoadSocietyInfo(const JsonValue& message);

    bool hasSociety() const { return !societyId_.empty(); }
    const std::string& SocietyId() const { return societyId_; }
    int GetMySocietyDuty() const { return player_.duty; }
    // Whether he may change the guild.
    bool IsOfficer() const { return player_.duty != SocietyDuty::Commom; }
    // None until it has come, and without a guild.
    SocietyInfo* GetInfo() const { return hasSociety() ? societyInfo_.get() : nullptr; }
    int GetSocietyMemberNum() const;
    int GetSocietyLevel() const;
    // What is needed from the guild's level to the next; 0 at the last one.
    std::int64_t GetSocietyLevelExp() const;
    std::int64_t GetSocietyAssetsNum(int itemId) const;
    // With the flag it tells why not.
    bool IsOpenSocietyShop(bool isTips) const;
    // The same for any part of the guild that opens with the guild's level.
    bool IsOpenAtLevel(int level, bool isTips) const;

    // What an officer decides about a member or an applicant. Another one may have done so before.
    static void Decide(int request, const std::string& gpId);

    // The server has taken the new settings; they came with its answer.
    static void ShowTipsUpdateSocietyInfo();
    void SetName(const std::string& name);

    // Something to do in the guild.
    bool isRed() const;
    bool HasSocietyApply() const;

    // The log. What is new comes when it is asked for; the listener hears of it. Newest first; those of the
    // allotment in the order in which they came.
    void LoadSocietyLog(NetDelegate success = nullptr);
    const std::vector<SocietyLogDay>& GetSocietyLogDict() const { return guild_.logDays; }
    const std::vector<SocietyLogInfo>& GetSignInLog() const { return guild_.signInLog; }
    const std::vector<SocietyLogInfo>& GetSocietyStoryLogList() const { return guild_.storyLog; }
    void SetLogDel(VoidDelegate listener) { logDel_ = std::move(listener); }

    // Gifts in the order in which they came, and the score that they add to.
    const RowIndex<std::string, SocietyGiftInfo>& GetGiftInfoList() const { return guild_.gifts; }
    int giftScore() const { return guild_.giftScore; }
    bool HasGift() const;  // that the player hasn't opened

    // Whether the player has signed in as often as he may today.
    bool IsSignIn() const;
    int GetSocietySignInNum() const;
    int GetScore() const;  // what the members have done today
    bool CanGetDailyTaskBox() const;
    bool SignInPanelShowRed() const;

    // Technology. A bonus is that of the level that holds now.
    const SocietyTechnologyInfo* GetMyTechnology(int techId) const;
    int GetMyTechnologyLevel(int techId) const;
    float GetTechnologyProp(int prop) const;
    float GetTechnologyPropForBattleType(int battleType) const;
    int techSpeedUpTimes() const { return player_.techSpeedUpTimes; }

    // The war. Its next window, or the one that is open; the end is that of today's window, 0 on other days.
    bool IsOpenWar(bool isTip) const;
    std::int64_t GetStartTime() const;
    std::int64_t GetEndTime() const;
    bool IsSocietyWarStar() const;
    // States of its two rewards.
    enum WarReward { CanClaim = 10, Claimed = 20 };
    struct WarShare {
        int JoinSocietyBattleReward = 0, SocietyBattleRankReward = 0;
        int societyBattleBuyCount = 0, societyBattleCount = 0;
        int currentSocietyPointId = 0;  // that he defends
    } war;

    void GetWarPointInfo(int pointId, NetDelegate success, NetDelegate fail = nullptr);
    void SocietyWarPointDef(int pointId, NetDelegate success, NetDelegate fail = nullptr);
    void SocietyWarPointFight(int pointId, NetDelegate success, NetDelegate fail = nullptr);
    void GetSocietyWarPoints(NetDelegate success, NetDelegate fail = nullptr);
    void GetWarActState(int page, int num, int type, NetDelegate success, NetDelegate fail = nullptr);
    void AddBattleCount(NetDelegate success, NetDelegate fail = nullptr);
    void GetJoinBattleReward(NetDelegate success);
    void GetSocietyBattleRankReward(NetDelegate success);
    void GetWarThreeRank(NetDelegate success, NetDelegate fail = nullptr);
    void GetWarRank(NetDelegate success, NetDelegate fail = nullptr);
    void GetMyWarRank(NetDelegate success);
    // Asks for what is new in the war's log. The listener hears of everything that comes.
    void GetWarLog();
    const std::vector<SocietyWarLogInfo>& GetWarLogList() const { return warLog_.lines; }
    void SetWarLogDel(VoidDelegate listener) { warLogDel_ = std::move(listener); }
    // One at a time.
    void PlayBattleRec(std::int64_t battleId);

    // The boss.
    void InitSocietyBossInfo(const JsonValue& data);
    int curSocietyBossId() const { return guild_.bossId; }
    int SocietyBossLv() const { return guild_.bossLevel; }
    std::int64_t SocietyBossHp() const { return guild_.bossHp; }
    std::int64_t SocietyBossBattleCount() const { return player_.bossBattleCount; }
    int BossFightsBought() const { return player_.bossFightsBought; }
    void SetBossFightsBought(int count) { player_.bossFightsBought = count; }
    std::int64_t BossFightsLeft() const;
    const SocietyBossEntity* GetCurSocietyBossEntity() const {
        return GetSocietyBossEntityById(guild_.bossId);
    }
    std::int64_t GetCurSocietyBossMaxHp() const;
    void OnSocietyBossBattle();
    bool StoryBossFreeBossBattle() const;
    bool StoryBossHaveKey() const;
    bool StoryBossRed() const { return StoryBossFreeBossBattle() || StoryBossHaveKey(); }
    bool IsRecvBoxReward(int id) const;

    // The hours in which members roll for what the warehouse holds.
    bool CheckWareHouseTime() const;

  private:
    // Pushes
    void AddSocietyApply(const JsonValue& push);
    void AddSocietyMember(const JsonValue& push);
    void RemoveSocietyApply(const JsonValue& push);
    void RemoveSocietyApplyAll();
    void UpdateSocietyInfo(const JsonValue& push);
    void ChangeMemberDuty(const JsonValue& push);
    void RemoveSocietyMember(const JsonValue& push);
    void SocietyAssetsAdd(const JsonValue& push);
    void SocietyAssetsReduce(const JsonValue& push);
    void RecvSocietyLog(const JsonValue& push);
    void RecvGifeInfo(const JsonValue& push);
    void RecvGifeInfoByOne(const JsonValue& push);
    void OpenGifeInfo(const JsonValue& push);
    void UpdateTechnologyInfo(const JsonValue& push);
    void RecvSocietyWarLog(const JsonValue& push);
    void SetMsg(const JsonValue& push);

    void ForgetPlayer();
    void ForgetGuild();
    void SetId(const std::string& id);
    void SetMySocietyDuty(int duty);
    void SetTechnology(const JsonValue& json);
    void RegisterGuildPushes();
    void RegisterFeaturePushes();

    std::string playerId_;  // whose guild this is
    std::string societyId_;
    std::unique_ptr<SocietyInfo> societyInfo_;
    VoidDelegate logDel_, warLogDel_;

    // What the guild has and has done. Another one begins anew.
    struct GuildData {
        std::vector<SocietyLogInfo> log, signInLog, storyLog;
        std::vector<SocietyLogDay> logDays;
        std::int64_t logTime = 0;  // up to which the log is known
        RowIndex<std::string, SocietyGiftInfo> gifts;
        int giftScore = 0;
        std::vector<SocietyTechnologyInfo> technology;  // what has changed last stands last
        int bossId = 0, bossLevel = 0;
        std::int64_t bossHp = 0;
    } guild_;

    struct WarLog {
        std::vector<SocietyWarLogInfo> lines;
        std::int64_t time = 0;  // up to which it is known
    } warLog_;

    // What the player has done in it. Another player begins anew.
    struct PlayerData {
        int duty = SocietyDuty::Commom;
        int techSpeedUpTimes = 0;
        std::int64_t bossBattleCount = 0;
        int bossFightsBought = 0;
        std::vector<int> bossDailyBoxes;
    } player_;
};

}  // namespace lordward
