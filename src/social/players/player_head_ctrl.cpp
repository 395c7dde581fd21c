/*
 * Draws a head with its frame and level, and passes on clicks. Both Create methods and the Init
 * overloads for icon numbers and table rows end in the Init that takes sprite names, which sets
 * each part through its setter. Two kinds of callback are kept side by side: a plain one, and one
 * that receives the row of the head.
 */
#include "social/players/player_head_ctrl.h"

#include "foundation/text_format.h"
#include "icon_entity.pb.h"
#include "ui/controls/red_point.h"
#include "ui/display/hero_texts.h"
#include "ui/display/legible.h"
#include "ui/resources/resource_manager.h"

namespace lordward {

REGISTER_COMPONENT(PlayerHeadCtrl);

PlayerHeadCtrl* PlayerHeadCtrl::Create(SceneObject* parent, const std::string& headName,
                                       const std::string& frameName, int level, bool isClick,
                                       Click callback) {
    const Ref<SceneObject> object = ResourceManager::Instance().Create(PATH, parent);
    const Ref<PlayerHeadCtrl> head = object->Get<PlayerHeadCtrl>();
    head->Init(headName, frameName, level, isClick, std::move(callback));
    return head.Get();
}

PlayerHeadCtrl* PlayerHeadCtrl::Create(SceneObject* parent, int icon, int frame, int level, bool isClick,
                                       Click callback) {
    return Create(parent, GameUtil::GetIconString(icon), GameUtil::GetHeroIconFrame(frame), level, isClick,
                  std::move(callback));
}

void PlayerHeadCtrl::OnStart() { BindClick(Owner(), Bind<&PlayerHeadCtrl::OnClick>(this)); }

void PlayerHeadCtrl::Init(const std::string& headName, const std::string& frameName, int level, bool isClick,
                          Click callback) {
    SetHeadSp(headName);
    SetHeadFrame(frameName);
    SetLevel(level);
    SetIsClick(isClick);
    SetCallback(std::move(callback));
}

void PlayerHeadCtrl::Init(int icon, int frame, int level, bool isClick, IconClick callback) {
    // Passes no plain callback, so one that was set earlier stays and will still run on a click.
    Init(GameUtil::GetIconString(icon), GameUtil::GetHeroIconFrame(frame), level, isClick);
    SetCallback(std::move(callback));
}

void PlayerHeadCtrl::Init(const IconEntity* entity, int frame, int level, bool isClick, IconClick callback) {
    if (!entity) return;
    // Kept for OnClick, which hands this row to the icon callback. The other overloads don't touch
    // it, so after them the callback gets the row of an earlier call, or none.
    curIconEntity_ = entity;
    Init(entity->FileName(), GameUtil::GetHeroIconFrame(frame), level, isClick);
    SetCallback(std::move(callback));
}

void PlayerHeadCtrl::SetHeadSp(const std::string& name) {
    // An empty name leaves the picture that is there.
    if (!name.empty()) headIcon->SetSprite(name);
}

void PlayerHeadCtrl::SetHeadSp(int icon) { SetHeadSp(GameUtil::GetIconString(icon)); }

void PlayerHeadCtrl::SetHeadFrame(const std::string& name) {
    if (headFrameIcon) headFrameIcon->SetSprite(name);
}

void PlayerHeadCtrl::SetLevel(int level) {
    if (!levelLab) return;
    // Level 0 means that no level is shown; 12 gives "Lv.12".
    levelLab->SetText(level == 0 ? "" : FormatText("Lv.{0}", level));
    // Uses the scale at this moment, so a later SetScale isn't taken into account until the level
    // is set again.
    KeepLegible(*levelLab, Owner()->LocalScale().x);
}

void PlayerHeadCtrl::SetIsClick(bool flag) {
    if (boxCol) boxCol->SetEnabled(flag);
}

void PlayerHeadCtrl::SetCallback(Click callback) {
    if (callback) mCallback_ = std::move(callback);
}

void PlayerHeadCtrl::SetCallback(IconClick callback) {
    if (callback) mCallback1_ = std::move(callback);
}

void PlayerHeadCtrl::SetRobot(bool flag) {
    if (robotObj) robotObj->SetActive(flag);
}

void PlayerHeadCtrl::OnClick() {
    // The plain callback runs first, then the one with the row. The red point goes only if there
    // is an icon callback; with a plain one alone it stays.
    mCallback_();
    if (!mCallback1_) return;
    mCallback1_(curIconEntity_);
    GameUtil::SetRedPoint(Owner(), false);
}

}  // namespace lordward
