/*
 * Lays a ring of gems around a thing and colours them by percentages. OnCreate copies and places
 * the gems; Show only changes their sprites and the label, so OnCreate has to run first.
 */
#include "ui/controls/chance_ring.h"

#include <algorithm>
#include <cmath>

#include "foundation/number_text.h"

namespace lordward {

REGISTER_COMPONENT(ChanceRing);

// The ring is open at its foot, where the thing itself is. The first gem is the lowest one on the left.
void ChanceRing::OnCreate() {
    constexpr float opening = 104, whole = 360;
    for (int i = 0; i < gemCount; ++i) {
        // Gem 0 sits at 52 degrees and gem 19 at 308, about 13.5 degrees apart.
        const float degrees = opening / 2 + (whole - opening) * static_cast<float>(i) / (gemCount - 1);
        const float angle = glm::radians(degrees);
        SceneObject* copy = gem->Owner()->Copy(Owner());
        copy->SetActive(true);
        // Angles start straight down, and the minus before the sine sends the first half to the
        // left.
        copy->SetLocalPosition({-std::sin(angle) * radius, -std::cos(angle) * radius, 0});
        gems_.push_back(copy->Get<Sprite>());
    }
}

void ChanceRing::Show(float chance, float bonus) {
    constexpr float step = 100.0f / gemCount;
    const auto gemsOf = [](float percent) {
        return static_cast<int>(std::lround(std::clamp(percent, 0.0f, 100.0f) / step));
    };
    // A chance of 50 with a bonus of 12 gives 10 and 12: ten green gems, two golden, eight dark.
    const int own = gemsOf(chance), all = gemsOf(chance + bonus);
    for (int i = 0; i < gemCount; ++i) {
        gems_[static_cast<std::size_t>(i)]->SetSprite(i < own   ? "gem_chance"
                                                      : i < all ? "gem_bonus"
                                                                : "gem_risk");
    }
    chanceLab->SetText(NumberText(std::round(chance)) + "%" +
                       (bonus > 0 ? " [ffd98a]+" + NumberText(bonus) + "%[-]" : ""));
}

}  // namespace lordward
