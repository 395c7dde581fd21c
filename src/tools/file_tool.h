#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "engine/ui/widgets.h"
#include "ui/lists/ui_endless_list.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// Lets the designer choose a file or a folder on the computer.
class FileTool : public UIComponent {
  public:
    static constexpr const char* PATH = "FileToolPanel";

    Ref<Label> titleLab, folderLab;
    Ref<UIEndlessList> files;
    Ref<SceneObject> folderBtn, closeBtn;
    FIELDS(UIComponent, titleLab, folderLab, files, folderBtn, closeBtn)

    using Chosen = Callback<void(const std::string&)>;
    // Asks for a file with an extension ("json"), beginning in this folder. There is no call when the
    // designer closes the window.
    static void OnEditorAddFile(const std::string& folder, const std::string& extension, Chosen onChosen);
    // The same for a folder; its path ends with a slash.
    static void GetPathFromWindowsExplorer(const std::string& folder, const char* titleKey, Chosen onChosen);

    void OnCreate() override;

  private:
    void Show(const std::filesystem::path& folder);
    bool IsWanted(const std::filesystem::path& file) const;
    void FillEntry(SceneObject* cell, int index);
    void Choose(const std::filesystem::path& entry);
    void Finish(const std::string& path);

    std::filesystem::path folder_;  // the shown folder
    std::string extension_;         // none: a folder is to be chosen
    Chosen onChosen_;
    std::vector<std::filesystem::path> entries_;  // first the folder above, then folders, then files
};

}  // namespace lordward
