/*
 * Draws one talent from the figures that the player manager holds when Init is called. Nothing
 * here listens for changes, so a new level shows only after another Init.
 */
#include "heroes/ui/main_hero_skill_item.h"

#include <algorithm>

#include "foundation/text_format.h"
#include "player/player_manager.h"
#include "player_main_talent_level_entity.pb.h"
#include "ui/display/game_util.h"

namespace lordward {

REGISTER_COMPONENT(MainHeroSkillItem);

void MainHeroSkillItem::Init(int id, SystemDelegate::IntDelegate onTap) {
    const PlayerManager& lord = PlayerManager::Instance();
    const int level = lord.GetPlayerTalentLevelById(id);
    BindClick(Owner(), Bind(this, [onTap = std::move(onTap), id] { onTap(id); }));
    nameLab->SetText(GameUtil::GetTalentSkillNameByID(id));
    levelLab->SetText(FormatText("{0}/{1}", level, lord.GetPlayerTalentCountById(id)));
    // A talent at level 0 borrows the row of level 1, since max(0, 1) is 1, and so still gets an
    // icon.
    const PlayerMainTalentLevelEntity* row = lord.GetPlayerTalentConfig(id, std::max(level, 1));
    if (!row) return;
    const bool isLocked = level < 1 && !lord.IsTalentUnlocked(id);
    skillIconSpr->SetSprite(row->Icon());
    skillIconSpr->SetLook(isLocked ? Look::Grey : Look::Normal);
    // The name goes by the level alone: a talent that is unlocked but still at 0 has a normal icon
    // and a faded name.
    nameLab->SetAlpha(level > 0 ? 1 : 0.6f);
    GameUtil::SetRedPoint(skillIconSpr->Owner(), lord.CanUpgradeMainHeroTalent(id));
}

}  // namespace lordward
