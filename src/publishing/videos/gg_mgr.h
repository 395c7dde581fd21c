#pragma once

#include <cstdint>
#include <map>
#include <string>

#include "foundation/singleton_manager.h"
#include "foundation/system_delegate.h"

namespace lordward {

class JsonValue;

// Films that the player watches for small rewards. The publishing kit shows the films, and the server counts
// them: it knows how many were watched for each kind of reward, and when the next film may begin.
class GGMgr : public ISingletonManager<GGMgr> {
  public:
    bool IsOpen() const;
    // Takes the data of the login and of every later change.
    void Load(const JsonValue& json);

    // How many films were watched, by kind (GGType), and by the good or task where a kind has several.
    int GetCount(int kind, int id = 0) const;
    int GetMaxCount(int kind) const;
    bool IsMaxCount(int kind, int id = 0) const { return GetCount(kind, id) >= GetMaxCount(kind); }
    // When the next film may begin, on the server's clock.
    std::int64_t GetCoolTime(int kind, int id = 0) const;
    // The text of the button that starts the film.
    std::string ButtonText(int kind, int id = 0) const;

    // Shows a film and asks the server for the reward. A player with the privilege gets it without the film.
    void Watch(int kind, int id, SystemDelegate::VoidDelegate onPaid);
    // Shows a film whose reward the client gives itself.
    void Show(const std::string& placement, SystemDelegate::VoidDelegate onWatched);
    // Called with the kit's answer about the running film. Only the first answer counts: one film, one
    // reward.
    void OnKitAnswer(bool isWatched);

    bool isOpenPrivilege = false;  // the player gets the rewards without the films

  private:
    static void Claim(int kind, int id, const SystemDelegate::VoidDelegate& onPaid);
    std::int64_t CoinsOfNext() const;

    std::map<std::string, int> accountInfoDic_;
    std::map<std::string, std::int64_t> cdTimeInfoDic_;
    SystemDelegate::VoidDelegate onWatched_;
};

}  // namespace lordward
