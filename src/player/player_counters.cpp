// The small questions about the player's record, and the requests that change it.
#include <algorithm>

#include "config/global_config.h"
#include "config/language_tool.h"
#include "foundation/json_utility.h"
#include "foundation/number_text.h"
#include "foundation/player_text.h"
#include "foundation/qz_utility.h"
#include "net/ask.h"
#include "net/codes/player.h"
#include "net/codes/shop.h"
#include "net/game_manager.h"
#include "player/player_info.h"
#include "player/player_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

namespace {

template <class List, class Value>
bool Holds(const List& list, const Value& value) {
    return std::ranges::find(list, value) != list.end();
}

// A typed text as it is sent: without white space at its ends, and safe inside a request.
std::string Typed(const std::string& text) { return WireText(TrimSpace(text)); }

}  // namespace

bool PlayerInfo::IsMaxLevel() const { return Level >= PlayerManager::Instance().GetPlayerMaxLevel(); }

// Counts by product: after one product is bought, the others still have their first purchase
// ahead.
bool PlayerInfo::isFirstRecharge(const std::string& iapId) const { return !Holds(boughtIapInfo, iapId); }

// Uses find so that asking about a good doesn't add an entry for it.
int PlayerInfo::GetStoreBuyedNum(int goodId) const {
    const auto found = mallStoreInfo.find(goodId);
    return found == mallStoreInfo.end() ? 0 : found->second;
}

bool PlayerInfo::IsGotOnlineRewardById(int id) const { return Holds(onlineRevRecord, id); }

// With the single entry iconFrame 5 and expireTime 900, frame 5 gives 900 and frame 6 gives -1.
// Callers must sort out the negative answers before they compare the result with a time.
std::int64_t PlayerInfo::LimitTime(int frameId) const {
    if (iconFrameTime.IsNull()) return -2;
    for (const JsonValue& frame : iconFrameTime.GetElements()) {
        if (frame.Get("iconFrame").GetInt() == frameId) return frame.Get("expireTime").GetLong();
    }
    return -1;
}

// One frame belongs to everybody and needs no entry in the player's list.
bool PlayerInfo::IsUnlockIconFrame(int frameId) const {
    constexpr int everybodys = 80000;
    return frameId == everybodys || Holds(unlockIconFrameList, frameId);
}

// Besides answering, this shows the player a tip when the waiting time isn't over, so it suits an
// attempt to speak and not a repeated check.
bool PlayerInfo::IsCanSpeekWithTip() const {
    if (GameManager::Instance().GetCurrentTime() >= nextChatSpeakTime) return true;
    WeakTipCtrl::CreateTip("can_not_speek");
    return false;
}

bool PlayerInfo::IsHaveBuyCoinCount() const { return GetBuyCoinResidueCount() > 0; }

// With 5 purchases allowed and 2 made, 3 are left. An empty price list gives 0, which makes
// IsHaveBuyCoinCount false as well.
int PlayerInfo::GetBuyCoinResidueCount() const {
    if (GlobalConfig::Instance().buyGoldCost.empty()) return 0;
    return PlayerManager::Instance().GetBuyCoinCount() - buyCoinCount;
}

int PlayerInfo::GetBuyCoinCostDiamond() const {
    const std::vector<int>& prices = GlobalConfig::Instance().buyGoldCost;
    if (prices.empty()) return 0;
    // The count of purchases made is the index of the next price, and the last price holds from
    // then on: with prices 10, 20 and 50, the first purchase costs 10, and the third and all later
    // ones 50.
    return prices[std::min<std::size_t>(buyCoinCount, prices.size() - 1)];
}

// The amount grows with the level and with each purchase. At level 10, with param1 100, param2 5
// and 2 purchases made, one share is 5 * 10 + 100 = 150, and the third purchase brings 150 * 3 =
// 450. The fraction is cut off only at the end.
int PlayerInfo::GetBuyCoinGetCoinNum() const {
    const GlobalConfig& config = GlobalConfig::Instance();
    const float once = config.buyCoinRewardParam2 * static_cast<float>(Level) +
                       static_cast<float>(config.buyCoinRewardParam1);
    return static_cast<int>(once * static_cast<float>(buyCoinCount + 1));
}

// The request names neither price nor amount, and buyCoinCount isn't changed here.
void PlayerInfo::SendBuyCoinMsg(NetDelegate success, NetDelegate fail) {
    Ask(NetProtocol::BUY_COIN, {}, std::move(success), std::move(fail));
}

void PlayerInfo::SendChangeNameMsg(const std::string& name, NetDelegate success, bool isChangeName) {
    const GlobalConfig& config = GlobalConfig::Instance();
    const int length = QZUtility::GetStringByteCounts(name);
    // Both limits are allowed lengths: with 4 and 12, a name of length 4 or 12 is sent.
    if (length < config.playerNameMinLength || length > config.playerNameMaxLength) {
        const char* key = isChangeName ? "dialog_input_name_tip_notify" : "dialog_input_name_tip_notify_1";
        WeakTipCtrl::Create(
            LanguageTool::GetText(key, config.playerNameMinLength, config.playerNameMaxLength));
        return;
    }
    Ask(NetProtocol::CHANGE_USER_NAME, {{"name", Typed(name)}}, std::move(success));
}

void PlayerInfo::SendChangeHeadMsg(int icon, int iconFrame, NetDelegate success, NetDelegate fail) {
    Ask(NetProtocol::CHANGE_USER_HEAD, {{"icon", icon}, {"iconFrame", iconFrame}}, std::move(success),
        std::move(fail));
}

// The code is trimmed like a name, so spaces copied along with it do no harm.
void PlayerInfo::SendGiftMsg(const std::string& code, NetDelegate success, NetDelegate fail) {
    Ask(NetProtocol::GET_GIFT, {{"code", Typed(code)}}, std::move(success), std::move(fail));
}

}  // namespace lordward
