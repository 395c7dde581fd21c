// The free parameters of a tutorial step, which its row lists as pairs of texts. When two pairs have the same
// key, the later one counts.
#pragma once

#include <string>
#include <string_view>

class GuideStepEntity;

namespace lordward {

// The text of a key; empty when the step has no such key.
std::string GetGameStringByKey(const GuideStepEntity& step, std::string_view key);
// The fallback is returned only for a missing key; a text that is no number reads as 0.
int GetGameIntByKey(const GuideStepEntity& step, std::string_view key, int fallback);

// The object that the step waits for, and whether it waits for one.
std::string TargetKey(const GuideStepEntity& step);
bool IsWaitUI(const GuideStepEntity& step);
// The object whose presence skips the step.
std::string PassKey(const GuideStepEntity& step);
// Seconds to wait before the step.
float StartTime(const GuideStepEntity& step);

}  // namespace lordward
