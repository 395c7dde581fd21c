/*
 * Lists the player's battle records as sentences and asks the server for a recording when a row's
 * button is clicked. The records stay in ScoreArenaManager: the window takes their number for the
 * list, and each cell then looks up its entry by index.
 */
#include "arena/score/score_arena_record_ctrl.h"

#include "arena/score/score_arena_manager.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/text_format.h"
#include "foundation/time_utility.h"
#include "net/ask.h"
#include "net/codes/arena.h"
#include "vorn_score_arena_record_datas.pb.h"

namespace lordward {

REGISTER_COMPONENT(ScoreArenaRecordItem);
REGISTER_COMPONENT(ScoreArenaRecordCtrl);

// An entry's type tells whether the player has challenged an opponent (0) or was challenged (1).
std::string ScoreArenaRecordItem::Sentence(const VornScoreArenaRecordEntity& entry) {
    // An unknown type has no sentence. Init still shows the battle's id and time for it.
    if (entry.type() < 0 || entry.type() > 1) return "";
    // Type and result give the text's number: 1 and 2 for a challenge won or not won by the
    // player, 3 and 4 for one he received. An iswin other than 1 counts as not won.
    const int key = 2 * entry.type() + (entry.iswin() == 1 ? 1 : 2);
    const std::string name = entry.battleareaid() == 0
                                 ? entry.battlename()
                                 : FormatText("S{0} {1}", entry.battleareaid(), entry.battlename());
    const std::string division = ScoreArenaManager::Instance().DivisionName(entry.battlescore());
    // A gain needs its plus sign added, while a loss brings its own minus: 12 becomes "+12", -8
    // stays "-8".
    return LanguageTool::GetText(FormatText("score_arena_record_log_{0}", key), name,
                                 FormatText("{0} {1}", division, entry.battlescore()),
                                 FormatText(entry.deltascore() > 0 ? "+{0}" : "{0}", entry.deltascore()));
}

void ScoreArenaRecordItem::Init(const VornScoreArenaRecordEntity& entry) {
    msg->SetText(Sentence(entry) + LanguageTool::GetText("battle_id_format", entry.id()));
    timeLab->SetText(TimeUtility::GetTimeShortText(entry.createdat()));
    // The id is copied because the entry is just a reference and may be gone by the time of the
    // click.
    BindClick(button, [id = entry.id()] { AskWithMask(NetProtocol::ON_RECORD_SCORE_ARENA, {{"id", id}}); });
}

void ScoreArenaRecordCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&ScoreArenaRecordCtrl::End>(this));
}

void ScoreArenaRecordCtrl::ShowData() {
    const int count = ScoreArenaManager::Instance().GetRecordDatas().scorearenalogs_size();
    nullObj->SetActive(count == 0);
    list->Show(
        [](SceneObject* cell, int index) {
            const auto& entries = ScoreArenaManager::Instance().GetRecordDatas().scorearenalogs();
            // The records are read again for each cell and may by then be fewer than the count
            // given to the list. A cell past the end is left as it is.
            if (index < entries.size()) cell->Get<ScoreArenaRecordItem>()->Init(entries[index]);
        },
        count);
}

}  // namespace lordward
