// What the battles for the waves of chapters have in common.
#pragma once

#include "battle/battle_manager.h"
#include "battle/modes/battle_mode.h"
#include "net/ask.h"
#include "ui/items/reward.h"

namespace lordward {

class ChapterBattle : public BattleMode {
  protected:
    // The end of a battle, for the server, which counts stars by the health that the lord has left.
    template <class Wave>
    static Request EndOf(int code, const Wave& wave) {
        FireFinishBattle();
        Request request{code, {}};
        request.fields.Add("id", wave.Id())
            .Add("parentId", wave.ParentId())
            .Add("remainHp", LordHp())
            .Add("battleId", BattleManager::Instance().battleId);
        return request;
    }

    // Asks for a battle; the reply sets the battle up.
    static void AskForBattle(int code, const RequestFields& fields = {}) {
        BattleManager* battle = &BattleManager::Instance();
        AskWithMask(code, fields, Bind<&BattleManager::OnFightOver>(battle),
                    Bind<&BattleManager::OnFightFail>(battle));
    }

    template <class Wave>
    static float MonsterHpOf(const Wave& wave, float baseHp, float hpRatio) {
        const float factor = wave.WaveRatio() > 0 ? wave.WaveRatio() : 1;
        return BattleManager::GetMonsterHp(baseHp, wave.LevelRatio(), hpRatio) * factor;
    }
};

template <class Wave>
std::optional<Reward> FirstCost(const Wave& wave) {
    if (wave.CostInfo().empty()) return std::nullopt;
    return Reward{wave.CostInfo()[0].Type(), wave.CostInfo()[0].Num()};
}

template <class Wave>
JsonValue WaveFields(const Wave& wave) {
    JsonValue fields;
    fields.Add("id", wave.Id()).Add("parentId", wave.ParentId());
    return fields;
}

}  // namespace lordward
