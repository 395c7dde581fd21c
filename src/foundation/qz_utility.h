// Small helpers of all panels and managers: texts, colours, encodings, and the scene tree.
#pragma once

#include <glm/fwd.hpp>
#include <span>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/core/random.h"
#include "foundation/text_format.h"

namespace lordward {

class Camera;
class JsonValue;
class SceneObject;
class Target;
struct Color;
struct DateTime;
struct Ray;

class QZUtility {
  public:
    // As FormatText, but a text that can't be put together is logged and comes out empty.
    template <class... Args>
    static std::string Format(std::string_view format, const Args&... args) {
        std::initializer_list<TextArgument> list = {TextArgument(args)...};
        return FormatList(format, {list.begin(), list.size()});
    }
    static std::string Format(std::string_view format, const std::vector<std::string>& args);
    static std::string DialogFormat(std::string_view text, std::string_view replaceTxt);
    static std::string DailogFormat(std::string_view text, const std::vector<std::string>& replaceTxts);

    // The width of a text on the screen, by which names and chat lines are limited: a character above U+00FF
    // counts two, any other one.
    static int GetStringByteCounts(std::string_view text);
    // The longest beginning of a text that fits into a width. With isCutRear, a tag in brackets that was cut
    // open is dropped.
    static std::string CutByteString(std::string_view text, int len, bool isCutRear);
    // The part of a text from the width startIndex on.
    static std::string CutByteString(std::string_view text, int startIndex, int len);
    // As GetStringByteCounts, but characters from U+0080 on count two.
    static int CalStandardLength(std::string_view text);
    // As GetStringByteCounts, but only Chinese characters count two.
    static int GetNameLength(std::string_view text);
    static bool IsOnlyChar(std::string_view text);

    // The status of a reply; 0 when it has none.
    static int GetStatusCode(const JsonValue& json);
    // Replaces the tags of a server's text, such as "[mail:item_name_1001]", by the texts of their keys.
    static std::string CutString(std::string_view text);
    static std::string GetCutLanguage(std::string_view tag);

    // A text that can't be encoded or decoded comes back as it was.
    static std::string EncodeBase64(std::string_view text);
    static std::string DecodeBase64(std::string_view text);
    static std::string UrlEncode(std::string_view text);
    // Takes straight double quotes, and white space at both ends, out of typed text.
    static std::string EscapeSpecialString(std::string_view text);

    // A colour as "RRGGBBAA", and back; reading ignores the digits after the first six.
    static std::string ColorToHex(const Color& color);
    static Color HexToColor(std::string_view hex);

    static int DoubleToInt(double value, int max);
    // The integer in a text; -1 when it is none.
    static int ParseStringToInt(std::string_view text);
    static char RollChar();
    // Shuffles the items so that none keeps its place.
    template <class Item>
    static void RandomizeBuiltinArray(std::vector<Item>& items) {
        for (int i = static_cast<int>(items.size()) - 1; i > 0; --i) {
            std::swap(items[static_cast<std::size_t>(i)],
                      items[static_cast<std::size_t>(Random::Range(0, i))]);
        }
    }

    // Seconds since 1970-01-01 08:00 on the device's clock.
    static std::int64_t GetStandardFileTime();
    // Dates from milliseconds and from seconds since 1970, in no time zone.
    static DateTime ToDataTime(std::int64_t milliseconds);
    static DateTime ToDataTime_10(std::int64_t seconds);

    // "Btn(2)" gives "Btn", but "Hero(Clone)" stays.
    static std::string GetPathWithoutParam(std::string_view path);
    static std::string GetPlatformFolder() { return "Android/"; }
    static std::string GetLogPath(std::string_view logContent, std::int64_t curTime);

    // The scene tree; include "engine/ui/target.h" to call these. Destruction takes effect at the end of the
    // frame or, with instant, at once.
    static void PurgeChildren(Target object, bool instant, bool includeInactive = true);
    // Ends the children of an object, and hides one of them at once.
    static void ClearChild(Target parent, SceneObject* hidden = nullptr);
    // Ends the children at once.
    static void ClearChildren(Target parent);
    static void SafeClearChildren(Target parent);
    // The children or, level by level, all descendants.
    static std::vector<SceneObject*> GetChildList(Target parent, bool withAll, bool withSelf);
    static void ChangeLayer(Target object, std::string_view layerName, bool withChildren);
    // The object keeps its local position and scale, and its rotation in the world.
    static void SetParent(Target target, Target parent);
    // The object keeps its position and rotation in the world.
    static void WorldAssignParent(Target target, Target parent);
    // Puts an object, or a copy of a template, in the place of another object, which ends.
    static void UIReplace(Target replaced, Target substitute);
    static SceneObject* Replace(std::string_view templateName, Target replaced);
    static void NormalizeTransform(Target object);
    template <class Component, class Object>
    static Component* AddComponentIfNull(Object object) {
        return object->template GetOrAdd<Component>();
    }
    // Empties every label on and below an object, which may be missing.
    static void ClearLabel(SceneObject* object);
    static void EnableCollider(Target object);
    static void DisEnableCollider(Target object);

    // The point where a line meets the plane of all p with normal·p + distance = 0; the line's origin when
    // they are parallel.
    static glm::vec3 PlaneRayIntersection(const glm::vec3& normal, float distance, const Ray& ray);
    static glm::vec3 ScreenPointToWorldPointOnPlane(const glm::vec2& screenPoint, const glm::vec3& normal,
                                                    float distance, const Camera& camera);

  private:
    static std::string FormatList(std::string_view format, std::span<const TextArgument> args);
};

}  // namespace lordward
