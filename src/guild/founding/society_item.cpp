/*
 * Draws one guild's row and hands taps to the callback; it sends no request itself. SetInfo fills
 * the whole row, while SetApplyStatus can be called later to redraw the buttons alone. Of the
 * three buttons at most one is shown.
 */
#include "guild/founding/society_item.h"

#include <algorithm>

#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "player/player_info.h"

namespace lordward {

REGISTER_COMPONENT(SocietyItem);

namespace {

bool MeetsLimits(const SocietyListItem& guild) {
    const PlayerInfo& player = PlayerInfo::Instance();
    return player.Level >= guild.levelLimit && player.battleSword >= guild.swordLimit;
}

// Reaching the limit is enough, as in MeetsLimits: with a limit of 30, an own value of 29 turns it
// red and 30 leaves it white.
void ShowLimit(Label& label, std::int64_t limit, std::int64_t own) {
    label.SetText(std::to_string(limit));
    label.SetColor(own < limit ? Rgb(0xff6a5a) : kWhite);
}

}  // namespace

void SocietyItem::OnCreate() {
    BindClick(applyBtn, Bind(this, [this] { backFun_(true); }));
    BindClick(addBtn, Bind(this, [this] { backFun_(true); }));
    BindClick(cancelBtn, Bind(this, [this] { backFun_(false); }));
}

void SocietyItem::SetInfo(const SocietyListItem& guild, BackFun callback) {
    id_ = guild.id;
    backFun_ = std::move(callback);
    iconCtrl->Init(guild.badge);
    nameLab->SetText(guild.name);
    memberNumLab->SetText(FormatText("{0}/{1}", guild.memberCount, guild.GetMaxNumberNum()));
    levelLab->SetText(LanguageTool::GetText("level_format", guild.level));
    allSwordLab->SetText(std::to_string(guild.totalSword));
    ShowLimit(*levelLimitLab, guild.levelLimit, PlayerInfo::Instance().Level);
    ShowLimit(*swordLimitLab, guild.swordLimit, PlayerInfo::Instance().battleSword);
    std::string notice = guild.notify.empty() ? LanguageTool::GetText("society_no_notify") : guild.notify;
    std::ranges::replace(notice, '\n', ' ');  // the row has room for one line only
    notifyLab->SetText(std::move(notice));
    SetApplyStatus(guild);
}

void SocietyItem::SetApplyStatus(const SocietyListItem& guild) {
    // At status 0 a player who meets the limits joins at once, and others may still apply. At
    // status 1 everybody has to apply; any other status shows no button.
    const bool joinsAtOnce = guild.joinStatus == 0 && MeetsLimits(guild);
    const bool isRead = !joinsAtOnce && (guild.joinStatus == 0 || guild.joinStatus == 1);
    addBtn->SetActive(joinsAtOnce);
    applyBtn->SetActive(isRead && !guild.applyStatus);
    cancelBtn->SetActive(isRead && guild.applyStatus);
    // Grey is a look and blocks no tap here: SocietyListWnd::Select answers it with a tip.
    for (const auto& button : {addBtn, applyBtn})
        button->Get<Sprite>()->SetLook(guild.isFull() ? Look::Grey : Look::Normal);
}

}  // namespace lordward
