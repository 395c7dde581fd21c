// The colours that stand for qualities, ranks and camps.
#pragma once

#include <string>
#include <string_view>

#include "engine/graphics/color.h"

namespace lordward {
class Label;
class Sprite;
}  // namespace lordward

namespace lordward::GameUtil {

// Of items: white, green, blue, purple, orange for 1 to 5, and red for all others.
Color GetQualityColor(int quality);
std::string GetQualityColorStr(int quality);
// White for an unknown item.
Color GetItemQualityColor(int itemType);
// Of heroes.
Color GetHeroNameQualityColor(int quality);

// Pure colours of names and prices are hard to read on the night blues: a lighter one of the same hue.
Color Ink(const Color& color);

// Of runes: the ground's colour and sprite, and the sign's colour.
Color GetStoneBg1Color(int quality);
std::string GetStoneBg2(int quality);
Color GetStoneIconColor(int quality);

// Of the two layers of a rank badge.
Color GetRankSprColor(int grade);
Color GetRankSpr1Color(int grade);

enum class CostomColor { green, blue, red, purple };
Color GetLableCostomColor(CostomColor color);
void Dye(Label* label, std::string_view hexColor);

// Camps are those of BaseEntity::HeroCamp.
Color GetCampColor(int camp);
std::string GetCampName(int camp, bool isSetColorCode);
std::string GetHeroCampName(int camp);
void SetCampNameLab(Label* label, int camp);
// Three sets of camp icons: the sign, the one in the player's lists, and that of a hero ("null" if unknown).
std::string GetCampSpriteName(int camp);
std::string SetHeroCamp(int camp);
std::string SetHeroCampById(int heroId);
// The drawings have the colours of their camps; the border takes it as a tint.
void SetCampSprite(Sprite* icon, int camp, Sprite* border = nullptr);

}  // namespace lordward::GameUtil
