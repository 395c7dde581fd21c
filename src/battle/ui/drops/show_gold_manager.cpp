/*
 * Turns damage and points into objects that fly to the window's counter. Both Calculate methods
 * queue entries through AddGold, which starts a frame timer if none is running. CreatGold launches
 * one entry per tick, so a large drop leaves as a stream, and stops the timer once the queue is
 * empty.
 */
#include "battle/ui/drops/show_gold_manager.h"

#include <cmath>

#include "battle/battle_constants.h"
#include "battle/calculate/calculate_manager.h"
#include "battle/modes/battle_mode.h"
#include "battle/ui/window/fight_wnd.h"
#include "engine/stage/camera.h"
#include "engine/stage/screen.h"
#include "foundation/clock_timer.h"
#include "foundation/make_manager.h"
#include "ui/controls/obj_move.h"

namespace lordward {

template class ISingletonManager<ShowGoldManager>;

namespace {

void GoldMoveCallBack(int score) {
    if (const auto& window = FightWnd::Instance()) window->goldItem->SetTrialGlodNum(score);
}

}  // namespace

void ShowGoldManager::CalculateTrialHurtGold(float damage, Vector3 position) {
    const BattleMode::Coin coin = BattleMode::Current().DroppedCoin();
    // Modes without a price in damage drop no coins, and the division below needs a value above
    // zero.
    if (coin.damage <= 0) return;
    curTrailHurtValue_ += damage;
    const int coins = int(curTrailHurtValue_ / coin.damage);
    // Keeps the rest for the next hit. With a coin per 100 damage, 30 stored and a hit of 250, the
    // sum of 280 gives 2 coins and leaves 80.
    curTrailHurtValue_ = std::fmod(curTrailHurtValue_, coin.damage);
    const int gold = int(coin.worth);
    for (int i = 0; i < coins; ++i) {
        // The total counts a coin when it drops, before its flight.
        allTrailHurtGold += gold;
        AddGold({position, i, gold, ConstantPrefab::gold});
    }
}

void ShowGoldManager::CalculateHeroTrialIntegral(int integral, Vector3 position) {
    AddGold({position, 0, integral, ConstantPrefab::integral});
}

void ShowGoldManager::AddGold(const GoldEntity& gold) {
    gold_Q_.push_back(gold);
    // Reads and clears the idle flag in one step, so entries added while the timer runs don't
    // register it again.
    if (!std::exchange(isDone_, false)) return;
    if (!goldTimerObj_) goldTimerObj_ = SceneObject::Create("goldTimerObj");
    FrameTimer::Add(goldTimerObj_.Get(), Bind<&ShowGoldManager::CreatGold>(this), 1, -1);
}

void ShowGoldManager::CreatGold() {
    if (gold_Q_.empty()) {
        isDone_ = true;
        return FrameTimer::Remove(goldTimerObj_.Get(), Bind<&ShowGoldManager::CreatGold>(this));
    }
    const GoldEntity gold = gold_Q_.front();
    gold_Q_.pop_front();
    InstantiateObj(gold);
}

void ShowGoldManager::InstantiateObj(const GoldEntity& gold) {
    SceneObject* object = CalculateManager::LoadEntity(gold.object, gold.startPos);
    // Without an object to fly, the score goes to the counter at once and isn't lost.
    if (!object) return GoldMoveCallBack(gold.score);
    auto* flight = object->GetOrAdd<ObjMove>();
    flight->obj = object;
    flight->Move(GetEndPos(), gold.index, gold.score, Bind<&GoldMoveCallBack>());
}

// The counter's place in the world, at the distance of the middle of the field.
Vector3 ShowGoldManager::GetEndPos() {
    const Camera* camera = Camera::Main();
    const auto& window = FightWnd::Instance();
    if (!camera || !window) return Vector3(0);
    const Vector2 counter = Screen::FromCanvas(Vector2(window->goldItem->goldIcon->Owner()->Position()));
    // Going back from screen to world needs a depth, which is taken from the projected origin.
    return camera->ScreenToWorld({counter, camera->WorldToScreen(Vector3(0)).z});
}

void ShowGoldManager::Clear() {
    gold_Q_.clear();
    // The flag has to be set again along with removing the timer, or the next AddGold would take
    // it for running and launch nothing.
    isDone_ = true;
    if (goldTimerObj_) FrameTimer::Remove(goldTimerObj_.Get(), Bind<&ShowGoldManager::CreatGold>(this));
    curTrailHurtValue_ = 0;
    allTrailHurtGold = 0;
}

}  // namespace lordward
