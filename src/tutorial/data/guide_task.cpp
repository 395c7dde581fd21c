/*
 * Holds a task's steps and checks its conditions against the player's present state. Add builds
 * the step list while the tables load; Get returns none for a number without a step. IsFulfil
 * joins the checks of story, level, items and main-line task, and asks the managers anew each
 * time, so its answer can change as the player goes on.
 */
#include "tutorial/data/guide_task.h"

#include <algorithm>

#include "activities/task_manager.h"
#include "base_entity.pb.h"
#include "campaign/story/story_manager.h"
#include "foundation/json_value.h"
#include "foundation/qz_debug.h"
#include "foundation/text_format.h"
#include "heroes/hero_manager.h"
#include "heroes/player_main_hero_info.h"
#include "item_entity.pb.h"
#include "items/equipment/equip_info.h"
#include "items/equipment/equip_manager.h"
#include "items/knapsack_manager.h"
#include "player/player_info.h"
#include "player/player_manager.h"

namespace lordward {
namespace {

// This task teaches to equip a hero: it is done when that hero wears the piece.
constexpr int armingTask = 770, armedHero = 70009;

bool IsOwned(int equipId) {
    const auto pieces = EquipManager::Instance().GetAllEquipInfo();
    return std::ranges::any_of(pieces, [&](const EquipInfo* piece) { return piece->id == equipId; });
}

bool HasItem(const BaseEntity_RewardInfo& wanted) {
    constexpr int hero = 5;
    const ItemEntity* item = KnapsackManager::Instance().GetItem_tab(wanted.Type());
    // For a hero it is enough to have it; the wanted number isn't looked at.
    if (item && item->Type() == hero) return HeroManager::Instance().GetHeroInfoById(wanted.Type());
    return KnapsackManager::Instance().IsItemEnough(wanted.Type(), wanted.Num());
}

bool IsEquipment(int itemId) {
    constexpr int equipment = 4;
    const ItemEntity* item = KnapsackManager::Instance().GetItem_tab(itemId);
    return item && item->Type() == equipment;
}

}  // namespace

void GuideTask::Add(int index, const GuideStepEntity& step) {
    const auto [place, isNew] = steps_.try_emplace(index, &step);
    if (isNew) return;
    // The lord must be known when the tables load, otherwise the first row stays.
    const PlayerMainHeroInfo* lord = PlayerManager::Instance().GetPlayerMainHeroInfo();
    if (!lord || lord->id != step.RoleId()) return;
    QZDebug::Log(
        FormatText("GuideStepEntity change to : data.path {0},roid={1}", step.Path(), step.RoleId()));
    place->second = &step;
}

const GuideStepEntity* GuideTask::Get(int index) const {
    const auto found = steps_.find(index);
    return found == steps_.end() ? nullptr : found->second;
}

bool GuideTask::IsHint() const {
    // Also true for a task without steps.
    return std::ranges::all_of(steps_, [](const auto& entry) { return entry.second->IsSkip() == 1; });
}

bool GuideTask::IsFulfil() const { return IsStoryId() && IsLevel() && IsBagItemInfo() && IsMainLineId(); }

bool GuideTask::IsStoryId() const {
    return row->StoryId() < 1 || StoryManager::Instance().IsOpen(row->StoryId());
}

bool GuideTask::IsLevel() const { return !IsOverLevel() && PlayerInfo::Instance().Level >= row->Level(); }

bool GuideTask::IsOverLevel() const {
    // Without a lord each task counts as over its level, so none is chosen.
    if (!PlayerManager::Instance().GetPlayerMainHeroInfo()) return true;
    // The limit itself still fits: with 10, the task may start at level 10 but not at 11. A limit
    // below 1 means none.
    return row->LevelLimit() >= 1 && row->LevelLimit() < PlayerInfo::Instance().Level;
}

bool GuideTask::IsBagItemInfo() const {
    for (const BaseEntity_RewardInfo& wanted : row->BagItemInfo()) {
        if (!IsEquipment(wanted.Type())) {
            if (!HasItem(wanted)) return false;
        } else if (Id() == armingTask) {
            // Decides at once for this task; wanted items further down the list aren't checked.
            return !EquipManager::Instance().GetEquipUuidOfEquipId(wanted.Type(), armedHero).empty();
        } else if (!IsOwned(wanted.Type())) {
            return false;
        }
    }
    return true;
}

bool GuideTask::IsMainLineId() const {
    const std::string& page = row->Page();
    if (page.find("mianlineId") == page.npos) return true;
    // Compares the number after the bar: "mianlineId|15" fits only while 15 is the current
    // main-line task.
    return JsonValue(page.substr(page.find('|') + 1)).GetInt() ==
           TaskManager::Instance().GetCurMainLineTaskId();
}

bool GuideTask::IsBattleStoryId() const {
    return row->BattleStoryId() < 1 || StoryManager::Instance().IsPassId(row->BattleStoryId());
}

}  // namespace lordward
