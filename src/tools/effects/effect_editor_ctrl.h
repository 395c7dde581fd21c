#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/ui/popup_list.h"
#include "engine/ui/widgets.h"
#include "tools/editor/editor_window.h"
#include "tools/effects/effect_editor_effect_set.h"

namespace lordward {

class EffectPreview;

// The editor of skills and their effects: a hero plays the skill that is being changed.
//
//     lordward --show EffectEditorPanel
class EffectEditorCtrl : public EditorWindow {
  public:
    static constexpr const char* PATH = "EffectEditorPanel";

    Ref<SceneObject> panel;
    Ref<Input> heroIdInput, skillIdInput;
    Ref<SceneObject> loadModelBtn, useSkillBtn, skillIdBtn, closeSkBgBtn, saveDataBtn, tipBtn, closeTipBtn,
        useLocalAudioBtn, loadLocalAuidoBtn;
    Ref<SceneObject> skillWnd, preSkillObj, skillInfoContainer, tipWnd;
    Ref<Grid> skillGrid;
    Ref<Input> skillReleaseTimeInput, skillHurtCountInput, shakeCoefCountInput, soundCountInput;
    Ref<Input> skillEffectCountInput, beAttackEffectCountInput, prepareEffectCountInput,
        atkPrepareEffectCountInput;
    std::vector<Ref<SceneObject>> effectSetBtnList, effectSetWnd;
    Ref<Table> effectTable;
    Ref<PopupList> buffIdPopupInput;
    Ref<EffectEditorEffectDataItem> buffEffectItem;
    FIELDS(EditorWindow, panel, heroIdInput, skillIdInput, loadModelBtn, useSkillBtn, skillIdBtn,
           closeSkBgBtn, saveDataBtn, tipBtn, closeTipBtn, useLocalAudioBtn, loadLocalAuidoBtn, skillWnd,
           preSkillObj, skillInfoContainer, tipWnd, skillGrid, skillReleaseTimeInput, skillHurtCountInput,
           shakeCoefCountInput, soundCountInput, skillEffectCountInput, beAttackEffectCountInput,
           prepareEffectCountInput, atkPrepareEffectCountInput, effectSetBtnList, effectSetWnd, effectTable,
           buffIdPopupInput, buffEffectItem)

    // The open editor, or none.
    static const Ref<EffectEditorCtrl>& Instance() { return instance_; }

    bool useLocalAudio = false;  // play the sounds from the designers' own files

    void OnCreate() override;
    void OnStart() override;
    void OnDestroy() override;
    bool IsChanged() const override;

    void OnLoadModel();
    void OnGetSkills();
    void OnUseSkill();

  private:
    // Called when the tables are loaded.
    void Init();
    void BindButtons();
    void BindFields();
    void GetHeroSkills();
    void SetCurSkill(int skillId, int level);
    void SetPanelShow();
    void SetBuffIdPopupList();
    void OnBuffIdChange();
    void OnCountChange(EffectGroup group);
    EffectEditorEffectSet& EffectSet(EffectGroup group) const;
    void EffetSetBtn(std::size_t place);
    void OnUseLocalAudio();
    void SaveData();
    // Connects a field with a value of the skill. Changes that the window makes itself don't count.
    void BindField(const Ref<Input>& input, void (EffectEditorMgr::*set)(const std::string&));

    static inline Ref<EffectEditorCtrl> instance_;

    Ref<EffectPreview> preview_;
    int heroId_ = 0;  // the shown hero
    int skillId_ = 0, skillLv_ = 1;
    int buffEffectId_ = 0;
    bool isFilling_ = false;
};

}  // namespace lordward
