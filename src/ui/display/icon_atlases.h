// Which atlas holds an icon, and the grey twins of atlases.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace lordward {
class SceneObject;
class Sprite;
class TextureView;
}  // namespace lordward

namespace lordward::GameUtil {

// The paths of the atlases that may hold the icon of an item, the likeliest first.
const std::vector<std::string>& GetIconAtlasPaths(int id, bool isBig, bool isGray);
inline bool IsBigIcon(std::string_view atlas) {
    return atlas.find("Big") != atlas.npos || atlas.find("Head") != atlas.npos;
}
inline bool IsGrayIcon(std::string_view atlas) { return atlas.find("Gray") != atlas.npos; }
inline bool IsHeroKanpsackItem(int id) { return id >= 70000 && id <= 79999; }

// Moves a sprite whose atlas doesn't hold its picture to the atlas that has the item's icon.
void CheckSprite(Sprite* icon, int itemType);
void SearchAnotherAtlas(Sprite* icon, int itemType, std::string_view excludeAtlas);
bool MatchAtlas(Sprite* icon, int itemType, const std::string& atlasPath);
bool MatchAtlas(Sprite* icon, const std::string& name, const std::string& atlasPath);

// Greys a sprite, and back. A sprite of an atlas needs the atlas' grey twin, which not every atlas has.
void SetGrayAtlas(Sprite* sprite);
void SetAtlas(Sprite* sprite);
void SetSpriteState(Sprite* sprite, bool isGray);

// Shows a large picture on an object that has a texture; when there is no such picture, the old one stays and
// the result is none.
TextureView* SetTexture(SceneObject* object, const std::string& name, bool isMakePixelPerfect = false);
TextureView* SetTexture(TextureView* view, const std::string& name, bool isMakePixelPerfect = false);
TextureView* SetIconTexture(SceneObject* object, const std::string& name, bool isGray);
TextureView* GetTeamChapterBossIcon(TextureView* view, int chapterId);

}  // namespace lordward::GameUtil
