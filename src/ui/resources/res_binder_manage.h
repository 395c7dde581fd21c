// The names of the packaged resources. Code asks for a resource by its short name, in upper or lower case,
// and never writes paths: "growshow" is "GUI/HeroSystem/GrowShow".
//
// assets/resource_names.txt lists every path, one a line. Short names are unique across all folders.
#pragma once

#include <string>
#include <string_view>
#include <unordered_map>

namespace lordward {

class ResBinderManage {
  public:
    // Short names in lower case, with their paths.
    static const std::unordered_map<std::string, std::string>& GetResMap();
    // The path of a short name; empty when there is none.
    static const std::string& GetResBinderManage(std::string_view assetName);
};

}  // namespace lordward
