/*
 * Holds callbacks on a component and runs them, in the order they were added, when that component
 * is destroyed.
 */
#pragma once

#include <vector>

#include "engine/core/scene_object.h"

namespace lordward {

// Calls back when its object is destroyed.
class GoDestroy : public Component {
  public:
    static GoDestroy* Create(SceneObject* holder, Callback<void()> destroyDel) {
        auto* component = holder->Add<GoDestroy>();
        component->Init(std::move(destroyDel));
        return component;
    }
    // Appends and doesn't replace, so the callback given to Create stays when Init is called
    // again.
    void Init(Callback<void()> callback) { callbacks_.push_back(std::move(callback)); }
    void OnDestroy() override {
        for (const auto& callback : callbacks_) callback();
    }

  private:
    std::vector<Callback<void()>> callbacks_;
};

}  // namespace lordward
