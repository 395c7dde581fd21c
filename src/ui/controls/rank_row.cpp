#include "ui/controls/rank_row.h"

#include "foundation/text_format.h"

namespace lordward {

REGISTER_COMPONENT(RankRow);

void RankRow::Init(int place, const std::string& name, const std::string& value, bool isOwn) {
    const bool hasMedal = place >= 1 && place <= 3;
    medal->SetSprite(hasMedal ? FormatText("medal_{0}", place) : "null");
    placeLab->SetText(hasMedal ? "" : place > 0 ? std::to_string(place) : "–");
    nameLab->SetText(name);
    valueLab->SetText(value);
    ground->SetSprite(isOwn ? "row_chosen" : "row");
}

}  // namespace lordward
