// The folder for everything that the client writes. --data names it; without that it lies with the other
// programs' data of the user.
#pragma once

#include <string>

namespace lordward {

class DataFolder {
  public:
    // The path has no slash at its end. The folder may not exist yet.
    static const std::string& Path();
    static void Set(const std::string& path);
};

}  // namespace lordward
