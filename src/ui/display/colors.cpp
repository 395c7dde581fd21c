/*
 * Maps qualities, grades and camps to colours, sprite names and coloured texts. Tables of numbered
 * entries go through Choose, which turns a number into a place in an array and falls back to a
 * given value outside it; ChooseColor adds the step from a hex number to a Color. Item and hero
 * lookups take their rows from uiHooks, and the camp functions share campColors, so that names,
 * borders and colour codes agree.
 */
#include "ui/display/colors.h"

#include <array>
#include <utility>

#include "config/language_manager.h"
#include "config/language_tool.h"
#include "engine/ui/label.h"
#include "engine/ui/sprite.h"
#include "foundation/qz_utility.h"
#include "foundation/text_format.h"
#include "hero_entity.pb.h"
#include "item_entity.pb.h"
#include "ui/hooks.h"

namespace lordward::GameUtil {

namespace {

// The entry for a number, where the first entry stands for `first`; `other` for all other numbers.
template <class Entry, std::size_t count>
Entry Choose(const std::array<Entry, count>& entries, int number, int first, Entry other) {
    // The place stays signed until it is checked, so numbers below `first` fall back too: in
    // GetStoneBg2, where `first` is 2, quality 3 gives place 1, "YX_fw_blue", and quality 1 gives
    // place -1, "YX_fw_white".
    int place = number - first;
    return place >= 0 && place < static_cast<int>(count) ? entries[static_cast<std::size_t>(place)] : other;
}

template <std::size_t count>
Color ChooseColor(const std::array<unsigned, count>& colors, int number, int first, unsigned other) {
    return Rgb(Choose(colors, number, first, other));
}

constexpr std::array campColors = {0xe0f4ffu, 0xffd634u, 0x74de1eu, 0x00a2ffu, 0x8400ffu, 0xb91010u};

}  // namespace

std::string GetQualityColorStr(int quality) {
    constexpr std::array colors = {"FFFFFF", "30D300", "009CFF", "BA01FF", "FF9C00"};
    return Choose(colors, quality, 1, "FF0000");
}

Color GetQualityColor(int quality) { return QZUtility::HexToColor(GetQualityColorStr(quality)); }

Color GetItemQualityColor(int itemType) {
    const ItemEntity* row = uiHooks.itemRow(itemType);
    return row ? GetQualityColor(row->Quality()) : kWhite;
}

Color GetHeroNameQualityColor(int quality) {
    return ChooseColor(std::array{0xffffffu, 0x3ad326u, 0x1a9dfcu, 0xb801fbu}, quality, 1, 0xfd9b26);
}

Color Ink(const Color& color) {
    // The left colours have to equal those used elsewhere exactly, such as 0x30d300 from
    // GetQualityColorStr; a colour changed there passes through as it is until it is entered here
    // too. No lighter colour is also a left one, so applying Ink twice gives the same result as
    // once.
    constexpr std::pair<uint32_t, uint32_t> inks[] = {
        {0x30d300, 0x8fe086}, {0x009cff, 0x7cc4ff}, {0xba01ff, 0xcba3ff}, {0xff9c00, 0xffbe55},
        {0xff0000, 0xff8f80}, {0x3ad326, 0x8fe086}, {0x1a9dfc, 0x7cc4ff}, {0xb801fb, 0xcba3ff},
        {0xfd9b26, 0xffbe55}, {0x00ffff, 0xffd98a}, {0x00a2ff, 0x7cc4ff}, {0x8400ff, 0xcba3ff},
        {0xb91010, 0xff8f80}, {0x00ff00, 0x8fe086}, {0x45c518, 0x8fe086}, {0x42c515, 0x8fe086},
        {0xd94140, 0xff8f80}, {0x06bc07, 0x8fe086}, {0x507da6, 0x8fb4dc}};
    for (const auto& [pure, lighter] : inks) {
        // The comparison leaves alpha out, and the result takes over the alpha of the input, so
        // faded texts stay faded.
        if (color.WithAlpha(1) == Rgb(pure)) return Rgb(lighter, color.a);
    }
    return color;
}

Color GetStoneBg1Color(int quality) {
    constexpr std::array colors = {0x6d6f9au, 0x76cb00u, 0x007effu, 0xf600ffu,
                                   0xdf8011u, 0xe90000u, 0xe90000u, 0xe90000u};
    return ChooseColor(colors, quality, 1, 0xffffff);
}

std::string GetStoneBg2(int quality) {
    constexpr std::array sprites = {"YX_fw_green", "YX_fw_blue", "YX_fw_purple", "YX_fw_yellow",
                                    "YX_fw_red",   "YX_fw_07",   "YX_fw_08"};
    return Choose(sprites, quality, 2, "YX_fw_white");
}

Color GetStoneIconColor(int quality) {
    constexpr std::array colors = {0x817198u, 0x38a50au, 0x0b62acu, 0xa400b0u,
                                   0xc67c03u, 0xc30806u, 0xc741ffu};
    return ChooseColor(colors, quality, 1, 0xffffff);
}

Color GetRankSprColor(int grade) {
    // Grades count from 0; 5 and above take the fallback colour, as do negative ones.
    // GetRankSpr1Color has to cover the same grades, or the two layers of a badge would no longer
    // match.
    return ChooseColor(std::array{0x384f79u, 0x9ab8dau, 0x329e57u, 0x2664d0u, 0xa13db0u}, grade, 0, 0xcd6b1d);
}

Color GetRankSpr1Color(int grade) {
    return ChooseColor(std::array{0x486293u, 0x9dcdfdu, 0x47cc4cu, 0x568ae0u, 0xe340f9u}, grade, 0, 0xed910a);
}

Color GetLableCostomColor(CostomColor color) {
    constexpr std::array colors = {0xe7fde5u, 0xd1e7fbu, 0xffd6ceu, 0xe6d8ffu};
    // The order of the enumerators is the order of the array: green is 0.
    return ChooseColor(colors, static_cast<int>(color), 0, 0xffffff);
}

void Dye(Label* label, std::string_view hexColor) {
    if (label) label->SetColor(QZUtility::HexToColor(hexColor));
}

Color GetCampColor(int camp) { return ChooseColor(campColors, camp, 1, 0xffffff); }

std::string GetCampName(int camp, bool isSetColorCode) {
    std::string name = LanguageManager::GetInstance().GetText(FormatText("hero_camp_{0}", camp));
    if (!isSetColorCode) return name;
    // Choose deduces one type from both the array and the fallback, so the fallback needs its u.
    // Camp 2 puts "[FFD634]" before the name.
    return FormatText("[{0:X6}]{1}[-]", Choose(campColors, camp, 1, 0xffffffu), name);
}

std::string GetHeroCampName(int camp) { return LanguageTool::GetText("hero_camp_" + std::to_string(camp)); }

void SetCampNameLab(Label* label, int camp) {
    label->SetColor(GetCampColor(camp));
    // The label itself carries the colour, so the text goes without a code.
    label->SetText(GetCampName(camp, false));
}

std::string GetCampSpriteName(int camp) { return FormatText("camp_{0}", camp); }

std::string SetHeroCamp(int camp) { return FormatText("ZY_{0}", camp); }

std::string SetHeroCampById(int heroId) {
    const HeroEntity* row = uiHooks.heroRow(heroId);
    return row ? SetHeroCamp(row->Camp()) : "null";
}

void SetCampSprite(Sprite* icon, int camp, Sprite* border) {
    icon->SetSprite(GetCampSpriteName(camp));
    if (border) border->SetColor(GetCampColor(camp));
}

}  // namespace lordward::GameUtil
