/*
 * Shows a line of dialog and types it out piece by piece. StartGuide picks one of four speakers by
 * position, fills it, and has Type cut the text; OnFrame then raises typed_, and ShowTyped
 * rebuilds the label from it. Taps reach the guide view through OnTap, which ignores them during
 * the guard time.
 */
#include "tutorial/steps/guide_view_dialog.h"

#include "config/language_tool.h"
#include "engine/core/time.h"
#include "heroes/player_main_hero_info.h"
#include "player/player_manager.h"
#include "tutorial/data/base_guide_data_manager.h"
#include "ui/audio/audio_manager.h"

namespace lordward {

REGISTER_COMPONENT(GuideViewDialog);

namespace {

// A tap in the first moment was meant for something that was there before the dialog.
constexpr double guardSeconds = 1;

}  // namespace

// The wrapper must be set before StartGuide, which takes position, text and mask from it.
GuideViewDialog* GuideViewDialog::Create(const DialogWrapper& wrapper) {
    auto* view = CreateFrom<GuideViewDialog>("NewGuide_Dialog");
    view->wrapper_ = wrapper;
    return view;
}

void GuideViewDialog::StartGuide(const GuideStepEntity& step) {
    GuideViewModel::StartGuide(step);
    begin_ = Time::Real();
    // Left and right come first; in any other position IsSkip decides between the hint and the
    // centre.
    speaker_ = wrapper_.position == ::Left    ? leftDialog
               : wrapper_.position == ::Right ? rightDialog
               : IsSkip(step)                 ? hintDialog
                                              : centerDialog;
    for (const auto& side : {leftDialog, rightDialog, centerDialog, hintDialog})
        side->Owner()->SetActive(side == speaker_);
    BindClick(hintDialog, [] { GuideView::Instance()->EndHint(); });
    nextBtnLab->SetText(LanguageTool::GetText("click_btn_continue"));
    // With isMask, this label, the skip button and mBtn are all hidden, so none of them can end
    // the dialog.
    nextBtnLab->Owner()->SetActive(!wrapper_.isMask);
    ShowSkip();
    Speak();
    speaker_->Show(step);
    if (wrapper_.position != ::Center && IsNewSpeaker())
        speaker_->SlideIn(wrapper_.position == ::Left ? -1 : 1);
    Type();
    mBtn->SetActive(!wrapper_.isMask);
    BindClick(mBtn, Bind<&GuideViewDialog::OnTap>(this));
}

void GuideViewDialog::ShowSkip() {
    skipLab->SetText(LanguageTool::GetText("skip_the_dialogue"));
    skipBtn->SetActive(mGuideData->SkipStepId() >= 1 && !wrapper_.isMask);
    BindClick(skipBtn, Bind(this, [this] {
                  // OnTap checks the time too, but too late for this: the skip target would
                  // already be set although the tap is refused.
                  if (Time::Real() - begin_ < guardSeconds) return;
                  BaseGuideDataManager::Instance().SetSkipToStep(mGuideData->SkipStepId());
                  OnTap();
              }));
}

// The player's lines have two voices: the second one is the boy's.
void GuideViewDialog::Speak() const {
    std::string voice = mGuideData->ContentMusic();
    const auto bar = voice.find('|');
    if (GuideSpeaker::IsPlayer(*mGuideData) && bar != voice.npos) {
        constexpr int boy = 1000;
        const PlayerMainHeroInfo* lord = PlayerManager::Instance().GetPlayerMainHeroInfo();
        // "a|b" gives "b" for id 1000 and "a" for any other lord or none. Lines of other speakers
        // are never split.
        voice = lord && lord->id == boy ? voice.substr(bar + 1) : voice.substr(0, bar);
    }
    if (!voice.empty()) AudioManager::Instance().PlayGuideSound(voice);
}

// Compares with the step numbered one lower. If that was a left or right dialog with the same
// image, the speaker is already there and doesn't slide in again.
bool GuideViewDialog::IsNewSpeaker() const {
    const auto* before = BaseGuideDataManager::Instance().GetStepData(mGuideData->Step() - 1);
    const bool isDialog = before && (before->Cmd() == LeftDialog || before->Cmd() == RightDialog);
    return !isDialog || before->Image() != mGuideData->Image();
}

void GuideViewDialog::Type() {
    constexpr std::size_t many = 31;
    pieces_ = CutText(GuideSpeaker::TextOf(wrapper_.content));
    // Long texts take about a second in all: 50 pieces come every 0.02 s. Shorter ones have a
    // fixed pace, so 20 pieces take 0.6 s.
    interval_ = pieces_.size() >= many ? 1 / float(pieces_.size()) : 0.03f;
    // A single piece is shown at once.
    typed_ = pieces_.size() == 1 ? 1 : 0;
    ShowTyped();
}

// Letters that are still to come are there, but invisible, so that no word changes its line or its size.
void GuideViewDialog::ShowTyped() {
    std::string typed, rest;
    for (std::size_t i = 0; i < pieces_.size(); ++i) (i < typed_ ? typed : rest) += pieces_[i];
    // Codes are taken out of the rest, since a colour among them would make the hidden letters
    // visible again.
    if (!rest.empty()) typed += "[00000000]" + StripTextCodes(rest);
    speaker_->mContent->SetText(typed);
}

void GuideViewDialog::OnFrame() {
    if (typed_ >= pieces_.size()) return;
    // Unscaled time lets the text run on while the game's time is stopped.
    untyped_ += Time::UnscaledDelta();
    // Time left over counts for the next frame: at an interval of 0.03, a frame of 0.07 s adds two
    // pieces and keeps 0.01.
    for (; untyped_ > interval_ && typed_ < pieces_.size(); untyped_ -= interval_) ++typed_;
    ShowTyped();
}

// A tap after the guard time is passed on even if the text is still being typed.
void GuideViewDialog::OnTap() {
    if (Time::Real() - begin_ >= guardSeconds) GuideView::Instance()->OnClickStep(nullptr);
}

// A "[" without a closing bracket counts as a letter: players may have it in their names.
std::vector<std::string> GuideViewDialog::CutText(const std::string& text) {
    std::vector<std::string> pieces;
    for (std::size_t at = 0; at < text.size();) {
        const auto close = text[at] == '[' ? text.find(']', at) : text.npos;
        // A code is one piece, and the bytes that continue a UTF-8 letter stay with its first
        // byte. "[ff0000]Hé" gives three pieces: the code, "H" and the two bytes of "é". Joined,
        // the pieces give the text again.
        std::size_t end = close == text.npos ? at + 1 : close + 1;
        while (end < text.size() && (static_cast<unsigned char>(text[end]) & 0xC0) == 0x80) ++end;
        pieces.push_back(text.substr(at, end - at));
        at = end;
    }
    return pieces;
}

}  // namespace lordward
