#include "net/net_command.h"

#include "config/language_manager.h"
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
    : successFunc_(std::move(success)),
      defaultFailFunc_(std::move(fail)),
      blockType_(blockType),
      opId_(PlatformUtility::GenerateGUID()),
      code_(code) {
    if (owner) owner_ = owner->Handle();
}

std::string NetCommand::BakeEnvelope(bool withChannel, bool withVersion) {
    const PlatformMetaData& build = PlatformMetaData::Instance();
    fieldMap_.Add(NetStatus::CMD, code_);

    JsonValue envelope;
    if (isAddGID_) envelope.Add(NetStatus::GAME_PROFILE_ID, netHooks.playerId());
    if (isAddMac_) envelope.Add(NetStatus::MAC_ADDRESS, SessionManager::GetInstance().GetMacAddr());
    envelope.Add(NetStatus::PLATFORM_ID, netHooks.storeValue());
    envelope.Add(NetStatus::LANGUAGE, LanguageManager::GetInstance().GetLanguage());
    if (withChannel) envelope.Add(NetStatus::CHANNEL, netHooks.channelName());
    if (withVersion) envelope.Add(NetStatus::VERSION, build.versionCode);
    const std::string root = JsonUtility::ToString(fieldMap_);
    envelope.Add(NetStatus::ON_SIGN, Md5Sum::Encode(root + "&" + RivivevManager::Instance().GetCryptSign()));
    envelope.Add(NetStatus::OPID, opId_);
    envelope.Add(NetStatus::ROOT, fieldMap_);
    return JsonUtility::ToString(envelope);
}

}  // namespace lordward
