/*
 * Shows a group's effects as a column of items and passes their edits to EffectEditorMgr by group
 * and place. Items are found by name and used again, so preItemObj is copied only for places that
 * have no item yet.
 */
#include "tools/effects/effect_editor_effect_set.h"

#include "engine/core/scene_object.h"
#include "foundation/text_format.h"

namespace lordward {

REGISTER_COMPONENT(EffectEditorEffectSet);

EffectEditorEffectDataItem& EffectEditorEffectSet::Item(std::size_t place) {
    const std::string name = FormatText("effectItem{0}", place);
    SceneObject* object = grid->Owner()->Child(name);
    if (!object) {
        object = preItemObj->Copy(grid->Owner());
        object->SetName(name);
    }
    object->SetActive(true);
    return *object->Get<EffectEditorEffectDataItem>();
}

void EffectEditorEffectSet::Init(EffectGroup group, std::size_t count) {
    // Hidden first, because a smaller count than before leaves items over.
    for (SceneObject* child : grid->Owner()->Children()) child->SetActive(false);
    const std::vector<int>& effects = EffectEditorMgr::Instance().GetEffects(group);
    for (std::size_t place = 0; place < count; ++place) {
        EffectEditorEffectDataItem& item = Item(place);
        item.onChange = Bind(this, [group, place](const EffectValues& values) {
            EffectEditorMgr::Instance().ChangeEffect(group, place, values);
        });
        // Places past the skill's own effects get 0, the number for no effect.
        item.Init(place < effects.size() ? effects[place] : 0, false);
    }
    grid->Reposition();
}

}  // namespace lordward
