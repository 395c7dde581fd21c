/*
 * Keeps an input field within the length of one message and sends its text to a channel or a
 * partner.
 */
#include "social/chat/chat_field.h"

#include <memory>

#include "config/global_config.h"
#include "engine/ui/pending_click.h"
#include "foundation/player_text.h"
#include "foundation/qz_utility.h"
#include "player/player_info.h"
#include "social/chat_manager.h"
#include "ui/controls/taken_text.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

void KeepToOneMessage(Input& field) {
    field.onChange.Add([](Input* typed) {
        // Read at each change, so the setting needn't be loaded when the field is set up.
        const int most = GlobalConfig::Instance().chatContentMaxCount;
        typed->SetText(QZUtility::CutByteString(typed->Text(), most, true));
    });
}

void SendTyped(const Ref<Input>& field, int channel, const std::string& partner,
               const Callback<void()>& onSent) {
    field->Select();
    // Both checks come before anything is sent, and a refusal leaves the text in the field.
    if (IsBlank(field->Text())) return (void)WeakTipCtrl::CreateTip("content_not_null");
    if (!PlayerInfo::Instance().IsCanSpeekWithTip()) return;
    // The message counts as a click of its own: the next one needn't wait for the answer to this one.
    PendingClick::GoOn(std::make_shared<PendingClick>(nullptr), [&] {
        // Copied beforehand because the call below also hands the field to TakeText, and C++
        // doesn't fix the order in which arguments are evaluated.
        const std::string typed = field->Text();
        ChatManager::Instance().SendChatMsg(
            channel, typed, [onSent] { onSent(); }, partner, TakeText(*field));
    });
}

}  // namespace lordward
