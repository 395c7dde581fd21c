#pragma once

#include "ui/navigation/opens.h"

namespace lordward {

// Adds openers of panels that need data to show:
//
//     [[maybe_unused]] const bool areThere = AddSamples({{"NewHeroPanel", [] { NewHeroPanelCtrl::Create(hero); }}});
inline bool AddSamples(std::map<std::string, std::function<void()>> openers) {
    SampleOpeners().merge(openers);
    return true;
}

}  // namespace lordward
