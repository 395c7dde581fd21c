/*
 * Serves the comments about heroes, kept in the world as one list per hero id. The first load for
 * a hero without a list fills it with comments of made-up players who own that hero; what real
 * players write is added behind. Loading answers with the whole list, writing and liking with the
 * one comment that changed.
 */
#include <algorithm>

#include "net/codes/heroes.h"
#include "server/line_codec.h"
#include "server/people.h"
#include "server/requests/requests.h"

namespace lordward::server {
namespace {

// Comments of made-up players about a hero.
Json FirstComments(std::int64_t heroId, std::int64_t now) {
    constexpr const char* opinions[] = {"Carried me through the second chapter.",
                                        "Put two of them side by side and lean back.",
                                        "新手也能用，升星之前先升阶。",
                                        "Looks sweet, hits like a falling tower.",
                                        "Don't feed the squirrel.",
                                        "放在弯道最好用！",
                                        "My lord sleeps better since."};
    Json comments = Json::array();
    for (const Person& person : People()) {
        // A person speaks just about heroes he owns, so a hero that nobody has starts with an
        // empty list.
        if (std::ranges::find(person.heroes, heroId) == person.heroes.end()) continue;
        // The hero's id shifts the start, so lists of different heroes needn't begin alike. Hero
        // 70002 starts at 70002 % 7 = 2, the third opinion, and the next comments go on from
        // there, round after seven.
        const std::size_t number = comments.size() + std::size_t(heroId);
        const char* opinion = opinions[number % std::size(opinions)];
        // Likes and age follow from the level, so no chance is involved: level 20 gives 140 % 40 =
        // 20 likes and a comment 20 hours old.
        comments.push_back({{"id", person.gpId + std::to_string(heroId)},
                            {"gpId", person.gpId},
                            {"name", person.name},
                            {"areaId", 1},
                            {"content", ToBase64(opinion)},
                            {"likeCount", person.level * 7 % 40},
                            {"time", now - 3600 * person.level}});
    }
    return comments;
}

void SendComments(Session& session, const Json& in, Reply& out) {
    const std::int64_t heroId = Number(in, "heroId", 1, 1 << 30);
    auto& all = session.world.heroComments;
    // The list is made once and then kept, so likes given to these comments last.
    if (!all.contains(heroId)) all[heroId] = FirstComments(heroId, session.world.Now());
    out.Push(NetCall::ON_HERO_COMMET_LOAD, all[heroId]);
}

void Comment(Session& session, const Json& in, Reply& out) {
    constexpr std::size_t longest = 2000;
    const Json& author = session.Player();
    if (Text(in, "content", longest).empty()) throw Refusal{BadRequest};
    const Json comment = {{"id", RandomHex(8)},
                          {"gpId", author["gpId"]},
                          {"name", author["name"]},
                          {"areaId", author["areaId"]},
                          {"content", Text(in, "content", longest)},
                          {"likeCount", 0},
                          {"time", session.world.Now()}};
    session.world.heroComments[Number(in, "heroId", 1, 1 << 30)].push_back(comment);
    out.Push(NetCall::ON_HERO_COMMET_UPDATE, comment);
}

void Like(Session& session, const Json& in, Reply& out) {
    Json& comments = session.world.heroComments[Number(in, "heroId", 1, 1 << 30)];
    // FindBy gives null for an unknown id, which is refused instead of making a new entry.
    Json* comment = FindBy(comments, "id", in.at("id"));
    if (!comment) throw Refusal{BadRequest};
    AddTo((*comment)["likeCount"], 1);
    out.Push(NetCall::ON_HERO_COMMET_UPDATE, *comment);
}

}  // namespace

const Requests requests([](RequestTable& on) {
    on(NetProtocol::ON_ADD_HERO_COMMET_INFO, "heroId content:text") = Comment;
    on(NetProtocol::ON_LOAD_HERO_COMMET_INFO, "heroId") = SendComments;
    on(NetProtocol::ON_HERO_CLICK_LIKE, "heroId id:text") = Like;
});

}  // namespace lordward::server
