/*
 * Keeps players' comments about heroes in the world, in one list per hero id, and lets clients
 * load them, add one or like one. Loading sends the whole list, while adding and liking send just
 * the comment concerned.
 */
#include <algorithm>

#include "server/line_codec.h"
#include "server/requests/requests.h"

namespace lordward::server {
namespace {

void SendComments(Session& session, const Json& in, Reply& out) {
    // A hero without comments gives null here, and the client gets an empty list in its place.
    const Json& comments = session.world.heroComments[Number(in, "heroId", 1, 1 << 30)];
    out.Push(NetCall::ON_HERO_COMMET_LOAD, comments.is_null() ? Json::array() : comments);
}

void Comment(Session& session, const Json& in, Reply& out) {
    constexpr std::size_t kLongest = 2000;
    const Json& author = session.Player();
    const Json comment = {{"id", RandomHex(8)},
                          {"gpId", author["gpId"]},
                          {"name", author["name"]},
                          {"areaId", author["areaId"]},
                          {"content", Text(in, "content", kLongest)},
                          {"likeCount", 0},
                          {"time", session.world.Now()}};
    // The first comment turns the null entry into a list, so nothing has to be prepared for a new
    // hero.
    session.world.heroComments[Number(in, "heroId", 1, 1 << 30)].push_back(comment);
    out.Push(NetCall::ON_HERO_COMMET_UPDATE, comment);
}

void Like(Session& session, const Json& in, Reply& out) {
    Json& comments = session.world.heroComments[Number(in, "heroId", 1, 1 << 30)];
    // The search runs over this hero's list alone, so a comment's id sent with another heroId is
    // refused. A null entry counts as empty.
    const auto comment = std::find_if(comments.begin(), comments.end(),
                                      [&](const Json& all) { return all["id"] == in.at("id"); });
    if (comment == comments.end()) throw Refusal{kBadRequest};
    (*comment)["likeCount"] = (*comment)["likeCount"].get<int>() + 1;
    out.Push(NetCall::ON_HERO_COMMET_UPDATE, *comment);
}

}  // namespace

void AddHeroCommentRequests(RequestTable& on) {
    on[NetProtocol::ON_ADD_HERO_COMMET_INFO] = Comment;
    on[NetProtocol::ON_LOAD_HERO_COMMET_INFO] = SendComments;
    on[NetProtocol::ON_HERO_CLICK_LIKE] = Like;
}

}  // namespace lordward::server
