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

    // The model as it stands in battle; with "HeroView" or "UIHero" the one for the hero view or for panels,
    // and with any other name the one in that folder. None, with a log line, for an unknown number.
    SceneObject* CreateModel(int id, float scale, std::string_view pathName = "") const;
    // Below a parent, on a layer.
    SceneObject* CreateUIModel(int id, SceneObject* parent, float scale, std::string_view layerName,
                               std::string_view pathName) const;

    // An effect for panels by its short name, and any effect by its path.
    SceneObject* CreateParticle(const std::string& prefabName) const;
    SceneObject* CreateParticleUI(const std::string& prefabName, SceneObject* parent, float scale,
                                  std::string_view layerName) const;

    // The editors put their own rows in place of the table's.
    using Effects = std::map<int, std::shared_ptr<const EffectEntity>>;
    void SetEffectEntity(const EffectEntity& row);
    const Effects& GetEffectDic() const { return effectDic_; }

  private:
    std::map<int, const ModelEntity*> modelDic_;
    Effects effectDic_;
};

}  // namespace lordward
