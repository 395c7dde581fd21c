/*
 * Joins two kinds of data: indexes of the lord and talent tables, built by Init, and the player's
 * own lord and talent levels, which arrive as JSON. The indexes point to the tables' rows, so the
 * tables must stay loaded while the indexes are in use. For a talent, the player's level, 0 if it
 * isn't learned, picks the row in talentLevels_, and the row after it tells what the next level
 * costs.
 */
#include "player/lord.h"

#include <algorithm>

#include "config/language_manager.h"
#include "config/language_tool.h"
#include "config/load_table.h"
#include "engine/core/checked.h"
#include "engine/core/scene_object.h"
#include "foundation/entries.h"
#include "foundation/json_value.h"
#include "foundation/text_format.h"
#include "game_config_main_hero.pb.h"
#include "game_config_talent_level.pb.h"
#include "heroes/player_main_hero_info.h"
#include "items/knapsack_manager.h"
#include "main_hero_level_entity.pb.h"
#include "player/player_info.h"
#include "player/player_manager.h"
#include "ui/models/view_manager.h"

namespace lordward {

// The constructor and destructor are defined here because the unique_ptr needs the full type of
// PlayerMainHeroInfo, which the header only declares.
Lord::Lord() = default;
Lord::~Lord() = default;

void Lord::Init() {
    for (const PlayerMainHeroEntity& row : LoadTable<GameConfigMainHero>().root()) lords_[row.Id()] = &row;
    for (const PlayerMainTalentLevelEntity& row : LoadTable<GameConfigTalentLevel>().root()) {
        talentLevels_[row.Id()][row.Level()] = &row;
        // Each level of a talent is a row of its own, so a cell comes up repeatedly. The first row
        // to name a cell decides its talent, and later ones change nothing.
        talentGrid_[row.Rows()].try_emplace(row.Cols(), row.Id());
    }
}

void Lord::Clear() {
    lords_.clear();
    talentLevels_.clear();
    talentGrid_.clear();
    talents_.clear();
}

// A null record leaves the old one in place. Any other destroys it, so a pointer from
// GetPlayerMainHeroInfo must not be kept across this call.
void Lord::LoadMainHero(const JsonValue& json) {
    if (!json.IsNull()) info_ = std::make_unique<PlayerMainHeroInfo>(json);
}

int Lord::GetMainHeroType() const { return info_ ? info_->id : 0; }

// Without a record the type is 0, so the answer is Boy.
int Lord::GetMainHeroSexType() const {
    return GetMainHeroType() == static_cast<int>(SuzerainType::GirlSuzerain) ? Girl : Boy;
}

std::int64_t Lord::GetMainHeroBattleSword() const { return info_ ? info_->battleSword : 0; }

// Works the level out from the experience and stores it in the record.
// GetMainHeroLevelEntityByLevel(0), and with it the title, read that stored level without working
// it out again.
int Lord::GetMainHeroLevel() {
    if (!info_) return 0;
    info_->level = PlayerManager::Instance().GetLevelByExp(info_->exp, PlayerManager::LordLevel);
    return info_->level;
}

// The number in the title is the lord's place among the levels with the same Knight. If levels 10
// to 19 share one and the lord is at 12, then 10, 11 and 12 are counted, and the place is 3.
std::string Lord::GetMainHeroTitle() const {
    const MainHeroLevelEntity* own = GetMainHeroLevelEntityByLevel(0);
    if (!own) return "";
    const auto isBelow = [&](const auto& level) {
        return level.second->Knight() == own->Knight() && level.first <= own->Level();
    };
    const auto place = std::ranges::count_if(PlayerManager::Instance().GetLordLevels(), isBelow);
    return LanguageTool::GetText(FormatText("main_hero_knight_{0}", own->Knight()), place);
}

const PlayerMainHeroEntity* Lord::GetMainHeroConfigByID(int id) const { return lords_.Get(id); }

const PlayerMainHeroEntity* Lord::GetCurMainHeroConfig() const {
    return GetMainHeroConfigByID(GetMainHeroType());
}

const MainHeroLevelEntity* Lord::GetMainHeroLevelEntityByLevel(int level) const {
    // Without a record the level stays 0 and is looked up as it is.
    if (level == 0 && info_) level = info_->level;
    auto* row = Find(PlayerManager::Instance().GetLordLevels(), level);
    return row ? *row : nullptr;
}

// Gives null when the lord has no row or the model can't be made. Outside the UI, the scale and
// the layer's name have no effect.
SceneObject* Lord::GetMainModel(SceneObject* parent, float scale, std::string_view layerName) const {
    const PlayerMainHeroEntity* lord = GetCurMainHeroConfig();
    if (!lord) return nullptr;
    const ViewManager& models = ViewManager::Instance();
    if (layerName == "UI") return models.CreateUIModel(lord->ModelId(), parent, scale, layerName, "Hero");
    SceneObject* model = models.CreateModel(lord->ModelId(), 1);
    if (!model) return nullptr;
    if (parent) model->SetParent(parent);
    // Set after the parent, so that zero means the parent's own origin.
    model->SetLocalPosition({0, 0, 0});
    return model;
}

void Lord::LoadMainHeroTalent(const JsonValue& list) {
    ForEachEntry(list, [&](const JsonValue& talent) {
        talents_[talent.Get("id").GetInt()] = talent.Get("level").GetInt();
    });
}

// A push carries a single talent under "data", unlike the list that LoadMainHeroTalent takes.
void Lord::UpdateMainHeroTalent(const JsonValue& push) {
    const JsonValue talent = push.Get("data");
    if (!talent.IsNull()) talents_[talent.Get("id").GetInt()] = talent.Get("level").GetInt();
}

int Lord::GetPlayerTalentLevelById(int id) const {
    const int* level = Find(talents_, id);
    return level ? *level : 0;
}

const PlayerMainTalentLevelEntity* Lord::GetPlayerTalentConfig(int id, int level) const {
    const TalentLevels* levels = Find(talentLevels_, id);
    return levels ? levels->Get(level) : nullptr;
}

const PlayerMainTalentLevelEntity* Lord::GetCurTalentConfigById(int id) const {
    return GetPlayerTalentConfig(id, GetPlayerTalentLevelById(id));
}

// Counts the talent's rows in the table, which is how many levels it has, whatever the player has
// learned.
int Lord::GetPlayerTalentCountById(int id) const {
    const TalentLevels* levels = Find(talentLevels_, id);
    return levels ? static_cast<int>(levels->size()) : 0;
}

// Only the conditions of the first level count: a player who has that level may learn the others.
bool Lord::IsTalentUnlocked(int id) const {
    const PlayerMainTalentLevelEntity* first = GetPlayerTalentConfig(id, 1);
    if (!first || PlayerInfo::Instance().Level < first->PlayerLevel()) return false;
    if (first->PreTalentInfo().empty()) return true;
    // Only the first required talent is looked at. If it asks for level 2 and the player has level
    // 1, this talent stays locked; one not learned counts as level 0.
    const auto& before = first->PreTalentInfo()[0];
    return GetPlayerTalentLevelById(before.Id()) >= before.Level();
}

bool Lord::CanUpgradeMainHeroTalent(int id) const {
    if (info_ && info_->talentPoint < 1) return false;
    const int level = GetPlayerTalentLevelById(id);
    // A learned talent skips the unlock conditions, and a new one must meet them first.
    return (level > 0 || IsTalentUnlocked(id)) && CanUpgradeMainHeroTalent(id, level + 1);
}

bool Lord::CanUpgradeMainHeroTalent(int id, int nextLevel) const {
    // There is no row beyond the highest level, so a talent with 5 levels that stands at 5 asks
    // for level 6 and gets false.
    const PlayerMainTalentLevelEntity* next = GetPlayerTalentConfig(id, nextLevel);
    return next && KnapsackManager::Instance().IsCostEnough(next->CostInfo(), false);
}

// Goes through the grid, so a talent without a cell can't light the dot. One affordable upgrade is
// enough.
bool Lord::MainHeroHaveRed() const {
    for (const auto& [row, columns] : talentGrid_) {
        for (const auto& [column, id] : columns) {
            if (CanUpgradeMainHeroTalent(id)) return true;
        }
    }
    return false;
}

float Lord::GetMainHeroAddHp() const {
    for (const auto& [id, level] : talents_) {
        const PlayerMainTalentLevelEntity* row = GetPlayerTalentConfig(id, level);
        if (!row) continue;
        for (const auto& bonus : row->AddBattleProp()) {
            if (bonus.Attr() == BaseEntity::TowerHp) return bonus.Value();
        }
    }
    return 0;
}

}  // namespace lordward
