#include "publishing/other_sdk_mgr.h"

#include "foundation/json_value.h"
#include "foundation/make_manager.h"
#include "net/session_manager.h"
#include "publishing/sdk_type.h"

namespace lordward {

template class ISingletonManager<OtherSDKMgr>;

void OtherSDKMgr::InitAccount(const JsonValue& json) {
    accountDic.clear();
    for (const JsonValue& reward : json.Get("accountRewardInfo").GetElements()) {
        accountDic[reward.Get("type").GetInt()] = reward.Get("value").GetInt();
    }
}

int OtherSDKMgr::GetAccountValueByType(int type) const {
    const auto found = accountDic.find(type);
    return found == accountDic.end() ? 0 : found->second;
}

bool OtherSDKMgr::IsEmailBound() const {
    return isSVKEmailBind || SessionManager::GetInstance().HasLoginAccountType(SdkType::Tolvar);
}

}  // namespace lordward
