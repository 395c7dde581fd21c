/*
 * Plays the hall inside the game, without a socket. Requests are answered through AnswerAsKit,
 * which may also report a refusal. Purchases are counted for each account in Preferences, and
 * LoadUserInfo derives the membership from that count, so a purchase shows when the game next
 * loads the user's data. Open must come before Send, because it stores the delegate that OnAnswer
 * calls.
 */
#include "publishing/hall/stand_in_hall.h"

#include "foundation/json_utility.h"
#include "foundation/number_text.h"
#include "net/hooks.h"
#include "net/web_utility.h"
#include "publishing/hooks.h"
#include "publishing/preferences.h"
#include "publishing/stand_in_answer.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

namespace {

// The key for the number of memberships that an account has bought. The number is kept for later runs.
std::string PurchasesKey(const std::string& openId) { return "hallPurchases_" + openId; }

int PurchasesOf(const std::string& openId) {
    // An account without a readable number counts as having bought nothing.
    return ParseInteger<int>(Preferences::Get(PurchasesKey(openId))).value_or(0);
}

}  // namespace

void StandInHall::Open(HallArguments& arguments, SystemDelegate::VoidDelegate onOpen,
                       SystemDelegate::StringDelegate onMessage) {
    // This writes into the caller's account, so a game started without the hall's arguments still
    // gets a complete one. Complete arguments are kept.
    if (!arguments.IsComplete()) arguments = {1, "hall_" + netHooks.uniqueId(), "stand-in", "stand-in"};
    onMessage_ = std::move(onMessage);
    AnswerAsKit([onOpen = std::move(onOpen)](bool isRefused) {
        // After a refusal onOpen isn't called, so QQGameMgr doesn't load the membership.
        if (!isRefused) onOpen();
    });
}

void StandInHall::Send(const std::string& message) {
    const JsonValue json = JsonUtility::ToObject(message);
    // QQGameMgr::Ask has put the parameters in as encoded text, so they are decoded and parsed on
    // their own.
    const JsonValue param = JsonUtility::ToObject(WebUtility::UrlDecode(json.Get("param").GetString()));
    AnswerAsKit(Bind(this, [this, command = json.Get("cmd").GetString(), param](bool isRefused) {
        OnAnswer(command, param, isRefused);
    }));
}

void StandInHall::OnAnswer(const std::string& command, const JsonValue& param, bool isRefused) {
    if (isRefused) WeakTipCtrl::CreateTip("stand_in_refused");
    if (command == "buy_vip") {
        const std::string openId = param.Get("openid").GetString();
        if (!isRefused) Preferences::Set(PurchasesKey(openId), std::to_string(PurchasesOf(openId) + 1));
        // The window closes after a refusal too. The count is written first, because this message
        // makes the game load the membership again.
        return onMessage_(R"({"cmd":"buy_vip_close"})");
    }
    if (command != "pay" || isRefused) return;
    // The address of an order contains its number: ".../ORDER/PRODUCT".
    const std::string url = param.Get("goodstokenurl").GetString();
    // For "x/77/gem" the slashes are at 4 and 1, so the order number is the 2 characters from 2,
    // "77", and the product is "gem".
    const std::size_t product = url.rfind('/'), order = url.rfind('/', product - 1);
    const std::string orderNo = url.substr(order + 1, product - order - 1);
    publishingHooks.onKitPaid(JsonUtility::ToString(JsonValue()
                                                        .Add("orderNo", orderNo)
                                                        .Add("orderToken", "hall")
                                                        .Add("packageName", "lordward")
                                                        .Add("productId", url.substr(product + 1))
                                                        .Add("storeOrderNo", "H-" + orderNo)));
}

void StandInHall::LoadUserInfo(const HallArguments& player, SystemDelegate::NetDelegate onInfo) {
    constexpr int yearly = 2, super = 3;  // a second and a third purchase bring a better membership
    const int purchases = PurchasesOf(player.openId);
    // One purchase makes a member, two add the yearly flag and three the super flag; the level
    // stays 1 however many follow.
    const JsonValue info = JsonValue()
                               .Add("nickname", "Player")
                               .Add("blue_vip_level", purchases > 0 ? 1 : 0)
                               .Add("is_blue_vip", purchases > 0)
                               .Add("is_blue_year_vip", purchases >= yearly)
                               .Add("is_super_blue_vip", purchases >= super);
    AnswerAsKit([info, onInfo = std::move(onInfo)](bool isRefused) {
        if (!isRefused) onInfo(info);
    });
}

}  // namespace lordward
