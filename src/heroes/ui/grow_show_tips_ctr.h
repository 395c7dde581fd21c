// A note above everything that tells what has just grown, and closes by itself. A new note replaces the last
// one. It covers only the window's title, so that the changes can be seen below.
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

    // Changes that aren't attributes: pairs of a name and a value.
    using Lines = std::vector<std::pair<std::string, std::string>>;
    static void CreateByLines(const std::string& title, const Lines& lines);
    // Shows the changes that round to more than 0, and further lines below them.
    static void CreateByAttr(const std::string& title, const std::vector<AttributeChange>& changes = {},
                             const Lines& others = {});
    static void CreateByAttr(const std::string& title, const BattlePropList& list);
    // Shows by how much each attribute has grown: of lists, of maps by attribute, and of a hero.
    static void CreateByAttr(const std::string& title, const BattlePropList& old, const BattlePropList& now);
    static void CreateByAttr(const std::string& title, const std::map<int, float>& old,
                             const std::map<int, float>& now);
    static void CreateByAttr(const std::string& title, const HeroInfo& old, const HeroInfo& now);
    // Shows a hero's new level.
    static void CreateByHero(const HeroInfo& old, const HeroInfo& now);
    static void CreateUpLv(const std::string& title, int level);
    static void CreateBySkillUnlock(int skillId);
    // Shows the new highest level of an artifact.
    static void CreateArtifactBreach(int oldMaxLevel, int maxLevel, const std::string& title = "",
                                     const std::string& text = "");
    // Shows a new potential of a piece of equipment, and by how much it is better than the one before, if
    // there was one.
    static void CreateEquipPotentialActive(const EquipDevourEntity& now, const EquipDevourEntity* old);
    // Closes the note early, when something else is to be shown.
    static void Close();

  private:
    static void Show(const std::string& title, const std::string& what, const std::string& sprite);

    static inline Ref<GrowShowTipsCtr> growShowTipsCtr_;
};

}  // namespace lordward
