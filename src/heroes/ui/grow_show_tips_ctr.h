// What has just grown, in a note above everything that goes by itself. A new one takes the place of the last.
// It lies over the window's name: what has changed can be seen below.
//
//     GrowShowTipsCtr::CreateByAttr(LanguageTool::GetText("grow_show_fate_unlock"), fate.AddBattleProp());
#pragma once

#include <map>
#include <string>
#include <utility>
#include <vector>

#include "config/value_lists.h"
#include "engine/ui/widgets.h"

class EquipDevourEntity;

namespace lordward {

struct HeroInfo;

struct AttributeChange {
    int attr = 0;
    float value = 0;
};

class GrowShowTipsCtr : public Component {
  public:
    static constexpr const char* PATH = "GrowShowTips";

    Ref<Label> text;
    Ref<Sprite> icon, note;
    Ref<TweenAlpha> ta;
    Ref<TweenScale> ts;
    FIELDS(Component, text, icon, note, ta, ts)

    // What isn't counted in attributes: pairs of a name and a value.
    using Lines = std::vector<std::pair<std::string, std::string>>;
    static void CreateByLines(const std::string& title, const Lines& lines);
    // Changes that round to more than 0 are shown, and what else there is to tell below them.
    static void CreateByAttr(const std::string& title, const std::vector<AttributeChange>& changes = {},
                             const Lines& others = {});
    static void CreateByAttr(const std::string& title, const BattlePropList& list);
    // By how much each attribute is more than it was: of lists, of maps by attribute, and of a hero.
    static void CreateByAttr(const std::string& title, const BattlePropList& old, const BattlePropList& now);
    static void CreateByAttr(const std::string& title, const std::map<int, float>& old,
                             const std::map<int, float>& now);
    static void CreateByAttr(const std::string& title, const HeroInfo& old, const HeroInfo& now);
    // A hero's new level.
    static void CreateByHero(const HeroInfo& old, const HeroInfo& now);
    static void CreateUpLv(const std::string& title, int level);
    static void CreateBySkillUnlock(int skillId);
    // An artifact may grow beyond its last level.
    static void CreateArtifactBreach(int oldMaxLevel, int maxLevel, const std::string& title = "",
                                     const std::string& text = "");
    // A piece of equipment has a new potential, after the one of the level below if there is one.
    static void CreateEquipPotentialActive(const EquipDevourEntity& now, const EquipDevourEntity* old);
    // Before its time: something else is shown now.
    static void Close();

  private:
    static void Show(const std::string& title, const std::string& what, const std::string& sprite);

    static inline Ref<GrowShowTipsCtr> growShowTipsCtr_;
};

}  // namespace lordward
