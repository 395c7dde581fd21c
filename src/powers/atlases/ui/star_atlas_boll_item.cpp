/*
 * Draws one position of a star atlas and opens the fitting panel when it is tapped. Init derives
 * the whole look from the table row and the state in StarAtlasMgr, so it has to be called again
 * when that state changes. A tap on the origin opens the panel of the atlas, a tap on another
 * position the panel of that position.
 */
#include "powers/atlases/ui/star_atlas_boll_item.h"

#include <algorithm>

#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "powers/atlases/star_atlas_mgr.h"
#include "powers/atlases/ui/lighting_costs.h"
#include "powers/atlases/ui/star_atlas_info_ctrl.h"
#include "powers/atlases/ui/star_position_ctrl.h"
#include "star_position_entity.pb.h"
#include "ui/display/attribute_texts.h"
#include "ui/hooks.h"

namespace lordward {

REGISTER_COMPONENT(StarAtlasBollItem);

void StarAtlasBollItem::OnCreate() { BindClick(this, Bind<&StarAtlasBollItem::OnBtn>(this)); }

void StarAtlasBollItem::Init(const StarPositionEntity& position) {
    // Has to be set first, as IsCanActivePre and BonusText read it further down.
    position_ = &position;
    const int atlasId = position.StarAtlasId(), type = position.Type();
    const StarAtlasInfo* atlas = StarAtlasMgr::Instance().GetStarAtlasInfo(atlasId);
    const bool isOrigin = type == StarAtlasMgr::orgin, isSenior = type == StarAtlasMgr::senior;
    // In an open atlas the origin counts as lit even if the list doesn't hold it. In one that
    // isn't open nothing is lit.
    const bool isLit = atlas && (isOrigin || atlas->IsLit(position.StarPositionId()));
    const std::string ball = FormatText("boll_{0}_{1}", atlasId, type);
    // A lit position of type 1 in atlas 2 uses "boll_2_1". A dark senior one keeps its own picture
    // with "_gray" added, and a dark normal one shares a common picture.
    iconSpr->SetSprite(isLit      ? ball
                       : isSenior ? ball + "_gray"
                       : isOrigin ? "bool_orgin_gray"
                                  : "not_active");
    iconSpr->SetSize(Vector2(1, 1) * (isOrigin ? 78.0f : isSenior ? 70.0f : 46.0f));
    effectObj->Get<Sprite>()->SetSize(iconSpr->Size() * 1.8f);
    // The affordability test comes last because it walks the chain and adds up costs, which is
    // needed just for dark positions of an open atlas.
    effectObj->SetActive(atlas && !isLit && IsCanActivePre());
    bgObj->SetActive(isSenior);
    txtLab->SetText(isSenior ? BonusText() : "");
    Owner()->SetLocalPosition({position.X(), position.Y(), 0});
}

bool StarAtlasBollItem::IsCanActivePre() const {
    // Costs are added up before they are compared with the stock. If two dark positions cost 3 and
    // 4 of an item, 7 are needed; having 4 isn't enough.
    const auto costs = LightingCosts(StarAtlasMgr::Instance().GetDarkChain(*position_));
    return std::ranges::all_of(costs,
                               [](const Reward& cost) { return uiHooks.itemCount(cost.type) >= cost.num; });
}

std::string StarAtlasBollItem::BonusText() const {
    std::string text;
    const auto add = [&](const auto& bonuses, const std::string& owner) {
        for (const auto& bonus : bonuses) {
            if (!text.empty()) text += " ";
            text += FormatText("{0}{1}+{2}", owner, GameUtil::GetAttributeText(bonus.Attr()),
                               GameUtil::GetAttributeValue(bonus.Attr(), bonus.Value(), 0));
        }
    };
    add(position_->AddAttribute(), "");
    add(position_->AddMainHeroAttribute(), LanguageTool::GetText("main_hero_pvp_key"));
    return text;
}

void StarAtlasBollItem::OnBtn() {
    if (position_->Type() == StarAtlasMgr::orgin) {
        StarAtlasInfoCtrl::Create(position_->StarAtlasId());
    } else {
        StarPositionCtrl::Create(*position_);
    }
}

}  // namespace lordward
