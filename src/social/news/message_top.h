// The banner that slides in at the top of the screen when something begins: a boss comes, a war starts. The
// features give the texts for their types:
//
//     MessageTopManager::Instance().AddType(0, [](int) { return Boss().GetMsgTop(); }, &StateOfBoss);
#pragma once

#include <map>
#include <string>

#include "engine/ui/widgets.h"
#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"

namespace lordward {

class JsonValue;

class MessageTopManager : public ISingletonManager<MessageTopManager>, public IBaseManager {
  public:
    void Init() override;
    void Clear() override;

    // Adds a type of banner. `textOf` gives the text for an event; an empty text shows no banner. With
    // `state`, the banner comes by itself whenever the state changes to another value than 0, and when a
    // player logs in meanwhile.
    void AddType(int type, std::string (*textOf)(int eventId), int (*state)() = nullptr);

    // Shows the banner of a type, but not while a scene is loaded.
    void RecvInfo(int type, int eventId = 0);
    void Watch();

  private:
    struct Type {
        std::string (*textOf)(int eventId);
        int (*state)();
        int lastState = 0;
    };
    std::map<int, Type> types_;
};

// The banner. It stays until the player closes it, or until its event is over.
class MessageTopTipsCtr : public Component {
  public:
    static constexpr const char* PATH = "MessageTopTips";

    Ref<Label> msg;
    Ref<TweenPosition> slide;
    Ref<SceneObject> closeBtn;
    FIELDS(Component, msg, slide, closeBtn)

    static void Show(const std::string& text, int type);
    // Changes the text of an open banner of this type, such as the time that is left.
    static void Update(const std::string& text, int type);
    // Takes the banner of this type away: its event is over.
    static void TakeBack(int type);
    static void Remove();

    void OnCreate() override;
    // Hides the banner, like comments, while a window is open.
    void OnLateFrame() override;

  private:
    static inline Ref<MessageTopTipsCtr> instance_;
    int type_ = 0;
};

// Looks for changed states while the main screen is there.
class MessageTopDownTime : public Component {
  public:
    void OnCreate() override;
};

}  // namespace lordward
