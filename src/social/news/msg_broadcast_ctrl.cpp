/*
 * Runs the chat broadcasts across the strip one at a time. Create builds the strip once and starts
 * it. Init takes the next line from ChatManager and starts a tween, whose end calls AnimFinish,
 * which calls Init again. While isAnim_ is set, the timer and further calls of Create only show or
 * hide the strip.
 */
#include "social/news/msg_broadcast_ctrl.h"

#include "social/chat_manager.h"
#include "ui/panels/ui_manager.h"
#include "ui/resources/resource_manager.h"

namespace lordward {

REGISTER_COMPONENT(MsgBroadcastCtrl);

void MsgBroadcastCtrl::Create() {
    if (!UIManager::HasInstance()) return;
    if (!instance_) {
        constexpr int abovePanels = 2500;
        UIManager& panels = UIManager::GetInstance();
        const Ref<SceneObject> strip = ResourceManager::Instance().Create(PATH, panels.GetUIAnchor());
        strip->Get<Panel>()->SetDepth(panels.CurDepth() + abovePanels);
        instance_ = strip->Get<MsgBroadcastCtrl>();
        instance_->scrollView->SetDepth(panels.CurDepth() + abovePanels + 1);
    }
    instance_->Init();
}

// An idle strip looks for a new broadcast once a second.
void MsgBroadcastCtrl::OnCreate() {
    content->SetActive(false);
    CallLater(Bind<&MsgBroadcastCtrl::Init>(this), 1, 1);
}

// The strip is hidden in the frame in which a quiet panel opens.
void MsgBroadcastCtrl::OnLateFrame() {
    if (UIManager::HasInstance() && UIManager::GetInstance().IsShowDM()) content->SetActive(false);
}

void MsgBroadcastCtrl::Init() {
    const bool isHidden = UIManager::GetInstance().IsShowDM();
    if (isAnim_) return content->SetActive(!isHidden);
    // No line is asked for while the strip is hidden, so none starts unseen.
    const ChatLine next = isHidden ? nullptr : ChatManager::Instance().GetMauquee();
    content->SetActive(next != nullptr);
    if (!next) return;
    constexpr float seconds = 15;
    const float half = scrollView->Width() / 2;
    contentLab->SetText(next->GetMessage());
    contentLab->Owner()->SetLocalPosition({half, 0, 0});
    isAnim_ = true;
    // With a view 600 wide and a text of 400, the label runs from 300 to -700. The time is fixed,
    // so longer texts move faster.
    const float end = -half - static_cast<float>(contentLab->GetMaxWidth());
    TweenPosition::Begin(contentLab, seconds, {end, 0, 0})
        .onFinished.Set(Bind<&MsgBroadcastCtrl::AnimFinish>(this));
}

void MsgBroadcastCtrl::AnimFinish() {
    // Must come before Init, which would otherwise return early and start nothing.
    isAnim_ = false;
    Init();
}

}  // namespace lordward
