/*
 * Draws one battle number and animates it. Init picks a style from the crit flag and the kind, and
 * Show fills both labels, places them and starts Play. From there the motion runs on by itself:
 * Play ends in Rise, and Rise ends in Reclaim, which returns the object to the pool. As objects
 * are used again, each run sets text, colours, sizes, scale and alpha anew.
 */
#include "battle/ui/numbers/harm_value_wnd.h"

#include <cmath>
#include <map>

#include "battle/battle_constants.h"
#include "config/language_tool.h"
#include "ui/pools/entity_mgr.h"

namespace lordward {

REGISTER_COMPONENT(HarmValueWnd);

const HarmValueWnd::Style& HarmValueWnd::StyleOf(bool isCrit, int kind) {
    constexpr Color bonusTop = Rgb(0xff7a5c), bonusBottom = Rgb(0xff3000), bonusRim = Rgb(0x571111);
    constexpr Color reducedTop = Rgb(0x9fd0ff), reducedBottom = Rgb(0x4a9cff), reducedRim = Rgb(0x02285c);
    static const Style plain{kWhite, kWhite, Rgb(0x383838)};
    static const Style crit{Rgb(0xffeb8a), Rgb(0xffa61e), Rgb(0x751e00), 36, "", "battle_hurt_crit"};
    static const std::map<int, Style> styles{
        {DamageShowType::CureHp, {Rgb(0xb4ff6a), Rgb(0x34c900), Rgb(0x0f5b0d), 24, "+"}},
        {DamageShowType::AddAnger, {Rgb(0x8af4ff), Rgb(0x2aa9ff), Rgb(0x0046a4), 24, "+"}},
        {DamageShowType::DamageBouns, {bonusTop, bonusBottom, bonusRim, 26, "", "battle_damage_bouns"}},
        {DamageShowType::physicalDamageBouns,
         {bonusTop, bonusBottom, bonusRim, 26, "", "physical_damage_bouns"}},
        {DamageShowType::magicDamageBouns, {bonusTop, bonusBottom, bonusRim, 26, "", "magic_damage_bouns"}},
        {DamageShowType::DamageReduce,
         {reducedTop, reducedBottom, reducedRim, 22, "", "battle_damage_reduce"}},
        {DamageShowType::physicalDamageReduce,
         {reducedTop, reducedBottom, reducedRim, 22, "", "physical_damage_reduce"}},
        {DamageShowType::magicDamageReduce,
         {reducedTop, reducedBottom, reducedRim, 22, "", "magic_damage_reduce"}},
    };
    // A crit wins over the kind, so a critical CureHp gets the crit colours and no plus sign. A
    // kind without an entry falls back to the plain style.
    if (isCrit) return crit;
    const auto found = styles.find(kind);
    return found == styles.end() ? plain : found->second;
}

void HarmValueWnd::SetLabFont(Label& label, const Style& style, const std::string& text) {
    label.SetGradient(style.top, style.bottom);
    label.SetEffect(TextEffect::Outline, style.outline, style.size > 30 ? 3 : 2);
    label.SetFontSize(style.size);
    label.SetText(text);
}

void HarmValueWnd::Init(float value, bool isCrit, int kind) {
    // Halves round away from zero: 12.5 shows as 13, and 0.4 as 0.
    Show(StyleOf(isCrit, kind), std::to_string(std::lround(value)), isCrit);
}

void HarmValueWnd::Show(const Style& style, const std::string& number, bool isCrit) {
    SetLabFont(*valueLab, style, style.sign + number);
    // An empty key gives an empty text, by which Gap knows that there is no word.
    SetLabFont(*tipLab, style, *style.tipKey ? LanguageTool::GetText(style.tipKey) : "");
    // Overrides the size that SetLabFont has just set; a crit's word gets 25.2 beside digits of
    // 36. It must come before PutSideBySide, which measures the texts.
    tipLab->SetFontSize(style.size * 0.7f);
    PutSideBySide();
    Play(isCrit);
}

float HarmValueWnd::Gap() const { return tipLab->Text().empty() ? 0 : 6; }

Vector2 HarmValueWnd::Size() const {
    const Vector2 number = valueLab->TextSize();
    return {tipLab->TextSize().x + Gap() + number.x, number.y};
}

// Puts the word before the number, and centres both together.
void HarmValueWnd::PutSideBySide() {
    // The point where word and number meet. With a word 40 wide and a number 60 wide it is -10:
    // the word ends at -13, the number starts at -7, and together they reach from -53 to 53. This
    // needs the word anchored at its right edge and the number at its left.
    const float border = (tipLab->TextSize().x - valueLab->TextSize().x) / 2;
    tipLab->Owner()->SetLocalPosition({border - Gap() / 2, 0, 0});
    valueLab->Owner()->SetLocalPosition({border + Gap() / 2, 0, 0});
}

// The number jumps up, jumps once more a little, and fades.
void HarmValueWnd::Play(bool isCrit) {
    // A pooled object may still carry tweens of its last use, which would work against the new
    // ones.
    motion_.Stop();
    fade_.Stop();
    SetAlpha(1);
    SceneObject* object = Owner();
    object->SetLocalScale(Vector3(0.6f));
    motion_ = Tween::Sequence()
                  .Then(Tween::ScaleTo(object, 1.8f, 0.1f).Eased(Ease::Out))
                  .Then(Tween::ScaleTo(object, 1, 0.1f))
                  .Then(Tween::ScaleTo(object, 1.2f, isCrit ? 0.2f : 0.1f))
                  .Then(Tween::ScaleTo(object, 1, 0.1f))
                  .OnDone(Bind<&HarmValueWnd::Rise>(this));
}

void HarmValueWnd::Rise() {
    // The delay and the fade add up to 0.4 seconds, the length of the rise, so the number is gone
    // when it arrives.
    fade_ = Tween::Number(1, 0, 0.15f, Bind<&HarmValueWnd::SetAlpha>(this), this).Delay(0.25f);
    motion_ = Tween::HeightTo(Owner(), Owner()->LocalPosition().y + 54, 0.4f)
                  .Eased(Ease::In)
                  .OnDone(Bind<&HarmValueWnd::Reclaim>(this));
}

void HarmValueWnd::SetAlpha(float alpha) {
    valueLab->SetAlpha(alpha);
    tipLab->SetAlpha(alpha);
}

void HarmValueWnd::Reclaim() {
    // The fade may not have ended when the rise does. It is stopped so that it can't change the
    // alpha of an object already back in the pool.
    fade_.Stop();
    EntityMgr::ReclaimObject(ConstantPrefab::HarmValueWnd, Owner());
}

}  // namespace lordward
