/*
 * Makes sure unsaved work is dropped only after a question, whether the designer closes the window
 * or quits the program. Both ways meet in AskBefore, which hands the leaving function to a dialog
 * instead of calling it. Subclasses decide through IsChanged whether there is anything to lose,
 * and without changes the leaving function runs at once.
 */
#include "tools/editor/editor_window.h"

#include "config/language_tool.h"
#include "engine/app/app.h"
#include "engine/core/data_folder.h"
#include "engine/core/loop.h"
#include "engine/ui/touch_listener.h"
#include "tools/editor/battle_editor_scene.h"
#include "tools/file_tool.h"
#include "ui/audio/battle_audio_manager.h"
#include "ui/dialogs/confirm_dlg.h"

namespace lordward {

void EditorWindow::OnCreate() {
    UIComponent::OnCreate();
    if (closeBtn) BindClick(closeBtn.Get(), Bind<&EditorWindow::End>(this));
    // The handler belongs to App and may be called when the window is gone, so it holds a Ref and
    // lets the program quit if that is empty.
    App::SetMayQuit([window = Ref<EditorWindow>(this)] {
        if (!window || !window->IsChanged()) return true;
        window->AskBefore(&Loop::Quit);
        return false;
    });
}

void EditorWindow::OnDestroy() {
    UIComponent::OnDestroy();
    App::SetMayQuit([] { return true; });
}

// The window's scene ends with it.
void EditorWindow::End() { LeaveBy(&BattleEditorScene::Leave); }

void EditorWindow::LeaveBy(void (*leave)()) { IsChanged() ? AskBefore(leave) : leave(); }

void EditorWindow::LoadLocalAudio() {
    const std::string& last = BattleAudioManager::Instance().localAudioFolder;
    FileTool::GetPathFromWindowsExplorer(last.empty() ? DataFolder::Path() : last, "file_tool_sounds",
                                         [](const std::string& folder) {
                                             BattleAudioManager& audio = BattleAudioManager::Instance();
                                             audio.localAudioFolder = folder;
                                             audio.DownLoadAllLocalAudioFileInCache();
                                         });
}

void EditorWindow::AskBefore(void (*leave)()) {
    // While the question is open, further requests are dropped, so repeated attempts to quit don't
    // stack dialogs. The dialog's second callback clears the flag.
    if (std::exchange(isAsking_, true)) return;
    ConfirmDlg::CreateConfirm(leave, Bind(this, [this] { isAsking_ = false; }),
                              LanguageTool::GetText("editor_unsaved"));
}

}  // namespace lordward
