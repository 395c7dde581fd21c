/*
 * Turns the packaged list of paths into a map from lower-case short name to full path, read once
 * at the first lookup. Lookups lower the requested name in the same way, so case doesn't matter.
 */
#include "ui/resources/res_binder_manage.h"

#include <cctype>
#include <sstream>

#include "engine/core/log.h"
#include "engine/core/packaged.h"

namespace lordward {

namespace {

std::string ToLower(std::string_view text) {
    std::string lower(text);
    // std::tolower is undefined for negative values, which bytes outside ASCII can have as plain
    // char.
    for (char& c : lower) c = static_cast<char>(std::tolower(static_cast<unsigned char>(c)));
    return lower;
}

std::unordered_map<std::string, std::string> ReadNames() {
    std::unordered_map<std::string, std::string> paths;
    auto list = Packaged::Load("resource_names");
    if (!list) Log::Error("the list of resource names is missing");
    // A missing list reads as an empty one, so every lookup then finds nothing.
    std::istringstream lines(list.value_or(""));
    for (std::string path; std::getline(lines, path);) {
        std::string name = ToLower(path.substr(path.rfind('/') + 1));
        paths.emplace(std::move(name), std::move(path));
    }
    return paths;
}

}  // namespace

const std::unordered_map<std::string, std::string>& ResBinderManage::GetResMap() {
    static const auto paths = ReadNames();
    return paths;
}

const std::string& ResBinderManage::GetResBinderManage(std::string_view assetName) {
    // Returned by reference, so it has to outlive the call.
    static const std::string none;
    auto found = GetResMap().find(ToLower(assetName));
    return found == GetResMap().end() ? none : found->second;
}

}  // namespace lordward
