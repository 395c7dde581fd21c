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
    const char* path;  // with {0} for the name

    // Hands out the records in their order; nothing without a file. If some of it can't be read, the file is
    // set aside under another name, and the designer hears of it: the next save doesn't take its place.
    void Load(const std::function<void(const JsonValue&)>& read) const;
    // Whole or not at all. Tells whether it was written.
    bool Save(const JsonValue& records) const;
    // Two files that belong together: both are written or none, also when the editor is killed meanwhile.
    static bool SaveBoth(const EditorFile& first, const JsonValue& firstRecords, const EditorFile& second,
                         const JsonValue& secondRecords);
    // The designer hears whether it was. Returns the same.
    static bool TellSaved(bool isSaved);

  private:
    // Goes on with a SaveBoth that was cut off.
    static void FinishSave();
    void SetAside() const;
};

}  // namespace lordward
