#pragma once

#include <string>

namespace lordward {

// Plays a battle between players again from its log, without the server. Debug builds write the log of the
// last battle by themselves.
class PvpTestBattleLogManager {
  public:
    static constexpr const char* CONFIG_FILE_FORMAT = "DataLog/{0}.json";

    // Plain JSON: a name in the folder of the logs, or a whole path that ends with .json. An empty name plays
    // the last battle. Raises an error when there is none.
    static void Play(const std::string& name);
};

}  // namespace lordward
