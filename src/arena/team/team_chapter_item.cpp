/*
 * Shows one team copy on the wheel: SetInfo fills it from a table row, PutTo places it at once,
 * and MoveTo slides it there. Both take position, size and opacity from one table indexed by
 * Place. SetInfo has to come first, because SetStatus reads the isOpen_ that it stores.
 */
#include "arena/team/team_chapter_item.h"

#include <algorithm>

#include "arena/team/team_chapter_manager.h"
#include "foundation/text_format.h"
#include "team_chapter_entity.pb.h"

namespace lordward {

REGISTER_COMPONENT(TeamChapterItem);

namespace {

constexpr float seconds = 0.25f;

struct Stand {
    Vector3 position;
    float scale, alpha;
    int offset;
};
// In the order of Place. The far places have scale 0, so a copy can change from one end to the
// other unseen.
const Stand stands[] = {{{0, 0, 0}, 1, 1, 0},
                        {{416, -10, 0}, 0.8f, 0.45f, 1},
                        {{832, -10, 0}, 0, 0.45f, 2},
                        {{-832, -10, 0}, 0, 0.45f, -2},
                        {{-416, -10, 0}, 0.8f, 0.45f, -1}};

}  // namespace

int TeamChapterItem::OffsetOf(int place) { return stands[place].offset; }

void TeamChapterItem::SetInfo(const TeamChapterEntity& row) {
    const TeamChapterManager& teams = TeamChapterManager::Instance();
    isOpen_ = TeamChapterManager::IsOpenTime(row);
    bossIcon->SetTexture(FormatText("teamChapterBoss_{0}", row.Id()));
    bossIcon->SetLook(isOpen_ ? Look::Normal : Look::Grey);
    copyName->SetTextKey(row.Name());
    nameBg->SetLook(isOpen_ ? Look::Normal : Look::Grey);
    // Kept at 0 or above: with a battleCount of 2 and 3 taken, 2 - 3 = -1 is shown as 0/2.
    const int left = std::max(row.BattleCount() - teams.GetTeamChapterAwardCountInfo(row.Id()), 0);
    battleCount->SetText(FormatText("{0}/{1}", left, row.BattleCount()));
}

void TeamChapterItem::PutTo(int place) {
    Owner()->SetLocalPosition(stands[place].position);
    Owner()->SetLocalScale(Vector3(stands[place].scale));
    TweenAlpha::Begin(Owner(), 0, stands[place].alpha);
    SetStatus(place);
}

void TeamChapterItem::MoveTo(int place, Callback<void()> onOver) {
    selectObj->SetActive(false);
    TweenScale::Begin(Owner(), seconds, Vector3(stands[place].scale));
    TweenAlpha::Begin(Owner(), seconds, stands[place].alpha);
    // The three tweens last equally long, so the end of this one stands for the arrival.
    TweenPosition::Begin(Owner(), seconds, stands[place].position)
        .onFinished.Set(Bind(this, [this, place, onOver = std::move(onOver)] {
            SetStatus(place);
            onOver();
        }));
}

void TeamChapterItem::SetStatus(int place) {
    selectObj->SetActive(place == Centre && isOpen_);
    lockObj->SetActive(!isOpen_);
}

}  // namespace lordward
