/*
 * Shows the idle rewards growing with time, above a small scene in which the lord strikes one
 * monster after another. Init chooses the band of rewards and stores in basics_ what the longest
 * counted time would bring; SetTime scales this by the time since the last claim and sets the
 * claim button. A claim moves lastRecvProfitTime, from which all of this is worked out. The scene
 * runs on its own in Fight, with the model and effects that MakeLord prepared.
 */
#include "campaign/cloister/lost_cloister_hang_up_ctr.h"

#include <algorithm>

#include "campaign/cloister/lost_cloister_hang_up_reward_ctr.h"
#include "campaign/cloister/lost_cloister_manager.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "endless_cloister_drop_entity.pb.h"
#include "engine/core/random.h"
#include "engine/stage/animator.h"
#include "engine/stage/effect.h"
#include "foundation/text_format.h"
#include "foundation/time_utility.h"
#include "heroes/skill_manager.h"
#include "net/codes/campaign.h"
#include "net/game_manager.h"
#include "net/net_receive_manager.h"
#include "player/player_manager.h"
#include "skill_level_entity.pb.h"
#include "ui/controls/red_point.h"
#include "ui/display/item_texts.h"
#include "ui/models/view_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(LostCloisterHangUpCtr);

namespace {

LostCloisterManager& Cloister() { return LostCloisterManager::Instance(); }

constexpr int lordsSkill = 20001;

// Hides and shows an effect, so that it starts anew.
void Restart(SceneObject* effect) {
    // Effects may be missing, as MakeLord doesn't always make them.
    if (!effect) return;
    effect->SetActive(false);
    effect->SetActive(true);
}

void Hide(SceneObject* object) {
    if (object) object->SetActive(false);
}

// Makes an effect of the lord's attack, hidden until the lord strikes.
SceneObject* MakeEffect(int id, SceneObject* parent) {
    const std::string path = ViewManager::Instance().GetPathById(id);
    SceneObject* effect = ViewManager::Instance().CreateParticleUI(path, parent, 1, "UI");
    Hide(effect);
    return effect;
}

}  // namespace

void LostCloisterHangUpCtr::OnCreate() {
    BindClick(lookBtn, Bind<&LostCloisterHangUpCtr::OnLook>(this));
    BindClick(claimBtn, Bind<&LostCloisterHangUpCtr::OnGetReward>(this));
    CallLater(Bind<&LostCloisterHangUpCtr::SetTime>(this), 1, 1);
    MakeLord();
}

void LostCloisterHangUpCtr::MakeLord() {
    hero_ = PlayerManager::Instance().GetMainModel(heroPos.Get(), 40, "UI");
    const SkillLevelEntity* skill = SkillManager::Instance().GetSkillLevelConfig(lordsSkill, 1);
    // Without a model Fight ends after its first wait; without the skill it goes on with no
    // effects.
    if (!hero_ || !skill) return;
    if (!skill->SkillEffect().empty()) {
        attackEffect_ = MakeEffect(skill->SkillEffect()[0], hero_.Get());
        if (attackEffect_) attackEffect_->SetLocalPosition({1, 0.9f, 0});
        if (auto* effect = attackEffect_ ? attackEffect_->Get<Effect>() : nullptr) effect->speed = 1.45f;
    }
    hitEffect_ = MakeEffect(skill->BeAttackerEffect(), hitPos.Get());
}

void LostCloisterHangUpCtr::OnShow() { StartRoutine(Fight()); }

void LostCloisterHangUpCtr::Init() {
    // At the end of the cloister the last band of the table is taken instead of the usual lookup.
    const EndlessCloisterDropEntity* band =
        Cloister().IsAtTheEnd() ? Cloister().GetLastCloisterDropEntity() : Cloister().GetHangUpRewardConfig();
    // With no band the list is empty, which hides all icons and the claim button.
    basics_ = band ? IdleRewards(*band, true) : std::vector<Reward>();
    for (std::size_t i = 0; i < rewardIcons.size(); ++i) {
        rewardIcons[i]->Owner()->Parent()->SetActive(i < basics_.size());
        if (i < basics_.size()) rewardIcons[i]->SetSprite(GameUtil::GetItemIconOfId(basics_[i].type));
    }
    GameUtil::SetRedPoint(lookBtn.Get(), Cloister().isNewStage, false, RedPoint::news);
    SetTime();
}

std::int64_t LostCloisterHangUpCtr::SecondsSinceClaim() {
    const auto& run = Cloister().lostCloisterData;
    // A clock that is behind the time of the claim gives 0, not a negative time.
    return run ? std::max(GameManager::Instance().GetCurrentTime() - run->lastRecvProfitTime, 0L) : 0;
}

void LostCloisterHangUpCtr::SetTime() {
    const std::int64_t longest = GlobalConfig::Instance().endlessCloisterMaxHookTime;
    // Past the longest time both the clock and the amounts stand still.
    const std::int64_t seconds = std::min(SecondsSinceClaim(), longest);
    timeLab->SetText(TimeUtility::ConvertTimeFromTimeSpan(seconds));
    // May run before Init, when basics_ is still empty, or with more rewards than labels; the
    // smaller size covers both.
    for (std::size_t i = 0; i < std::min(rewardLabs.size(), basics_.size()); ++i) {
        // Multiplied before dividing, as whole numbers would otherwise give 0 until the full time
        // is over. With a longest time of 36000 seconds and an amount of 100, 3600 seconds give
        // 10.
        rewardLabs[i]->SetText(std::to_string(longest > 0 ? seconds * basics_[i].num / longest : 0));
    }
    ShowClaimButton(seconds / 60);
}

void LostCloisterHangUpCtr::ShowClaimButton(std::int64_t minutes) {
    const GlobalConfig& settings = GlobalConfig::Instance();
    const auto& times = settings.lostCloisterRewardTime;
    // Each entry holds minutes from its first number up to, but not including, its second; the
    // last entry has no upper end. With {10, 60} and {60, 120}, 5 minutes match nothing and hide
    // the button, 60 take the second entry and the picture guaji_02, and so do 500. The address
    // tells the last entry from an equal one before it.
    const auto now = std::ranges::find_if(times, [&](const std::vector<int>& time) {
        return time.size() > 1 && time[0] <= minutes && (minutes < time[1] || &time == &times.back());
    });
    const bool canClaim = !basics_.empty() && now != times.end();
    claimBtn->Owner()->SetActive(canClaim);
    hint->SetActive(canClaim && minutes >= settings.endlessOnHookEarningsFingerTime);
    if (canClaim) claimBtn->SetSprite(FormatText("guaji_0{0}", now - times.begin() + 1));
}

void LostCloisterHangUpCtr::OnLook() {
    LostCloisterHangUpRewardCtr::Create();
    GameUtil::SetRedPoint(lookBtn.Get(), Cloister().isNewStage, false, RedPoint::news);
}

void LostCloisterHangUpCtr::OnGetReward() {
    // Seconds still to wait: with a least time of 600 and 450 gone, 150 are left and only the tip
    // appears.
    const std::int64_t wait = GlobalConfig::Instance().endlessCloisterMinHookTime - SecondsSinceClaim();
    if (wait <= 0) return Cloister().ClaimIdleRewards(Bind<&LostCloisterHangUpCtr::OnGot>(this));
    WeakTipCtrl::Create(
        LanguageTool::GetText("lost_cloister_hangup_get_reward_time", TimeUtility::GetTimeSingle(wait)));
}

void LostCloisterHangUpCtr::OnGot(const JsonValue& reply) {
    const JsonValue entry = NetReceiveManager::ExtractCommand(NetCall::ON_LOST_CLOISTER_HANGUP_REWARD, reply);
    // Without data the old claim time stays, and the amounts go on growing from it.
    if (entry.Get("data").IsNull() || !Cloister().lostCloisterData) return;
    Cloister().lostCloisterData->lastRecvProfitTime = entry.Get("data").Get("lastRecvProfitTime").GetLong();
    // Redraws at once, so the claimed amounts don't linger until the next tick.
    SetTime();
}

Routine LostCloisterHangUpCtr::Fight() {
    Ref<SceneObject> monster = NextMonster();
    co_await Seconds(0.5f);
    Ref<Animator> animator = hero_ ? hero_->GetBelow<Animator>() : nullptr;
    if (!animator) co_return;
    animator->speed = 2;
    // The loop has no exit of its own. After the strike, each round shows the hit for 0.15
    // seconds, leaves the stage empty for as long, and shows the next monster 0.35 seconds before
    // the new attack.
    for (;;) {
        animator->Play("Attack");
        Restart(attackEffect_.Get());
        // The hit comes after 15 percent of the animation's length: a length of 2 seconds means a
        // wait of 0.3.
        co_await Seconds(0.15f * animator->StateLength());
        Restart(hitEffect_.Get());
        co_await Seconds(0.15f);
        for (SceneObject* object : {monster.Get(), attackEffect_.Get(), hitEffect_.Get()}) Hide(object);
        co_await Seconds(0.15f);
        monster = NextMonster();
        co_await Seconds(0.35f);
    }
}

SceneObject* LostCloisterHangUpCtr::NextMonster() {
    const std::vector<int>& models = GlobalConfig::Instance().endlessCloisterShowHookMonster;
    // The old model goes first, so the place is also cleared when no models are configured.
    monsterPos->DestroyChildren(true);
    if (models.empty()) return nullptr;
    const int model = models[std::size_t(Random::Range(0, int(models.size())))];
    return ViewManager::Instance().CreateUIModel(model, monsterPos.Get(), 46, "UI", "Hero");
}

}  // namespace lordward
