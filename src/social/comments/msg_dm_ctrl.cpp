/*
 * Lets comments fly across the screen from right to left in a few rows. ShowNext calls itself
 * again and again by timer, takes a comment from ChatManager when one may fly, and CreateItem
 * gives it a row and a pooled item. The rows are timed by flown_, a clock that stands still while
 * comments are hidden, so that waiting times and flights stay in step. An item needs Show before
 * EntranceSeconds and Fly, since both measure its text.
 */
#include "social/comments/msg_dm_ctrl.h"

#include <algorithm>
#include <utility>

#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/core/random.h"
#include "engine/core/time.h"
#include "engine/ui/panel.h"
#include "social/chat_manager.h"
#include "ui/panels/ui_manager.h"
#include "ui/resources/resource_manager.h"

namespace lordward {

REGISTER_COMPONENT(MsgDMItem);
REGISTER_COMPONENT(MsgDMCtrl);

namespace {

// All comments share this speed, so one can't catch up with another in its row, and
// EntranceSeconds can turn widths into times.
constexpr float unitsPerSecond = 100;

}  // namespace

void MsgDMItem::Show(const ChatInfo& comment) {
    playerHead->Init(comment.Icon, comment.Frame, 0, false);
    contentLab->SetText(LanguageTool::WithoutCodes(comment.Name) + ": " + comment.Message);
    constexpr float headAndEnds = 54;
    constexpr float left = -40;
    const float width = static_cast<float>(contentLab->GetMaxWidth()) + headAndEnds;
    ground->SetWidth(width);
    // Centring the ground here keeps its left edge at -40 for any text: a text of 146 gives a
    // width of 200 and a centre at 60.
    ground->Owner()->SetLocalPosition({left + width / 2, 0, 0});
}

float MsgDMItem::EntranceSeconds() const {
    constexpr float headAndGap = 120;
    // The time until the next comment may enter the same row: a text 80 wide takes (80 + 120) /
    // 100 = 2 seconds.
    return (static_cast<float>(contentLab->GetMaxWidth()) + headAndGap) / unitsPerSecond;
}

void MsgDMItem::Fly(float y, float wait, SystemDelegate::VoidDelegate onEnd) {
    constexpr float head = 60;
    const float begin = Owner()->GetAbove<Panel>()->Window().Width() / 2 + head;
    // The flight ends when the whole text is past the left edge. In a window 800 wide, a text of
    // 200 flies from 460 to -660 in 11.2 seconds.
    const float end = -begin - static_cast<float>(contentLab->GetMaxWidth());
    // Placed at once, so that the item waits outside the window during the delay.
    Owner()->SetLocalPosition({begin, y, 0});
    auto& flight = TweenPosition::Begin(Owner(), (begin - end) / unitsPerSecond, {end, y, 0});
    flight.delay = wait;
    flight.onFinished.Set(std::move(onEnd));
}

void MsgDMCtrl::Create() {
    if (instance_ || !UIManager::HasInstance()) return;
    constexpr int abovePanels = 2000;
    UIManager& panels = UIManager::GetInstance();
    const Ref<SceneObject> layer = ResourceManager::Instance().Create(PATH, panels.GetUIAnchor());
    for (Panel* panel : layer->GetAllBelow<Panel>(true)) panel->SetDepth(panels.CurDepth() + abovePanels);
}

void MsgDMCtrl::OnCreate() {
    constexpr float firstWait = 0.5f;
    instance_ = this;
    preItem->SetActive(false);
    pool_ = ObjectPool::Create(preItem.Get());
    CallLater(Bind<&MsgDMCtrl::ShowNext>(this), firstWait);
}

// Comments are hidden in the frame in which a quiet panel opens, and come back when it closes. Hidden
// comments stand still.
void MsgDMCtrl::OnLateFrame() {
    const bool isQuiet = UIManager::HasInstance() && UIManager::GetInstance().HidesComments();
    if (std::exchange(isQuiet_, isQuiet) != isQuiet) content->Owner()->SetActive(!isQuiet);
    // Unscaled time keeps this clock independent of the game's speed.
    if (content->Owner()->IsActive()) flown_ += Time::UnscaledDelta();
}

void MsgDMCtrl::ShowNext() {
    constexpr int mostInFlight = 50;
    constexpr float lookAgain = 0.5f;
    ChatManager& chat = ChatManager::Instance();
    const bool canFly =
        content->Owner()->IsActive() && chat.IsOpenMsgDM() && pool_->ActiveCount() <= mostInFlight;
    // A comment is asked for only if it can fly now; otherwise it stays with ChatManager.
    const auto comment = canFly ? chat.GetMsgDM() : nullptr;
    if (comment) CreateItem(*comment);
    // Runs on every path, for without it no further comment would be looked for.
    CallLater(Bind<&MsgDMCtrl::ShowNext>(this), comment ? GetCreateTime() : lookAgain);
}

// Comments that the player has missed come slowly at first, then quickly, and slowly again.
float MsgDMCtrl::GetCreateTime() {
    const ChatManager& chat = ChatManager::Instance();
    if (chat.GetMsgLoginDMCount() == 0) {
        constexpr float shortest = 0.5f;
        return Random::Range(shortest, static_cast<float>(GlobalConfig::Instance().heartRate));
    }
    // x runs from -25 towards 25, and x * x / 300 is the wait. Of 100 comments the first waits
    // about 2.1 seconds, the 26th about 0.5 and the 51st none, after which the waits grow again.
    const float x = static_cast<float>(replayed_++) / static_cast<float>(chat.LoginMsgCount()) * 50 - 25;
    return x * x / 300;
}

// Puts the comment into any free row, or into the row that is free next.
void MsgDMCtrl::CreateItem(const ChatInfo& comment) {
    constexpr float rowHeight = 30;
    std::size_t row = static_cast<std::size_t>(Random::Range(0, static_cast<int>(freeAt_.size())));
    if (freeAt_[row] > flown_) {
        row = static_cast<std::size_t>(std::ranges::min_element(freeAt_) - freeAt_.begin());
    }
    // If the clock shows 10 and the rows are free at 12, 11 and 13, the middle row is taken and
    // the comment waits 1 second.
    const double start = std::max(flown_, freeAt_[row]);
    SceneObject* object = pool_->GetItem(content->Owner());
    auto* item = object->Get<MsgDMItem>();
    item->Show(comment);
    // The row is free once the comment has cleared the entrance, not when its flight ends, so
    // several can share a row.
    freeAt_[row] = start + item->EntranceSeconds();
    item->Fly(rowHeight * (1 - static_cast<float>(row)), static_cast<float>(start - flown_),
              Bind(this, [this, object] { pool_->RecycleItem(object); }));
}

}  // namespace lordward
