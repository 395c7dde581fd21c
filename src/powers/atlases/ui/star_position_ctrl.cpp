/*
 * Shows one position of a star atlas with its price and bonuses, and asks the server to light it.
 * ShowData works out which dark positions would be lit together and stores their price and whether
 * there are several; OnActive relies on both, so ShowData must have run before a click. Lighting
 * changes nothing here: the panel only reads the state from StarAtlasMgr.
 */
#include "powers/atlases/ui/star_position_ctrl.h"

#include "config/language_tool.h"
#include "heroes/ui/grow_show_tips_ctr.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/powers.h"
#include "powers/atlases/ui/atlas_bonuses.h"
#include "powers/atlases/ui/lighting_costs.h"
#include "star_position_entity.pb.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(StarPositionCtrl);

void StarPositionCtrl::Create(const StarPositionEntity& position) {
    UIComponent::Create<StarPositionCtrl>(PATH)->position_ = &position;
}

void StarPositionCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&StarPositionCtrl::End>(this));
    BindClick(activeBtn, Bind<&StarPositionCtrl::OnActive>(this));
}

void StarPositionCtrl::ShowData() {
    const StarPositionEntity& position = *position_;
    const StarAtlasMgr& atlases = StarAtlasMgr::Instance();
    const StarAtlasInfo* atlas = atlases.GetStarAtlasInfo(position.StarAtlasId());
    const bool isLit = atlas && atlas->IsLit(position.StarPositionId());
    // A lit position stands alone, so that its own bonuses still appear below. For a dark one, the
    // chain sets price, bonuses and button text alike: with three dark positions, the price is
    // that of all three, and isChain_ is true.
    const StarAtlasMgr::Positions dark =
        isLit ? StarAtlasMgr::Positions{&position} : atlases.GetDarkChain(position);
    price_ = LightingCosts(dark);
    isChain_ = dark.size() > 1;

    const bool isSenior = position.Type() == StarAtlasMgr::senior;
    titleLab->SetText(LanguageTool::GetText(isSenior ? "star_position_senior" : "star_position_ordinary"));
    contentLab->SetText(isChain_ ? LanguageTool::GetText("active_cur_and_all_star_position") : "");
    activedObj->SetActive(isLit);
    // One of three states shows: the mark for a lit position, the active button for a dark one, or
    // the inactive button when the atlas has no info.
    activeBtn->SetActive(atlas && !isLit);
    notActiveBtn->SetActive(!atlas);
    for (const auto& label : {activeBtnLab, notActiveBtnLab})
        label->SetText(LanguageTool::GetText(isChain_ ? "one_key_active" : "fate_attr_activation"));
    // price_ is filled for a lit position too, so the row gets an empty list instead.
    costs->Show(isLit ? std::vector<Reward>() : price_);

    AtlasBonuses bonuses;
    for (const StarPositionEntity* lit : dark) bonuses.Add(*lit);
    bonuses.Show(grid, attrItem);
}

void StarPositionCtrl::OnActive() {
    // Stops at the first cost that the bag can't cover, so the player gets one tip and no request
    // is sent.
    for (const Reward& cost : price_) {
        KnapsackManager& bag = KnapsackManager::Instance();
        if (bag.IsItemEnough(cost.type, cost.num)) continue;
        if (cost.type == KnapsackType::StarRating) {
            WeakTipCtrl::CreateTip("star_rating_not_enough_content");
        } else if (cost.type == KnapsackType::DivineStone) {
            WeakTipCtrl::CreateTip("divine_stone_not_enough_content");
        } else {
            bag.IsItemEnoughWithTip(cost.type, cost.num, true);
        }
        return;
    }
    const auto succeed = [this] {
        GrowShowTipsCtr::CreateByAttr(LanguageTool::GetText("star_position_active"));
        End();
    };
    // Only this position is named; oneKey 1 goes with a price that covers more than one.
    Ask(NetProtocol::ON_UNLOCK_STAR_POSITION,
        {{"starAtlasId", position_->StarAtlasId()},
         {"positionId", position_->StarPositionId()},
         {"oneKey", isChain_ ? 1 : 0}},
        Bind(this, succeed));
}

}  // namespace lordward
