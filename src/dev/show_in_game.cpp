// In debug builds --show opens a panel in the running game: a server in the same process has a player who has
// played for months.
#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <iostream>

#include "engine/app/app.h"
#include "engine/app/options.h"
#include "engine/app/steps.h"
#include "engine/core/packaged.h"
#include "home/edition_steps.h"
#include "publishing/platform_type.h"
#include "server/admin.h"
#include "server/game_server.h"
#include "tools/editor/battle_editor_scene.h"

namespace lordward {
namespace {

namespace fs = std::filesystem;

struct Stage {
    fs::path folder = fs::temp_directory_path() / ("lordward" + std::to_string(getpid()));
    server::GameServer server{{.tables = fs::path(Packaged::File("Config/GameConfigItem")).parent_path(),
                               .veterans = true,
                               .testers = true}};

    Stage() {
        // An earlier run with the same process number may have crashed and left its folder.
        fs::remove_all(folder);
        fs::create_directories(folder);
        server.Start();
    }
    ~Stage() { fs::remove_all(folder); }
};

int EditionOf(const AppOptions& options) {
    int edition = 0;
    for (const auto& [field, value] : options.settings) {
        if (field == "platformType") edition = std::stoi(value);
    }
    return edition;
}

// Whether an edition has a publishing kit, which logs the player in.
bool HasKit(int edition) { return edition != 0 && edition != int(PlatformType::HalvekQQGame); }

// The steps to the template come before those of the command line. An editor needs no player, and keeps its
// saved files.
std::shared_ptr<void> ShowInGame(AppOptions& options) {
    const auto stage = std::make_shared<Stage>();
    const int edition = EditionOf(options);
    const bool isEditor = BattleEditorScene::Windows().contains(options.show);
    const std::string file = stage->folder / "steps";
    std::ofstream steps(file);
    if (isEditor) {
        BattleEditorScene::first = options.show;
        // In a debug build the editor's files are plain text.
        options.settings.emplace(options.settings.begin(), "isDebugMode", "true");
    } else {
        steps << EnterEdition(edition) << "open " << options.show << "\n";
        options.data = stage->folder;
    }
    steps << "wait " << options.show << " 60\nsleep 1\n";
    if (!options.steps.empty()) {
        std::ifstream asked(options.steps);
        if (!asked) throw std::runtime_error("can't read the steps in " + options.steps);
        steps << std::string(std::istreambuf_iterator<char>(asked), {}) << "\n";
    }
    if (!options.shot.empty()) steps << "shot " << options.shot << "\nquit\n";
    options.headless |= !options.shot.empty();
    Steps::SetServer([&server = stage->server](const std::string& line) {
        std::cout << server::RunAdminLine(server, line) << std::endl;
    });
    options.steps = file;
    for (const auto& [field, value] : std::initializer_list<std::pair<const char*, std::string>>{
             {"slbLocalPort", std::to_string(stage->server.BalancerPort())},
             {"isThirdSDK", HasKit(edition) ? "true" : "false"},
             {"isUseLocalServer", "true"}}) {
        options.settings.emplace_back(field, value);
    }
    options.show.clear();
    options.shot.clear();
    return stage;
}

[[maybe_unused]] const bool isReady = App::SetShow(&ShowInGame);

}  // namespace
}  // namespace lordward
