// How codes are shown in all their windows.
#pragma once

#include <cstdint>
#include <string>

#include "net/ask.h"

class AvalonCodeAttrEntity;
class AvalonCodeSkillEntity;

namespace lordward {

class Label;
class Slider;

// The code points that the player has, of those that there are.
void ShowCodePoints(int codeId, Slider& bar, Label& label);
// What a star gives: its bonuses and its code points.
std::string CodeStarText(const AvalonCodeAttrEntity& star);
// What the step to a star is called: an activation or a further star.
const char* CodeStepKey(int star);
// Tells the player that the step to this star has been done. A debug build keeps the answer in a file.
void ShowCodeStep(int star, const JsonValue& reply);
// The code points that a star of a skill asks for.
std::string CodeSkillCondition(const AvalonCodeSkillEntity& star);

// Asks before a reset, unless there is nothing to reset or the last one was just before.
void AskCodeReset(bool hasAny, std::int64_t coolUntil, const std::string& question, int code,
                  const RequestFields& fields, SystemDelegate::NetDelegate success);

}  // namespace lordward
