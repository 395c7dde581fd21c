// A file that an editor writes and the game loads: a list of records as JSON, somewhere in the data folder.
//
//     constexpr EditorFile paths{"GameConfigMapPath", "MapEditorConfig/{0}"};
//     paths.Load([&](const JsonValue& record) { Add(record); });
//     EditorFile::TellSaved(paths.Save(records));
//
// Texts that the designers type go through PlayerText and WireText (foundation/player_text.h).
#pragma once

#include <functional>

#include "foundation/json_value.h"

namespace lordward {

struct EditorFile {
    const char* name;
    const char* path;  // with {0} in place of the name

    // Calls `read` for each record in its order; never without a file. A file of which a part can't be read
    // is renamed, so that the next save doesn't overwrite it, and the designer is told.
    void Load(const std::function<void(const JsonValue&)>& read) const;
    // Writes the file whole or not at all. Tells whether it was written.
    bool Save(const JsonValue& records) const;
    // Writes two files that belong together: both or none, even if the editor is killed meanwhile.
    static bool SaveBoth(const EditorFile& first, const JsonValue& firstRecords, const EditorFile& second,
                         const JsonValue& secondRecords);
    // Tells the designer whether the file was saved, and returns isSaved.
    static bool TellSaved(bool isSaved);

  private:
    // Finishes a SaveBoth that was interrupted.
    static void FinishSave();
    void SetAside() const;
};

// The records of a list, each as `write` writes it.
template <class List, class Write>
JsonValue ArrayOf(const List& list, Write write) {
    JsonValue array = JsonValue::Array();
    for (const auto& entry : list) array.Add(write(entry));
    return array;
}

}  // namespace lordward
