// The units on the field: finds them, lets them act, hands them what the battle's events bring, and sees when
// the battle is over.
#pragma once

#include <array>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

#include "battle/battle_constants.h"
#include "battle/units/agents.h"

namespace lordward {

class AgentManager : public Object {
  public:
    // In the order in which the units came.
    using AgentList = std::vector<std::shared_ptr<Agents>>;

    void AddAgent(const std::shared_ptr<Agents>& agent);
    // May end the battle.
    void RemoveAgent(int agentType, const std::string& gpid);

    // None when it isn't on the field, or is of another kind.
    Agents* FindAgentById(const std::string& gpid) const;
    Agents* FindAgentById(int agentType, const std::string& gpid) const;
    // Empty for a kind that has no units.
    const AgentList& GetAgentList(int agentType) const;
    // The first one of a table id, or none. The player's own hero comes before a borrowed one.
    Agents* GetHeroAgentForId(int id) const { return FindByTableId(AgentType::HERO, id); }
    Agents* GetMainAgentForId(int id) const { return FindByTableId(AgentType::MIAN_HERO, id); }
    // The lord, or none.
    Agents* MainHeroAgent() const;
    // What each hero has dealt; and who has dealt most, of equal ones the one who came later.
    struct TopHero {
        int heroId = 0;  // 0: nobody
        std::int64_t heroHurtVaule = 0;
        bool isAssist = false;  // borrowed
    };
    std::vector<TopHero> DealtByHeroes() const;
    TopHero GetTopKingAgent() const;

    void OnUpdate(float deltaTime);
    void HideOrShowHero(bool show);
    // Auto battle has been switched: heroes look as far as their normal attacks reach.
    void SetNormalStatue();

    void SetNetEvent();
    void DeleteNetEvent();
    void Clear();

    // Ends the battle if all monsters have come and gone.
    void EndIfCleared();
    // The battle is over. A second later the server hears of it, and its answer brings the result window.
    void SendBattleEnd();
    void OnFightOver(const JsonValue& reply);
    void OnFightFail(const JsonValue& reply);

  private:
    Agents* FindByTableId(int agentType, int id) const;

    void Combat(const Params& params);
    void OnAddAnger(const Params& params);
    void OnBuffFire(const Params& params);
    void UseAngerSkill(const Params& params);

    void BattleEnd();
    void WaitGuide();
    void SendEnd();

    std::array<AgentList, 6> lists_;  // by AgentType
    std::unordered_map<std::string, Agents*> byGpid_;
};

}  // namespace lordward
