/*
 * Adds up the bonuses and the rating of one star atlas, or of every atlas that the manager has an
 * info for. Create stores the atlas and selects the first tab. A change of any tab runs ShowData
 * again, which builds both sums anew from the manager, so the panel holds no totals of its own.
 */
#include "powers/atlases/ui/star_atlas_info_ctrl.h"

#include "config/language_tool.h"
#include "powers/atlases/star_atlas_mgr.h"
#include "powers/atlases/ui/atlas_bonuses.h"
#include "star_atlas_entity.pb.h"

namespace lordward {

REGISTER_COMPONENT(StarAtlasInfoCtrl);

void StarAtlasInfoCtrl::Create(int atlasId) {
    auto* panel = UIComponent::Create<StarAtlasInfoCtrl>(PATH);
    panel->atlasId_ = atlasId;
    panel->tabList[0]->SetSilently(true);
}

void StarAtlasInfoCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&StarAtlasInfoCtrl::End>(this));
    for (const auto& tab : tabList) tab->onChange.Add(Bind<&StarAtlasInfoCtrl::ShowData>(this));
}

void StarAtlasInfoCtrl::ShowData() {
    const StarAtlasMgr& atlases = StarAtlasMgr::Instance();
    // Only the first tab is looked at: while it is on, just atlasId_ counts.
    const bool isAll = !tabList[0]->Value();
    AtlasBonuses bonuses;
    int rating = 0;
    for (const StarAtlasEntity* row : atlases.GetStarAtlasList()) {
        const StarAtlasInfo* atlas = atlases.GetStarAtlasInfo(row->Id());
        // With ratings of 30 and 20, the first atlas alone shows 30, all show 50. An atlas without
        // an info adds nothing, even when it is the chosen one.
        if (!atlas || (!isAll && row->Id() != atlasId_)) continue;
        rating += atlas->ratingNum;
        for (int id : atlas->positionsList) {
            if (const auto* position = atlases.GetStarPositionEntity(row->Id(), id)) bonuses.Add(*position);
        }
    }
    inputTitleLab->SetText(LanguageTool::GetText(isAll ? "all_input_star_atlas" : "cur_input_star_atlas"));
    inputValueLab->SetText(std::to_string(rating));
    notActiveObj->SetActive(!bonuses.Show(grid, attrItem));
}

}  // namespace lordward
