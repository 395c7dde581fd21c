/*
 * Shows a banner for events, each known by a type number. Features register their functions with
 * AddType; RecvInfo then shows a text when the server sends a message or when Watch finds a
 * changed state. MessageTopDownTime calls Watch, which also refreshes or withdraws the banner. All
 * types share the one banner in instance_, and type_ tells whose text it bears.
 */
#include "social/news/message_top.h"

#include <utility>

#include "engine/ui/anchor.h"
#include "foundation/json_value.h"
#include "foundation/make_manager.h"
#include "net/net_cmd_manager.h"
#include "ui/panels/ui_manager.h"
#include "ui/scenes/kx_scene_manager.h"
#include "ui/tips/new_combat_wnd.h"

namespace lordward {

template class ISingletonManager<MessageTopManager>;

REGISTER_COMPONENT(MessageTopTipsCtr);
REGISTER_COMPONENT(MessageTopDownTime);

namespace {

bool IsSceneReady() {
    return KXSceneManager::HasInstance() && KXSceneManager::GetInstance().GetCurrentScene() &&
           !KXSceneManager::GetInstance().IsLoadingScene();
}

}  // namespace

void MessageTopManager::Init() {
    constexpr int topMessage = 24;
    NetCmdManager::RegisterMessage(topMessage, Bind(this, [this](const JsonValue& message) {
                                       const JsonValue content = message.Get("content");
                                       RecvInfo(content.Get("type").GetInt(), content.Get("bossId").GetInt());
                                   }));
}

// The next player is told of the running events, too.
void MessageTopManager::Clear() {
    for (auto& [number, type] : types_) type.lastState = 0;
    MessageTopTipsCtr::Remove();
}

// Registering a type again replaces its functions. The state function may be null; Watch then
// counts the state as 0, and such a type is announced by RecvInfo alone.
void MessageTopManager::AddType(int type, std::string (*textOf)(int eventId), int (*state)()) {
    types_[type] = {textOf, state};
}

void MessageTopManager::RecvInfo(int type, int eventId) {
    const auto found = types_.find(type);
    // An unknown type ends up with an empty text, which shows nothing.
    const std::string text = found == types_.end() ? "" : found->second.textOf(eventId);
    if (!text.empty() && IsSceneReady()) MessageTopTipsCtr::Show(text, type);
}

void MessageTopManager::Watch() {
    // Leaving before the states are read saves the change for later: an event that starts while a
    // scene loads is still new once the scene is ready.
    if (!IsSceneReady()) return;
    for (auto& [number, type] : types_) {
        const int state = type.state ? type.state() : 0;
        // Stores the new state and compares it with the old one. Going from 0 to 1 or from 1 to 2
        // shows the banner anew, 2 to 0 withdraws it, and staying at 1 only refreshes the text.
        const bool isNew = std::exchange(type.lastState, state) != state;
        if (isNew && state != 0) {
            RecvInfo(number);
        } else if (isNew) {
            MessageTopTipsCtr::TakeBack(number);
        } else if (state != 0) {
            MessageTopTipsCtr::Update(type.textOf(0), number);
        }
    }
}

void MessageTopTipsCtr::OnCreate() {
    BindClick(closeBtn, Bind(this, [this] { slide->PlayReverse(); }));
    // Puts the banner in its place, and hides it behind windows, in its first frame already.
    Anchor::UpdateBelow(Owner());
    OnLateFrame();
}

void MessageTopTipsCtr::OnLateFrame() {
    if (UIManager::HasInstance()) slide->Owner()->Parent()->SetActive(!UIManager::GetInstance().IsShowDM());
}

void MessageTopTipsCtr::Show(const std::string& text, int type) {
    // The banner is created at the first need and then reused, so a later message takes the place
    // of an earlier one, whatever its type.
    if (!instance_) instance_ = CreateAbovePanels(PATH)->Get<MessageTopTipsCtr>();
    instance_->type_ = type;
    instance_->msg->SetText(text);
    // Starting over from the beginning makes the banner slide in again even if it is already out.
    instance_->slide->ResetToBeginning();
    instance_->slide->PlayForward();
}

void MessageTopTipsCtr::Update(const std::string& text, int type) {
    // Another type may have taken over the banner since, and its text must not be overwritten.
    if (instance_ && instance_->type_ == type) instance_->msg->SetText(text);
}

void MessageTopTipsCtr::TakeBack(int type) {
    // Withdraws the banner only if it still belongs to the event that has ended.
    if (instance_ && instance_->type_ == type) instance_->slide->PlayReverse();
}

void MessageTopTipsCtr::Remove() {
    if (instance_) instance_->Owner()->Destroy();
}

void MessageTopDownTime::OnCreate() {
    CallLater([] { MessageTopManager::Instance().Watch(); }, 1, 1);
}

}  // namespace lordward
