/*
 * Raises the attributes and skills of codes star by star, and resets them for a full refund.
 * Attributes cost items and earn the code points; skills cost items, too, and need a number of
 * points to be reached. The entries of a code and its parts are made when a request first asks for
 * them, so a handler gets them through Code and Part and changes them in place. A reset finds the
 * refund by adding up the table's price for each star reached.
 */
#include <algorithm>

#include "game_config_avalon_code.pb.h"
#include "game_config_avalon_code_attr.pb.h"
#include "game_config_avalon_code_skill.pb.h"
#include "net/codes/powers.h"
#include "server/hero_growth.h"
#include "server/requests/requests.h"
#include "server/table_rows.h"
#include "ui/navigation/wnd_type.h"

namespace lordward::server {
namespace {

constexpr std::int64_t resetSeconds = 60;  // the settings "resetAvalonCodeCdTime" and "…SkillCdTime"
// It is -1 so that the first raise leads to star 0, whose row holds the first price.
constexpr int asleep = -1;                 // the star of a part that isn't active yet

AvalonCodeEntity CodeRow(const Session& session, const Json& in) {
    const auto id = Number(in, "avalonCodeId", 1, 1 << 30);
    return Row<GameConfigAvalonCode>(session.world, [&](const auto& row) { return row.id() == id; });
}

Json& Code(Session& session, const Json& in) {
    // The id goes through the table first, so that an entry is made from a row's id and not from
    // the bare request.
    const int id = CodeRow(session, in).id();
    Json& codes = session.Player()["avalonCode"];
    if (Json* code = FindBy(codes, "id", id)) return *code;
    codes.push_back({{"id", id},
                     {"skillInfo", Json::array()},
                     {"activatedAttrs", Json::array()},
                     {"resetCdTime", 0},
                     {"codePoint", 0}});
    return codes.back();
}

// The entry of one of a code's skills or attributes, by its number. It isn't active until it is raised for
// the first time.
Json& Part(Json& parts, const char* key, std::int64_t id) {
    // The reference points into the array, so it holds only until another part is added there.
    if (Json* part = FindBy(parts, key, id)) return *part;
    parts.push_back({{key, id}, {"star", asleep}});
    return parts.back();
}

template <class List>
void MustHold(const List& ids, std::int64_t id) {
    // Keeps a player from raising a part through a code that it doesn't belong to.
    if (std::find(ids.begin(), ids.end(), id) == ids.end()) throw Refusal{BadRequest};
}

// Has the same parameters as SkillRow, so that PutToSleep can work with either.
AvalonCodeAttrEntity AttributeRow(const Session& session, const Json& id, int star) {
    return Row<GameConfigAvalonCodeAttr>(
        session.world, [&](const auto& row) { return row.attrid() == id && row.star() == star; });
}

AvalonCodeSkillEntity SkillRow(const Session& session, const Json& id, int star) {
    return Row<GameConfigAvalonCodeSkill>(
        session.world, [&](const auto& row) { return row.skillid() == id && row.star() == star; });
}

void RaiseAttribute(Session& session, const Json& in, Reply& out) {
    const auto id = Number(in, "attrId", 1, 1 << 30);
    MustHold(CodeRow(session, in).attrs(), id);
    Json& code = Code(session, in);
    Json& attribute = Part(code["activatedAttrs"], "id", id);
    // The price is in the row of the star to reach: three raises lead from -1 to 2 and pay for the
    // rows 0, 1 and 2.
    const int star = attribute["star"].get<int>() + 1;
    const auto row = AttributeRow(session, id, star);
    out.Take(session.Player(), Price(row.costinfo()));
    attribute["star"] = star;
    AddTo(code["codePoint"], row.rewardpoint());
    out.Push(NetCall::ON_UPDATE_AVALON_CODE_INFO, code);
}

void RaiseSkill(Session& session, const Json& in, Reply& out) {
    const auto id = Number(in, "skillId", 1, 1 << 30);
    MustHold(CodeRow(session, in).skillids(), id);
    Json& code = Code(session, in);
    Json& skill = Part(code["skillInfo"], "skillId", id);
    const int star = skill["star"].get<int>() + 1;
    const auto row = SkillRow(session, id, star);
    // The points are a threshold and aren't spent, so several skills can rest on the same ones.
    if (code["codePoint"] < row.codepoint()) throw Refusal{NoCodePoints};
    out.Take(session.Player(), Price(row.costinfo()));
    skill["star"] = star;
    out.Push(NetCall::ON_UPDATE_AVALON_CODE_INFO, code);
}

// Makes a part of a code inactive, and gives back what the player has paid for it.
template <class RowOf>
void PutToSleep(Session& session, Json& part, const char* key, RowOf rowOf, Reply& out) {
    // Star 2 gives back the rows 0, 1 and 2, just what the raises took. A sleeping part gives
    // nothing, as the loop ends at once.
    for (int star = 0; star <= part["star"]; ++star) {
        out.Give(session.Player(), Price(rowOf(session, part[key], star).costinfo()), false);
    }
    part["star"] = asleep;
}

void ResetSkill(Session& session, const Json& in, Reply& out) {
    Json& code = Code(session, in);
    Json& skill = Part(code["skillInfo"], "skillId", Number(in, "skillId", 1, 1 << 30));
    const std::int64_t now = session.world.Now();
    // A skill that was never raised gets a sleeping entry from Part and is refused here. The time
    // is missing until the first reset, hence the default.
    if (skill["star"] == asleep || skill.value("resetCdTime", std::int64_t{0}) > now)
        throw Refusal{BadRequest};
    PutToSleep(session, skill, "skillId", SkillRow, out);
    skill["resetCdTime"] = now + resetSeconds;
    out.Push(NetCall::ON_UPDATE_AVALON_CODE_INFO, code);
}

void ResetCode(Session& session, const Json& in, Reply& out) {
    Json& code = Code(session, in);
    const std::int64_t now = session.world.Now();
    if (code["resetCdTime"] > now) throw Refusal{BadRequest};
    // Skills keep their entries, and with them their own waiting times, which aren't asked about
    // here. The attributes are dropped below, so their refund has to come first.
    for (Json& skill : code["skillInfo"]) PutToSleep(session, skill, "skillId", SkillRow, out);
    for (Json& attribute : code["activatedAttrs"]) PutToSleep(session, attribute, "id", AttributeRow, out);
    code.update({{"activatedAttrs", Json::array()}, {"codePoint", 0}, {"resetCdTime", now + resetSeconds}});
    out.Push(NetCall::ON_UPDATE_AVALON_CODE_INFO, code);
}

}  // namespace

const AtFirst atFirst{{"avalonCode", Json::array()}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::ON_ACTIVE_OR_UPGRADE_CODE_ATTR, "avalonCodeId attrId", WndType::AvalonCode) =
        Strengthening(RaiseAttribute);
    on(NetProtocol::ON_ACTIVE_OR_UPGRADE_CODE_SKILL, "avalonCodeId skillId") = Strengthening(RaiseSkill);
    on(NetProtocol::ON_AVALON_CODE_RESET_SKILL, "avalonCodeId skillId") = Strengthening(ResetSkill);
    on(NetProtocol::ON_AVALON_CODE_RESET, "avalonCodeId") = Strengthening(ResetCode);
});

}  // namespace lordward::server
