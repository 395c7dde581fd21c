/*
 * Fills one row of the list of wearable pieces and puts a piece's devour level into words. SetInfo
 * takes all it needs from its arguments and the config, so it can be called again for a row that
 * showed another piece.
 */
#include "items/equipment/ui/equip_dress_item_ctrl.h"

#include "base_entity.pb.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "heroes/hero_manager.h"
#include "items/equipment/equip_manager.h"
#include "skill_level_entity.pb.h"
#include "ui/display/game_util.h"

namespace lordward {

REGISTER_COMPONENT(EquipDressItemCtrl);

// Without a stage, or below the configured quality, the text is empty. The potential level selects
// the text, so 2 uses the key "devour_level_format_2", and the blessing level is filled into it.
// The last level has its own text without numbers.
std::string DevourLevel(const EquipInfo& piece) {
    const EquipDevourEntity* stage = piece.devourConfig;
    if (!stage || piece.GetQuality() < GlobalConfig::Instance().equipDevourQuality) return "";
    if (EquipManager::Instance().IsLastLevel(*stage)) return LanguageTool::GetText("full_level_text");
    return LanguageTool::GetText(FormatText("devour_level_format_{0}", stage->PotentialLevel()),
                                 stage->BlessingLevel());
}

void EquipDressItemCtrl::SetInfo(const HeroInfo& wearer, const EquipInfo& info, int freeWeight) {
    const SkillLevelEntity* master = wearer.GetMasterSkill(*info.config);
    item->SetClickStatus(false, false);
    item->HideCollider();
    item->Init(info, 0.9f);
    item->SetRecommendState(master != nullptr);
    GameUtil::SetItemNameById(mName.Get(), info.id);
    devourLevelLab->SetText(DevourLevel(info));

    // A userId of 0 means that nobody wears the piece. The hero's picture is then hidden and not
    // initialised, and the master skill's name can be shown instead.
    hero->Owner()->SetActive(info.userId != 0);
    if (info.userId != 0) hero->Init(info.userId, 0.6f);
    masterLab->SetText(info.userId == 0 && master ? LanguageTool::GetText(master->Name()) : "");

    std::string attributes;
    // The config row decides which attributes appear, but their values are read from the piece
    // itself.
    for (const auto& prop : info.config->BaseBattleProp()) {
        if (!attributes.empty()) attributes += "   ";
        attributes += GameUtil::GetAttributeText(prop.Attr()) + " [ffd98a]" +
                      GameUtil::GetAttributeValue(prop.Attr(), info.GetAttrDicByType(prop.Attr()), 0) + "[-]";
    }
    attrLab->SetText(attributes);
    weightLab->SetText(FormatText("{0} {1}", LanguageTool::GetText("equip_weight"), info.weight));
    // A piece that weighs exactly the free weight still fits, so it isn't red.
    weightLab->SetColor(freeWeight < info.weight ? Rgb(0xff0000) : Rgb(0x9fb2d6));
}

}  // namespace lordward
