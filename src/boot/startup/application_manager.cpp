/*
 * Keeps the installation's record on disk and sees to it that an identifier exists once OnCreate
 * has run. The getters read entity_ without a check, so they may not be called earlier. isSaved_
 * follows the writing of the record until it has succeeded once. Where error tips are switched on,
 * log errors are also shown on the screen between OnStart and OnDestroy.
 */
#include "boot/startup/application_manager.h"

#include "config/vorn_data_manager.h"
#include "engine/core/log.h"
#include "foundation/loom.h"
#include "foundation/number_text.h"
#include "net/platform_meta_data.h"
#include "net/platform_utility.h"
#include "net/session_manager.h"
#include "ui/dialogs/basic_widget_factory.h"
#include "ui/panels/ui_manager.h"
#include "vorn_application_entity.pb.h"

namespace lordward {

REGISTER_COMPONENT(ApplicationManager);

namespace {

constexpr char DATA_FILE[] = "VornApplication";
constexpr std::string_view clientError = "[911]";

// Shows a developer the errors of the log. An error while showing one is only logged.
void ShowError(const std::string& line) {
    static bool isShowing = false;
    if (isShowing || !UIManager::HasInstance()) return;
    isShowing = true;
    Loom::SafeExecute([&] { BasicWidgetFactory::CreateLightTip("LogString:" + line); });
    isShowing = false;
}

}  // namespace

// Both are defined here because the header only declares VornApplicationEntity, and deleting it
// through the unique_ptr needs the full type.
ApplicationManager::ApplicationManager() = default;
ApplicationManager::~ApplicationManager() = default;

void ApplicationManager::OnCreate() {
    LastingComponent::OnCreate();
    entity_ =
        VornDataManager::LoadExteralData<VornApplicationEntity>(DATA_FILE, VornDataManager::DATA_LOG_FORMAT);
    if (!entity_) entity_ = std::make_unique<VornApplicationEntity>();
    // An identifier of nothing but spaces counts as missing. One that was read from the file is on
    // disk already, so the future starts out as done.
    isSaved_ = Executors::Future(!TrimSpace(GetUniqueId()).empty());
    if (isSaved_) return;
    // A guest's role depends on the identifier, so a lost one is taken from the session record.
    const std::string known = SessionManager::SavedMacAddr();
    entity_->set_uniqueid(known.empty() ? PlatformUtility::GenerateGUID() : known);
    Save();
}

void ApplicationManager::OnStart() {
    if (!PlatformMetaData::Instance().IsErrorTip()) return;
    Log::SetListener([](Log::Level level, std::string_view line) {
        if (level < Log::Level::Error && !line.starts_with(clientError)) return;
        // The line is copied, because the view may no longer be valid when the main thread gets to
        // it.
        Loom::QueueOnMainThread([line = std::string(line)] { ShowError(line); });
    });
}

void ApplicationManager::OnDestroy() {
    if (PlatformMetaData::Instance().IsErrorTip()) Log::SetListener(nullptr);
}

const std::string& ApplicationManager::GetUniqueId() const { return entity_->UniqueId(); }
const std::string& ApplicationManager::GetLanguage() const { return entity_->Language(); }
// Changes the record in memory; Save has to follow for the next run to know it.
void ApplicationManager::SetLanguage(const std::string& suffix) { entity_->set_language(suffix); }
void ApplicationManager::Save() {
    // IsDone is asked first, so a write that is still under way counts as not saved.
    const bool wasSaved = isSaved_.IsDone() && isSaved_;
    const auto isSaved = VornDataManager::WriteData(DATA_FILE, *entity_, VornDataManager::DATA_LOG_FORMAT);
    // After one success the identifier is on disk, so a later failure, such as when saving the
    // language, doesn't turn the answer back to false.
    if (!wasSaved) isSaved_ = isSaved;
}

bool ApplicationManager::KeepsUniqueId() {
    if (!isSaved_) Save();
    return bool(isSaved_);
}

}  // namespace lordward
