// What the battles against bosses have in common: they are fought for the damage that the heroes deal.
#pragma once

#include "battle/battle_manager.h"
#include "battle/ui/modes/mode_view.h"
#include "battle/units/agent_monster.h"
#include "config/language_tool.h"

namespace lordward {

// The boss stands and strikes the heroes.
class StandingBossBattle : public BattleMode {
  public:
    void Clear() override { societyBossHeroHarmDic_.clear(); }
    bool LoadsOnce() const override { return true; }
    bool HasStandingBoss() const override { return true; }
    std::map<int, float>* HeroHarm() override { return &societyBossHeroHarmDic_; }
    LineUp GetLineUp(const JsonValue& json, int towers) const override {
        return {Heroes(json.Get("data"), towers)};
    }
    void StartWaves(GameMgr&) const override {}

  protected:
    template <class Row>
    static std::shared_ptr<AgentMonster> MakeBoss(const Row& row, std::int64_t hp, std::int64_t maxHp) {
        auto boss = NewUnit<AgentMonster>();
        boss->Init(AgentType::MONSTER, true, 0);
        boss->SetConfig(row, float(hp), float(maxHp));
        return boss;
    }
    std::int64_t Injury() const {
        std::int64_t sum = 0;
        for (const auto& [hero, harm] : societyBossHeroHarmDic_) sum += std::int64_t(harm);
        return sum;
    }

  private:
    std::map<int, float> societyBossHeroHarmDic_;
};

// A fight is counted when it begins, and the heroes rest after it.
class BossBattleView : public ModeView {
  public:
    bool CanStartAgain() const override { return false; }
    std::string LossTip() const override { return LanguageTool::GetText("battle_counted_tip"); }

  protected:
    template <class Row>
    static std::vector<MonsterFacts> FactsOf(const Row& row) {
        return {MonsterFacts::OfRow(row, LanguageTool::GetText("boss_harm_tip"))};
    }
};

}  // namespace lordward
