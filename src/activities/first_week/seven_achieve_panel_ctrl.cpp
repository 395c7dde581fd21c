/*
 * Runs the window of the first week: a strip of days, tabs for the types of goals within a day,
 * the rows of the chosen tab and the score boxes. Choosing a day rebuilds types_ and the tabs,
 * choosing a tab picks the rows, and both end in ShowData, which redraws from ActivityManager.
 * curSelectDay_ and types_ link these steps, so they must be set before anything is drawn. A
 * countdown closes the window when the week ends.
 */
#include "activities/first_week/seven_achieve_panel_ctrl.h"

#include "achieve_week_box_entity.pb.h"
#include "achieve_week_entity.pb.h"
#include "activities/activity_manager.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "hero_entity.pb.h"
#include "heroes/hero_manager.h"
#include "player/player_info.h"
#include "ui/controls/red_point.h"
#include "ui/display/hero_texts.h"
#include "ui/display/item_texts.h"
#include "ui/lists/cells.h"
#include "ui/navigation/opens.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(SAPageCtrl);
REGISTER_COMPONENT(SevenAchievePanelCtrl);

namespace {

ActivityManager& Activities() { return ActivityManager::Instance(); }

// Serves both as the registered check and as the guard in OpenGoals; the tip appears if the caller
// asks for it.
bool IsWeekOn(const GotoFucManager::Values&, bool tip) {
    const bool isOn = Activities().GetSevenAchieveEndTimeSpan() > 0;
    if (!isOn && tip) WeakTipCtrl::CreateTip("activity_end");
    return isOn;
}

GotoFucManager::Opened OpenGoals(const GotoFucManager::Values& values) {
    if (!IsWeekOn(values, true)) return GotoFucManager::Opened::Nothing;
    SevenAchievePanelCtrl::Create();
    return GotoFucManager::Opened::Window;
}

// The initializer does the registering when the program loads its statics; the value itself isn't
// read. Because of the &&, the check is registered only if RegisterPanel returns true.
[[maybe_unused]] const bool opensGoals =
    RegisterPanel<SevenAchievePanelCtrl>(WndType::SevenAchieve, &OpenGoals) &&
    GotoFucManager::RegisterCheck(WndType::SevenAchieve, &IsWeekOn);

}  // namespace

void SAPageCtrl::SetData(int day, bool isChosen, Callback<void(SceneObject*)> onChoose) {
    constexpr float faded = 0.5f;
    const int today = Activities().CurAchieveWeekDay();
    const GlobalConfig& config = GlobalConfig::Instance();
    // Days count from 1 and the config lists from 0. Day 0 would wrap to a huge index, which the
    // size tests below turn into the fallback icon and an empty name.
    const auto place = static_cast<std::size_t>(day - 1);
    nameLab->SetText(LanguageTool::GetText("day_format", day));
    icon->SetSprite(place < config.achieveWeekTabIcons.size()
                        ? GameUtil::GetItemIconOfId(config.achieveWeekTabIcons[place])
                        : "null");
    iconNameLab->SetText(place < config.achieveWeekTabName.size()
                             ? LanguageTool::GetText(config.achieveWeekTabName[place])
                             : "");
    lockObj->SetActive(day > today);
    icon->SetAlpha(day > today ? faded : 1);
    // A day with a reward to take gets the size_21 mark; otherwise a marked day shows as news.
    GameUtil::SetRedPoint(Owner(), Activities().GetSevenAchieveDayRedByDay(day), false,
                          Activities().HasSevenAchieveReward(day) ? RedPoint::size_21 : RedPoint::news);
    ground->SetSprite(isChosen ? "row_chosen" : "row");
    // Tomorrow can be opened for a look although it has a lock: on day 3, days 1 to 4 react to a
    // tap and day 5 doesn't.
    BindClick(Owner(), day <= today + 1 ? std::move(onChoose) : Callback<void(SceneObject*)>());
}

void SevenAchievePanelCtrl::Create() { UIComponent::Create<SevenAchievePanelCtrl>(PATH); }

void SevenAchievePanelCtrl::OnCreate() {
    UIComponent::OnCreate();
    SetModelAndBg();
    // This also builds the tabs and draws the window. It relies on curSelectDay_ not being 1 yet,
    // since OnSelectedPage returns at once for the day already chosen.
    OnSelectedPage(1);
    title3->Begin(PlayerInfo::Instance().GetSevenAchieveEndTime(),
                  Bind<&SevenAchievePanelCtrl::OnOver>(this));
}

// Shows the hero whom the player gets at the end of the week.
void SevenAchievePanelCtrl::SetModelAndBg() {
    const int hero = At(GlobalConfig::Instance().achieveWeekSendHero, 0);
    title1->SetText(FormatText("{0} [ffb700]{1}[-]", LanguageTool::GetText("seven_achieve_title_7"),
                               LanguageTool::GetText("seven_achieve_title_5")));
    title2->SetText(LanguageTool::GetText("seven_achieve_title_8", GameUtil::GetItemNameById(hero)));
    heroSp->SetSprite(FormatText("hero_{0}", hero));
    const HeroEntity* row = HeroManager::Instance().GetHeroConfigById(hero);
    // The config may have no row for this hero; the quality then stays empty.
    qualitySp->SetText(row ? GameUtil::GetHeroQualityTxt(row->Quality()) : "");
}

void SevenAchievePanelCtrl::ShowData() {
    ShowDays();
    ShowRows();
    ShowAchieveBox();
}

void SevenAchievePanelCtrl::ShowDays() {
    std::vector<int> days;
    for (int day = 1; day <= Activities().GetSevenAchieveTodays(); ++day) days.push_back(day);
    FillCells(pageGrid, pageItemPrefab, days, [this](SAPageCtrl& page, int day) {
        page.SetData(day, day == curSelectDay_, Bind(this, [this, day] { OnSelectedPage(day); }));
    });
}

void SevenAchievePanelCtrl::OnSelectedPage(int day) {
    // A second tap on the chosen day would otherwise rebuild the tabs and throw the player back to
    // the first one.
    if (day == curSelectDay_) return;
    curSelectDay_ = day;
    types_.clear();
    std::vector<TabStrip::Tab> tabs;
    // A day without goals gives null, which leaves types_ and the tabs empty; no tab is chosen and
    // ShowRows shows an empty list.
    if (const auto* rows = Activities().GetAchieveWeekDayDicByDay(day)) {
        for (const auto& [type, entities] : *rows) {
            // types_ and tabs grow together, so that tab i stands for types_[i].
            // OnSelectedContentPage, ShowRows and the red dots depend on this.
            types_.push_back(type);
            // The rows of a type share a tab, whose title comes from the first of them.
            tabs.push_back({At(entities, 0)->TypeDes()});
        }
    }
    contentPageCtrlList->Init(tabs, Bind<&SevenAchievePanelCtrl::OnSelectedContentPage>(this),
                              tabs.empty() ? TabStrip::none : 0);
    ShowData();
}

// After the player has looked at the offers, they aren't new any more today.
void SevenAchievePanelCtrl::OnSelectedContentPage(int number) {
    if (At(types_, number) == SevenAchieveType::SpecialPriceGoods) {
        Activities().SetSetSevenAchieveClick(curSelectDay_);
    }
    // The new tab has another list, so the scroll position of the old one has no meaning for it.
    contentItemSV->ResetPosition();
    ShowData();
}

void SevenAchievePanelCtrl::ShowRows() {
    const int chosen = contentPageCtrlList->Chosen();
    // Without a chosen tab there is no entry in types_ to look up, so an empty list is used.
    const auto rows = chosen == TabStrip::none
                          ? WeekGoals::Rows()
                          : Activities().GetAchieveWeekDayTypeConfigs(curSelectDay_, At(types_, chosen));
    FillCells(contentItemGrid, contentItemPrefab, rows,
              [](SAContentItemCtrl& cell, const AchieveWeekEntity* row) { cell.SetData(*row); });
    // Renews the marks of the other tabs too, not just the chosen one. Offers are marked as news,
    // the other types with a red dot.
    for (int i = 0; i < static_cast<int>(types_.size()); ++i) {
        const bool isRed = Activities().GetSevenAchieveTypeRedByType(curSelectDay_, types_[i]);
        types_[i] == SevenAchieveType::SpecialPriceGoods ? contentPageCtrlList->SetNews(i, isRed)
                                                         : contentPageCtrlList->SetRed(i, isRed);
    }
}

void SevenAchievePanelCtrl::ShowAchieveBox() {
    std::vector<ScoreBox> boxes;
    for (const AchieveWeekBoxEntity* row : Activities().GetAchieveWeekBoxList()) {
        boxes.push_back({row->Id(), row->Target(), Activities().IsWeekBoxOpened(row->Id()),
                         RewardsOf(row->rewardinfo())});
    }
    // Must come before the next statement, which moves boxes away and could leave it empty.
    boxSliderObj->Owner()->SetActive(!boxes.empty());
    boxSliderObj->Show(LanguageTool::GetText("growup_value"), Activities().achieveWeekScore, std::move(boxes),
                       Bind<&SevenAchievePanelCtrl::OnBoxClick>(this));
}

void SevenAchievePanelCtrl::OnBoxClick(int id) { Activities().SendSevenAchieveBoxMsg(id, nullptr, nullptr); }

void SevenAchievePanelCtrl::OnOver() {
    // The same tip that IsWeekOn gives to a player who tries to open the window after the week.
    WeakTipCtrl::CreateTip("activity_end");
    End();
}

}  // namespace lordward
