// The player's friends, the players who ask to become one, and those whom the server suggests. Only pushes
// change the tables; each push tells the panels by an event of its own.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"
#include "foundation/system_delegate.h"
#include "social/friend_data.h"

namespace lordward {

class FriendManager : public ISingletonManager<FriendManager>, public IBaseManager {
  public:
    using Friends = std::map<std::string, FriendData>;
    using Ids = std::vector<std::string>;

    int friendGiftRecvedCount = 0;  // stamina gifts collected today

    void Init() override;
    void Clear() override;

    bool IsFriend(const std::string& gpId) const { return friendDict_.contains(gpId); }
    bool IsApplyFriend(const std::string& gpId) const { return applyDict_.contains(gpId); }
    bool HasFriend() const { return !friendDict_.empty(); }
    const Friends& GetMyFriendDict() const { return friendDict_; }
    const Friends& GetApplyDict() const { return applyDict_; }
    const Friends& GetRecommendDict() const { return recommendDict_; }

    // The number of gifts that wait; whether a gift can be given, and whether one more may be collected
    // today.
    int GetStrengthNum() const;
    bool CanGiveStrength() const;
    bool CanRecvStrength() const { return GetStrengthNum() > 0; }
    bool HasGiftLeft() const;

    void onLoadFriend();
    void onFriendAdd(const Ids& gpIds);
    void onFriendAccept(const Ids& gpIds);
    // Removes friends, or refuses players who ask.
    void onFriendDel(const Ids& gpIds);
    void onFriendAddAll() { onFriendAdd(IdsOf(recommendDict_)); }
    void onFriendAcceptAll() { onFriendAccept(IdsOf(applyDict_)); }
    void onFriendApplyDeltAll();

    // The player may ask for other suggestions once in a few seconds.
    void UpdateResetBtnTime();
    std::int64_t GetResetDisTime() const;

    bool IsShowRed() const;

  private:
    using Change = void (FriendManager::*)(const JsonValue& data);
    void OnPush(int code, Change change);

    void FriendList(const JsonValue& data);
    void Add(const JsonValue& data);
    void Recommend(const JsonValue& data);
    void FriendDel(const JsonValue& data);
    void UpdateFriendGiftRecvedCount(const JsonValue& data);
    void FriendStrength(const JsonValue& data);
    void FriendApply(const JsonValue& data);
    void UpdateMyApplyList(const JsonValue& data);

    static Ids IdsOf(const Friends& friends);
    static void Send(int request, const Ids& gpIds, SystemDelegate::NetDelegate success = nullptr);

    Friends friendDict_, recommendDict_, applyDict_;
    std::int64_t resetBtnTime_ = 0;
};

}  // namespace lordward
