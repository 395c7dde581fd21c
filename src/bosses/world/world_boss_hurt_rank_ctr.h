#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "bosses/world/world_boss_hurt_item.h"
#include "ui/controls/rank_row.h"
#include "ui/lists/ui_endless_list.h"

namespace lordward {

// The ranking of the players by their damage to the boss. Between two loads, damage that the server tells
// meanwhile is added.
class WorldBossHurtRankCtr : public Component {
  public:
    Ref<UIEndlessList> list;
    Ref<RankRow> myRank;
    Ref<Label> unRankLab;
    FIELDS(Component, list, myRank, unRankLab)

    // Without a value the player isn't ranked, and the other ranks stay.
    void Init(const JsonValue& ranking);
    void UpdateRank(const std::vector<WorldBossHurtInfo>& hurts);
    void AddOwn(const WorldBossHurtInfo& hurt);

  private:
    struct Entry {
        std::string gpId, name;
        std::int64_t injury = 0;
    };

    bool Add(const WorldBossHurtInfo& hurt);
    void Sort();
    void FillRow(SceneObject* row, int index);
    void ShowOwn(int rank, std::int64_t injury);

    std::vector<Entry> entries_;
    std::int64_t updateTime_ = -1;  // damage up to this time is in the ranking
};

}  // namespace lordward
