// What the interface asks of the features above it. The features set these functions at start-up; until then
// the defaults answer.
#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "ui/items/reward.h"
#include "ui/scenes/kx_scene.h"

class HeroEntity;
class IconEntity;
class IconFrameEntity;
class ItemEntity;

namespace lordward {

class SceneObject;

struct UiHooks {
    // Makes the object of a scene that can be loaded.
    using MakeScene = std::shared_ptr<KXScene> (*)();
    MakeScene makeMainScene = [] { return std::make_shared<KXScene>("MainScene", KXSceneType::MainScene); };
    MakeScene makeLoginScene = [] { return std::make_shared<KXScene>("LoadScene", KXSceneType::LoadScene); };
    // Called after every change of scene: the features then show the reward of a payment that was completed
    // meanwhile, and festivals.
    void (*onSceneLoaded)(const std::string& name) = [](const std::string&) {};

    // The two steps of a logout, before and after the panels close: first the tutorial's data are cleared;
    // then the feature managers and push handlers, a running battle ends, and the publishing kit is told.
    void (*clearTutorial)() = [] {};
    void (*clearGame)() = [] {};
    void (*onApplicationPause)(bool isPaused) = [](bool) {};
    // Makes a running battle wait until the dialog is gone.
    void (*holdBattle)(SceneObject& dialog) = [](SceneObject&) {};

    // The row of an item, or none.
    const ItemEntity* (*itemRow)(int type) = [](int) -> const ItemEntity* { return nullptr; };
    // How many of an item the player has.
    std::int64_t (*itemCount)(int type) = [](int) { return std::int64_t{0}; };
    // What the player really gets for a promised reward.
    Reward (*worthNow)(const Reward& promised) = [](const Reward& promised) { return promised; };

    // The table rows of heroes, of players' heads and of the frames around them, or none.
    const HeroEntity* (*heroRow)(int id) = [](int) -> const HeroEntity* { return nullptr; };
    const IconEntity* (*headRow)(int id) = [](int) -> const IconEntity* { return nullptr; };
    const IconFrameEntity* (*headFrameRow)(int id) = [](int) -> const IconFrameEntity* { return nullptr; };
    // The entry at a place in the list of a guild badge's layer: a sprite, or a colour in hexadecimal.
    std::string (*guildBadge)(int layer, int place) = [](int, int) { return std::string(); };
    int (*playerLevel)() = [] { return 0; };
    // The number of a monster's model; -1 for an unknown monster.
    int (*modelOfMonster)(int id) = [](int) { return -1; };

    // Whether this is the edition for other countries, which has voices in several languages.
    bool (*isOverseaEdition)() = [] { return false; };
    // Whether an editor plays the designers' own sound files.
    bool (*isUseLocalAudio)() = [] { return false; };

    // Whether the player has so many of an item; if not, the player is told where to get more.
    bool (*canPay)(int type, std::int64_t amount) = [](int, std::int64_t) { return true; };
    // Shows the player a gain of VIP score.
    void (*showVipScore)(int score) = [](int) {};
    // Tells the statistics that a film could not be shown.
    void (*reportFilmFailure)() = [] {};

    // Opens the user agreement or the privacy policy, by the key of its link.
    void (*openAgreement)(const std::string& key) = [](const std::string&) {};

    // Whether the edition has a gift for its own privileges.
    bool (*hasPrivilegeGift)() = [] { return false; };

    // The tutorial: whether it runs, the object that the player is to tap, and whether a panel that it waits
    // for is ready.
    bool (*isGuiding)() = [] { return false; };
    std::string (*guideTarget)() = [] { return std::string(); };
    void (*setGuideReady)(SceneObject* panel, bool ready) = [](SceneObject*, bool) {};
    // Called when the player has come to a function's window, by whatever way.
    void (*onFunctionOpened)(int function) = [](int) {};
};

inline UiHooks uiHooks;

}  // namespace lordward
