#include "social/chat/chat_field.h"

#include "config/global_config.h"
#include "foundation/player_text.h"
#include "foundation/qz_utility.h"
#include "player/player_info.h"
#include "social/chat_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

void KeepToOneMessage(Input& field) {
    field.onChange.Add([](Input* typed) {
        const int most = GlobalConfig::Instance().chatContentMaxCount;
        typed->SetText(QZUtility::CutByteString(typed->Text(), most, true));
    });
}

void RemoveSent(Input& field, const std::string& sent) {
    if (field.Text().starts_with(sent)) field.SetText(field.Text().substr(sent.size()));
}

void SendTyped(const Ref<Input>& field, int channel, const std::string& partner,
               const Callback<void()>& onSent) {
    field->Select();
    if (IsBlank(field->Text())) return (void)WeakTipCtrl::CreateTip("content_not_null");
    if (!PlayerInfo::Instance().IsCanSpeekWithTip()) return;
    const auto sent = [field, typed = field->Text(), onSent] {
        if (field) RemoveSent(*field, typed);
        onSent();
    };
    ChatManager::Instance().SendChatMsg(channel, field->Text(), sent, partner);
}

}  // namespace lordward
