/*
 * Fills two popup lists with model names from the model table, and shows the figure of the name
 * chosen in either. The figure is the child of modelParentObj, which dragging turns and in which
 * the state buttons look for an Animator. Only names pass through the lists, so each choice is
 * looked up in the table again to get its id.
 */
#include "tools/model_editor_controller.h"

#include "config/language_tool.h"
#include "config/load_table.h"
#include "engine/stage/animator.h"
#include "game_config_model.pb.h"
#include "ui/models/turn_model.h"
#include "ui/models/view_manager.h"

namespace lordward {

REGISTER_COMPONENT(ModelEditorController);

namespace {

constexpr std::string_view heroes = "ModelPrefabs/Hero/", monsters = "ModelPrefabs/Monster/";

std::string NameOf(const ModelEntity& row) {
    const std::string& path = row.Prefab();
    // "ModelPrefabs/Hero/Knight" gives "Knight". Without a slash, npos + 1 is 0, and the whole
    // path is the name.
    return path.substr(path.rfind('/') + 1);
}

int ModelOf(std::string_view name) {
    for (const ModelEntity& row : LoadTable<GameConfigModel>().root()) {
        if (NameOf(row) == name) return row.Id();
    }
    // 0 also answers for a text that is no model, such as the title of a list.
    return 0;
}

}  // namespace

std::vector<std::string> ModelEditorController::ModelsIn(std::string_view folder) {
    std::vector<std::string> names;
    for (const ModelEntity& row : LoadTable<GameConfigModel>().root()) {
        const std::string name = NameOf(row);
        // Several rows can share a name; it is offered once, at the place of its first row.
        const bool isKnown = std::ranges::find(names, name) != names.end();
        if (row.Prefab().starts_with(folder) && !isKnown) names.push_back(name);
    }
    return names;
}

void ModelEditorController::OnCreate() {
    UIComponent::OnCreate();
    heroModelPopupList->items = ModelsIn(heroes);
    monsterModelPopupList->items = ModelsIn(monsters);
    for (const auto& list : {heroModelPopupList, monsterModelPopupList}) {
        list->onChange.Add(Bind<&ModelEditorController::OnChangeModel>(this));
    }
    TurnByDrag(dragZone.Get(), modelParentObj.Get());
    for (const auto& button : stateBtns) BindClick(button, Bind<&ModelEditorController::OnShowSkill>(this));
    BindClick(closeBtn, Bind<&ModelEditorController::End>(this));
    // Comes after the handlers are bound, so that this first choice can reach OnChangeModel.
    if (!heroModelPopupList->items.empty()) heroModelPopupList->SetValue(heroModelPopupList->items.front());
}

void ModelEditorController::OnChangeModel(PopupList* list) {
    const int model = ModelOf(list->Value());
    // Also ends a call caused by setting the title of the other list below, so the two lists don't
    // reset each other in turn.
    if (model == 0) return;
    // The text of the other list becomes its title again, as nothing is chosen there.
    const bool isHero = list == heroModelPopupList.Get();
    const auto& other = isHero ? monsterModelPopupList : heroModelPopupList;
    other->SetValue(LanguageTool::GetText(isHero ? "test_scene_monsters" : "test_scene_heroes"));
    // The old figure goes first, so that OnShowSkill finds the Animator of the new one.
    modelParentObj->DestroyChildren(true);
    ViewManager::Instance().CreateUIModel(model, modelParentObj.Get(), 1, "UI", "Hero");
    nameLab->SetText(list->Value());
}

void ModelEditorController::OnShowSkill(SceneObject* button) {
    const SceneObject* label = button->Descendant("Label");
    auto* animator = modelParentObj->GetBelow<Animator>();
    // The text on the button is itself the name of the state, so changing a label changes what is
    // played.
    if (label && animator) animator->Play(label->Get<Label>()->Text());
}

}  // namespace lordward
