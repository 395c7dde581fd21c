#pragma once

#include <string>

#include "boot/startup/application_manager.h"
#include "foundation/qz_utility.h"

namespace lordward {

// The account of a guest. It belongs to this installation.
class QuickPlayerBuilder {
  public:
    static constexpr char kLoginIDPrefix[] = "quick_";
    static constexpr char kNamePrefix[] = "P00";

    const std::string& GetID() const { return id; }
    const std::string& GetTempName() const { return name; }

  private:
    std::string id = kLoginIDPrefix + ApplicationManager::Instance().GetUniqueId();
    std::string name = kNamePrefix + std::to_string(QZUtility::GetStandardFileTime());
};

}  // namespace lordward
