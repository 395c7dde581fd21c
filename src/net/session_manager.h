// What the client remembers of its user between two runs, kept in the file "VornSession": the account, the
// last server, and the choices of the settings panel. Setters change only the record in memory, except where
// a comment says otherwise; Save writes the whole record.
//
// The manager also holds the server list with the chosen server, and the notices; these last only for this
// run.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "foundation/future.h"
#include "net/notice_board.h"
#include "net/server_list.h"

class VornSessionEntity;

namespace lordward {

class SessionManager : public ServerList {
  public:
    static SessionManager& GetInstance();

    // Reads the record; the first run starts with the defaults and writes them.
    void Init();
    void Save();
    // Sets the record back to the defaults. Only the chosen server stays, as the last one.
    void ClearSession();

    const std::string& GetLoginId() const;
    void SetLoginId(const std::string& loginId);
    bool HasLoginId() const { return !GetLoginId().empty(); }
    const std::string& GetLoginName() const;
    void SetAccountName(const std::string& name);
    // The player's account at the provider that logged the player in.
    const std::string& GetThirdId() const;
    void SetThirdId(const std::string& id);
    bool HasThirdId() const;
    int GetAccountType() const;
    void SetAccountType(int type);

    // The accounts that are bound to the user, one of each type.
    void SetUserAccount(const JsonValue& reply);
    void AddLoginAccount(const std::string& account, int accountType);
    // The account of a type; empty when there is none.
    std::string GetLoginAccount(int accountType) const;
    bool HasLoginAccount(const std::string& account, int accountType) const;
    bool HasLoginAccountType(int accountType) const;
    int GetLoginAccountNumber() const;

    // The device's address, sent with every request.
    const std::string& GetMacAddr();
    // The address that the last run has saved; empty when there is none.
    static std::string SavedMacAddr();

    bool IsMusicOn() const;
    void SetMusicOn(bool on);
    bool IsSoundOn() const;
    void SetSoundOn(bool on);
    bool IsPushMsg() const;
    void SetPushMsg(bool on);
    bool IsOpenDM() const;
    void SetOpenDM(bool on);
    std::int64_t GetMarqueeTime() const;
    void SetMarqueeTime(std::int64_t time);
    std::int64_t GetSocietyBattleTipTime() const;
    void SetSocietyBattleTipTime(std::int64_t time);
    bool GetIsFirstLaunch() const;
    void SetIsFirstLaunch(bool isFirst);
    // The build that downloaded the tables on disk.
    int GetConfigVersion() const;
    void SetConfigVersion(int version);

    // The setters of these values save at once.
    bool GetIsAutoBattle() const;
    void SetIsAutoBattle(bool on);
    int GetPveCopySpeed() const;
    void SetPveCopySpeed(int step);
    int GetPveEndlessSpeed() const;
    void SetPveEndlessSpeed(int step);
    // Whether a player's return on the second and the seventh day was reported; 0 when not.
    int GetD2Dot(const std::string& gpId) const;
    void SetD2Dot(const std::string& gpId, int value);
    int GetD7Dot(const std::string& gpId) const;
    void SetD7Dot(const std::string& gpId, int value);

    // The server that was chosen last, in this run or an earlier one.
    Server GetLastLoginServer() const { return GetServer(GetLastAreaId()); }
    int GetLastAreaId() const;
    void SetLastAreaId(int id);
    bool HasLastAreaId() const { return GetLastAreaId() > 0; }

    // The values that the version check has answered.
    int serverNumPerPage = 0;
    std::string UpgradeUrl;
    bool IsForQA() const { return isForQA_; }
    void SetForQA(bool isForQA) { isForQA_ = isForQA; }

    bool isFullScreen = false;

    // Asks for the notices of a server and shows them, if there are any.
    void LoadNotice(int areaId);
    void LoadPublishNoticeSuccess(const JsonValue& reply);
    using NoticeNode = lordward::NoticeNode;
    const std::vector<NoticeNode>& GetNotice() const { return notices_.GetNotices(); }

  private:
    SessionManager();
    ~SessionManager();

    void Setup();
    std::unique_ptr<VornSessionEntity> entity_;
    std::string saved_;  // the record as it was last written
    Executors::Future<bool> isSaved_{true};
    NoticeBoard notices_;
    bool isForQA_ = false;
};

}  // namespace lordward
