// The designers' numbers: one member for each key of the values table. The members lie in the structs below,
// a file for each part of the game.
//
//     if (level < GlobalConfig::Instance().chatLevelLimit) ...
//
// Until a table is loaded the members hold the values that stand beside them. Only Init changes them.
#pragma once

#include "config/settings/activity_settings.h"
#include "config/settings/arena_settings.h"
#include "config/settings/battle_settings.h"
#include "config/settings/boss_settings.h"
#include "config/settings/campaign_settings.h"
#include "config/settings/guild_settings.h"
#include "config/settings/hero_settings.h"
#include "config/settings/item_settings.h"
#include "config/settings/player_settings.h"
#include "config/settings/setting_values.h"
#include "config/settings/shop_settings.h"
#include "config/settings/social_settings.h"
#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"

namespace lordward {

class GlobalConfig : public ISingletonManager<GlobalConfig>,
                     public IBaseManager,
                     public ActivitySettings,
                     public ArenaSettings,
                     public BattleSettings,
                     public BossSettings,
                     public CampaignSettings,
                     public GuildSettings,
                     public HeroSettings,
                     public ItemSettings,
                     public PlayerSettings,
                     public ShopSettings,
                     public SocialSettings {
  public:
    // Reads every member from the values table; without that table the members stay as they are.
    void Init() override;
    void Clear() override;

    // Where a chapter's button stands on its map; the middle when the table has no place for it. Chapters
    // count from 1.
    Vector3 GetStoryChapterPos(int map, int chapter) const;
    // Empty for a scene without music of its own.
    std::string GetSceneMusic(const std::string& sceneName) const;
    // The price of one more activation; past the end of the list, its last price.
    int GetHeroTrialActivationCost(int activationCount) const;

  private:
    void ReadMaps();

    SettingValues values_;
};

}  // namespace lordward
