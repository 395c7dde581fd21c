/*
 * Looks up model and effect rows by number and builds scene objects from the paths in them. Init
 * fills both maps, and the Create methods for models go from number to row to path, while those
 * for particles start from a path or name. Each of them returns null when nothing could be made,
 * so callers have to check.
 */
#include "ui/models/view_manager.h"

#include "config/load_table.h"
#include "engine/core/checked.h"
#include "engine/core/scene_object.h"
#include "engine/stage/scene_models.h"
#include "engine/templates/templates.h"
#include "foundation/make_manager.h"
#include "foundation/qz_debug.h"
#include "game_config_effect.pb.h"
#include "game_config_model.pb.h"
#include "ui/toolkit/wix_utility.h"

namespace lordward {

template class ISingletonManager<ViewManager>;

namespace {

SceneObject* MakeByPath(const std::string& path) {
    if (path.empty()) return nullptr;
    // "Effect/UI/glow" gives "glow"; a path without a slash is its own name. A template of that
    // name goes before the model at the full path.
    std::string name = path.substr(path.rfind('/') + 1);
    return Templates::Has(name) ? Templates::Create(name) : MakeModel(path);
}

std::string InFolder(std::string path, std::string_view folder) {
    constexpr std::string_view heroes = "/Hero/";
    std::string other = "/" + std::string(folder) + "/";
    // Goes on at the closing slash of the new folder, since it may open the next match: with
    // "UIHero", "/Hero/Hero/a" becomes "/UIHero/UIHero/a". As the search never returns to replaced
    // text, the folder "Hero" doesn't loop forever.
    for (std::size_t at = 0; (at = path.find(heroes, at)) != path.npos; at += other.size() - 1) {
        path.replace(at, heroes.size(), other);
    }
    return path;
}

// Two views have paths of their own in the row. Another name replaces the hero folder in the
// common path, and an empty one leaves that path as it is.
std::string PathOf(const ModelEntity& row, std::string_view pathName) {
    if (pathName == "HeroView") return row.PrefabHeroView();
    if (pathName == "UIHero") return row.PrefabUiHero();
    return pathName.empty() ? row.Prefab() : InFolder(row.Prefab(), pathName);
}

}  // namespace

void ViewManager::Init() {
    // Also drops the rows set by SetEffectEntity, so the tables count again.
    Clear();
    for (const ModelEntity& row : LoadTable<GameConfigModel>().root()) modelDic_[row.Id()] = &row;
    for (const EffectEntity& row : LoadTable<GameConfigEffect>().root()) {
        // Table rows last for the whole run, so this pointer doesn't own its row.
        effectDic_[row.Id()] = std::shared_ptr<const EffectEntity>(std::shared_ptr<void>(), &row);
    }
}

void ViewManager::Clear() {
    modelDic_.clear();
    effectDic_.clear();
}

const ModelEntity* ViewManager::GetModelConfigById(int id) const {
    auto* row = Find(modelDic_, id);
    return row ? *row : nullptr;
}

// The pointer to a row from SetEffectEntity lasts only until that number is set again or the maps
// are cleared.
const EffectEntity* ViewManager::GetEffectEntityById(int id) const {
    auto* row = Find(effectDic_, id);
    return row ? row->get() : nullptr;
}

std::string ViewManager::GetPathById(int id) const {
    const EffectEntity* row = GetEffectEntityById(id);
    return row ? row->Path() : "";
}

std::string ViewManager::GetHangPointById(int id) const {
    const EffectEntity* row = GetEffectEntityById(id);
    return row ? row->HangPoint() : "";
}

void ViewManager::SetEffectEntity(const EffectEntity& row) {
    // Stores a copy of its own, so the caller may change or drop its row afterwards.
    effectDic_[row.Id()] = std::make_shared<const EffectEntity>(row);
}

SceneObject* ViewManager::CreateModel(int id, float scale, std::string_view pathName) const {
    const ModelEntity* row = GetModelConfigById(id);
    if (!row) {
        QZDebug::LogCR("Load model config fail,check server config!");
        return nullptr;
    }
    SceneObject* model = MakeByPath(PathOf(*row, pathName));
    if (model) model->SetLocalScale(Vector3(scale));
    return model;
}

SceneObject* ViewManager::CreateUIModel(int id, SceneObject* parent, float scale, std::string_view layerName,
                                        std::string_view pathName) const {
    SceneObject* model = CreateModel(id, scale, pathName);
    if (!model) return nullptr;
    model->SetLayer(Layers::Number(layerName), true);
    // The scale was set before this, and it has to remain the local scale under the new parent.
    WixUtility::SetParent(model, parent);
    return model;
}

SceneObject* ViewManager::CreateParticle(const std::string& prefabName) const {
    // Takes a name inside the folder, whereas CreateParticleUI expects the whole path.
    return MakeByPath("Effect/UI/" + prefabName);
}

SceneObject* ViewManager::CreateParticleUI(const std::string& prefabName, SceneObject* parent, float scale,
                                           std::string_view layerName) const {
    SceneObject* effect = MakeByPath(prefabName);
    if (!effect) return nullptr;
    effect->SetLayer(Layers::Number(layerName), true);
    if (parent) effect->SetParent(parent);
    // Set after the parent, so that the local scale is the given one whatever the change of parent
    // did to it.
    effect->SetLocalScale(Vector3(scale));
    return effect;
}

}  // namespace lordward
