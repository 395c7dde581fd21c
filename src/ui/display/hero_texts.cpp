/*
 * Turns hero ids, qualities, occupations and skill types into display texts, sprite names and text
 * keys. Table rows are fetched through uiHooks, and a missing row leads to a fallback value
 * instead of an error. Numbered texts are found by putting the number into a key pattern and
 * looking the result up. Nothing is kept between calls; the two setters write straight to the
 * widgets they are given.
 */
#include "ui/display/hero_texts.h"

#include <algorithm>
#include <iterator>

#include "config/global_config.h"
#include "config/language_manager.h"
#include "config/language_tool.h"
#include "engine/ui/label.h"
#include "engine/ui/sprite.h"
#include "foundation/text_format.h"
#include "hero_entity.pb.h"
#include "icon_entity.pb.h"
#include "icon_frame_entity.pb.h"
#include "ui/hooks.h"

namespace lordward::GameUtil {

namespace {

std::string PlainText(std::string_view key, int number) {
    return LanguageManager::GetInstance().GetText(FormatText(key, number));
}

// Indexed by the result of QualityOf, whose 0 picks the empty name.
constexpr const char* qualityNames[] = {"", "c", "b", "a", "s", "ss", "sss"};

// A missing row and a quality outside 1 to 6 both become 0, so callers can index qualityNames
// without a check of their own.
int QualityOf(int heroId) {
    const HeroEntity* row = uiHooks.heroRow(heroId);
    int quality = row ? row->Quality() : 0;
    return quality >= 1 && quality <= 6 ? quality : 0;
}

}  // namespace

std::string GetHeroName(int heroId) {
    const HeroEntity* row = uiHooks.heroRow(heroId);
    return row ? LanguageTool::GetText(row->Name()) : "";
}

std::string GetHeroIcon(int heroId) { return "hero_" + std::to_string(heroId); }

std::string GetIconString(int icon) {
    const IconEntity* row = uiHooks.headRow(icon);
    // An icon without a row of its own is taken as a hero id: 7001 gives "hero_7001".
    return row ? row->FileName() : GetHeroIcon(icon);
}

std::string GetHeroIconFrame(int frameId) {
    const IconFrameEntity* row = uiHooks.headFrameRow(frameId);
    return row ? row->Pic() : "item_80000";
}

std::string GetHeroQuality(int heroId) { return qualityNames[QualityOf(heroId)]; }

int GetHeroQualityNum(int heroId) {
    int quality = QualityOf(heroId);
    // Qualities 1 to 6 become 5 to 10, which keeps them above the 1 of an unknown hero.
    return quality == 0 ? 1 : quality + 4;
}

std::string GetHeroQualityTxt(int quality) {
    return LanguageTool::GetText("hero_quality_" + std::to_string(quality));
}

std::string GetHeroQualityByOccupation(int quality) { return FormatText("heroQuality_{0}", quality); }

std::string GetHeroAbility(const std::vector<int>& list, std::string_view key) {
    std::string texts;
    // The slash is added once some text has been written, so there is none at the start, and an
    // empty list gives an empty text.
    for (int number : list) texts += (texts.empty() ? "" : "/") + PlainText(key, number);
    return texts;
}

std::string GetHeroAbilityQuality(int value) {
    if (value < 0 || value > 100) return {};
    // The upper bounds are inclusive: 25 is still "C", 26 is "B", 75 is "A" and 76 is "S".
    if (value <= 25) return "C";
    if (value <= 50) return "B";
    return value <= 75 ? "A" : "S";
}

std::string GetSkillType(int type) {
    constexpr const char* keys[] = {"skill_type_tower", "skill_type_battle", "skill_type_property",
                                    "skill_type_equipmaster"};
    // The configured lists pair with the keys by position, so both must keep the same order. The
    // loop stops at the shorter of the two, and the first list that contains the type wins.
    const auto& kinds = GlobalConfig::Instance().heroSkillTypes;
    for (std::size_t i = 0; i < std::min(kinds.size(), std::size(keys)); ++i) {
        if (std::count(kinds[i].begin(), kinds[i].end(), type) > 0) return LanguageTool::GetText(keys[i]);
    }
    return {};
}

std::string GetTalentSkillNameByID(int talentSkillId) {
    return LanguageTool::GetText(FormatText("talent_skill_{0}", talentSkillId));
}

void SetAttackEffectTypeIconAndName(Sprite* icon, Label* name, int type) {
    struct Look {
        const char *sprite, *textKey;
    };
    constexpr Look looks[] = {{"null", ""},
                              {"skill_physic", "physical_attack"},
                              {"skill_magic", "magic_attack"},
                              {"skill_sacred", "sacred_attack"}};
    // Checked before either widget is touched, so icon and name can't end up showing different
    // types.
    if (type < 0 || type >= static_cast<int>(std::size(looks))) return;
    icon->SetSprite(looks[type].sprite);
    // Type 0 clears the label without looking up an empty key.
    name->SetText(type == 0 ? "" : LanguageTool::GetText(looks[type].textKey));
}

void SetHeroOccupation(Sprite* icon, int type) { icon->SetSprite(FormatText("occupation_{0}", type)); }

std::string GetHerOccupationIcon(int type) { return FormatText("YX_sx_{0}", type); }

std::string GetHeroOccupationName(int type) { return PlainText("hero_type_{0}", type); }

std::string GetMainHeroLevelNameFormat(int knight) { return "main_hero_knight_" + std::to_string(knight); }

}  // namespace lordward::GameUtil
