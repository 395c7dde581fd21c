// This installation: its identifier, and the language that its player chose.
#pragma once

#include <memory>
#include <string>

#include "foundation/future.h"
#include "net/lasting_component.h"

class VornApplicationEntity;

namespace lordward {

class ApplicationManager : public LastingComponent<ApplicationManager> {
  public:
    ApplicationManager();
    ~ApplicationManager() override;

    const std::string& GetUniqueId() const;
    // Whether the next run will know the identifier. What couldn't be written before may be now.
    bool KeepsUniqueId();
    // A suffix such as "_en"; empty until the player has chosen.
    const std::string& GetLanguage() const;
    void SetLanguage(const std::string& suffix);
    void Save();

    void OnCreate() override;
    void OnStart() override;
    void OnDestroy() override;

  private:
    std::unique_ptr<VornApplicationEntity> entity_;
    Executors::Future<bool> isSaved_{false};  // at least once
};

}  // namespace lordward
