/*
 * Finds the atlas that holds an icon, swaps sprites between coloured and grey atlases, and puts
 * large pictures on texture views. CheckSprite starts the search when the sprite's picture is
 * missing, SearchAnotherAtlas walks the candidate paths, and MatchAtlas applies the first one that
 * has the picture. The grey swap works on names alone: an atlas ending in "Atlas" has its twin
 * under the same stem with "GrayAtlas".
 */
#include "ui/display/icon_atlases.h"

#include "engine/core/scene_object.h"
#include "engine/graphics/picture_table.h"
#include "engine/ui/sprite.h"
#include "engine/ui/texture_view.h"
#include "foundation/qz_debug.h"
#include "foundation/text_format.h"
#include "ui/display/item_texts.h"
#include "ui/resources/res_binder_manage.h"

namespace lordward::GameUtil {

namespace {

constexpr std::string_view atlasSign = "Atlas", grayAtlasSign = "GrayAtlas";

// The part must not be empty, because an empty one would be found again forever.
std::string Without(std::string text, std::string_view part) {
    for (std::size_t at; (at = text.find(part)) != text.npos;) text.erase(at, part.size());
    return text;
}

// Without a slash, rfind gives npos, which wraps to 0 when 1 is added, so the whole text comes
// back.
std::string LastPart(const std::string& path) { return path.substr(path.rfind('/') + 1); }

bool IsHead(int id) { return (id >= 7000 && id <= 7999) || (id >= 70000 && id <= 89999); }

// Gives the sprite another atlas; nothing changes when there is no such atlas.
void Switch(Sprite* sprite, const std::string& atlas) {
    if (!ResBinderManage::GetResBinderManage(atlas).empty()) sprite->SetAtlas(atlas);
}

}  // namespace

// The lists are built once and live until the program ends, so callers may hold on to the
// reference. Head ids are decided first, whatever isBig says, and isGray has no effect on small
// items.
const std::vector<std::string>& GetIconAtlasPaths(int id, bool isBig, bool isGray) {
    using Paths = std::vector<std::string>;
    static const Paths heads{"Atlas/GUI/HeadIcon/HeadIconAtlas"};
    static const Paths greyHeads{"Atlas/GUI/HeadIcon/HeadIconGrayAtlas"};
    static const Paths items{"Atlas/GUI/Item/ItemAtlas"};
    static const Paths bigItems{"Atlas/GUI/ItemBig/ItemBigAtlas", "Atlas/GUI/ItemBig1/ItemBig1Atlas",
                                "Atlas/GUI/ItemBig2/ItemBig2Atlas", "Atlas/GUI/ItemBig3/ItemBig3Atlas"};
    static const Paths greyBigItems{
        "Atlas/GUI/ItemBig/ItemBigGrayAtlas", "Atlas/GUI/ItemBig1/ItemBig1GrayAtlas",
        "Atlas/GUI/ItemBig2/ItemBig2GrayAtlas", "Atlas/GUI/ItemBig3/ItemBig3GrayAtlas"};
    if (IsHead(id)) return isGray ? greyHeads : heads;
    if (!isBig) return items;
    return isGray ? greyBigItems : bigItems;
}

void CheckSprite(Sprite* icon, int itemType) {
    if (icon && !icon->HasSprite(icon->SpriteName())) SearchAnotherAtlas(icon, itemType, icon->Atlas());
}

// The excluded atlas also tells which list to search: "ItemBig1Atlas" leads to the big atlases and
// skips its own entry. Sprites carry the bare atlas name, hence the comparison with the last part
// of the path. Without a match the icon stays as it was.
void SearchAnotherAtlas(Sprite* icon, int itemType, std::string_view excludeAtlas) {
    for (const std::string& path : GetIconAtlasPaths(itemType, IsBigIcon(excludeAtlas), false)) {
        if (LastPart(path) != excludeAtlas && MatchAtlas(icon, itemType, path)) return;
    }
}

bool MatchAtlas(Sprite* icon, int itemType, const std::string& atlasPath) {
    std::string name = GetItemIconOfId(itemType);
    // The made-up name serves rows whose icon is empty. An unknown item yields "null", which is
    // looked up as it stands.
    return MatchAtlas(icon, name.empty() ? "item_" + std::to_string(itemType) : name, atlasPath);
}

bool MatchAtlas(Sprite* icon, const std::string& name, const std::string& atlasPath) {
    std::string atlas = LastPart(atlasPath);
    if (!Pictures().Has(name, atlas)) return false;
    icon->SetSprite(atlas, name);
    return true;
}

void SetGrayAtlas(Sprite* sprite) {
    const std::string& atlas = sprite->Atlas();
    // A sprite without an atlas has no twin to switch to, so its look is changed instead.
    if (atlas.empty()) {
        sprite->SetLook(Look::Grey);
    } else if (atlas.find(grayAtlasSign) == atlas.npos) {
        // "HeadIconAtlas" is cut to "HeadIcon" and becomes "HeadIconGrayAtlas". The check above
        // keeps a grey name from getting a second "Gray".
        Switch(sprite, Without(atlas, atlasSign) + std::string(grayAtlasSign));
    }
}

void SetAtlas(Sprite* sprite) {
    const std::string& atlas = sprite->Atlas();
    if (atlas.empty()) {
        sprite->SetLook(Look::Normal);
    } else if (atlas.find(grayAtlasSign) != atlas.npos) {
        Switch(sprite, Without(atlas, grayAtlasSign) + std::string(atlasSign));
    }
}

void SetSpriteState(Sprite* sprite, bool isGray) {
    if (!sprite) return;
    isGray ? SetGrayAtlas(sprite) : SetAtlas(sprite);
}

TextureView* SetTexture(SceneObject* object, const std::string& name, bool isMakePixelPerfect) {
    return object ? SetTexture(object->Get<TextureView>(), name, isMakePixelPerfect) : nullptr;
}

TextureView* SetTexture(TextureView* view, const std::string& name, bool isMakePixelPerfect) {
    // An empty name counts as a failure and does not clear the picture that is shown.
    if (!view || name.empty()) return nullptr;
    if (!view->SetTexture(name)) {
        QZDebug::Log(FormatText("加载tex资源{0}失败", name));
        return nullptr;
    }
    if (isMakePixelPerfect) view->TakeNaturalSize();
    return view;
}

TextureView* SetIconTexture(SceneObject* object, const std::string& name, bool isGray) {
    TextureView* view = SetTexture(object, name);
    if (!view) return nullptr;
    // Both values are written on every success, so a view that last showed a grey icon returns to
    // normal. After a failed load neither is touched.
    view->SetColor(kWhite);
    view->SetLook(isGray ? Look::Grey : Look::Normal);
    return view;
}

TextureView* GetTeamChapterBossIcon(TextureView* view, int chapterId) {
    return SetTexture(view, FormatText("teamChapterBoss_{0}", chapterId));
}

}  // namespace lordward::GameUtil
