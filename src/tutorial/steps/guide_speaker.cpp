/*
 * Fills a speaker's name and picture from a step, and puts the player's name into texts. Show
 * looks for a texture first; if there is none, the image is read as the number of a model, which
 * is placed at mHead. The parts are optional, and a missing one is left out.
 */
#include "tutorial/steps/guide_speaker.h"

#include <algorithm>

#include "config/language_tool.h"
#include "engine/stage/animator.h"
#include "foundation/qz_utility.h"
#include "heroes/player_main_hero_info.h"
#include "model_entity.pb.h"
#include "player/player_info.h"
#include "player/player_manager.h"
#include "player_main_hero_entity.pb.h"
#include "ui/display/icon_atlases.h"
#include "ui/models/view_manager.h"

namespace lordward {

REGISTER_COMPONENT(GuideSpeaker);

namespace {

constexpr int boy = 1000;

int LordId() {
    const PlayerMainHeroInfo* lord = PlayerManager::Instance().GetPlayerMainHeroInfo();
    return lord ? lord->id : 0;
}

// Until the player has a name, the name of his main hero's row stands in. Without a row the result
// is empty.
std::string PlayerName() {
    const std::string& name = PlayerInfo::Instance().Name;
    const auto* row = PlayerManager::Instance().GetCurMainHeroConfig();
    return name.empty() && row ? LanguageTool::GetText(row->Name()) : name;
}

}  // namespace

void GuideSpeaker::Show(const GuideStepEntity& step) {
    if (mTitleName) {
        mTitleName->SetColor({0, 1, 246 / 255.0f, 1});
        if (IsPlayer(step)) mTitleName->SetText(PlayerName());
        // Comes after the player's name, so a speaker name given in the step wins over it.
        if (!step.SpeakerName().empty()) mTitleName->SetText(LanguageTool::GetText(step.SpeakerName()));
    }
    if (!mTexture) return;
    // For the player, id 1000 gives "manlord"; any other id, also the 0 for no lord, gives
    // "wmanlord".
    const std::string image = !IsPlayer(step) ? step.Image() : LordId() == boy ? "manlord" : "wmanlord";
    const bool isThere = GameUtil::SetTexture(mTexture.Get(), image) != nullptr;
    mTexture->Owner()->SetActive(isThere);
    if (isThere) FitPicture();
    if (!isThere && !image.empty()) ShowModel(image);
}

// Makes the picture as large as its place allows.
void GuideSpeaker::FitPicture() {
    const Vector2 room = mTexture->Size(), natural = mTexture->NaturalSize();
    // The smaller ratio keeps the proportions and fits both sides: 600 x 400 in a room of 300 x
    // 400 is scaled by 0.5 to 300 x 200.
    mTexture->SetSize(natural * std::min(room.x / natural.x, room.y / natural.y));
}

void GuideSpeaker::ShowModel(const std::string& image) {
    const int id = QZUtility::ParseStringToInt(image);
    const ModelEntity* row = ViewManager::Instance().GetModelConfigById(id);
    SceneObject* model =
        row && mHead ? ViewManager::Instance().CreateUIModel(id, mHead.Get(), 1, "UI", "Hero") : nullptr;
    if (!model) return;
    model->SetLocalScale(Vector3(row->ModelScale()));
    // With unscaled time the model keeps moving even when the game's time is stopped.
    if (auto* animator = model->GetBelow<Animator>()) animator->unscaledTime = true;
}

void GuideSpeaker::SlideIn(int side) {
    constexpr float seconds = 0.25f, way = 500;
    if (!mTexture) return;
    const Vector3 place = mTexture->Owner()->LocalPosition();
    // Starts 500 units to the side and moves back to the place read above: for side -1 and x = 0,
    // from -500 to 0.
    mTexture->Owner()->SetLocalPosition(place + Vector3(float(side) * way, 0, 0));
    TweenPosition::Begin(mTexture, seconds, place).curve = "out";
    if (!mTitleName) return;
    mTitleName->SetAlpha(0);
    TweenAlpha::Begin(mTitleName, seconds, 1);
}

std::string GuideSpeaker::TextOf(const std::string& key) {
    constexpr std::string_view place = "(player_name)";
    std::string text = LanguageTool::GetText(key);
    const std::string name = PlayerName();
    // The search goes on behind the inserted name. Otherwise a name that contains "(player_name)"
    // itself would be replaced without end.
    for (auto at = text.find(place); at != text.npos; at = text.find(place, at + name.size())) {
        text.replace(at, place.size(), name);
    }
    return text;
}

}  // namespace lordward
