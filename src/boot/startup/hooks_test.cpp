// A hook that no layer sets fails silently: then the player can't reach the feature behind it.
#include "battle/hooks.h"

#include <gmock/gmock.h>

#include <cstring>
#include <fstream>
#include <regex>
#include <sstream>

#include "activities/hooks.h"
#include "battle/ui/view_hooks.h"
#include "boot/startup/start_client.h"
#include "campaign/hooks.h"
#include "engine/app/options.h"
#include "engine/core/data_folder.h"
#include "engine/core/test_data_folder.h"
#include "heroes/hooks.h"
#include "items/hooks.h"
#include "net/hooks.h"
#include "publishing/hooks.h"
#include "pvp/hooks.h"
#include "shop/hooks.h"
#include "social/hooks.h"
#include "tools/hooks.h"
#include "ui/hooks.h"

namespace lordward {
namespace {

// The hooks in a header, by struct: the names in their order, and structs within a struct as "name Type".
std::map<std::string, std::vector<std::string>> ReadStructs(const std::string& header) {
    // The header is read as text, line by line, so the result depends on its layout: a struct
    // starts in the first column, its members are indented by four spaces, and a line with nothing
    // but "};" ends it.
    std::map<std::string, std::vector<std::string>> structs;
    std::ifstream file(SOURCE_DIR "/src/" + header);
    std::string current;
    std::smatch match;
    for (std::string line; std::getline(file, line);) {
        if (std::regex_search(line, match, std::regex("^struct (\\w+) \\{"))) current = match[1];
        if (line == "};") current.clear();
        if (current.empty()) continue;
        // Finds function pointers and MakeScene members: "    void (*show)(int) = nullptr;" gives
        // "show". Lines that fit neither pattern are passed over here and would show up in the
        // size check of AddEmpty.
        if (std::regex_search(line, match,
                              std::regex("^    (?:[\\w:].*\\(\\*|MakeScene )(\\w+)(?:\\)\\(| =)"))) {
            structs[current].push_back(match[1]);
        } else if (std::regex_search(line, match, std::regex("^    (\\w+Hooks) (\\w+);"))) {
            // The name comes before the type, so that NamesOf can split at the space: "
            // PvpHooks pvp;" is stored as "pvp PvpHooks".
            structs[current].push_back(match[2].str() + " " + match[1].str());
        }
    }
    return structs;
}

// Flattens a struct into the full names of its hooks, in the order of their declaration, which is
// also their order in memory. An inner struct has to stand in the same header, since at() throws
// for an unknown type.
std::vector<std::string> NamesOf(const std::map<std::string, std::vector<std::string>>& structs,
                                 const std::string& type, const std::string& prefix) {
    std::vector<std::string> names;
    for (const std::string& member : structs.at(type)) {
        const auto space = member.find(' ');
        if (space == member.npos) {
            names.push_back(prefix + member);
            continue;
        }
        // The names of the inner struct take the place of the member: with the prefix "uiHooks.",
        // an entry "pvp PvpHooks" continues with "uiHooks.pvp.".
        const auto inner = NamesOf(structs, member.substr(space + 1), prefix + member.substr(0, space) + ".");
        names.insert(names.end(), inner.begin(), inner.end());
    }
    return names;
}

// Compares hooks with those of a new struct: an equal one still has its default.
template <class Hooks>
void AddEmpty(std::set<std::string>& empty, const Hooks& hooks, const char* header, const char* type,
              const char* prefix) {
    const Hooks defaults;
    const std::vector<std::string> names = NamesOf(ReadStructs(header), type, prefix);
    // Each hook is taken to be as wide as one pointer, so 12 names need 96 bytes where a pointer
    // has 8. Without this check, a member that was not recognised would shift the names after it
    // to the wrong hooks. A failure leaves this function, but the test goes on with the next
    // header.
    ASSERT_EQ(names.size() * sizeof(void*), sizeof(Hooks)) << header << " has members that are no hooks";
    for (std::size_t i = 0; i < names.size(); ++i) {
        const std::size_t at = i * sizeof(void*);
        // The pointers have different types, so their bytes are compared, slot by slot: name
        // number i belongs to the slot at i times the pointer size.
        if (!std::memcmp(reinterpret_cast<const char*>(&hooks) + at,
                         reinterpret_cast<const char*>(&defaults) + at, sizeof(void*))) {
            empty.insert(names[i]);
        }
    }
}

// Starts the client as in a real run and then looks through the hook structs. The empty ones are
// gathered in one set, so a failure names them all at once. A new struct of hooks needs its own
// line here, because the headers are not searched for.
TEST(Hooks, AreFilledAtStartUp) {
    TestDataFolder folder;
    AppOptions::Current().data = DataFolder::Path();
    StartClient();
    std::set<std::string> empty;
    AddEmpty(empty, netHooks, "net/hooks.h", "NetHooks", "netHooks.");
    AddEmpty(empty, uiHooks, "ui/hooks.h", "UiHooks", "uiHooks.");
    AddEmpty(empty, battleHooks, "battle/hooks.h", "BattleHooks", "battleHooks.");
    AddEmpty(empty, battleViewHooks, "battle/ui/view_hooks.h", "BattleViewHooks", "battleViewHooks.");
    AddEmpty(empty, pvpHooks, "pvp/hooks.h", "PvpHooks", "pvpHooks.");
    AddEmpty(empty, socialHooks, "social/hooks.h", "SocialHooks", "socialHooks.");
    AddEmpty(empty, publishingHooks, "publishing/hooks.h", "PublishingHooks", "publishingHooks.");
    AddEmpty(empty, itemHooks, "items/hooks.h", "ItemHooks", "itemHooks.");
    AddEmpty(empty, heroHooks, "heroes/hooks.h", "HeroHooks", "heroHooks.");
    AddEmpty(empty, campaignHooks, "campaign/hooks.h", "CampaignHooks", "campaignHooks.");
    AddEmpty(empty, shopHooks, "shop/hooks.h", "ShopHooks", "shopHooks.");
    AddEmpty(empty, activityHooks, "activities/hooks.h", "ActivityHooks", "activityHooks.");
    AddEmpty(empty, toolHooks, "tools/hooks.h", "ToolHooks", "toolHooks.");
    EXPECT_THAT(empty, testing::IsEmpty());
}

}  // namespace
}  // namespace lordward
