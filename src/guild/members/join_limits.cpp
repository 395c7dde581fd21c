/*
 * Lets a player turn the type of joining and step the limits for level and power. A click works
 * out new settings from chosen_ and hands them to Choose, which stores and draws them. Beside
 * them, saved_ keeps what the guild last had, so that Update can tell which values were changed
 * here. Nothing is sent from here: the page around the controls reads Chosen().
 */
#include "guild/members/join_limits.h"

#include "config/global_config.h"
#include "config/language_tool.h"
#include "guild/records/society_info.h"

namespace lordward {

REGISTER_COMPONENT(JoinLimits);

namespace {

std::string JoinStatusText(int type) {
    return LanguageTool::GetText("society_create_join_status_" + std::to_string(type));
}

// A limit that goes past one end of its range goes on at the other.
template <class Number>
Number Wrap(Number limit, int lowest, int highest) {
    // The rest of the step is dropped: in a range of 1 to 60, 58 plus 5 gives 1, not 3.
    if (limit < lowest) return highest;
    return limit > highest ? lowest : limit;
}

int NextLevel(int limit, bool isMore) {
    const std::vector<int>& setting = GlobalConfig::Instance().societyLevelLimit;
    // The list holds the lowest limit, the highest and the step. A shorter one leaves the limit as
    // it is.
    if (setting.size() < 3) return limit;
    return Wrap(limit + (isMore ? setting[2] : -setting[2]), setting[0], setting[1]);
}

// Large powers change by larger steps.
std::int64_t NextSword(std::int64_t limit, bool isMore) {
    const std::vector<int>& setting = GlobalConfig::Instance().societySwordLimit;
    if (setting.size() < 5) return limit;
    const int threshold = setting[3];
    // At the threshold itself a step up is large and a step down small, so both ways pass the same
    // values. With a threshold of 1000 and steps of 100 and 500, 900 goes to 1000 and 1500, and
    // back the same way.
    const int step = (isMore ? limit >= threshold : limit > threshold) ? setting[4] : setting[2];
    return Wrap(limit + (isMore ? step : -step), setting[0], setting[1]);
}

}  // namespace

JoinSettings JoinSettings::Lowest() {
    const GlobalConfig& config = GlobalConfig::Instance();
    return {0, config.societyLevelLimit.empty() ? 0 : config.societyLevelLimit[0],
            config.societySwordLimit.empty() ? 0 : config.societySwordLimit[0]};
}

JoinSettings JoinSettings::Of(const SocietyInfo& guild) {
    return {guild.joinStatus, guild.levelLimit, guild.swordLimit};
}

void JoinLimits::OnCreate() {
    BindClick(typeLeftBtn, Bind(this, [this] { TurnType(-1); }));
    BindClick(typeRightBtn, Bind(this, [this] { TurnType(1); }));
    for (std::size_t i = 0; i < limitBtns.size(); ++i) {
        BindClick(limitBtns[i], Bind(this, [this, i] { ChangeLimit(i); }));
    }
    // Draws the starting values, so the labels are filled before any Init.
    Choose(chosen_);
}

void JoinLimits::Init(const JoinSettings& saved) {
    saved_ = saved;
    Choose(saved);
}

void JoinLimits::Update(const JoinSettings& saved) {
    JoinSettings next = chosen_;
    // Compares with the old saved_, which must therefore be replaced after these lines. If level
    // 10 was saved and 15 is chosen, a newly saved 12 leaves 15 standing; an untouched 10 becomes
    // 12.
    if (next.type == saved_.type) next.type = saved.type;
    if (next.level == saved_.level) next.level = saved.level;
    if (next.sword == saved_.sword) next.sword = saved.sword;
    saved_ = saved;
    Choose(next);
}

// With the last type nobody can join, so the limits are hidden.
void JoinLimits::Choose(const JoinSettings& settings) {
    chosen_ = settings;
    // The limits keep their values in chosen_ while greyed out, so turning the type back brings
    // them up again.
    const bool hasLimits = chosen_.type + 1 != int(GlobalConfig::Instance().societyJoinStatus.size());
    typeLab->SetText(JoinStatusText(chosen_.type));
    // A limit below 1 means none, and borrows the text of type 0.
    levelLab->SetText(chosen_.level < 1 ? JoinStatusText(0)
                                        : LanguageTool::GetText("society_create_levellimit") +
                                              std::to_string(chosen_.level));
    swordLab->SetText(chosen_.sword < 1 ? JoinStatusText(0) : std::to_string(chosen_.sword));
    for (const auto& label : {levelLab, swordLab}) label->SetColor(hasLimits ? kWhite : Rgb(0x8c93a6));
    for (const auto& button : limitBtns) {
        button->SetSprite(hasLimits ? "gh_qh" : "gh_qh2");
        SetTouchable(button, hasLimits);
    }
}

void JoinLimits::TurnType(int way) {
    JoinSettings next = chosen_;
    const int count = int(GlobalConfig::Instance().societyJoinStatus.size());
    // Adding count keeps the remainder from going negative: with 3 types, one step left of 0 is (0
    // - 1 + 3) % 3 = 2. Without types there is nothing to divide by.
    if (count > 0) next.type = (next.type + way + count) % count;
    Choose(next);
}

void JoinLimits::ChangeLimit(std::size_t button) {
    JoinSettings next = chosen_;
    // Odd buttons raise and even ones lower; the first two belong to the level. Button 3 thus
    // raises the power.
    const bool isMore = button % 2 == 1;
    if (button < 2) {
        next.level = NextLevel(next.level, isMore);
    } else {
        next.sword = NextSword(next.sword, isMore);
    }
    Choose(next);
}

}  // namespace lordward
