/*
 * Shows the icon of one hero and logs his id on a click; a click before SetInfo does nothing.
 */
#include "unused/hero_icon_item.h"

#include "foundation/qz_debug.h"
#include "hero_entity.pb.h"
#include "ui/display/game_util.h"
#include "ui/resources/resource_manager.h"

namespace lordward {

REGISTER_COMPONENT(HeroIconItem);

HeroIconItem& HeroIconItem::Create(SceneObject* parent) {
    return *ResourceManager::Instance().Create("HeroIconItem", parent)->Get<HeroIconItem>();
}

void HeroIconItem::OnCreate() {
    BindClick(this, Bind(this, [this] {
                  if (curHeroConfig_) Debug::Log("===============" + std::to_string(curHeroConfig_->Id()));
              }));
}

void HeroIconItem::SetInfo(const HeroEntity& config) {
    // Keeps the address and no copy, so the config has to outlive this item or its next SetInfo.
    curHeroConfig_ = &config;
    icon->SetSprite(GameUtil::GetHeroIcon(config.Id()));
}

}  // namespace lordward
