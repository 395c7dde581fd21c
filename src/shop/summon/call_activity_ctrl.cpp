/*
 * Announces a summoning event as one of the greetings that GotoFucManager lets out in turn, and
 * leads the player to the function named in the settings. Create either opens the window or passes
 * the turn on at once. An open window passes it on in End, while OnGoTo closes the window and
 * keeps the turn.
 */
#include "shop/summon/call_activity_ctrl.h"

#include "activities/event_ids.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/stage/animator.h"
#include "foundation/text_format.h"
#include "hero_entity.pb.h"
#include "heroes/hero_manager.h"
#include "ui/display/game_util.h"
#include "ui/models/view_manager.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/scenes/kx_scene_manager.h"

namespace lordward {

REGISTER_COMPONENT(CallActivityCtrl);

namespace {

enum Setting { Function = 0, Value = 1, Hero = 2 };

// A list that is too short gives `otherwise`: {30, 2} has no entry for Hero, so Init falls back on
// usualHero.
int SettingOf(Setting which, int otherwise) {
    const std::vector<int>& settings = GlobalConfig::Instance().callActivityList;
    return static_cast<std::size_t>(which) < settings.size() ? settings[which] : otherwise;
}

bool IsOnMainScreen() {
    const KXScene* scene = KXSceneManager::GetInstance().GetCurrentScene();
    return scene && scene->GetName() == KXSceneManager::SCENE_MAIN_SCENE;
}

}  // namespace

void CallActivityCtrl::Create(int eventId) {
    // The event isn't announced to a player for whom the altar is still closed.
    GotoFucManager& greetings = GotoFucManager::Instance();
    if (!greetings.IsLevelFull(SettingOf(Function, 0), false)) return greetings.DequeueFunc();
    // The event has begun during a battle: the window waits for the main screen, as the battle's result goes
    // through the greetings, too.
    if (!IsOnMainScreen()) {
        // The call put off runs Create from its start, so both conditions are tested again by
        // then. The turn is passed on now, so that the greetings behind this one don't wait for
        // it.
        greetings.PutOff([eventId] { Create(eventId); });
        return greetings.DequeueFunc();
    }
    UIComponent::Create<CallActivityCtrl>(eventId == OperateEvenType::NewHeroActivity ? PATH1 : PATH)
        ->Init(eventId);
}

void CallActivityCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&CallActivityCtrl::End>(this));
    BindClick(goBtn, Bind<&CallActivityCtrl::OnGoTo>(this));
}

void CallActivityCtrl::End() {
    // A second tap must not reach DequeueFunc, or one window would pass on two turns.
    if (IsClosed()) return;
    UIComponent::End();
    GotoFucManager::Instance().DequeueFunc();
}

void CallActivityCtrl::Init(int eventId) {
    constexpr int usualHero = 70035;
    contentLab1->SetTextKey(FormatText("act_{0}_des_1", eventId));
    contentLab3->SetTextKey(FormatText("act_{0}_des_3", eventId));
    const HeroEntity* hero = HeroManager::Instance().GetHeroConfigById(SettingOf(Hero, usualHero));
    contentLab2->SetText(hero ? LanguageTool::GetText(hero->Name()) : "");
    heroQualityLab->SetText(hero ? GameUtil::GetHeroQualityTxt(hero->Quality()) : "");
    // Without a hero the event's own texts remain, the hero's labels are empty and no model is
    // made.
    if (!hero) return;
    SceneObject* model =
        ViewManager::Instance().CreateUIModel(hero->ModelId(), modelPos.Get(), 1, "UI", "HeroView");
    // A missing model or one without an animator is accepted; the window then simply plays no
    // animation.
    if (auto* animator = model ? model->GetBelow<Animator>(true) : nullptr) animator->Play("Leisure");
}

// The other greetings wait until the player comes back from the altar.
void CallActivityCtrl::OnGoTo() {
    if (IsClosed()) return;
    // The base class's End closes the window without the DequeueFunc of CallActivityCtrl::End, so
    // no further greeting is let out here.
    UIComponent::End();
    const int value = SettingOf(Value, 0);
    GotoFucManager::Instance().GotoFunctionOfId(SettingOf(Function, 0),
                                                value > 0 ? std::vector<int>{value} : std::vector<int>());
}

}  // namespace lordward
