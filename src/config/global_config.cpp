#include "config/global_config.h"

#include <algorithm>

#include "config/load_table.h"
#include "engine/core/checked.h"
#include "foundation/make_manager.h"
#include "game_config_values.pb.h"

namespace lordward {

template class ISingletonManager<GlobalConfig>;

void GlobalConfig::Init() {
    Clear();
    const auto& table = LoadTable<GameConfigValues>();
    if (table.root().empty()) return;
    for (const ValuesEntity& row : table.root()) values_.Set(row.Key(), row.Value());

    ActivitySettings::Read(values_);
    ArenaSettings::Read(values_);
    BattleSettings::Read(values_);
    BossSettings::Read(values_);
    CampaignSettings::Read(values_);
    GuildSettings::Read(values_);
    HeroSettings::Read(values_);
    ItemSettings::Read(values_);
    PlayerSettings::Read(values_);
    ShopSettings::Read(values_);
    SocialSettings::Read(values_);
}

void GlobalConfig::Clear() {
    values_.Clear();
    artifactSwitch = 1;
    chaosStorySwitch = 1;
    pandoraBoxSwitch = 1;
    heroShardExchangeSwitch = 1;
    heroQualitySelect = builtinQualities;
}

Vector3 GlobalConfig::GetStoryChapterPos(int map, int chapter) const {
    const auto* chapters = Find(storyMapPosition, map);
    const Vector3* position = chapters ? Find(*chapters, chapter) : nullptr;
    return position ? *position : Vector3(0);
}

std::string GlobalConfig::GetSceneMusic(const std::string& sceneName) const {
    const std::string* music = Find(sceneMusicDic, sceneName);
    return music ? *music : std::string();
}

int GlobalConfig::GetHeroTrialActivationCost(int activationCount) const {
    if (trialHeroActiveCost.empty()) return 0;
    const int last = static_cast<int>(trialHeroActiveCost.size()) - 1;
    return trialHeroActiveCost[static_cast<std::size_t>(std::clamp(activationCount, 0, last))];
}

}  // namespace lordward
