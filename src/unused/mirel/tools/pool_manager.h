#pragma once

#include <map>
#include <memory>
#include <typeindex>
#include <vector>

#include "engine/core/component.h"

namespace lordward::Mirel::Tools {

class IBaseSoluble {
  public:
    virtual ~IBaseSoluble() = default;
    // Called when the object goes into the pool.
    virtual void ClearData() = 0;
    // Called when the pool gives it up for good.
    virtual void DeleteData() = 0;
};

// An object that is prepared with some arguments each time that it is handed out.
template <class... Args>
class ISoluble : public IBaseSoluble {
  public:
    virtual void ResetData(Args... args) = 0;
};

// Keeps objects that are no longer in use by their exact type, hands the last one out first, and deletes
// those that nobody wanted for a while.
class PoolManager : public Component {
  public:
    // The newest one; none before the first.
    static PoolManager* Instance();

    bool dontDestroyOnLoad = false;
    int collectFrequncyInMilliseconds = 60000;
    int collectCheckInSeconds = 60;

    template <class T, class... Args>
    std::shared_ptr<T> GetOrCreateInstance(const Args&... args) {
        return GetOrCreateInstanceBy<T>([] { return std::make_shared<T>(); }, args...);
    }
    template <class T, class Init, class... Args>
    std::shared_ptr<T> GetOrCreateInstanceBy(Init customInitFunc, const Args&... args) {
        auto object = std::static_pointer_cast<T>(Take(typeid(T)));
        if (!object) object = customInitFunc();
        object->ResetData(args...);
        return object;
    }

    void Recycle(std::shared_ptr<IBaseSoluble> object);
    void ClearAll() { pools_.clear(); }
    template <class T>
    void Clear(bool isDoClearFunc = false) {
        Clear(typeid(T), isDoClearFunc);
    }
    void Remove(const std::shared_ptr<IBaseSoluble>& object, bool isDoClearFunc = false);
    // The number of types that have a pool.
    int PoolCount() const { return static_cast<int>(pools_.size()); }

    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override;

  private:
    struct PooledObj {
        std::shared_ptr<IBaseSoluble> object;
        double useTime;
    };

    std::shared_ptr<IBaseSoluble> Take(std::type_index type);
    void Clear(std::type_index type, bool isDoClearFunc);
    void Collect();

    // The object pooled last stands at the end.
    std::map<std::type_index, std::vector<PooledObj>> pools_;
    double nextCollection_ = 0;
};

}  // namespace lordward::Mirel::Tools
