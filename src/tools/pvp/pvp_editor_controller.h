#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/ui/popup_list.h"
#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "tools/editor/editor_window.h"
#include "tools/pvp/pvp_editor_effect_controller.h"
#include "tools/pvp/pvp_editor_scene_manager.h"

namespace lordward {

// The editor of skills and buffs as they are in battles between players: two heroes use them on each other,
// one at a time.
//
//     lordward --show PvpEditorPanel
class PvpEditorController : public EditorWindow {
  public:
    static constexpr const char* PATH = "PvpEditorPanel";

    Ref<SceneObject> panel;
    Ref<Input> attackModelInput, defendModelInput, otherDefendInput;
    Ref<SceneObject> attackLoadBtn, defendLoadBtn, loadOtherDefendBtn, clearOtherDefendBtn;
    Ref<PopupList> attackSkillIdPopup, defendSkillIdPopup, skillBuffPopup;
    Ref<SceneObject> attackPlayBtn, defendPlayBtn, addBuffBtn, clearBuffBtn, fullHpBtn, reviveBtn;
    Ref<PvpEditorEffectItemController> buffEffectItem;
    Ref<SceneObject> topObj, fightersObj, localConfigEditorObj, guideBtn, guideObj;
    Ref<Toggle> closeTopToggle, configSelectToggle, localAudioSelectToggle, roadToggle;
    Ref<Input> skillReleaseInput, damageCountInput, shakeCoefCountInput, soundInput;
    Ref<PvpEditorEffectController> skillEffectItem, beAttackEffectItem, prepareEffectItem,
        attackPrepareEffectItem;
    Ref<Table> effectTable;
    Ref<SceneObject> loadAudioBtn, saveBtn, refreshConfigBtn, changeServerToLocalBtn;
    FIELDS(EditorWindow, panel, attackModelInput, defendModelInput, otherDefendInput, attackLoadBtn,
           defendLoadBtn, loadOtherDefendBtn, clearOtherDefendBtn, attackSkillIdPopup, defendSkillIdPopup,
           skillBuffPopup, attackPlayBtn, defendPlayBtn, addBuffBtn, clearBuffBtn, fullHpBtn, reviveBtn,
           buffEffectItem, topObj, fightersObj, localConfigEditorObj, guideBtn, guideObj, closeTopToggle,
           configSelectToggle, localAudioSelectToggle, roadToggle, skillReleaseInput, damageCountInput,
           shakeCoefCountInput, soundInput, skillEffectItem, beAttackEffectItem, prepareEffectItem,
           attackPrepareEffectItem, effectTable, loadAudioBtn, saveBtn, refreshConfigBtn,
           changeServerToLocalBtn)

    // The open editor, or none.
    static const Ref<PvpEditorController>& Instance() { return instance_; }

    void OnCreate() override;
    void OnStart() override;
    void OnDestroy() override;
    bool IsChanged() const override;

  private:
    struct Skill {
        int id = 0, level = 0;
    };
    // Reads a skill and its level, such as "20006+1".
    static std::optional<Skill> ReadSkill(const std::string& entry);

    // Called when the tables are loaded.
    void Init();
    void BindButtons();
    void BindChoices();
    void BindFields();

    void LoadAttack();
    void LoadDefend();
    void LoadOtherDefend();
    void ClearOtherDefend();
    // Loads a hero. False when it can't be built.
    bool LoadMode(PvpCampType camp, const Ref<Input>& input, bool isOtherDefender, const char* complaint);
    void InitSkillList(PvpCampType camp);

    void OnAttackSkillIdChange();
    void OnDefendSkillIdChange();
    void OnSkillBuffChange();
    void OnRoadToggle();
    void OnReviveDefend();
    // Plays something on the field, with the typed values.
    void Play(SystemDelegate::VoidDelegate play);
    void ChangeServerToLocalBtn();

    // Switches between the tables and the designers' records, for playing and for the fields.
    void OnConfigSelectToggle();
    void StartRefresh(Routine refresh);
    Routine DelayLoadUI();
    Routine DelayRefreshData();
    Routine DelayPlay(SystemDelegate::VoidDelegate play);

    // Fills the fields of the attacker's chosen skill (pvp_editor_config.cpp).
    void LoadConfigUI();
    // Gives the values of the fields to the manager of the records. False, with a message to the designer,
    // when a number can't be read.
    bool KeepConfig();
    // The same, but only if something was typed. The typed values are shown and played from now on.
    bool KeepTyped();
    // From now on the records are played instead of the tables.
    void UseRecords();
    void OnSaveConfig();
    std::optional<BattleEditorSkillLevelConfig> ReadConfig() const;
    std::vector<Ref<PvpEditorEffectController>> EffectPanels() const;

    static inline Ref<PvpEditorController> instance_;

    Ref<PvpEditorSceneManager> stage_;
    int curSelectHeroId_ = 0;  // the attacker's hero
    int lastDefender_ = PvpEditorSceneManager::none;
    Skill attackSkill_, defendSkill_;
    int selectBuffId_ = 0;
    std::optional<BattleEditorSkillLevelConfig> pvpSkillLevelConfig_;  // the record that the fields show
    RoutineHandle refresh_;
    bool isFilling_ = false;
    bool isTyped_ = false;    // the fields have changes that aren't in the records yet
    bool isUnsaved_ = false;  // the records have changes that aren't in the files yet
};

}  // namespace lordward
