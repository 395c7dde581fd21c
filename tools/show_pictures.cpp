// Writes a sheet of all that a picture table names, each at its natural size:
//   show_pictures assets/pictures sheet.png
// Names after these are drawn instead of the table's own: show_pictures assets/pictures sheet.png item_12 💎
#include <cstdio>

#include "engine/graphics/canvas.h"
#include "engine/graphics/image.h"
#include "engine/graphics/picture_rules.h"
#include "engine/graphics/picture_table.h"
#include "engine/graphics/text_layout.h"

using namespace lordward;

namespace {

// Seven cells of 176 plus a margin of 24 on both sides make 1280, the canvas width in main, so
// these numbers must change together.
constexpr int columns = 7, margin = 24;
constexpr glm::vec2 cellSize(176, 148);

std::vector<std::string> NamesOf(const std::string& folder) {
    std::vector<std::string> names;
    auto rules = ReadPictureRules(folder);
    // If the rules can't be read the list is empty, and each rule gives only its first name, so it
    // must have at least one.
    for (const PictureRule& rule : rules.value_or(std::vector<PictureRule>()))
        names.push_back(rule.names.front());
    return names;
}

void DrawCell(Canvas& canvas, glm::vec2 center, const std::string& name) {
    const Picture& picture = Pictures().Find(name);
    glm::vec2 room = cellSize - glm::vec2(24, 52);
    // The 1.0 cap means small pictures are never enlarged; one 304 wide has 152 of room and is
    // halved.
    float scale = std::min({1.0f, room.x / picture.size.x, room.y / picture.size.y});
    canvas.DrawPicture(Affine::Place(center + glm::vec2(0, 14)), Rect::Centered({0, 0}, picture.size * scale),
                       picture);

    TextStyle style;
    style.size = 17;
    style.codes = false;
    style.width = cellSize.x - 8;
    style.align = TextAlign::Center;
    style.maxLines = 1;
    style.shrink = true;
    canvas.DrawText(Affine::Place(center + glm::vec2(-style.width / 2, -44)), TextLayout(name, style));
}

}  // namespace

int main(int count, char** arguments) {
    if (count < 3) {
        std::fprintf(stderr, "usage: show_pictures FOLDER FILE.png [NAME...]\n");
        return 2;
    }
    std::string folder = arguments[1];
    if (!Pictures().Load(folder)) return 1;
    // The count check above keeps this range valid; with exactly three arguments it is empty and
    // the table's names are used.
    std::vector<std::string> names(arguments + 3, arguments + count);
    if (names.empty()) names = NamesOf(folder);

    // Rounds up, so 8 names take 2 rows.
    int rows = (int(names.size()) + columns - 1) / columns;
    auto canvas = CreateOffscreenCanvas(1280, std::max(720, int(rows * cellSize.y) + 2 * margin));
    canvas->BeginFrame(Rgb(0x3a5990));
    glm::vec2 corner(canvas->Area().min.x + margin, canvas->Area().max.y - margin);
    for (int i = 0; i < int(names.size()); ++i) {
        // Y grows upwards, so rows step down from the top left corner: index 8 gives (1.5, -1.5),
        // the middle of the second cell in the second row.
        glm::vec2 cell(float(i % columns) + 0.5f, -float(i / columns) - 0.5f);
        DrawCell(*canvas, corner + cell * cellSize, names[i]);
    }
    return SavePng(canvas->Capture(), arguments[2]) ? 0 : 1;
}
