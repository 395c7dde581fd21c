/*
 * Shows one elite wave with its enemy, drops, stars and remaining fights, and starts a fight or a
 * sweep. Init fills in what is fixed by the wave's row, and ShowData what changes through play.
 * The buttons check their conditions again at the click, and both offer new fights when none are
 * left. A sweep first asks for a number in SweepController, whose callback then sends the request.
 */
#include "campaign/story/waves/elites_story_ctrl.h"

#include <algorithm>

#include "base_entity.pb.h"
#include "campaign/story/story_manager.h"
#include "campaign/story/story_requests.h"
#include "campaign/story/sweep/sweep_controller.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "drop_entity.pb.h"
#include "engine/core/checked.h"
#include "items/knapsack_manager.h"
#include "story_chapter_wave_entity.pb.h"
#include "tables/modes/story_ids.h"
#include "ui/hooks.h"
#include "ui/items/item_cell.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/panels/ui_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(ElitesStoryCtrl);

namespace {
StoryManager& Story() { return StoryManager::Instance(); }
}  // namespace

ElitesStoryCtrl* ElitesStoryCtrl::Create(const StoryChapterWaveEntity& wave) {
    // Only one such panel is open at a time.
    if (auto* open = UIManager::GetInstance().GetUIComponentByName(PATH)) open->End();
    auto* panel = UIComponent::Create<ElitesStoryCtrl>(PATH);
    panel->Init(wave);
    return panel;
}

void ElitesStoryCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&ElitesStoryCtrl::End>(this));
    BindClick(sweepBtn, Bind<&ElitesStoryCtrl::OnSweep>(this));
    BindClick(fightBtn, Bind<&ElitesStoryCtrl::OnFight>(this));
}

void ElitesStoryCtrl::Init(const StoryChapterWaveEntity& wave) {
    config_ = &wave;
    title->SetText(LanguageTool::GetText(WaveTitleKey(wave)));
    // All difficulties have the text of the normal one.
    const StoryPlace place = UnpackParentId(wave.ParentId());
    // For chapterId 3 and levelId 4 the key is chapter_wave_3104_desc, while the elite chapter
    // itself is 3204: the 100 puts difficulty 1 in place of 2.
    desc->SetText(LanguageTool::GetText(
        FormatText("chapter_wave_{0}_desc", place.chapterId * 1000 + 100 + place.levelId)));
    // The boss, or else the first monster.
    const int monster = wave.IsBoss() > 0 ? wave.IsBoss() : At(wave.Waves(), 0).MonsterId();
    bossIcon->SetSprite("monster_" + std::to_string(uiHooks.modelOfMonster(monster)));
    if (const DropEntity* drop = Story().GetDropEntityById(wave.RewardDropId())) {
        for (const auto& entry : drop->DropInfo()) {
            ItemCell::Create(rewardGrid->Owner(), entry.Type(), 0, 0.8f);
        }
    }
    rewardGrid->Reposition();
}

void ElitesStoryCtrl::ShowData() {
    const int left = Story().GetElitesStoryCount(*config_);
    const int won = Story().GetStartCountByParentIdAndId(config_->ParentId(), config_->Id());
    fightsLab->SetText(
        left > 0 ? LanguageTool::GetText("challenge_count_lab") +
                       FormatText(" ({0}/{1})", left, GlobalConfig::Instance().eliteChapterFightCount)
                 : LanguageTool::GetText("reset_label"));
    for (std::size_t i = 0; i < stars.size(); ++i) stars[i]->SetSprite(int(i) < won ? "star2" : "unstar");
    // The grey look only announces the rule; OnSweep tests for three stars itself and gives the
    // tip.
    sweepBtn->SetGrey(won < 3);
    // A wave without a cost leaves both buttons without a price.
    if (config_->CostInfo().empty()) return;
    const auto& cost = config_->CostInfo()[0];
    sweepBtn->SetCost(cost.Type(), cost.Num());
    // A fight can be free when IsCost says so, but a sweep shows its price in any case.
    Story().IsCost(*config_) ? fightBtn->SetCost(cost.Type(), cost.Num()) : fightBtn->SetFree();
}

// The checks go from lasting conditions to passing ones: the level for sweeping, three stars,
// fights left today, and the price last. A player without fights is thus offered new ones before
// he is asked to pay.
void ElitesStoryCtrl::OnSweep() {
    if (!GotoFucManager::Instance().IsLevelFull(WndType::MopUup, true)) return;
    if (Story().GetStartCountByParentIdAndId(config_->ParentId(), config_->Id()) < 3) {
        WeakTipCtrl::CreateTip("server_error_message_8802");
        return;
    }
    const int left = Story().GetElitesStoryCount(*config_);
    if (left < 1) return Story().OfferFights(*config_);
    // Also keeps the division below from dividing by zero.
    if (config_->CostInfo().empty() || config_->CostInfo()[0].Num() < 1) return;
    const auto& cost = config_->CostInfo()[0];
    const std::int64_t affordable = KnapsackManager::Instance().GetItemNum(cost.Type()) / cost.Num();
    if (affordable < 1) {
        // Called for its tip alone; the answer is already known.
        KnapsackManager::Instance().IsItemEnoughWithTip(cost.Type(), cost.Num(), true);
        return;
    }
    // A stock of 50 at a cost of 12 allows 4 sweeps; with 3 fights left the maximum is 3. The
    // smaller number is taken in 64 bits before the cast, so a huge stock can't overflow the int.
    SweepController::Create(cost.Type(), cost.Num(), int(std::min<std::int64_t>(affordable, left)),
                            Bind<&ElitesStoryCtrl::Sweep>(this));
}

// The panel is the owner of the request, so the rewards aren't shown if it has closed by the time
// the reply comes.
void ElitesStoryCtrl::Sweep(int count) { SweepStoryWave(this, *config_, count); }

void ElitesStoryCtrl::OnFight() {
    // Asks for wave 1 of the chapter in difficulty 2, whichever wave the panel shows.
    if (!Story().IsOpen(2, config_->ParentId(), 1)) {
        WeakTipCtrl::CreateTip("story_normal_pass_tip");
        return;
    }
    // Each check tells the player its own reason, and the first that fails ends the click, so he
    // gets one message at a time.
    if (!HasLevelForStory(*config_) || !CanPayStoryFight(*config_)) return;
    if (Story().GetElitesStoryCount(*config_) < 1) return Story().OfferFights(*config_);
    FightStoryWave(*config_);
}

}  // namespace lordward
