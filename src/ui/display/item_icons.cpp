/*
 * Puts item icons on sprites and draws the quality frames behind them. A frame is chosen by
 * whether the item is a fragment, then SetFrame applies picture, turn, gradient and size together.
 * The sprite's current picture name is the only record of which frame it has, and the size
 * conversion depends on it.
 */
#include "ui/display/item_icons.h"

#include <algorithm>

#include "base_entity.pb.h"
#include "engine/core/scene_object.h"
#include "engine/ui/label.h"
#include "engine/ui/sprite.h"
#include "foundation/text_format.h"
#include "item_entity.pb.h"
#include "ui/display/icon_atlases.h"
#include "ui/display/item_texts.h"
#include "ui/hooks.h"

namespace lordward::GameUtil {

namespace {

constexpr const char* frame = "ty_pz";
constexpr const char* debrisFrame = "ty_pzsp";
// Sizes of the plain and the fragment frame that cover the same room; only their ratios are used.
constexpr int frameSize = 102, debrisWidth = 96, debrisHeight = 134;

struct Gradient {
    unsigned top, bottom;
};

Gradient GradientOf(int quality) {
    constexpr Gradient gradients[] = {{0xf9fafb, 0x777f96}, {0x7dea00, 0x22890c}, {0x00a5fb, 0x004276},
                                      {0xb700fb, 0x5c007b}, {0xfebf46, 0xaa6501}, {0xf90040, 0x75001b}};
    // A quality outside 1 to 8 gets plain white at both ends. Inside the range, 7 and 8 share the
    // colours of 6.
    if (quality < 1 || quality > 8) return {0xffffff, 0xffffff};
    return gradients[std::min(quality, 6) - 1];
}

// Height comes before width here, the reverse of SetSize. The turn is written even when it is 0,
// so that a sprite which held a fragment frame stands upright again.
void SetFrame(Sprite* sprite, const char* name, float turn, int quality, int height, int width) {
    if (!sprite) return;
    sprite->SetColor(kWhite);
    sprite->Owner()->SetLocalEuler({0, 0, turn});
    sprite->SetSprite(name);
    sprite->SetGradient(GetGradienTopColor(quality), GetGradienBottomColor(quality));
    sprite->SetSize({width, height});
}

template <class List>
void SetFirstIcon(Sprite* icon, const List& list) {
    if (list.empty()) {
        icon->SetSprite("null");
    } else {
        SetCostIcon(icon, list.Get(0).type());
    }
}

}  // namespace

void SetIcon(Sprite* icon, int type, float scale) {
    if (!icon) return;
    icon->SetSprite(GetItemIconOfId(type));
    CheckSprite(icon, type);
    // The size is taken last, because CheckSprite may have moved the icon to another atlas.
    icon->TakeNaturalSize();
    // A scale of 1 leaves the owner's present scale alone.
    if (scale != 1) icon->Owner()->SetLocalScale(Vector3(scale));
}

void SetItemNameById(Label* label, int id) {
    label->SetText(GetItemNameById(id));
    label->SetColor(GetItemQualityColor(id));
}

void SetCostIcon(Sprite* icon, int type) { icon->SetSprite(FormatText("item_{0}", type)); }

void SetCostIcon(Sprite* icon, const CostList& costs) { SetFirstIcon(icon, costs); }

void SetCostIcon(Sprite* icon, const RewardList& rewards) { SetFirstIcon(icon, rewards); }

bool IsDebris(const ItemEntity* row) {
    if (!row) return false;
    int type = row->Type();
    // One item counts as a fragment by its icon, whatever its type.
    return type == 2 || type == 3 || type == 6 || type == 17 || row->Icon() == "item_60015_2";
}

void SetItemQualityBgById(Sprite* sprite, int id) {
    const ItemEntity* row = uiHooks.itemRow(id);
    // A quality below 1 is raised to 1, so it gets the first gradient instead of white.
    if (row) SetItemQualityBgById(sprite, id, std::max(row->Quality(), 1));
}

void SetItemQualityBgById(Sprite* sprite, int id, int quality) {
    const ItemEntity* row = uiHooks.itemRow(id);
    if (!sprite || !row) return;
    int width = static_cast<int>(sprite->Width()), height = static_cast<int>(sprite->Height());
    // Must be read before SetFrame replaces the picture name.
    bool wasDebris = sprite->SpriteName() == debrisFrame;
    if (IsDebris(row)) {
        // The size is converted only when the kind of frame changes; otherwise repeated calls
        // would make the sprite grow or shrink. A plain 102 by 102 becomes 96 wide and 134 high,
        // and the other branch turns that back into 102 by 102. Multiplying before dividing keeps
        // the integer ratio from being cut to 1 or 0.
        if (!wasDebris) {
            height = height * debrisHeight / frameSize;
            width = width * debrisWidth / frameSize;
        }
        SetDebrisQualityBg(sprite, quality, height, width);
    } else {
        if (wasDebris) {
            height = height * frameSize / debrisHeight;
            width = width * frameSize / debrisWidth;
        }
        SetItemQualityByQuality(sprite, quality, height, width);
    }
}

void SetItemQualityByQuality(Sprite* sprite, int quality, int height, int width) {
    SetFrame(sprite, frame, 0, quality, height, width);
}

void SetDebrisQualityBg(Sprite* sprite, int quality, int height, int width) {
    SetFrame(sprite, debrisFrame, 45, quality, height, width);
}

void SetGrayQualityBg(Sprite* sprite) { sprite->SetGradient(Rgb(0xf9fafa), Rgb(0x788097)); }

Color GetGradienTopColor(int quality) { return Rgb(GradientOf(quality).top); }

Color GetGradienBottomColor(int quality) { return Rgb(GradientOf(quality).bottom); }

}  // namespace lordward::GameUtil
