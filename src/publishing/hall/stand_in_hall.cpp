#include "publishing/hall/stand_in_hall.h"

#include "foundation/json_utility.h"
#include "net/hooks.h"
#include "net/web_utility.h"
#include "publishing/hooks.h"
#include "publishing/stand_in_answer.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

void StandInHall::Open(HallArguments& arguments, SystemDelegate::VoidDelegate onOpen,
                       SystemDelegate::StringDelegate onMessage) {
    if (!arguments.IsComplete()) arguments = {1, "hall_" + netHooks.uniqueId(), "stand-in", "stand-in"};
    onMessage_ = std::move(onMessage);
    AnswerAsKit([onOpen = std::move(onOpen)](bool isRefused) {
        if (!isRefused) onOpen();
    });
}

void StandInHall::Send(const std::string& message) {
    const JsonValue json = JsonUtility::ToObject(message);
    const JsonValue param = JsonUtility::ToObject(WebUtility::UrlDecode(json.Get("param").GetString()));
    AnswerAsKit(Bind(this, [this, command = json.Get("cmd").GetString(), param](bool isRefused) {
        OnAnswer(command, param, isRefused);
    }));
}

void StandInHall::OnAnswer(const std::string& command, const JsonValue& param, bool isRefused) {
    if (isRefused) WeakTipCtrl::CreateTip("stand_in_refused");
    if (command == "buy_vip") {
        if (!isRefused) ++purchases_;
        return onMessage_(R"({"cmd":"buy_vip_close"})");
    }
    if (command != "pay" || isRefused) return;
    // The address of an order names it: ".../ORDER/PRODUCT".
    const std::string url = param.Get("goodstokenurl").GetString();
    const std::size_t product = url.rfind('/'), order = url.rfind('/', product - 1);
    const std::string orderNo = url.substr(order + 1, product - order - 1);
    publishingHooks.onKitPaid(JsonUtility::ToString(JsonValue()
                                                        .Add("orderNo", orderNo)
                                                        .Add("orderToken", "hall")
                                                        .Add("packageName", "lordward")
                                                        .Add("productId", url.substr(product + 1))
                                                        .Add("storeOrderNo", "H-" + orderNo)));
}

void StandInHall::LoadUserInfo(const HallArguments&, SystemDelegate::NetDelegate onInfo) {
    constexpr int yearly = 2, super = 3;  // who buys again gets more
    const JsonValue info = JsonValue()
                               .Add("nickname", "Player")
                               .Add("blue_vip_level", purchases_ > 0 ? 1 : 0)
                               .Add("is_blue_vip", purchases_ > 0)
                               .Add("is_blue_year_vip", purchases_ >= yearly)
                               .Add("is_super_blue_vip", purchases_ >= super);
    AnswerAsKit([info, onInfo = std::move(onInfo)](bool isRefused) {
        if (!isRefused) onInfo(info);
    });
}

}  // namespace lordward
