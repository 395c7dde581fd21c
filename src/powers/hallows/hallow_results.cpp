/*
 * Fills and opens the two large notes, one for a new level and one for a broken seal. Both share
 * the base class, which notes when it was created and ends the panel on a later tap. The static
 * Create methods write all texts once, from the hallow they are given, so it must already be in
 * its new state.
 */
#include "powers/hallows/hallow_results.h"

#include "config/language_tool.h"
#include "engine/core/time.h"
#include "foundation/text_format.h"
#include "heroes/hero_manager.h"
#include "holy_device_entity.pb.h"
#include "holy_device_level_entity.pb.h"
#include "ui/display/attribute_texts.h"
#include "ui/display/colors.h"
#include "ui/lists/cells.h"

namespace lordward {

REGISTER_COMPONENT(HallowLevelRow);
REGISTER_COMPONENT(HallowsLevelCtr);
REGISTER_COMPONENT(HallowSealCtrl);

void HallowResult::OnCreate() {
    // A derived class that overrides this has to call it, or the tap would not be bound and the
    // opening time would stay 0.
    UIComponent::OnCreate();
    openedAt_ = Time::Real();  // real time, because the server's clock may be set back meanwhile
    BindClick(bg, Bind<&HallowResult::OnTap>(this));
}

void HallowResult::OnTap() {
    // A tap within the first second is ignored: one after 0.4 seconds does nothing, one after 1.5
    // seconds closes the note.
    if (openedAt_ + 1 < Time::Real()) End();
}

void HallowsLevelCtr::Create(const HolyDeviceInfo& hallow) {
    const HeroManager& heroes = HeroManager::Instance();
    const HolyDeviceEntity* row = heroes.GetHolyDeviceEntityByCamp(hallow.Camp);
    // The check comes before the panel is made, so a camp without a row opens nothing.
    if (!row) return;
    // A level without a row counts as a ratio of 0, so a level below the first one in the table
    // shows a bonus of zero.
    const auto ratio = [&](int level) {
        const HolyDeviceLevelEntity* entity = heroes.GetHolyDeviceLevelEntity(hallow.Camp, level);
        return entity ? entity->AddPropRatio() : 0;
    };
    auto* panel = UIComponent::Create<HallowsLevelCtr>(PATH);
    panel->hallow->SetSprite(FormatText("hallow_{0}", hallow.Camp));
    panel->level1->SetText(LanguageTool::GetText("level_format", hallow.Level - 1));
    panel->level2->SetText(LanguageTool::GetText("level_format", hallow.Level));
    FillCells(panel->grid, panel->propItem, row->DailyPurifyProp(),
              [&](HallowLevelRow& item, const auto& bonus) {
                  const int attr = bonus.Attr();
                  const auto valueAt = [&](int level) {
                      // Both levels use the hallow's present value, so the two numbers differ only
                      // by the ratio. A value of 200 with ratios of 0.1 and 0.15 gives a bonus of
                      // 20 before and 30 now.
                      const float value = hallow.GetAttrVal(attr) * ratio(level);
                      return "+" + GameUtil::GetAttributeValue(attr, value, 2);
                  };
                  item.attr->SetText(GameUtil::GetAttributeText(attr) + " " + valueAt(hallow.Level - 1));
                  item.val->SetText(valueAt(hallow.Level));
              });
}

void HallowSealCtrl::Create(const HolyDeviceEntity& hallow) {
    auto* panel = UIComponent::Create<HallowSealCtrl>(PATH);
    panel->hallow->SetSprite(FormatText("hallow_{0}", hallow.Camp()));
    panel->nameLabl->SetText(LanguageTool::GetText(hallow.Name()));
    panel->desLab->SetText(LanguageTool::GetText(FormatText("pyx_des_{0}", hallow.Camp())));
    panel->addLab->SetText(
        LanguageTool::GetText("camp_hero_add", Coded{GameUtil::GetCampName(hallow.Camp(), true)}));
    GameUtil::SetCampSprite(panel->campIcom.Get(), hallow.Camp());
}

}  // namespace lordward
