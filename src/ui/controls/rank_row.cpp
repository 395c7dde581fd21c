/*
 * Fills a ranking row, with ShowPlace choosing between medal and number so that other views can
 * share the rule.
 */
#include "ui/controls/rank_row.h"

#include "foundation/text_format.h"

namespace lordward {

REGISTER_COMPONENT(RankRow);

void ShowPlace(Sprite& medal, Label& label, int place, const std::string& none) {
    const bool hasMedal = place >= 1 && place <= 3;
    medal.SetSprite(hasMedal ? FormatText("medal_{0}", place) : "null");
    // Place 2 gives medal_2 and no text, 14 gives "14", and 0 or less gives `none`.
    label.SetText(hasMedal ? "" : place > 0 ? std::to_string(place) : none);
}

void RankRow::Init(int place, const std::string& name, const std::string& value, bool isOwn) {
    ShowPlace(*medal, *placeLab, place, "–");
    nameLab->SetText(name);
    valueLab->SetText(value);
    ground->SetSprite(isOwn ? "row_chosen" : "row");
}

}  // namespace lordward
