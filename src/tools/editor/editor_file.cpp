#include "tools/editor/editor_file.h"

#include <filesystem>

#include "config/language_tool.h"
#include "config/stored_file.h"
#include "config/vorn_data_manager.h"
#include "engine/core/checked.h"
#include "engine/core/guard.h"
#include "foundation/json_utility.h"
#include "ui/dialogs/confirm_dlg.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace fs = std::filesystem;

namespace lordward {
namespace {

// The file with the data that SaveBoth is about to write.
constexpr char journalName[] = "EditorJournal", journalPath[] = "{0}";

// Called when its files are saved: it stays until they have reached the disk.
void RemoveJournal() {
    FinishSaving();
    VornDataManager::RemoveFile(journalName, journalPath);
}

}  // namespace

void EditorFile::Load(const std::function<void(const JsonValue&)>& read) const {
    FinishSave();
    const bool isStored = fs::exists(VornDataManager::GetStoredPath(name, path));
    const auto text =
        isStored ? VornDataManager::LoadExteralText(name, path) : VornDataManager::LoadText(name, path);
    if (!text && !isStored) return;
    JsonValue records = JsonValue::Array();
    bool isWhole = Guard(name, [&] {
        const JsonValue stored = JsonUtility::ToObject(text.value_or(""));
        if (!stored.IsArray()) throw WrongData("no list of records");
        records = stored;
    });
    for (const JsonValue& record : records.GetElements()) {
        isWhole &= Guard(name, [&] {
            if (!record.IsObject()) throw WrongData("no record");
            read(record);
        });
    }
    if (!isWhole && isStored) SetAside();
}

void EditorFile::SetAside() const {
    const std::string stored = VornDataManager::GetStoredPath(name, path);
    std::string aside;
    for (int number = 1; aside.empty() || fs::exists(aside); ++number) {
        aside = stored + ".unreadable" + std::to_string(number);
    }
    fs::rename(stored, aside);
    ConfirmDlg::CreateInfo(
        nullptr, LanguageTool::GetText("editor_file_set_aside", fs::path(aside).filename().string()),
        "dialog_button_enter");
}

bool EditorFile::Save(const JsonValue& records) const {
    return bool(VornDataManager::WriteData(name, records, path));
}

bool EditorFile::SaveBoth(const EditorFile& first, const JsonValue& firstRecords, const EditorFile& second,
                          const JsonValue& secondRecords) {
    FinishSave();
    const std::string stored = VornDataManager::GetStoredPath(first.name, first.path);
    const auto former =
        fs::exists(stored) ? VornDataManager::LoadExteralText(first.name, first.path) : std::nullopt;
    JsonValue journal = JsonValue::Array();
    for (const auto& [file, records] : {std::pair(first, firstRecords), {second, secondRecords}}) {
        journal.Add(
            JsonValue::Object().Add("name", file.name).Add("path", file.path).Add("records", records));
    }
    if (!VornDataManager::WriteData(journalName, journal, journalPath)) return false;
    const bool isSaved = first.Save(firstRecords) && second.Save(secondRecords);
    if (!isSaved && former) VornDataManager::WriteData(first.name, *former, first.path);
    if (!isSaved && !former) VornDataManager::RemoveFile(first.name, first.path);
    RemoveJournal();
    return isSaved;
}

void EditorFile::FinishSave() {
    if (!fs::exists(VornDataManager::GetStoredPath(journalName, journalPath))) return;
    for (const JsonValue& file : VornDataManager::LoadJson(journalName, journalPath).GetElements()) {
        VornDataManager::WriteData(file.Get("name").GetString(), file.Get("records"),
                                   file.Get("path").GetString());
    }
    RemoveJournal();
}

bool EditorFile::TellSaved(bool isSaved) {
    WeakTipCtrl::CreateTip(isSaved ? "editor_saved" : "editor_save_failed");
    return isSaved;
}

}  // namespace lordward
