/*
 * Declares the panel for a single step of one skill: Create fixes the skill, ShowData presents the
 * step and OnConfirm requests it.
 */
#pragma once

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "heroes/ui/hero_level_up_attr.h"
#include "ui/controls/cost_row.h"
#include "ui/panels/ui_component.h"

// Declared outside lordward, because the entity classes are global; inside the namespace this
// would name another type.
class AvalonCodeSkillEntity;

namespace lordward {

// Activates a skill of a code, or gives it its next star.
class CodeActiveAndUpCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "CodeActiveAndUpPanel";

    Ref<SceneObject> closeBtn, confirmBtn, lockObj;
    Ref<Sprite> curIcon, nextIcon;
    Ref<Label> titleLab, curStarLab, nextStarLab, conditionLab, confirmLab, maxLab;
    Ref<Grid> grid;
    Ref<HeroLevelUpAttr> itemPre;
    Ref<CostRow> costs;
    FIELDS(UIComponent, closeBtn, confirmBtn, lockObj, curIcon, nextIcon, titleLab, curStarLab, nextStarLab,
           conditionLab, confirmLab, maxLab, grid, itemPre, costs)

    // The callback runs after each success.
    static void Create(int codeId, int skillId, SystemDelegate::VoidDelegate callback);

    void OnCreate() override;

  private:
    void ShowData() override;
    // The present row may be null, as before an activation. The next one may be the present row
    // itself at the highest star.
    void ShowBonuses(const AvalonCodeSkillEntity* now, const AvalonCodeSkillEntity& next);
    void OnConfirm();

    // Both ids are set by Create and stay the same for the life of the panel.
    int codeId_ = 0;
    int skillId_ = 0;
    // Run without a check on each successful reply, so Create needs a real callback.
    SystemDelegate::VoidDelegate callback_;
};

}  // namespace lordward
