// What the windows of codes have in common.
#pragma once

#include <cstdint>
#include <string>

#include "net/ask.h"

class AvalonCodeAttrEntity;
class AvalonCodeSkillEntity;

namespace lordward {

class Label;
class Slider;

// Shows how many of a code's points the player has.
void ShowCodePoints(int codeId, Slider& bar, Label& label);
// A text with a star's bonuses and its code points.
std::string CodeStarText(const AvalonCodeAttrEntity& star);
// The key of the step to a star: an activation or a further star.
const char* CodeStepKey(int star);
// Tells the player that the step to this star has been done. A debug build keeps the answer in a file.
void ShowCodeStep(int star, const JsonValue& reply);
// The text that tells how many code points a star of a skill needs.
std::string CodeSkillCondition(const AvalonCodeSkillEntity& star);

// Asks before a reset, unless there is nothing to reset or the last reset was too short a time ago.
void AskCodeReset(bool hasAny, std::int64_t coolUntil, const std::string& question, int code,
                  const RequestFields& fields, SystemDelegate::NetDelegate success);

}  // namespace lordward
