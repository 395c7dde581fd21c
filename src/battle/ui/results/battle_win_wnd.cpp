/*
 * Shows a victory in two phases. Init fills in buttons, level, top hero, text, stars and rewards,
 * but leaves the stars and rewards hidden. Play then starts Arrive, which brings in the stars, the
 * experience bar and the rewards one after another and ends with advice if stars are missing. The
 * phases share starNum_ and expPart_, so Init has to run before Play.
 */
#include "battle/ui/results/battle_win_wnd.h"

#include <algorithm>

#include "battle/battle_manager.h"
#include "battle/ui/modes/mode_view.h"
#include "battle/ui/results/battle_end_wnd.h"
#include "battle/ui/results/battle_statistics.h"
#include "battle/ui/results/un_full_star_panel.h"
#include "battle/ui/view_hooks.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/core/handlers.h"
#include "engine/core/tween.h"
#include "foundation/json_value.h"
#include "foundation/text_format.h"
#include "player/player_info.h"
#include "player/player_manager.h"
#include "ui/audio/audio_manager.h"
#include "ui/hooks.h"
#include "ui/items/item_cell.h"
#include "ui/panels/ui_manager.h"
#include "ui/scenes/kx_scene_manager.h"

namespace lordward {

REGISTER_COMPONENT(BattleWinWnd);
REGISTER_HANDLER(BattleWinWnd, BattleStatictics);
REGISTER_HANDLER(BattleWinWnd, BackToMainScene);

namespace {

// The object grows from nothing, becomes a little too large, and shrinks back.
void PopIn(SceneObject* object, float most) {
    Tween::StopAllOf(object);
    // The scale found here is the one the object returns to. At a scale of 0.5 and a `most` of 1.2
    // it goes from 0.01 to 0.6 and back to 0.5.
    const float size = object->LocalScale().x;
    object->SetLocalScale(Vector3(0.01f));
    object->SetActive(true);
    Tween::Sequence()
        .Then(Tween::ScaleTo(object, size * most, 0.12f))
        .Then(Tween::ScaleTo(object, size, 0.1f));
}

}  // namespace

void BattleWinWnd::Init(const JsonValue& data) {
    ShowButtons();
    ShowLevel();
    ShowTopHero();
    modeLab->SetText(ModeText(data));
    // -1 stands for a battle without stars: the row stays hidden, and Arrive skips both the stars
    // and the advice. 0 is a real result, with all stars missing.
    SetStar(data.HasKey("star") ? data.Get("star").GetInt() : -1);
    InitReward(data.Get("rewardInfo"));
}

void BattleWinWnd::ShowButtons() {
    const ModeView& mode = ModeView::Current();
    const ModeView::Result result = mode.GetResult();
    restartBtn->SetActive(result.canRepeat);
    goOnBtn->SetActive(result.hasNext);
    levelRow->SetActive(result.hasLevel);
    // A mode with its own reward never shows the way back to the main task, even if the task is
    // complete.
    const bool hasTask = !result.hasOwnReward && battleViewHooks.isMainTaskComplete();
    mainLineBackBtn->SetActive(hasTask);
    // A tap on "Again" costs something, so the button never lies where the last battle's result had "Go on"
    // or "Leave".
    freePlace->SetActive(result.canRepeat && !result.hasNext && !hasTask);
    btnGrid->Reposition();

    const GlobalConfig& settings = GlobalConfig::Instance();
    // The countdown needs all of these: a next battle, a mode that starts by itself, the setting,
    // no running guide and a high enough level. When it ends it calls OnNext, as the button does,
    // so the checks there apply to it too.
    if (result.hasNext && mode.StartsByItself() && settings.isOpenPveAutoNextConfig && !uiHooks.isGuiding() &&
        PlayerInfo::Instance().Level >= settings.pveAutoNextLevel) {
        autoBattleNextLab->Begin(settings.pveAutoNextUseTime, "after_time_auto_next_format",
                                 Bind<&BattleEndWnd::OnNext>(Owner()->GetAbove<BattleEndWnd>()));
    }
}

void BattleWinWnd::ShowLevel() {
    const PlayerInfo& player = PlayerInfo::Instance();
    const PlayerManager& levels = PlayerManager::Instance();
    lv->SetText(FormatText("Lv.{0}", player.Level));
    // Experience is a running total over all levels, so the start of the current level is taken
    // off. With levels starting at 1000 and 1500, a player with 1200 sees 200/500 and a bar filled
    // to 0.4.
    const std::int64_t from = levels.GetExpByLevelAnd(player.Level, PlayerManager::PlayerLevel);
    const std::int64_t to = levels.GetExpByLevelAnd(player.Level + 1, PlayerManager::PlayerLevel);
    // No higher threshold follows the last level. The bar is then full, and the division by zero
    // is avoided.
    const bool isLast = to <= from;
    expPart_ = isLast ? 1 : float(player.Exp - from) / float(to - from);
    lvExpLab->SetText(isLast ? LanguageTool::GetText("full_level_text")
                             : FormatText("{0}/{1}", player.Exp - from, to - from));
}

void BattleWinWnd::ShowTopHero() {
    const BattleManager& battle = BattleManager::Instance();
    const AgentManager::TopHero top = battle.agentManager->GetTopKingAgent();
    const HeroInfo* lent = top.isAssist ? battle.assistHero() : nullptr;
    // An id of 0 means that there is no top hero, and his picture is hidden.
    topKingHero->Owner()->SetActive(top.heroId != 0);
    lent ? topKingHero->Init(*lent, 1) : topKingHero->Init(top.heroId, 1);
    topKingHeroHurtValue->SetText(std::to_string(top.heroHurtVaule));
}

std::string BattleWinWnd::ModeText(const JsonValue& data) const {
    // A finish count in the data takes precedence over the text of the mode.
    if (data.HasKey("totalFinishCount")) {
        return LanguageTool::GetText("rank_tip_lab", data.Get("totalFinishCount").ToString());
    }
    return ModeView::Current().ResultText(data);
}

void BattleWinWnd::SetStar(int count) {
    starNum_ = count;
    starRow->SetActive(count >= 0);
    // Hidden until SetEffect pops them in one at a time.
    for (const auto& star : stars) star->Owner()->SetActive(false);
}

void BattleWinWnd::InitReward(const JsonValue& rewards) {
    constexpr float seen = 6;  // rewards in a line; if there are more, they are smaller
    const auto won = ReadRewards(rewards);
    rewardContainer->SetActive(!won.empty());
    if (won.empty()) {
        // What the mode says takes their place.
        modeLab->SetPivot(Pivot::Center);
        modeLab->Owner()->SetLocalPosition(rewardContainer->LocalPosition());
        return;
    }
    for (const auto& [type, num] : won) {
        // Each cell is created inactive; Arrive lays them out and reveals them.
        ItemCell::Create(grid->Owner(), type, num, 0.9f).Owner()->SetActive(false);
    }
    // When the line shrinks, the middle of the first reward stays where it is.
    const float count = std::max(seen, float(won.size()));
    // Up to 6 rewards keep the full size, as 5.4 / 5.4 is 1. With 10 rewards the scale is 5.4 /
    // 9.4, about 0.57.
    grid->Owner()->SetLocalScale(Vector3((seen - 0.6f) / (count - 0.6f)));
    adObj->Init(ModeView::Current().Film());
}

void BattleWinWnd::Play() { StartRoutine(Arrive()); }

Routine BattleWinWnd::Arrive() {
    expSlider->SetValue(0);
    co_await Seconds(0.25f);
    // The loop runs over missing stars as well, since they too pop in, with another sprite.
    for (std::size_t i = 0; i < stars.size() && starNum_ >= 0; ++i) {
        SetEffect(i);
        co_await Seconds(0.3f);
    }
    // Nothing waits for this tween, so the bar fills while the first rewards appear.
    Tween::Number(0, expPart_, 0.5f, Bind(this, [this](float part) { expSlider->SetValue(part); }), this)
        .Eased(Ease::Out);
    // All rewards are laid out before the first one is seen.
    const std::vector<SceneObject*> cells = grid->Owner()->Children();
    // The cells are active just for the layout. No wait lies between this and the line that hides
    // them again, so they don't flash up.
    for (SceneObject* cell : cells) cell->SetActive(true);
    grid->Reposition();
    for (SceneObject* cell : cells) cell->SetActive(false);
    for (Ref<SceneObject> cell : std::vector<Ref<SceneObject>>(cells.begin(), cells.end())) {
        PopIn(cell.Get(), 1.2f);
        AudioManager::Instance().PlayBeside("smallTip");
        co_await Seconds(0.12f);
    }
    // A full count needs no advice, and -1 has no stars to miss.
    if (starNum_ >= 0 && starNum_ < int(stars.size())) co_await Advise();
}

// If stars are missing, the player is told how to get them, once he has seen his rewards. A player who has
// left the window already isn't told.
Routine BattleWinWnd::Advise() {
    co_await Seconds(0.5f);
    const bool isOnTop = UIManager::GetInstance().PeakUIComponent() == Owner()->GetAbove<UIComponent>();
    if (isOnTop && !uiHooks.isGuiding()) UnFullstarPanel::Create(starNum_);
}

void BattleWinWnd::SetEffect(std::size_t star) {
    // Stars count from 0, so a result of 2 earns stars 0 and 1.
    const bool isEarned = int(star) < starNum_;
    stars[star]->SetSprite(isEarned ? "small_star" : "small_star1");
    // There may be fewer effects than stars; a star without one just pops in.
    if (star < starsEffect.size()) starsEffect[star]->SetActive(isEarned);
    PopIn(stars[star]->Owner(), isEarned ? 2 : 1.2f);
    if (isEarned) AudioManager::Instance().PlayBeside("HighTip");
}

void BattleWinWnd::BattleStatictics() {
    UIComponent::Create<BattleStatisticsController>(BattleStatisticsController::PATH);
}

// This way doesn't pass through BattleEndWnd, so it ends and clears the battle itself before it
// loads the main scene. While a guide runs, the button does nothing.
void BattleWinWnd::BackToMainScene() {
    if (uiHooks.isGuiding()) return;
    BattleManager::Instance().SetIsOnBattle(false);
    BattleManager::Instance().Clear(true);
    KXSceneManager::GetInstance().LoadScene(uiHooks.makeMainScene());
}

}  // namespace lordward
