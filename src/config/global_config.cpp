#include "config/global_config.h"

#include <algorithm>

#include "config/load_table.h"
#include "engine/core/boxed.h"
#include "engine/core/checked.h"
#include "foundation/make_manager.h"
#include "foundation/qz_object.h"
#include "game_config_values.pb.h"

namespace lordward {

template class ISingletonManager<GlobalConfig>;

void GlobalConfig::Init() {
    Clear();
    const auto& table = LoadTable<GameConfigValues>();
    if (table.root().empty()) return;
    for (const ValuesEntity& row : table.root()) values_.Set(row.Key(), row.Value());

    ReadSettings(values_);
    ReadMaps();
}

// A key that is missing leaves its map as it is.
void GlobalConfig::ReadMaps() {
    if (values_.Has("dailyTaskPhysicPowerTimeConfig")) {
        dailyTaskPhysicPowerTimeConfig.clear();
        for (const JsonValue& time : values_.GetListDicByKey("dailyTaskPhysicPowerTimeConfig")) {
            const int id = time.Get("id").GetInt();
            AddOnce(dailyTaskPhysicPowerTimeConfig, id,
                    PhysicPowerTimeInfo{id, time.Get("begin").GetInt(), time.Get("end").GetInt()});
        }
    }
    if (values_.Has("wildBossRewardRange")) {
        wildBossRewardRangeList.clear();
        for (const JsonValue& range : values_.GetListDicByKey("wildBossRewardRange")) {
            wildBossRewardRangeList.push_back(
                {range.Get("start").GetFloat(), range.Get("end").GetFloat(), range.Get("boxCount").GetInt()});
        }
    }
    if (values_.Has("storyMapPosition")) {
        storyMapPosition.clear();
        for (const auto& [map, chapters] : values_.GetDicByKey("storyMapPosition").GetDictionary()) {
            auto& positions = storyMapPosition[map.GetInt()];
            positions.clear();
            for (const JsonValue& position : chapters.GetElements()) {
                const int chapter = static_cast<int>(positions.size()) + 1;
                positions[chapter] = {position.Get("x").GetFloat(), position.Get("y").GetFloat(), 0};
            }
        }
    }
    mineNumberAddition.clear();
    for (const JsonValue& step : values_.GetListDicByKey("mineNumberAddition")) {
        AddOnce(mineNumberAddition, step.Get("num").GetInt(), step.Get("addition").GetInt());
    }
    if (values_.Has("sceneMusics")) {
        sceneMusicDic.clear();
        for (const auto& [scene, music] : values_.GetDicByKey("sceneMusics").GetDictionary()) {
            sceneMusicDic[scene.GetString()] = music.GetString();
        }
    }
    if (values_.Has("happyLotteryRewardCount")) {
        happyLotteryRewardCount.clear();
        for (const JsonValue& reward : values_.GetListDicByKey("happyLotteryRewardCount")) {
            happyLotteryRewardCount.try_emplace(QZObject::GetInt(reward.Get("level").GetString()),
                                                QZObject::GetInt(reward.Get("num").GetString()));
        }
    }
    if (values_.Has("promotionGiftIcon")) {
        promotionGiftIcon.clear();
        for (const JsonValue& gift : values_.GetListDicByKey("promotionGiftIcon")) {
            promotionGiftIcon[gift.Get("key").GetInt()] = gift.Get("icon").GetInt();
        }
    }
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
