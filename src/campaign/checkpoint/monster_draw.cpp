// The monsters of a random checkpoint.
#include "base_entity.pb.h"
#include "battle/waves/monster_manager.h"
#include "campaign/checkpoint/random_checkpoint_manager.h"
#include "config/global_config.h"
#include "config/vorn_data_manager.h"
#include "map_path_entity.pb.h"
#include "net/player_file.h"
#include "random_checkpoint_wave_entity.pb.h"
#include "random_checkpoint_wave_monster_entity.pb.h"
#include "random_wave_monster_dic_entity.pb.h"
#include "tables/number_list.h"

namespace lordward {

namespace {

// Both the save and the load of the draw pass this same format; change it for the two together.
constexpr const char* logFormat = "Monster_log_format{0}_";

std::string FileName() { return FileOfPlayer("RandomCheckWaveMonster"); }

const MapPathEntity* PathOf(int id) { return MonsterManager::Instance().GetMapPathConfigById(id); }

// Fewer than two numbers in the setting mean no delay, which also keeps the two index reads within
// the list.
int RandomDelay() {
    const std::vector<int>& range = GlobalConfig::Instance().createMonsterRandomTime;
    return range.size() < 2 ? 0 : Random::Range(range[0], range[1]);
}

// Copies the values of the row into the round, so a saved draw carries its own numbers and refers
// to the tables only by monster id and path id.
void Add(const RandomCheckpointWaveMonsterEntity& monster, int pathId, ChapterWaveRoundListEntity& rounds) {
    StoryChapterWaveRoundEntity& round = *rounds.add_chapterwaveroundlist();
    round.set_appearcondition(1);
    round.set_conditionparam(float(RandomDelay()));
    round.set_pathid(pathId);
    round.set_monsterid(monster.MonsterId());
    round.set_monsternum(monster.MonsterNum());
    round.set_intervaltime(monster.IntervalTime());
    round.set_pathtype(monster.PathType());
    round.set_hpratio(monster.HpRatio());
}

}  // namespace

// Builds a whole new draw and only then swaps it into draw_. The old object is never altered, so a
// battle that still holds it through fought_ keeps its rounds. For an unknown map neither draw_
// nor the file changes.
void RandomCheckpointManager::SetWavePathMonster() {
    const RandomCheckpointWaveEntity* map = GetCurWaveEntity();
    if (!map) return;
    auto draw = std::make_shared<RandomWaveMonsterDicEntity>();
    draw->set_mapid(curWaveId_);
    for (int i = 0; i < map->PathId().size(); ++i) {
        const int pathId = map->PathId()[i];
        const MapPathEntity* path = PathOf(pathId);
        auto& entry = *draw->add_randomcheckpointwavemonsterdic();
        entry.set_key(pathId);
        // A path without a config gets no rounds but keeps its entry, because Fits compares the
        // number and the keys of the entries with the map. Paths 2 and 3 with wave numbers 3 and 2
        // get three and two draws.
        for (int round = 0; path && round < NumberAt(map->WaveNum(), i); ++round) {
            // A path with a SpecialPath takes only monsters from the jump pool. When a pool gives
            // none, the round is left out and the path ends up shorter.
            const auto* monster = path->SpecialPath().empty() ? monsters_.Draw() : jumpMonsters_.Draw();
            if (monster) Add(*monster, pathId, *entry.mutable_value());
        }
    }
    draw_ = draw;
    VornDataManager::WriteData(FileName(), *draw, logFormat);
}

void RandomCheckpointManager::ReadRandomWaveMonsterFromFile() {
    draw_ = VornDataManager::LoadExteralData<RandomWaveMonsterDicEntity>(FileName(), logFormat);
}

// Looks in memory first, then in the file, and draws anew only if neither holds a draw that fits.
// The result is never null, so callers can use it without a check.
RandomCheckpointManager::Draw RandomCheckpointManager::GetMonsterWaveDic() {
    if (!draw_) ReadRandomWaveMonsterFromFile();
    if (!draw_ || !Fits(*draw_)) SetWavePathMonster();
    return draw_ ? draw_ : std::make_shared<RandomWaveMonsterDicEntity>();
}

// A saved draw may be for another map, or older than the tables.
bool RandomCheckpointManager::Fits(const RandomWaveMonsterDicEntity& draw) const {
    const RandomCheckpointWaveEntity* map = GetCurWaveEntity();
    const auto& paths = draw.randomcheckpointwavemonsterdic();
    // The sizes are compared here because the loop below indexes both lists with the same number.
    if (!map || draw.mapid() != curWaveId_ || paths.size() != map->PathId().size()) return false;
    for (int i = 0; i < paths.size(); ++i) {
        if (paths[i].key() != map->PathId()[i]) return false;
    }
    // One monster that has left the table is enough to discard the whole draw.
    return std::ranges::all_of(RoundsOf(draw), [](const auto* round) {
        return MonsterManager::Instance().GetMonsterConfigById(round->MonsterId());
    });
}

// The rounds are pointers into the draw, so the caller has to keep the draw alive while using
// them.
BattleLayout::Rounds RandomCheckpointManager::RoundsOf(const RandomWaveMonsterDicEntity& draw) {
    BattleLayout::Rounds rounds;
    for (const auto& path : draw.randomcheckpointwavemonsterdic()) {
        for (const auto& round : path.value().chapterwaveroundlist()) rounds.push_back(&round);
    }
    return rounds;
}

}  // namespace lordward
