/*
 * Writes one attribute line of a hallow: name and value first, then a possible change, which has
 * to be set after the refresh because the refresh blanks it.
 */
#include "powers/hallows/hallow_attribute.h"

#include "foundation/text_format.h"
#include "heroes/hero_manager.h"
#include "holy_device_level_entity.pb.h"
#include "ui/display/attribute_texts.h"

namespace lordward {

REGISTER_COMPONENT(HallowsLevelAddPropCtrl);

void HallowsLevelAddPropCtrl::Refresh(const HolyDeviceInfo& hallow, int attribute) {
    const HolyDeviceLevelEntity* level =
        HeroManager::Instance().GetHolyDeviceLevelEntity(hallow.Camp, hallow.Level);
    const float value = hallow.GetAttrVal(attribute);
    // A level without a row gives no bonus. With a value of 200 and a ratio of 0.1 the label shows
    // 200.0 and then +20.0.
    const float bonus = level ? value * level->AddPropRatio() : 0;
    attrLab->SetText(GameUtil::GetAttributeText(attribute));
    propLab->SetText(FormatText("[88C7FF]{0:N1}[-]", value) +
                     (bonus > 0 ? FormatText("[21FF00]+{0:N1}[-]", bonus) : ""));
    subLab->SetText("");
}

void HallowsLevelAddPropCtrl::SetChangeInfo(float change) {
    subLab->SetText(FormatText(change < 0 ? "{0:N1}" : "+{0:N1}", change));
    subLab->SetColor(Rgb(change < 0 ? 0xff5a4a : 0xffb800));
}

}  // namespace lordward
