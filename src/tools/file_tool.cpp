/*
 * Shows the folders of the computer in a list and gives the chosen path to a callback. Either
 * static function creates the window and calls Show, which fills entries_; a click on a cell leads
 * through Choose back to Show for a folder, or on to Finish for a file. While extension_ is empty
 * no files are listed, and the folder button gives the answer.
 */
#include "tools/file_tool.h"

#include <algorithm>

#include "engine/core/checked.h"

namespace fs = std::filesystem;

namespace lordward {

REGISTER_COMPONENT(FileTool);

void FileTool::OnEditorAddFile(const std::string& folder, const std::string& extension, Chosen onChosen) {
    auto* window = UIComponent::Create<FileTool>(PATH);
    // std::filesystem gives extensions with their dot, so "json" is kept as ".json" for IsWanted.
    window->extension_ = "." + extension;
    window->onChosen_ = std::move(onChosen);
    window->folderBtn->SetActive(false);
    window->Show(fs::weakly_canonical(folder));
}

void FileTool::GetPathFromWindowsExplorer(const std::string& folder, const char* titleKey, Chosen onChosen) {
    auto* window = UIComponent::Create<FileTool>(PATH);
    window->titleLab->SetTextKey(titleKey);
    window->onChosen_ = std::move(onChosen);
    window->Show(fs::weakly_canonical(folder));
}

void FileTool::OnCreate() {
    UIComponent::OnCreate();
    // Appending an empty part adds the closing slash: "a/b" becomes "a/b/".
    BindClick(folderBtn, Bind(this, [this] { Finish((folder_ / "").generic_string()); }));
    BindClick(closeBtn, Bind<&FileTool::End>(this));
}

// Shows a folder, or the nearest existing one above it.
void FileTool::Show(const fs::path& folder) {
    std::error_code unreadable;
    // A root has no relative path, which ends the climb even if the root can't be read.
    if (!fs::is_directory(folder, unreadable) && folder.has_relative_path())
        return Show(folder.parent_path());
    folder_ = folder;
    std::vector<fs::path> folders, found;
    std::error_code unknown;
    for (const auto& entry : fs::directory_iterator(folder, unknown)) {
        if (entry.path().filename().string().starts_with('.')) continue;
        if (entry.is_directory(unknown)) {
            folders.push_back(entry.path());
        } else if (IsWanted(entry.path())) {
            found.push_back(entry.path());
        }
    }
    std::ranges::sort(folders);
    std::ranges::sort(found);
    entries_ = {folder.parent_path()};
    entries_.insert(entries_.end(), folders.begin(), folders.end());
    entries_.insert(entries_.end(), found.begin(), found.end());
    folderLab->SetText(folder.generic_string());
    files->Init(Bind<&FileTool::FillEntry>(this), int(entries_.size()));
}

bool FileTool::IsWanted(const fs::path& file) const {
    return !extension_.empty() && file.extension() == extension_;
}

void FileTool::FillEntry(SceneObject* cell, int index) {
    const fs::path& entry = At(entries_, index);
    const bool isFile = IsWanted(entry);
    const std::string name = index == 0 ? ".." : entry.filename().string();
    cell->GetBelow<Label>(true)->SetText(isFile ? name : name + "/");
    // The entry is copied, since entries_ is replaced when another folder is shown.
    BindClick(cell, Bind(this, [this, entry] { Choose(entry); }));
}

void FileTool::Choose(const fs::path& entry) {
    std::error_code unknown;
    fs::is_directory(entry, unknown) ? Show(entry) : Finish(entry.generic_string());
}

void FileTool::Finish(const std::string& path) {
    // The callback is taken out before End, so calling it needs no member of the closed window.
    const Chosen onChosen = std::move(onChosen_);
    End();
    onChosen(path);
}

}  // namespace lordward
