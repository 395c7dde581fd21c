/*
 * Fills one list row with an artifact and passes the artifact's uuid to the list's callback when
 * the row is clicked.
 */
#include "powers/artifacts/artifact_list_item_ctr.h"

#include "base_entity.pb.h"
#include "ui/display/attribute_texts.h"
#include "ui/display/hero_texts.h"

namespace lordward {

REGISTER_COMPONENT(ArtifactListItemCtr);

void ArtifactListItemCtr::OnCreate() {
    // The icon gives up its own touch handling, so that a tap on it counts for the whole row.
    SetTouchable(item, false);
    BindClick(this, Bind(this, [this] { backFun_(uuid_); }));
}

void ArtifactListItemCtr::Init(const ArtifactInfo& artifact, SystemDelegate::StringDelegate fun) {
    uuid_ = artifact.uuId;
    backFun_ = std::move(fun);
    item->Init(artifact.id, 1, 0.8f);
    itemName->SetText(artifact.GetQualityNameAndLevel(false));
    gradeLab->SetText(artifact.GetGradeText());
    std::string attributes;
    for (const auto& bonus : artifact.curAttrList) {
        // The gap goes before every bonus but the first, so the text has none at its end.
        if (!attributes.empty()) attributes += "  ";
        attributes += GameUtil::GetAttributeText(bonus.Attr()) + " +" +
                      GameUtil::GetAttributeValue(bonus.Attr(), bonus.Value(), 0);
    }
    attrLab->SetText(attributes);
    heroIconObj->SetActive(artifact.heroId > 0);
    if (artifact.heroId > 0) heroIcon->SetSprite(GameUtil::GetHeroIcon(artifact.heroId));
    // A row that is filled again may still be marked from before, so each Init starts unselected.
    SetSelectState(false);
}

}  // namespace lordward
