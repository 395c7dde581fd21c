/*
 * Lists an artifact's attributes in pooled rows, each holding a title or a name with a value and
 * perhaps a next value. Callers start with Clear, add rows from top to bottom and end with Finish,
 * which lays out the grid and settles the scroll position; ShowAll does this for a whole artifact.
 * The Add methods take their rows from Next, and each row resets all its parts when filled, since
 * it may have been used before.
 */
#include "powers/artifacts/artifact_attr_list.h"

#include <utility>

#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "powers/artifacts/artifact_manager.h"
#include "ui/display/attribute_texts.h"

namespace lordward {

REGISTER_COMPONENT(ArtifactAttrCtr);
REGISTER_COMPONENT(ArtifactAttrList);

namespace {

// The colours of talents that are awake, still asleep, and only for one hero.
constexpr const char *awake = "42C515", *asleep = "507DA6", *exclusive = "FFB800";

// Uses the label's colour markup: "42C515" and "+5" give "[42C515]+5[-]".
std::string Colored(const char* color, const std::string& text) {
    return FormatText("[{0}]{1}[-]", color, text);
}

std::string ValueOf(const BaseEntity_AddBattleProp& bonus, int decimals = 0) {
    return "+" + GameUtil::GetAttributeValue(bonus.Attr(), bonus.Value(), decimals);
}

// A text in green or grey, as the talent is awake or asleep.
std::string ColoredAs(const ArtifactTalenInfo& talent, int level, const std::string& text) {
    // A talent with an attribute carries its own flag; one without is awake from its unlock level
    // on, so level 20 suffices for an unLockLevel of 20.
    return Colored((talent.prop ? talent.isActivate : level >= talent.unLockLevel) ? awake : asleep, text);
}

// A talent without an attribute raises a skill, shown as one step.
std::string ValueOf(const ArtifactTalenInfo& talent) { return talent.prop ? ValueOf(*talent.prop) : "+1"; }

}  // namespace

void ArtifactAttrCtr::OnCreate() {
    // The places from the layout are kept because Show moves both parts relative to them; shifting
    // from the current place would add up each time a row is reused.
    valuePlace_ = attrVal->Owner()->LocalPosition();
    arrowPlace_ = arrow->LocalPosition();
}

void ArtifactAttrCtr::ShowTitle(const std::string& text) {
    // Empties the other parts and hides the arrow. It has to come before the title is set, because
    // Show clears the title too.
    Show("", "", "");
    title->SetText(text);
}

void ArtifactAttrCtr::Show(const std::string& name, const std::string& value, const std::string& next) {
    title->SetText("");
    attrName->SetText(name);
    attrVal->SetText(value);
    nextVal->SetText(next);
    arrow->SetActive(!next.empty());
    // The value moves left by roomForNext only when a next value needs the space.
    attrVal->Owner()->SetLocalPosition(valuePlace_ - Vector3(next.empty() ? 0 : roomForNext, 0, 0));
    // Without a value before it, the next value also takes that value's room.
    constexpr float roomOfValue = 56;
    arrow->SetLocalPosition(arrowPlace_ - Vector3(value.empty() ? roomOfValue : 0, 0, 0));
}

void ArtifactAttrList::OnCreate() { rows_ = ObjectPool::Create(row->Owner()); }

void ArtifactAttrList::Clear() { rows_->RecycleItems(); }

ArtifactAttrCtr& ArtifactAttrList::Next() {
    SceneObject* cell = rows_->GetItem(grid);
    // A recycled row may stand anywhere among the grid's children. Moving it to the last index, 4
    // of 5 children, keeps the rows in the order they were added.
    cell->SetSiblingIndex(static_cast<int>(grid->Owner()->Children().size()) - 1);
    return *cell->Get<ArtifactAttrCtr>();
}

void ArtifactAttrList::AddTitle(std::string_view key) { Next().ShowTitle(LanguageTool::GetText(key)); }

void ArtifactAttrList::Add(const std::string& name, const std::string& value, const std::string& next) {
    Next().Show(name, value, next);
}

void ArtifactAttrList::Finish(const std::string& uuid) {
    grid->Reposition();
    // exchange stores the new id and returns the old one. The same artifact keeps its scroll
    // position, merely brought back within bounds; a different one starts afresh.
    if (std::exchange(uuid_, uuid) == uuid) {
        scrollView->RestrictWithinBounds(true);
    } else {
        scrollView->ResetPosition();
    }
}

void ArtifactAttrList::AddBase(const BattlePropList& attributes) {
    for (const auto& bonus : attributes) Add(GameUtil::GetAttributeText(bonus.Attr()), ValueOf(bonus));
}

void ArtifactAttrList::AddSteps(const BattlePropList& now, const BattlePropList& next) {
    // Entries are paired by position, so both lists need the same attributes in the same order.
    // The longer list's surplus is left out.
    for (int i = 0; i < now.size() && i < next.size(); ++i) {
        const auto valueOf = [&](const auto& bonus) {
            return GameUtil::GetAttributeValue(bonus.Attr(), bonus.Value(), 0);
        };
        // Only growth is shown: 120 to 150 gets an arrow and a next value, 120 to 120 just the
        // value.
        const bool isMore = next[i].Value() > now[i].Value();
        Add(GameUtil::GetAttributeText(now[i].Attr()), valueOf(now[i]), isMore ? valueOf(next[i]) : "");
    }
}

void ArtifactAttrList::AddTalent(const ArtifactTalenInfo& talent, int level) {
    Add(talent.GetAttrName(level), ColoredAs(talent, level, ValueOf(talent)));
}

void ArtifactAttrList::AddTalents(const ArtifactTalenInfo* now, const ArtifactTalenInfo* drawn, int level) {
    const auto textOf = [&](const ArtifactTalenInfo* talent) {
        // A dash stands for a missing talent, so the text is never empty and the arrow shows even
        // without a drawn talent.
        if (!talent) return std::string("–");
        const std::string name =
            talent->prop ? GameUtil::GetAttributeText(talent->prop->Attr()) : talent->skillType;
        return ColoredAs(*talent, level, name + " " + ValueOf(*talent));
    };
    // Either talent may be missing, but not both. At level 10 with an unlock level of 20, a title
    // with the 20 goes above the row.
    const int unlockLevel = (now ? now : drawn)->unLockLevel;
    if (level < unlockLevel) Next().ShowTitle(LanguageTool::GetText("level_limit_open", unlockLevel));
    // The middle value stays empty, which lets the arrow move into its room between the two
    // talents.
    Add(textOf(now), "", textOf(drawn));
}

void ArtifactAttrList::AddExclusiveSkill(const ArtifactInfo::SkillInfo& skill, int level) {
    const std::string name =
        LanguageTool::GetText(FormatText("artifact_exclusive_skill_fun_desc_{0}", skill.skillId));
    // Below the skill's level the text names the level still needed, and the name isn't coloured
    // here.
    Add(level < skill.level ? LanguageTool::GetText("artifact_talen_no_level", name, skill.level)
                            : Colored(exclusive, name),
        "");
}

void ArtifactAttrList::AddExclusive(const ArtifactInfo& artifact, int skillLevel) {
    if (!artifact.a_config) return;
    for (const auto& bonus : artifact.a_config->ExclusiveBattleProp()) {
        Add(Colored(exclusive, GameUtil::GetAttributeText(bonus.Attr())), Colored(exclusive, ValueOf(bonus)));
    }
    for (const auto& skill : artifact.GetExclusiveSkill()) {
        // skillLevel decides which skills are listed, the artifact's own level how they look. With
        // 60 and 30, a skill of level 40 is listed as not yet reached, and one of level 70 is left
        // out.
        if (skill.level <= skillLevel) AddExclusiveSkill(skill, artifact.level);
    }
}

void ArtifactAttrList::AddStars(const ArtifactInfo& artifact) {
    for (const ArtifactStarEntity* star :
         ArtifactManager::Instance().GetArtifactStarActiveList(artifact.id)) {
        // A star is represented by the first of its extra bonuses, so its row must have at least
        // one.
        const auto& bonus = star->ExtraBattleProp()[0];
        const std::string name = GameUtil::GetAttributeText(bonus.Attr());
        // Star 3 counts as reached from a starLevel of 3; until then the name comes with the star
        // it needs, and the value is greyed.
        const bool isReached = artifact.starLevel >= star->Star();
        Add(isReached ? Colored(awake, name)
                      : LanguageTool::GetText("artifact_star_no_level", name, star->Star()),
            Colored(isReached ? awake : asleep, ValueOf(bonus, 2)));
    }
}

void ArtifactAttrList::ShowAll(const ArtifactInfo& artifact) {
    Clear();
    AddTitle("artifact_info_base_attr");
    AddBase(artifact.curAttrList);
    if (!artifact.talentList.empty()) AddTitle("artifact_info_strength_attr");
    // An artifact whose config grants no talents gets a title that says so.
    if (artifact.q_config && artifact.q_config->TalentCount() < 1) AddTitle("artifact_no_attr");
    for (const ArtifactTalenInfo& talent : artifact.talentList) AddTalent(talent, artifact.level);
    // The heading is added only if there is an exclusive bonus or skill to put under it.
    const bool hasMore = artifact.a_config && !artifact.a_config->ExclusiveBattleProp().empty();
    if (hasMore || !artifact.GetExclusiveSkill().empty()) {
        AddTitle("artifact_info_exclusive_attr");
        // With the highest level as the limit, skills that the artifact hasn't reached yet are
        // listed too.
        AddExclusive(artifact, ArtifactManager::Instance().maxLevel());
    }
    if (artifact.CanHaveStars()) {
        AddTitle("star_active");
        AddStars(artifact);
    }
    Finish(artifact.uuId);
}

}  // namespace lordward
