/*
 * Builds the signed text of a request and leads its outcome to the callbacks. The click that was
 * current at construction is kept, and both callbacks run as part of it.
 */
#include "net/net_command.h"

#include "config/language_manager.h"
#include "engine/core/guard.h"
#include "foundation/digests.h"
#include "foundation/json_utility.h"
#include "net/hooks.h"
#include "net/net_status.h"
#include "net/platform_meta_data.h"
#include "net/platform_utility.h"
#include "net/rivivev_manager.h"
#include "net/session_manager.h"

namespace lordward {

NetCommand::NetCommand(const Object* owner, int code, NetDelegate success, NetDelegate fail,
                       BlockType blockType)
    : blockType_(blockType),
      click_(PendingClick::Current()),
      successFunc_(std::move(success)),
      defaultFailFunc_(std::move(fail)),
      opId_(PlatformUtility::GenerateGUID()),
      code_(code) {
    // A handle can tell later that the owner is gone, which IsInvalid relies on. Without an owner
    // the command never becomes invalid.
    if (owner) owner_ = owner->Handle();
}

void NetCommand::Succeed(const JsonValue& reply) const {
    bool isDone = false;
    PendingClick::GoOn(click_, [&] { isDone = Guard("reply", [&] { successFunc_(reply); }); });
    // Reached when the success callback raised an error, so a callback for failure has to cope
    // with a null reply.
    if (!isDone) Fail(nullptr);
}

void NetCommand::Fail(const JsonValue& reply) const {
    PendingClick::GoOn(click_, [&] { Guard("refusal", [&] { defaultFailFunc_(reply); }); });
}

std::string NetCommand::BakeEnvelope(bool withChannel, bool withVersion) {
    const PlatformMetaData& build = PlatformMetaData::Instance();
    // Must come before the text is signed, so that the signature covers the code, too.
    fieldMap_.Add(NetStatus::CMD, code_);

    JsonValue envelope;
    if (isAddGID_) envelope.Add(NetStatus::GAME_PROFILE_ID, netHooks.playerId());
    if (isAddMac_) envelope.Add(NetStatus::MAC_ADDRESS, SessionManager::GetInstance().GetMacAddr());
    envelope.Add(NetStatus::PLATFORM_ID, netHooks.storeValue());
    envelope.Add(NetStatus::LANGUAGE, LanguageManager::GetInstance().GetLanguage());
    if (withChannel) envelope.Add(NetStatus::CHANNEL, netHooks.channelName());
    if (withVersion) envelope.Add(NetStatus::VERSION, build.versionCode);
    // The fields must not change between here and the adding of "root" below, or the signature
    // would belong to another text.
    const std::string root = JsonUtility::ToString(fieldMap_);
    envelope.Add(NetStatus::ON_SIGN, Md5Sum::Encode(root + "&" + RivivevManager::Instance().GetCryptSign()));
    envelope.Add(NetStatus::OPID, opId_);
    envelope.Add(NetStatus::ROOT, fieldMap_);
    return JsonUtility::ToString(envelope);
}

}  // namespace lordward
