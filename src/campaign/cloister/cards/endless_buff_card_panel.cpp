/*
 * Keeps each buff card's id in one of three lists: coming_ while it falls, buffList_ while it lies
 * in the tray, used_ while it flies to the middle. DropCard starts the fall, and the end of its
 * animation fires ON_GET_BUFF_CARD, which the panel hears itself and answers by moving the id into
 * the tray. UseBuffCard takes it out again and gives the buff when the second flight ends.
 * RedrawIcon has to follow every change of buffList_, because the slots show cards by position.
 */
#include "campaign/cloister/cards/endless_buff_card_panel.h"

#include <algorithm>

#include "battle/battle_manager.h"
#include "battle/map/map_manger.h"
#include "campaign/cloister/cards/buff_cards.h"
#include "campaign/cloister/lost_cloister_manager.h"
#include "campaign/cloister/new_buff_card_tip_panel.h"
#include "config/language_tool.h"
#include "endless_buff_card_entity.pb.h"
#include "engine/core/tween.h"
#include "foundation/qz_msg_dispatcher.h"
#include "net/ask.h"
#include "net/codes/campaign.h"
#include "player/player_info.h"

namespace lordward {

REGISTER_COMPONENT(EndlessBuffCardPanel);

void EndlessBuffCardPanel::OnStart() {
    // In other battles the panel switches itself off before it sets instance_, so users of
    // Instance() have to test it first.
    if (BattleManager::Instance().battleType != BattleType::PveEndless) return Owner()->SetActive(false);
    instance_ = this;
    const auto& run = LostCloisterManager::Instance().lostCloisterData;
    Init(run ? run->buffInfo : std::vector<int>());
}

void EndlessBuffCardPanel::OnShow() {
    QZMsgDispatcher::RegisterMsg(SceneEvent::ON_GET_BUFF_CARD,
                                 Bind<&EndlessBuffCardPanel::OnGetBuffCard>(this));
}

void EndlessBuffCardPanel::OnHide() {
    QZMsgDispatcher::RemoveMsg(SceneEvent::ON_GET_BUFF_CARD,
                               Bind<&EndlessBuffCardPanel::OnGetBuffCard>(this));
}

void EndlessBuffCardPanel::Init(const std::vector<int>& buffIds) {
    buffList_ = buffIds;
    used_.clear();
    coming_.clear();
    RedrawIcon();
}

std::vector<int> EndlessBuffCardPanel::BuffList() const {
    std::vector<int> all = buffList_;
    // Ids may repeat, and each copy is kept. Cards in flight belong to the list too, so a battle
    // that is saved during a flight doesn't lose them.
    all.insert(all.end(), used_.begin(), used_.end());
    all.insert(all.end(), coming_.begin(), coming_.end());
    return all;
}

BuffCardItem* EndlessBuffCardPanel::MakeCard(int id, Vector3 place) {
    SceneObject* copy = card->Owner()->Copy(Owner());
    // The copy is switched on here, so the original may itself stay hidden.
    copy->SetActive(true);
    copy->SetPosition(place);
    auto* item = copy->Get<BuffCardItem>();
    item->InitItem(id);
    return item;
}

Vector3 EndlessBuffCardPanel::SlotPosition(int index) const {
    constexpr float width = 96;
    // Slot 0 lies on the original card and each further one 96 units to the right, so slot 3 is at
    // 288.
    return Owner()->ToWorld(card->Owner()->LocalPosition() + Vector3(width * float(index), 0, 0));
}

// The card rises and grows, then turns around on its way to the tray.
void EndlessBuffCardPanel::DropCard(int id, Vector3 from) {
    constexpr float small = 0.3f, height = 72, second = 1;
    // The id is entered before the target is worked out, so BuffCount() already includes this
    // card: with two in the tray and none in flight the count becomes 3, and the card heads for
    // slot 2.
    coming_.push_back(id);
    SceneObject* flying = MakeCard(id, MapManger::RefreshHpPos(from))->Owner();
    flying->SetLocalScale(Vector3(small));
    Vector3 top = flying->Position();
    top.y = height;
    Tween::Sequence()
        .Then(Tween::MoveTo(flying, top, second))
        .With(Tween::ScaleTo(flying, 1, second))
        .Then(Tween::MoveTo(flying, SlotPosition(BuffCount() - 1), second))
        .With(Tween::TurnBy(flying, {0, 360, 0}, second))
        .OnDone(Bind(flying, [flying, id] {
            QZMsgDispatcher::FireMsg(SceneEvent::ON_GET_BUFF_CARD, {id});
            flying->Destroy();
        }));
}

void EndlessBuffCardPanel::OnGetBuffCard(const Params& params) {
    const int id = params.at(0).As<int>();
    // Takes out one copy only, since two cards with the same id may be falling. An id that isn't
    // falling is still added to the tray.
    if (const auto landed = std::ranges::find(coming_, id); landed != coming_.end()) coming_.erase(landed);
    buffList_.push_back(id);
    RedrawIcon();
    // The first card is explained while the battle waits. If it lands after the battle's end, the explanation
    // would hold up the next windows.
    if (PlayerInfo::Instance().firstGetBuffCard != 0 || !BattleManager::Instance().gameStart) return;
    if (const EndlessBuffCardEntity* row = BuffCards::Find(id)) NewBuffCardTipPanel::Create(*row);
    // Sent even if the table has no row for the card; only the explanation needs the row.
    Ask(NetProtocol::LOST_CLOISTER_GET_CARD);
}

void EndlessBuffCardPanel::RedrawIcon() {
    // Slots are added but not removed; spare ones are hidden below and used again. The callbacks
    // hold the index and not the id, because a slot's card changes: when the middle one of 7, 8, 9
    // is used, slot 1 shows 9 and slot 2 is hidden.
    while (slots_.size() < buffList_.size()) {
        const int index = int(slots_.size());
        BuffCardItem* slot = MakeCard(0, SlotPosition(index));
        slot->useCallBack = Bind(this, [this, index] { UseBuffCard(index); });
        slot->showCallBack = Bind(this, [this, index](bool show) { ShowTipPanel(index, show); });
        slots_.emplace_back(slot);
    }
    for (std::size_t i = 0; i < slots_.size(); ++i) {
        slots_[i]->Owner()->SetActive(i < buffList_.size());
        if (i < buffList_.size()) slots_[i]->InitItem(buffList_[i]);
    }
}

void EndlessBuffCardPanel::ShowTipPanel(int index, bool show) {
    const EndlessBuffCardEntity* row = BuffCards::Find(buffList_.at(std::size_t(index)));
    // A card without a row in the table hides the tip, even when it was asked to show.
    buffCardTip->SetActive(show && row);
    if (!show || !row) return;
    buffCardTipName->SetText(LanguageTool::GetText(row->Name()));
    buffCardTipDesc->SetText(LanguageTool::GetText(row->Desc()));
    buffCardTip->SetPosition(SlotPosition(index) + Vector3(0, 130, 0));
}

void EndlessBuffCardPanel::UseBuffCard(int index) {
    constexpr float flight = 0.5f, growth = 0.1f, large = 1.5f;
    // The id is copied before the erase, which moves all later cards one slot to the left.
    const int id = buffList_.at(std::size_t(index));
    buffList_.erase(buffList_.begin() + index);
    // For the 0.6 seconds of the flight the card counts as being used, so BuffList() still reports
    // it until its buff is given.
    used_.push_back(id);
    RedrawIcon();
    SceneObject* flying = MakeCard(id, SlotPosition(index))->Owner();
    Tween::Sequence()
        .Then(Tween::MoveTo(flying, Vector3(0), flight))
        .Then(Tween::ScaleTo(flying, large, growth))
        .OnDone(Bind(this, [this, flying, id] {
            flying->Destroy();
            used_.erase(std::ranges::find(used_, id));
            if (const EndlessBuffCardEntity* row = BuffCards::Find(id)) BuffCards::Use(*row);
        }));
}

}  // namespace lordward
