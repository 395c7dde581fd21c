/*
 * Holds the user's record in entity_, which the account and settings methods read and change, and
 * stores it through VornDataManager. The constructor fills in defaults; Init replaces them with
 * the file's record, or writes fresh defaults when none loads, and then applies the muting and the
 * login id. Save skips the write when the serialized record equals saved_, unless the last write
 * failed. Changes by setters that don't call Save wait in memory until some later Save. Notices
 * are requested by LoadNotice and come back through the singleton into notices_.
 */
#include "net/session_manager.h"

#include <algorithm>

#include "config/language_manager.h"
#include "config/language_tool.h"
#include "config/vorn_data_manager.h"
#include "foundation/json_value.h"
#include "foundation/number_text.h"
#include "foundation/qz_debug.h"
#include "net/codes/login.h"
#include "net/hooks.h"
#include "net/platform_meta_data.h"
#include "net/socket_pinpon_command.h"
#include "net/socket_pinpon_manager.h"
#include "vorn_session_entity.pb.h"

namespace lordward {
namespace {

constexpr char recordFile[] = "VornSession";

// Looks a key up without inserting it. A missing key gives the default of the mapped type: 0 for
// GetD2Dot, an empty text for GetLoginAccount.
template <class Map, class Key>
auto Value(const Map& map, const Key& key) {
    const auto found = map.find(key);
    return found == map.end() ? typename Map::mapped_type() : found->second;
}

}  // namespace

// Getters read entity_ without a null check, so it has to exist even before Init.
SessionManager::SessionManager() { Setup(); }
// Defined here because the header only declares VornSessionEntity, and unique_ptr needs the
// complete type to delete it.
SessionManager::~SessionManager() = default;

SessionManager& SessionManager::GetInstance() {
    static SessionManager instance;
    return instance;
}

void SessionManager::Init() {
    entity_ =
        VornDataManager::LoadExteralData<VornSessionEntity>(recordFile, VornDataManager::DATA_LOG_FORMAT);
    // Starting from the loaded content, a Save without changes writes nothing. After a failed load
    // the text is empty, so the defaults below differ from it and are written.
    saved_ = entity_ ? entity_->SerializeAsString() : "";
    if (!entity_) {
        Setup();
        Save();
    }
    notices_.LoadRecords();
    if (!IsMusicOn()) netHooks.muteMusic(true);
    if (!IsSoundOn()) netHooks.muteSound(true);
    // Not idle: it replaces the loaded id with the fixed one from PlatformMetaData, if there is
    // one. That change stays in memory until the next Save.
    SetLoginId(GetLoginId());
}

// A new entity drops all earlier values; fields not set here keep their protobuf defaults. saved_
// stays as it is, so the next Save still compares with what was last written.
void SessionManager::Setup() {
    entity_ = std::make_unique<VornSessionEntity>();
    entity_->set_ismusicon(true);
    entity_->set_issoundon(true);
    entity_->set_ispushmsg(true);
    entity_->set_isopendm(true);
    entity_->set_pvecopyspeed(1);
    entity_->set_pveendlessspeed(1);
}

void SessionManager::Save() {
    std::string record = entity_->SerializeAsString();
    // saved_ is updated before the result of a write is known, so a failed write would look like a
    // stored one. Only a finished write that returned false counts as lost; one still under way
    // doesn't start another.
    const bool isLost = isSaved_.IsDone() && !isSaved_;
    if (record == saved_ && !isLost) return;
    isSaved_ = VornDataManager::WriteData(recordFile, *entity_, VornDataManager::DATA_LOG_FORMAT);
    saved_ = std::move(record);
}

void SessionManager::ClearSession() {
    QZDebug::LogCG("[SessionManager] ClearSession");
    // In the new record music and sound are switched on.
    if (!IsMusicOn()) netHooks.muteMusic(false);
    if (!IsSoundOn()) netHooks.muteSound(false);
    // Has to follow the two checks above: afterwards both settings read as on, and a muted game
    // would stay silent. Nothing is written until the next Save.
    Setup();
    // This is 0 when no server is chosen, which HasLastAreaId takes as none.
    SetLastAreaId(GetCurrentServerId());
}

const std::string& SessionManager::GetLoginId() const { return entity_->LoginId(); }
void SessionManager::SetLoginId(const std::string& loginId) {
    const std::string& fixed = PlatformMetaData::Instance().loginId;
    // A fixed id from the platform data wins over any id passed in.
    entity_->set_loginid(fixed.empty() ? loginId : fixed);
}
const std::string& SessionManager::GetLoginName() const { return entity_->AccountName(); }
void SessionManager::SetAccountName(const std::string& name) { entity_->set_accountname(name); }
const std::string& SessionManager::GetThirdId() const { return entity_->ThirdId(); }
void SessionManager::SetThirdId(const std::string& id) { entity_->set_thirdid(id); }
bool SessionManager::HasThirdId() const { return !TrimSpace(GetThirdId()).empty(); }
int SessionManager::GetAccountType() const { return entity_->AccountType(); }
void SessionManager::SetAccountType(int type) { entity_->set_accounttype(type); }

void SessionManager::SetUserAccount(const JsonValue& reply) {
    const JsonValue accounts = reply.Get("loginAccounts");
    // An answer without the list keeps the known accounts, while an empty list removes them all.
    // When a type comes twice, the later account replaces the earlier one.
    if (accounts.IsNull()) return;
    entity_->clear_loginaccounts();
    for (const JsonValue& account : accounts.GetElements()) {
        AddLoginAccount(account.Get("account").GetString(), account.Get("accountType").GetInt());
    }
}

void SessionManager::AddLoginAccount(const std::string& account, int accountType) {
    (*entity_->mutable_loginaccounts())[accountType] = account;
}

std::string SessionManager::GetLoginAccount(int accountType) const {
    return Value(entity_->loginaccounts(), accountType);
}

bool SessionManager::HasLoginAccount(const std::string& account, int accountType) const {
    // The type is checked first, because GetLoginAccount returns an empty text for a missing type,
    // and an empty account would then seem to match.
    return HasLoginAccountType(accountType) && GetLoginAccount(accountType) == account;
}

bool SessionManager::HasLoginAccountType(int accountType) const {
    return entity_->loginaccounts().contains(accountType);
}

int SessionManager::GetLoginAccountNumber() const {
    return static_cast<int>(entity_->loginaccounts().size());
}

// The id is fetched once and then kept in the record, but this call doesn't save it. The reference
// points into entity_, so it's no longer valid after Init or ClearSession.
const std::string& SessionManager::GetMacAddr() {
    if (entity_->macaddress().empty()) entity_->set_macaddress(netHooks.uniqueId());
    return entity_->macaddress();
}

// Reads the file afresh instead of entity_, so an address that is only in memory doesn't show up
// here.
std::string SessionManager::SavedMacAddr() {
    const auto saved =
        VornDataManager::LoadExteralData<VornSessionEntity>(recordFile, VornDataManager::DATA_LOG_FORMAT);
    return saved ? std::string(TrimSpace(saved->macaddress())) : "";
}

bool SessionManager::IsMusicOn() const { return entity_->IsMusicOn(); }
void SessionManager::SetMusicOn(bool on) { entity_->set_ismusicon(on); }
bool SessionManager::IsSoundOn() const { return entity_->IsSoundOn(); }
void SessionManager::SetSoundOn(bool on) { entity_->set_issoundon(on); }
bool SessionManager::IsPushMsg() const { return entity_->IsPushMsg(); }
void SessionManager::SetPushMsg(bool on) { entity_->set_ispushmsg(on); }
bool SessionManager::IsOpenDM() const { return entity_->IsOpenDM(); }
void SessionManager::SetOpenDM(bool on) { entity_->set_isopendm(on); }
std::int64_t SessionManager::GetMarqueeTime() const { return entity_->MarqueeTime(); }
void SessionManager::SetMarqueeTime(std::int64_t time) { entity_->set_marqueetime(time); }
std::int64_t SessionManager::GetSocietyBattleTipTime() const { return entity_->SocietyBattleTipTime(); }
void SessionManager::SetSocietyBattleTipTime(std::int64_t time) { entity_->set_societybattletiptime(time); }
bool SessionManager::GetIsFirstLaunch() const { return entity_->IsFirstLaunch(); }
void SessionManager::SetIsFirstLaunch(bool isFirst) { entity_->set_isfirstlaunch(isFirst); }
int SessionManager::GetConfigVersion() const { return entity_->ConfigVersion(); }
void SessionManager::SetConfigVersion(int version) { entity_->set_configversion(version); }

bool SessionManager::GetIsAutoBattle() const { return entity_->IsAutoBattle(); }
// Save writes the whole record, so this also stores what the plain setters changed earlier, such
// as the login id. The same holds for the other setters below that call Save.
void SessionManager::SetIsAutoBattle(bool on) {
    entity_->set_isautobattle(on);
    Save();
}
int SessionManager::GetPveCopySpeed() const { return entity_->PveCopySpeed(); }
void SessionManager::SetPveCopySpeed(int step) {
    entity_->set_pvecopyspeed(step);
    Save();
}
int SessionManager::GetPveEndlessSpeed() const { return entity_->PveEndlessSpeed(); }
void SessionManager::SetPveEndlessSpeed(int step) {
    entity_->set_pveendlessspeed(step);
    Save();
}
int SessionManager::GetD2Dot(const std::string& gpId) const { return Value(entity_->d2dot(), gpId); }
void SessionManager::SetD2Dot(const std::string& gpId, int value) {
    (*entity_->mutable_d2dot())[gpId] = value;
    Save();
}
int SessionManager::GetD7Dot(const std::string& gpId) const { return Value(entity_->d7dot(), gpId); }
void SessionManager::SetD7Dot(const std::string& gpId, int value) {
    (*entity_->mutable_d7dot())[gpId] = value;
    Save();
}

int SessionManager::GetLastAreaId() const { return entity_->LastAreaId(); }
void SessionManager::SetLastAreaId(int id) { entity_->set_lastareaid(id); }

void SessionManager::LoadNotice(int areaId) {
    // The callback captures nothing and reaches the manager through GetInstance when the reply
    // comes.
    SocketPinponCommand command(NetProtocol::ON_GET_NOTICE, [](const JsonValue& reply) {
        GetInstance().LoadPublishNoticeSuccess(reply);
    });
    command.SetHost(PlatformMetaData::Instance().Host());
    command.SetPort(PlatformMetaData::Instance().Port());
    command.UnAddGID();
    command.AddField("areaId", areaId).AddField("lang", LanguageManager::GetInstance().GetLanguage());
    SocketPinponManager::Instance().Send(command);
}

void SessionManager::LoadPublishNoticeSuccess(const JsonValue& reply) {
    notices_.SetNotice(reply, GetCurrentServerId());
    if (!notices_.GetNotices().empty()) netHooks.showNotices();
}

}  // namespace lordward
