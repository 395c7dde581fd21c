// Icons of items, and the frames in the colours of their qualities.
#pragma once

#include "config/value_lists.h"
#include "engine/graphics/color.h"

class ItemEntity;

namespace lordward {
class Label;
class Sprite;
}  // namespace lordward

namespace lordward::GameUtil {

void SetIcon(Sprite* icon, int type, float scale = 1);
// Shows the name of an item in the colour of its quality.
void SetItemNameById(Label* label, int id);

// Shows the icon of a cost, or that of the first cost of a list.
void SetCostIcon(Sprite* icon, int type);
void SetCostIcon(Sprite* icon, const CostList& costs);
void SetCostIcon(Sprite* icon, const RewardList& rewards);

// Whether an item is only a fragment of something. Fragments have a frame that stands on its tip.
bool IsDebris(const ItemEntity* row);

// Gives a sprite the frame of an item. When the frame of a fragment replaces a plain one, or the other way
// round, it covers the same room. Without a quality, the item's own counts.
void SetItemQualityBgById(Sprite* sprite, int id);
void SetItemQualityBgById(Sprite* sprite, int id, int quality);
void SetItemQualityByQuality(Sprite* sprite, int quality, int height, int width);
void SetDebrisQualityBg(Sprite* sprite, int quality, int height, int width);
void SetGrayQualityBg(Sprite* sprite);

Color GetGradienTopColor(int quality);
Color GetGradienBottomColor(int quality);

}  // namespace lordward::GameUtil
