/*
 * Feeds a stored battle log into the game in the form of a server message. Play reads the JSON,
 * puts it under "data" and hands it to PvpBattleLogManager. The overlay needs the scene of the
 * battle, so Play only registers OpenOverlay, which runs at the next START_NEW_SCENE and opens it.
 */
#include "tools/pvp_test_battle_log_manager.h"

#include <fstream>
#include <sstream>

#include "config/vorn_data_manager.h"
#include "engine/core/checked.h"
#include "foundation/json_utility.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/text_format.h"
#include "pvp/playback/pvp_scheduler.h"
#include "pvp/pvp_battle_log_manager.h"
#include "pvp/ui/battle/pvp_battle_controller.h"
#include "tools/pvp_test_overlay.h"
#include "ui/resources/resource_manager.h"

namespace lordward {

namespace {

std::string FileOf(const std::string& name) {
    // A path is taken as it stands, while "abc" becomes DataLog/abc.json below the writable
    // folder.
    if (name.ends_with(".json")) return name;
    return VornDataManager::GetWritablePath(FormatText(PvpTestBattleLogManager::CONFIG_FILE_FORMAT,
                                                       name.empty() ? "GameConfigPvpArenaBattleLog" : name));
}

JsonValue Read(const std::string& name) {
    const std::string file = FileOf(name);
    std::ifstream log(file);
    if (!log) throw MissingData("no battle log " + file);
    std::ostringstream text;
    text << log.rdbuf();
    return JsonUtility::ToObject(text.str());
}

// Opens the overlay once the field of the battle is there.
void OpenOverlay() {
    // Removed first, so that it runs for one scene only, even if that scene is no battle.
    QZMsgDispatcher::RemoveMsg(SceneEvent::START_NEW_SCENE, Bind<&OpenOverlay>());
    if (!PvpScheduler::Instance()) return;
    PvpScheduler::Instance()->isTest = true;
    // The overlay becomes a part of the battle's window: a panel above that would take its touches.
    ResourceManager::Instance().Create(PvpTestOverlay::PATH, PvpBattleController::Instance()->Owner());
}

}  // namespace

void PvpTestBattleLogManager::Play(const std::string& name) {
    PvpBattleLogManager& battles = PvpBattleLogManager::Instance();
    const JsonValue log = Read(name);
    // Checked before the hand-over, so that JSON without the id of a known kind of battle never
    // reaches the game's own handling.
    if (!battles.GetPvpBattleFunctionEntity(log.Get("id").GetInt())) throw WrongData("no log of a battle");
    JsonValue push = JsonValue::Object();
    push.Add("data", log);
    battles.OnPvpBattleInfo(push);
    // Without a battle nothing is registered, or the overlay would wait for some unrelated scene.
    if (!battles.HasBattle()) return;
    battles.SetWatched();
    QZMsgDispatcher::RegisterMsg(SceneEvent::START_NEW_SCENE, Bind<&OpenOverlay>());
}

}  // namespace lordward
