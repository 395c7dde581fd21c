#pragma once

#include <vector>

#include "battle/ui/results/film_reward.h"
#include "battle/ui/window/count_down_start.h"
#include "engine/ui/widgets.h"
#include "heroes/hero_item_ctrl.h"

namespace lordward {

class JsonValue;

// A victory: stars, experience and rewards, which appear one after the other, the hero who has dealt the most
// damage, and the buttons that lead on.
class BattleWinWnd : public Component {
  public:
    Ref<SceneObject> starRow, levelRow;
    std::vector<Ref<Sprite>> stars;
    std::vector<Ref<SceneObject>> starsEffect;
    Ref<Label> lv, lvExpLab;
    Ref<Slider> expSlider;
    Ref<SceneObject> rewardContainer;
    Ref<Grid> grid, btnGrid;
    Ref<SceneObject> restartBtn, battleStatisticsBtn, goOnBtn, quitGameBtn, freePlace;
    Ref<Label> modeLab;  // a text of the kind of battle (ModeView::ResultText)
    Ref<HeroItemCtrl> topKingHero;
    Ref<Label> topKingHeroHurtValue;
    Ref<SceneObject> mainLineBackBtn;
    Ref<FilmReward> adObj;
    Ref<CountDownStart> autoBattleNextLab;
    FIELDS(Component, starRow, levelRow, stars, starsEffect, lv, lvExpLab, expSlider, rewardContainer, grid,
           btnGrid, restartBtn, battleStatisticsBtn, goOnBtn, quitGameBtn, freePlace, modeLab, topKingHero,
           topKingHeroHurtValue, mainLineBackBtn, adObj, autoBattleNextLab)

    void Init(const JsonValue& data);
    // Lets stars and rewards appear. Called once, when the window can be seen.
    void Play();

    void BattleStatictics();
    void BackToMainScene();

  private:
    void ShowButtons();
    void ShowLevel();
    void ShowTopHero();
    void InitReward(const JsonValue& rewards);
    std::string ModeText(const JsonValue& data) const;
    void SetStar(int count);
    void SetEffect(std::size_t star);
    Routine Arrive();
    Routine Advise();

    int starNum_ = 0;
    float expPart_ = 0;
};

}  // namespace lordward
