/*
 * Fills one cell of the bar from a unit and the hero's saved growth, and turns the cell into a
 * figure once it is lifted. Init sets up the whole cell and stores the callback, OnSelected hands
 * the cell's object to that callback, and CreateHero then hides the icon and hangs the model below
 * modelPos. ShowBan can also be called alone, since it needs only the unit and the current mode.
 */
#include "battle/ui/deployment/fight_hero_icon.h"

#include "battle/battle_manager.h"
#include "battle/ui/modes/mode_view.h"
#include "config/language_tool.h"
#include "engine/stage/camera.h"
#include "engine/stage/screen.h"
#include "foundation/text_format.h"
#include "hero_entity.pb.h"
#include "heroes/hero_manager.h"
#include "ui/display/game_util.h"
#include "ui/models/view_manager.h"

namespace lordward {

REGISTER_COMPONENT(FightHeroIcon);

namespace {

// The size of a unit of the field on the screen, in units of the interface, in the middle of the field.
float UnitOfField() {
    // Projects the origin and the point one unit to its right, and takes the distance between them
    // on the canvas. If they land at x 480 and 512, a unit is 32 wide. Without a camera the scale
    // is 1.
    const Camera* camera = Camera::Main();
    if (!camera) return 1;
    auto place = [camera](Vector3 point) { return Screen::ToCanvas(Vector2(camera->WorldToScreen(point))); };
    return place({1, 0, 0}).x - place({0, 0, 0}).x;
}

}  // namespace

void FightHeroIcon::Init(std::shared_ptr<Agents> newAgent, SystemDelegate::GoDelegate callBack) {
    agent = std::move(newAgent);
    callBack_ = std::move(callBack);
    // Undoes an earlier CreateHero, so that a cell used again shows its icon and no leftover
    // figure.
    iconObj->SetActive(true);
    modelPos->DestroyChildren();

    // A lent hero's growth comes from the battle. If the battle has none, or the hero isn't lent,
    // the player's own entry is looked up, which may also be missing.
    const HeroInfo* lent = agent->isAssist ? BattleManager::Instance().assistHero() : nullptr;
    const HeroInfo* hero = lent ? lent : HeroManager::Instance().GetHeroInfoById(agent->id);
    assistIcon->SetActive(agent->isAssist);
    icon->SetSprite(agent->icon);
    qualityIcon->SetSprite("icon_" + GameUtil::GetHeroQuality(agent->id));
    damageTypeIcon->SetSprite(GetDamageTypeIcon(agent->damageType));

    const HeroEntity* row = HeroManager::Instance().GetHeroConfigById(agent->id);
    const bool hasCamp = row && ModeView::Current().ShowsCamps();
    campTypeLab->SetText(hasCamp ? GameUtil::GetHeroCampName(row->Camp()) : "");

    // Presence decides, not the value: a time of 0 is still shown as "0s", and only a missing one
    // hides the background.
    const std::optional<int> time = BattleMode::Current().TimeOf(agent->id);
    timeBg->SetActive(time.has_value());
    if (time) timeLab->SetText(FormatText("{0}s", *time));
    const bool isAtBest = BattleMode::Current().HasHighestSkills();
    // An empty HeroInfo replaces the growth when none was found or when the mode gives the highest
    // skills, so the player's own level and stars don't appear there.
    ShowGrowth(hero && !isAtBest ? *hero : HeroInfo());
    ShowBan();
}

void FightHeroIcon::ShowGrowth(const HeroInfo& hero) {
    levelLab->SetText(hero.level > 0 ? std::to_string(hero.level) : "");
    starLab->SetText(GameUtil::GetStarString(hero.starLevel));
    // The gradient is asked for grade 1 at least: 0 becomes 1, while 3 stays 3.
    const int grade = std::max(hero.grade, 1);
    qualityFrame->SetGradient(GameUtil::GetGradienTopColor(grade), GameUtil::GetGradienBottomColor(grade));
}

void FightHeroIcon::ShowBan() {
    // The ban is a text key, and an empty one means that the hero may fight. Each part is set in
    // both cases, so a lifted ban also restores the level and the colour.
    const std::string ban = ModeView::Current().Ban(agent->id);
    blockObj->SetActive(!ban.empty());
    levelLab->Owner()->SetActive(ban.empty());
    if (!ban.empty()) usedLab->SetText(LanguageTool::GetText(ban));
    icon->SetColor(ban.empty() ? kWhite : Rgb(0x7a7a7a));
}

std::string FightHeroIcon::GetDamageTypeIcon(int damageType) {
    switch (damageType) {
        case HeroDamageType::PHYSICAL:
            return "ty_wugong";
        case HeroDamageType::MAGIC:
            return "ty_mogong";
        case HeroDamageType::PHYSICAL_MAGIC:
            return "ty_shuangxiu";
        // Other values give an empty sprite name instead of an error.
        default:
            return "";
    }
}

void FightHeroIcon::OnSelected() { callBack_(Owner()); }

// Needs the unit from Init. The model is scaled by UnitOfField to match the size of units in the
// middle of the field. Without a config row the icon is hidden all the same and no figure appears.
void FightHeroIcon::CreateHero() {
    iconObj->SetActive(false);
    const HeroEntity* row = HeroManager::Instance().GetHeroConfigById(agent->id);
    if (row) ViewManager::Instance().CreateUIModel(row->ModelId(), modelPos.Get(), UnitOfField(), "UI", "");
}

}  // namespace lordward
