/*
 * Works out from its own clock how many waves have begun, and writes that number with the total.
 */
#include "battle/ui/window/wave_counter.h"

#include <algorithm>

#include "battle/battle_manager.h"
#include "battle/map/game_mgr.h"
#include "config/language_tool.h"
#include "engine/core/time.h"
#include "foundation/text_format.h"
#include "story_chapter_wave_round_entity.pb.h"

namespace lordward {

REGISTER_COMPONENT(WaveCounter);

// Some battles draw their monsters at random, so the number of their waves isn't known.
void WaveCounter::OnStart() { Owner()->SetActive(!GameMgr::Instance()->Layout().waves.empty()); }

void WaveCounter::OnFrame() {
    if (BattleManager::Instance().GameStart()) seconds_ += Time::Delta();
    const BattleLayout::Rounds& waves = GameMgr::Instance()->Layout().waves;
    const int begun = int(std::count_if(
        waves.begin(), waves.end(), [this](const auto* wave) { return wave->ConditionParam() <= seconds_; }));
    // Before the first wave is due, 1 is shown instead of 0. With waves due at 5, 20 and 40
    // seconds, second 3 gives 1 and second 25 gives 2.
    const int wave = std::max(begun, 1);
    // The text is built only when the number changes; shown_ starts at 0, so the first frame
    // writes it.
    if (wave == std::exchange(shown_, wave)) return;
    waveLab->SetText(
        LanguageTool::GetText("monster_wave_format", FormatText("{0} / {1}", wave, waves.size())));
}

}  // namespace lordward
