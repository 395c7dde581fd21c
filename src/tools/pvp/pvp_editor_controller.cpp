/*
 * Runs the window in which an attacker and defenders try out skills while a designer edits the
 * attacker's chosen skill. Loading a hero fills a list of skills, the choice from it sets
 * attackSkill_ or defendSkill_, and the buttons play that skill on stage_. Values typed in the
 * fields take a longer way: they go to the records, LoadLocalData writes the records over the
 * tables, and only then does the play start. isTyped_ tells whether that way is needed. The
 * waiting steps run through StartRefresh, which lets one at a time be under way.
 */
#include "tools/pvp/pvp_editor_controller.h"

#include "base_entity.pb.h"
#include "buff_Entity.pb.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "engine/core/guard.h"
#include "foundation/number_text.h"
#include "foundation/text_format.h"
#include "hero_entity.pb.h"
#include "heroes/hero_manager.h"
#include "heroes/skill_manager.h"
#include "net/platform_meta_data.h"
#include "pvp/simulation/pvp_logic_player.h"
#include "skill_entity.pb.h"
#include "skill_level_entity.pb.h"
#include "tools/editor/battle_editor_config_manager.h"
#include "tools/editor/battle_editor_scene.h"
#include "tools/editor/editor_file.h"
#include "tools/editor/local_data_manager.h"
#include "tools/editor/skill_texts.h"
#include "tools/pvp/pvp_editor_config_manager.h"
#include "ui/dialogs/confirm_dlg.h"
#include "ui/models/view_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_EDITOR(PvpEditorController);

namespace {

bool IsOfPvp(int skillId) {
    const SkillEntity* skill = SkillManager::Instance().GetSkillConfigById(skillId);
    // Both ends count, so this relies on the order of the enumerators in BaseEntity: the types of
    // skill listed here must lie between the two.
    return skill && skill->Type() >= BaseEntity::BattleNormalAttack &&
           skill->Type() <= BaseEntity::BattleTalentSkill;
}

void ReportMissingBuffs(const SkillLevelEntity& row) {
    for (int buffId : row.BuffId()) {
        if (HeroManager::Instance().GetBuffConfigById(buffId)) continue;
        WeakTipCtrl::Create(LanguageTool::GetText("pvp_editor_missing_buff", row.SkillId(), buffId));
    }
}

}  // namespace

void PvpEditorController::OnCreate() {
    EditorWindow::OnCreate();
    instance_ = this;
    panel->SetActive(false);
}

void PvpEditorController::OnStart() {
    EditorWindow::OnStart();
    BattleEditorConfigManager::Instance().Init(Bind<&PvpEditorController::Init>(this));
}

// Changes that weren't saved are undone.
void PvpEditorController::OnDestroy() {
    EditorWindow::OnDestroy();
    PvpEditorConfigManager::Dispose();
}

void PvpEditorController::Init() {
    PvpEditorConfigManager::Instance().InitConfig();
    stage_ = SceneObject::Create("PvpEditorStage")->Add<PvpEditorSceneManager>();
    stage_->Init();
    panel->SetActive(true);
    for (const auto& list : {attackSkillIdPopup, defendSkillIdPopup, skillBuffPopup}) {
        list->Owner()->SetActive(false);
    }
    for (const auto& hidden : {attackPlayBtn, defendPlayBtn, addBuffBtn, guideObj, localConfigEditorObj}) {
        hidden->SetActive(false);
    }
    buffEffectItem->Owner()->SetActive(false);
    // The toggle is on for the tables and off for the records, hence the negation here and in
    // OnConfigSelectToggle.
    configSelectToggle->SetSilently(!PlatformMetaData::Instance().isUseLocalData);
    loadAudioBtn->SetActive(localAudioSelectToggle->Value());
    BindButtons();
    BindChoices();
    BindFields();
    // LoadDefend reads its hero from the field, so the number has to be there first.
    defendModelInput->SetText("70002");
    LoadDefend();
}

void PvpEditorController::BindButtons() {
    using Self = PvpEditorController;
    BindClick(attackLoadBtn, Bind<&Self::LoadAttack>(this));
    BindClick(defendLoadBtn, Bind<&Self::LoadDefend>(this));
    BindClick(loadOtherDefendBtn, Bind<&Self::LoadOtherDefend>(this));
    BindClick(clearOtherDefendBtn, Bind<&Self::ClearOtherDefend>(this));
    // Adding a buff and playing a skill go through Play, which may wait for a refresh. The inner
    // functions read the skill and the buff when they finally run, not at the click.
    BindClick(addBuffBtn,
              Bind(this, [this] { Play([this] { stage_->AddBuff(attackSkill_.id, selectBuffId_); }); }));
    BindClick(clearBuffBtn, Bind(this, [this] { stage_->ClearBuffs(); }));
    BindClick(attackPlayBtn, Bind(this, [this] {
                  Play([this] { stage_->Play(PvpCampType::Attack, attackSkill_.id, attackSkill_.level); });
              }));
    BindClick(defendPlayBtn, Bind(this, [this] {
                  Play([this] { stage_->Play(PvpCampType::Defend, defendSkill_.id, defendSkill_.level); });
              }));
    BindClick(fullHpBtn, Bind<&Self::OnReviveDefend>(this));
    BindClick(reviveBtn, Bind<&Self::OnReviveDefend>(this));
    BindClick(saveBtn, Bind<&Self::OnSaveConfig>(this));
    BindClick(refreshConfigBtn, Bind(this, [this] { StartRefresh(DelayRefreshData()); }));
    BindClick(changeServerToLocalBtn, Bind<&Self::ChangeServerToLocalBtn>(this));
    BindClick(guideBtn, Bind(this, [this] { guideObj->SetActive(true); }));
    BindClick(guideObj, Bind(this, [this] { guideObj->SetActive(false); }));
    BindClick(loadAudioBtn, [](SceneObject*) { LoadLocalAudio(); });
}

void PvpEditorController::BindChoices() {
    attackSkillIdPopup->onChange.Add(Bind<&PvpEditorController::OnAttackSkillIdChange>(this));
    defendSkillIdPopup->onChange.Add(Bind<&PvpEditorController::OnDefendSkillIdChange>(this));
    skillBuffPopup->onChange.Add(Bind<&PvpEditorController::OnSkillBuffChange>(this));
    configSelectToggle->onChange.Add(Bind<&PvpEditorController::OnConfigSelectToggle>(this));
    localAudioSelectToggle->onChange.Add(
        Bind(this, [this](Toggle* toggle) { loadAudioBtn->SetActive(toggle->Value()); }));
    roadToggle->onChange.Add(Bind<&PvpEditorController::OnRoadToggle>(this));
    closeTopToggle->onChange.Add(Bind(this, [this](Toggle* toggle) { topObj->SetActive(!toggle->Value()); }));
}

void PvpEditorController::LoadAttack() {
    // Text that isn't a number never equals the hero's number, so it goes on to LoadMode and gets
    // the tip there.
    if (ParseInteger<int>(attackModelInput->Text()) == curSelectHeroId_) return;
    stage_->ClearBuffs();
    if (!LoadMode(PvpCampType::Attack, attackModelInput, false, "pvp_editor_no_attacker")) return;
    curSelectHeroId_ = stage_->GetPlayer(stage_->Attacker()).id;
    InitSkillList(PvpCampType::Attack);
}

void PvpEditorController::LoadDefend() {
    if (!LoadMode(PvpCampType::Defend, defendModelInput, false, "pvp_editor_no_defender")) return;
    lastDefender_ = stage_->Defender();
    InitSkillList(PvpCampType::Defend);
}

void PvpEditorController::LoadOtherDefend() {
    LoadMode(PvpCampType::Defend, otherDefendInput, true, "pvp_editor_no_other_defender");
}

bool PvpEditorController::LoadMode(PvpCampType camp, const Ref<Input>& input, bool isOtherDefender,
                                   const char* complaint) {
    // The exception for an unreadable number is thrown inside Guard, so that it ends like a hero
    // that can't be built: with false and the tip. lastDefender_ is set after SetActionPlayer, so
    // a failed load leaves it on the earlier defender.
    const bool isLoaded = Guard("Error", [&] {
        const auto heroId = ParseInteger<int>(input->Text());
        if (!heroId) throw WrongData("no number: " + input->Text());
        const int number = stage_->SetActionPlayer(camp, *heroId, isOtherDefender);
        if (camp == PvpCampType::Defend) lastDefender_ = number;
    });
    if (!isLoaded) WeakTipCtrl::CreateTip(complaint);
    return isLoaded;
}

void PvpEditorController::ClearOtherDefend() {
    stage_->ClearOtherDefend();
    // lastDefender_ may still be the number of a defender just removed, so it goes back to the
    // main one.
    lastDefender_ = stage_->Defender();
}

void PvpEditorController::OnReviveDefend() {
    if (lastDefender_ != PvpEditorSceneManager::none) stage_->Revive(lastDefender_);
}

// Needs a hero that is already on the stage, so it is called only after LoadMode has succeeded.
// Each level of a skill gets an entry of its own: levels 1 and 2 of skill 20006 give "20006+1" and
// "20006+2", the form that ReadSkill takes apart.
void PvpEditorController::InitSkillList(PvpCampType camp) {
    const bool isAttack = camp == PvpCampType::Attack;
    const int hero = stage_->GetPlayer(isAttack ? stage_->Attacker() : stage_->Defender()).id;
    std::vector<std::string> skills;
    for (int skillId : HeroManager::Instance().GetHeroConfigById(hero)->SkillIds()) {
        const auto* levels = SkillManager::Instance().GetSkillLevelConfigById(skillId);
        if (!IsOfPvp(skillId) || !levels) continue;
        for (const auto& [level, row] : *levels) {
            skills.push_back(FormatText("{0}+{1}", skillId, level));
            ReportMissingBuffs(*row);
        }
    }
    const Ref<PopupList>& list = isAttack ? attackSkillIdPopup : defendSkillIdPopup;
    list->Owner()->SetActive(true);
    (isAttack ? attackPlayBtn : defendPlayBtn)->SetActive(!skills.empty());
    list->SetItems(skills);
    if (!skills.empty()) list->SetValue(skills.front());
}

std::optional<PvpEditorController::Skill> PvpEditorController::ReadSkill(const std::string& entry) {
    const auto parts = SkillTexts::Split(entry, '+');
    const auto id = ParseInteger<int>(parts.front()), level = ParseInteger<int>(parts.back());
    // The count of parts matters, because in a lone "20006" the first and the last part are the
    // same and would give level 20006. "20006+1" gives skill 20006 at level 1.
    return parts.size() == 2 && id && level ? std::optional(Skill{*id, *level}) : std::nullopt;
}

void PvpEditorController::OnAttackSkillIdChange() {
    // Typed values belong to the skill chosen until now, so they are kept before attackSkill_
    // changes.
    KeepTyped();
    isTyped_ = false;  // an unreadable number belongs to the old skill, and is dropped with it
    const auto skill = ReadSkill(attackSkillIdPopup->Value());
    if (!skill) WeakTipCtrl::CreateTip("pvp_editor_no_attack_skill");
    // An unreadable entry gives the number 0, with which OnRoadToggle hides the fields.
    attackSkill_ = skill.value_or(Skill());
    selectBuffId_ = 0;
    const SkillLevelEntity* row =
        SkillManager::Instance().GetSkillLevelConfig(attackSkill_.id, attackSkill_.level);
    const bool hasBuffs = row && !row->BuffId().empty();
    skillBuffPopup->Owner()->SetActive(hasBuffs);
    addBuffBtn->SetActive(hasBuffs);
    buffEffectItem->Owner()->SetActive(false);
    if (hasBuffs) {
        std::vector<std::string> buffs;
        for (int id : row->BuffId()) buffs.push_back(std::to_string(id));
        skillBuffPopup->SetValue(LanguageTool::GetText("pvp_editor_buff"));
        skillBuffPopup->SetItems(buffs);
    }
    // Completes the change of skill: the fields are shown or hidden to suit attackSkill_, and the
    // refresh loads the new skill's values. isTyped_ is false by now, so nothing is kept twice.
    OnConfigSelectToggle();
}

void PvpEditorController::OnDefendSkillIdChange() {
    const auto skill = ReadSkill(defendSkillIdPopup->Value());
    if (!skill) WeakTipCtrl::CreateTip("pvp_editor_no_defend_skill");
    defendSkill_ = skill.value_or(Skill());
}

void PvpEditorController::OnSkillBuffChange() {
    // A refresh takes the buffs off the field, so it is started only if typed values have to reach
    // the tables.
    if (isTyped_ && KeepTyped()) StartRefresh(DelayRefreshData());
    // Hidden first, so that the early returns below don't leave the previous buff's effect on
    // show.
    buffEffectItem->Owner()->SetActive(false);
    const auto id = ParseInteger<int>(skillBuffPopup->Value());
    if (!id) return;
    selectBuffId_ = *id;
    const BuffEntity* buff = HeroManager::Instance().GetBuffConfigById(*id);
    if (!buff || !ViewManager::Instance().GetEffectEntityById(buff->BuffEffect())) return;
    buffEffectItem->Owner()->SetActive(true);
    buffEffectItem->InitBuffEffect(buff->BuffEffect());
}

// The roads run below both sides of the window, which is hidden while they are shown.
void PvpEditorController::OnRoadToggle() {
    const bool isShown = roadToggle->Value();
    stage_->ShowRoads(isShown);
    fightersObj->SetActive(!isShown);
    localConfigEditorObj->SetActive(!isShown && attackSkill_.id != 0);
}

void PvpEditorController::OnConfigSelectToggle() {
    // If a number can't be read, isTyped_ stays true. The switch is set after this and before the
    // refresh, because LoadLocalData looks at it to choose between records and tables.
    if (isTyped_) isTyped_ = !KeepConfig();
    PlatformMetaData::Instance().isUseLocalData = !configSelectToggle->Value();
    OnRoadToggle();
    StartRefresh(DelayLoadUI());
}

void PvpEditorController::Play(SystemDelegate::VoidDelegate play) {
    // With nothing typed, it plays at once. Otherwise the values are kept and the play waits for
    // the refresh; with an unreadable number nothing is played.
    if (!isTyped_) return play();
    if (KeepTyped()) StartRefresh(DelayPlay(std::move(play)));
}

Routine PvpEditorController::DelayPlay(SystemDelegate::VoidDelegate play) {
    // The refresh clears the buffs before play runs, so a buff added after a change in the fields
    // doesn't join the earlier ones.
    co_await DelayRefreshData();
    play();
}

void PvpEditorController::UseRecords() {
    // Set silently, because OnConfigSelectToggle would start a refresh of its own.
    configSelectToggle->SetSilently(false);
    PlatformMetaData::Instance().isUseLocalData = true;
}

void PvpEditorController::StartRefresh(Routine refresh) {
    // A newer refresh replaces the one under way, and with it a play that was still waiting in
    // DelayPlay.
    refresh_.Stop();
    refresh_ = StartRoutine(std::move(refresh));
}

Routine PvpEditorController::DelayLoadUI() {
    // The refresh comes first, because a skill without a record is read from the tables that it
    // loads.
    co_await DelayRefreshData();
    pvpSkillLevelConfig_ =
        PvpEditorConfigManager::Instance().GetSkillLevelConfigById(attackSkill_.id, attackSkill_.level);
    LoadConfigUI();
}

Routine PvpEditorController::DelayRefreshData() {
    co_await PvpEditorConfigManager::Instance().LoadLocalData();
    stage_->ClearBuffs();
}

void PvpEditorController::ChangeServerToLocalBtn() {
    const auto convert = Bind(this, [this] {
        const bool isSaved =
            EditorFile::TellSaved(LocalDataManager::Instance().ChangeServerDataToLocalData());
        // After a successful conversion, earlier changes no longer count as typed or unsaved, and
        // DelayLoadUI fills the fields anew. After a failure the flags and the fields stay, and
        // only the tables are refreshed.
        if (isSaved) isTyped_ = isUnsaved_ = false;
        StartRefresh(isSaved ? DelayLoadUI() : DelayRefreshData());
    });
    ConfirmDlg::CreateConfirm(convert, nullptr, LanguageTool::GetText("pvp_editor_convert_question"));
}

}  // namespace lordward
