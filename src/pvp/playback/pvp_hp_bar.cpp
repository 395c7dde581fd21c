/*
 * Creates a fighter's health bar, coloured by its side, and moves it along with the model in every
 * late frame. The fighter itself passes in new health values.
 */
#include "pvp/playback/pvp_hp_bar.h"

#include "battle/map/map_manger.h"
#include "foundation/text_format.h"
#include "model_entity.pb.h"
#include "pvp/playback/pvp_action_player.h"
#include "pvp/playback/pvp_scheduler.h"
#include "tables/number_list.h"
#include "ui/resources/resource_manager.h"

namespace lordward {

REGISTER_COMPONENT(PvpHpBar);

PvpHpBar* PvpHpBar::Create(const PvpActionPlayer& player, SceneObject* parent) {
    SceneObject* object = ResourceManager::Instance().Create(PATH, parent);
    if (!object) return nullptr;
    auto* bar = object->Get<PvpHpBar>();
    bar->model_ = player.Model();
    bar->above_ = ToVector3(player.ModelRow()->HpOffset());
    // Lords get a larger bar that also shows its value as text.
    const bool isLord = player.Fighter().isLord;
    bar->hpSprite->SetSprite(player.Fighter().campType == PvpCampType::Attack ? "attack_hp" : "defend_hp");
    // In an editor the bar shows on every fighter what a skill takes.
    const auto& scheduler = PvpScheduler::Instance();
    bar->hpValueLab->Owner()->SetActive(isLord || (scheduler && scheduler->isEditor));
    object->SetLocalScale(Vector3(isLord ? 1.6f : 1.0f));
    // Places the bar right away, so that it doesn't wait elsewhere for its first late frame.
    bar->OnLateFrame();
    return bar;
}

void PvpHpBar::UpdateHpBar(float curHp, float maxHp) {
    // The maximum must not be 0; the fighter creates no bar in that case.
    hpBar->SetValue(curHp / maxHp);
    hpValueLab->SetText(FormatText("{0}/{1}", curHp, maxHp));
}

void PvpHpBar::OnLateFrame() {
    if (model_) Owner()->SetPosition(MapManger::RefreshHpPos(model_->Position() + above_));
}

}  // namespace lordward
