// Turns simplified into traditional Chinese by a table of characters ("钻鑽") and words ("面包=麵包"), with
// blanks between them. The longest word that fits wins.
#pragma once

#include <string>
#include <string_view>
#include <unordered_map>

#include "problems.h"

class Traditional {
  public:
    Traditional(const std::string& file, Problems& problems);
    std::string From(std::string_view simplified) const;

  private:
    std::unordered_map<std::string, std::string> words_;
    std::size_t longest_ = 0;  // in bytes
};
