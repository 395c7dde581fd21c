/*
 * Shows a finger gliding from a hero to an aim until a skill is cast. StartGuide chooses the aim,
 * holds the other heroes and subscribes to the battle's messages; OnFrame then moves the finger. A
 * cast ends the step as done, while the end of the battle, a lost source or long hesitation breaks
 * it off. The aim is kept in toPos_ and also shared through BaseGuideDataManager.
 */
#include "tutorial/steps/guide_view_skill_drag.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <glm/geometric.hpp>

#include "battle/battle_manager.h"
#include "battle/map/map_manger.h"
#include "engine/core/random.h"
#include "engine/core/scenes.h"
#include "engine/core/time.h"
#include "foundation/json_utility.h"
#include "foundation/qz_msg_dispatcher.h"
#include "heroes/skill_manager.h"
#include "skill_level_entity.pb.h"
#include "tables/economy/guide_start_data.h"
#include "tutorial/data/base_guide_data_manager.h"

namespace lordward {

REGISTER_COMPONENT(GuideViewSkillDrag);

namespace {

// Skills that strike at their own place, so that a tap is enough.
constexpr std::array tappedSkills = {150004, 501, 502, 503, 504, 505};

// Gives an empty list when there is no agent manager, so callers can loop without a check. The
// list is static because a reference to it is returned.
const AgentManager::AgentList& Units(int type) {
    static const AgentManager::AgentList none;
    const auto& units = BattleManager::Instance().agentManager;
    return units ? units->GetAgentList(type) : none;
}

SceneObject* UnitOf(int type, int id) {
    const auto& units = Units(type);
    const auto found = std::ranges::find_if(units, [&](const auto& unit) { return unit->id == id; });
    return found == units.end() ? nullptr : (*found)->obj.Get();
}

// Reads a JSON array of three numbers: "[1, 0, 2.5]" gives {1, 0, 2.5}. An empty text, or an array
// of another length, gives the origin.
Vector3 ReadPoint(const std::string& text) {
    const JsonValue numbers = text.empty() ? JsonValue() : JsonUtility::ToObjectFromJS(text);
    if (!numbers.IsArray() || numbers.GetLength() != 3) return {0, 0, 0};
    return {numbers.Get(0).GetFloat(), numbers.Get(1).GetFloat(), numbers.Get(2).GetFloat()};
}

}  // namespace

void GuideViewSkillDrag::StartGuide(const GuideStepEntity& step) {
    GuideViewPoint::StartGuide(step);
    HidePointer();
    if (const GuideTask* task = BaseGuideDataManager::Instance().GetTaskDataConfig(step.Id())) {
        heroId_ = task->row->BattlePlayerId();
        isArrow_ = std::ranges::count(tappedSkills, task->row->BattleSkillId()) > 0;
    }
    // ChooseAim also stores the aim that OnFrame needs. The holds and messages come after this
    // check, so a step given up here leaves no hero held.
    if (!ChooseAim() || !Source()) return GuideView::Instance()->GiveUp("there is nothing to aim at");
    HoldOthers();
    QZMsgDispatcher::RegisterMsg(SceneEvent::SHOW_SKILL_POINT,
                                 Bind<&GuideViewSkillDrag::SetPointActive>(this));
    QZMsgDispatcher::RegisterMsg(SceneEvent::SKILL_CAST, Bind<&GuideViewSkillDrag::OnSkillCast>(this));
    QZMsgDispatcher::RegisterMsg(SceneEvent::BATTLE_STATE_EVENT,
                                 Bind<&GuideViewSkillDrag::OnBattleState>(this));
    ShowDialog();
    isShown_ = true;
}

std::vector<SceneObject*> GuideViewSkillDrag::InReach(const GuideTaskEntity& task) {
    const SceneObject* hero = UnitOf(AgentType::HERO, task.BattlePlayerId());
    const auto* skill = SkillManager::Instance().GetSkill(task.BattlePlayerId(), task.BattleSkillId(), false);
    const auto isNear = [&](const SceneObject& monster) {
        // A monster exactly at the attack range still counts. Without the hero or the skill there
        // is no range to test, and each living monster with an object counts.
        return !hero || !skill || glm::distance(hero->Position(), monster.Position()) <= skill->AttackRange();
    };
    std::vector<SceneObject*> near;
    for (const auto& monster : Units(AgentType::MONSTER)) {
        if (monster->obj && !monster->IsDie() && isNear(*monster->obj)) near.push_back(monster->obj.Get());
    }
    return near;
}

SceneObject* GuideViewSkillDrag::AnyInReach() const {
    const GuideTask* task = BaseGuideDataManager::Instance().GetTaskDataConfig(mGuideData->Id());
    const auto near = task ? InReach(*task->row) : std::vector<SceneObject*>();
    // The index must stay below the size, so this relies on Range leaving out its upper bound.
    return near.empty() ? nullptr : near[std::size_t(Random::Range(0, int(near.size())))];
}

// The aim is a point on the ground, because the controls compare points there.
bool GuideViewSkillDrag::ChooseAim() {
    // A monster's id in targetPos goes before isRandom, and both replace toPos. With neither, the
    // point in toPos is used.
    const int monster = GetGameIntByKey(*mGuideData, "targetPos", 0);
    const bool isRandom = monster == 0 && GetGameIntByKey(*mGuideData, "isRandom", 0) == 1;
    toPos_ = ReadPoint(GetGameStringByKey(*mGuideData, "toPos"));
    if (monster != 0 || isRandom) {
        const SceneObject* chosen = isRandom ? AnyInReach() : UnitOf(AgentType::MONSTER, monster);
        // Makes StartGuide give the step up, as there is no monster to aim at.
        if (!chosen) return false;
        toPos_ = chosen->Position();
    }
    toPos_.y = 0;
    BaseGuideDataManager::Instance().toPos = toPos_;
    return true;
}

// An object at the step's path goes first; the task's hero is used when there is no path or
// nothing is found there.
SceneObject* GuideViewSkillDrag::Source() const {
    SceneObject* named = mGuideData->Path().empty() ? nullptr : Scenes::Find(mGuideData->Path());
    if (named) return named;
    return UnitOf(AgentType::HERO, heroId_);
}

void GuideViewSkillDrag::HoldOthers() {
    for (const auto& hero : Units(AgentType::HERO)) {
        // The task's own hero stays free, because the player has to use its skill.
        if (hero->id != heroId_) held_.Hold(hero->obj.Get());
    }
}

void GuideViewSkillDrag::OnFrame() {
    if (!isShown_) return;
    const SceneObject* source = Source();
    constexpr float patience = 30;
    // The source is looked up in each frame, so the step also breaks off when the hero's object
    // goes away during it.
    if (!source || HasHesitated(patience)) return BaseGuideDataManager::Instance().BreakOff();
    mFingerObj->SetActive(!isAiming_ && !IsCovered());
    constexpr double seconds = 2.5;
    // For a tapped skill part stays 0, which keeps the finger on the source. Otherwise a round
    // takes 2.5 seconds: after 1 second part is 0.4 and the finger is halfway, after 2 seconds it
    // is 0.8 and the finger has arrived, and it rests there for the last half second.
    const auto part = isArrow_ ? 0.0f : float(std::fmod(Time::Real(), seconds) / seconds);
    const Vector3 from = MapManger::RefreshHpPos(source->Position()), to = MapManger::RefreshHpPos(toPos_);
    const Vector3 place = glm::mix(from, to, glm::smoothstep(0.0f, 0.8f, part));
    mFingerObj->SetPosition({place.x, place.y, Owner()->Position().z});
}

void GuideViewSkillDrag::SetPointActive(const Params& params) {
    // The flag is turned round: false means that the player is aiming, which hides the finger, and
    // true lets it show again.
    if (!params.empty()) isAiming_ = !params[0].As<bool>();
}

void GuideViewSkillDrag::OnSkillCast() {
    // The other heroes are freed before the step is reported as done, so that what follows doesn't
    // find them held.
    held_.Release();
    GuideView::Instance()->OnPostClickStep();
}

void GuideViewSkillDrag::OnBattleState(const Params& params) {
    // Other states of the battle are ignored. After its end no cast would come to finish the step.
    if (params.empty() || params[0].As<int>() != GuideBattleType::EndGame) return;
    BaseGuideDataManager::Instance().BreakOff();
}

// Covers the ends without a cast, such as a step broken off, so that no hero stays held.
void GuideViewSkillDrag::OnDestroy() { held_.Release(); }

}  // namespace lordward
