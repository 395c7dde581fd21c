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

// Colours of items: white, green, blue, purple and orange for the qualities 1 to 5, and red for all others.
Color GetQualityColor(int quality);
std::string GetQualityColorStr(int quality);
// White for an unknown item.
Color GetItemQualityColor(int itemType);
// Colours of heroes' names by their qualities.
Color GetHeroNameQualityColor(int quality);

// Pure colours of names and prices are hard to read on the night blues: this gives a lighter colour of the
// same hue.
Color Ink(const Color& color);

// Colours and sprite of runes: the ground's colour and sprite, and the sign's colour.
Color GetStoneBg1Color(int quality);
std::string GetStoneBg2(int quality);
Color GetStoneIconColor(int quality);

// The colours of the two layers of a rank badge.
Color GetRankSprColor(int grade);
Color GetRankSpr1Color(int grade);

enum class CostomColor { green, blue, red, purple };
Color GetLableCostomColor(CostomColor color);
void Dye(Label* label, std::string_view hexColor);

// These functions take a BaseEntity::HeroCamp.
Color GetCampColor(int camp);
std::string GetCampName(int camp, bool isSetColorCode);
std::string GetHeroCampName(int camp);
void SetCampNameLab(Label* label, int camp);
// The sprites of three sets of camp icons: the plain sign, the one in the player's lists, and that of a hero
// ("null" if unknown).
std::string GetCampSpriteName(int camp);
std::string SetHeroCamp(int camp);
std::string SetHeroCampById(int heroId);
// The drawings have the colours of their camps; the border is tinted with that colour.
void SetCampSprite(Sprite* icon, int camp, Sprite* border = nullptr);

}  // namespace lordward::GameUtil
