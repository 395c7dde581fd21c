// Samples for the windows about the player's possessions, for --show.
#include "avalon_code_entity.pb.h"
#include "dev/samples.h"
#include "foundation/json_value.h"
#include "heroes/hero_manager.h"
#include "heroes/ui/hero_detail_panel_ctrl.h"
#include "items/equipment/equip_manager.h"
#include "items/knapsack_manager.h"
#include "items/smithy/smithy_equip_potential_ctrl.h"
#include "items/tips/get_path_item_tipes_ctr.h"
#include "items/tips/get_path_tips.h"
#include "items/tips/item_dialogs.h"
#include "items/tips/item_tip_ctrl.h"
#include "player/player_manager.h"
#include "powers/artifacts/artifact_amulet_choose_ctrl.h"
#include "powers/artifacts/artifact_choose_ctr.h"
#include "powers/artifacts/artifact_panel_ctr.h"
#include "powers/atlases/star_atlas_mgr.h"
#include "powers/atlases/ui/atlas_active_and_up_ctrl.h"
#include "powers/atlases/ui/star_atlas_info_ctrl.h"
#include "powers/atlases/ui/star_position_ctrl.h"
#include "powers/codes/avalon_code_mgr.h"
#include "powers/codes/ui/avalon_code_info_ctrl.h"
#include "powers/codes/ui/avalon_code_star_ctrl.h"
#include "powers/codes/ui/code_active_and_up_ctrl.h"
#include "powers/emblems/emblem_change_panel_ctrl.h"
#include "powers/emblems/emblem_compound_panel_ctrl.h"
#include "powers/hallows/hallow_results.h"
#include "star_atlas_entity.pb.h"

namespace lordward {
namespace {

// hero and legendFragment are shared by several samples, so a change here changes more than one
// window.
constexpr int hero = 70003, legendFragment = 35106, artifactSuccess = 3;

// This and the helpers below look up their object anew on each call, so they follow what the
// managers hold at that moment. All but Code use at(0), which throws on an empty list.
const ArtifactInfo& BestArtifact() { return *ArtifactManager::Instance().GetArtifactList(false).at(0); }
const EquipInfo& BestPiece() { return *EquipManager::Instance().GetDevourEquipInfoList().at(0); }
// Takes the first code of the map; dereferencing begin() requires that the map isn't empty.
const AvalonCodeEntity& Code() { return *AvalonCodeMgr::Instance().GetAllAvalonCodeEntity().begin()->second; }
// Taken from the same code that Code returns, so CodeActiveAndUpPanel gets an id and a skill that
// belong together.
int CodeSkill() { return AvalonCodeMgr::Instance().GetSkillList(Code()).at(0); }
const EmblemEntity& Emblem() { return *PlayerManager::Instance().GetEmblemListByType(1).at(0); }
// StarInfoPanel and StarPositionPanel both start from this atlas. The second dereferences the
// position it looks up under number 4, so the first atlas in the list must have one.
const StarAtlasEntity& Atlas() { return *StarAtlasMgr::Instance().GetStarAtlasList().at(0); }

// Makes up a device from JSON instead of taking one of the player's: camp 1, level 2 and two extra
// attributes.
HolyDeviceInfo Hallow() {
    HolyDeviceInfo info;
    JsonValue attributes = JsonValue::Array();
    // The array becomes attr 1 with value 120, then attr 2 with value 120. Each pass starts from a
    // new JsonValue, so the objects share no fields.
    for (const int attribute : {1, 2}) attributes.Add(JsonValue().Add("attr", attribute).Add("value", 120));
    info.Init(JsonValue().Add("camp", 1).Add("level", 2).Add("extraBattleProp", attributes));
    return info;
}

// The openers keep no objects of the player's: this initializer runs while statics are built,
// before a player is loaded, and the helpers are called only when a window opens.
[[maybe_unused]] const bool areThere = AddSamples({
    {"ArtifactAmuletChoosePanel",
     [] {
         ArtifactAmuletChooseCtrl::Create(
             ArtifactManager::Instance().GetArtifactAmuleByType(artifactSuccess, 0), nullptr);
     }},
    {"ArtifactChoosePanel", [] { ArtifactChooseCtr::Create(hero); }},
    {"ArtifactPanel", [] { ArtifactPanelCtr::CreateForge(BestArtifact().uuId); }},
    {"AtlasActiveAndUpPanel", [] { AtlasActiveAndUpCtrl::Create(hero, nullptr); }},
    {"AvalonCodeInfoPanel", [] { AvalonCodeInfoCtrl::Create(Code()); }},
    {"AvalonCodeStarPanel", [] { AvalonCodeStarCtrl::Create(Code().Attrs()[0]); }},
    {"CodeActiveAndUpPanel", [] { CodeActiveAndUpCtrl::Create(Code().Id(), CodeSkill(), nullptr); }},
    {"EmblemChangePanel", [] { EmblemChangePanelCtrl::Create(Emblem(), nullptr); }},
    {"EmblemCompoundPanel", [] { EmblemCompoundPanelCtrl::Create(nullptr); }},
    {"GetPathItemTipePanel", [] { GetPathItemTipesCtr::Create(KnapsackManager::Instance().ArtifactPath()); }},
    {"GetPathTpisOtherPanel",
     [] { GetPathTipsOther::Create("Equipment", KnapsackManager::Instance().ArtifactPath()); }},
    {"GetPathTpisPanel", [] { GetPathTips::Create(legendFragment); }},
    {"HallowsLevelPanel", [] { HallowsLevelCtr::Create(Hallow()); }},
    {"HallowsSealRemovePanel",
     [] { HallowSealCtrl::Create(*HeroManager::Instance().GetHolyDevices().at(0)); }},
    {"HeroDetailPanel", [] { HeroDetailPanelCtrl::Create(hero, HeroDetailPanelCtrl::Attributes); }},
    {"ItemTipPanel", [] { ItemTipCtrl::Create(legendFragment); }},
    {"OpenBoxPanel", [] { OpenBoxController::Create(60011); }},
    {"SmithyEquipPotentialPanel", [] { SmithyEquipPotentialCtrl::Create(BestPiece()); }},
    {"StarInfoPanel", [] { StarAtlasInfoCtrl::Create(Atlas().Id()); }},
    {"StarPositionPanel",
     [] { StarPositionCtrl::Create(*StarAtlasMgr::Instance().GetStarPositionEntity(Atlas().Id(), 4)); }},
    {"SynthesisController", [] { SynthesisController::Create(21201); }},
});

}  // namespace
}  // namespace lordward
