// Texts and icons of heroes, their skills and players' heads.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace lordward {
class Label;
class Sprite;
}  // namespace lordward

namespace lordward::GameUtil {

// Empty for an unknown hero.
std::string GetHeroName(int heroId);

// Sprites of a hero's head, of a player's head (a hero's, or one of its own) and of the frame around it.
std::string GetHeroIcon(int heroId);
std::string GetIconString(int icon);
std::string GetHeroIconFrame(int frameId);

// "c", "b", "a", "s", "ss" or "sss", and a number to sort by; empty and 1 for an unknown hero.
std::string GetHeroQuality(int heroId);
int GetHeroQualityNum(int heroId);
std::string GetHeroQualityTxt(int quality);
std::string GetHeroQualityByOccupation(int quality);

// The text of a hero's roles, such as "Tank/Support": GetHeroPosition(row.Position()).
inline constexpr std::string_view heroPosition = "hero_position_{0}";
inline constexpr std::string_view heroSpecial = "hero_special_{0}";
inline constexpr std::string_view heroRecommend = "hero_recommend_{0}";
std::string GetHeroAbility(const std::vector<int>& list, std::string_view key);
template <class List>
std::string GetHeroPosition(const List& list) {
    return GetHeroAbility({list.begin(), list.end()}, heroPosition);
}
template <class List>
std::string GetHeroSpecial(const List& list) {
    return GetHeroAbility({list.begin(), list.end()}, heroSpecial);
}
template <class List>
std::string GetHeroRecommend(const List& list) {
    return GetHeroAbility({list.begin(), list.end()}, heroRecommend);
}
// "C" to "S" for a score of 0 to 100, else empty.
std::string GetHeroAbilityQuality(int value);

// The text of a skill's kind: for the tower, the battle, the attributes or the equipment masters.
std::string GetSkillType(int type);
std::string GetTalentSkillNameByID(int talentSkillId);
// Takes a BaseEntity::AttackEffectType; an unknown one changes nothing.
void SetAttackEffectTypeIconAndName(Sprite* icon, Label* name, int type);

// Takes a BaseEntity::HeroType.
void SetHeroOccupation(Sprite* icon, int type);
std::string GetHerOccupationIcon(int type);
std::string GetHeroOccupationName(int type);
// The text key of a lord's rank.
std::string GetMainHeroLevelNameFormat(int knight);

}  // namespace lordward::GameUtil
