/*
 * Fills the level, the login points and the bar from the row of the player's VIP level and that of
 * the next one, either of which may be missing.
 */
#include "shop/vip/vip_progress.h"

#include <algorithm>

#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "player/player_info.h"
#include "player/player_manager.h"
#include "vip_level_entity.pb.h"

namespace lordward {

REGISTER_COMPONENT(VipProgress);

void VipProgress::Refresh() {
    const PlayerInfo& player = PlayerInfo::Instance();
    const VipLevelEntity* row = PlayerManager::Instance().GetVipLevelGift(player.VipLevel());
    const VipLevelEntity* next = PlayerManager::Instance().GetVipLevelGift(player.VipLevel() + 1);
    levelLab->SetText(LanguageTool::GetText("vip{0}", player.VipLevel()));
    if (nextObj) nextObj->SetActive(next);
    if (nextLab) nextLab->SetText(LanguageTool::GetText("vip{0}", player.VipLevel() + 1));
    if (!row) return loginLab->SetText("");
    const int days = player.continueLoginCount;
    // The points grow with each day up to a limit: with a first score of 10, 5 more a day and a
    // maximum of 30, three days give 25 and five days give 30, not 35.
    loginLab->SetText(LanguageTool::GetText(
        "continue_login_tip", days, std::min(row->FirstScore() + days * row->AddScore(), row->MaxScore())));
    // There is no level beyond this one, so the bar is full and a word replaces the numbers.
    if (!next) {
        bar->SetValue(1);
        return scoreLab->SetTextKey("max");
    }
    // Both numbers count from the score where the present level begins: with rows at 100 and 300,
    // a score of 150 shows 50/200 and fills a quarter of the bar.
    const int done = player.VipScore() - row->Score(), needed = next->Score() - row->Score();
    bar->SetValue(needed > 0 ? static_cast<float>(done) / static_cast<float>(needed) : 1);
    scoreLab->SetText(FormatText("{0}/{1}", done, needed));
}

}  // namespace lordward
