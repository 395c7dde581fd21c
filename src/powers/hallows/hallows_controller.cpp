/*
 * Shows one hallow at a time, with a tab for each, and sends the requests to wake it or raise its
 * level. SetCurEntity stores the chosen row and fills the panel from it; whether HeroManager has
 * information on the hallow decides between the sleeping and the awake half. Purifying is left to
 * its own component, which reports back through onChange so that tabs, attributes and power
 * follow. Changing the tab or closing the panel first passes through that component's Leave,
 * because a result may still wait there.
 */
#include "powers/hallows/hallows_controller.h"

#include <cmath>

#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "heroes/hero_manager.h"
#include "holy_device_entity.pb.h"
#include "holy_device_level_entity.pb.h"
#include "net/ask.h"
#include "net/codes/powers.h"
#include "powers/hallows/hallow_results.h"
#include "ui/controls/red_point.h"
#include "ui/display/colors.h"
#include "ui/display/icon_atlases.h"
#include "ui/lists/cells.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/navigation/opens.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(HallowsController);
OPENS(Pyx, HallowsController);

namespace {

// How many heroes of a camp the player has, and how many stars these have together.
int HeroesOf(int camp) { return HeroManager::Instance().CampHeros()[camp]; }
int StarsOf(int camp) { return HeroManager::Instance().CampHeroStars()[camp]; }

}  // namespace

void HallowsController::OnCreate() {
    UIRootComponent::OnCreate();
    // Closing goes through Leave as well, so a good result that waits is not lost without a
    // question.
    SetWndPanelCloseEvent(Bind(this, [this] { purify->Leave(Bind<&HallowsController::End>(this)); }));
    BindClick(summonBtn, Bind<&HallowsController::OnSummon>(this));
    for (const auto& button : {levelBtn, levelUnBtn})
        BindClick(button, Bind<&HallowsController::OnLevel>(this));
    // The listener is added before the first hallow is set. It must not fire without a row, since
    // ShowAttributes reads it unchecked.
    purify->onChange.Add(Bind(this, [this] {
        ShowTabs();
        ShowAttributes();
    }));
    const auto& hallows = HeroManager::Instance().GetHolyDevices();
    // With no hallows the row stays unset, and ShowData then returns at once.
    if (!hallows.empty()) SetCurEntity(*hallows.front());
}

void HallowsController::ShowTabs() {
    const HeroManager& heroes = HeroManager::Instance();
    FillCells(tabGrid, tabItem, heroes.GetHolyDevices(), [&](TabItem& tab, const HolyDeviceEntity* hallow) {
        tab.Init(LanguageTool::GetText(hallow->Name()), hallow->Camp(), Bind<&HallowsController::OnTab>(this),
                 GameUtil::GetCampSpriteName(hallow->Camp()));
        tab.SetSelect(hallow == row_);
        // Either reason is enough for a red point: the hallow can rise a level, or it can be
        // purified.
        tab.SetRed(heroes.CanUpgradePyx(hallow->Camp()) || heroes.CanBaptizePyx(*hallow));
    });
}

void HallowsController::OnTab(int camp) {
    const HolyDeviceEntity* hallow = HeroManager::Instance().GetHolyDeviceEntityByCamp(camp);
    // A tap on the tab already chosen does nothing, so it neither resets the turning nor drops a
    // waiting result.
    if (!hallow || hallow == row_) return;
    // The switch is only handed over here. If the player is asked and stays, the row and the tabs
    // remain unchanged.
    purify->Leave(Bind(this, [this, hallow] { SetCurEntity(*hallow); }));
}

void HallowsController::SetCurEntity(const HolyDeviceEntity& entity) {
    // The row has to be set before purify->Show, which fires onChange at once and so runs ShowTabs
    // and ShowAttributes on it.
    row_ = &entity;
    turner->Reset();
    std::vector<int> prices;
    for (const auto& cost : entity.DailyPurifyCost()) prices.push_back(cost.Type());
    AddCostInfo(prices);
    purify->Show(entity);
    ShowData();
    const HolyDeviceInfo* info = HeroManager::Instance().GetHolyDeviceInfo(entity.Camp());
    // ShowAttributes has already begun to count from the previous hallow's power. Showing the
    // value at once, after that, ends the count, so the number doesn't run between two different
    // hallows. A sleeping hallow shows 0.
    power->Show(info ? info->BattleSword : 0);
}

void HallowsController::ShowData() {
    if (!row_) return;
    const HeroManager& heroes = HeroManager::Instance();
    const int camp = row_->Camp();
    const HolyDeviceInfo* info = heroes.GetHolyDeviceInfo(camp);
    ShowTabs();
    hallow->SetSprite(FormatText("hallow_{0}", camp));
    GameUtil::SetSpriteState(hallow.Get(), !info);
    GameUtil::SetCampSprite(campIcon.Get(), camp);
    nameLab->SetText(LanguageTool::GetText(row_->Name()));
    levelLab->SetText(info ? LanguageTool::GetText("level_format", info->Level) : "");
    desc->SetText(LanguageTool::GetText(FormatText("pyx_des_{0}", camp)));
    campDesc->SetText(LanguageTool::GetText("camp_hero_add", Coded{GameUtil::GetCampName(camp, true)}));
    const HolyDeviceLevelEntity* level = info ? heroes.GetHolyDeviceLevelEntity(camp, info->Level) : nullptr;
    // The ratio is rounded to a whole percentage: 0.125 is shown as +13%. A sleeping hallow, a
    // missing row and a ratio of 0 leave the label empty.
    ratioLab->SetText(level && level->AddPropRatio() > 0
                          ? FormatText("+{0}%", std::lround(level->AddPropRatio() * 100))
                          : "");
    summonObj->SetActive(!info);
    unlockObj->SetActive(info != nullptr);
    if (info) {
        ShowAwake(StarsOf(camp));
        ShowAttributes();
    } else {
        ShowSleeping(HeroesOf(camp));
    }
    // ShowCosts renews the prices and buttons only. Calling Show here instead would throw away a
    // result that waits.
    purify->ShowCosts();
}

// The same comparison decides colour, button text and red point, and OnSummon repeats it for the
// tap. With 3 heroes of 5 needed the button leads to summoning; from 5 on it removes the seal.
void HallowsController::ShowSleeping(int heroes) {
    const int needed = row_->UnlockHeroCount();
    const Coded count{FormatText(heroes < needed ? "[FF5A4A]{0}[-]" : "[FFB700]{0}[-]", heroes)};
    summonCondition->SetText(LanguageTool::GetText("hallows_summon_1", count, needed));
    summonLab->SetText(
        LanguageTool::GetText("hallows_summon_2", Coded{GameUtil::GetCampName(row_->Camp(), true)}));
    summonBtnLab->SetText(LanguageTool::GetText(heroes < needed ? "go_to_summon" : "remove_seal"));
    GameUtil::SetRedPoint(summonBtn.Get(), heroes >= needed);
}

// Needs an awake hallow, as the information is used without a check; ShowData calls it only then.
void HallowsController::ShowAwake(int stars) {
    const HeroManager& heroes = HeroManager::Instance();
    const int level = heroes.GetHolyDeviceInfo(row_->Camp())->Level;
    const HolyDeviceLevelEntity* next = heroes.GetHolyDeviceLevelEntity(row_->Camp(), level + 1);
    // Without a row for the next level the hallow can't rise, and the whole level part is hidden.
    // Otherwise exactly one of the two buttons shows, depending on the stars.
    levelObj->SetActive(next != nullptr);
    if (!next) return;
    const bool isEnough = stars >= next->HeroStars();
    levelBtn->SetActive(isEnough);
    levelUnBtn->SetActive(!isEnough);
    GameUtil::SetRedPoint(levelBtn.Get(), isEnough);
    const Coded count{FormatText(isEnough ? "[FFB700]{0}[-]" : "[FF5A4A]{0}[-]", stars)};
    addLevelCondition->SetText(
        LanguageTool::GetText("add_level_tip1", Coded{GameUtil::GetCampName(row_->Camp(), true)}) + " " +
        LanguageTool::GetText("add_level_tip2", count, next->HeroStars()));
}

void HallowsController::ShowAttributes() {
    const HolyDeviceInfo* info = HeroManager::Instance().GetHolyDeviceInfo(row_->Camp());
    if (!info) return;
    const auto& offered = purify->Offered();
    FillCells(attrGrid, attrItem, row_->DailyPurifyProp(),
              [&](HallowsLevelAddPropCtrl& item, const auto& bonus) {
                  // Refresh empties the change label, so it must come before SetChangeInfo.
                  // Attributes without an offered change then show none, even when the cell showed
                  // one before.
                  item.Refresh(*info, bonus.Attr());
                  const auto change = offered.find(bonus.Attr());
                  if (change != offered.end()) item.SetChangeInfo(change->second);
              });
    // The count starts from the number on screen, so a purifying or a new level is seen as a
    // movement.
    power->CountTo(info->BattleSword);
}

void HallowsController::OnSummon() {
    if (HeroesOf(row_->Camp()) < row_->UnlockHeroCount()) {
        GotoFucManager::Instance().GotoFunctionOfId(WndType::SummonAltar);
        return;
    }
    const auto succeed = [this] {
        // Switching the effect off first makes it start anew, even if it is still active from an
        // earlier time.
        effect->SetActive(false);
        effect->SetActive(true);
        // The row is the same, but the hallow now has information, so setting it again turns the
        // panel from the sleeping half to the awake one.
        SetCurEntity(*row_);
        HallowSealCtrl::Create(*row_);
    };
    AskWithMask(NetProtocol::HOLY_DEVICE_SEAL_REMOVE, {{"camp", row_->Camp()}}, Bind(this, succeed));
}

// Serves both level buttons and therefore checks the stars itself. A missing next level and too
// few stars each have their own tip, and in both cases no request is sent.
void HallowsController::OnLevel() {
    const HeroManager& heroes = HeroManager::Instance();
    const int camp = row_->Camp(), level = heroes.GetHolyDeviceInfo(camp)->Level + 1;
    const HolyDeviceLevelEntity* next = heroes.GetHolyDeviceLevelEntity(camp, level);
    if (!next || StarsOf(camp) < next->HeroStars()) {
        WeakTipCtrl::CreateTip(next ? "server_error_message_2704" : "server_error_message_2703");
        return;
    }
    const auto succeed = [this] {
        // The hallow is looked up again when the reply comes, because the note takes the level it
        // finds as the new one and compares it with the level below.
        if (const auto* info = HeroManager::Instance().GetHolyDeviceInfo(row_->Camp()))
            HallowsLevelCtr::Create(*info);
    };
    AskWithMask(NetProtocol::HOLY_DEVICE_ADD_LEVEL, {{"camp", camp}, {"level", level}}, Bind(this, succeed));
}

}  // namespace lordward
