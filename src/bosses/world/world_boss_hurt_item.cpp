/*
 * Turns reported damage into floating texts. The feed holds damage that waits, compares it in each
 * frame with the current game time and plays what is due. An item runs its three tweens together
 * and switches its object off once the fade ends, which is how the feed recognises an object it
 * can use again.
 */
#include "bosses/world/world_boss_hurt_item.h"

#include "config/language_tool.h"
#include "engine/core/random.h"
#include "foundation/player_text.h"
#include "foundation/time_utility.h"
#include "net/game_manager.h"

namespace lordward {

REGISTER_COMPONENT(WorldBossHurtItem);
REGISTER_COMPONENT(WorldBossHurtFeed);

WorldBossHurtInfo::WorldBossHurtInfo(const JsonValue& json)
    : gpId(json.Get("gpId").GetString()),
      name(PlayerText(json.Get("name"))),
      injury(json.Get("injury").GetLong()),
      injuryTime(json.Get("injuryTime").GetLong()) {}

void WorldBossHurtItem::OnCreate() { fade->onFinished.Set(Bind<&WorldBossHurtItem::Over>(this)); }

void WorldBossHurtItem::Play(const WorldBossHurtInfo& hurt) {
    constexpr float height = 50;
    nameLab->SetText(hurt.name);
    hurtLab->SetText(LanguageTool::GetText("world_boss_hurt_info", hurt.injury));
    rise->from = {float(Random::Range(-200, 200)), float(Random::Range(-180, 150)), 0};
    rise->to = rise->from + Vector3(0, height, 0);
    for (WidgetTween* tween : std::initializer_list<WidgetTween*>{rise.Get(), fade.Get(), shrink.Get()}) {
        // A reused item still stands at the end of its last run, so each tween is rewound first.
        tween->ResetToBeginning();
        tween->PlayForward();
    }
}

void WorldBossHurtFeed::Play(const WorldBossHurtInfo& hurt) {
    WorldBossHurtItem* free = nullptr;
    for (auto* item : Owner()->GetAllBelow<WorldBossHurtItem>(true)) {
        // The original is only the template for copies and isn't played itself; a new copy is made
        // only when no earlier one is idle.
        if (!item->Owner()->IsActiveSelf() && item->Owner() != original.Get()) free = item;
    }
    SceneObject* object = free ? free->Owner() : original->Copy(Owner());
    object->SetActive(true);
    object->Get<WorldBossHurtItem>()->Play(hurt);
}

void WorldBossHurtFeed::OnFrame() {
    constexpr int delay = 10;
    if (waiting_.empty()) return;
    const std::int64_t now = GameManager::Instance().GetCurrentTime();
    // The predicate runs once per element, so each due text is played once and leaves the list in
    // the same step.
    std::erase_if(waiting_, [&](const WorldBossHurtInfo& hurt) {
        const bool isDue = TimeUtility::Later(hurt.injuryTime, delay) <= now;
        if (isDue) Play(hurt);
        return isDue;
    });
}

}  // namespace lordward
