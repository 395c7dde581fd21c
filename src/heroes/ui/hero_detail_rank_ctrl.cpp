/*
 * Runs the page on which a hero fills its heraldry slots, rises to the next grade, and studies or
 * awakens talents. Refresh redraws the slots and the grade toggles and then selects curGrade_,
 * which through OnTog shows the skill and talents of that grade. A tap on a slot or a talent opens
 * a window that is given callbacks into this page, and those send the requests. The guide point in
 * point_ can lead the player through an inlay; it goes away after an inlay or when another hero is
 * shown.
 */
#include "heroes/ui/hero_detail_rank_ctrl.h"

#include <algorithm>
#include <map>

#include "base_entity.pb.h"
#include "config/language_tool.h"
#include "heraldry_entity.pb.h"
#include "hero_grade_entity.pb.h"
#include "heroes/hero_manager.h"
#include "heroes/ui/grow_show_tips_ctr.h"
#include "heroes/ui/hero_detail_heraldry_ctrl.h"
#include "heroes/ui/hero_detail_talent_ctrl.h"
#include "heroes/ui/maybe_up.h"
#include "heroes/ui/skill_tips_ctr.h"
#include "items/knapsack_manager.h"
#include "net/codes/heroes.h"
#include "ui/controls/help_controller.h"
#include "ui/controls/red_point.h"
#include "ui/navigation/goto_fuc_manager.h"

namespace lordward {

REGISTER_COMPONENT(HeroDetailRankCtrl);

namespace {

// Whether the bag can fill a slot after the slots before it were filled. `spent` collects the items for all
// of them.
bool Reserve(int heraldryId, std::map<int, int>& spent) {
    // Asks for the new items on top of those already promised. With one heraldry in the bag and
    // two slots that want it, the first slot takes it; for the second the question is 1 + 1 = 2,
    // which fails, so it has to be composed.
    const auto has = [&](int item, int count) {
        return KnapsackManager::Instance().IsItemEnough(item, spent[item] + count);
    };
    if (has(heraldryId, 1)) {
        ++spent[heraldryId];
        return true;
    }
    const HeraldryEntity* row = HeroManager::Instance().GetHeraldryConfigById(heraldryId);
    // An empty cost means that the heraldry can't be composed, not that it is free; all_of alone
    // would accept the empty list.
    if (!row || row->CostInfo().empty()) return false;
    // Everything is checked before anything is booked, so a slot that fails takes nothing away
    // from the later ones.
    if (!std::ranges::all_of(row->CostInfo(), [&](auto& cost) { return has(cost.Type(), cost.Num()); })) {
        return false;
    }
    for (const auto& cost : row->CostInfo()) spent[cost.Type()] += cost.Num();
    return true;
}

}  // namespace

void HeroDetailRankCtrl::OnCreate() {
    BindClick(breachBtn, Bind<&HeroDetailRankCtrl::Breach>(this));
    BindClick(oneKeyInlayBtn, Bind<&HeroDetailRankCtrl::OneKeyInlay>(this));
    BindClick(awakenHelpBtn, [] { HelpController::Create("help_desc_hero_awkaken", true); });
    for (int i = 0; i < static_cast<int>(heraldrys.size()); ++i) {
        BindClick(heraldrys[static_cast<std::size_t>(i)], Bind(this, [this, i] { OnHeraldry(i); }));
    }
    for (int i = 0; i < static_cast<int>(talents.size()); ++i) {
        BindClick(talents[static_cast<std::size_t>(i)], Bind(this, [this, i] { OnTalent(i); }));
    }
    // Grades count from 1 and toggles from 0, so grade 1 belongs to togs[0].
    for (int grade = 1; grade <= static_cast<int>(togs.size()); ++grade) {
        togs[static_cast<std::size_t>(grade) - 1]->onChange.Add(Bind(this, [this, grade](Toggle* tog) {
            if (tog->Value()) OnTog(grade);
        }));
    }
}

void HeroDetailRankCtrl::Refresh() {
    const HeroInfo* hero = Hero();
    if (!hero) return;
    SetHeraldry(*hero);
    RefreshTogs(*hero);
    // For another hero, or a new grade, the page opens at the grade whose talents can be learnt now.
    const bool isOther = std::exchange(shownHero_, HeroId()) != HeroId();
    // The exchange stands before isOther on purpose: behind it, `||` would skip it for another
    // hero and shownGrade_ would keep the old hero's grade.
    if (std::exchange(shownGrade_, hero->grade) != hero->grade || isOther) {
        // With 5 toggles, hero grade 1 gives 0 and is raised to 1, grade 4 gives 3, and grade 8
        // gives 7 and is lowered to 5. There must be at least one toggle, or the limits of clamp
        // would cross.
        curGrade_ = std::clamp(hero->grade - 1, 1, int(togs.size()));
    }
    if (isOther) HidePoint();
    Toggle& tog = *togs[static_cast<std::size_t>(curGrade_) - 1];
    // Setting a toggle that is already on changes nothing, so its grade is redrawn directly;
    // otherwise SetValue reaches OnTog through the listener.
    if (tog.Value()) OnTog(curGrade_);
    tog.SetValue(true);
}

void HeroDetailRankCtrl::SetHeraldry(const HeroInfo& hero) {
    const HeroManager& heroes = HeroManager::Instance();
    currStage->SetText(
        LanguageTool::GetText("hero_rank_curr_stage_value", heroes.GetStage(hero.heroId, 0, 0)));
    heroAwaken->SetText(std::to_string(hero.awakenValue));
    const std::vector<int> wanted = hero.GetShownHeraldry();
    // Slots beyond the end of `wanted` are left as they were.
    for (std::size_t i = 0; i < heraldrys.size() && i < wanted.size(); ++i) {
        heraldrys[i]->Init(static_cast<int>(i) + 1, hero, wanted[i]);
        heraldryStepIcons[i]->SetSprite(heraldrys[i]->IsOpen() ? "yx_sx_jj2" : "yx_sx_jj");
    }
    // Decides which of the two buttons is shown, never both. A hero with all ranks counts as full
    // whatever its slots hold, and hasNext then tells whether the breach button can be pressed.
    const bool isFull = hero.HasAllRanks() || hero.heraldrys.size() >= heraldrys.size();
    const bool hasNext = hero.HasNextRank();
    // Needs the slots as the loop above has set them up for this hero.
    const bool canInlay = std::ranges::any_of(heraldrys, [](auto& slot) { return slot->CanInlay(); });
    breachBtn->SetActive(isFull);
    breachBtn->Get<Button>()->SetUsable(hasNext);
    breachBtnLab->SetText(LanguageTool::GetText(hasNext ? "hero_rank_breach" : "hero_rank_full"));
    GameUtil::SetRedPoint(breachBtn.Get(), hasNext);
    oneKeyInlayBtn->SetActive(!isFull);
    oneKeyInlayBtn->Get<Button>()->SetUsable(canInlay);
    const bool mayInlay = GotoFucManager::Instance().IsLevelFull(WndType::Rune, false);
    GameUtil::SetRedPoint(oneKeyInlayBtn.Get(), canInlay && mayInlay);
}

void HeroDetailRankCtrl::RefreshTogs(const HeroInfo& hero) {
    for (int grade = 1; grade <= static_cast<int>(togs.size()); ++grade) {
        SceneObject* tog = togs[static_cast<std::size_t>(grade) - 1]->Owner();
        const HeroGradeEntity* row =
            HeroManager::Instance().GetHeroGradeConfigByHeroId(hero.heroId, grade, 0);
        // A grade without a config row has no toggle, and `has` gives false for it.
        tog->SetActive(row);
        // Takes a member function of HeroInfo, so that one search serves both marks: it asks
        // whether any talent of this grade has that status.
        const auto has = [&](auto status) {
            return row && std::ranges::any_of(row->TalentSkills(), [&](int talent) {
                       return (hero.*status)(talent, row->UnlockSkillId(), grade);
                   });
        };
        GameUtil::SetRedPoint(tog, has(&HeroInfo::GetRedStatus));
        GameUtil::SetMaybeUp(tog, has(&HeroInfo::GetMaybeUpStatus));
    }
}

void HeroDetailRankCtrl::OnTog(int grade) {
    const HeroInfo* hero = Hero();
    // Kept for Refresh, which selects this grade again, and for OnTalent, which opens talents
    // under it.
    curGrade_ = grade;
    const HeroGradeEntity* row =
        hero ? HeroManager::Instance().GetHeroGradeConfigByHeroId(hero->heroId, grade, 0) : nullptr;
    if (row) ShowGrade(*hero, *row);
}

void HeroDetailRankCtrl::ShowGrade(const HeroInfo& hero, const HeroGradeEntity& row) {
    skill->Owner()->SetActive(row.UnlockSkillId() > 0);
    skill->SetInfo(row.UnlockSkillId(), hero.heroId, Bind(this, [this](int skillId, int level) {
                       SkillTipsCtr::Create(HeroId(), skillId, level);
                   }));
    // The tip names the stage of the grade after this one. For the row of grade 2, a hero of grade
    // 1 sees the unlock tip and one of grade 2 the upgrade tip; from grade 3 on the line is empty,
    // as it also is when the stage is 0. A grade that teaches nothing says so in any case.
    const int stage = HeroManager::Instance().GetStage(hero.heroId, row.Grade() + 1, 0);
    const bool isLocked = hero.grade <= row.Grade() && stage > 0;
    const bool doesTeach = row.UnlockSkillId() > 0 || !row.TalentSkills().empty();
    const char* tip = hero.grade < row.Grade() ? "hero_talent_unlock_tip" : "hero_talent_upgrade_tip";
    talentTip->SetText(!doesTeach ? LanguageTool::GetText("hero_talent_none")
                       : isLocked ? LanguageTool::GetText(tip, stage)
                                  : "");
    for (std::size_t i = 0; i < talents.size(); ++i) {
        // The size of a protobuf field is signed, hence cmp_less. Talents beyond the items on the
        // page aren't shown.
        const bool isShown = std::cmp_less(i, row.TalentSkills().size());
        talents[i]->Owner()->SetActive(isShown);
        if (isShown) {
            talents[i]->Init(hero, row.TalentSkills()[static_cast<int>(i)], row.Grade(), row.UnlockSkillId());
        }
    }
    talentGrid->Reposition();
}

void HeroDetailRankCtrl::OnHeraldry(int place) {
    const HeroInfo* hero = Hero();
    if (!hero) return;
    // The callback keeps the place, not the heraldry: Inlay reads the slot again when the player
    // confirms.
    heraldryPanel_ = HeroDetailHeraldryCtrl::Create(*hero, *heraldrys[static_cast<std::size_t>(place)],
                                                    Bind(this, [this, place] { Inlay(place); }));
}

// A missing heraldry is first made from its fragments.
void HeroDetailRankCtrl::Inlay(int place) {
    const BaseHeraldryItem& slot = *heraldrys[static_cast<std::size_t>(place)];
    const int heraldryId = slot.HeraldryId();
    // Hero, heraldry and slot number are fixed now. When composing comes first, this runs on its
    // answer, and by then the page may show another hero.
    const auto inlay = [this, heroId = HeroId(), heraldryId, index = slot.Slot()] {
        AskFor(heroId, NetProtocol::ON_HERO_INLAY_HERALDRY, Bind<&HeroDetailRankCtrl::OnInlaid>(this),
               {{"heraldryId", heraldryId}, {"index", index}});
    };
    if (KnapsackManager::Instance().IsItemEnough(heraldryId, 1)) return inlay();
    lordward::Ask(NetProtocol::ON_HERO_COMPOSE_HERALDRY,
                  {{"heraldryId", heraldryId}, {"disPlay", 1}, {"num", 1}}, Bind(this, inlay));
}

void HeroDetailRankCtrl::OneKeyInlay() {
    if (!GotoFucManager::Instance().IsLevelFull(WndType::Rune, true)) return;
    JsonValue slots = JsonValue::Array();
    std::map<int, int> spent;
    for (const auto& slot : heraldrys) {
        // Reserve must stand last because it books items: a slot that isn't open would otherwise
        // use up what a later one needs.
        if (!slot->IsOpen() || !Reserve(slot->HeraldryId(), spent)) continue;
        JsonValue entry;
        entry.Add("index", slot->Slot()).Add("heraldryId", slot->HeraldryId());
        slots.Add(entry);
    }
    if (slots.GetLength() < 1) return;
    Ask(NetProtocol::ON_HERO_ONE_KEY_INLAY_HERALDRY, Bind<&HeroDetailRankCtrl::OnInlaid>(this),
        {{"heraldryInfo", slots}});
}

void HeroDetailRankCtrl::OnInlaid(const HeroInfo& old, const HeroInfo& now) {
    HidePoint();
    GrowShowTipsCtr::CreateByAttr(LanguageTool::GetText("grow_show_heraldry_inlay"), old, now);
}

// Points at the first slot that can be filled, or at the breach button when there is none. The
// action then moves the point to the confirm button of the window that OnHeraldry has opened;
// without a window it stays where it is.
void HeroDetailRankCtrl::ShowWay() {
    const auto slot = std::ranges::find_if(heraldrys, [](auto& one) { return one->CanInlay(); });
    if (slot == heraldrys.end()) return (void)PointAt(breachBtn.Get());
    PointAt((*slot)->Owner())->action = Bind(this, [this] {
        if (heraldryPanel_) PointAt(heraldryPanel_->confirmBtn.Get());
    });
}

WeakGuidePoint* HeroDetailRankCtrl::PointAt(SceneObject* target) {
    // Removes the former point first, so that two don't lead the player at once.
    HidePoint();
    point_ = WeakGuidePoint::Create(target, target);
    return point_.Get();
}

void HeroDetailRankCtrl::HidePoint() {
    if (point_) point_->Owner()->Destroy();
}

void HeroDetailRankCtrl::Breach() {
    Ask(NetProtocol::ON_HERO_UPGRADE_GRADE, Bind<&HeroDetailRankCtrl::ShowRise>(this));
}

void HeroDetailRankCtrl::OnTalent(int place) {
    const HeroTalentItem& talent = *talents[static_cast<std::size_t>(place)];
    // The window gets curGrade_, which must be the grade that the talent items show; OnTog sets
    // both.
    HeroDetailTalentCtrl::Create(HeroId(), talent.SkillId(), curGrade_, talent.Levels(),
                                 Bind<&HeroDetailRankCtrl::Study>(this),
                                 Bind<&HeroDetailRankCtrl::Awaken>(this));
}

void HeroDetailRankCtrl::ShowTalent(int skillId) {
    if (OpenTalent(skillId)) return;
    // The talent may belong to a grade that isn't shown now.
    for (std::size_t i = 0; i < togs.size(); ++i) {
        const HeroGradeEntity* row =
            HeroManager::Instance().GetHeroGradeConfigByHeroId(HeroId(), int(i) + 1, 0);
        if (!row || std::ranges::count(row->TalentSkills(), skillId) == 0) continue;
        // Must come before the second try: through OnTog it fills the items with the talents of
        // this grade, among which OpenTalent then searches.
        togs[i]->SetValue(true);
        return (void)OpenTalent(skillId);
    }
}

// Opens a talent if it is among the shown ones; tells whether it was. The hero's own artifact may have
// replaced it with another one.
bool HeroDetailRankCtrl::OpenTalent(int skillId) {
    // Replaced here and not in ShowTalent, whose search through the config rows needs the id as it
    // was passed in.
    if (const HeroInfo* hero = Hero()) skillId = hero->GetExclusiveSkillId(skillId);
    for (std::size_t i = 0; i < talents.size(); ++i) {
        // A hidden item may still hold a skill of a grade shown before, so it doesn't count.
        if (!talents[i]->Owner()->IsActiveSelf() || talents[i]->SkillId() != skillId) continue;
        OnTalent(int(i));
        return true;
    }
    return false;
}

void HeroDetailRankCtrl::Study(int skillId) {
    RaiseTalent(NetProtocol::ON_HERO_UPGRADE_SKILL, skillId, "grow_show_study_success");
}

void HeroDetailRankCtrl::Awaken(int skillId) {
    RaiseTalent(NetProtocol::ON_HERO_SKILL_AWAKE, skillId, "hero_skill_awaken_success");
}

void HeroDetailRankCtrl::RaiseTalent(int code, int skillId, const char* note) {
    // Keeps the pointer and not a copy of the text, so `note` must live until the answer arrives;
    // the callers pass string literals.
    const auto done = [note] { GrowShowTipsCtr::CreateByAttr(LanguageTool::GetText(note)); };
    Ask(code, Bind(this, done), {{"skillId", skillId}});
}

}  // namespace lordward
