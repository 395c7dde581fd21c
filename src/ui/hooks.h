// What the interface asks of the features above it. They fill these in at start-up; until then the defaults
// answer.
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
    // New scene objects, set up to be loaded.
    using MakeScene = std::shared_ptr<KXScene> (*)();
    MakeScene makeMainScene = [] { return std::make_shared<KXScene>("MainScene", KXSceneType::MainScene); };
    MakeScene makeLoginScene = [] { return std::make_shared<KXScene>("LoadScene", KXSceneType::LoadScene); };
    // After every change of scene: the reward of a payment that was completed meanwhile, festivals.
    void (*onSceneLoaded)(const std::string& name) = [](const std::string&) {};

    // The two steps of a logout, before and after the panels close: what the tutorial knows; then the feature
    // managers, the push handlers, a running battle, and the word to the publishing kit.
    void (*clearTutorial)() = [] {};
    void (*clearGame)() = [] {};
    void (*onApplicationPause)(bool isPaused) = [](bool) {};
    // A battle that runs waits until the dialog is gone.
    void (*holdBattle)(SceneObject& dialog) = [](SceneObject&) {};

    // The row of an item, or none.
    const ItemEntity* (*itemRow)(int type) = [](int) -> const ItemEntity* { return nullptr; };
    // How many the player has of an item.
    std::int64_t (*itemCount)(int type) = [](int) { return std::int64_t{0}; };
    // What he really gets for a reward that he is promised.
    Reward (*worthNow)(const Reward& promised) = [](const Reward& promised) { return promised; };

    // Rows of heroes, of players' heads and of the frames around them, or none.
    const HeroEntity* (*heroRow)(int id) = [](int) -> const HeroEntity* { return nullptr; };
    const IconEntity* (*headRow)(int id) = [](int) -> const IconEntity* { return nullptr; };
    const IconFrameEntity* (*headFrameRow)(int id) = [](int) -> const IconFrameEntity* { return nullptr; };
    // What a guild badge's layer shows at a place of its list: a sprite, or a colour in hexadecimal.
    std::string (*guildBadge)(int layer, int place) = [](int, int) { return std::string(); };
    int (*playerLevel)() = [] { return 0; };
    // The number of a monster's model; -1 for an unknown monster.
    int (*modelOfMonster)(int id) = [](int) { return -1; };

    // The edition for other countries, which has voices in several languages.
    bool (*isOverseaEdition)() = [] { return false; };
    // An editor plays the designers' own sound files.
    bool (*isUseLocalAudio)() = [] { return false; };

    // Whether the player has so many of an item; tells where to get more if not.
    bool (*canPay)(int type, std::int64_t amount) = [](int, std::int64_t) { return true; };
    // Tells of a gain of VIP score.
    void (*showVipScore)(int score) = [](int) {};
    // Tells the statistics that a film could not be shown.
    void (*reportFilmFailure)() = [] {};

    // The user agreement or the privacy policy, by the key of its link.
    void (*openAgreement)(const std::string& key) = [](const std::string&) {};

    // Whether there is a gift of the edition's own privileges.
    bool (*hasPrivilegeGift)() = [] { return false; };

    // The tutorial: whether it runs, the object that its step wants to be tapped, and whether a panel that it
    // waits for is ready.
    bool (*isGuiding)() = [] { return false; };
    std::string (*guideTarget)() = [] { return std::string(); };
    void (*setGuideReady)(SceneObject* panel, bool ready) = [](SceneObject*, bool) {};
    // The player has come to a function's window, by whatever way.
    void (*onFunctionOpened)(int function) = [](int) {};
};

inline UiHooks uiHooks;

}  // namespace lordward
