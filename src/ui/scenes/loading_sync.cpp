#include "ui/scenes/loading_sync.h"

#include <algorithm>

#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/core/guard.h"
#include "engine/core/random.h"
#include "engine/core/scenes.h"
#include "engine/core/time.h"
#include "engine/stage/screen.h"
#include "foundation/qz_debug.h"
#include "foundation/text_format.h"
#include "net/platform_meta_data.h"
#include "ui/scenes/kx_scene_manager.h"

namespace lordward {

REGISTER_COMPONENT(LoadingSync);

namespace {

constexpr float barPerSecond = 3;

}  // namespace

void LoadingSync::OnStart() {
    // A newer change of scene has begun: the scene that it replaces is never entered.
    if (instance_) instance_->Owner()->Root()->Destroy();
    instance_ = this;
    slider_->SetValue(0);
    StartRoutine(RunLoad());
    FillScreen();
}

void LoadingSync::FillScreen() {
    if (PlatformMetaData::Instance().isCopy) {
        bg->SetTexture(FormatText("loading_{0}", Random::Range(1, 3)));
        for (auto& label : {loadTitleLab, loadValueLab, loadContentLab}) label->SetText("");
        return;
    }
    std::vector<int> pictures = GlobalConfig::Instance().loadingImage;
    if (pictures.empty()) pictures = PlayerSettings().loadingImage;
    int picture = pictures[Random::Range(0, static_cast<int>(pictures.size()))];
    QZDebug::Log(std::to_string(picture));
    bg->SetTexture(FormatText("loading_{0}", picture));
    loadTitleLab->SetText(LanguageTool::GetText(FormatText("loading_title_{0}", picture)));
    loadValueLab->SetText(LanguageTool::GetText(FormatText("loading_value_{0}", picture)));
    loadContentLab->SetText(LanguageTool::GetText("in_loading"));
}

Routine LoadingSync::RunLoad() {
    co_await NextFrame();
    KXSceneManager& scenes = KXSceneManager::GetInstance();
    scenes.SetLoadingScene(true);
    std::shared_ptr<KXScene> last = scenes.GetLoadingScene(), next = scenes.GetWaitScene();
    Guard("OnPreUnLoad", [&] { last->OnPreUnLoad(next.get()); });
    Guard("OnPreLoad", [&] { next->OnPreLoad(); });

    Owner()->SurviveSceneLoads();
    co_await FillBar(0.9f);
    auto load = Scenes::Load(next->GetName());
    while (!load->IsDone()) co_await NextFrame();
    slider_->SetValue(1);
    // If a newer change has begun meanwhile, its own loading screen goes on.
    if (scenes.GetWaitScene() == next) {
        Guard("OnPostUnLoad", [&] { last->OnPostUnLoad(); });
        Guard("OnPostLoad", [&] { next->OnPostLoad(last.get()); });
        co_await NextFrame();
        scenes.LoadFinished();
        co_await NextFrame();
        // While this screen covers the new scene, the missing pictures are drawn.
        constexpr int mostFrames = 90;
        for (int frame = 0; frame < mostFrames && !Screen::IsComplete(); ++frame) co_await NextFrame();
    }
    Owner()->Root()->Destroy();
}

// Fills the bar in real time: the game may still be held.
Routine LoadingSync::FillBar(float end) {
    while (slider_->Value() < end) {
        slider_->SetValue(std::min(end, slider_->Value() + barPerSecond * Time::UnscaledDelta()));
        co_await NextFrame();
    }
}

}  // namespace lordward
