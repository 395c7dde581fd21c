/*
 * Opens a window that lists who has opened one box. Create builds the window first and then asks
 * the server for the log, so the rows come only when OnLoaded gets the reply. The box travels
 * along in the callbacks, since a row shows its item and giver next to the taker's name.
 */
#include "guild/gifts/society_gift_log_ctrl.h"

#include "foundation/player_text.h"
#include "foundation/time_utility.h"
#include "net/ask.h"
#include "net/codes/guild.h"
#include "ui/display/item_texts.h"

namespace lordward {

REGISTER_COMPONENT(SocietyGiftLogItem);
REGISTER_COMPONENT(SocietyGiftLogCtrl);

void SocietyGiftLogItem::SetInfo(const JsonValue& taker, const SocietyGiftInfo& gift) {
    nameLab->SetText(PlayerText(taker.Get("gpName")));
    giverLab->SetText(gift.name);
    itemLab->SetText(GameUtil::GetItemNameById(gift.giftId));
    itemLab->SetColor(GameUtil::GetItemQualityColor(gift.giftId));
    timeLab->SetText(TimeUtility::GetTimeShortText(taker.Get("receivedTime").GetLong()));
}

void SocietyGiftLogCtrl::Create(const SocietyGiftInfo& gift) {
    auto* window = UIComponent::Create<SocietyGiftLogCtrl>(PATH);
    // The box is captured by value, as the caller's reference may be gone when the reply comes.
    Ask(NetProtocol::ON_SOCIETY_GIFE_LOG, {{"id", gift.id}},
        Bind(window, [window, gift](const JsonValue& reply) { window->OnLoaded(reply, gift); }));
}

void SocietyGiftLogCtrl::OnCreate() {
    GuildPanel::OnCreate();
    BindClick(closeBtn, Bind<&SocietyGiftLogCtrl::End>(this));
}

void SocietyGiftLogCtrl::OnLoaded(const JsonValue& reply, const SocietyGiftInfo& gift) {
    const JsonValue takers =
        GameUtil::GetServerJsonToData(reply, NetCall::ON_SOCIETY_TECHNOLOGY_GIFT_LOG).Get("receivedGamers");
    if (!takers.IsArray()) return;
    // Cells may be filled after OnLoaded has returned, so the lambda holds its own takers and box.
    const auto fill = [takers, gift](SceneObject* cell, int index) {
        cell->Get<SocietyGiftLogItem>()->SetInfo(takers.Get(index), gift);
    };
    list->Init(Bind(this, fill), takers.GetLength());
}

}  // namespace lordward
