// The running battle. A mode starts one with the server's reply:
//
//     BattleManager::Instance().Enter(BattleType::PveInstance, reply);
//
// The scene places the units (see GameMgr), the player starts the fight, and from then on a Scheduler in the
// scene lets units, skill actions and buffs act once per frame. What differs between the battle types stands
// in battle/modes.
#pragma once

#include <deque>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>

#include "battle/agent_manager.h"
#include "battle/battle_constants.h"
#include "battle/battle_hold.h"
#include "battle/buffs/buffer_manager.h"
#include "battle/skills/action_manager.h"
#include "battle/triggers/talent_manager.h"
#include "foundation/json_value.h"

class AgentHeroAngerEntity;

namespace lordward {

class AgentHero;
class PendingClick;
struct HeroInfo;

// A part of the battle. To use it where there is no battle raises an error: a battle may end in the midst of
// a frame, and what was under way in it goes on to the frame's end.
template <class T>
class BattlePart : public std::unique_ptr<T> {
  public:
    using std::unique_ptr<T>::operator=;
    T* operator->() const { return &**this; }
    T& operator*() const {
        if (!*this) throw MissingObject(typeid(T));
        return *this->get();
    }
};

class BattleManager : public Object {
  public:
    static BattleManager& Instance();

    static constexpr const char* PveEndlessMapName = "wujinghuilang";

    int battleType = BattleType::Main;
    JsonValue battleJson = nullptr;  // that it was set up with
    std::vector<int> keptLineUp;  // of a battle that is set up anew, in place of the one that the mode tells
    int keptLentPlace = -1;       // where the hero who is lent stands in it
    // Made anew for each battle, and none between two.
    BattlePart<ActionManager> actionManager;
    BattlePart<BufferManager> bufferManager;
    BattlePart<AgentManager> agentManager;
    BattlePart<TalentManager> talentManager;

    bool gameStart = false;         // the fight runs
    bool battleStop = false;        // it is held until the player goes on
    bool canDragHero = false;       // heroes may be placed
    bool selfmotionBattle = false;  // heroes use their anger skills by themselves
    BattleHold whileAway;           // nobody can see the window
    int curStoryBossId = 0;         // the monster that is this battle's boss
    bool IsPveSceneLoading = false;
    std::string battleId;                           // the server's name for the battle
    float injuryRatio = 1;                          // factor on all damage, from the server
    std::shared_ptr<AgentHero> instacneAssistHero;  // who drops in to help

    // Set by testers and editors.
    int experimentLv = 0;
    int endlessLv = 0;
    bool pveUseAnger = false;  // heroes keep their anger from one story battle to the next
    bool isEffectEditorOpen = false;

    BattleManager();
    ~BattleManager() override;

    void Init(const JsonValue& json);
    void Init();
    void OnUpdate(float deltaTime);
    bool GameStart() const { return gameStart && !battleStop; }
    // The result is decided.
    void End();
    void Clear(bool clearCache);

    // The story wave that is being fought, as parent id * 100 + wave id; 0 for none.
    static int GetStoryWaveId();

    // Sets up a battle of a type, with the mode's data, and loads its map. The reply to a second tap comes
    // too late for that, when the player is already placing his heroes; another fight takes the place of the
    // one that hasn't begun.
    void Enter(int type, const JsonValue& reply = nullptr);
    // The same battle from its start, before the player has begun it.
    void SetUpAnew();
    bool IsOnBattle() const { return isOnBattle_; }
    void SetIsOnBattle(bool on);
    // At the logout: nothing of the player stays, not even a running battle.
    void ForgetPlayer();

    // The speed that the player has chosen. Aiming and the pause hold the clock and don't change it.
    void SetBattleTimeScale(float scale);
    float GetBattleTimeScale() const { return timeScale_; }
    static float GetNormalSpeed() { return 1; }
    static bool TimeStop();

    // What bars, numbers and tips over the units lie under.
    SceneObject* HpParent();

    // Monsters are made one in a frame.
    void AddMonsterQueue(std::shared_ptr<Agents> monster);
    bool IsMonsterComing() const { return !monsterQueue_.empty(); }

    // How fast a model's action plays, so that it fits into the time between two attacks.
    struct ActionSpeed {
        float speed, baseSpeed;
    };
    ActionSpeed GetAttackSpeed(int modelId, int skillId, float intervalTime) const;
    static float GetMonsterHp(float baseHp, int level, float hpRatio);

    // What the mode has to answer, and keeps: what comes of a killed monster's points and of the place where
    // one has died, what a hero has dealt to a standing boss, and the hero whom another player has lent.
    void AddHeroTrialIntegral(int v, Vector3 position) const;
    void FireBuffCard(Vector3 startPos) const;
    void SetSocietyBossHeroHurtValue(int heroId, float v);
    const HeroInfo* assistHero() const;  // none, when nobody has lent one
    std::shared_ptr<AgentHero> assistHeroAgent() const;
    std::string GetAssistantid() const;  // the owner, once the hero stands on the field

    // After the battle (battle_results.cpp): back to where the player came from, the same one again, or the
    // next.
    void OnQuitGame();
    void OnResetGame();
    void OnNextPassGame();
    // Clears the battle, and opens the mode's window once the main screen is there.
    void BreakScene();
    // Enters a battle like the last, with the data of a reply.
    void OnFightOver(const JsonValue& reply);
    void OnFightFail(const JsonValue& reply);

    void ShowMonster() const;
    void SetAssistHeroForInstance();
    // A hero's time is up. The battle is held when no other one is left.
    void HeroTrialStop();

    // Anger that heroes keep (hero_anger.cpp).
    void ReadHerosAngerFromFile();
    void SaveHerosAngerToFile();
    float GetHeroAngerForHeroId(int heroId) const;

  private:
    // Clears the battle for another one. Where the server refuses that one, the player leaves.
    void FollowUp(const std::function<void()>& enter);
    void LeaveWithoutFollower();
    void FrameCreateMonster();

    std::deque<std::shared_ptr<Agents>> monsterQueue_;
    bool createEnd_ = true;
    bool isOnBattle_ = false;
    int wave_ = 0;                                         // the story wave that was entered
    std::optional<std::weak_ptr<PendingClick>> followUp_;  // lives as long as a battle may come of it
    float timeScale_ = 1;
    Ref<SceneObject> hpParent_;
    std::unique_ptr<AgentHeroAngerEntity> herosAnger_;
};

// Lets the battle act, after the timers of the frame.
class Scheduler : public Component {
  public:
    void OnCreate() override;
    void OnFrame() override;
};

}  // namespace lordward
