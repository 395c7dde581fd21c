/*
 * Shows the guild's gift boxes as rows with a countdown, together with the score that fills the
 * big box. ShowData copies the unexpired boxes from SocietyManager into gifts_, and the list's
 * cells are filled from that copy by index. Two kinds of timer run side by side: a row's Tick
 * renews its own countdown, while the panel's Tick rebuilds the list once a box has expired.
 * Opening a box and looking up its log go by the box's id, not by the row's place.
 */
#include "guild/gifts/society_gift_controller.h"

#include <algorithm>

#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/text_format.h"
#include "foundation/time_utility.h"
#include "guild/gifts/society_gift_log_ctrl.h"
#include "guild/society_manager.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/guild.h"
#include "net/game_manager.h"
#include "society_gift_entity.pb.h"
#include "ui/display/item_texts.h"

namespace lordward {

REGISTER_COMPONENT(SocietyGiftItem);
REGISTER_COMPONENT(SocietyGiftController);

void SocietyGiftItem::OnCreate() {
    BindClick(getBtn, Bind<&SocietyGiftItem::OnGet>(this));
    BindClick(lookUpBtn, Bind<&SocietyGiftItem::OnLookUp>(this));
    CallLater(Bind<&SocietyGiftItem::Tick>(this), 1, 1);
}

void SocietyGiftItem::SetInfo(const SocietyGiftInfo& gift) {
    id_ = gift.id;
    endTime_ = gift.endTime;
    // Without this call the row would show the former box's time until the timer's next tick.
    Tick();
    getBtn->SetActive(!gift.received);
    getedObj->SetActive(gift.received);
    lookUpBtn->SetActive(gift.received);
    if (!KnapsackManager::Instance().GetItem_tab(gift.giftId)) return;
    const Color color = GameUtil::GetItemQualityColor(gift.giftId);
    const int quality = GameUtil::GetItemQuality(gift.giftId);
    nameLab->SetText(FormatText("【{0}】{1}", GameUtil::GetEquipQualityName(quality),
                                GameUtil::GetItemNameById(gift.giftId)));
    nameLab->SetColor(color);
    giverLab->SetText(gift.name);
    boxIcon->SetSprite(FormatText(gift.received ? "box_{0}_gray" : "box_{0}", gift.type));
    boxBg->SetColor(gift.received ? Rgb(0xd6d6d6) : color);
    numLab->SetText(
        FormatText("{0}/{1}", gift.receivedCount, SocietyManager::Instance().GetSocietyMemberNum()));
    const SocietyGiftEntity* row = SocietyManager::Instance().GetSocietyGift(gift.giftId);
    scoreLab->SetText(row ? FormatText("x{0}", row->Score()) : "");
}

void SocietyGiftItem::Tick() {
    // An expired box stands at zero until the panel drops it from the list.
    const std::int64_t left = std::max<std::int64_t>(endTime_ - GameManager::Instance().GetCurrentTime(), 0);
    // At least one hour, so the ring's fill below can't divide by zero. With 24 hours valid and 6
    // left the ring stands at 6 / 24 = 0.25.
    const int hours = std::max(GlobalConfig::Instance().societyGiftValidTime, 1);
    timeLab->SetText(TimeUtility::ConvertTimeFromTimeSpan(left));
    timeRing->SetFill(float(left) / float(hours * TimeUtility::hour));
}

// If the server refuses, the player has opened the box on another device, or the box has expired.
void SocietyGiftItem::OnGet() {
    Ask(NetProtocol::ON_SOCIETY_GIFE_OPEN, {{"id", id_}}, nullptr,
        [] { Ask(NetProtocol::ON_SOCIETY_GIFE_LOAD); });
}

void SocietyGiftItem::OnLookUp() {
    // The row keeps the id and not the box, so the box is looked up again; if it has gone from the
    // manager meanwhile, no window opens.
    const auto& gifts = SocietyManager::Instance().GetGiftInfoList();
    if (const auto gift = gifts.find(id_); gift != gifts.end()) SocietyGiftLogCtrl::Create(gift->second);
}

void SocietyGiftController::Create() { UIComponent::Create<SocietyGiftController>(PATH); }

void SocietyGiftController::OnCreate() {
    GuildPanel::OnCreate();
    BindClick(openBtn, [] { Ask(NetProtocol::ON_SOCIETY_GIFE_ONE_OPEN); });
    CallLater(Bind<&SocietyGiftController::Tick>(this), 1, 1);
}

void SocietyGiftController::Tick() {
    const std::int64_t now = GameManager::Instance().GetCurrentTime();
    // ShowData leaves expired boxes out of gifts_, so one expiry rebuilds the list once and not
    // again at the next tick.
    if (std::ranges::any_of(gifts_, [now](const auto& gift) { return gift.IsOver(now); })) ShowData();
}

void SocietyGiftController::ShowData() {
    const SocietyManager& guild = SocietyManager::Instance();
    gifts_.clear();
    const std::int64_t now = GameManager::Instance().GetCurrentTime();
    for (const auto& [id, gift] : guild.GetGiftInfoList()) {
        if (!gift.IsOver(now)) gifts_.push_back(gift);
    }
    // The list may fill a cell after this method has returned, hence the lambda reads the member
    // gifts_ and no local.
    const auto fill = [this](SceneObject* cell, int index) {
        cell->Get<SocietyGiftItem>()->SetInfo(At(gifts_, index));
    };
    const int count = int(gifts_.size());
    list->Show(Bind(this, fill), count);
    noneObj->SetActive(gifts_.empty());

    const GlobalConfig& settings = GlobalConfig::Instance();
    const int score = guild.giftScore(), most = settings.societySuperGiftScore;
    scoreLab->SetText(FormatText("{0}/{1}", score, most));
    // A score of 30 out of 120 gives 0.25; if the settings hold no positive maximum, the bar stays
    // empty instead of dividing by zero. UpdateSlider reads this value back, so it has to be set
    // first.
    scoreBar->SetValue(most > 0 ? float(score) / float(most) : 0);
    UpdateSlider();
    numLimitLab->SetText(FormatText("{0}/{1}", count, settings.societyGiftMaxCount));
    openBtn->SetActive(score >= most);
    openGrayBtn->SetActive(score < most);
}

// The mark stands at the end of the bar's gold part; the bar is bent like a parabola.
void SocietyGiftController::UpdateSlider() {
    constexpr float length = 442, bend = 0.000943f;
    // x runs from -221 to 221 with zero at the bar's middle. At 0.25 it is 110.5 - 221 = -110.5,
    // and the height is 0.000943 * 110.5 * 110.5, about 11.5; at the middle it is 0.
    const float value = scoreBar->Value(), x = value * length - length / 2;
    scoreMark->SetLocalPosition({x, bend * x * x, 0});
    // No mark below one percent, nor on a full bar.
    scoreMark->SetActive(value >= 0.01f && value < 1);
}

}  // namespace lordward
