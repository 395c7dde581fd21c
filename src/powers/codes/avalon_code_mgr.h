// The codes: books of attributes and skills that the player raises to strengthen all heroes.
//
// Each raised attribute brings its code points, and skills need a number of them. The server decides; the
// client keeps the last state that it sent of each code.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "config/row_index.h"
#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"
#include "powers/codes/avalon_code_info.h"
#include "ui/display/attribute_sum.h"

class AvalonCodeAttrEntity;
class AvalonCodeEntity;
class AvalonCodeSkillEntity;

namespace lordward {

class AvalonCodeMgr : public ISingletonManager<AvalonCodeMgr>, public IBaseManager {
  public:
    void Init() override;
    void Clear() override;

    // Takes the login's codes, and reads the marks that this device keeps.
    void LoadCodeInfo(const JsonValue& login);
    void UpdateCodeInfo(const JsonValue& push);

    // All lists are in the order of the tables; unknown numbers give none.
    using Codes = RowIndex<int, const AvalonCodeEntity*>;
    const Codes& GetAllAvalonCodeEntity() const { return codes_; }
    const AvalonCodeInfo* GetAvalonCodeInfo(int codeId) const;
    const AvalonCodeAttrEntity* GetAttrEntity(int attrId, int star) const;
    const AvalonCodeSkillEntity* GetSkillEntity(int skillId, int star) const;
    using AttrStars = RowIndex<int, const AvalonCodeAttrEntity*>;
    const AttrStars& GetAttrEntityList(int attrId) const;
    // The code points that all attributes of a code can bring; at least 1.
    int GetTotalCodeVal(int codeId) const;
    int CodePoint(int codeId) const;

    int AttrStar(int codeId, int attrId) const;
    int SkillStar(int codeId, int skillId) const;
    // The attributes of a code, all of them or those of a kind; and those that the player has marked.
    static constexpr int allKinds = 0;
    std::vector<int> GetAllAvalonCode(const AvalonCodeEntity& code, int attribute = allKinds) const;
    std::vector<int> GetLikeAvalonCode(const AvalonCodeEntity& code) const;
    std::vector<int> GetSkillList(const AvalonCodeEntity& code) const;

    // The attributes that one code gives, or all codes. The kinds that players look for come first, even with
    // the value 0.
    AttributeSum GetAttrTotalProp(int codeId) const;
    AttributeSum GetTotalProp() const;

    bool IsCanReset(int codeId) const;
    // Whether the next star of an attribute can be paid for, and whether a skill has the points for its next
    // star.
    bool IsAttrRed(int codeId, int attrId) const;
    bool IsSkillRed(int codeId, int skillId) const;
    bool IsRedByCode(const AvalonCodeEntity& code) const;
    bool GetRed() const;

    // The wish list: attributes that the player has marked with a heart, kept on this device for each player.
    bool GetLike(int codeId, int attrId) const;
    void SetLike(int codeId, int attrId, bool isLiked);

  private:
    std::vector<int> FilterAttrs(const AvalonCodeEntity& code, auto isShown) const;
    void LoadLikeData();
    void SaveLikeData() const;

    Codes codes_;
    RowIndex<int, AttrStars> attrs_;  // attributes by id and star; the skills likewise
    RowIndex<int, RowIndex<int, const AvalonCodeSkillEntity*>> skills_;
    std::map<int, AvalonCodeInfo> infos_;
    RowIndex<int, RowIndex<int, int>> likes_;
};

}  // namespace lordward
