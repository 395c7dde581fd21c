/*
 * Casts a ray from each press on the field and passes the hero or assist tower it strikes to the
 * battle, or to the deployment bar if the fight hasn't begun.
 */
#include "battle/ui/deployment/mouse_click_listener.h"

#include "battle/battle_manager.h"
#include "battle/controllers/agent_hero_controller.h"
#include "battle/map/map_manger.h"
#include "battle/ui/window/fight_wnd.h"
#include "engine/stage/camera.h"
#include "engine/stage/physics.h"
#include "engine/ui/touch.h"

namespace lordward {

REGISTER_COMPONENT(MouseClickListener);

void MouseClickListener::OnFrame() {
    const BattleManager& battle = BattleManager::Instance();
    const Camera* camera = Camera::Main();
    const InputState::Pointer& pointer = Touch::Input().pointer;
    // A press on a widget belongs to the interface and must not reach the field behind it.
    if (!camera || !battle.canDragHero || !pointer.pressed || Touch::IsOverWidget()) return;
    const auto hit = RayCast(camera->ScreenRay(pointer.pixels),
                             LayerMask({TagType::TAG_TYPE_HERO, TagType::TAG_TYPE_ASSIST_TOWER}));
    if (!hit) return;
    if (battle.GameStart()) return MapManger::OnMouseClick(hit->object->Tag(), hit->object->Name());
    // Before the fight, a struck object without a hero controller is ignored.
    if (auto* hero = hit->object->Get<AgentHeroController>())
        FightWnd::Instance()->heroContainer->PickUp(*hero);
}

}  // namespace lordward
