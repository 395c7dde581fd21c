#pragma once

#include <map>

#include "foundation/singleton_manager.h"

namespace lordward {

class JsonValue;

// The rewards for binding an account and the like, each of which a player gets once.
class OtherSDKMgr : public ISingletonManager<OtherSDKMgr> {
  public:
    // Takes the list that the login data or a player update carries, which replaces the older one.
    void InitAccount(const JsonValue& json);
    void UpdateAccount(const JsonValue& json) { InitAccount(json); }

    bool HasType(int type) const { return accountDic.contains(type); }
    int GetAccountValueByType(int type) const;
    // Whether the player has already received this reward.
    bool IsAccountReward(int type) const { return GetAccountValueByType(type) > 0; }

    // Whether the player has been to the store to rate the game.
    bool canGetReviewReward = false;

    // Whether an e-mail address is bound to the player's account: through the kit, or as an account of this
    // game's own.
    bool IsEmailBound() const;

    // Whether the kit's own account and an e-mail address are bound, as the kit last reported. Reset for the
    // next player.
    bool isSVKAccountBind = false;
    bool isSVKEmailBind = false;
    void ForgetBindings() { isSVKAccountBind = isSVKEmailBind = false; }

  private:
    std::map<int, int> accountDic;
};

}  // namespace lordward
