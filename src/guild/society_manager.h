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

// The battle value that a technology raises.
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

    // Read the login's data, and later changes of them.
    void LoadLogin(const JsonValue& login);
    void LoadSociety(const JsonValue& societyId);
    void LoadSocietyKey(const JsonValue& data);

    // Loads the record anew; the callback may open the guild's windows.
    void LoadSociety(NetDelegate success);
    void LoadSocietyInfo(const JsonValue& message);

    bool hasSociety() const { return !societyId_.empty(); }
    const std::string& SocietyId() const { return societyId_; }
    int GetMySocietyDuty() const { return player_.duty; }
    // Whether the player may change the guild's settings.
    bool IsOfficer() const { return player_.duty != SocietyDuty::Commom; }
    // Null without a guild, and until the guild's record has come.
    SocietyInfo* GetInfo() const { return hasSociety() ? societyInfo_.get() : nullptr; }
    int GetSocietyMemberNum() const;
    int GetSocietyLevel() const;
    // The experience that the guild needs from its level to the next; 0 at the last level.
    std::int64_t GetSocietyLevelExp() const;
    std::int64_t GetSocietyAssetsNum(int itemId) const;
    // With the flag, the player is told why the shop is closed.
    bool IsOpenSocietyShop(bool isTips) const;
    // The same for any part of the guild that opens at a guild level.
    bool IsOpenAtLevel(int level, bool isTips) const;

    // Sends an officer's decision about a member or an applicant. Another officer may have decided before.
    static void Decide(int request, const std::string& gpId);

    // Tells the player that the guild's new settings are saved; they came with the server's answer.
    static void ShowTipsUpdateSocietyInfo();
    void SetName(const std::string& name);

    // Whether a red dot calls the player to the guild.
    bool isRed() const;
    bool HasSocietyApply() const;

    // The guild's log, newest lines first; the lines about allotted items (the story log) stand in the order
    // in which they came. LoadSocietyLog asks for new lines, and the listener is called when they are there.
    void LoadSocietyLog(NetDelegate success = nullptr);
    const std::vector<SocietyLogDay>& GetSocietyLogDict() const { return guild_.logDays; }
    const std::vector<SocietyLogInfo>& GetSignInLog() const { return guild_.signInLog; }
    const std::vector<SocietyLogInfo>& GetSocietyStoryLogList() const { return guild_.storyLog; }
    void SetLogDel(VoidDelegate listener) { logDel_ = std::move(listener); }

    // The gifts in the order in which they came, and the score that opened gifts add to.
    const RowIndex<std::string, SocietyGiftInfo>& GetGiftInfoList() const { return guild_.gifts; }
    int giftScore() const { return guild_.giftScore; }
    bool HasGift() const;  // whether there is a gift that the player hasn't opened

    // Whether the player has signed in as often as he may today.
    bool IsSignIn() const;
    int GetSocietySignInNum() const;
    int GetScore() const;  // what the members have done today
    bool CanGetDailyTaskBox() const;
    bool SignInPanelShowRed() const;

    // Technology. Bonuses are those of the levels that hold now.
    const SocietyTechnologyInfo* GetMyTechnology(int techId) const;
    int GetMyTechnologyLevel(int techId) const;
    float GetTechnologyProp(int prop) const;
    float GetTechnologyPropForBattleType(int battleType) const;
    int techSpeedUpTimes() const { return player_.techSpeedUpTimes; }

    // The war. The start is that of the next war, or of the one that is open; the end is that of today's war,
    // 0 on days without one.
    bool IsOpenWar(bool isTip) const;
    std::int64_t GetStartTime() const;
    std::int64_t GetEndTime() const;
    bool IsSocietyWarStar() const;
    // States of the war's two rewards.
    enum WarReward { CanClaim = 10, Claimed = 20 };
    struct WarShare {
        int JoinSocietyBattleReward = 0, SocietyBattleRankReward = 0;
        int societyBattleBuyCount = 0, societyBattleCount = 0;
        int currentSocietyPointId = 0;  // the point that the player defends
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
    // Asks for the new lines of the war's log. The listener is called when they are there.
    void GetWarLog();
    const std::vector<SocietyWarLogInfo>& GetWarLogList() const { return warLog_.lines; }
    void SetWarLogDel(VoidDelegate listener) { warLogDel_ = std::move(listener); }
    // Plays a recorded battle of the war.
    void PlayBattleRec(std::int64_t battleId);

    // The guild's boss.
    void InitSocietyBossInfo(const JsonValue& data);
    int curSocietyBossId() const { return boss_.id; }
    int SocietyBossLv() const { return boss_.level; }
    std::int64_t SocietyBossHp() const { return boss_.hp; }
    std::int64_t SocietyBossBattleCount() const { return player_.bossBattleCount; }
    int BossFightsBought() const { return player_.bossFightsBought; }
    void SetBossFightsBought(int count) { player_.bossFightsBought = count; }
    std::int64_t BossFightsLeft() const;
    const SocietyBossEntity* GetCurSocietyBossEntity() const { return GetSocietyBossEntityById(boss_.id); }
    std::int64_t GetCurSocietyBossMaxHp() const;
    void OnSocietyBossBattle();
    bool StoryBossFreeBossBattle() const;
    bool StoryBossHaveKey() const;
    bool StoryBossRed() const { return StoryBossFreeBossBattle() || StoryBossHaveKey(); }
    bool IsRecvBoxReward(int id) const;

    // Whether members may roll for the warehouse's items at this hour.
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

    std::string playerId_;  // the player whose guild this is
    std::string societyId_;
    std::unique_ptr<SocietyInfo> societyInfo_;
    VoidDelegate logDel_, warLogDel_;

    // What the guild has and has done. It is emptied when the player is in another guild.
    struct GuildData {
        std::vector<SocietyLogInfo> log, signInLog, storyLog;
        std::vector<SocietyLogDay> logDays;
        std::int64_t logTime = 0;  // the log is known up to this time
        RowIndex<std::string, SocietyGiftInfo> gifts;
        int giftScore = 0;
        std::vector<SocietyTechnologyInfo> technology;  // the technology that changed last stands last
    } guild_;

    // The guild's boss. The fight against it goes on when the player is sent away from the guild.
    struct Boss {
        int id = 0, level = 0;
        std::int64_t hp = 0;
    } boss_;

    struct WarLog {
        std::vector<SocietyWarLogInfo> lines;
        std::int64_t time = 0;  // the lines are known up to this time
    } warLog_;

    // What the player has done in the guild. It is emptied when another player logs in.
    struct PlayerData {
        int duty = SocietyDuty::Commom;
        int techSpeedUpTimes = 0;
        std::int64_t bossBattleCount = 0;
        int bossFightsBought = 0;
        std::vector<int> bossDailyBoxes;
    } player_;
};

}  // namespace lordward
