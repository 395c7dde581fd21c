/*
 * Draws one equipment place of a hero, with its piece or as an empty part. SetInfo compares the
 * piece with the hero id and uuid kept from its last call, and MasterText picks the line about the
 * master of the part's material.
 */
#include "heroes/ui/hero_detai_equip_item.h"

#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "hero_entity.pb.h"
#include "heroes/hero_info.h"
#include "items/equipment/equip_manager.h"
#include "items/equipment/ui/equip_dress_item_ctrl.h"
#include "skill_level_entity.pb.h"
#include "ui/display/game_util.h"

namespace lordward {

REGISTER_COMPONENT(HeroDetaiEquipItem);

void HeroDetaiEquipItem::SetInfo(const HeroInfo& hero, int part) {
    const EquipInfo* piece = hero.GetEquipInfoByPos(part);
    // This must come before the two fields are overwritten. An item filled for the first time has
    // heroId_ 0 and doesn't flash, while a piece in a place that was empty for the same hero does.
    const bool isNew = piece && heroId_ == hero.heroId && uuid_ != piece->uuid;
    heroId_ = hero.heroId;
    uuid_ = piece ? piece->uuid : "";

    item->Owner()->SetActive(piece != nullptr);
    mDefaultIcon->Owner()->SetActive(!piece);
    mDefaultIcon->SetSprite(FormatText("equip_part_{0}", part));
    mAddIcon->SetActive(!piece &&
                        EquipManager::Instance().GetBestEquipByPartType(hero.heroId, part) != nullptr);
    // Switching it off first lets the effect start again if it is still on from an earlier change.
    equipEff->SetActive(false);
    equipEff->SetActive(isNew);
    mDesc->SetText(MasterText(hero, part, piece && piece->isMaster));
    devourLevelLab->SetText(piece ? DevourLevel(*piece) : "");
    // Name and colour for an empty place; a piece gets its own name at the end.
    mName->SetText(GameUtil::GetEquipTypeName(part));
    mName->SetColor(Rgb(0x9fb2d6));
    if (!piece) return;
    item->HideCollider();
    item->Init(*piece, 0.9f);
    item->SetRed(piece->isRed());
    GameUtil::SetItemNameById(mName.Get(), piece->id);
}

std::string HeroDetaiEquipItem::MasterText(const HeroInfo& hero, int part, bool isEnabled) {
    if (!hero.config) return "";
    const auto material = GameUtil::GetEquipMaterial(hero.config->Type(), part);
    const SkillLevelEntity* master = hero.GetMasterInfo(material);
    if (!master) return "";
    // The worn piece decides first; only when it doesn't enable the master is the hero asked about
    // the material.
    const char* state = isEnabled                      ? "hero_equip_master_enabled"
                        : hero.IsMasterStady(material) ? "hero_equip_master_unenabled"
                                                       : "hero_equip_master_unlock";
    return LanguageTool::GetText(state, LanguageTool::GetText(master->Name()));
}

}  // namespace lordward
