/*
 * Lets a designer load a hero, choose one of his skills, change its times, sounds and effects, and
 * cast it in a preview. The fields write into EffectEditorMgr and are filled from its Row(), with
 * isFilling_ keeping these two directions apart. The order is fixed: a hero comes first, then a
 * skill, then casting, and loading a hero again drops the chosen skill. SaveData writes the
 * changes, and IsChanged lets the base window ask before they are lost.
 */
#include "tools/effects/effect_editor_ctrl.h"

#include <algorithm>

#include "battle/units/agent_hero.h"
#include "buff_Entity.pb.h"
#include "foundation/number_text.h"
#include "foundation/qz_debug.h"
#include "foundation/text_format.h"
#include "heroes/hero_manager.h"
#include "heroes/skill_manager.h"
#include "tools/editor/battle_editor_config_manager.h"
#include "tools/editor/battle_editor_scene.h"
#include "tools/editor/editor_file.h"
#include "tools/editor/skill_texts.h"
#include "tools/effects/effect_preview.h"
#include "ui/models/view_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_EDITOR(EffectEditorCtrl);

void EffectEditorCtrl::OnCreate() {
    EditorWindow::OnCreate();
    instance_ = this;
    // Hidden until Init, because the preview is created and the buttons are bound only there.
    panel->SetActive(false);
}

void EffectEditorCtrl::OnStart() {
    EditorWindow::OnStart();
    EffectEditorMgr::Instance().Init();
    // Init is handed over as a callback, so code in OnStart can't count on preview_ being there
    // after this call.
    BattleEditorConfigManager::Instance().Init(Bind<&EffectEditorCtrl::Init>(this));
}

void EffectEditorCtrl::Init() {
    preview_ = SceneObject::Create("EffectPreview")->Add<EffectPreview>();
    preview_->Init();
    panel->SetActive(true);
    for (const auto& hidden : {skillWnd, skillInfoContainer, tipWnd}) hidden->SetActive(false);
    BindButtons();
    BindFields();
}

void EffectEditorCtrl::BindButtons() {
    BindClick(loadModelBtn, Bind<&EffectEditorCtrl::OnLoadModel>(this));
    BindClick(useSkillBtn, Bind<&EffectEditorCtrl::OnUseSkill>(this));
    BindClick(skillIdBtn, Bind<&EffectEditorCtrl::OnGetSkills>(this));
    BindClick(closeSkBgBtn, Bind(this, [this] { skillWnd->SetActive(false); }));
    BindClick(saveDataBtn, Bind<&EffectEditorCtrl::SaveData>(this));
    BindClick(tipBtn, Bind(this, [this] { tipWnd->SetActive(true); }));
    BindClick(closeTipBtn, Bind(this, [this] { tipWnd->SetActive(false); }));
    BindClick(useLocalAudioBtn, Bind<&EffectEditorCtrl::OnUseLocalAudio>(this));
    BindClick(loadLocalAuidoBtn, [](SceneObject*) { LoadLocalAudio(); });
    // Each handler keeps its own copy of the place, which EffetSetBtn uses for both the button and
    // its window. The two lists must therefore have the same order.
    for (std::size_t place = 0; place < effectSetBtnList.size(); ++place) {
        BindClick(effectSetBtnList[place], Bind(this, [this, place] { EffetSetBtn(place); }));
    }
}

void EffectEditorCtrl::BindFields() {
    heroIdInput->onSubmit.Add(Bind<&EffectEditorCtrl::OnLoadModel>(this));
    // A skill typed by hand is taken at level 1. Text that is no number counts as skill 0, which
    // leads to a tip.
    skillIdInput->onSubmit.Add(
        Bind(this, [this] { SetCurSkill(ParseInteger<int>(skillIdInput->Text()).value_or(0), 1); }));
    BindField(skillReleaseTimeInput, &EffectEditorMgr::SetReleaseTime);
    BindField(skillHurtCountInput, &EffectEditorMgr::SetHitTimes);
    BindField(shakeCoefCountInput, &EffectEditorMgr::SetShakes);
    BindField(soundCountInput, &EffectEditorMgr::SetSounds);
    const std::pair<Ref<Input>, EffectGroup> counts[] = {
        {skillEffectCountInput, EffectGroup::Skill},
        {beAttackEffectCountInput, EffectGroup::BeAttacked},
        {prepareEffectCountInput, EffectGroup::Prepare},
        {atkPrepareEffectCountInput, EffectGroup::AttackPrepare}};
    for (const auto& [input, group] : counts) {
        // The group is copied into the handler, which runs long after the loop has ended.
        input->onChange.Add(Bind(this, [this, group = group] {
            if (!isFilling_) OnCountChange(group);
        }));
    }
    buffIdPopupInput->onChange.Add(Bind<&EffectEditorCtrl::OnBuffIdChange>(this));
    buffEffectItem->onChange = Bind(this, [this](const EffectValues& values) {
        // The id is read when the change happens, so the change goes to the effect of the buff
        // chosen last.
        EffectEditorMgr::Instance().ChangeBuffEffect(buffEffectId_, values);
    });
}

void EffectEditorCtrl::BindField(const Ref<Input>& input, void (EffectEditorMgr::*set)(const std::string&)) {
    // The setter is a pointer to a method of EffectEditorMgr and gets the whole text of the field.
    // Nothing is passed on while SetPanelShow fills the fields, as that is no change by the
    // designer.
    input->onChange.Add(Bind(this, [this, set](Input* changed) {
        if (!isFilling_) (EffectEditorMgr::Instance().*set)(changed->Text());
    }));
}

// Changes that weren't saved are undone.
void EffectEditorCtrl::OnDestroy() {
    // The base goes first: it replaces the quit handler, which would otherwise still ask IsChanged
    // and so reach for the manager disposed of below.
    EditorWindow::OnDestroy();
    EffectEditorMgr::Dispose();
}

bool EffectEditorCtrl::IsChanged() const { return EffectEditorMgr::Instance().IsChanged(); }

void EffectEditorCtrl::OnLoadModel() {
    const int heroId = ParseInteger<int>(heroIdInput->Text()).value_or(0);
    if (heroId == 0) WeakTipCtrl::CreateTip("effect_editor_no_hero");
    // The old hero is removed before the new id is looked up, so an unknown id or text that is no
    // number loads nothing in his place.
    preview_->RemoveHero();
    heroId_ = heroId;
    // The shown skill belonged to the hero before.
    skillId_ = 0;
    skillIdBtn->GetBelow<Label>(true)->SetTextKey("effect_editor_skill");
    skillInfoContainer->SetActive(false);
    if (const HeroEntity* row = HeroManager::Instance().GetHeroConfigById(heroId)) preview_->LoadHero(*row);
}

void EffectEditorCtrl::OnGetSkills() {
    // GetHeroSkills uses the hero without a check, so it must not be reached without one.
    if (!preview_->Hero()) {
        WeakTipCtrl::CreateTip("effect_editor_no_model");
        return;
    }
    skillWnd->SetActive(true);
    GetHeroSkills();
}

void EffectEditorCtrl::GetHeroSkills() {
    constexpr int lastSkill = 5;
    SceneObject* list = skillGrid->Owner();
    // Entries are hidden and kept for reuse. The name holds both skill and level, for instance
    // 20004+1, so an entry found by name already has the right label and click handler.
    for (SceneObject* entry : list->Children()) entry->SetActive(false);
    for (const SkillLevelEntity* row : preview_->Hero()->skills) {
        const int skillId = row->SkillId(), level = row->Level();
        // Only skills whose last four digits are at most 5 are listed: 20004 gives 4 and is shown,
        // 20006 gives 6 and is left out.
        if (skillId % 10000 > lastSkill) continue;
        const std::string name = FormatText("{0}+{1}", skillId, level);
        SceneObject* entry = list->Child(name);
        if (!entry) {
            entry = preSkillObj->Copy(list);
            entry->SetName(name);
            entry->GetBelow<Label>(true)->SetText(name);
            BindClick(entry, Bind(this, [this, skillId, level] { SetCurSkill(skillId, level); }));
        }
        entry->SetActive(true);
    }
    skillGrid->Reposition();
}

void EffectEditorCtrl::SetCurSkill(int skillId, int level) {
    skillWnd->SetActive(false);
    if (skillId == 0) WeakTipCtrl::CreateTip("effect_editor_no_skill");
    // If the manager refuses the skill, skillId_, skillLv_ and the shown fields stay as they were.
    if (!EffectEditorMgr::Instance().SetCurSkill(heroId_, skillId, level)) {
        WeakTipCtrl::CreateTip("effect_editor_unknown_skill");
        return;
    }
    skillId_ = skillId;
    skillLv_ = level;
    skillIdBtn->GetBelow<Label>(true)->SetText(FormatText("{0}+{1}", skillId, level));
    skillInfoContainer->SetActive(true);
    // Both calls read Row() of the manager, so they have to come after its SetCurSkill.
    SetPanelShow();
    SetBuffIdPopupList();
}

void EffectEditorCtrl::SetPanelShow() {
    const SkillLevelEntity& row = EffectEditorMgr::Instance().Row();
    // Holds back the handlers from BindFields. Otherwise a count set here could reach
    // OnCountChange and cut effects of the skill that is just being shown.
    isFilling_ = true;
    skillReleaseTimeInput->SetText(SkillTexts::Number(row.SkillReleaseTime()));
    skillHurtCountInput->SetText(SkillTexts::Numbers(row.DamageCount()));
    skillEffectCountInput->SetText(std::to_string(row.SkillEffect().size()));
    // The struck unit has a single effect id instead of a list, and 0 stands for none.
    beAttackEffectCountInput->SetText(row.BeAttackerEffect() != 0 ? "1" : "0");
    prepareEffectCountInput->SetText(std::to_string(row.PrepareEffect().size()));
    atkPrepareEffectCountInput->SetText(std::to_string(row.AttackPrepareEffect().size()));
    shakeCoefCountInput->SetText(SkillTexts::Shakes(row.shakecoefcount()));
    const BaseEntity::SkillSound& sounds = row.skillsound();
    // The three groups are the sounds of preparing, of the attack and on the struck unit, in this
    // order. A skill with only an attack sound reads "|hit,0,1|", so the place of a group tells
    // its kind.
    const std::string groups =
        FormatText("{0}|{1}|{2}", SkillTexts::Sounds(sounds.preparesound()),
                   SkillTexts::Sounds(sounds.attacksound()), SkillTexts::StruckSound(sounds));
    // Without any sound only the two separators are left, and the field is shown empty instead.
    soundCountInput->SetText(groups == "||" ? "" : groups);
    isFilling_ = false;
    EffectSet(EffectGroup::Skill).Init(EffectGroup::Skill, row.SkillEffect().size());
    EffectSet(EffectGroup::BeAttacked).Init(EffectGroup::BeAttacked, 1);
    EffectSet(EffectGroup::Prepare).Init(EffectGroup::Prepare, row.PrepareEffect().size());
    EffectSet(EffectGroup::AttackPrepare).Init(EffectGroup::AttackPrepare, row.AttackPrepareEffect().size());
    effectTable->RepositionLater();
}

EffectEditorEffectSet& EffectEditorCtrl::EffectSet(EffectGroup group) const {
    // The group's value is the index, so the windows must be listed in the order of EffectGroup. A
    // list that is too short makes at() throw.
    return *effectSetWnd.at(std::size_t(group))->Get<EffectEditorEffectSet>();
}

void EffectEditorCtrl::OnCountChange(EffectGroup group) {
    constexpr std::size_t most = 30;
    // Indexed by the group as well, so this order also has to follow EffectGroup.
    const Ref<Input>* const inputs[] = {&skillEffectCountInput, &beAttackEffectCountInput,
                                        &prepareEffectCountInput, &atkPrepareEffectCountInput};
    // There is always one effect on the struck unit.
    std::size_t count = 1;
    if (group != EffectGroup::BeAttacked) {
        const std::string& text = (*inputs[std::size_t(group)])->Text();
        const auto typed = ParseInteger<std::size_t>(text);
        if (!typed) QZDebug::LogCG("skillHurt 转换出错" + text);
        // Typing 50 gives 30, and 0 leaves no effect. A text that is no number, also an empty one,
        // is logged and counts as 1.
        count = std::min(typed.value_or(1), most);
    }
    // The manager's effects are cut before the set is built again, so that both go by the same
    // count.
    EffectEditorMgr::Instance().CutEffects(group, count);
    EffectSet(group).Init(group, count);
    effectTable->RepositionLater();
}

void EffectEditorCtrl::EffetSetBtn(std::size_t place) {
    const Ref<SceneObject>& wnd = effectSetWnd.at(place);
    const bool isOpen = !wnd->IsActiveSelf();
    wnd->SetActive(isOpen);
    // A negative height turns the button upside down while its window is open.
    effectSetBtnList[place]->SetLocalScale({1, isOpen ? -1 : 1, 1});
    effectTable->RepositionLater();
}

void EffectEditorCtrl::SetBuffIdPopupList() {
    const auto& buffs = EffectEditorMgr::Instance().Row().BuffId();
    buffIdPopupInput->Owner()->SetActive(!buffs.empty());
    // Hidden at first, so the effect of the previous skill's buff doesn't stay on screen when this
    // skill has none.
    buffEffectItem->Owner()->SetActive(false);
    if (buffs.empty()) return;
    std::vector<std::string> items;
    for (int id : buffs) items.push_back(std::to_string(id));
    buffIdPopupInput->SetItems(items);
    buffIdPopupInput->SetValue(items.front());
}

void EffectEditorCtrl::OnBuffIdChange() {
    const auto buffId = ParseInteger<int>(buffIdPopupInput->Value());
    const BuffEntity* buff = buffId ? HeroManager::Instance().GetBuffConfigById(*buffId) : nullptr;
    // The item is shown again only when both the buff and its effect are found; each early return
    // leaves it hidden.
    buffEffectItem->Owner()->SetActive(false);
    if (!buff) {
        WeakTipCtrl::CreateTip("effect_editor_no_buff");
        return;
    }
    buffEffectId_ = buff->BuffEffect();
    if (!ViewManager::Instance().GetEffectEntityById(buffEffectId_)) {
        WeakTipCtrl::CreateTip("effect_editor_no_buff_effect");
        return;
    }
    buffEffectItem->Owner()->SetActive(true);
    buffEffectItem->Init(buffEffectId_, true);
}

void EffectEditorCtrl::OnUseSkill() {
    if (!preview_->Hero() || skillId_ == 0) {
        // A missing hero is reported before a missing skill, since a skill can't be chosen from
        // the list without him.
        WeakTipCtrl::CreateTip(preview_->Hero() ? "effect_editor_no_skill" : "effect_editor_no_model");
        return;
    }
    // The row comes from SkillManager and not from EffectEditorMgr. Changes must therefore reach
    // that table at once to be seen in the preview before saving, as the test
    // AHeroPlaysWhatIsChanged expects.
    const SkillLevelEntity* row = SkillManager::Instance().GetSkillLevelConfig(skillId_, skillLv_);
    // The tip appears only when Cast refuses; a row that isn't found ends the call without one.
    if (row && !preview_->Cast(*row)) WeakTipCtrl::CreateTip("effect_editor_too_far");
}

void EffectEditorCtrl::OnUseLocalAudio() {
    useLocalAudio = !useLocalAudio;
    useLocalAudioBtn->Child("tip")->SetActive(useLocalAudio);
}

void EffectEditorCtrl::SaveData() { EditorFile::TellSaved(EffectEditorMgr::Instance().SaveJson()); }

}  // namespace lordward
