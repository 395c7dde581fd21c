/*
 * Turns text into placed glyphs with HarfBuzz and glyphs into pixels with FreeType. Shape takes
 * each character's direction level from ICU, splits the text into runs of one font and one level,
 * and has each run shaped by its face. The font number and glyph index that it returns are what
 * Draw needs to render a glyph; DrawSymbol goes through both steps for one symbol. A font number
 * is a place in the list of faces, which is filled once in the constructor and keeps its order.
 */
#include "engine/graphics/fonts.h"

#include <ft2build.h>
#include <hb-ot.h>
#include <unicode/ubidi.h>

#include <algorithm>
#include <cmath>
#include <filesystem>

#include "engine/core/log.h"
#include "engine/graphics/utf8.h"
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_OUTLINE_H
#include FT_STROKER_H

namespace lordward {
namespace {

constexpr const char* kFolder = "/usr/share/fonts/truetype/";

// The fonts in the order in which they are asked for a character; a bold font stands after the plain one
// whose place it takes in bold texts. Of each line, the first file that exists is used.
const std::vector<std::vector<const char*>> kFonts = {
    {"noto/NotoSans-Regular.ttf", "dejavu/DejaVuSans.ttf", "liberation/LiberationSans-Regular.ttf"},
    {"noto/NotoSans-Bold.ttf", "dejavu/DejaVuSans-Bold.ttf", "liberation/LiberationSans-Bold.ttf"},
    {"wqy/wqy-microhei.ttc", "wqy/wqy-zenhei.ttc", "droid/DroidSansFallbackFull.ttf"},
    {"noto/NotoSansSymbols-Regular.ttf"},
    {"noto/NotoSansSymbols2-Regular.ttf"},
    {"noto/NotoSansThai-Regular.ttf"},
    {"noto/NotoSansArabic-Regular.ttf"},
    {"noto/NotoSansHebrew-Regular.ttf"},
    {"noto/NotoSansDevanagari-Regular.ttf"},
    {"noto/NotoSansBengali-Regular.ttf"},
    {"noto/NotoSansTamil-Regular.ttf"},
    {"noto/NotoSansTelugu-Regular.ttf"},
    {"noto/NotoSansKhmer-Regular.ttf"},
    {"noto/NotoSansMyanmar-Regular.ttf"},
    {"dejavu/DejaVuSans.ttf"},
    {"noto/NotoColorEmoji.ttf"},
};

constexpr char32_t kColorMark = 0xFE0F, kTextMark = 0xFE0E, kJoiner = 0x200D;
constexpr char32_t kIsolated = 0x2068, kIsolatedEnd = 0x2069;

// Characters before the emoji blocks that are shown in colour unless a text mark follows.
bool IsEmoji(char32_t code) {
    // Both ends belong to a range: 0x23EA lies in the second one.
    static constexpr char32_t kRanges[][2] = {
        {0x231A, 0x231B}, {0x23E9, 0x23EC}, {0x23F0, 0x23F0}, {0x23F3, 0x23F3},  {0x25FD, 0x25FE},
        {0x2614, 0x2615}, {0x2648, 0x2653}, {0x267F, 0x267F}, {0x2693, 0x2693},  {0x26A1, 0x26A1},
        {0x26AA, 0x26AB}, {0x26BD, 0x26BE}, {0x26C4, 0x26C5}, {0x26CE, 0x26CE},  {0x26D4, 0x26D4},
        {0x26EA, 0x26EA}, {0x26F2, 0x26F3}, {0x26F5, 0x26F5}, {0x26FA, 0x26FA},  {0x26FD, 0x26FD},
        {0x2705, 0x2705}, {0x270A, 0x270B}, {0x2728, 0x2728}, {0x274C, 0x274C},  {0x274E, 0x274E},
        {0x2753, 0x2755}, {0x2757, 0x2757}, {0x2795, 0x2797}, {0x27B0, 0x27B0},  {0x27BF, 0x27BF},
        {0x2B1B, 0x2B1C}, {0x2B50, 0x2B50}, {0x2B55, 0x2B55}, {0x1F000, 0x1FFFF}};
    return std::any_of(std::begin(kRanges), std::end(kRanges),
                       [code](auto& range) { return code >= range[0] && code <= range[1]; });
}

// Whether a character belongs to the one before it, whatever the font of that one.
bool IsAttached(char32_t code) {
    // Shape leaves such a character in the run of the one before it without looking for a font,
    // since HarfBuzz can only combine characters that reach it in one buffer.
    return code == kColorMark || code == kTextMark || code == kJoiner || code == 0x20E3 ||
           (code >= 0x1F3FB && code <= 0x1F3FF) || (code >= 0x300 && code < 0x370);
}

bool IsBold(FT_Face face) { return face->style_flags & FT_STYLE_FLAG_BOLD; }

// The level of each character: see ShapedGlyph. A text runs as most of its letters do, without those that are
// isolated in it.
std::vector<UBiDiLevel> ReadLevels(std::span<const char32_t> text) {
    std::vector<UBiDiLevel> levels(text.size());
    if (std::ranges::none_of(text, &RunsToTheLeft)) return levels;
    ptrdiff_t toTheLeft = 0, toTheRight = 0;
    int isolated = 0;
    for (char32_t code : text) {
        // This is the depth of nested isolated parts; a line break ends them all. Letters at a
        // depth above 0 don't vote, so a long Hebrew name isolated in an English sentence can't
        // turn the sentence round.
        isolated = code == '\n' ? 0 : isolated + (code == kIsolated) - (code == kIsolatedEnd);
        if (isolated > 0) continue;
        toTheLeft += RunsToTheLeft(code);
        toTheRight += u_charDirection(UChar32(code)) == U_LEFT_TO_RIGHT;
    }

    std::u16string units;
    // ICU counts UTF-16 units, and a character above 0xFFFF would take two of them. One
    // replacement unit for each keeps the levels at the same indices as the characters.
    for (char32_t code : text) units += char16_t(code < 0x10000 ? code : kBrokenCharacter);
    UBiDi* reader = ubidi_open();
    UErrorCode error = U_ZERO_ERROR;
    ubidi_setPara(reader, units.data(), int(units.size()), toTheLeft > toTheRight, nullptr, &error);
    const UBiDiLevel* found = ubidi_getLevels(reader, &error);
    // The levels belong to the reader, so they are copied before it is closed. After an error all
    // levels stay 0, which means left to right.
    if (U_SUCCESS(error)) levels.assign(found, found + levels.size());
    ubidi_close(reader);
    return levels;
}

FT_Library Library() {
    static FT_Library library = [] {
        FT_Library opened = nullptr;
        if (FT_Init_FreeType(&opened)) Log::Error("text can't be drawn: no font library");
        return opened;
    }();
    return library;
}

Image FromBitmap(const FT_Bitmap& bitmap) {
    Image image{int(bitmap.width), int(bitmap.rows),
                std::vector<uint8_t>(size_t(bitmap.width) * bitmap.rows * 4)};
    for (int y = 0; y < image.height; ++y) {
        // Rows lie `pitch` bytes apart, which can be more than their pixels take.
        const uint8_t* row = bitmap.buffer + ptrdiff_t(y) * bitmap.pitch;
        for (int x = 0; x < image.width; ++x) {
            uint8_t* pixel = image.At(x, y);
            if (bitmap.pixel_mode == FT_PIXEL_MODE_BGRA) {
                const uint8_t* from = row + x * 4;
                // FreeType's colours are blue first and already multiplied by alpha, so they are
                // swapped and divided again: a stored red of 64 at alpha 128 becomes 64 * 255 /
                // 128 = 127. Alpha 0 would divide by zero.
                for (int c = 0; c < 3; ++c) pixel[c] = from[3] ? uint8_t(from[2 - c] * 255 / from[3]) : 0;
                pixel[3] = from[3];
            } else {
                std::fill_n(pixel, 3, uint8_t(255));
                pixel[3] = row[x];
            }
        }
    }
    return image;
}

}  // namespace

bool RunsToTheLeft(char32_t code) {
    const UCharDirection direction = u_charDirection(UChar32(code));
    return direction == U_RIGHT_TO_LEFT || direction == U_RIGHT_TO_LEFT_ARABIC;
}

// One font file, opened by FreeType for the pixels and by HarfBuzz for the shaping. Both read the
// file's first face, so a glyph index from one is valid in the other. If FreeType can't open the
// file, `shaper` stays null and the constructor of Fonts drops the face.
struct Fonts::Face {
    FT_Face face = nullptr;
    hb_font_t* shaper = nullptr;
    float unitsPerEm = 1;
    bool colored = false;

    explicit Face(const std::string& path) {
        if (FT_New_Face(Library(), path.c_str(), 0, &face)) return;
        // Only fonts made of fixed pictures count as coloured. They have no free size, so one of
        // the stored sizes must be selected before a glyph can be loaded.
        colored = FT_HAS_COLOR(face) && !FT_IS_SCALABLE(face);
        if (colored) FT_Select_Size(face, 0);

        hb_blob_t* data = hb_blob_create_from_file(path.c_str());
        hb_face_t* tables = hb_face_create(data, 0);
        shaper = hb_font_create(tables);
        unitsPerEm = float(hb_face_get_upem(tables));
        // HarfBuzz counts references: the font holds the tables and the tables hold the data, so
        // these two calls only give up our own share.
        hb_face_destroy(tables);
        hb_blob_destroy(data);
    }
    ~Face() {
        hb_font_destroy(shaper);
        FT_Done_Face(face);
    }
    Face(const Face&) = delete;
    Face& operator=(const Face&) = delete;

    bool Has(char32_t code) const {
        hb_codepoint_t glyph;
        return hb_font_get_nominal_glyph(shaper, code, &glyph);
    }

    void Shape(std::span<const char32_t> text, size_t begin, size_t end, uint16_t font, uint8_t level,
               std::vector<ShapedGlyph>& glyphs) const {
        hb_buffer_t* buffer = hb_buffer_create();
        // The whole text is passed along with the run's place in it. Letters at the edges of a run
        // can so take the joined form that their neighbours ask for, and clusters count from the
        // start of the text, not of the run.
        hb_buffer_add_codepoints(buffer, reinterpret_cast<const hb_codepoint_t*>(text.data()),
                                 int(text.size()), unsigned(begin), int(end - begin));
        hb_buffer_guess_segment_properties(buffer);
        const bool isToTheLeft = level % 2 == 1;
        // Set after the guess, so that the level decides and not the script.
        hb_buffer_set_direction(buffer, isToTheLeft ? HB_DIRECTION_RTL : HB_DIRECTION_LTR);
        // Each letter keeps its own glyph, so that colours and carets can stand between "f" and "i".
        hb_feature_t noLigatures{HB_TAG('l', 'i', 'g', 'a'), 0, 0, unsigned(-1)};
        hb_shape(shaper, buffer, &noLigatures, 1);
        // HarfBuzz returns such a run from left to right as seen, with clusters 2, 1, 0 for three
        // letters; reversed, they are in reading order again.
        if (isToTheLeft) hb_buffer_reverse(buffer);

        unsigned count = 0;
        const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &count);
        const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer, &count);
        for (unsigned i = 0; i < count; ++i) {
            // No scale is set, so HarfBuzz answers in font units: an advance of 600 at 1000 units
            // per em is 0.6 of the font size.
            glyphs.push_back({infos[i].codepoint, font, colored, level, infos[i].cluster,
                              places[i].x_advance / unitsPerEm, places[i].x_offset / unitsPerEm,
                              places[i].y_offset / unitsPerEm});
        }
        hb_buffer_destroy(buffer);
    }
};

Fonts& Fonts::Get() {
    static Fonts fonts;
    return fonts;
}

Fonts::Fonts() {
    for (const auto& files : kFonts) {
        auto exists = [](const char* file) { return std::filesystem::exists(std::string(kFolder) + file); };
        auto file = std::find_if(files.begin(), files.end(), exists);
        if (file != files.begin())
            Log::Warning("font " + std::string(kFolder) + files.front() + " is missing");
        // A line without a file leaves no gap. Later fonts move up, so font numbers are not line
        // numbers of kFonts.
        if (file == files.end()) continue;
        auto face = std::make_unique<Face>(std::string(kFolder) + *file);
        if (face->shaper) faces_.push_back(std::move(face));
    }
    if (faces_.empty()) {
        Log::Error("no font found: texts stay invisible");
        return;
    }
    const FT_Face main = faces_.front()->face;
    // FreeType's descender is negative below the base line; here it becomes a positive length.
    ascent_ = float(main->ascender) / main->units_per_EM;
    descent_ = -float(main->descender) / main->units_per_EM;
}

Fonts::~Fonts() = default;

uint16_t Fonts::FontFor(char32_t code, bool colored) {
    auto suits = [&](const auto& face) { return face->Has(code) && (!colored || face->colored); };
    auto face = std::find_if(faces_.begin(), faces_.end(), suits);
    // Without a coloured glyph any font will do. If none has the character, the first font stands
    // in, so `faces_` must not be empty here.
    if (face == faces_.end()) return colored ? FontFor(code, false) : 0;
    return uint16_t(face - faces_.begin());
}

std::vector<ShapedGlyph> Fonts::Shape(std::span<const char32_t> text, bool bold) {
    std::vector<ShapedGlyph> glyphs;
    if (faces_.empty()) return glyphs;

    const std::vector<UBiDiLevel> levels = ReadLevels(text);
    size_t begin = 0;
    uint16_t font = 0;
    for (size_t i = 0; i < text.size(); ++i) {
        if (i > 0 && (IsAttached(text[i]) || text[i - 1] == kJoiner)) continue;
        char32_t mark = i + 1 < text.size() ? text[i + 1] : 0;
        // 0x2764 is asked for in colour only if 0xFE0F follows; 0x2705 is so by itself, unless
        // 0xFE0E follows.
        uint16_t next = FontFor(text[i], mark == kColorMark || (IsEmoji(text[i]) && mark != kTextMark));
        // Only the direct neighbour can be the bold form. A font without one keeps its plain
        // letters, which Draw can embolden.
        if (bold && next + 1u < faces_.size() && IsBold(faces_[next + 1]->face)) ++next;
        // A run is closed when a later character needs another font or level, and it is shaped
        // with the old `font`, before that is replaced. The first character only sets the font, as
        // there is nothing to close yet.
        if ((next != font || levels[i] != levels[begin]) && i > begin) {
            faces_[font]->Shape(text, begin, i, font, levels[begin], glyphs);
            begin = i;
        }
        font = next;
    }
    if (begin < text.size()) faces_[font]->Shape(text, begin, text.size(), font, levels[begin], glyphs);
    return glyphs;
}

// A font of coloured glyphs holds pictures of one size.
static GlyphImage DrawColored(FT_Face face, uint32_t index, float size) {
    if (FT_Load_Glyph(face, index, FT_LOAD_COLOR | FT_LOAD_RENDER)) return {};
    // At size 32 a picture made for 128 pixels per em shrinks to a quarter, and its distances from
    // the pen with it.
    const float scale = size / face->size->metrics.y_ppem;
    const Image image = FromBitmap(face->glyph->bitmap);
    if (image.IsEmpty()) return {};
    const int width = std::max(1, int(std::lround(image.width * scale)));
    const int height = std::max(1, int(std::lround(image.height * scale)));
    return {Resize(image, width, height), int(std::lround(face->glyph->bitmap_left * scale)),
            int(std::lround(face->glyph->bitmap_top * scale))};
}

GlyphImage Fonts::Draw(uint16_t font, uint32_t index, const GlyphLook& look) {
    // `at` throws for an unknown font number, so the next line can index freely.
    FT_Face face = faces_.at(font)->face;
    if (faces_[font]->colored) return DrawColored(face, index, look.size);
    // FreeType counts in 64ths: size 12.5 becomes 800. At 72 dots per inch a point is one pixel.
    FT_Set_Char_Size(face, 0, FT_F26Dot6(std::lround(look.size * 64)), 72, 72);
    // Light hinting moves points only up and down, so the shift to the right below keeps its
    // fraction of a pixel.
    if (FT_Load_Glyph(face, index, FT_LOAD_TARGET_LIGHT | FT_LOAD_NO_BITMAP)) return {};
    if (face->glyph->format != FT_GLYPH_FORMAT_OUTLINE) return {};
    const float embolden = IsBold(face) ? 0 : look.embolden;
    if (embolden > 0) FT_Outline_EmboldenXY(&face->glyph->outline, FT_Pos(embolden * 64), 0);
    FT_Outline_Translate(&face->glyph->outline, FT_Pos(look.shift * 64), 0);

    FT_Glyph glyph = nullptr;
    // The face's slot is overwritten by the next load. This copy is ours and must be released.
    if (FT_Get_Glyph(face->glyph, &glyph)) return {};
    if (look.outline > 0) {
        FT_Stroker stroker;
        FT_Stroker_New(Library(), &stroker);
        FT_Stroker_Set(stroker, FT_Fixed(look.outline * 64), FT_STROKER_LINECAP_ROUND,
                       FT_STROKER_LINEJOIN_ROUND, 0);
        // Takes the outer border and frees the unstroked glyph. Filled, that border covers the
        // letter as well as its outline.
        FT_Glyph_StrokeBorder(&glyph, stroker, false, true);
        FT_Stroker_Done(stroker);
    }
    GlyphImage result;
    // On success the bitmap replaces the outline in `glyph`, and the outline is freed; on failure
    // `glyph` stays as it was. Either way one glyph is left to release below.
    if (!FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, nullptr, true)) {
        auto drawn = reinterpret_cast<FT_BitmapGlyph>(glyph);
        result = {FromBitmap(drawn->bitmap), drawn->left, drawn->top};
    }
    FT_Done_Glyph(glyph);
    return result;
}

Image Fonts::DrawSymbol(const std::string& utf8, int side) {
    std::u32string text;
    for (size_t i = 0; i < utf8.size();) text += NextCharacter(utf8, i);
    // The added mark makes Shape look for a coloured glyph first. Longer texts keep the marks they
    // bring.
    if (text.size() == 1) text += kColorMark;
    std::vector<ShapedGlyph> glyphs = Shape(text);
    if (glyphs.empty()) return {};

    // Colour glyphs are a little wider than high, with empty sides. Others grow or shrink to fill the square.
    const ShapedGlyph& symbol = glyphs.front();
    float size = symbol.colored ? side * 109 / 128.0f : float(side);
    GlyphImage drawn = Draw(symbol.font, symbol.index, {size});
    int longer = std::max(drawn.image.width, drawn.image.height);
    // The first drawing only measures. If the longer side is 20 pixels for a square of 32, the
    // second size is 32 * 31 / 20 = 49.6, which fills about 31 pixels and leaves one for rounding.
    if (!symbol.colored && longer > 0) drawn = Draw(symbol.font, symbol.index, {size * (side - 1) / longer});
    Image square{side, side, std::vector<uint8_t>(size_t(side) * side * 4)};
    int left = (side - drawn.image.width) / 2, top = (side - drawn.image.height) / 2;
    // A glyph larger than the square is cut evenly: at 70 pixels in 64, `left` is -3 and copying
    // starts at its column 3.
    for (int y = std::max(0, top); y < std::min(side, top + drawn.image.height); ++y) {
        for (int x = std::max(0, left); x < std::min(side, left + drawn.image.width); ++x) {
            std::copy_n(drawn.image.At(x - left, y - top), 4, square.At(x, y));
        }
    }
    return square;
}

}  // namespace lordward
