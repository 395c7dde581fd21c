/*
 * Answers the requests that put equipment on heroes, improve it, break it down or make it. A worn
 * piece is noted on both sides: its id stands in the hero's equipInfo under the type of the piece,
 * and the hero's id in the piece's userId, which is 0 for a free piece. PutOn and TakeOff keep the
 * two in step. Handlers that change pieces in place work through references and gather pointers to
 * what has changed; Tell, called last, sends it to the client. Requests that improve a piece reach
 * Tell through Improve, which looks up the wearers.
 */
#include "server/items/equipment.h"

#include <algorithm>
#include <string>

#include "game_config_equip_devour.pb.h"
#include "game_config_equip_star.pb.h"
#include "game_config_equip_strength.pb.h"
#include "game_config_hero.pb.h"
#include "game_config_item.pb.h"
#include "game_config_weight.pb.h"
#include "net/codes/heroes.h"
#include "net/codes/items.h"
#include "server/requests/requests.h"
#include "server/table_rows.h"
#include "tables/combat/equip_refund.h"
#include "ui/navigation/wnd_type.h"

namespace lordward::server {
namespace {

// Returns a reference into the player's data, so changes to it need no storing. A hero that the
// player does not have is refused here, which spares the callers a null check.
Json& Hero(Json& player, std::int64_t heroId) {
    Json* hero = FindHero(player, heroId);
    if (!hero) throw Refusal{BadRequest};
    return *hero;
}

Json& Hero(Session& session, const Json& in) {
    return Hero(session.Player(), Number(in, "heroId", 1, 1 << 30));
}

Json& AskedPiece(Session& session, const Json& in, const char* key) {
    return Piece(session.Player(), Text(in, key));
}

// Sends the heroes before the pieces: when the new pieces come, the client's panels ask which hero wears
// them.
void Tell(Session& session, const std::vector<Json*>& heroes, const std::vector<Json*>& pieces, Reply& out) {
    Json& player = session.Player();
    // Copied before CountHeroes, so that the last line can tell whether the lord has changed and
    // sends him only then.
    const Json lord = player["mainHeroInfo"];
    CountHeroes(session.world, player);
    for (const Json* hero : heroes) out.Push(NetCall::ON_HERO_UPDATE, *hero);
    Json changed = Json::array();
    for (const Json* piece : pieces) changed.push_back(*piece);
    out.Push(NetCall::ON_UPDATE_EQUIP, changed);
    out.Change(player, {{"battleSword", player["battleSword"]}});
    if (player["mainHeroInfo"] != lord) out.Change(player, {{"mainHeroInfo", player["mainHeroInfo"]}});
}

// Takes a piece off the hero that wears it.
void TakeOff(Json& player, Json& piece) {
    if (piece["userId"] == 0) return;
    Json& worn = Hero(player, piece["userId"])["equipInfo"];
    // Searches by id, since the keys are the types of the pieces. The loop has to end after erase,
    // which makes the iterator invalid.
    for (auto part = worn.begin(); part != worn.end(); ++part) {
        if (*part != piece["id"]) continue;
        worn.erase(part);
        break;
    }
    piece["userId"] = 0;
}

// Without a row the weight is 0: such a piece weighs nothing, and such a hero can carry nothing
// that has a weight.
int Weight(const World& world, int type, int quality) {
    const auto* row = FindRow<GameConfigWeight>(
        world, [&](const auto& weight) { return weight.type() == type && weight.id() == quality; });
    return row ? row->weight() : 0;
}

// Must run after the pieces have changed hands, as it adds up what the hero wears now. A hero who
// can carry 10 may wear 4, 3 and 3, which leaves 0, but not 1 more.
void CheckWeight(const World& world, const Json& player, const Json& hero) {
    enum { OfPiece = 1, OfHero = 2 };
    const auto row = Row<GameConfigHero>(world, [&](const auto& all) { return all.id() == hero["heroId"]; });
    int left = Weight(world, OfHero, row.quality());
    for (const Json& piece : player["equipInfo"]) {
        if (piece["userId"] == hero["heroId"]) {
            left -= Weight(world, OfPiece, EquipRow(world, piece).quality());
        }
    }
    if (left < 0) throw Refusal{BadRequest};
}

// Puts a piece on a hero. Adds the hero that has lost the piece to `heroes`, and all changed pieces to
// `pieces`.
void PutOn(const World& world, Json& player, Json& hero, Json& piece, std::vector<Json*>& heroes,
           std::vector<Json*>& pieces) {
    const EquipEntity equip = EquipRow(world, piece);
    const auto row = Row<GameConfigHero>(world, [&](const auto& all) { return all.id() == hero["heroId"]; });
    const auto& usable = row.equipmaterial();
    // Material 0 fits any hero.
    if (equip.material() != 0 && std::find(usable.begin(), usable.end(), equip.material()) == usable.end()) {
        throw Refusal{BadRequest};
    }
    // Has to come before TakeOff, which sets userId to 0.
    if (piece["userId"] != 0) heroes.push_back(&Hero(player, piece["userId"]));
    TakeOff(player, piece);
    // Looked up after TakeOff, because that erases this very entry if the hero already wears the
    // piece. A free place comes out as null, which is not a string.
    Json& place = hero["equipInfo"][std::to_string(equip.type())];
    if (place.is_string()) {
        Json& old = Piece(player, place);
        old["userId"] = 0;
        pieces.push_back(&old);
    }
    place = piece["id"];
    piece["userId"] = hero["heroId"];
    pieces.push_back(&piece);
}

void Wear(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    Json& hero = Hero(session, in);
    std::vector<Json*> heroes = {&hero}, pieces;
    PutOn(session.world, player, hero, AskedPiece(session, in, "equipId"), heroes, pieces);
    CheckWeight(session.world, player, hero);
    Tell(session, heroes, pieces, out);
}

// Checks the weight once, after the last piece. When a hero who can carry 10 swaps 6 and 4 for 4
// and 6, the sum may pass through 12 on the way.
void WearAll(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    Json& hero = Hero(session, in);
    std::vector<Json*> heroes = {&hero}, pieces;
    for (const Json& uuid : in.at("equipIds")) {
        PutOn(session.world, player, hero, Piece(player, uuid), heroes, pieces);
    }
    CheckWeight(session.world, player, hero);
    Tell(session, heroes, pieces, out);
}

void TakeOffOne(Session& session, const Json& in, Reply& out) {
    Json& hero = Hero(session, in);
    Json& piece = AskedPiece(session, in, "equipId");
    if (piece["userId"] != hero["heroId"]) throw Refusal{BadRequest};
    TakeOff(session.Player(), piece);
    Tell(session, {&hero}, {&piece}, out);
}

void TakeOffAll(Session& session, const Json& in, Reply& out) {
    Json& hero = Hero(session, in);
    std::vector<Json*> pieces;
    // The player's equipInfo is the list of pieces, while TakeOff erases from the hero's
    // equipInfo, so the list of this loop stays whole.
    for (Json& piece : session.Player()["equipInfo"]) {
        if (piece["userId"] != hero["heroId"]) continue;
        TakeOff(session.Player(), piece);
        pieces.push_back(&piece);
    }
    Tell(session, {&hero}, pieces, out);
}

// Finds the step that leads up to `level`, not the one that starts there. Raise pays for it, and
// Decompose counts it for the refund.
EquipStrengthEntity Step(const World& world, const EquipEntity& equip, int level) {
    return Row<GameConfigEquipStrength>(world, [&](const auto& row) {
        return row.type() == equip.type() && row.quality() == equip.quality() && row.level() == level;
    });
}

// Pays for one level after another, each at its own price. Three levels for a piece at 4 cost the
// steps 5, 6 and 7, and are refused if the player is below level 7.
void Raise(Session& session, Json& piece, std::int64_t levels, Reply& out) {
    const EquipEntity equip = EquipRow(session.world, piece);
    out.times += levels;
    for (; levels > 0; --levels) {
        const int level = piece["level"].get<int>() + 1;
        if (level > PlayerLevel(session)) throw Refusal{BadRequest};
        out.Take(session.Player(), Price(Step(session.world, equip, level).costinfo()));
        piece["level"] = level;
    }
}

void Improve(Session& session, const std::vector<Json*>& pieces, Reply& out) {
    std::vector<Json*> heroes;
    for (const Json* piece : pieces) {
        if ((*piece)["userId"] != 0) heroes.push_back(&Hero(session.Player(), (*piece)["userId"]));
    }
    // unique drops equal neighbours only. That is enough, as the callers pass one piece or, in
    // StrengthenAll, pieces of one hero.
    heroes.erase(std::unique(heroes.begin(), heroes.end()), heroes.end());
    Tell(session, heroes, pieces, out);
}

void StrengthenOne(Session& session, const Json& in, Reply& out) {
    Json& piece = AskedPiece(session, in, "id");
    Raise(session, piece, Number(in, "count", 1, 1000), out);
    Improve(session, {&piece}, out);
}

void StrengthenAll(Session& session, const Json& in, Reply& out) {
    const Json& hero = Hero(session, in);
    std::vector<Json*> pieces;
    for (const Json& entry : in.at("equipInfo")) {
        Json& piece = AskedPiece(session, entry, "id");
        if (piece["userId"] != hero["heroId"]) throw Refusal{BadRequest};
        Raise(session, piece, Number(entry, "count", 1, 1000), out);
        pieces.push_back(&piece);
    }
    Improve(session, pieces, out);
}

std::vector<StarItem> StarItems(const World& world) {
    std::vector<StarItem> items;
    for (const Json& id : Setting(world, "equipUpStarCostList")) {
        const auto row = Row<GameConfigItem>(world, [&](const auto& item) { return item.id() == id; });
        items.push_back({row.id(), row.quality(), row.specialparam()});
    }
    return items;
}

void AddStars(Session& session, const Json& in, Reply& out) {
    Json& piece = AskedPiece(session, in, "equipId");
    // Reads the star from the piece at each call, so the loop at the end climbs on as the star
    // rises. Null means that there is no higher star.
    const auto next = [&] {
        return FindRow<GameConfigEquipStar>(session.world, [&](const auto& row) {
            return row.equipid() == piece["equipId"] && row.star() == piece["star"].get<int>() + 1;
        });
    };
    if (!next()) throw Refusal{BadRequest};
    const std::vector<StarItem> items = StarItems(session.world);
    auto exp = piece["starExp"].get<std::int64_t>();
    for (const Json& cost : in.at("costInfo")) {
        const auto num = Number(cost, "num", 0, 1 << 20);
        const auto item = std::find_if(items.begin(), items.end(),
                                       [&](const StarItem& all) { return all.id == cost.at("type"); });
        if (item == items.end()) throw Refusal{BadRequest};
        out.Take(session.Player(), {{item->id, num}});
        exp += item->exp * num;
    }
    piece["starExp"] = exp;
    // The experience is a total and is not used up by a star. With rows at 20, 50 and 100, a piece
    // with 30 that gains 40 has 70: it goes from star 1 to star 2 and keeps the 70.
    for (const auto* row = next(); row && exp >= row->exp(); row = next()) piece["star"] = row->star();
    Improve(session, {&piece}, out);
}

// Uses up the offered fragments, but no more than the next stage needs.
void Devour(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    Json& piece = AskedPiece(session, in, "equipId");
    const EquipEntity equip = EquipRow(session.world, piece);
    const auto next = Row<GameConfigEquipDevour>(session.world, [&](const auto& row) {
        return row.id() == equip.id() && row.stage() == piece["devourStage"].get<int>() + 1;
    });
    std::int64_t progress = piece["devourProgress"];
    if (PlayerLevel(session) < NumberSetting(session.world, "devour_open_lv")) throw Refusal{BadRequest};
    for (const Json& fragment : in.at("costItems")) {
        const auto item =
            Row<GameConfigItem>(session.world, [&](const auto& row) { return row.id() == fragment; });
        const auto& accepted = next.optionalequipquality();
        // Items of type 3 are fragments, and specialparam names the equipment they belong to, as
        // in Make. That equipment must have the same type as the piece.
        const bool isAccepted =
            item.type() == 3 && std::find(accepted.begin(), accepted.end(), item.quality()) != accepted.end();
        if (!isAccepted ||
            EquipRow(session.world, {{"equipId", item.specialparam()}}).type() != equip.type()) {
            throw Refusal{BadRequest};
        }
        // If the stage needs 10, has 7 and the player owns 5, then 3 are taken. Further fragments
        // in the list find nothing left to fill and are skipped.
        const auto used = std::min(next.optionalequipnum() - progress, ItemCount(player, item.id()));
        if (used < 1) continue;
        out.Take(player, {{item.id(), used}});
        progress += used;
    }
    // Going back to 0 loses no fragments, since the loop takes no more than the stage needs. One
    // request fills at most one stage.
    const bool isFull = progress >= next.optionalequipnum();
    piece["devourProgress"] = isFull ? 0 : progress;
    if (isFull) piece["devourStage"] = next.stage();
    Improve(session, {&piece}, out);
}

void Decompose(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    Refund refunds;
    for (const Json& uuid : in.at("ids")) {
        const Json piece = Piece(player, uuid);
        if (piece["userId"] != 0) throw Refusal{BadRequest};
        const EquipEntity equip = EquipRow(session.world, piece);
        EquipCosts costs = {piece["starExp"], Setting(session.world, "equipDecomposeStarRate")};
        costs.strengthRate = Setting(session.world, "equipDecomposeStrengthRate");
        // A piece at level 4 collects the costs of steps 2, 3 and 4; one at level 1 has none.
        for (int level = 2; level <= piece["level"]; ++level) {
            const auto step = Step(session.world, equip, level);
            costs.strengthening.insert(costs.strengthening.end(), step.costinfo().begin(),
                                       step.costinfo().end());
        }
        for (const auto& [item, num] : GetEquipRefund(equip, costs, StarItems(session.world))) {
            refunds[item] += num;
        }
        Json& all = player["equipInfo"];
        // Erased at once, so an id that is listed twice finds its piece only the first time.
        all.erase(std::find(all.begin(), all.end(), piece));
    }
    std::vector<Item> items;
    for (const auto& [type, num] : refunds) items.push_back({type, num});
    out.Push(NetCall::ON_COST_EQUIP, in["ids"]);
    out.Give(player, items, false);
}

void Make(Session& session, const Json& in, Reply& out) {
    const auto fragment = Number(in, "debrisId", 1, 1 << 30), num = Number(in, "num", 1, 100);
    const auto item =
        Row<GameConfigItem>(session.world, [&](const auto& row) { return row.id() == fragment; });
    if (item.type() != 3) throw Refusal{BadRequest};
    const EquipEntity equip = EquipRow(session.world, {{"equipId", item.specialparam()}});
    // Equipment without a price can't be made; it would cost nothing.
    if (equip.costinfo().empty()) throw Refusal{BadRequest};
    out.Take(session.Player(), Price(equip.costinfo(), num));
    out.Give(session.Player(), {{equip.id(), num}});
}

// The equipment of a new player: a bow, a bucket and good boots, as every lord has in his attic.
Json Attic() {
    Json pieces = Json::array();
    for (int equipId : {30302, 31202, 32102, 32202, 32302, 30101, 32201}) pieces.push_back(NewPiece(equipId));
    return pieces;
}

}  // namespace

// A function, so the pieces are built when it is called and not while the program sets up its
// constants.
const AtFirst atFirst([](const World&) -> Json { return {{"equipInfo", Attic()}}; });

// The keys named here are those that the handlers read from the request, with texts and lists
// marked. Keys inside the entries of a list, such as num in costInfo, are not named.
const Requests requests([](RequestTable& on) {
    on(NetProtocol::ON_EQUIP_COMPOUND, "debrisId num") = Make;
    on(NetProtocol::ON_EQUIP_STRENGTH, "id:text count", WndType::Smithy) = StrengthenOne;
    on(NetProtocol::ON_DRESS_EQUIP, "heroId equipId:text") = Wear;
    on(NetProtocol::ON_UNDRESS_EQUIP, "heroId equipId:text") = TakeOffOne;
    on(NetProtocol::ON_DECOMPOSE_EQUIP, "ids:list") = Decompose;
    on(NetProtocol::ON_UPGRADE_EQUIP, "equipId:text costInfo:list", WndType::Smithy) = AddStars;
    on(NetProtocol::ON_EQUIP_ONE_WEAR, "heroId equipIds:list") = WearAll;
    on(NetProtocol::ON_EQUIP_ONE_TAKEOFF, "heroId") = TakeOffAll;
    on(NetProtocol::ON_EQUIP_ONE_SMITHYSTRENG, "heroId equipInfo:list") = StrengthenAll;
    on(NetProtocol::ON_EQUIP_DEVOUR, "equipId:text costItems:list") = Devour;
});

}  // namespace lordward::server
