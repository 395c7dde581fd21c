/*
 * Lets chat comments fly across the screen from right to left. MsgDMCtrl::OnCreate sets up the
 * pool of items and starts ShowNext, which takes a comment from ChatManager and then schedules
 * itself again after GetCreateTime. CreateItem sends the comment along a random row and counts it
 * in rows_; when the flight ends, MsgEnd lowers that count and gives the item back to the pool.
 */
#include "social/msg_dm_ctrl.h"

#include "config/global_config.h"
#include "engine/core/random.h"
#include "foundation/text_format.h"
#include "social/chat_manager.h"
#include "ui/panels/ui_manager.h"
#include "ui/resources/resource_manager.h"

namespace lordward {

REGISTER_COMPONENT(MsgDMItem);
REGISTER_COMPONENT(MsgDMCtrl);

namespace {

constexpr float halfWidth = 700;

}  // namespace

void MsgDMItem::Fly(const ChatInfo& comment, float y, float wait, SystemDelegate::VoidDelegate onEnd) {
    constexpr float seconds = 15;
    playerHead->Init(comment.Icon, comment.Frame, 0, false);
    contentLab->SetText(comment.Name + ": " + comment.Message);
    Owner()->SetLocalPosition({halfWidth, y, 0});
    // The end lies a full text width beyond the left bound: a text 300 wide flies from 700 to
    // -1000. As the duration is fixed, long comments move faster than short ones.
    const float end = -halfWidth - static_cast<float>(contentLab->GetMaxWidth());
    auto& flight = TweenPosition::Begin(Owner(), seconds, {end, y, 0});
    flight.delay = wait;
    flight.onFinished.Set(std::move(onEnd));
}

void MsgDMCtrl::Create() {
    // With a layer already present, a further call does nothing, so comments aren't shown twice.
    if (instance_) return;
    constexpr int abovePanels = 2000;
    UIManager& panels = UIManager::GetInstance();
    const Ref<SceneObject> layer = ResourceManager::Instance().Create(PATH, panels.GetUIAnchor());
    layer->Get<Panel>()->SetDepth(panels.CurDepth() + abovePanels);
}

void MsgDMCtrl::SetContent(bool on) {
    if (instance_) instance_->content->SetActive(on);
}

void MsgDMCtrl::OnCreate() {
    constexpr float firstWait = 0.5f;
    instance_ = this;
    preItem->SetActive(false);
    pool_ = ObjectPool::Create(preItem.Get());
    CallLater(Bind<&MsgDMCtrl::ShowNext>(this), firstWait);
}

// Gone in the frame in which a quiet panel opens.
void MsgDMCtrl::OnLateFrame() {
    if (UIManager::HasInstance() && UIManager::GetInstance().IsShowDM()) content->SetActive(false);
}

void MsgDMCtrl::ShowNext() {
    constexpr int mostInFlight = 50;
    const bool isVisible = !UIManager::GetInstance().IsShowDM();
    content->SetActive(isVisible);
    ChatManager& chat = ChatManager::Instance();
    // The comment is fetched inside this test, so none is taken from ChatManager while the layer
    // is hidden or too many are flying.
    if (isVisible && chat.IsOpenMsgDM() && pool_->ActiveCount() <= mostInFlight) {
        if (const auto comment = chat.GetMsgDM()) CreateItem(*comment);
    }
    // Stands outside the test above, or the first turn without a comment would end the chain for
    // good.
    CallLater(Bind<&MsgDMCtrl::ShowNext>(this), GetCreateTime());
}

// What was missed comes slowly at first, then quickly, and slowly again.
float MsgDMCtrl::GetCreateTime() {
    const ChatManager& chat = ChatManager::Instance();
    if (chat.GetMsgLoginDMCount() == 0) {
        constexpr float shortest = 0.5f, longest = 5;
        return Random::Range(shortest, longest);
    }
    // As replayed_ grows, x climbs from -25 through 0 towards 25, and its square gives the pause.
    // Of 100 comments, number 0 gets 625 / 300, about 2.1 seconds, number 50 gets none, and number
    // 75 about 0.5.
    const float x = static_cast<float>(replayed_++) / static_cast<float>(chat.LoginMsgCount()) * 50 - 25;
    return x * x / 300;
}

void MsgDMCtrl::CreateItem(const ChatInfo& comment) {
    constexpr int rowCount = 10;
    constexpr float rowHeight = 30, secondsApart = 2;
    const int row = Random::Range(0, rowCount);
    // Keeps comments in the same row apart. If two are counted there already, the new one starts
    // after 4 seconds and the count becomes 3.
    const float wait = secondsApart * static_cast<float>(rows_[row]++);
    SceneObject* item = pool_->GetItem(content);
    item->Get<MsgDMItem>()->Fly(comment, -rowHeight * static_cast<float>(row), wait,
                                Bind(this, [this, item, row] { MsgEnd(item, row); }));
}

void MsgDMCtrl::MsgEnd(SceneObject* item, int row) {
    // Balances the increment in CreateItem; without it the waits in this row would grow with each
    // comment.
    --rows_[row];
    pool_->RecycleItem(item);
}

}  // namespace lordward
