// Models and effects by the numbers of their table rows. Panels show heroes and monsters with CreateUIModel:
//
//     ViewManager::Instance().CreateUIModel(modelId, stand.Get(), 60, "UI", "UIHero");
#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"

class EffectEntity;
class ModelEntity;

namespace lordward {

class SceneObject;

class ViewManager : public ISingletonManager<ViewManager>, public IBaseManager {
  public:
    void Init() override;
    void Clear() override;

    // None for an unknown number.
    const ModelEntity* GetModelConfigById(int id) const;
    const EffectEntity* GetEffectEntityById(int id) const;
    // Empty for an unknown number.
    std::string GetPathById(int id) const;
    std::string GetHangPointById(int id) const;

    // Makes a model for battles; with "HeroView" or "UIHero" the variant for the hero view or for panels, and
    // with any other name the variant in that folder. None, with a log line, for an unknown number.
    SceneObject* CreateModel(int id, float scale, std::string_view pathName = "") const;
    // Makes a model below a parent, on a layer.
    SceneObject* CreateUIModel(int id, SceneObject* parent, float scale, std::string_view layerName,
                               std::string_view pathName) const;

    // The first function makes any effect by its path, the second an effect for panels by its short name.
    SceneObject* CreateParticle(const std::string& prefabName) const;
    SceneObject* CreateParticleUI(const std::string& prefabName, SceneObject* parent, float scale,
                                  std::string_view layerName) const;

    // The editors replace the table's rows with their own.
    using Effects = std::map<int, std::shared_ptr<const EffectEntity>>;
    void SetEffectEntity(const EffectEntity& row);
    const Effects& GetEffectDic() const { return effectDic_; }

  private:
    std::map<int, const ModelEntity*> modelDic_;
    Effects effectDic_;
};

}  // namespace lordward
