#pragma once

#include <string>

#include "boot/startup/application_manager.h"
#include "foundation/qz_utility.h"
#include "foundation/system_delegate.h"

namespace lordward {

// The account of a guest. The account belongs to this installation.
class QuickPlayerBuilder {
  public:
    static constexpr char kLoginIDPrefix[] = "quick_";
    static constexpr char kNamePrefix[] = "P00";

    // Calls back at once. If the account can't be stored, the player is asked first: the game would be lost
    // with this run, because the next one makes another guest.
    static void Begin(SystemDelegate::VoidDelegate login);

    const std::string& GetID() const { return id; }
    const std::string& GetTempName() const { return name; }

  private:
    std::string id = kLoginIDPrefix + ApplicationManager::Instance().GetUniqueId();
    std::string name = kNamePrefix + std::to_string(QZUtility::GetStandardFileTime());
};

}  // namespace lordward
