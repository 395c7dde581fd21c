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
    // Whether the identifier is on disk for the next run. If it couldn't be written before, it is written
    // now.
    bool KeepsUniqueId();
    // The chosen language as a suffix such as "_en"; empty until the player has chosen one.
    const std::string& GetLanguage() const;
    void SetLanguage(const std::string& suffix);
    void Save();

    void OnCreate() override;
    void OnStart() override;
    void OnDestroy() override;

  private:
    std::unique_ptr<VornApplicationEntity> entity_;
    Executors::Future<bool> isSaved_{false};  // whether the identifier was written at least once
};

}  // namespace lordward
