// The banner that slides in at the top of the screen when something begins: a boss comes, a war starts. The
// features say what there is to tell:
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

    // What a type says about an event; empty when there is nothing to say. With a state, the banner comes by
    // itself whenever that changes to another one than 0, and to whoever logs in meanwhile.
    void AddType(int type, std::string (*textOf)(int eventId), int (*state)() = nullptr);

    // Not while a scene is loaded.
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

// It stays until the player closes it, or what it tells of is over.
class MessageTopTipsCtr : public Component {
  public:
    static constexpr const char* PATH = "MessageTopTips";

    Ref<Label> msg;
    Ref<TweenPosition> slide;
    Ref<SceneObject> closeBtn;
    FIELDS(Component, msg, slide, closeBtn)

    static void Show(const std::string& text, int type);
    // The banner of that type may tell how much time is left.
    static void Update(const std::string& text, int type);
    // What a banner of that type told of is over.
    static void TakeBack(int type);
    static void Remove();

    void OnCreate() override;
    // Like comments, it keeps away from windows.
    void OnLateFrame() override;

  private:
    static inline Ref<MessageTopTipsCtr> instance_;
    int type_ = 0;
};

// Looks for news while the main screen is there.
class MessageTopDownTime : public Component {
  public:
    void OnCreate() override;
};

}  // namespace lordward
