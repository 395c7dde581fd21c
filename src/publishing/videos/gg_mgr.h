#pragma once

#include <cstdint>
#include <map>
#include <string>

#include "foundation/singleton_manager.h"
#include "foundation/system_delegate.h"

namespace lordward {

class JsonValue;

// Films that the player watches for small rewards. The publishing kit shows them, and the server counts them:
// it knows how many were watched in each place, and when the next one may be.
class GGMgr : public ISingletonManager<GGMgr> {
  public:
    bool IsOpen() const;
    // Out of the login data and of every later change.
    void Load(const JsonValue& json);

    // By kind (GGType), and by the good or task where there are several.
    int GetCount(int kind, int id = 0) const;
    int GetMaxCount(int kind) const;
    bool IsMaxCount(int kind, int id = 0) const { return GetCount(kind, id) >= GetMaxCount(kind); }
    // When the next film may begin, on the server's clock.
    std::int64_t GetCoolTime(int kind, int id = 0) const;
    // What the button promises.
    std::string ButtonText(int kind, int id = 0) const;

    // Shows a film and has the server pay for it. Who holds the privilege needn't watch.
    void Watch(int kind, int id, SystemDelegate::VoidDelegate onPaid);
    // Shows a film for something that the server doesn't know of.
    void Show(const std::string& placement, SystemDelegate::VoidDelegate onWatched);
    // The kit's word on the film that runs. Only the first one counts: one film, one reward.
    void OnKitAnswer(bool isWatched);

    bool isOpenPrivilege = false;  // gets the rewards without the films

  private:
    static void Claim(int kind, int id, const SystemDelegate::VoidDelegate& onPaid);
    std::int64_t CoinsOfNext() const;

    std::map<std::string, int> accountInfoDic_;
    std::map<std::string, std::int64_t> cdTimeInfoDic_;
    SystemDelegate::VoidDelegate onWatched_;
};

}  // namespace lordward
