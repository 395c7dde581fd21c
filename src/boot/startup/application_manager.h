// This installation: its identifier, and the language that its player chose.
#pragma once

#include <memory>
#include <string>

#include "net/lasting_component.h"

class VornApplicationEntity;

namespace lordward {

class ApplicationManager : public LastingComponent<ApplicationManager> {
  public:
    ApplicationManager();
    ~ApplicationManager() override;

    const std::string& GetUniqueId() const;
    // A suffix such as "_en"; empty until the player has chosen.
    const std::string& GetLanguage() const;
    void SetLanguage(const std::string& suffix);
    void Save() const;

    void OnCreate() override;
    void OnStart() override;
    void OnDestroy() override;

  private:
    std::unique_ptr<VornApplicationEntity> entity_;
};

}  // namespace lordward
