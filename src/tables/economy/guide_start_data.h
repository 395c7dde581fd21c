// The free parameters of a tutorial step, which its row lists as pairs of texts. Of two pairs with one key
// the later counts.
#pragma once

#include <string>
#include <string_view>

class GuideStepEntity;

namespace lordward {

// Empty when the key is absent.
std::string GetGameStringByKey(const GuideStepEntity& step, std::string_view key);
// The fallback stands for an absent key only; a value that is no number reads as 0.
int GetGameIntByKey(const GuideStepEntity& step, std::string_view key, int fallback);

// The object that the step waits for, and whether it waits for one.
std::string TargetKey(const GuideStepEntity& step);
bool IsWaitUI(const GuideStepEntity& step);
// The object whose presence passes the step over.
std::string PassKey(const GuideStepEntity& step);
// Seconds to wait before the step.
float StartTime(const GuideStepEntity& step);

}  // namespace lordward
