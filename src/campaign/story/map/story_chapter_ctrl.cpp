/*
 * Fills one page of the story map and places the lord on it. SetStoryChapterMap takes the rows for
 * the chosen level, lets each item draw itself and then asks it whether it is the current one;
 * that item's position is where the lord goes. Items are kept and reused from page to page. The
 * background's height is adjusted separately, after the frame's other work.
 */
#include "campaign/story/map/story_chapter_ctrl.h"

#include <algorithm>

#include "campaign/story/map/story_map_choose_item.h"
#include "campaign/story/story_manager.h"
#include "engine/ui/interface.h"
#include "engine/ui/panel.h"
#include "player/player_manager.h"
#include "story_chapter_entity.pb.h"

namespace lordward {

REGISTER_COMPONENT(StoryChapterCtrl);
REGISTER_COMPONENT(StoryItemEffect);

namespace {

// A missing picture leaves the old one in place.
void ShowPicture(Sprite& view, const std::string& name) {
    if (view.HasSprite(name)) view.SetSprite(name);
}

}  // namespace

void StoryChapterCtrl::SetStoryChapterMap(int chapterId) {
    const StoryManager& story = StoryManager::Instance();
    const auto rows = story.GetStoryChapterConfigList(chapterId, story.curChapterLevel);
    // A chapter without rows falls back to picture 1.
    const std::string icon = std::to_string(rows.empty() ? 1 : rows.front()->Icon());
    ShowPicture(*bg, "map_" + icon);
    ShowPicture(*bgLine, "mapLine_" + icon);

    const SceneObject* current = nullptr;
    for (std::size_t i = 0; i < rows.size(); ++i) {
        // The list grows and never shrinks: going from 7 places to 10 makes 3 copies, and going
        // back to 7 hides those 3 in the loop below.
        if (i == items_.size()) {
            items_.push_back(itemPre->Copy(parent.Get())->Get<StoryMapChooseItem>());
        }
        items_[i]->Owner()->SetActive(true);
        items_[i]->Init(*rows[i]);
        // Asked after Init, because IsCurrent reads the row that Init has just stored.
        if (items_[i]->IsCurrent()) current = items_[i]->Owner();
    }
    for (std::size_t i = rows.size(); i < items_.size(); ++i) items_[i]->Owner()->SetActive(false);
    current ? effect->SetPosition(current->LocalPosition()) : effect->Hide();
}

// On a tablet the land reaches further up and down; road and places stay where they are.
void StoryChapterCtrl::OnLateFrame() {
    const float height = Interface::Area().Height();
    // Once the picture has been stretched, this test ends the later frames early. The height is
    // never reduced.
    if (height <= bg->Height()) return;
    bg->SetHeight(height);
    auto* window = Owner()->GetAbove<Panel>();
    window->SetClipRegion({0, 0}, {window->ClipSize().x, height});
}

void StoryItemEffect::SetPosition(Vector3 position) {
    // The model is made at the first placing and kept; later calls just move it.
    if (modelPos->Children().empty()) PlayerManager::Instance().GetMainModel(modelPos.Get(), 30, "UI");
    Owner()->SetActive(true);
    Owner()->SetLocalPosition(position);
}

void StoryItemEffect::ShowOpenEffect() {
    // A hidden lord, on a page without the current battle, gets no effect.
    if (!Owner()->IsActive()) return;
    modelPos->SetActive(false);
    StartRoutine(Appear());
}

Routine StoryItemEffect::Appear() {
    // The lord stays hidden for 0.3 seconds, then appears under the full flash, which fades in 0.9
    // seconds. Real time is used, so a changed game speed doesn't matter.
    co_await RealSeconds(0.3f);
    modelPos->SetActive(true);
    openEffect->SetAlpha(1);
    TweenAlpha::Begin(openEffect, 0.9f, 0);
}

}  // namespace lordward
