/*
 * Lets the player find a new name by answering questions. InitStep shows the question for step_,
 * Choose stores the answer and moves on, and after the last one DoResult turns the answers into
 * the first part of the name. The player types or draws the rest, and OnSure sends both parts
 * together. Lengths are counted in bytes, and Room tells how many are left after the first part.
 */
#include "tutorial/panels/other_change_name_ctrl.h"

#include <cmath>
#include <limits>

#include "config/global_config.h"
#include "config/language_manager.h"
#include "config/language_tool.h"
#include "engine/core/random.h"
#include "foundation/qz_utility.h"
#include "items/knapsack_manager.h"
#include "items/knapsack_type.h"
#include "player/player_info.h"
#include "player/player_manager.h"
#include "ui/audio/audio_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(OtherChangeNameCtrl);

namespace {

bool HasCard() {
    constexpr int renameCard = 10019;
    return KnapsackManager::Instance().IsItemEnough(renameCard, 1);
}

// A card is enough by itself. The diamonds are checked only without one, so the tip about them
// doesn't appear to a player who has a card.
bool CanPay() {
    const int price = GlobalConfig::Instance().changePlayerNameMoneyCost;
    return HasCard() || KnapsackManager::Instance().IsItemEnoughWithTip(KnapsackType::Diamond, price, true);
}

}  // namespace

void OtherChangeNameCtrl::OnCreate() {
    UIComponent::OnCreate();
    nameLab->SetText(LanguageTool::GetText("hero_70018_name"));
    titleLab->SetText(LanguageTool::GetText("change_name"));
    sureLab->SetText(LanguageTool::GetText("sure"));
    preBtnLab->SetText(LanguageTool::GetText("click_btn_pre"));
    nextBtnLab->SetText(LanguageTool::GetText("click_btn_continue"));
    BindClick(sureBtn, Bind<&OtherChangeNameCtrl::OnSure>(this));
    input->onSubmit.Set(Bind<&OtherChangeNameCtrl::OnSure>(this));
    input->onChange.Add(Bind<&OtherChangeNameCtrl::OnTyped>(this));
    BindClick(randomBtn, Bind<&OtherChangeNameCtrl::OnRandom>(this));
    BindClick(preBtn, Bind<&OtherChangeNameCtrl::OnPre>(this));
    BindClick(nextBtn, Bind<&OtherChangeNameCtrl::OnNext>(this));
    // Closing the window keeps the old name, for a player who likes it or can't pay for another one.
    BindClick(closeBtn, Bind<&OtherChangeNameCtrl::End>(this));
    InitStep();
}

void OtherChangeNameCtrl::InitStep() {
    const auto& choices = GlobalConfig::Instance().guideChangeNameChoices;
    // Each list in the configuration is one question; the step after the last list is the name
    // field.
    const bool isOver = std::size_t(step_) >= choices.size();
    preBtn->SetActive(step_ != 0);
    grid->Owner()->SetActive(false);
    constexpr int last = 3;
    const std::string question = FormatText("change_name_question_{0}", isOver ? last : step_);
    questionLab->SetText(LanguageTool::GetText(question));
    AudioManager::Instance().PlayGuideSound(question);
    nextBtn->SetActive(!isOver);
    namePanel->SetActive(isOver);
    ShowAnswers(isOver ? std::vector<int>() : choices[std::size_t(step_)]);
    if (!isOver) return;
    // Must come before the hint, because the shortest length and Room both depend on preName_.
    DoResult();
    const int shortest =
        GlobalConfig::Instance().playerNameMinLength - QZUtility::GetStringByteCounts(preName_);
    input->hint->SetText(LanguageTool::GetText("change_name_input_default", std::max(shortest, 1), Room()));
    input->Select();
}

// Items are copied only when there are too few, and kept for later questions; those beyond the
// number of answers are hidden. Each click captures its value, because the list may be a
// temporary.
void OtherChangeNameCtrl::ShowAnswers(const std::vector<int>& values) {
    while (items_.size() < values.size()) items_.emplace_back(chooseItem->Copy(grid->Owner()));
    for (std::size_t i = 0; i < items_.size(); ++i) {
        items_[i]->SetActive(i < values.size());
        if (i >= values.size()) continue;
        items_[i]->SetName(std::to_string(values[i]));
        items_[i]->GetBelow<Label>(true)->SetText(
            LanguageTool::GetText(FormatText("name_choice_{0}_{1}", step_, values[i])));
        BindClick(items_[i], Bind(this, [this, value = values[i]] { Choose(value); }));
    }
}

// The answers stay hidden until the player has seen the question and goes on.
void OtherChangeNameCtrl::OnNext() {
    grid->Owner()->SetActive(true);
    grid->Reposition();
    nextBtn->SetActive(false);
}

void OtherChangeNameCtrl::OnPre() {
    step_ = std::max(0, step_ - 1);
    InitStep();
}

void OtherChangeNameCtrl::Choose(int value) {
    // After a step back, the new answer replaces the old one for the same step.
    stepValue_[step_++] = value;
    InitStep();
}

// Sums the relative differences between a row and the answers, and returns all rows that share the
// least sum. For answers 2 and 5, the row 2, 4 gives 0 + 0.2 = 0.2 and the row 1, 5 gives 0.5 + 0
// = 0.5, so the first one wins. Without answers the result is empty.
std::vector<std::size_t> OtherChangeNameCtrl::Nearest(const std::vector<std::vector<int>>& rows,
                                                      const std::map<int, int>& answers) {
    std::vector<std::size_t> nearest;
    double least = std::numeric_limits<double>::infinity();
    for (std::size_t row = 0; row < rows.size() && !answers.empty(); ++row) {
        double distance = 0;
        for (std::size_t k = 0; k < rows[row].size(); ++k) {
            const auto answer = answers.find(int(k));
            // An answer of 0 can't be divided by, so it counts as missing and rules the row out.
            const bool isMissing = answer == answers.end() || answer->second == 0;
            distance += isMissing ? std::numeric_limits<double>::infinity()
                                  : std::abs(1 - double(rows[row][k]) / answer->second);
        }
        // Infinite sums need their own check: least also starts at infinity, so they would
        // otherwise pass as equal.
        if (std::isinf(distance) || distance > least) continue;
        if (distance < least) nearest.clear();
        least = distance;
        nearest.push_back(row);
    }
    return nearest;
}

void OtherChangeNameCtrl::DoResult() {
    const auto& rows = GlobalConfig::Instance().guideChangeNameResult;
    const auto nearest = Nearest(rows, stepValue_);
    if (nearest.empty()) return OnRandom();
    std::string key = "pre_name_";
    // One of the equally near rows is drawn, and its numbers are joined into a text key: 1 and 2
    // give "pre_name_12".
    for (int digit : rows[nearest[std::size_t(Random::Range(0, int(nearest.size())))]]) {
        key += std::to_string(digit);
    }
    preName_ = LanguageTool::GetText(key);
    preLab->SetText(preName_);
}

int OtherChangeNameCtrl::Room() const {
    return GlobalConfig::Instance().playerNameMaxLength - QZUtility::GetStringByteCounts(preName_);
}

// The field takes as much as fits after the first part of the name, which already ends with a blank.
void OtherChangeNameCtrl::OnTyped() {
    std::string name = input->Text();
    // If the text is all blanks, nothing is found and the erase takes everything, so blanks alone
    // don't count as a name.
    name.erase(0, name.find_first_not_of(' '));
    input->SetText(QZUtility::CutByteString(name, Room(), false));
}

void OtherChangeNameCtrl::OnRandom() {
    const auto lord = static_cast<SuzerainType>(PlayerManager::Instance().GetMainHeroType());
    constexpr int tries = 30;
    std::string name;
    // Draws until a name fits into Room, at most 30 times, so a small room can't keep the loop
    // running.
    for (int i = 0; i < tries && (name.empty() || QZUtility::GetStringByteCounts(name) > Room()); ++i) {
        name = LanguageManager::GetInstance().GetRandomName(lord);
    }
    input->SetText(name);
    input->Select();
}

void OtherChangeNameCtrl::OnSure() {
    // The button and the field's submit both lead here, so a call may still come when the window
    // is already closed.
    if (IsClosed()) return;
    if (input->Text().empty()) return (void)WeakTipCtrl::Create(input->hint->Text());
    if (!CanPay()) return;
    PlayerInfo::Instance().SendChangeNameMsg(preName_ + input->Text(),
                                             Bind<&OtherChangeNameCtrl::OnNamed>(this), true);
}

// Runs when the change is answered, so the window stays open until then.
void OtherChangeNameCtrl::OnNamed() {
    WeakTipCtrl::CreateTip("named");
    End();
}

}  // namespace lordward
