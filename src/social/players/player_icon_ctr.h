#pragma once

#include "engine/ui/widgets.h"
#include "social/icon_data.h"

class HeroEntity;

namespace lordward {

struct HeroInfo;

// A hero's portrait with its quality, level and stars. Parts that a template lacks aren't shown.
class PlayerIconCtr : public Component {
  public:
    OptionalRef<Label> levelLab, star;
    OptionalRef<Sprite> qualitySprite, borderSprite, icon;
    FIELDS(Component, levelLab, star, qualitySprite, borderSprite, icon)

    // Shows one of the player's own heroes, or none.
    void RefreshHeroInfo(const HeroInfo* hero);
    void Refresh(int heroId);
    void RefreshIconData(const IconData& data);

    void SetStar(int stars);
    void SetLevel(int level);
    void SetIcon(const std::string& name);
    void HideQuality() { ShowQuality(false); }
    void ShowQuality(bool on = true);

  private:
    void SetLevelText(const std::string& text);
    void SetBorder(int quality);
    void SetHero(const HeroEntity& row);
};

}  // namespace lordward
