// The texts of the client, each key with all its languages:
//
//     login_start_btn
//       en Start
//       zh 开始游戏
//
// What a language shows is written with JSON escapes (\n). Traditional Chinese ("tw") is made from simplified
// where it isn't given. A key may stand alone until someone writes its texts; the client then shows the key.
// After a line "@family", "@boy" or "@girl" the keys are parts of random names, after "@text" texts again.
#pragma once

#include <google/protobuf/message.h>

#include <array>
#include <map>
#include <set>
#include <string>
#include <vector>

#include "problems.h"
#include "schemas.h"
#include "traditional.h"

class Texts {
  public:
    static constexpr std::array<const char*, 3> languages = {"en", "zh", "tw"};

    void Read(const std::string& file, Problems& problems);
    void CompleteTraditional(const Traditional& traditional);
    // In every language a text has the same placeholders.
    void CheckPlaceholders(Problems& problems) const;

    // In lower case, as the client looks them up.
    std::set<std::string> Keys() const;
    // "key language", for every text that is still to be written.
    std::vector<std::string> Missing() const;
    std::unique_ptr<google::protobuf::Message> TableOf(const std::string& language, Schemas& schemas) const;

  private:
    struct Text {
        std::string key;
        std::string file;
        int line = 0;
        int type = 0;
        std::map<std::string, std::string> byLanguage;
    };

    std::vector<Text> texts_;
    std::set<std::string> keys_;
};
