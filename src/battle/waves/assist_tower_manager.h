/*
 * Declares the singleton that finds assist tower rows by id once Init has filled its index.
 */
#pragma once

#include <map>

#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"

class AssistTowerEntity;

namespace lordward {

class AssistTowerManager : public ISingletonManager<AssistTowerManager>, public IBaseManager {
  public:
    void Init() override;
    void Clear() override { assistTowerDic_.clear(); }

    // None for an unknown tower.
    const AssistTowerEntity* GetAssistTowetEntityBuyId(int id) const;

  private:
    // Points to rows it doesn't own, so Clear frees none of them.
    std::map<int, const AssistTowerEntity*> assistTowerDic_;
};

}  // namespace lordward
