// The actions that steps run through the hidden button: its data hold a verb and its arguments, split by
// bars.
#include <vector>

#include "activities/wishes/desire_ctrl.h"
#include "battle/battle_manager.h"
#include "battle/ui/window/fight_wnd.h"
#include "campaign/story/story_manager.h"
#include "engine/core/guard.h"
#include "engine/core/log.h"
#include "engine/core/time.h"
#include "foundation/json_utility.h"
#include "foundation/qz_utility.h"
#include "heroes/ui/new_hero_panel_ctrl.h"
#include "net/ask.h"
#include "net/codes/campaign.h"
#include "shop/pay_events/pay_event_panel_controller.h"
#include "story_chapter_wave_entity.pb.h"
#include "tables/economy/guide_start_data.h"
#include "tutorial/data/base_guide_data_manager.h"
#include "tutorial/guide_hero_ai.h"
#include "tutorial/guide_view.h"
#include "tutorial/panels/explain_show_ctrl.h"
#include "tutorial/panels/other_change_name_ctrl.h"
#include "tutorial/paths/find_obj_qz_utility.h"
#include "tutorial/state/guide_manager.h"
#include "tutorial/state/guide_pause.h"
#include "ui/hooks.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/panels/ui_manager.h"
#include "ui/scenes/kx_scene_manager.h"

namespace lordward {
namespace {

using Words = std::vector<std::string>;

bool IsInBattle() { return KXSceneManager::GetInstance().IsBattleScene(); }

// Clear runs only while there is an agentManager, and inside Guard, so that the callers can go on
// to change the scene or start another battle.
void LeaveBattle() {
    BattleManager& battle = BattleManager::Instance();
    if (battle.IsOnBattle()) battle.SetIsOnBattle(false);
    if (battle.agentManager) Guard("BattleManager", [&] { battle.Clear(true); });
}

// The battle is left first and the time scale goes back to 1, since a battle may have changed it.
// On the main scene it is enough to close the windows; from another scene, or with none, the main
// scene is loaded.
void BreakScene() {
    LeaveBattle();
    Time::SetScale(1);
    const KXScene* scene = KXSceneManager::GetInstance().GetCurrentScene();
    if (scene && scene->GetName() == KXSceneManager::SCENE_MAIN_SCENE) {
        UIManager::GetInstance().CloseAllUI();
    } else {
        KXSceneManager::GetInstance().LoadScene(uiHooks.makeMainScene());
    }
}

// Needs three arguments after the verb: id, parentId and the team as JSON. The team must not
// contain a bar, because the tag would be split there; at() throws when an argument is missing.
void SaveLineUp(const Words& words) {
    Ask(NetProtocol::ON_UPDATE_EMBATTLE_INFO,
        {{"id", words.at(1)}, {"parentId", words.at(2)}, {"team", JsonUtility::ToObjectFromJS(words.at(3))}});
}

// An object that isn't there is passed over, so the step goes on without the event.
void MarkForItsEnd(const std::string& path) {
    if (SceneObject* object = FindObjQZUtility::Find(path, false)) object->Add<GuideDestroyEvent>();
}

// Reads the argument right after the verb, and throws when the tag has no bar.
int Number(const Words& words) { return QZUtility::ParseStringToInt(words.at(1)); }

}  // namespace

// Splits the tag at its bars, so "hero|12" gives the words "hero" and "12". Taking the tag out of
// guideData leaves it empty, so a second click without new data finds an empty verb and does
// nothing. An unknown verb does nothing either.
void GuideView::OpenNewHero() {
    const std::string tag = std::exchange(autoGuide->guideData, "");
    Words words(1);
    for (char letter : tag) {
        if (letter == '|') {
            words.emplace_back();
        } else {
            words.back() += letter;
        }
    }
    const std::string& verb = words.front();
    GotoFucManager& queue = GotoFucManager::Instance();
    if (verb == "explain") {
        ExplainShowCtrl::Create(Number(words));
    } else if (verb == "hero") {
        // The number is read now and captured by value, because the queue may run the function
        // after words is gone.
        queue.ToFirst([hero = Number(words)] { NewHeroPanelCtrl::Create(hero, false); });
    } else if (verb == "chase") {
        GuideHeroAi::Create("ModelPrefabs/Hero/" + words.at(1));
    } else if (verb == "PayEventPanel") {
        queue.EnqueueFunc([] { PayEventPanelController::Create(); });
    } else if (verb == "DesirePanel") {
        queue.EnqueueFunc([] { UIComponent::Create<DesireCtrl>(DesireCtrl::PATH); });
    } else if (verb == "rename") {
        OtherChangeNameCtrl::Create();
    } else if (verb == "breakScene") {
        BreakScene();
    } else if (verb == "embattle") {
        SaveLineUp(words);
    } else if (verb == "story") {
        StartRoutine(FightStory(Number(words)));
    } else if (verb == "destroyEvent") {
        MarkForItsEnd(words.at(1));
    }
}

// When the request is sent, the next step may be there already, and with it the places of the heroes.
Routine GuideView::FightStory(int waveId) {
    StoryManager& story = StoryManager::Instance();
    const StoryChapterWaveEntity* wave = story.GetWaveById(waveId);
    if (!wave) co_return Log::Error("the tutorial knows no battle " + std::to_string(waveId));
    if (IsInBattle()) {
        FightWnd::Close();
        LeaveBattle();
    }
    mCommonMask->Owner()->SetActive(true);
    // The current step is read only after these two frames, so isEmbattle below can come from the
    // step that follows the one that asked for the battle.
    co_await NextFrame();
    co_await NextFrame();
    // Both fields are set before the request, so that they already name this battle when the reply
    // enters it.
    story.battleStoryChapterWaveEntity = story.curStoryChapterWaveConfig = wave;
    JsonValue fields;
    fields.Add("id", wave->Id()).Add("parentId", wave->ParentId());
    const GuideStepEntity* step = BaseGuideDataManager::Instance().GetCurStepData();
    // Outside the tutorial the field is left out; inside it, a step without the key sends 0.
    if (GuideManager::IsHolding() && step) fields.Add("isGuide", GetGameIntByKey(*step, "isEmbattle", 0));
    const auto enter = [](const JsonValue& reply) {
        BattleManager::Instance().Enter(BattleType::PveInstance, reply);
    };
    // The view is looked up when the failure arrives rather than captured, because it may have
    // been destroyed or replaced since the request.
    const auto fail = [] {
        if (GuideView* view = GuideView::Instance()) view->CompleteGuide();
        if (IsInBattle()) KXSceneManager::GetInstance().LoadScene(uiHooks.makeMainScene());
    };
    AskWithMask(NetProtocol::ON_LOAD_EMBATTLE_INFO, fields, enter, fail);
}

}  // namespace lordward
